/*
 * Checks how an OA page asks its service and submits to it: what the callback receives, what the
 * user is told, and what happens on repeats, on leaving and on giving up. The service is replaced
 * by a `fetch` whose answers each test controls. Reading and submitting differ in one point that
 * matters here: a submission's outcome is heard even after the user stops waiting.
 */
import { expect, test, vi } from "vitest";
import { createServices } from "#demo/index";
import { openLibraryPage } from "#tests/libraryPage";
import type { Person } from "#tests/phone";
import { noteRequests } from "#tests/sentRequests";
import { diyAlert } from "../looks/dialogs.ts";
import { giveUpWaiting } from "../looks/waiting.ts";
import { askOa, submitToOa } from "./askOa.ts";

/** An OA page whose requests get that answer. */
async function openBefore(answer: () => Response) {
  // `answer` is a function because a response body can be read only once, and because a test may
  // change its answer midway. It serves every request of the page, whatever the address.
  const services = createServices();
  return openLibraryPage({ app: "oa", services: { ...services, fetch: async () => answer() } });
}

// JSON is parsed, so "true" arrives as a boolean, while text that isn't JSON arrives unchanged and
// null becomes an empty text.
test.each([
  ["true", true],
  ["办结成功", "办结成功"],
  ["null", ""],
])("the page waits for the answer %s", async (reply, answer) => {
  const { person, run } = await openBefore(() => new Response(reply));
  const onAnswer = vi.fn();
  run(() => submitToOa("TARNOA_POST_CLEANUP", { workitemid: "w1" }, onAnswer));
  await person.misses("正在加载中...");
  expect(onAnswer.mock.calls).toEqual([[answer]]);
});

// A 403 in the reply overrides the caller's words; without words a general text appears.
test.each([
  ["加载失败", () => new Response("", { status: 500 }), "加载失败"],
  ["加载失败", () => Response.json({ code: 403 }), "请求超时"],
  [undefined, () => new Response("", { status: 500 }), "连接OA服务超时"],
])("of a failure with the words %s the user is told %s", async (words, answer, told) => {
  const { person, run } = await openBefore(answer);
  run(() => askOa("TARNOA_POST_GETWAITDODETAIL", {}, () => {}, words));
  await person.sees(told);
  await person.misses("正在加载中...");
});

test("who gives up waiting hears no answer, but what became of a submission", async () => {
  const { answers, run } = await openBefore(() => new Response("ok"));
  const onAnswer = vi.fn();
  const heard = answers((on) => {
    askOa("TARNOA_POST_GETWAITDODETAIL", {}, onAnswer);
    submitToOa("TARNOA_POST_CLEANUP", {}, on("submitted"));
  });
  run(giveUpWaiting);
  expect(await heard).toEqual(["submitted", "ok"]);
  // Checked only after the later submission has been answered, so the earlier question has had its
  // time.
  expect(onAnswer).not.toHaveBeenCalled();
});

test("a second tap sends nothing twice, but what has changed since goes out", async () => {
  const services = createServices();
  const sent = noteRequests(services);
  const { answers, run } = await openLibraryPage({ app: "oa", services });
  const save = (idea: string, on = () => {}) => submitToOa("TARNOA_POST_SAVETEMPIDEA", { idea }, on, on);
  const heard = answers((on) => {
    save("同意");
    save("同意");
    // Only this save reports back, as the second equals the first and isn't sent.
    save("不同意", on("saved"));
  });
  await heard;
  // After the answers the same opinion may go out again, which makes three requests from four
  // calls.
  run(() => save("同意"));
  const saved = () => sent.filter((one) => one.includes("saveTempIdea")).map((one) => one.split("=").at(-1));
  await vi.waitFor(() => expect(saved()).toEqual(["同意", "不同意", "同意"]));
});

test.each([
  ["back key", (person: Person) => person.presses("back")],
  ["title bar", (person: Person) => person.taps("返回")],
])("the %s doesn't leave a page that has yet to hear what became of a submission", async (_name, leave) => {
  const held: ((answer: Response) => void)[] = [];
  const fetch = (request: Request) =>
    request.url.includes("cleanUpWaitdo")
      ? new Promise<Response>((answer) => held.push(answer))
      : createServices().fetch(request);
  const services = { ...createServices(), fetch };
  const { person, run } = await openLibraryPage({ app: "oa", parts: { title: "办理" }, services });
  const onAnswer = vi.fn();
  run(() => submitToOa("TARNOA_POST_CLEANUP", {}, onAnswer));
  // The request must be on its way before the user tries to leave.
  await vi.waitFor(() => expect(held).toHaveLength(1));
  await leave(person);
  await person.sees("正在提交，请稍候...");
  expect(person.phone.stack.pages).toHaveLength(1);
  held[0]!(new Response("ok"));
  await vi.waitFor(() => expect(onAnswer).toHaveBeenCalled());
  // With the answer delivered, the same gesture now closes the page.
  await leave(person);
  expect(person.phone.stack.pages).toHaveLength(0);
});

test.each([
  "同意",
  // The service has no opinion any more once it's handed in.
  "",
])(
  "who submits again what got no answer is told that it may be done already (then with %j)",
  async (later) => {
    // The flag lets one page first meet a network error and then get the answer "false".
    const service = { isSilent: true };
    const { person, run } = await openBefore(() =>
      service.isSilent ? Response.error() : new Response("false"),
    );
    const submit = (idea: string) => () =>
      submitToOa("TARNOA_POST_CLEANUP", { idea }, () => diyAlert("办结失败"));
    run(submit("同意"));
    await person.taps("确定");
    service.isSilent = false;
    // The hint is due even if the opinion is now empty, so the repeat can't be recognised by equal
    // data alone.
    run(submit(later));
    await person.sees("办结失败\n上次提交没有收到答复，可能已经办理，请返回列表确认");
    await person.taps("确定");
    // The second submission was answered, so the plain words are expected again.
    run(submit(later));
    await person.sees("办结失败");
  },
);
