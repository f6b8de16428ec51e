/*
 * Plays through what a person can do with a document on the to-do list, from tapping its title to
 * the request that leaves the phone. Each test with a document starts in `openDocument`, which
 * leaves one item in the memory of the demo services, signs in and opens it; `doAll` then taps and
 * types by visible words. Results are checked in three places: the words on the page, the requests
 * noted in `sent`, and the lists the document is in afterwards. Services can be made to fail or
 * dawdle, usually for one request, to show what is kept and what is tried again.
 */
import { expect, test, vi } from "vitest";
import type { Kind } from "../../../../../demo/documents/kinds.ts";
import { createServices } from "../../../../../demo/index.ts";
import type { Person } from "../../../../../tests/phone.ts";
import { noteRequests } from "../../../../../tests/sentRequests.ts";
import { startSignedIn } from "../../../../../tests/signedIn.ts";

interface Case {
  kind: Kind;
  /** What the flow grants. */
  codes: string;
  /**
   * Laid over the form the demo document already has, so a case names only the fields it depends
   * on.
   */
  form?: Record<string, unknown>;
  step?: "registry";
}

/** The to-do list of 张伟 with nothing but one document, which is open. */
async function openDocument({ kind, codes, form, step }: Case) {
  const services = createServices();
  // The item has to exist in the demo data for user 1001; a kind without one fails right here.
  const item = services.memory.work.find(
    ({ document, list, userId }) => document.kind === kind && list === "todo" && userId === "1001",
  )!;
  // `step` is spread in only when the case has one; otherwise the item keeps its own.
  Object.assign(item, { codes, ...(step && { step }) });
  Object.assign(item.document.form, form);
  // With all other work gone, the title can belong to this item only, and entries added later for
  // the same document are the work of the test.
  services.memory.work = [item];
  // Noting starts before the sign-in, so `sent` also holds requests that come before the first
  // tap. The tests therefore filter it or look for one match.
  const sent = noteRequests(services);
  const options = { services, page: "/todo/todoMainPage.html", appId: "com.quillmere.microapp.oa" };
  const person = await startSignedIn(options);
  await person.taps(item.document.title);
  /** In whose lists the document is now. */
  const readLists = () =>
    Object.fromEntries(
      services.memory.work
        .filter(({ document }) => document === item.document)
        .map(({ userId, list }) => [userId, list])
        // The newest come first, and count.
        .reverse(),
    );
  return { person, services, sent, readLists };
}

/**
 * Spread into the notice's form; the later request to send it back names 1105 as the receiver.
 */
const toApprove = { button: {}, userid: "1105" };

/** Taps these words one after the other, each when the page has stopped waiting; "field=text" is typed. */
async function doAll(person: Person, taps: string[]) {
  for (const tap of taps) {
    // "请填写退回原因=不归我们" gives a field and a text to type, while "办结" gives no text and is tapped.
    // Only the first two pieces are used, so a typed text can't contain an equals sign.
    const [field, text] = tap.split("=");
    // A word is waited for before it is used. Messages can thus stand among the taps: tapping
    // "未选择任何选项" proves that it has appeared, and the "确定" after it closes it.
    await person.sees(field!);
    await person.misses("正在加载中...");
    if (text) await person.types(field!, text);
    else await person.taps(tap);
  }
}

// Each row holds the case, the taps, the request they must lead to, the words seen at the end, and
// the list every user then has the document in. Ids made by the services are matched by pattern,
// such as `w\d+`, while those of the person are fixed: user 1001, office D01, organisation 10.
test.each<[Case, taps: string[], request: RegExp, words: string, lists: Record<string, string>]>([
  [
    { kind: "fw", codes: "23", form: { tbType: "D" } },
    ["办结", "办结"],
    /^flow!cleanUpWaitdo workitemid=w\d+&idea=&subflag=01&state=fw&recordId=r\d+&fileTypeId=ft1&userId=1001&deptId=D01&tableName=GW_FW$/,
    "办结成功",
    { "1001": "done" },
  ],
  [
    { kind: "qb", codes: "12,178" },
    ["返回集团", "返回集团"],
    /^flow!unionKillflowrevert sendClass=QB&recordid=r\d+&flowWriteId=w\d+&orgId=10&userId=1001&userDeptId=D01$/,
    "返回集团成功",
    { "1001": "done", "5102": "todo" },
  ],
  [
    { kind: "qb", codes: "178,180" },
    ["更多", "返回银行", "返回银行"],
    /^flow!saveIdeaSpilt gongwenType=QB&gongwenId=r\d+&flowTypeId=ft4&idea=&orgId=10&userId=1001/,
    "返回银行成功",
    { "1001": "done", "5102": "todo" },
  ],
  [
    { kind: "qb", codes: "177" },
    ["提交办理", "送至银行", "确定", "未选择任何选项", "确定", "业务部门收文流程", "确定"],
    /^flow!JtSendBankforData recordId=r\d+&sendClass=SIGN&morePerson=one&subfiletype=72&flowWriteId=w\d+&idea=&deptId=D01$/,
    "发送成功",
    { "1001": "done", "5102": "todo" },
  ],
  [
    { kind: "lw", codes: "" },
    ["签收", "办公室收文流程"],
    /^waitdo!signInApp jsonString={.*"flowType":"31"}&userId=1001&userDeptId=D01&workPhone=.*&orgId=10&userNm=张伟&.*beanType=来文签收$/,
    "[收文]",
    { "1001": "todo" },
  ],
  [
    { kind: "lw", codes: "" },
    ["退回", "请填写退回原因=不归我们", "退回"],
    /^waitdo!signSwBack userId=1001&userDeptId=D01&backType=th&jsonString={.*"sendDept":"D01".*"sendbackReason":"不归我们"}$/,
    "退回成功",
    { "1001": "done" },
  ],
  [
    { kind: "sw", codes: "55", step: "registry" },
    ["退回", "退回", "请填写退回原因", "确定", "请填写退回原因=不归我们", "退回"],
    /^waitdo!signSwBack userId=1001&userDeptId=D01&tbType=&backType=qsth&jsonString={"inId":"r\d+","flowType":"ft2","sendbackReason":"不归我们"}$/,
    "退回成功",
    { "1001": "done" },
  ],
  [
    { kind: "sw", codes: "", form: { filetypeid: "" } },
    ["签收更正", "机要收文流程"],
    /^waitdo!updateFlowType inId=r\d+&flowType=32&orgId=10$/,
    "[收文]",
    { "1001": "todo" },
  ],
  [
    { kind: "kaoqinLeave", codes: "79", form: { CANCEL_TIME: "2026-02-03", START_DATE: "2026-02-03 08:30" } },
    ["销假并办结", "销假并办结"],
    /^waitdo!kaoqinLeaveCancelAndKill deptId=D01&orgId=10&userId=1001&temp=kaoqinLeave&id=r\d+&writeId=ft10&cancelTime=2026-02-03$/,
    "销假并办结成功",
    { "1001": "done" },
  ],
  [
    { kind: "worknotice", codes: "", form: toApprove },
    ["审批通过", "通过", "请填写意见！", "确定", "填写意见", "请填写意见=同意", "确定", "审批通过", "通过"],
    /^worknotice!approveOperate creUserId=\d+&recordid=r\d+&loginorgID=10&loginUserId=1001&idea=同意&approveUserID=1003$/,
    "审批已通过",
    { "1001": "todo", "1005": "todo", "1006": "todo" },
  ],
  [
    { kind: "worknotice", codes: "", form: toApprove },
    ["退回", "请填写意见！", "确定", "填写意见", "请填写意见=时间太紧", "确定", "退回", "退回"],
    /^worknotice!sendBack recordid=r\d+&loginUserID=1001&orgID=10&idea=时间太紧&recUserID=1105&title=/,
    "退回成功",
    { "1001": "done", "1105": "todo" },
  ],
  [
    { kind: "worknotice", codes: "", form: { isFeedback: "0" } },
    ["办结", "办结"],
    /^worknotice!banJie userid=1001&orgId=10&recordid=r\d+&worknoticeflowinfoID=w\d+$/,
    "办结成功",
    { "1001": "done" },
  ],
])("%j: %s", async (document, taps, request, words, lists) => {
  const { person, services, sent, readLists } = await openDocument(document);
  await doAll(person, taps);
  await person.sees(words);
  await person.isOn("/todo/todoMainPage.html");
  // Exactly one matching request: none means the deed didn't reach the service, two that it was
  // done twice.
  expect(sent.filter((one) => request.test(one))).toHaveLength(1);
  // The comparison is exact, so a user who got the document unexpectedly fails the row as well.
  expect(readLists()).toEqual(lists);
  // Catches requests which the demo services turned down though the page went on.
  expect(services.memory.refusals).toEqual([]);
});

test("a work notice that is being approved can't be sent back meanwhile", async () => {
  const { person, services, sent } = await openDocument({ kind: "worknotice", codes: "", form: toApprove });
  await doAll(person, ["填写意见", "请填写意见=同意", "确定"]);
  // The approval takes half a second, long enough for the next tap to fall into the wait.
  services.misbehave({ how: "slow", seconds: 0.5, operation: "worknotice!approveOperate" });
  await doAll(person, ["审批通过", "通过"]);
  // Tapped directly and not through `doAll`, since the point is to tap while the approval is still
  // under way.
  await person.taps("退回");
  await person.sees("正在提交，请稍候...");
  await person.isOn("/todo/todoMainPage.html");
  expect(sent.filter((one) => one.startsWith("worknotice!sendBack"))).toEqual([]);
});

test("an outgoing document gets the next number of an agency", async () => {
  // Code and number start empty, so the "1" seen below can only come from the choice.
  const form = { year: "2026", archiveCode: "", outSerialNum: "" };
  const { person, services, sent } = await openDocument({ kind: "fw", codes: "43", form });
  await doAll(person, ["选择", "澄集发", "1"]);
  // Just the second choice fails. The number of the first agency must then vanish, or it would
  // stand beside an agency it wasn't given for.
  services.misbehave({ how: "error", operation: "waitdo!getOutWordSerialNum", times: 1 });
  await doAll(person, ["选择", "澄集函", "提交失败", "确定"]);
  await person.misses("1");
  await doAll(person, ["选择", "澄集发", "1", "保存", "保存成功"]);
  // The saved request carries the agency chosen last and its number, with no trace of the failed
  // choice.
  expect(sent).toContainEqual(
    expect.stringMatching(/^waitdo!updateCode codeId=3&year=2026&num=1&outId=r\d+&temp=fw&orgId=10$/),
  );
});

test("a survey gets its number once", async () => {
  const { person } = await openDocument({ kind: "dy", codes: "43" });
  await person.taps("取号");
  // Year and number depend on the day and the data, so only their shape is checked.
  await person.sees(/^调研〔\d{4}〕\d+$/);
  await person.taps("取号");
  await person.sees("已经取号");
});

test("a leave ends on a day after its start, which tells how long it was", async () => {
  // The leave would end on the 2nd though it starts on the 3rd, which the page must refuse.
  const start = { START_DATE: "2026-02-03", CANCEL_TIME: "2026-02-02" };
  const { person, services } = await openDocument({ kind: "kaoqinLeave", codes: "78", form: start });
  await person.taps("销假");
  await person.sees("销假时间必须大于请假时间！");
  await person.taps("确定");
  await person.taps("2026-02-02");
  await person.taps("确 认");
  // The first tap asks for the deed, the second confirms it.
  await person.taps("销假");
  await person.taps("销假");
  await person.sees("销假成功");
  // The number of days is read from the services after the deed, so the page has to show what was
  // stored, whatever the day picked.
  await person.sees(String(services.memory.work[0]!.document.form.TRUE_DAYS));
});

const ownUnit = { deptId: "D01", deptName: "办公室", isDeal: "1", hostOfficeName: "文电处" };

// The last two rows differ only in the right 183: with it, a document without an office can't be
// ended until one is chosen; without it, the usual question comes. "D012" begins with the reader's
// own "D01" and still counts as another office.
test.each([
  ["D01", "23", "办理情况"],
  ["D012", "23,183", "您确定要办结吗？"],
  ["", "23,183", "此文件为办件，请选择主办处室，再进行办结操作"],
  ["", "23", "您确定要办结吗？"],
])("who ends a document for the office %j with the rights %s sees %s", async (hostOfficeId, codes, words) => {
  const { person } = await openDocument({ kind: "sw", codes, form: { ...ownUnit, hostOfficeId } });
  await doAll(person, ["办结"]);
  await person.sees(words);
});

test("a chosen step for which nobody is chosen isn't left out without a word", async () => {
  const { person, readLists } = await openDocument({ kind: "qb", codes: "" });
  // Two steps are chosen, but 财务部 serves just the first, so the question has to name the second.
  await doAll(person, ["提交办理", "送部门会签", "送法律合规审核", "确定", "财务部", "确定"]);
  await person.sees("“送法律合规审核”还没有选择办理人，是否继续提交办理?");
  // "取消" must keep the page and the person already chosen; adding one for the other step then lets
  // the document go without a question.
  await doAll(person, ["取消", "刘洋", "确定"]);
  await person.isOn("/todo/todoMainPage.html");
  // Keys that look like whole numbers come out in rising order, so the values follow the user ids
  // and not the order of the work list.
  expect(Object.values(readLists())).toEqual(["done", "todo", "todo"]);
});

test("a document goes to the other company once, though the next step has to be tried again", async () => {
  const { person, services, sent, readLists } = await openDocument({ kind: "qb", codes: "177" });
  // A step and a flow of the other company are chosen together, so the document has to go both
  // ways.
  await doAll(person, ["提交办理", "送法律合规审核", "办公室收文流程", "确定", "刘洋"]);
  // The sending to the other company comes first and succeeds; only the handing on after it fails,
  // once.
  services.misbehave({ how: "error", operation: "flow!createWrite", times: 1 });
  // The "确定" after the message closes it, and the last one tries again with the same person still
  // chosen.
  await doAll(person, ["确定", "连接oa服务超时", "确定", "确定"]);
  await person.isOn("/todo/todoMainPage.html");
  // "morePerson=more" marks the sending besides a step of one's own. A second one would mean that
  // the retry had sent the document over again.
  expect(sent.filter((one) => one.includes("morePerson=more"))).toHaveLength(1);
  expect(readLists()).toMatchObject({ "1001": "done", "5102": "todo" });
});

// `as const` keeps the operations and kinds of nonsense as literal types, which `misbehave` and
// the comparison below need.
test.each([
  ["signInApp", "emptyJson", "OA数据异常！"],
  ["signInApp", "html", "OA数据异常！"],
  ["getFlowType", "emptyJson", "OA数据异常！"],
  ["getFlowTypeByFileTypeId", "html", "加载失败，请检查网络！"],
] as const)("an item isn't signed in when %s answers with nonsense (%s)", async (operation, how, words) => {
  const { person, services, readLists } = await openDocument({ kind: "lw", codes: "" });
  services.misbehave({ how, operation: `waitdo!${operation}`, times: 1 });
  // Only `signInApp` is asked after a flow has been chosen; the other two fail before there is
  // anything to choose.
  await doAll(person, operation === "signInApp" ? ["签收", "办公室收文流程", words] : ["签收", words]);
  await person.isOn("/todo/receipt.html");
  // The item must still be in the list as before, for an answer that can't be read is no proof of
  // signing in.
  expect(readLists()).toEqual({ "1001": "todo" });
});

test("an item that couldn't be signed in goes back with the flow that was chosen for it", async () => {
  const { person, services, sent } = await openDocument({ kind: "lw", codes: "" });
  services.misbehave({ how: "error", operation: "waitdo!signInApp", times: 1 });
  // This flow has the number 32. It is written into the record before the request fails, and stays
  // there.
  await doAll(person, ["签收", "机要收文流程", "加载失败，请检查网络！", "确定"]);
  await doAll(person, ["退回", "请填写退回原因=不归我们", "退回"]);
  await person.isOn("/todo/todoMainPage.html");
  expect(sent).toContainEqual(expect.stringMatching(/^waitdo!signSwBack .*"flowType":"32"/));
});

test("a document that can only go to one flow of the other company can be sent there again", async () => {
  const { person, services } = await openDocument({ kind: "qb", codes: "177" });
  // Kept before it is replaced below, so that all requests but the one for the routes still reach
  // the demo services.
  const { fetch } = services;
  // One flow and no steps: the page has nothing to ask and sends at once, which is why no flow is
  // tapped below.
  const answer = { flag: "177", subfiletypeList: [{ Wfoperatename: "办公室收文流程", Wfoperateid: "71" }] };
  services.fetch = async (request) =>
    request.url.includes("getSelectRoute") ? Response.json(answer) : fetch(request);
  services.misbehave({ how: "error", operation: "flow!JtSendBankforData", times: 1 });
  // The first "确定" closes the message, the second sends again. That works because the page marks
  // the only flow as chosen by itself.
  await doAll(person, ["提交办理", "连接OA服务超时", "确定", "确定", "发送成功"]);
  await person.isOn("/todo/todoMainPage.html");
});

test("an opinion is written down for the leader who has given it", async () => {
  const { person, services, sent } = await openDocument({ kind: "qb", codes: "30" });
  // Each of the three requests gets a page of HTML in place of data once, so every stage has to be
  // tried twice.
  for (const operation of ["getIdeaType", "getCommonIdea", "savebuDengIdea"])
    services.misbehave({ how: "html", operation: `flow!${operation}`, times: 1 });
  await doAll(person, ["补登部室领导意见", "连接OA服务超时", "确定", "意见类型："]);
  await person.sees("王芳");
  await doAll(person, ["常用意见", "加载失败", "确定"]);
  // The button in the list of common opinions is written with five spaces, which keeps it apart
  // from the "确定" of the messages.
  await doAll(person, ["常用意见", "同意", "确     定", "保存意见", "保存失败"]);
  await doAll(person, ["确定", "保存意见"]);
  await person.sees("补登意见成功");
  await person.isOn("/todo/todoPage.html");
  // 1003 is the leader who gave the opinion and 1001 the person writing it down; the two must not
  // be swapped. The plus between date and time stands in brackets because it is meant literally.
  const opinion =
    /^flow!savebuDengIdea deptId=D01&deptName=办公室&userId=1003&userName=王芳&ideafieldType=bm&idea=同意&ideaTime=\d{4}-\d\d-\d\d[+]\d\d:\d\d&gongwenId=r\d+&gongwenType=QB&flowTypeId=ft4&orgId=10&creUserDeptId=D01&creUserId=1001/;
  // Two matches, the failed attempt and the repeated one: the opinion and its details must survive
  // the failure unchanged.
  expect(sent.filter((one) => opinion.test(one))).toHaveLength(2);
});

test("a request tells who goes abroad and whom to call", async () => {
  const { person } = await openDocument({ kind: "foreign", codes: "" });
  // No further check is needed, as `doAll` waits for each of these words and taps it.
  await doAll(person, ["查看出国人员名单", "何俊杰  男", "出生日期:", "确定", "010-55501104", "呼叫"]);
});

test.each<[string, object, string]>([
  ["/todo/tuiHuiPage.html", { bean: {}, fromPage: "todo" }, "请填写退回原因"],
  ["/todo/batchOPPage.html", { bean: "{}" }, "请填写意见"],
  ["/todo/addOpinion/bdPage.html", { bean: { filetypeid: "ft2", docId: "w2" }, type: "1" }, "请填写意见"],
  ["/workNoticeTransfer/ideaNotice.html", { bean: {} }, "请填写转批意见"],
])("who leaves %s is asked whether to give up what they have typed", async (page, params, field) => {
  // The page is opened directly with its parameters, so no other page lies beneath it.
  const person = await startSignedIn({ page, params, appId: "com.quillmere.microapp.oa" });
  await person.types(field, "写了很久的话");
  await person.presses("back");
  // Staying must keep the typed text, which is tapped to prove it; the second attempt to go back
  // then really leaves.
  await doAll(person, ["继续填写", "写了很久的话", "返回", "离开"]);
  // Once the only page has closed, the stack has no top. Closing may take a moment, so the check
  // is repeated until it holds.
  await vi.waitFor(() => expect(person.phone.stack.top).toBeUndefined());
});
