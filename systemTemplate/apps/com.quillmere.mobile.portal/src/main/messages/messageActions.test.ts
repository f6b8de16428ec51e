import { expect, test, vi } from "vitest";
import { createServices } from "#demo/index";
import { mailboxOf, pushMessage } from "#demo/messages";
import { runClockFast } from "#tests/fastClock";
import { startSignedIn } from "#tests/signedIn";
// Fetched before the first test, whose waiting has an end.
import "../wkbTabPage.ts";

const OPERATIONS_APP = "com.quillmere.mobile.KRVT";

/** The store offers the operations app, here as a web app. */
function offerOperationsApp(services: ReturnType<typeof createServices>) {
  const { fetch } = services;
  const app = { appId: OPERATIONS_APP, id: "app9", name: "运营门户", type: "4", ver: "1", icon: "" };
  services.fetch = async (request) =>
    request.url.includes("empAppList") ? Response.json({ code: 1, data: [app] }) : fetch(request);
}

const untyped = { beanId: "d1", beanWriteId: "w1", beanState: "fw" };

test.each<[string, object, string]>([
  ["a document that lacks its type", { from: "OA", temp: "waitdo", data: untyped }, "/main/mainPage.html"],
  [
    "news of the intranet",
    { from: "Intranet", temp: "tarnalStage", data: { contentId: "101" } },
    "/intranet/contentDetailPage.html",
  ],
  [
    "news of the intranet that names none",
    { from: "Intranet", temp: "staffThinking", data: null },
    "/intranet/leaveMessageDetailPage.html",
  ],
  ["the operations app, which is installed first", { from: OPERATIONS_APP }, "/appstore/openHtmlPage.html"],
])("a message of %s is read, whatever it opens", async (_kind, content, page) => {
  const services = createServices();
  offerOperationsApp(services);
  const { memory } = services;
  const owner = mailboxOf(memory.accounts.find(({ name }) => name === "uam01")!);
  const message = pushMessage(memory, owner, { title: "消息", summary: "请看这里", content });
  const person = await startSignedIn({ as: "uam01", services });
  await person.taps("工作台");
  await person.taps("请看这里");
  await person.isOn(page);
  await vi.waitFor(() => expect(message.marked).toBe(1));
});

test("of a deletion without an answer the person hears just that, and the list tells what became of it", async () => {
  const person = await startSignedIn();
  const { memory } = person.services;
  const before = memory.messages.length;
  await person.taps("消息");
  person.services.misbehave({ how: "late", operation: "updateApprovedStatus" });
  await person.holds("关于年度计划的通知");
  runClockFast(30);
  await person.taps("确认");
  await person.sees("服务器没有回应，请查看消息是否已删除");
  await person.misses("关于年度计划的通知");
  expect(memory.messages).toHaveLength(before - 1);
});
