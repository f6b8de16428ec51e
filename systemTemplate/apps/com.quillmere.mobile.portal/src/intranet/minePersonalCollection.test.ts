/*
 * Tests the lists of what a person has marked or written, and the personal centre that leads to
 * them. Most tests open the collection page directly as one person, with a list's type, and act by
 * taps. Where a test needs special records or a failing service, it prepares the services first
 * and then checks the screen or the stored marks.
 */
import { expect, test, vi } from "vitest";
import { createServices } from "#demo/index";
import { noteRequests } from "#tests/sentRequests";
import { startSignedIn } from "#tests/signedIn";
import { describeReview, type OwnListName } from "./personal/ownLists.ts";

const page = "/intranet/minePersonalCollection.html";
/**
 * The default is evaluated at each call, so tests that pass no services get new ones. A test that
 * changes the memory makes its own and hands them in.
 */
const openList = (type: OwnListName, services = createServices()) =>
  startSignedIn({ as: "uam01", page, params: { type }, services });

test("a message that is taken back leaves the article with the same number in the list", async () => {
  const services = createServices();
  const { intranet } = services.memory;
  // A copy of message 199 gets the number 104, which an article in the list has already. The marks
  // tell them apart by the prefix: "g104" is the message, "104" the article.
  const message = { ...intranet.guestBook.find(({ id }) => id === 199)!, id: 104, title: "同号的留言" };
  intranet.guestBook.push(message);
  intranet.marks.push({ kind: "collect", person: "uam01", key: "g104", date: "2024-07-08" });
  const person = await openList("shoucang", services);
  await person.holds("同号的留言");
  // The first answer is to cancel, and the message must still be there; only the second round
  // confirms.
  await person.taps("取消");
  await person.holds("同号的留言");
  await person.sees("确认要取消收藏该条消息吗");
  await person.taps("确认");
  await person.sees("取消收藏成功");
  await person.misses("同号的留言");
  // The ending catches both keys, so the check fails if the wrong mark went or if both did.
  expect(intranet.marks.filter(({ key }) => key.endsWith("104")).map(({ key }) => key)).toEqual(["104"]);
  expect(person.find("取消收藏")).toHaveLength(3);
});

test("the last one goes by a tap on its picture, and a failure keeps it", async () => {
  const services = createServices();
  const { intranet } = services.memory;
  // Leaves a single followed entry, so that taking it back empties the list and brings up 暂无信息.
  intranet.marks = intranet.marks.filter(({ kind, key }) => kind !== "follow" || key === "476");
  const person = await openList("guanzhu", services);
  // Fails once: the first confirmation reports the failure, and the second tap works only if the
  // row has stayed.
  services.misbehave({ how: "emptyJson", operation: "unFollow", times: 1 });
  await person.taps("取消关注");
  await person.taps("确认");
  await person.sees("取消关注失败");
  await person.taps("取消关注");
  await person.taps("确认");
  await person.sees("暂无信息");
});

test("a list has its name and a note as long as the intranet can't be reached", async () => {
  const services = createServices();
  // Fails once as well, so the tap on the note gets through and the list appears.
  services.misbehave({ how: "error", operation: "siteInfo", times: 1 });
  const person = await openList("shoucang", services);
  await person.taps("确定");
  await person.sees("我的收藏");
  await person.taps("连接内网服务超时，点击重试");
  await person.sees("写给山的信");
});

test("what is taken back on its own page is gone from the list, too", async () => {
  const person = await openList("shoucang");
  await person.taps("写给山的信");
  await person.isOn("/intranet/contentDetailPage.html");
  // The article is collected already, so this tap takes it back.
  await person.taps("收藏");
  await person.sees("取消收藏成功");
  await person.presses("back");
  await person.isOn(page);
  await person.misses("写给山的信");
});

test.each<{ type: OwnListName; row: string; url: string; params?: object }>([
  { type: "shoucang", row: "写给山的信", url: "contentDetailPage", params: { contentId: "482" } },
  {
    type: "shoucang",
    row: "哺乳假可以按小时合并使用吗",
    url: "leaveMessageDetailPage",
    params: { guestBookId: "199" },
  },
  { type: "dianzan", row: "集团与云泽市签署战略合作协议", url: "jumpPage" },
  {
    type: "zuopin",
    row: "从窗口看出去",
    url: "contentDetailPage",
    params: { channelCode: "PHOTOGRAPHY_WORKS" },
  },
  {
    type: "xinsheng",
    row: "建议延长食堂晚餐时间",
    url: "leaveTopicListPage",
    params: { guestBookTopic: "后勤服务", topicCode: "LOGISTICS" },
  },
])("$row of $type opens $url", async ({ type, row, url, params }) => {
  const person = await openList(type);
  await person.taps(row);
  await person.isOn(`/intranet/${url}.html`);
  const { request, element } = person.phone.stack.top!;
  // Without params the row is checked by the text of the page it opens, which may come later,
  // hence the waiting.
  if (params) expect(request.params).toMatchObject(params);
  else await vi.waitFor(() => expect(element.textContent).toContain("澄岭新闻"));
});

// Numbers and numeric strings must give the same words. A status of 0 alone doesn't make a 稿件:
// with review 2 it is 审核不通过. Unknown pairs such as 1 and 3 give no words.
test.each([
  [0, 1, "稿件"],
  ["0", "2", "审核不通过"],
  [1, 0, "待审核"],
  ["1", "1", "审核通过"],
  [1, 2, "审核不通过"],
  [1, 3, ""],
  [2, 1, ""],
])("a message with status %s and review %s is called %s", (status, isCensor, words) => {
  expect(describeReview({ status, isCensor })).toBe(words);
});

test("who opens the personal centre finds what the intranet knows of them, at the second try, too", async () => {
  const services = createServices();
  const person = await startSignedIn({ as: "uam01", page: "/intranet/mineIntranet.html", services });
  services.misbehave({ how: "error", operation: "myInfo", times: 1 });
  // Noted before the tap, so that the failed request and its repetition are both looked through
  // for `personId`.
  const sent = noteRequests(services);
  await person.taps("个人信息");
  await person.taps("确定");
  await person.taps("加载失败，点击重试");
  const department = await person.sees("信息科技部");
  // The value and its caption must stand in the same parent, which shows that the department is in
  // its own row.
  expect(department.parentElement!.textContent).toContain("部门：");
  await vi.waitFor(() => expect(sent.join("\n")).toContain("myInfo"));
  expect(sent.join("\n")).not.toContain("personId");
});
