/*
 * Signs people in on the document list pages and checks what reaches the screen against what was
 * sent. The first test runs one altered work item through four lists and compares both the badge
 * and the pattern of the request. The second signs the same person in twice, before and after they
 * become a legal reviewer, to see when the tab for reviews appears.
 */
import { expect, test } from "vitest";
import { createServices } from "#demo/index";
import { noteRequests } from "#tests/sentRequests";
import { startSignedIn } from "#tests/signedIn";

const OA = "com.quillmere.microapp.oa";
const TITLE = "关于年度计划的通知";

const byToken = "token=\\w+&encryption=1&pageSize";
/**
 * Each pattern ends in `$` right after the page size, so `pageSize=5` can't pass for
 * `pageSize=50`. The leader's list is asked for by user id, the others by token.
 */
const lists = {
  todo: { page: "/todo/todoMainPage.html", asks: `getNewWaitdoList .*&searchvalue=&${byToken}=5$` },
  done: { page: "/todo/doneListPage.html", asks: `getNewYbList .*&searchvalue=&${byToken}=10$` },
  toRead: { page: "/read/readListPage.html", asks: `getWaitReadList .*&searchvalue=&${byToken}=5$` },
  leader: {
    page: "/secretaryAndLeader/leaderTodoListPage.html",
    asks: "getNewWaitdoList pageNo=1&tempResult=1&searchvalue=&userid=1101&pageSize=10$",
  },
};

test.each<[list: keyof typeof lists, urgency: string, badge: string | undefined]>([
  ["todo", "急件", "急"],
  ["todo", "02", "特急"],
  ["todo", "无", undefined],
  ["toRead", "特急", "特急"],
  ["toRead", "无", undefined],
  ["done", "01", undefined],
  ["leader", "01", undefined],
])("the list %s marks a document with %j by %j", async (list, urgency, badge) => {
  const services = createServices();
  const isLeader = list === "leader";
  const [item] = services.memory.work;
  Object.assign(item!, { userId: isLeader ? "1101" : "1001", list: isLeader ? "todo" : list });
  Object.assign(item!.document, { title: TITLE, urgency });
  // With the other items gone, a badge on the screen can come from this one alone.
  services.memory.work = [item!];
  const sent = noteRequests(services);
  const { page, asks } = lists[list];
  const person = await startSignedIn({ as: isLeader ? "oa02" : "oa01", services, page, appId: OA });
  await person.sees(TITLE);
  // The raw values "01" and "无" are looked for as well, so a list that showed them unchanged would
  // fail.
  expect(["急", "特急", "01", "无"].filter((words) => person.find(words).length > 0)).toEqual(
    badge ? [badge] : [],
  );
  expect(sent).toContainEqual(expect.stringMatching(asks));
});

test("only who takes part in legal reviews has a tab for them", async () => {
  const services = createServices();
  const page = { as: "uam01", services, page: "/todo/todoMainPage.html", appId: OA };
  const ownDocument = "关于扩容数据中心存储的请示";
  const outsider = await startSignedIn(page);
  // By the time that they are back, the legal review has answered.
  await outsider.taps(ownDocument);
  await outsider.sees("流程记录");
  await outsider.presses("back");
  await outsider.sees(ownDocument);
  expect(outsider.find("法律合规待办")).toEqual([]);

  // `page` holds this same `services` object, so the second sign-in meets the changed memory.
  services.memory.legalReviewers.add("uam01");
  const reviewer = await startSignedIn(page);
  await reviewer.taps("法律合规待办");
  await reviewer.misses(ownDocument);
  await reviewer.taps("OA待办");
  await reviewer.sees(ownDocument);
});
