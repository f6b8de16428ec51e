/*
 * Tests that open a seal request in a work list, tap through it as a signed-in person, and check
 * both what the screen shows and which requests were sent. Every test goes through openList, which
 * narrows the list to one request, starts the page and returns asked, a reader of the sent fields
 * by operation. The stored work item comes back too, so a test can see which list it ends up in.
 * Failing answers are arranged with misbehave before the tap that asks for them.
 */
import { expect, test } from "vitest";
import type { WorkItem } from "#demo/documents/store";
import { createServices } from "#demo/index";
import type { Misbehaviour } from "#demo/misbehaviour";
import { noteRequests } from "#tests/sentRequests";
import { startSignedIn } from "#tests/signedIn";

const OA = "com.quillmere.microapp.oa";
/**
 * Work items by kind. The request behind an item carries the same number in the expectations
 * below, so w6 goes with r6.
 */
const ids = { USE: "w6", MAKE: "w32", DESTROY: "w33" };
type Kind = keyof typeof ids;

/** The list of 张伟 with one seal request, perhaps after a change. */
async function openList(kind: Kind, change = (_item: WorkItem) => {}, page = "/todo/todoMainPage.html") {
  const services = createServices();
  const item = services.memory.work.find(({ id }) => id === ids[kind])!;
  change(item);
  // Takes the other items of user 1001 off the list, except those of the same document and d12.
  // Items of other people stay, since the first test goes on as a second person.
  services.memory.work = services.memory.work.filter(
    ({ userId, document }) => userId !== "1001" || document === item.document || document.id === "d12",
  );
  const sent = noteRequests(services);
  const person = await startSignedIn({ services, page, appId: OA });
  await person.sees(item.document.title);
  // A noted request is the operation, a space and the fields. The space in the prefix keeps out
  // operations whose names merely begin alike, and the slice drops it again: "stampUse!cancel
  // id=r6" asked for by "stampUse!cancel" gives "id=r6".
  const asked = (operation: string) =>
    sent.filter((one) => one.startsWith(`${operation} `)).map((one) => one.slice(operation.length + 1));
  return { services, item, title: item.document.title, person, asked };
}

test("a seal is used: one person looks at the request and sends it on, the next one approves it", async () => {
  const { services, title, person, asked } = await openList("USE");
  await person.taps(title);
  await person.sees("紧急");
  await person.sees("80 万元");
  await person.sees("取消申请");
  // Comparing the whole list also proves that opening the request asked just once.
  expect(asked("stampUse!editView")).toEqual(["id=d6&flowWriteId=w6"]);
  expect(asked("flow!getFlowButtons")).toEqual(["writeId=r6&userId=1001&filetypeid=ft15&waitdoTemp=USE"]);

  await person.taps("查看合同信息");
  await person.sees("800000 元");
  expect(asked("stampUse!contractList")).toEqual(["stampUseId=r6"]);
  await person.taps("返回");
  await person.taps("查看用印信息");
  await person.sees("集团本部合同专用章");
  await person.taps("返回");
  await person.taps("查看业务授权内容");
  await person.sees("100万元以下");
  await person.sees("——");
  await person.taps("返回");

  await person.taps("填写意见");
  // Typing waits until the loading words are gone, as the opinion form isn't ready before.
  await person.misses("正在加载中...");
  await person.types("请填写意见", "同意用印");
  await person.taps("保存意见并提交办理");
  await person.taps("送办公室核稿");
  await person.taps("确定");
  await person.taps("王芳");
  await person.taps("确定");
  await person.isOn("/todo/todoMainPage.html");
  await person.misses(title);
  // The start is left open because other fields may come before filetypeid, while the end is
  // fixed. The idea is the opinion typed above.
  const route =
    /(^|&)filetypeid=ft15&title=劳务派遣协议用印&recordid=r6&.*&subflag=01&.*idea=同意用印&hj=02&.*waitdoTemp=USE$/;
  // All three steps of sending on must carry the same fields, and each may be asked only once.
  for (const step of ["getSelectRoute", "getSelectPeople", "createWrite"])
    expect(asked(`flow!${step}`)).toEqual([expect.stringMatching(route)]);

  // The second person signs in to the same services, so they meet what the first one's submission
  // left there, and asked goes on noting their requests.
  const next = await startSignedIn({ as: "oa02", services });
  await next.taps(title);
  await next.sees("更多");
  await next.taps("关于组织员工体检的请示");
  await next.sees("事由及授权：");
  await next.taps("返回");
  await next.taps("人力资源部部务会纪要");
  // Checked before 更多 is tapped, so this speaks of what stands on the page itself.
  expect([...next.find("取消申请"), ...next.find("流程记录")]).toEqual([]);
  await next.taps("更多");
  await next.taps("显示意见");
  await next.sees("意见内容：【同意用印】");
  await next.taps("返回");
  await next.taps("办结并发送");
  await next.sees("办结后请当天到办公室用印，是否办结？");
  await next.taps("办结");
  await next.sees("办结成功");
  // The message that had led there is marked, and they are back where they tapped it.
  await next.isOn("/main/mainPage.html");
  await next.misses(title);
  // Polled, because this request may be noted only after the page has already changed.
  await expect.poll(() => asked("updateApprovedStatus")).toHaveLength(1);
  await next.taps("已办事件");
  await next.taps(title);
  await next.sees("部门领导意见");
  expect(next.reads()).toMatch(/用印申请\n申请编号:\nYY\d{4}-006/);
  expect(next.find("提交办理")).toEqual([]);
  await next.taps("会议纪要.pdf");
  await next.taps("确认");
  const file =
    /^tableName=stamp_affix_info&fileNameField=FILE_NAME&idField=AFFIX_ID&blobField=CONTENT&fileId=a61&/;
  await expect.poll(() => asked("index!FileDownLoad")).toEqual([expect.stringMatching(file)]);
  expect(services.memory.refusals).toEqual([]);
});

const cancelQuestion = "您确定要取消申请吗？";
const quietly = "确认办结不发送电子印章系统？";
/**
 * The expected fields of the finishing requests, in the exact order sent, as whole strings are
 * compared. The number serves twice and so does the file type: record("32", "ft16", "D06") holds
 * flowWriteId=w32, recordId=r32, fileTypeId=ft16 and flowType=ft16.
 */
const record = (number: string, fileType: string, department: string) =>
  `idea=同意&flowWriteId=w${number}&unitDeptId=D01&subflag=01&recordId=r${number}&fileTypeId=${fileType}&flowType=${fileType}&deptId=${department}&orgId=10&userId=1001`;

// Each request is written as its operation, one space and its fields. Cancelling the use of a seal
// sends other fields than cancelling the other two kinds. Finishing a use with sending is missing
// here because the first test covers it.
test.each<[Kind, label: string, question: string, sure: string, request: string, outcome: string]>([
  [
    "USE",
    "取消申请",
    cancelQuestion,
    "取消申请",
    "stampUse!cancel id=r6&fileType=合同协议",
    "取消申请成功！",
  ],
  [
    "USE",
    "办结不发送",
    quietly,
    "办结",
    `stampUse!cleanUpWaitdoNoSendOut ${record("6", "ft15", "D02")}`,
    "办结成功",
  ],
  [
    "MAKE",
    "取消申请",
    cancelQuestion,
    "取消申请",
    "stampMake!cancel id=r32&idea=同意&subflag=01&orgId=10&flowWriteId=w32&fileTypeId=ft16&userId=1001",
    "取消申请成功！",
  ],
  [
    "MAKE",
    "办结并发送",
    "您确定要办结吗？",
    "办结",
    `stampMake!cleanUpWaitdoSendOut ${record("32", "ft16", "D06")}`,
    "办结成功",
  ],
  [
    "MAKE",
    "办结不发送",
    quietly,
    "办结",
    `stampMake!cleanUpWaitdoNoSendOut ${record("32", "ft16", "D06")}`,
    "办结成功",
  ],
  [
    "DESTROY",
    "取消申请",
    cancelQuestion,
    "取消申请",
    "stampDestroy!cancel id=r33&idea=同意&subflag=01&orgId=10&flowWriteId=w33&fileTypeId=ft17&userId=1001",
    "取消申请成功！",
  ],
  [
    "DESTROY",
    "办结并发送",
    "确保系统中申请此印章的用印事项已全部办理完毕，再办结发送！",
    "办结",
    `stampDestroy!cleanUpWaitdoSendOut ${record("33", "ft17", "D012")}`,
    "办结成功",
  ],
  [
    "DESTROY",
    "办结不发送",
    quietly,
    "办结",
    `stampDestroy!cleanUpWaitdoNoSendOut ${record("33", "ft17", "D012")}`,
    "办结成功",
  ],
])("%s: %s", async (kind, label, question, sure, request, outcome) => {
  // The opinion is stored beforehand, so the requests hold idea=同意 though nobody types anything.
  const { services, item, title, person, asked } = await openList(kind, (changed) =>
    Object.assign(changed, { codes: "05,104,23,105", temporaryOpinion: "同意" }),
  );
  await person.taps(title);
  await person.sees("更多");
  // With these codes, finishing without sending lies behind 更多, while the other labels are on the
  // page at once.
  if (label === "办结不发送") await person.taps("更多");
  await person.taps(label);
  await person.sees(question);
  // Whoever taps twice does it once.
  const button = person.find(sure).at(-1)!;
  // The last match is taken because the page's button and the dialog's answer can bear the same
  // words, as with 取消申请. Neither tap is awaited, so the second comes before the page can react to
  // the first; the single request expected below proves that it did nothing.
  person.tapsElement(button);
  person.tapsElement(button);
  await person.sees(outcome);
  await person.isOn("/todo/todoMainPage.html");
  await person.misses(title);
  // Splitting at the space works only as long as the fields in the table hold none.
  const [operation, fields] = request.split(" ");
  expect(asked(operation!)).toEqual([fields]);
  expect(item.list).toBe("done");
  expect(services.memory.refusals).toEqual([]);
});

type Stamp = Record<string, unknown>;

/**
 * The undefined goOutSite isn't idle: spread over the sample's stamp, it overwrites whatever value
 * stands there.
 */
const plain = {
  fileType: "合同",
  businessConfirmUser: "其他",
  businessConfirmUserQT: "分管领导",
  goOutSite: undefined,
};
const approved = { subflag: "02" };

// The first record is laid over the stamp, the second over the form around it. Patterns are used
// where the order of lines matters: applyNo "YY7" must stand between its caption and the next one,
// and a null one must leave only line breaks there.
test.each<[Kind, "todo" | "done", Stamp, form: Stamp, shown: (string | RegExp)[], missing: string[]]>([
  [
    "USE",
    "todo",
    plain,
    // What the answer holds beside the request's own record isn't the request's.
    { ...approved, goOutSite: "别处" },
    ["其他 分管领导"],
    ["合同个数:", "查看合同信息", "授权金额:", "申请编号:", "别处"],
  ],
  ["USE", "done", { applyNo: "YY7" }, approved, [/申请编号:\nYY7\n用印事由:/, "显示意见"], ["提交办理"]],
  [
    "MAKE",
    "todo",
    { makeReasonKey: "2" },
    { tempResult: null },
    ["4.2cm", "依据文件：", "印模："],
    ["原印章:", "启用文件："],
  ],
  ["MAKE", "done", { applyNo: null }, approved, [/制发编号:\n+刻制原因:/, "原印章:"], ["提交办理"]],
  [
    "DESTROY",
    "done",
    {},
    { affixInfo: [{ fileName: "其他.pdf" }] },
    ["原制发部门:"],
    ["缴销编号:", "其他.pdf"],
  ],
])("%s (%s) with %j shows what belongs there", async (kind, list, stamp, form, shown, missing) => {
  const change = (item: WorkItem) => {
    item.list = list;
    // The new stamp is built from the old one before anything is assigned, so the fields a row
    // doesn't name keep their sample values.
    Object.assign(item.document.form, form, { stamp: { ...(item.document.form.stamp as Stamp), ...stamp } });
  };
  // Undefined lets openList fall back to its default page, the list of what is to be done.
  const page = list === "done" ? "/todo/doneListPage.html" : undefined;
  const { person, title } = await openList(kind, change, page);
  await person.taps(title);
  // Waits for the page to be drawn. The checks for missing words below don't wait, and would pass
  // on a page that is still empty.
  await person.sees("流程记录");
  for (const words of shown) {
    if (typeof words === "string") await person.sees(words);
    else expect(person.reads()).toMatch(words);
  }
  for (const words of missing) expect(person.find(words)).toEqual([]);
});

test("what a request holds nothing of is said so, and choices that aren't named are the second ones", async () => {
  const change = ({ document: { form } }: WorkItem) => {
    // One contract with a sum and a named standard, and nothing in the other two lists, so the
    // same request shows both filled and empty pages.
    const contracts = [{ contractName: "保洁合同", contractSum: "5000", standard: "0" }];
    Object.assign(form, { contracts, baiscAutList: undefined });
    Object.assign(form.stamp as Stamp, { stampList: [] });
  };
  const { services, person, title } = await openList("USE", change);
  await person.taps(title);
  await person.sees("取消申请");
  await person.taps("查看用印信息");
  await person.sees("暂无用印信息");
  await person.taps("返回");
  await person.taps("查看业务授权内容");
  await person.sees("暂无业务授权内容");
  await person.taps("返回");
  // Each trouble lasts for one request and is set just before the tap that meets it, so the three
  // tries bring an error, a page of HTML and at last the contract.
  services.misbehave({ how: "error", operation: "stampUse!contractList", times: 1 });
  await person.taps("查看合同信息");
  await person.sees("连接OA服务超时");
  await person.taps("确定");
  services.misbehave({ how: "html", operation: "stampUse!contractList", times: 1 });
  await person.taps(/点击重试/);
  await person.sees("OA系统数据异常");
  await person.taps("确定");
  await person.taps(/点击重试/);
  await person.sees("不超过 5000 元");
  // The four matches read as two pairs of options. True, false means that the first of a pair is
  // checked, and false, true the second. The anchors keep out longer texts that merely contain 是
  // or 否.
  const chosen = person
    .find(/^(非?制式合同|是|否)$/)
    .map(({ parentElement }) => parentElement!.innerHTML.includes("radio_checked"));
  expect(chosen).toEqual([true, false, false, true]);
});

test.each<[string, Misbehaviour]>([
  ["连接OA服务超时", { how: "error", operation: "stampMake!editView" }],
  ["OA系统数据异常", { how: "emptyJson", operation: "stampMake!editView" }],
  ["OA系统数据异常", { how: "html", operation: "stampMake!editView" }],
])("says %s of a request that doesn't come (%j), and a tap asks again", async (words, trouble) => {
  const { services, person, title } = await openList("MAKE");
  // Set only after the list has loaded. With times at 1, the tap on retry gets the real answer.
  services.misbehave({ ...trouble, times: 1 });
  await person.taps(title);
  await person.sees(words);
  expect(person.find("提交办理")).toEqual([]);
  await person.taps("确定");
  await person.taps(/点击重试/);
  await person.sees("刻制原因:");
});

test("without its permissions a request can be read, and sending it on asks for them again", async () => {
  const { services, person, title, asked } = await openList("DESTROY");
  services.misbehave({ how: "error", operation: "flow!getFlowButtons", times: 1 });
  await person.taps(title);
  await person.sees("加载失败");
  await person.taps("确定");
  await person.sees("上缴原因:");
  await person.taps("提交办理");
  await person.sees("您还没有填写意见，是否继续提交办理?");
  // One request failed while the page opened, and the tap on 提交办理 made the other.
  expect(asked("flow!getFlowButtons")).toHaveLength(2);
});

test.each<[Kind, label: string, sure: string, operation: string, Misbehaviour["how"], words: string]>([
  ["USE", "取消申请", "取消申请", "stampUse!cancel", "emptyJson", "OA系统数据异常"],
  ["MAKE", "取消申请", "取消申请", "stampMake!cancel", "html", "OA系统数据异常"],
  ["USE", "办结并发送", "办结", "stampUse!cleanUpWaitdoSendOut", "emptyJson", "办结失败"],
  ["USE", "办结并发送", "办结", "stampUse!cleanUpWaitdoSendOut", "error", "连接OA服务超时"],
])("%s: %s that fails is told (%s, %s, %s)", async (kind, label, sure, operation, how, words) => {
  // With these two codes, both labels can be tapped without opening 更多 first.
  const { services, item, person, title } = await openList(kind, (changed) => {
    changed.codes = "104,23";
  });
  services.misbehave({ how, operation });
  await person.taps(title);
  await person.taps(label);
  // Where label and sure are the same words, a second tap made too early could hit the page's
  // button again, so the dialog is awaited first.
  await person.sees("返回");
  await person.taps(sure);
  await person.sees(words);
  // A failed request must leave the item where it was, so that it can be tried again.
  expect(item.list).toBe("todo");
});
