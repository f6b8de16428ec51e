/*
 * Plays the contract pages through as a signed-in person and checks both what is seen and the
 * exact requests sent. openContract takes the way through the to-do list, while openChanged alters
 * the stored work item first and opens the contract's page directly. The requests are noted as
 * texts in one array, from which askedOf picks those of one operation. Each test creates its own
 * services, so that changes and misbehaviour stay within it.
 */
import { expect, test } from "vitest";
import type { WorkItem } from "#demo/documents/store";
import { createServices } from "#demo/index";
import type { Misbehaviour } from "#demo/misbehaviour";
import { runClockFast } from "#tests/fastClock";
import type { Person } from "#tests/phone";
import { noteRequests } from "#tests/sentRequests";
import { startSignedIn } from "#tests/signedIn";

const OA = "com.quillmere.microapp.oa";
const TITLE = "澄岭大厦物业服务合同";
const LEADERS_TITLE = "云岭风电场二期风力发电机组及附属设备采购合同";
/**
 * The form starts with the current year, so the expected texts are built from it.
 */
const year = new Date().getFullYear();

/** Opens the contract that waits for a number, in front of services that the test can change. */
async function openContract(trouble?: Misbehaviour) {
  const services = createServices();
  const sent = noteRequests(services);
  const person = await startSignedIn({ services });
  await person.taps("待办事件");
  await person.sees(TITLE);
  // Trouble begins only once the list is there, so signing in and the list itself come through and
  // only the opening of the contract is hit.
  if (trouble) services.misbehave(trouble);
  await person.taps(TITLE);
  return { services, sent, person, asked: (operation: string) => askedOf(sent, operation) };
}

/** The same contract after a change, opened in another way if need be. */
async function openChanged(
  change: (item: WorkItem) => void,
  params: object = { bean: row, fromPage: "todo" },
) {
  const services = createServices();
  // The stored item is changed before anybody signs in, so the first load already shows the
  // change.
  change(services.memory.work.find(({ id }) => id === "w4")!);
  const sent = noteRequests(services);
  const page = "/todo/contract.html";
  const person = await startSignedIn({ services, appId: OA, page, params });
  await person.sees("合同审批流程");
  return { services, sent, person };
}

/**
 * beanWriteId names the work item and beanId its document. openChanged uses this text in a default
 * value further up, which works because defaults are evaluated at the call, after the module has
 * run.
 */
const row = JSON.stringify({ beanId: "d4", beanWriteId: "w4", beanState: "ht", beanRemark: "ft13" });

/**
 * A noted request is its operation, a space and its fields: "flow!getFlowButtons writeId=d26"
 * leaves "writeId=d26". The space in the prefix keeps out operations whose names merely begin
 * alike.
 */
const askedOf = (sent: string[], operation: string) =>
  sent.filter((one) => one.startsWith(`${operation} `)).map((one) => one.slice(operation.length + 1));

const field = (person: Person, name: string) => person.find(name)[0] as HTMLInputElement;

test("a contract gets its number and an opinion, goes to the next person and is finished there", async () => {
  const { services, sent, person, asked } = await openContract();
  await person.taps("取号");
  // The serial comes with a reply some time after the tap, so it has to be waited for.
  await expect.poll(() => field(person, "序号").value).toBe("0017");
  // Both pieces appear again in the request that saves, with seq=0017 between them: the number
  // must be saved just as it was taken.
  const number = `flowId=d4&contractNo=ZH&contractNoName=澄岭综合&contractYear=${year}`;
  const who = "orgId=10&userId=1001&deptId=D01&codeId=c1";
  expect(asked("contract!getContractCode")).toEqual([`${number}&${who}`]);

  // Once an opinion is there, openRoutes goes straight to the next step. Without it, a person who
  // may write one would first be asked whether to go on.
  await person.taps("填写意见");
  await person.misses("正在加载中...");
  await person.types("请填写意见", "同意");
  await person.taps("保存意见");
  await person.taps("提交办理");
  await person.sees("存号成功，提交办理。");
  expect(asked("contract!saveContractCode")).toEqual([`${number}&seq=0017&${who}`]);
  await person.taps("送办公室核稿");
  await person.taps("确定");
  await person.taps("王芳");
  await person.taps("确定");
  await person.isOn("/todo/todoMainPage.html");
  await person.misses(TITLE);
  // Each step must be asked for exactly once and end with the contract's own table and id column.
  for (const step of ["getSelectRoute", "getSelectPeople", "createWrite"])
    expect(asked(`flow!${step}`)).toEqual([expect.stringMatching(/&tableName=Cl_Ht_Examine&idName=id$/)]);

  // The second person signs in to the same services, so they find what the first one left, and
  // their requests land in the same array.
  const next = await startSignedIn({ as: "oa02", services });
  await next.taps(TITLE);
  await next.sees(`澄岭综合 字[${year}]第0017号`);
  expect(next.find("取号")).toEqual([]);
  await next.taps("更多");
  await next.sees("流程记录");
  // The first tap is on the command, the second on the button of the question, which bears the
  // same word.
  await next.taps("办结");
  await next.taps("办结");
  await next.isOn("/main/mainPage.html");
  await next.sees("办结成功");
  // The idea is empty because this person wrote none; finishing, unlike handing on, doesn't ask
  // about that.
  expect(askedOf(sent, "flow!cleanUpWaitdo")).toEqual([
    expect.stringMatching(
      /^workitemid=w\d+&idea=&subflag=01&state=ht&recordId=d4&fileTypeId=ft13&userId=1003$/,
    ),
  ]);
  await next.taps("已办事件");
  await next.taps(TITLE);
  await next.sees("显示意见");
  expect(next.find("办结")).toEqual([]);
  // Three loads in order: the first person may write the number, the second may not, and the
  // finished contract is asked for by its id alone.
  expect(asked("contract!getContractDetail")).toEqual([
    "id=d4&deptId=D01&isWrite=1",
    "id=d4&deptId=D01&isWrite=0",
    "id=d4",
  ]);
  expect(services.memory.refusals).toEqual([]);
});

test("a number counts only when the service has given and saved one", async () => {
  runClockFast(20);
  const { services, person, asked } = await openContract();
  await person.sees("取号");
  for (const how of ["error", "html", "emptyJson", "late"] as const) {
    services.misbehave({ how, operation: "contract!getContractCode", times: 1 });
    await person.taps("取号");
    await person.sees("取号失败...");
    // The old message has to be gone before the next round, which could otherwise take it for its
    // own and pass too early.
    await person.misses("取号失败...");
  }
  // One request for each of the four kinds of trouble shows that a failed one isn't quietly
  // repeated.
  expect(asked("contract!getContractCode")).toHaveLength(4);
  expect(field(person, "序号").value).toBe("");
  // The empty serial makes the number incomplete, so handOn stops before it saves anything.
  await person.taps("提交办理");
  await person.sees("请先填写完合同号信息...");
  await person.taps("确定");
  await person.types("年份", "");
  await person.taps("取号");
  await person.sees("需先填写年份....");
  await person.taps("确定");
  await person.types("年份", "2025");
  await person.types("序号", "0009");
  // The serial 0009 was typed and not taken, so changing the type afterwards leaves it in place.
  // The last request still carries it, now with the code of the new type.
  await person.taps("澄岭综合");
  await person.taps("澄岭科技");
  for (const how of ["error", "html", "emptyJson"] as const) {
    services.misbehave({ how, operation: "contract!saveContractCode", times: 1 });
    await person.taps("提交办理");
    await person.sees("网络错误，存号失败...");
    await person.taps("确定");
  }
  await person.taps("填写意见");
  await person.misses("正在加载中...");
  await person.types("请填写意见", "同意");
  // The opinion editor can hand the contract on as well, so a number that fails to be saved has to
  // stop it there too.
  services.misbehave({ how: "html", operation: "contract!saveContractCode", times: 1 });
  await person.taps("保存意见并提交办理");
  await person.sees("网络错误，存号失败...");
  await person.taps("确定");
  await person.taps("保存意见并提交办理");
  await person.sees("送办公室核稿");
  // Only the last request went through; the four before it were made to fail.
  expect(asked("contract!saveContractCode").at(-1)).toContain(
    "contractNo=KJ&contractNoName=澄岭科技&contractYear=2025&seq=0009&",
  );
});

test("a taken number counts only for the type and year for which it was taken", async () => {
  // Without a name and a code the contract has no type yet, so the choice starts at "请选择" and
  // taking a number is refused at first.
  const { person } = await openChanged(({ document: { form } }) => {
    Object.assign((form.clContractCodeList as object[])[0]!, { contractNoCn: "", contractNo: "" });
  });
  const choose = async (former: string, type: string) => {
    await person.taps(former);
    await person.taps(type);
  };
  await person.taps("取号");
  await person.sees("需先选择合同名称....");
  await person.taps("确定");
  await choose("请选择", "澄岭科技");
  await person.taps("取号");
  await person.sees("0017");
  // Under another type 0017 disappears, and back at the type for which it was taken it returns
  // without a second request.
  await choose("澄岭科技", "澄岭综合");
  await person.misses("0017");
  await choose("澄岭综合", "澄岭科技");
  await person.sees("0017");
  // Changing the year alone makes the taken number unusable too, so handing on stops at the
  // incomplete number.
  await person.types("年份", "2025");
  await person.taps("提交办理");
  await person.sees("请先填写完合同号信息...");
});

test("of several numbers that the person could give only the last is theirs", async () => {
  const { person } = await openChanged(({ document: { form } }) => {
    // The copy with its own id and serial goes first and the original last, so the two differ only
    // in these and both could be given by the person.
    const [number] = form.clContractCodeList as object[];
    form.clContractCodeList = [{ ...number, id: "c0", contractSeq: "0003" }, number];
  });
  // The first number is plain text, with nothing between the brackets because it has no year. Only
  // the last has a button, so "取号" is found once.
  await person.sees("澄岭综合 字[]第0003号");
  expect(person.find("取号")).toHaveLength(1);
});

test("a contract isn't finished before its sealed text is there", async () => {
  const { person, sent } = await openChanged((item) => {
    // The code 01 allows finishing. 105 contains the digits 05 but isn't that code, so a search
    // within the text would offer the opinion by mistake; the missing "填写意见" below checks this.
    item.codes = "105, 01";
    item.document.form.affixshtgz = {};
  });
  await person.taps("办结");
  expect(person.find("填写意见")).toEqual([]);
  await person.taps("办结");
  await person.sees("请先前往PC端上传‘合同签署盖章文件’再进行办结！");
  // The missing file is only noticed after the confirmation, and even then nothing may have been
  // sent.
  expect(askedOf(sent, "flow!cleanUpWaitdo")).toEqual([]);
});

test("a form shows what applies to its contract, and leaves empty what the service doesn't know", async () => {
  const { person } = await openChanged(({ document: { form } }) => {
    Object.assign(form.examine as object, {
      signBodyNum: "3",
      signBodyPartyC: "澄岭数字科技有限公司",
      signBodyPartyOth: "北川科技有限公司",
      upperMoney: null,
      fufillTermEnd: "",
      ifproxy: "01",
      proxyName: "何俊杰",
    });
    Object.assign(form.clHtSummary as object, { moneyType: "美元" });
    // Written in this order on purpose: whole-number keys are listed in ascending order, so the
    // file with id 3 must come first on the page.
    form.affixs = { "20": "乙.pdf", "3": "甲.pdf" };
  });
  for (const words of ["丙方:", "其他方:", "120（万美元）", "未填写", "何俊杰"]) await person.sees(words);
  // A unit must not stand alone where its value is missing, hence no "（美元）" for the empty
  // upperMoney, while "120（万美元）" keeps its own.
  expect(person.reads()).not.toMatch(/（美元）|null|undefined|标的额说明|顺延情况/);
  expect(person.reads()).toMatch(/甲.pdf\n+乙.pdf/);
});

test("a scanned contract can be read by whoever may see it", async () => {
  const { person, sent, services } = await openChanged(() => {}, { id: "d4", fromPage: "QRcode" });
  await person.taps("显示意见");
  await person.sees(/请领导审核/);
  await person.taps("返回");
  await person.taps("阅读正文");
  await expect
    .poll(() => askedOf(sent, "index!fileListDown"))
    .toEqual(["baseId=d4&type=ht&fileListId=f4&converHtml=1"]);
  // For a scanned contract the permissions are an empty set made on the spot, so no request for
  // them may appear.
  expect(askedOf(sent, "flow!getFlowButtons")).toEqual([]);
  expect(person.find("提交办理")).toEqual([]);
  expect(services.memory.refusals).toEqual([]);
});

test("secretaries read the contract of their leader, with all that belongs to it", async () => {
  const services = createServices();
  const { form } = services.memory.work.find(({ id }) => id === "w26")!.document;
  Object.assign(form.clHtInfobasic as object, { orthersideMail: "" });
  const sent = noteRequests(services);
  const page = "/secretaryAndLeader/leaderTodoListPage.html";
  const person = await startSignedIn({ as: "oa02", services, appId: OA, page });
  services.misbehave({ how: "html", operation: "contract!getContractDetail", times: 1 });
  await person.taps(LEADERS_TITLE);
  // From the leader's list an answer without a contract brings an alert and the way back to the
  // list, not the note with a retry that the contract's page shows by itself.
  await person.sees("OA响应合同数据异常");
  await person.taps("确定");
  await person.isOn(page);
  // Emptied in place, because new requests go on being noted in this same array; those of the
  // failed first try would otherwise be counted below.
  sent.length = 0;
  await person.taps(LEADERS_TITLE);
  await person.taps("合同基本信息");
  await person.sees("北川明远风电装备有限公司");
  await person.taps("写邮件");
  await person.sees("无邮箱");
  await person.taps("确定");
  await person.taps("合同付款信息");
  await person.sees("572（万元）");
  await person.taps("返回");
  await person.taps("返回");
  await person.taps("合同概要信息");
  await person.sees(/^公开招标/);
  await person.taps("返回");
  expect(person.find("填写意见")).toEqual([]);
  expect(person.find("合同签署盖章文本:")).toEqual([]);
  // 1101 is the leader's id. The same secretary finishes a contract of their own as 1003 in the
  // first test.
  expect(askedOf(sent, "flow!getFlowButtons")).toEqual(["writeId=d26&userId=1101&filetypeid=ft13"]);
  expect(askedOf(sent, "contract!getContractDetail")).toEqual(["id=d26&deptId=D01&isWrite=0"]);
  await person.taps("技术规范书.pdf");
  await person.taps("确认");
  // The download of a file has to name the leader as well, not the secretary who taps it.
  await expect
    .poll(() => askedOf(sent, "index!FileDownLoad"))
    .toEqual([expect.stringMatching(/^tableName=affix&affixFlag=T&.*&userId=1101&/)]);
  expect(services.memory.refusals).toEqual([]);
});

// A failed request, whichever of the two it is, gives the first words. A web page or an empty
// object does arrive but holds no contract, which gives the second.
test.each<[string, Misbehaviour]>([
  ["数据获取失败....", { how: "error", operation: "flow!getFlowButtons" }],
  ["数据获取失败....", { how: "error", operation: "contract!getContractDetail" }],
  ["OA数据异常！", { how: "html", operation: "contract!getContractDetail" }],
  ["OA数据异常！", { how: "emptyJson", operation: "contract!getContractDetail" }],
])("says %s of a contract that doesn't come (%j), and a tap asks again", async (words, trouble) => {
  const { services, person } = await openContract(trouble);
  await person.sees(words);
  await person.taps("确定");
  // This trouble isn't limited to a number of times, so it has to be removed before the tap can
  // bring the contract.
  services.memory.misbehaviour = [];
  await person.taps(/点击重试/);
  await person.sees("120（万元）");
});
