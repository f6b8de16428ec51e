/*
 * Drives the pages for choosing people, groups, departments and units through taps, and checks the
 * requests that are sent and the words on the screen. openPage starts a signed-in person on a page
 * and notes what is sent; take carries out one step of a path. services.misbehave makes answers
 * late, slow or wrong, and the services remember refusals, which some tests expect to be none.
 * Where two people take part they share one set of services, so that one finds what the other has
 * sent.
 */
import { expect, test, vi } from "vitest";
import { OA_APP } from "#library/profile";
import { createServices } from "../../../../../demo/index.ts";
import type { Misbehaviour } from "../../../../../demo/misbehaviour.ts";
import { runClockFast } from "../../../../../tests/fastClock.ts";
import { servicesWithPeople } from "../../../../../tests/manyPeople.ts";
import type { Person } from "../../../../../tests/phone.ts";
import { noteRequests } from "../../../../../tests/sentRequests.ts";
import { startSignedIn } from "../../../../../tests/signedIn.ts";
import { oa01, typesOaAccount } from "../../../../../tests/signIn.ts";

const circulation = "/circularize/circularizeMeth.html";
const letter = { id: "d2", type: "sw", from: "todo" };
const incoming = { recordid: "r2", deptName: "办公室", deptId: "D01", isDeal: "1" };

/**
 * Noting starts before signing in, so sent can also hold requests of the start. Tests therefore
 * look for a request in it instead of comparing the whole list.
 */
async function openPage(page: string, params: object, services = createServices()) {
  const sent = noteRequests(services);
  const person = await startSignedIn({ services, appId: OA_APP, page, params });
  return { person, sent, services };
}

/** Words are tapped. A row can also be touched at its tick or at its arrow. */
type Step = string | { tick: string } | { open: string } | { search: string };

/**
 * Waits until nothing is loading, then carries out one step. "back" is the phone's button and not
 * words on the screen, so it's taken out before other strings are tapped.
 */
async function take(person: Person, step: Step) {
  await person.misses("正在加载中...");
  if (step === "back") return person.presses("back");
  if (typeof step === "string") return person.taps(step);
  if ("search" in step) return person.searches(step.search);
  const words = "tick" in step ? step.tick : step.open;
  await person.sees(words);
  // The same words can also stand outside the list, where closest finds no row. The first match
  // within a row counts; its first picture is the tick and its last one the arrow.
  const rows = person.find(words).map((element) => element.closest(".slab > *"));
  const pictures = [...rows.find(Boolean)!.querySelectorAll("img")];
  person.tapsElement("tick" in step ? pictures[0]! : pictures.at(-1)!);
  await person.settles();
}

// In the first case 王芳 and 张伟 are chosen in 办公室, then 李娜 in another department. The second tick on
// 张伟 takes that choice back, which leaves 1003,1002 in the order of choosing. In the case without
// a unit the document already names 办公室, so a single tick empties both fields of the request.
test.each<[what: string, page: string, params: object, steps: Step[], sent: string]>([
  [
    "people",
    circulation,
    letter,
    [
      "下一步",
      "办公室",
      "王芳",
      { tick: "张伟" },
      "澄岭",
      "信息科技部",
      "李娜",
      "back",
      "办公室",
      { tick: "张伟" },
      "确定",
      "传阅",
    ],
    "treeAction!getSelectedAndCy type=user&userIds=1003,1002&deptIds=D01,D04&gwType=sw&gwId=d2&currUserId=1001",
  ],
  [
    "groups",
    circulation,
    letter,
    ["按群组", "下一步", { tick: "信息安全员" }, "部门联络员", "陈静", "确定", "back", "确定", "传阅"],
    "treeAction!getSelectedAndCy type=group&groups=g3,1005&gwType=sw&gwId=d2&currUserId=1001",
  ],
  [
    "departments",
    circulation,
    letter,
    ["按部门", "下一步", { tick: "财务部" }, "办公室", "秘书处", "确定", { tick: "秘书处" }, "确定", "传阅"],
    "treeAction!getSelectedAndCy type=dept&deptIds=D03,D011&gwType=sw&gwId=d2&currUserId=1001",
  ],
  [
    "units that help",
    "/todo/xbDeptNameSWTree.html",
    incoming,
    [
      "搜索",
      "确定",
      { open: "信息科技部" },
      "运行维护处",
      { search: "处" },
      "文电处",
      "资金管理处",
      "back",
      { open: "应用开发处" },
      "文电处",
      "运行维护处",
      "back",
      "确定",
    ],
    "flow!saveDept deptType=XB&recordid=r2&deptName=文电处,资金管理处,应用开发处&deptId=D012,D031,D041",
  ],
  [
    "the unit that handles it",
    "/todo/deptNameSWTree.html",
    incoming,
    ["财务部", "确定", { tick: "办公室" }, "财务部", "确定"],
    "flow!saveDept deptType=ZB&recordid=r2&deptName=财务部&deptId=D03",
  ],
  [
    "no unit",
    "/todo/deptNameSWTree.html",
    incoming,
    [{ tick: "办公室" }, "确定"],
    "flow!saveDept deptType=ZB&recordid=r2&deptName=&deptId=",
  ],
  [
    "its office",
    "/todo/HostOffice.html",
    incoming,
    ["秘书处", "文电处", "确定", { open: "秘书处" }, { open: "文电处" }, "确定"],
    "flow!saveDealHandle isDeal=1&recordid=r2&hostOfficeId=D012&hostOfficeName=文电处",
  ],
  [
    "leaders whose opinion is written down",
    "/todo/addOpinion/orgTree.html",
    { type: "3" },
    ["秘书处", "吴秀英"],
    "treeAction!getBudengIdeaTree orgId=10&deptId=D011&nodeType=flow_dept&curDeptId=D01&buttonType=3",
  ],
])("%s are chosen through levels, search and review, and sent", async (_, page, params, steps, request) => {
  const { person, sent, services } = await openPage(page, params);
  for (const step of steps) await take(person, step);
  await vi.waitFor(() => expect(sent).toContain(request));
  expect(services.memory.refusals).toEqual([]);
});

test("of many people on a level twenty can be chosen", async () => {
  const { person } = await openPage(circulation, letter, servicesWithPeople(200));
  await person.taps("下一步");
  // Twenty ticks are taken and the 21st brings the warning, which 确定 closes. Taking back the 20th
  // makes room for the 200th, so 1 to 19 and 200 are left.
  for (let index = 1; index <= 21; index++) await take(person, { tick: `第${index}人` });
  await person.sees("选择不能超过20个人员");
  await person.taps("确定");
  await take(person, { tick: "第20人" });
  await take(person, { tick: "第200人" });
  await person.taps("确定");
  await person.sees("传阅人列表");
  expect(person.find(/^第\d+人$/).map(({ textContent }) => textContent)).toEqual([
    ...Array.from({ length: 19 }, (_, index) => `第${index + 1}人`),
    "第200人",
  ]);
});

test("a level that comes late or not at all leaves the one above in sight, and what is chosen", async () => {
  const { person, services } = await openPage(circulation, letter);
  // Only the first answer is spoilt, so tapping the failure note asks again and gets the level.
  services.misbehave({ how: "html", operation: "treeAction!getUserTree", times: 1 });
  await person.taps("下一步");
  await person.taps("加载失败，点击重试");
  await person.taps("办公室");
  await person.taps("王芳");
  services.misbehave({ how: "error", operation: "treeAction!getUserTree", times: 1 });
  await person.taps("秘书处");
  await person.sees("加载失败");
  await person.taps("确定");
  // The slow level is left before its answer comes, and another is opened. The answer takes 0.3
  // seconds, so the wait of 400 ms below outlasts it, and a level drawn too late would show.
  services.misbehave({ how: "slow", seconds: 0.3, operation: "treeAction!getUserTree", times: 1 });
  await person.taps("秘书处");
  await person.presses("back");
  await person.taps("文电处");
  await person.sees("褚文博");
  // By now the answer has come that nobody waits for any more.
  await new Promise((done) => setTimeout(done, 400));
  expect(person.reads()).toContain("文电处\n褚文博");
  expect(person.reads()).toContain("王芳\n确定\n1");
});

test("a lost session leaves what is chosen, so that 确定 doesn't take the document's units away", async () => {
  // The document already names two units, D03 and D05. If the choice were lost on signing in, 确定
  // would save without them; as it's kept, D06 is added behind them.
  const named = { ...incoming, xbDeptName: "财务部,法律合规部", xbDeptId: "D03,D05" };
  const { person, services, sent } = await openPage("/todo/xbDeptNameSWTree.html", named);
  await person.taps("培训中心");
  for (const session of services.memory.oaSessions.values()) session.replaced = true;
  await take(person, { open: "办公室" });
  await person.isOn("/login.html");
  await typesOaAccount(person, oa01);
  await person.taps("OA账号登录");
  await person.sees("文电处");
  await person.taps("确定");
  await vi.waitFor(() =>
    expect(sent).toContain(
      "flow!saveDept deptType=XB&recordid=r2&deptName=财务部,法律合规部,培训中心&deptId=D03,D05,D06",
    ),
  );
});

test.each<[string, Misbehaviour]>([
  ["连接oa服务超时", { how: "late" }],
  ["连接oa服务超时", { how: "error" }],
  ["传阅失败，该传阅对象无效...", { how: "html" }],
])(
  "says %s of a document that may not have reached others (%j), and sends it once",
  async (words, trouble) => {
    // The late case has to wait for a timeout, which the faster clock shortens.
    runClockFast(20);
    const order = { gwId: "d2", gwType: "sw", userId: "1001", type: "user", from: "todo" };
    const toTargets = [{ id: "1003", username: "王芳", deptId: "D01" }];
    const { person, services, sent } = await openPage("/circularize/checkPerson.html", {
      ...order,
      toTargets,
    });
    // An html answer does arrive but isn't true, so it gets the words for a refusal; a late one
    // and an error get those for a timeout.
    services.misbehave({ ...trouble, operation: "treeAction!getSelectedAndCy" });
    await person.taps("传阅");
    await person.sees(words);
    await person.isOn("/circularize/checkPerson.html");
    // Sending again unasked could pass the document on twice, so exactly one request may go out.
    expect(sent.filter((one) => one.startsWith("treeAction!getSelectedAndCy"))).toHaveLength(1);
  },
);

test.each([
  ["/todo/xbDeptNameSWTree.html", incoming],
  ["/todo/searchPage.html", { searchName: "处", dataSource: [], fromPage: "XB", beanDetail: incoming }],
])("%s stays open until the units are saved", async (page, params) => {
  const { person, services } = await openPage(page, params);
  await person.misses("正在加载中...");
  services.misbehave({ how: "slow", seconds: 0.5, operation: "flow!saveDept" });
  await person.taps("确定");
  await person.presses("back");
  await person.sees("正在提交，请稍候...");
  await person.isOn(page);
});

test("who is shown a document finds it among what they have to read", async () => {
  const services = createServices();
  const sender = await startSignedIn({ services });
  await sender.taps("待办事件");
  await sender.taps("关于做好汛期安全生产工作的函");
  const steps = ["传阅", "下一步", "办公室", "王芳", "确定"];
  for (const step of steps) await take(sender, step);
  services.misbehave({ how: "slow", seconds: 0.3, operation: "treeAction!getSelectedAndCy" });
  // The button is looked up once and tapped twice without a pause, so the second tap falls into
  // the 0.3 seconds in which the first is still being sent.
  const button = await sender.sees("传阅");
  sender.tapsElement(button);
  sender.tapsElement(button);
  await sender.sees("传阅成功");
  await sender.isOn("/todo/todoPage.html");
  const reader = await startSignedIn({ as: "oa02", services });
  await reader.taps("待阅事件");
  await reader.sees("关于做好汛期安全生产工作的函");
  await reader.sees("特急");
  expect(services.memory.refusals).toEqual([]);
});

test("who gets a work notice passed on reads with what opinion", async () => {
  const services = createServices();
  const sender = await startSignedIn({ services });
  await sender.taps("待办事件");
  await sender.searches("移动办公平台");
  await sender.taps("关于收集移动办公平台使用意见的工作通知");
  await sender.taps("提交转批");
  // An opinion of nothing but blanks doesn't count: the choice of people isn't opened, and 确定
  // closes what is shown instead.
  await sender.types("请填写转批意见", " \n");
  await sender.taps("选择转批对象");
  await sender.taps("确定");
  // Characters such as & = + # and % have a meaning in encoded request fields, so they show
  // whether the opinion comes through as typed.
  await sender.types("请填写转批意见", "A&B=C+D#1 100%\n");
  const steps = ["选择转批对象", "下一步", "办公室", "王芳", "确定", "提交转批"];
  for (const step of steps) await take(sender, step);
  await sender.isOn("/todo/todoMainPage.html");
  const reader = await startSignedIn({ as: "oa02", services });
  await reader.taps("待办事件");
  await reader.taps("关于收集移动办公平台使用意见的工作通知");
  await reader.sees("A&B=C+D#1 100%");
  expect(services.memory.refusals).toEqual([]);
});
