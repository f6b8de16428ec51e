import { expect, test } from "vitest";
import { createServices } from "#demo/index";
import { runClockFast } from "#tests/fastClock";
import type { Person } from "#tests/phone";
import { noteRequests } from "#tests/sentRequests";
import { startSignedIn } from "#tests/signedIn";

const LIST = "/intranet/leaveTopicListPage.html";
const MESSAGE = "/intranet/leaveMessageDetailPage.html";
const FORM = "/intranet/leaveMessagePage.html";
const ANSWER = "/intranet/leaveMessageReplyPage.html";
const TITLE = "希望增设自行车棚";

/**
 * Finds by title what the service has stored, whatever the screen says. Its length therefore shows
 * whether a message arrived not at all, once or twice.
 */
const written = (services: ReturnType<typeof createServices>) =>
  services.memory.intranet.guestBook.filter(({ title }) => title === TITLE);

/**
 * Waits for the front page before changing the channel, and for the channel's own content before
 * going on.
 */
async function openChannel(person: Person) {
  await person.sees("集团召开年中工作会议");
  await person.taps("员工心声");
  await person.sees("关于班车线路的答复");
}

/** 赵磊, who looks after the guest book, has to say first for which organisation he reads it. */
async function openAsKeeper(page: string, params: object, services = createServices()) {
  // Opens a page directly. The choice of an organisation comes before the page's content, so each
  // test that uses this starts after it.
  const keeper = await startSignedIn({ as: "uam02", page, params, services });
  await keeper.taps("澄岭集团江南省分公司");
  return keeper;
}

test("a message without a name is answered, and its writer comes from a message to rate the answer", async () => {
  const writer = await startSignedIn({ as: "uam01" });
  const { services } = writer;
  // Empties the message box, so that the message about the answer comes from this test.
  services.memory.messages = [];
  await openChannel(writer);
  await writer.taps("我要留言");
  await writer.sees("李娜");
  await writer.taps("信息科技");
  await writer.types("请输入留言标题", TITLE);
  await writer.types("请输入要留言的内容", "东门外没有地方停车。");
  await writer.taps("发布");
  await writer.sees("您的留言已提交成功!");
  await writer.taps("确定");
  await writer.isOn("/main/mainPage.html");
  await writer.sees(TITLE);

  // The writer's services are passed on, otherwise the new message wouldn't be in the keeper's
  // list.
  const keeper = await openAsKeeper(LIST, { guestBookTopic: "全部留言", topicCode: "" }, services);
  await keeper.taps(TITLE);
  // The form showed the writer's name, but the reader of the message gets this word instead.
  await keeper.sees("匿名");
  await keeper.taps("点赞");
  await keeper.sees("(1/1)");
  await keeper.taps("我要回复");
  await keeper.types("请输入要回复的内容", "下周动工。");
  await keeper.taps("发布");
  await keeper.taps("确定");
  // Sending the answer leads back to the message, where the answer has to appear without the page
  // being opened anew.
  await keeper.isOn(MESSAGE);
  await keeper.sees("下周动工。");

  await writer.taps("消息");
  await writer.taps("您的留言已收到答复");
  await writer.taps("4星");
  await writer.sees("评价成功");
  // Compares only the fields named here: the topic chosen by its label is stored as a code, and
  // the four stars tapped above arrive as the number 4.
  expect(written(services)).toMatchObject([{ topic: "IT", isAnonymous: true, answers: [{ score: 4 }] }]);
  await writer.presses("back");
  await writer.isOn("/main/mainPage.html");
});

test("a form says what is missing, and keeps what was typed until the service has it, once", async () => {
  const person = await startSignedIn({ as: "uam01", page: FORM });
  const { services } = person;
  // Waits for the dialog's button before reading the whole screen at once. The patterns end with
  // that button, so the reason must be the last thing said before it.
  const isRefused = async (reason: RegExp) => {
    await person.taps("发布");
    await person.sees("确定");
    expect(person.reads()).toMatch(reason);
    await person.taps("确定");
  };
  await person.sees("后勤服务");
  // With both fields empty the title is asked for first; the text is asked for only once there is
  // a title.
  await isRefused(/请输入留言标题\n确定$/);
  await person.types("请输入留言标题", TITLE);
  await isRefused(/请输入要留言的内容\n确定$/);
  await person.types("请输入要留言的内容", "东门外没有地方停车。");

  services.misbehave({ how: "error", operation: "leaveMessage", times: 1 });
  await person.taps("发布");
  await person.sees("连接内网服务超时");
  // A plain failure stores nothing. The words stay in the form, which is why the next sending
  // needs no typing.
  expect(written(services)).toEqual([]);
  // This time the message is stored, but its answer comes too late for the form. The clock runs
  // faster so that the test needn't sit out the whole wait.
  services.misbehave({ how: "late", operation: "leaveMessage", times: 1 });
  runClockFast(10);
  // Two taps in a row while the first sending is under way must not store a second message.
  person.tapsElement(await person.sees("发布"));
  person.tapsElement(await person.sees("发布"));
  await person.misses("正在加载中...");
  await person.taps("发布");
  // Since the form can't know whether the message arrived, it asks before sending again. Declining
  // keeps the words, and the single stored message at the end proves that neither the double tap
  // nor this one added another.
  await person.sees("上次提交没有收到答复，可能已经送达。要再提交一次吗？");
  await person.taps("取消");
  await person.sees(TITLE);
  expect(written(services)).toHaveLength(1);
});

test("a chosen topic stays chosen while the others are unfolded and hidden", async () => {
  const person = await startSignedIn({ as: "uam01", page: FORM });
  await person.sees("后勤服务");
  expect(person.find("意见建议")).toEqual([]);
  await person.taps("展开");
  await person.taps("意见建议");
  // The topic was hidden at first. After this second tap it would be hidden again, but stays
  // visible because it is chosen.
  await person.taps("展开");
  await person.sees("意见建议");
  await person.types("请输入留言标题", TITLE);
  await person.types("请输入要留言的内容", "东门外没有地方停车。");
  await person.taps("保存稿件");
  await person.sees("您的留言已提交成功!");
  // Saving a draft shows the same words as sending, so only the stored mark tells the two apart.
  expect(written(person.services)).toMatchObject([{ topic: "OTHERS", isDraft: true }]);
});

test("an answer is either written or left to somebody else", async () => {
  const keeper = await openAsKeeper(MESSAGE, { guestBookId: "197" });
  const { services } = keeper;
  await keeper.taps("我要回复");
  await keeper.taps("发布");
  await keeper.sees("请输入回复信息或者指定回复人方可提交");
  await keeper.taps("确定");
  // Used twice below; it ends only when the answer's page is back, so that typing doesn't go to
  // the list of people.
  const choose = async () => {
    await keeper.taps("点击选择指定回复人");
    await keeper.taps("孙悦");
    await keeper.taps("确定");
    await keeper.isOn(ANSWER);
  };
  await choose();
  await keeper.types("请输入要回复的内容", "协会正在筹备。");
  await keeper.taps("发布");
  await keeper.sees(/不能同时进行/);
  await keeper.taps("确定");
  // The refusal must not lose the person who was chosen.
  await keeper.holds("孙悦");
  await choose();
  // Emptying the text leaves only the person, so the answer is now accepted. What is stored is a
  // request to somebody else and no answer.
  await keeper.types("请输入要回复的内容", "");
  await keeper.taps("发布");
  await keeper.sees("您的回复已提交成功!");
  expect(services.memory.intranet.guestBook.find(({ id }) => id === 197)).toMatchObject({
    asked: ["uam03"],
    answers: [],
  });
});

test("of people looked for, those of the last words are shown, and who was chosen stays so", async () => {
  const services = createServices();
  const keeper = await openAsKeeper("/intranet/replyPersonSearchPage.html", {}, services);
  await keeper.taps("孙悦");
  // Delays only the first search by a second, so that its result arrives after that of the second
  // one.
  services.misbehave({ how: "slow", operation: "replayPerson", times: 1, seconds: 1 });
  const sent = noteRequests(services);
  await keeper.types("输入搜索", "李");
  await keeper.types("输入搜索", "孙");
  await keeper.misses("吴秀英");
  // Waits longer than the delay of one second. Checked earlier, the late result wouldn't have come
  // yet, and the test would pass without proving anything.
  await new Promise((done) => setTimeout(done, 1200));
  const searches = sent.filter((request) => request.startsWith("replayPerson"));
  expect(searches).toHaveLength(2);
  // They come all at once, so nothing may ask for a part of them.
  expect(searches.join()).not.toContain("page");
  await keeper.sees("孙悦");
  // The late result of the first words must not replace that of the last ones.
  expect(keeper.find("李娜")).toEqual([]);
});

test("each part of the channel stands for itself, and a topic of several parts offers these", async () => {
  const services = createServices();
  // Only one part of the channel fails, and only once. The others must show their content
  // meanwhile, and a tap on the note must bring back the missing one.
  services.misbehave({ how: "error", operation: "getGuestBookTopicReversionRate", times: 1 });
  const person = await startSignedIn({ as: "uam01", services });
  await openChannel(person);
  await person.sees("建议延长食堂晚餐时间");
  await person.taps("获取数据失败，点击重试");
  await person.taps("人力资源");
  await person.taps("培训发展");
  await person.isOn(LIST);
  await person.sees("希望基层也能报名数据分析课");
  // The list holds only the messages of the part that was chosen, not those seen on the channel
  // before.
  expect(person.find("建议延长食堂晚餐时间")).toEqual([]);
});
