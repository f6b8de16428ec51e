/*
 * Plays a signed-in person using the message tab against the demo services, and checks both the
 * text on the screen and the messages in the services' memory. Most tests start with openMessages,
 * which fills that memory before the sign-in, so that the first load already finds the messages.
 * Failures are staged with misbehave, either for a number of calls or until the misbehaviour list
 * is emptied.
 */
import { describe, expect, test, vi } from "vitest";
import { createServices } from "#demo/index";
import { type NewMessage, pushMessage } from "#demo/messages";
import { Orv } from "#framework";
import type { Person } from "#tests/phone";
import { startSignedIn } from "#tests/signedIn";

const OWNER = "1001";
const OPERATIONS = "com.quillmere.mobile.KRVT";

/** The message tab of somebody who has got these messages, the first one last, and no others. */
async function openMessages(messages: NewMessage[], services = createServices()) {
  services.memory.messages = [];
  for (const message of messages) pushMessage(services.memory, OWNER, message);
  const person = await startSignedIn({ services });
  await person.taps("消息");
  return person;
}

/**
 * Looks into the service's memory, not at the screen. The title has to be that of a stored
 * message, or the lookup throws.
 */
const markOf = ({ services }: Person, title: string) =>
  services.memory.messages.find(({ message }) => message.title === title)!.message.marked;

/** What the message tab says from top to bottom. */
const readTab = (person: Person, among: RegExp) =>
  person
    .reads()
    .split("\n")
    .filter((line) => among.test(line));

const bean = {
  beanId: "d1",
  beanWriteId: "w1",
  beanState: "fw",
  beanType: "发文",
  beanTitle: "关于年度计划的通知",
};
/**
 * The row shows the document's beanTitle, while the stored message keeps the title "待办"; hence
 * tests tap the one and look up the mark by the other.
 */
const todo = (data: object = bean) => ({ title: "待办", content: { from: "OA", temp: "waitdo", data } });

test("messages stand below their senders, five of each, and the notice among them", async () => {
  const services = createServices();
  services.memory.announcement = {
    maintenance_title: "维护",
    maintenance_info: JSON.stringify({ type: false, content: "周六维护" }),
    start_time: "2024.05.06 08:00:00",
    imgAddress: "",
    shipSecond: "",
  };
  const numbers = [1, 2, 3, 4, 5, 6, 7];
  const person = await openMessages(
    [
      { title: "提示", summary: "没有内容" },
      { title: "收益", summary: "日报", content: { from: OPERATIONS } },
      ...numbers.map((number) => todo({ ...bean, beanTitle: `公文${number}` })),
      { title: "内网", summary: "会议", content: { from: "Intranet", temp: "tarnalStage", data: {} } },
    ],
    services,
  );
  await person.sees("[维护]");
  // Documents 1 to 7 were pushed in this order; newest first and five at most leaves 7 down to 3.
  // The pattern lets through group names, bracketed titles and document titles, so summaries don't
  // appear here.
  expect(readTab(person, /^(移动|运营门|通知公|其他类|公文|\[)/)).toEqual([
    ...["移动内网", "[内网待办]"],
    ...["移动OA", ...[7, 6, 5, 4, 3].flatMap((number) => ["[OA待办]", `公文${number}`])],
    ...["运营门户", "[待读消息]"],
    ...["通知公告", "[维护]"],
    ...["其他类型", "[提示]"],
  ]);
  // The notice is no stored message, so holding it must not bring up the question whether to
  // delete.
  await person.holds("[维护]");
  expect(person.find("确认要删除该条消息吗")).toEqual([]);
  await person.taps("[维护]");
  await person.sees("维护");
  await person.taps("确定");
  await person.misses("维护");
});

test("a document opened from a message knows where it came from, and is read on return", async () => {
  const person = await openMessages([todo()]);
  await person.sees("未读");
  await person.taps("关于年度计划的通知");
  await person.isOn("/todo/todoPage.html");
  // The mark is set by a request that runs while the document opens, so the test has to wait for
  // it.
  await vi.waitFor(() => expect(markOf(person, "待办")).toBe(1));
  const { id } = person.services.memory.messages[0]!.message;
  // Runs inside the page on top, since the ids and the origin have to be readable from there. The
  // ids come as the text of a JSON array.
  const handedOver = person.phone.stack.top!.world.run(() => [Orv.NF.getIds(), Orv.NF.getFromPage()]);
  expect(handedOver).toEqual([JSON.stringify([id]), "/main/mainPage.html"]);
  await person.presses("back");
  await person.isOn("/main/mainPage.html");
  await person.sees("[OA待办]");
  await person.misses("未读");
});

describe("a tap on a message", () => {
  // Each row gives the content, the words expected on the screen, if any, and the mark afterwards.
  // Only the message whose app is missing stays unread; none of the taps leaves the main page.
  test.each<[string, object | undefined, string | undefined, 0 | 1]>([
    ["without content", undefined, undefined, 1],
    ["from the operations app that is only to be read", { from: OPERATIONS, type: "1" }, undefined, 1],
    ["from an app that isn't there", { from: "com.example.gone" }, "请去应用商店安装对应的应用", 0],
    ["about an incoming document", todo({ ...bean, beanState: "lw" }).content, "暂未上线，敬请期待。", 1],
  ])("%s", async (_name, content, words, marked) => {
    const person = await openMessages([{ title: "消息甲", summary: "摘要甲", content }]);
    // A message with a "temp" shows its document's title in place of the summary, so the words to
    // tap differ.
    await person.taps(content && "temp" in content ? "关于年度计划的通知" : "摘要甲");
    if (words) await person.sees(words);
    await vi.waitFor(() => expect(markOf(person, "消息甲")).toBe(marked));
    await person.isOn("/main/mainPage.html");
  });

  test("that can't be marked as read", async () => {
    const person = await openMessages([{ title: "甲", summary: "摘要甲" }]);
    person.services.misbehave({ how: "error", operation: "readMsg" });
    await person.taps("摘要甲");
    await person.sees("消息置为已读失败，请稍后再试！");
  });
});

test("a message is gone when the service has deleted it, not before", async () => {
  const person = await openMessages([{ title: "甲", summary: "摘要甲" }, todo()]);
  const { services } = person;
  // Fails once only: the first confirmation gets an answer that confirms nothing and the row must
  // stay, the second one goes through.
  services.misbehave({ how: "emptyJson", operation: "updateApprovedStatus", times: 1 });
  await person.holds("摘要甲");
  await person.taps("确认");
  await person.taps("确定");
  expect(person.find("摘要甲")).toHaveLength(1);
  await person.holds("摘要甲");
  await person.taps("确认");
  await person.misses("摘要甲");
  // It was the only message of its group, so the group's header has to go too.
  await person.misses("其他类型");
  // The workbench lists messages as well and must not go on showing the deleted one.
  await person.taps("工作台");
  await person.sees("关于年度计划的通知");
  await person.misses("摘要甲");
});

test("messages that can't be loaded are no empty list, and those that are there stay", async () => {
  const services = createServices();
  // Without "times" the failure lasts until the list of misbehaviour is emptied below.
  services.misbehave({ how: "html", operation: "getInfo" });
  const person = await openMessages([todo()], services);
  await person.sees("消息加载失败，点击重试");
  services.memory.misbehaviour = [];
  await person.taps("消息加载失败，点击重试");
  await person.sees("关于年度计划的通知");
  // This time rows are already there: the failure is reported, yet they stay.
  services.misbehave({ how: "error", operation: "getInfo" });
  await person.pulls("down");
  await person.sees("消息加载失败");
  await person.sees("关于年度计划的通知");
  services.memory.misbehaviour = [];
  // A successful answer without messages does empty the list, unlike a failed one.
  services.memory.messages = [];
  await person.pulls("down");
  await person.sees("暂无消息");
});

test("a pushed message shows at once", async () => {
  const person = await openMessages([todo()]);
  await person.sees("移动OA");
  // Pushed when the tab is already open, and nothing is pulled or tapped afterwards: the tab has
  // to reload by itself.
  pushMessage(person.services.memory, OWNER, { title: "甲", summary: "摘要甲" });
  await person.sees("[甲]");
});

test("of more messages than it has asked for the workbench takes the newest", async () => {
  const services = createServices();
  const { fetch } = services;
  // The service ignores the page size and sends far more. Index 0 becomes "消息1", so the first five
  // end with "消息5", and no sixth may appear.
  const data = Array.from({ length: 20_000 }, (_, index) => ({ id: `m${index}`, title: `消息${index + 1}` }));
  services.fetch = async (request) =>
    request.url.includes("/getInfo") ? Response.json({ data }) : fetch(request);
  const person = await startSignedIn({ services });
  await person.sees("[消息5]");
  expect(person.find(/^\[消息\d+\]$/)).toHaveLength(5);
});
