/*
 * Plays a person's way through a waiting document against services held in memory: opening it,
 * writing an opinion and handing it on. openDocument brings each test to the same starting point;
 * the test then changes the memory or sets a misbehaviour and checks what the person sees. Where
 * it matters how often something was asked, the noted requests are counted.
 */
import { expect, test, vi } from "vitest";
import { createServices } from "#demo/index";
import type { Misbehaviour } from "#demo/misbehaviour";
import { Orv } from "#framework";
import { runClockFast } from "#tests/fastClock";
import { noteRequests } from "#tests/sentRequests";
import { startSignedIn } from "#tests/signedIn";

const TITLE = "关于年度计划的通知";

/** The document's page, with services that the test can let misbehave. */
async function openDocument(trouble?: Misbehaviour) {
  const services = createServices();
  const sent = noteRequests(services);
  const person = await startSignedIn({ services });
  await person.taps("待办事件");
  await person.sees(TITLE);
  // Set once the list is on the screen, so the trouble meets the requests of the document and not
  // those that lead to it.
  if (trouble) services.misbehave(trouble);
  await person.taps(TITLE);
  return { person, services, sent };
}

test.each<[string, Misbehaviour]>([
  ["加载失败", { how: "error" }],
  ["加载失败", { how: "html" }],
  ["加载失败", { how: "emptyJson" }],
  ["请求超时", { how: "silent" }],
])("says %s of a document that doesn't come (%j), and a tap asks again", async (words, trouble) => {
  // A silent service is noticed only when the time limit has passed, so the clock is hurried for
  // this row alone.
  if (trouble.how === "silent") runClockFast(20);
  const { person, services } = await openDocument({ ...trouble, operation: "waitdo!getDetail" });
  await person.taps("确定");
  // The trouble was set without a number of times, so it has to be cleared before the retry can
  // succeed.
  services.memory.misbehaviour = [];
  await person.taps(`${words}，点击重试`);
  await person.sees("郑浩然");
});

test("a document that its sender has taken back says so", async () => {
  const { person, services } = await openDocument();
  await person.presses("back");
  // Changed behind the list's back: the row is still on the screen when it's tapped, and the
  // refusal comes from fetching the detail.
  services.memory.work.find(({ document }) => document.title === TITLE)!.list = "takenBack";
  await person.taps(TITLE);
  await person.sees("加载失败，该文件可能已被收回");
});

test("who writes about a document while it's taken back learns why nothing is saved", async () => {
  const { person, services } = await openDocument();
  const item = services.memory.work.find(({ document }) => document.title === TITLE)!;
  item.temporaryOpinion = "拟同意";
  await person.taps("填写意见");
  await person.sees("拟同意");
  // Taken back only after the opinion page has opened, so that saving is the first step to be
  // refused. The document page then fetches the detail again on return and finds out why.
  item.list = "takenBack";
  await person.taps("保存意见");
  await person.sees("保存失败");
  await person.taps("确定");
  await person.presses("back");
  await person.sees("该文件可能已被收回");
  await person.taps("确定");
  await person.isOn("/todo/todoMainPage.html");
  await person.misses(TITLE);
});

test.each(["error", "html"] as const)(
  "a document without its permissions (%s) can be read, and is handed on once they have come",
  async (how) => {
    // With times at 1 the first request for permissions fails and the next one gets through. The
    // tap on 提交办理 makes that next request, because the set of permissions is still empty.
    const { person } = await openDocument({ how, operation: "flow!getFlowButtons", times: 1 });
    await person.sees("加载失败");
    await person.taps("确定");
    await person.sees("郑浩然");
    // Without permissions the command isn't offered, though the document itself can be read.
    expect(person.find("填写意见")).toEqual([]);
    await person.taps("提交办理");
    await person.sees("您还没有填写意见，是否继续提交办理?");
    await person.taps("取消");
    await person.sees("填写意见");
  },
);

test("an empty record tells of nobody who handles the document", async () => {
  const { person } = await openDocument({ how: "emptyJson", operation: "flow!viewDealHandleList" });
  await person.taps("更多");
  await person.sees("流程记录");
  expect(person.find("办理情况")).toEqual([]);
});

test("a second tap on 提交办理 opens no second page", async () => {
  const { person, services, sent } = await openDocument();
  await person.sees("填写意见");
  // Half a second keeps the first tap waiting while the second arrives. Both may pass through the
  // slow answer, but only the latest goes on, hence the single getSelectRoute request below.
  services.misbehave({ how: "slow", seconds: 0.5, operation: "flow!getTempIdea", times: 2 });
  await person.taps("提交办理");
  await person.taps("提交办理");
  await person.taps("确定");
  await person.sees("送部门负责人");
  expect(sent.filter((one) => one.startsWith("flow!getSelectRoute"))).toHaveLength(1);
  await person.taps("返回");
  await person.isOn("/todo/todoPage.html");
});

test("a search among people hides who was chosen, and forgets nobody", async () => {
  const { person, services } = await openDocument();
  // Changed in memory after the document was opened, so that the next step offers several people
  // to choose from.
  services.memory.work.find(({ document }) => document.title === TITLE)!.step = "registry";
  await person.taps("提交办理");
  await person.taps("确定");
  await person.taps("吴秀英");
  await person.types("搜索", "王");
  await person.misses("吴秀英");
  await person.taps("王芳");
  await person.taps("确定");
  await person.sees(/下一办理人是/);
  const holders = services.memory.work.filter(
    ({ document, list }) => document.title === TITLE && list === "todo",
  );
  // Two holders prove that the choice hidden by the search was handed in with the visible one.
  // Sorting makes the check independent of the order in which they were stored.
  expect(holders.map(({ userId }) => userId).toSorted()).toEqual(["1003", "1102"]);
});

test.each([
  ["flow!getTempIdea", "临时意见加载失败", "获取失败"],
  ["flow!getSelectRoute", "获取失败", "获取失败"],
  ["flow!getSelectPeople", "提交失败", "提交失败"],
])("the next people can be asked for again when %s has failed", async (operation, words, note) => {
  const { person, services } = await openDocument();
  // From here there is only one way on, so nothing but its people is ever shown.
  services.memory.work.find(({ document }) => document.title === TITLE)!.step = "registry";
  await person.taps("提交办理");
  await person.sees("您还没有填写意见，是否继续提交办理?");
  // Set after the question has appeared, so the failure meets the requests that follow its
  // confirmation. It happens once, which lets the retry succeed.
  services.misbehave({ how: "error", operation, times: 1 });
  await person.taps("确定");
  await person.sees(words);
  await person.taps("确定");
  await person.taps(`${note}，点击重试`);
  await person.sees("吴秀英");
});

test("an opinion that was typed isn't lost by going back", async () => {
  const { person } = await openDocument();
  await person.taps("填写意见");
  // Text that looks like a number: if it were parsed on the way it would come back as "1".
  await person.types("请填写意见", "1.0");
  // The first press raises the question, the second dismisses it and the third raises it again, so
  // that 保存 is there to be tapped.
  for (const _press of ["question", "question gone", "question again"]) await person.presses("back");
  await person.taps("保存");
  await person.isOn("/todo/todoPage.html");
  await person.taps("填写意见");
  await person.sees("1.0");
  await person.presses("back");
  await person.isOn("/todo/todoPage.html");
});

test("a document whose answer was lost goes out once, however often it's handed on", async () => {
  runClockFast(20);
  const { person, services, sent } = await openDocument();
  await person.sees("填写意见");
  await person.taps("提交办理");
  await person.taps("确定");
  await person.taps("送部门负责人");
  await person.taps("确定");
  await person.taps("王芳");
  // The answer comes too late for the app, though the request has reached the service; that is how
  // a document can be handed on while the person is told of a timeout.
  services.misbehave({ how: "late", operation: "flow!createWrite", times: 1 });
  await person.taps("确定");
  person.tapsElement(await person.sees("确定"));
  await person.sees("连接oa服务超时");
  const count = () => sent.filter((one) => one.startsWith("flow!createWrite")).length;
  // Counted while the timeout message is still open, so a request repeated without the person's
  // doing would show up here.
  expect(count()).toBe(1);
  await person.taps("确定");
  await person.taps("确定");
  await person.sees("送部门负责人操作成功\n下一办理人是王芳");
  await person.isOn("/todo/todoMainPage.html");
});

test("phrases take the place of the person's own words only when they agree", async () => {
  const { person, services, sent } = await openDocument();
  await person.taps("填写意见");
  // The phrases are still on their way when 常用意见 is tapped a second time inside choose, and the
  // count below shows that the two taps share one request.
  services.misbehave({ how: "slow", seconds: 0.7, operation: "flow!getCommonIdea", times: 1 });
  const choose = async (phrase: string) => {
    await person.taps("常用意见");
    await person.taps(phrase);
    await person.taps("确     定");
  };
  await person.taps("常用意见");
  await choose("同意");
  expect(sent.filter((one) => one.startsWith("flow!getCommonIdea"))).toHaveLength(1);
  await choose("已阅。");
  await person.types("已阅。", "请财务部核对");
  const add = await person.sees("添加常用意见");
  // Both taps hit the same element without a pause, and the last line of the test expects a single
  // saved phrase from them.
  for (const _tap of ["first", "second"]) person.tapsElement(add);
  await person.sees("保存成功");
  await choose("同意");
  // Declining leaves the typed words in place; the same phrase is then chosen again and accepted,
  // so both answers to the question are covered.
  await person.taps("取消");
  await person.sees("请财务部核对");
  await choose("同意");
  await person.taps("替换");
  await person.sees("同意");
  expect(sent.filter((one) => one.startsWith("flow!saveCommonIdea"))).toHaveLength(1);
});

test("who hands a document on hears what became of it before they can leave", async () => {
  const { person, services } = await openDocument();
  await person.sees("填写意见");
  await person.taps("提交办理");
  await person.taps("确定");
  await person.taps("送部门负责人");
  const done = await person.sees("确定");
  person.tapsElement(done);
  await person.sees("王芳");
  // The second half of a double tap answers nothing that came after the first.
  person.tapsElement(done);
  await person.taps("王芳");
  services.misbehave({ how: "slow", seconds: 0.7, operation: "flow!createWrite", times: 1 });
  await person.taps("确定");
  // The count of times falls to 0 when the slow request has been taken up, so the back press lands
  // while its answer is still pending.
  await vi.waitFor(() => expect(services.memory.misbehaviour[0]!.times).toBe(0));
  await person.presses("back");
  await person.sees("正在提交，请稍候...");
  await person.isOn("/todo/todoMainPage.html");
  await person.sees("送部门负责人操作成功\n下一办理人是王芳");
  await person.presses("back");
  await person.isOn("/main/mainPage.html");
});

test("what was typed and not saved is there again after the phone has closed the app", async () => {
  const { person } = await openDocument();
  await person.taps("填写意见");
  await person.isOn("/todo/fillOPPage.html");
  await person.misses("正在加载中...");
  await person.types("请填写意见", "请财务部核对");
  // The page is gone without having been asked.
  person.phone.stack.top!.world.run(() => Orv.page.goBack());
  await person.isOn("/todo/todoPage.html");
  await person.taps("填写意见");
  await person.sees("请财务部核对");
  await person.sees("已恢复未保存的意见");
  await person.presses("back");
  // Declining to save also drops the kept draft: the next visit shows the empty field's prompt and
  // not the typed words.
  await person.taps("不保存");
  await person.isOn("/todo/todoPage.html");
  await person.taps("填写意见");
  await person.sees("请填写意见");
});
