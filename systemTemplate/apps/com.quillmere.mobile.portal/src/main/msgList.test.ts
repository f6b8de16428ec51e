/*
 * Drives the list of a message group as a user would, against demo services whose memory holds the
 * messages. Each test starts with `openList`, which signs in, opens the group from the message tab
 * and waits for the first page. Then it pulls, searches, deletes or receives messages and checks
 * the screen, at times also the requests sent and what the service still holds.
 */
import { expect, test, vi } from "vitest";
import { createServices } from "#demo/index";
import { pushMessage } from "#demo/messages";
import { noteRequests } from "#tests/sentRequests";
import { startSignedIn } from "#tests/signedIn";

/**
 * Has to equal `PAGE_SIZE` in messageFeed.ts, or the counts below no longer fall on the page
 * boundaries.
 */
const PAGE = 80;

/** The list of other messages, of somebody who has got so many: "消息1" is the newest. */
async function openList(count: number) {
  const services = createServices();
  services.memory.messages = [];
  for (let number = count; number > 0; number--)
    pushMessage(services.memory, "1001", { title: "提示", summary: `消息${number}` });
  // They came long ago, so the phone doesn't announce them.
  services.memory.pushes = [];
  const person = await startSignedIn({ services });
  await person.taps("消息");
  await person.sees("其他类型");
  await person.taps("更多");
  await person.isOn("/main/msgList.html");
  await person.sees("消息1");
  // Noting begins only now, so the request for page 1 isn't among those in `sent`.
  return { person, services, sent: noteRequests(services) };
}

const pagesOf = (sent: string[]) =>
  sent.filter((one) => one.startsWith("getInfo")).map((one) => /pageindex=(\d+)/.exec(one)![1]);

test("a page that failed is asked for again by the next pull", async () => {
  const { person, services, sent } = await openList(PAGE + 1);
  services.misbehave({ how: "error", operation: "getInfo", times: 1 });
  await person.pulls("up");
  await person.sees("消息加载失败");
  await person.pulls("up");
  await person.sees(`消息${PAGE + 1}`);
  await person.pulls("up");
  await person.sees("没有更多数据了");
  // The failure leaves the feed at page 1, so 2 is asked for twice; it then brings the 81st
  // message, and the empty page 3 ends the list.
  expect(pagesOf(sent)).toEqual(["2", "2", "3"]);
  expect(person.find("消息1")).toHaveLength(1);
});

test("a search shows what was looked for last, and without words all messages again", async () => {
  const { person, services } = await openList(12);
  // Only the search for 消息3 is slowed down, so its answer comes late and must not replace that for
  // 消息11. The wait of 500 ms below outlasts the delay of 300 ms.
  services.misbehave({ how: "slow", seconds: 0.3, operation: "getInfo", times: 1 });
  await person.searches("消息3");
  await person.searches("消息11");
  await person.misses("消息1");
  await new Promise((done) => setTimeout(done, 500));
  expect(person.find(/^消息\d/).map((found) => found.textContent)).toEqual(["", "消息11"]);
  expect(services.memory.refusals).toEqual([]);
  await person.searches("没有这样的");
  await person.sees("暂无消息");
  await person.taps("清空");
  await person.sees("消息12");
});

test("a message deleted from what a search has found is gone from all lists", async () => {
  const { person, services } = await openList(3);
  await person.searches("消息2");
  await person.misses("消息3");
  await person.holds("[提示]");
  await person.taps("确认");
  await person.sees("暂无消息");
  expect(services.memory.messages).toHaveLength(2);
  await person.taps("清空");
  await person.sees("消息3");
  expect(person.find("消息2")).toEqual([]);
  await person.presses("back");
  await person.isOn("/main/mainPage.html");
  await person.misses("消息2");
  await person.sees("消息3");
});

test("whoever deletes an older message stays where they are", async () => {
  // Two pages get loaded, with 80 and 20 messages. A reload of just 80 would lose 消息100, which is
  // why the feed asks for 2 * 80 = 160.
  const { person } = await openList(PAGE + 20);
  await person.pulls("up");
  const last = await person.sees(`消息${PAGE + 20}`);
  const list = last.closest(".list")!;
  last.scrollIntoView({ block: "end" });
  const place = list.scrollTop;
  await person.holds(`消息${PAGE + 10}`);
  await person.taps("确认");
  await person.misses(`消息${PAGE + 10}`);
  await person.settles();
  await new Promise((done) => setTimeout(done, 200));
  await person.sees(`消息${PAGE + 20}`);
  expect(Math.abs(list.scrollTop - place)).toBeLessThan(100);
});

test("a message that arrives shows in the list, and in the message tab afterwards", async () => {
  const { person, services } = await openList(1);
  pushMessage(services.memory, "1001", { title: "提示", summary: "新消息" });
  // Nobody pulls here: the list has to show the message by itself within four seconds.
  await vi.waitFor(() => expect(person.find("新消息").length).toBeGreaterThan(0), 4000);
  await person.taps("返回");
  await person.isOn("/main/mainPage.html");
  await person.sees("新消息");
});
