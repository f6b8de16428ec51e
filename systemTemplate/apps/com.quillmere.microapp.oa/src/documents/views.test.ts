/*
 * Runs the document pages against demo services and checks what a person sees and which requests
 * go out. The first test walks through a table of kinds and form fields for each of four lists.
 * The others cover taking back, slow and broken answers, and marking as read. Each test changes
 * the services' memory before the person signs in, so that the lists already show the prepared
 * work, and each has its own services, so nothing carries over.
 */
import { expect, test, vi } from "vitest";
import type { Kind } from "#demo/documents/kinds";
import { finishWork, handOn } from "#demo/documents/road";
import type { WorkListName } from "#demo/documents/store";
import { createServices } from "#demo/index";
import { noteRequests } from "#tests/sentRequests";
import { startSignedIn } from "#tests/signedIn";

const OA = "com.quillmere.microapp.oa";

interface View {
  page: string;
  as: string;
  /**
   * The id of the person who signs in under the name above. The two must belong together, or the
   * prepared work lands in somebody else's list.
   */
  holder: string;
  list: WorkListName;
}

/**
 * Checked with satisfies rather than annotated, so that the four keys stay known and the table of
 * cases can be typed by them.
 */
const views = {
  todo: { page: "/todo/todoMainPage.html", as: "oa01", holder: "1001", list: "todo" },
  done: { page: "/todo/doneListPage.html", as: "oa01", holder: "1001", list: "done" },
  read: { page: "/read/readListPage.html", as: "oa01", holder: "1001", list: "toRead" },
  leader: {
    page: "/secretaryAndLeader/leaderTodoListPage.html",
    as: "oa02",
    holder: "1101",
    list: "todo",
  },
} satisfies Record<string, View>;

type Form = Record<string, unknown>;
/** What is on the page, and with a "-" what isn't; a pattern stands for lines in their order. */
type Words = (string | RegExp)[];

const toHandle = { isDeal: 1, scheduledTime: "10", hostOfficeName: "文电处" };
/**
 * Blank values instead of missing ones: the done list then leaves out both rows, while the to-read
 * list still shows 办理天数：.
 */
const undated = { isDeal: "1", scheduledTime: "", hostOfficeName: "" };
/**
 * The blank before the code is deliberate test data: it is trimmed and the rest cut at the
 * bracket, which leaves 澄集发. Year and number become "[2026] 12号".
 */
const numbered = { archiveCode: " 澄集发〔2026〕12号", year: "2026", outSerialNum: "12" };
const abroad = { isinplan: "W", peopleSum: 0, startDate: "2026-03-01 08:30:00", endDate: "2026-04-01" };
/**
 * An empty type counts as 0, so the page has to say 检查.
 */
const survey = { checkType: "", serialNumber: "调2026-7" };
const numberFirst = /编号：\n调2026-7\n开始时间：/;
const numberLast = /编号：\n调2026-7\n(取号\n)?拟稿/;

/**
 * Typed by the keys of the views, so a new view doesn't compile without cases. The form fields are
 * laid over those of a demo document, and the words are checked in their order.
 */
const cases: Record<keyof typeof views, [kind: Kind, form: Form, words: Words][]> = {
  todo: [
    ["sw", toHandle, ["办件", "-办理天数："]],
    ["fw", numbered, ["拟稿人：", "-发文字号:", "提交办理"]],
    ["foreign", abroad, ["外派起止时间：", "0"]],
    ["dy", survey, ["检查", numberLast]],
    ["foreign", { startDate: null, endDate: "2026-04-01" }, ["组团类型：", "至 2026-04-01"]],
  ],
  done: [
    ["sw", toHandle, ["办件", "办理天数：", "10", "主办处室：", "文电处", "-提交办理"]],
    ["sw", undated, ["办件", "-办理天数：", "-主办处室："]],
    ["sw", { isDeal: "2" }, ["阅件", "-办理天数："]],
    ["fw", numbered, ["澄集发", "[2026] 12号", "传阅"]],
    ["fw", { archiveCode: "", outSerialNum: "" }, ["拟稿人：", "-发文字号:", "-年份："]],
    ["cz", {}, ["传真流水号：", "阅读正文"]],
    ["qb", {}, ["事由及授权：", "传阅"]],
    ["hyjy", { isDoss: undefined }, ["印刷份数：", "是", "-传阅", "收回"]],
    ["dy", survey, ["检查", "拟稿检查主题:", numberFirst, "-阅读正文"]],
    [
      "foreign",
      abroad,
      ["出国起止时间：", /出国起止时间：\n2026-03-01 08:30 至\s2026-04-01\n/, "-0", "收回"],
    ],
    ["foreign", { startDate: "", endDate: null }, ["出国起止日期：", "-至"]],
    ["travel", { isOther: 1, isSpeedRail: "0", isCar: "1" }, ["其他交通工具", "查看出差人员名单"]],
    ["kaoqinLeave", { CANCEL_TIME: "2026-02-03" }, ["序列号:", "2026-02-03"]],
    ["leader_leave", {}, ["参加工作时间：", "年休假"]],
    ["leader_travel", { isSurvey: 0 }, ["是否为调研：", "否"]],
    ["worknotice", { isFeedback: "Y", issUserName: "王芳" }, ["是", "转批信息：", "流程记录", "-收回"]],
  ],
  read: [
    ["sw", undated, ["办理天数：", "-主办处室：", "阅毕"]],
    ["fw", numbered, ["[2026] 12号", "阅毕"]],
    ["dy", survey, ["检查", numberLast, "-阅读正文", "传阅"]],
    ["worknotice", { isFeedback: "1" }, ["是", "-传阅", "阅毕"]],
    ["cz", {}, ["传真流水号：", "传阅", "阅毕"]],
    ["qb", {}, ["事由及授权：", "传阅", "阅毕"]],
    ["hyjy", {}, ["OA系统数据加载异常", "-阅毕", "取消"]],
  ],
  leader: [
    ["sw", toHandle, ["办件", "-办理天数：", "文电处", "-传阅", "-收回"]],
    ["fw", numbered, ["[2026] 12号", "-传阅"]],
    ["foreign", abroad, ["组团类型：", "出国起止日期：", "-0", "-阅读正文"]],
    ["cz", {}, ["传真流水号：", "阅读正文", "-传阅"]],
    ["qb", {}, ["事由及授权：", "阅读正文", "-传阅"]],
    ["dy", survey, ["检查", numberFirst, "-传阅"]],
    ["worknotice", {}, ["工作通知内容：", "流程记录", "-显示意见"]],
    ["travel", {}, ["OA系统数据异常", "-流程记录"]],
  ],
};

test.each(Object.keys(cases) as (keyof typeof cases)[])(
  "%s documents show what belongs there",
  async (view) => {
    const services = createServices();
    const { page, as, holder, list } = views[view];
    // A copy, from which each case takes its document out, so that two cases of one kind get
    // different ones. The demo data must hold as many documents of a kind as a view has cases: for
    // a kind that has run out findIndex gives -1, and splice would take the last document.
    const free = [...services.memory.work];
    const items = cases[view].map(([kind, form], index) => {
      const [item] = free.splice(
        free.findIndex(({ document }) => document.kind === kind),
        1,
      );
      // Moves the work to the person and the list under test, wherever the demo data had it.
      Object.assign(item!, { userId: holder, list });
      // The index makes the title unique, so a tap finds just this document. Fields of the case
      // win over the demo form, and an undefined one hides the demo value.
      Object.assign(item!.document, { title: `文件${index}号`, form: { ...item!.document.form, ...form } });
      return item!;
    });
    // Only the documents of the cases remain in the lists.
    services.memory.work = items;
    const person = await startSignedIn({ as, services, page, appId: OA });
    // One signed-in person opens all documents in turn, so each round has to end on the list
    // again.
    for (const [index, [, , words]] of cases[view].entries()) {
      await person.taps(`文件${index}号`);
      for (const word of words) {
        // A pattern is held against the whole text of the page and tried again until it matches,
        // as the document loads after the tap. "-收回" means that 收回 must be absent.
        if (typeof word !== "string") await vi.waitFor(() => expect(person.reads()).toMatch(word));
        else if (word.startsWith("-")) await person.misses(word.slice(1));
        else await person.sees(word);
      }
      // An open dialog is closed first, so that going back leaves the page and not just the
      // dialog. 确定 is looked up only after 取消 has been tapped.
      if (person.find("取消").length > 0) await person.taps("取消");
      if (person.find("确定").length > 0) await person.taps("确定");
      await person.presses("back");
    }
    // Looked at once, after all cases, so a request refused for any of them fails the whole view.
    expect(services.memory.refusals).toEqual([]);
  },
);

test("a document that a seal request names can only be read", async () => {
  const bean = JSON.stringify({ beanId: "d13", beanState: "fw", from: "GLGWList" });
  const page = { page: "/todo/donePage.html", appId: OA, params: { bean } };
  const person = await startSignedIn(page);
  await person.sees("发文");
  // The commands come later than the document. Without waiting for one of them, the check for
  // absent buttons could pass on a bar that is still empty.
  await person.sees("流程记录");
  expect([...person.find("传阅"), ...person.find("收回"), ...person.find("更多")]).toEqual([]);
});

test("what was sent on is taken back, unless somebody has acted on it", async () => {
  const services = createServices();
  const [item] = services.memory.work;
  const title = item!.document.title;
  // The work has to be passed on to somebody first; that puts it in the done list, from which it
  // can be taken back.
  handOn(services.memory, item!, [{ userId: "1003", step: "head" }], "同意");
  const sent = noteRequests(services);
  const person = await startSignedIn({ ...views.done, services, appId: OA });
  await person.taps(title);
  await person.taps("更多");
  const button = await person.sees("收回");
  // Two taps on the same element in a row must lead to one request only, which the comparison with
  // a single-item list below proves.
  person.tapsElement(button);
  person.tapsElement(button);
  await person.sees("收回成功");
  await person.isOn(views.done.page);
  await person.misses(title);
  const { id, document } = item!;
  const fields = `recordid=${document.recordId}&userid=1001&state=fw&fileTypeId=ft1&orgId=10&tableName=GW_FW_INFO&idName=ID&flowReadId=${id}`;
  expect(sent.filter((one) => one.startsWith("flow!takeBack"))).toEqual([`flow!takeBack ${fields}`]);
  expect(item!.list).toBe("todo");

  // Passed on a second time, but now the receiver finishes the work that came from this item, so
  // taking it back has to be refused.
  handOn(services.memory, item!, [{ userId: "1003", step: "head" }]);
  finishWork(services.memory, services.memory.work.find(({ from }) => from === item)!, {
    opName: "办结",
    receiveName: "",
  });
  // The list was last loaded without the document, so it has to be refreshed before the title can
  // be tapped.
  await person.pulls("down");
  await person.taps(title);
  await person.taps("更多");
  await person.taps("收回");
  await person.sees("王芳已办理该公文，不能收回");
});

test("what can be done with a document doesn't wait for a slow list of who handles it", async () => {
  const services = createServices();
  // Two seconds are longer than the one second that the page waits for the list, so the commands
  // first appear without it. 办理情况 follows once the list has arrived.
  services.misbehave({ how: "slow", seconds: 2, operation: "flow!viewDealHandleList" });
  const person = await startSignedIn({ ...views.read, services, appId: OA });
  await person.taps("关于开展节能宣传周活动的通知");
  await person.sees("流程记录");
  await person.sees("更多");
  await person.taps("更多");
  await person.sees("办理情况");
});

// Each case names the operation that answers with broken JSON, the taps that lead to it and the
// words that report the failure.
test.each([
  ["flow!takeBack", ["更多", "收回"], "收回失败"],
  ["flow!getFlowMessage", ["更多", "流程记录"], "加载失败"],
  ["flow!getFlowIdeaNew", ["显示意见"], "连接OA服务超时"],
  ["flow!getTempIdea", ["显示意见"], "临时意见加载失败"],
  ["flow!deleteIdea", ["显示意见", "删除意见", "删除"], "意见删除失败"],
])("a broken answer of %s isn't taken for a good one", async (operation, taps, words) => {
  const services = createServices();
  const item = services.memory.work.find(({ document }) => document.kind === "fw")!;
  Object.assign(item, { list: "done", temporaryOpinion: "拟同意" });
  // Only this one operation is broken, so the steps before it still work.
  services.misbehave({ how: "brokenJson", operation });
  const person = await startSignedIn({ ...views.done, services, appId: OA });
  for (const name of [item.document.title, ...taps]) await person.taps(name);
  await person.sees(words);
});

// The request is given as text or as a pattern; patterns serve where an id or the remaining fields
// don't matter.
test.each([
  ["关于开展节能宣传周活动的通知", [], "waitread!updateYb temp=sw&recordId=r10&docId=w10"],
  ["机关食堂试行线上订餐", [], /^worknotice!yueBi userid=1001&recordid=r\d+$/],
  ["关于商请提供变电站改造经验材料的传真", ["阅读正文", "确定"], /^waitread!updateYb temp=cz&/],
])("%s leaves the to-read list when it has been read", async (title, taps, request) => {
  const services = createServices();
  const sent = noteRequests(services);
  // With a single document left, reading it must empty the list, which the note at the end shows.
  services.memory.work = services.memory.work.filter(({ document }) => document.title === title);
  services.memory.work[0]!.document.form.fileListId = "";
  const person = await startSignedIn({ ...views.read, services, appId: OA });
  for (const name of [title, ...taps]) await person.taps(name);
  await person.taps("阅毕");
  await person.sees("提交成功");
  await person.isOn(views.read.page);
  await person.sees("暂无待阅事件");
  // Text given to stringMatching need only be contained in the request, and other requests may
  // stand beside it.
  expect(sent).toContainEqual(expect.stringMatching(request));
});
