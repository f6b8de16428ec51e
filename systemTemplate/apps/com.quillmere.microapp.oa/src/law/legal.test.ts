/*
 * Plays a legal reviewer who goes through the waiting and handled reviews and opens one on the
 * service's own page. The helper can put made-up answers before those of the demo service, which
 * lets the tests cover odd totals, refusals and broken replies. Others make the ticket fail or
 * have the review's page call the host. Requests and the phone's log are checked beside what is on
 * the screen.
 */
import { expect, test, vi } from "vitest";
import { createServices } from "#demo/index";
import { noteRequests } from "#tests/sentRequests";
import { startSignedIn } from "#tests/signedIn";

const appId = "com.quillmere.microapp.oa";
const mainPage = "/law/lawMainPage.html";
const waiting = "数据中心维保合同法律审查";

/** The phone of a reviewer. `answers` takes the place of the to-do list's, one page after another. */
async function openAsReviewer(page: string, answers: unknown[] = []) {
  const services = createServices();
  services.memory.legalReviewers.add("uam01");
  const { fetch } = services;
  // Each request for the to-do list uses up one of `answers`; once they are gone, the demo service
  // replies again. The tests count on that when they reload after a failure.
  services.fetch = async (request) =>
    request.url.endsWith("lasTodoList") && answers.length > 0
      ? new Response(JSON.stringify(answers.shift()))
      : fetch(request);
  const sent = noteRequests(services);
  const person = await startSignedIn({ appId, page, as: "uam01", services });
  return { person, services, sent };
}

test("a reviewer finds what waits and what is done, and opens it with a fresh ticket each time", async () => {
  const { person, services, sent } = await openAsReviewer(mainPage);
  await person.sees("[合同审查]");
  await person.sees("特急");
  await person.taps(waiting);
  await person.sees(/审查要点.*违约责任与保密条款/s);
  await person.presses("back");
  await person.taps("已办");
  await person.sees("印刷服务协议法律审查");
  await person.pulls("up");
  await person.sees("没有更多数据了");
  expect(sent.filter((request) => request.startsWith("lasDoneList"))).toHaveLength(2);
  await person.taps("待办");
  await person.sees(waiting);
  expect(services.memory.refusals).toEqual([]);
  // A ticket is part of the address that is opened, yet it must not be written to the log.
  expect(person.phone.log.lines.filter(({ text }) => text.includes("artifact="))).toEqual([]);
});

test("the to-do page holds the same list beside the documents", async () => {
  // The first request for the list gets this answer without records, which is enough to admit the
  // person. The rows seen further down come from the demo service, asked after that.
  const admission = { code: 200, data: JSON.stringify({ isPass: true }) };
  const { person } = await openAsReviewer("/todo/todoMainPage.html", [admission]);
  await person.taps("法律合规待办");
  await person.sees(waiting);
  await person.taps("OA待办");
  await person.misses(waiting);
  await person.taps("法律合规待办");
  await person.taps(waiting);
  await person.sees(/审查要点/);
});

test("the page of a review opens no pages of the app", async () => {
  const { person, services } = await openAsReviewer(mainPage);
  const { fetch } = services;
  const html = `<script>Orv.execute('$M.page.goTo("/todo/todoMainPage.html",{"id":1})')</script>`;
  services.fetch = async (request) =>
    request.url.includes("/law/review?")
      ? new Response(html, { headers: { "content-type": "text/html" } })
      : fetch(request);
  await person.taps(waiting);
  const readLog = () => person.phone.log.lines.map(({ text }) => text);
  // The page's script runs in its own time, so the log is polled. Without this wait, the check of
  // the page below could pass before the call was even made.
  await vi.waitFor(() => expect(readLog()).toContain("no call: $M.page.goTo"));
  await person.isOn("/law/lawPage.html");
});

const review = (title: string) => ({ beanType: "合同审查", beanTitle: title, hj: "", toPage: "" });
/**
 * The code is text here and `data` is JSON within JSON, while other tests send a number or a plain
 * object; the list has to read them all.
 */
const found = (total: number, ...titles: string[]) => ({
  code: "200",
  data: JSON.stringify({ records: titles.map(review), total, isPass: true }),
});

// A total of 2 on page 1 promises a second page, which then arrives empty. The rows of the first
// must stay, and pulling up afterwards must send no third request.
test("a service that counts rows promises a page too many, which ends the list", async () => {
  const { person, sent } = await openAsReviewer(mainPage, [found(2, "甲", "乙"), found(2)]);
  await person.sees("没有更多数据了");
  await person.sees("乙");
  await person.pulls("up");
  expect(sent.filter((request) => request.startsWith("lasTodoList"))).toHaveLength(2);
});

// The second column is what stands in the list, the third what is told besides. An empty list that
// admits the person is no failure and has no retry, and neither has a refusal with a message; a
// missing `data` or another code has one.
test.each([
  [{ code: 200, data: { records: [], isPass: true } }, "暂无待办事件", "暂无待办事件"],
  [{ code: 200, data: { isPass: false, msg: "没有权限" } }, "暂无待办事件", "没有权限"],
  [{ code: 200 }, "法律合规系统异常，点击重试", "法律合规系统异常"],
  [{ code: 9, message: "系统维护中" }, "系统维护中，点击重试", "系统维护中"],
  ["", "法律合规系统异常，点击重试", "法律合规系统异常"],
])("the answer %o shows as %s, with the note %s", async (answer, words, note) => {
  const { person } = await openAsReviewer(mainPage, [answer]);
  await person.sees(words);
  await person.sees(note);
  await person.pulls("down");
  await person.sees(waiting);
});

test("without a ticket the list and the page of a review say so, and can be asked again", async () => {
  const { person, services } = await openAsReviewer(mainPage);
  await person.sees(waiting);
  services.misbehave({ how: "error", operation: "lanQiTongGetArtifact" });
  await person.pulls("down");
  await person.sees("获取统一认证票据失败");
  // The failed reload has left the earlier rows in place, so the review can still be tapped, and
  // its page then fails for want of a ticket too.
  await person.taps(waiting);
  await person.taps("确定");
  // With the fault lifted, the retry gets a ticket and the review opens.
  services.memory.misbehaviour = [];
  await person.taps("获取统一认证票据失败，点击重试");
  await person.sees(/审查要点/);
});
