/*
 * Walks through the contacts tab, the two books and a person's card as a signed-in user, and
 * judges them by the words on the screen. Each test starts its own phone. Answers are changed by
 * wrapping the services' fetch, or made to fail with misbehave, often only after the first lists
 * have loaded, so that a test can see what stays on the page when a later step goes wrong.
 */
import { describe, expect, test, vi } from "vitest";
import { createServices } from "#demo/index";
import { operationOf } from "#demo/misbehaviour";
import type { Person } from "#tests/phone";
import { noteRequests } from "#tests/sentRequests";
import { type SignedInOptions, startSignedIn } from "#tests/signedIn";
import { typesOaAccount } from "#tests/signIn";

/** Services that give an operation's answer as the test wants it. */
function servicesWith(answers: Record<string, unknown>) {
  const services = createServices();
  // Taken out before it is replaced, so that the new function passes other requests to the old one
  // and not to itself.
  const { fetch } = services;
  services.fetch = async (request) => {
    const operation = operationOf(new URL(request.url).pathname);
    // Looked up at each request, so a test may add an answer while its page is already open.
    return operation in answers ? Response.json(answers[operation]) : fetch(request);
  };
  return services;
}

async function openTab(options: SignedInOptions = {}) {
  const person = await startSignedIn(options);
  await person.taps("联系人");
  return person;
}

/**
 * The page and its params come after the options, so a test can't replace them by accident.
 */
const openAddressBook = (options: SignedInOptions = {}) =>
  startSignedIn({
    ...options,
    page: "/contact/deptContactPage.html",
    params: { bean: '{"userDepid":"D01","userId":"1001"}' },
  });
const openPhoneBook = (options: SignedInOptions = {}) =>
  startSignedIn({ ...options, page: "/contact/inContactPage.html" });

/** Waits until the crumbs name this way to the shown department. */
const isAt = (person: Person, way: string) =>
  vi.waitFor(async () => {
    // The first crumb is 全部 in the address book and 内部通讯录 in the phone book. The whole row of
    // crumbs is compared, so one level too many fails as well, and it is retried because the
    // crumbs may change only after a list has loaded.
    const root = await person.sees(/^(全部|内部通讯录)$/);
    expect(root.closest(".scroll-x")?.textContent).toBe(way);
  });

describe("the contacts tab", () => {
  test("finds a colleague by name, whom one tap calls", async () => {
    const person = await openTab();
    await person.searches(" 刘 ");
    await person.sees("法律合规部");
    // The links to the books give way to the results, and come back once the search is cleared.
    expect(person.find("OA通讯录")).toEqual([]);
    await person.taps("刘洋");
    await person.taps("13800000004");
    await person.sees("呼叫");
    await person.taps("取消");
    await person.taps("返回");
    await person.sees("法律合规部");
    await person.taps("清空");
    await person.sees("OA通讯录");
    expect(person.find("刘洋")).toEqual([]);
    expect(person.services.memory.refusals).toEqual([]);
  });

  test("keeps its list when a search finds nobody or fails", async () => {
    const person = await openTab();
    await person.searches("诸葛");
    await person.sees("没有查到数据！");
    await person.taps("确定");
    person.services.misbehave({ how: "error", operation: "address!getSearchList" });
    await person.searches("王");
    await person.sees("连接OA服务超时");
    // Neither the empty search nor the failed one may have replaced the list with its links.
    await person.sees("OA通讯录");
  });

  test("doesn't open a book any more for which its user has stopped waiting", async () => {
    const services = createServices();
    const { fetch } = services;
    let answer: (response: Response) => void;
    // The promise runs its function at once, so answer is set long before the test calls it. Until
    // then the question of the right stays open, while other requests are served as usual.
    const answered = new Promise<Response>((resolve) => {
      answer = resolve;
    });
    services.fetch = async (request) =>
      request.url.includes("getPhoneBookJurisdiction") ? answered : fetch(request);
    const person = await openTab({ services });
    await person.taps("内部通讯录");
    await person.sees("正在加载中...");
    await person.presses("back");
    await person.misses("正在加载中...");
    // This answer grants the right, as the table below shows, so the book would open now if the
    // page still listened. The back key has ended the waiting, and the user must stay on the main
    // page.
    answer!(Response.json({ codeId: 1 }));
    await person.taps("工作台");
    await person.sees("移动OA");
    await person.isOn("/main/mainPage.html");
  });

  // Only the first answer opens the book, whose first list holds 集团公司直属单位. A missing value is
  // refused like a wrong one, whereas plain text counts as a failed service and not as a refusal.
  test.each<[string, unknown, string]>([
    ["the value of the user's record", { codeId: 1 }, "集团公司直属单位"],
    ["another value", { codeId: "0" }, "对不起，您没有权限查看"],
    ["no value", {}, "对不起，您没有权限查看"],
    ["an answer without sense", "维护中", "连接OA服务超时"],
    ["a lost session", { code: "9999" }, "检测到您的登录状态发生变化，请重新登录"],
  ])("opens the phone book by right: %s", async (_case, answer, seen) => {
    const person = await openTab({
      services: servicesWith({ "phonebook!getPhoneBookJurisdiction": answer }),
    });
    await person.taps("内部通讯录");
    await person.sees(seen);
  });

  test("asks a unified user for an OA account, and has the address books once there is one", async () => {
    const person = await openTab({ as: "uam02" });
    // Declining leaves the tab without address books but with a note; tapping the note brings the
    // question back.
    await person.taps("取消");
    expect(person.find("OA通讯录")).toEqual([]);
    await person.taps(/点击绑定/);
    await person.taps("确认");
    await person.isOn("/uam/bindOAPage.html");
    await typesOaAccount(person, { name: "oa05", phone: "13800000006" });
    await person.taps("绑定");
    await person.isOn("/main/mainPage.html");
    await person.taps("OA通讯录");
    await person.sees("信息科技部");
  });
});

describe("the OA address book", () => {
  test("leads down to a person and back up by its crumbs", async () => {
    const person = await openAddressBook();
    // Notes requests from here on; the last one is compared below.
    const sent = noteRequests(person.services);
    await person.taps("办公室");
    await person.taps("秘书处");
    await isAt(person, "全部 > 办公室 > 秘书处");
    await person.taps("郑浩然");
    await person.sees("秘书");
    // The request names the department the person was reached through, here D011, 秘书处.
    expect(sent.at(-1)).toBe("address!getPersonDetails userId=1103&deptId=D011&deptName=秘书处&orgId=10");
    await person.taps("返回");
    // A crumb leads straight to its department, while the back key climbs one level at a time and,
    // at 全部, leaves the page.
    await person.taps("办公室");
    await person.sees("文电处");
    await isAt(person, "全部 > 办公室");
    await person.presses("back");
    await person.sees("财务部");
    await isAt(person, "全部");
    await person.presses("back");
    await person.misses("财务部");
  });

  // The first answer is no list at all, the second an empty one, and the third holds nothing but
  // the opened department itself, D011. Each has its own words.
  test.each<[string, unknown, string]>([
    ["an error of the OA", 1, "OA返回数据异常"],
    ["an empty department", [], "暂无数据"],
    ["a department without staff", [{ owntype: "flow_dept", ownid: "D011" }], "该部门下无员工"],
  ])("stays where it is at %s", async (_case, answer, words) => {
    // Empty at first, so that 办公室 opens with the demo's own list; the answer under test is added
    // just before the next tap.
    const answers: Record<string, unknown> = {};
    const person = await openAddressBook({ services: servicesWith(answers) });
    await person.taps("办公室");
    await person.sees("秘书处");
    answers["address!getAddressDeptList"] = answer;
    await person.taps("秘书处");
    await person.sees(words);
    await person.sees("文电处");
    await isAt(person, "全部 > 办公室");
  });

  test("crumbs stay with their list when the way up fails", async () => {
    const person = await openAddressBook();
    await person.taps("办公室");
    await person.taps("秘书处");
    await person.sees("郑浩然");
    // No operation is named, so both crumbs tapped below meet the error. List and crumbs must
    // still belong together afterwards.
    person.services.misbehave({ how: "error" });
    await person.taps("办公室");
    await person.taps("确定");
    await person.taps("全部");
    await person.sees("连接OA服务超时");
    await person.sees("郑浩然");
    await isAt(person, "全部 > 办公室 > 秘书处");
  });

  test("comes back up to the department that was open, however long the list", async () => {
    const makeNode = (ownid: number) => ({ owntype: "flow_dept", ownid, ownname: `第${ownid}部` });
    const services = servicesWith({
      "address!getAddressOrgList": Array.from({ length: 60 }, (_, index) => makeNode(index)),
      "address!getAddressDeptList": [makeNode(100)],
    });
    const person = await openAddressBook({ services });
    await person.taps("第50部");
    await person.sees("第100部");
    await person.taps("全部");
    const { bottom } = person.screen.getBoundingClientRect();
    await vi.waitFor(async () => {
      const row = await person.sees("第50部");
      // Finding the row isn't enough, since a long list may hold it below the edge. It must lie
      // within the screen, which it wouldn't if the list began again at its first row.
      expect(row.getBoundingClientRect().bottom).toBeLessThan(bottom);
    });
  });

  test("can be asked again when it doesn't open", async () => {
    const services = createServices();
    // Fails just once, and is set before the page opens because the page asks for this list as it
    // starts; the retry then gets the real one.
    services.misbehave({ how: "error", operation: "address!getAddressOrgList", times: 1 });
    const person = await openAddressBook({ services });
    await person.taps(/点击重试/);
    await person.sees("财务部");
  });
});

describe("the internal phone book", () => {
  test("lists people before departments, and calls them", async () => {
    const person = await openPhoneBook();
    await person.taps("集团公司各部门");
    await person.taps("办公室");
    const rows = (await person.sees("文电处")).closest(".rows")!;
    // A person's text is the badge, with the last two characters, and then the name: 周建国 gives
    // 建国周建国. Departments have no badge text, so 秘书处 and 文电处 appear once, after the people.
    expect(rows.textContent).toBe("张伟张伟王芳王芳建国周建国秘书处文电处");
    await person.taps("周建国");
    await person.sees("主任");
    await person.taps("内部邮箱：");
    await person.sees("无邮箱");
    await person.taps("确定");
    await person.taps("010-55501101");
    await person.sees("呼叫");
    expect(person.services.memory.refusals).toEqual([]);
  });

  test("people whose departments can't be had stand below their own crumb", async () => {
    const person = await openPhoneBook();
    await person.taps("集团公司各部门");
    await person.sees("人力资源部");
    // Set only now, since the way down to 人力资源部 needs the same operation. The people are still
    // shown, so the crumbs must move on to their department although half of the answer is
    // missing.
    person.services.misbehave({ how: "error", operation: "phonebook!getPhoneBookDeptList" });
    await person.taps("人力资源部");
    await person.sees("加载失败");
    await person.sees("沈丽华");
    await isAt(person, "内部通讯录 > 集团公司各部门 > 人力资源部");
  });
});

test("a card that failed to load asks again before it says that there is no number", async () => {
  const services = createServices();
  // The first request for the details fails and the second succeeds.
  services.misbehave({ how: "error", operation: "address!getPersonDetails", times: 1 });
  const bean = JSON.stringify({ userName: "王芳", userId: "1003", deptId: "D01", deptName: "办公室" });
  const person = await startSignedIn({
    services,
    page: "/contact/ctcDetailPage.html",
    params: { type: 2, bean },
  });
  await person.sees("获取数据失败");
  await person.taps("确定");
  // The name comes from the bean, so it is there without the details.
  await person.sees("王芳");
  // With no details loaded, an empty number proves nothing yet: the tap asks again, and the number
  // appears.
  await person.taps("手机：");
  await person.sees("13800000003");
});
