import { describe, expect, test, vi } from "vitest";
import { createServices } from "#demo/index";
import { pushMessage } from "#demo/messages";
import { operationOf } from "#demo/misbehaviour";
import { Orv } from "#framework";
import { onTold } from "#library/pages";
import { userPreference } from "#library/people/user";
import { packageFor } from "#tests/packages";
import type { Person } from "#tests/phone";
import { noteRequests } from "#tests/sentRequests";
import { startSignedIn } from "#tests/signedIn";
import { readStored } from "#tests/signIn";
import { mainShell } from "./mainShell.ts";

/** A first tab that writes down what the main page asks of the tabs and tells them. */
function noteCalls() {
  const panel = new Orv.Panel({ layout: "VBox", width: "100%", height: "-1" });
  // Adds a new label at each call, so the number of labels with a name tells how often it was
  // called.
  const note = (name: string) => () => panel.add(new Orv.Label({ value: name }));
  const shell = mainShell();
  // The main page reaches a tab in two ways: through functions the tab hangs on the shell, and
  // through names told to the pages. Both are noted here.
  for (const name of ["loadNfData", "refreshTouchID", "initNotificationList", "initOAAppDivAll"] as const)
    shell[name] = note(name);
  for (const name of ["updateWorkBench", "updateAvatar", "fromBindOA"] as const) onTold(name, note(name));
  Orv.page.add(panel);
  Orv.page.render();
}

const plain = () => Orv.page.render();
const pages = { "/main/wkbTabPage.html": noteCalls, "/above.html": plain };

/**
 * Runs work in the world of the page on top, as if that page's own code did it. What Orv and
 * mainShell refer to therefore depends on which page is open at that moment.
 */
const run = (person: Person, work: () => void) => person.phone.stack.top!.world.run(work);

/**
 * Opens a page above the main one and closes it with the result. It settles before returning, so
 * the main page has dealt with the result when a test goes on.
 */
async function comesBackWith(person: Person, result: unknown) {
  run(person, () => Orv.page.goTo("/above.html"));
  await person.isOn("/above.html");
  run(person, () => Orv.page.goBack(result));
  await person.settles();
}

test("the first main page of an OA user, from the tip to the OA app", async () => {
  const services = createServices({ packages: packageFor });
  const sent = noteRequests(services);
  const person = await startSignedIn({ services, stored: { istip: "" } });
  await person.taps("轻触屏幕，开始使用");
  await person.misses("轻触屏幕，开始使用");
  expect(readStored(person, "istip")).toBe("NO");
  await person.sees("NEW");
  await person.sees("关于年度计划的通知");
  await vi.waitFor(() => expect(readStored(person, "userAvtImgSetting")).toEqual({ hasAvtImg: "no" }));
  expect(person.find("澄岭内网")).toEqual([]);

  // The message box waits until the message service knows this phone.
  const steps = [
    /^readAll method=post$/,
    /^waitdo!getNewWaitdoList pageNo=1&.*encryption=1/,
    /^regUser {"type":"oa"/,
  ];
  // Finds where each request was first sent, or -1 if it never was.
  const places = [...steps, /^getInfo pageindex=1&pagesize=5/].map((step) =>
    sent.findIndex((one) => step.test(one)),
  );
  // Compares the places with a sorted copy: 2, 5, 9, 12 passes, while 5, 2, 9, 12 fails.
  expect(places).toEqual(places.toSorted((one, other) => one - other));
  // A request that wasn't sent could slip through the check above, since -1, 3, 5, 9 is in order
  // as well.
  expect(places).not.toContain(-1);
  expect(sent).toContain("getAvatar userId=1001");
  expect(services.memory.refusals).toEqual([]);

  await person.taps("待办事件");
  await person.isOn("/todo/todoMainPage.html");
});

test("a message that comes while somebody works in the OA app waits on the main page", async () => {
  const person = await startSignedIn({ page: "/main/mainPage.html" });
  await person.sees("待办事件");
  await person.taps("待办事件");
  await person.isOn("/todo/todoMainPage.html");
  pushMessage(person.services.memory, "1001", { title: "提示", summary: "停电通知" });
  // The tap takes the notice away over the OA app, but the message itself must still be waiting on
  // the main page.
  person.tapsElement(await person.sees("停电通知"));
  await person.misses("停电通知");
  await person.presses("back");
  await person.isOn("/main/mainPage.html");
  await person.sees("停电通知");
});

test("a unified user starts on the intranet tab, and each account is registered once", async () => {
  const services = createServices();
  const sent = noteRequests(services);
  const person = await startSignedIn({ as: "uam01", services, pages });
  await person.sees("澄岭内网");
  await person.taps("工作台");
  await person.sees("initNotificationList");
  const registrations = sent.filter((request) => request.startsWith("regUser"));
  // Comparing the whole list checks both the order, uam before oa, and that neither account was
  // registered twice.
  expect(registrations.map((request) => /"type":"(\w+)"/.exec(request)?.[1])).toEqual(["uam", "oa"]);
  expect(sent.some((request) => request.includes("getNewWaitdoList"))).toBe(false);
  const intranet = services.memory.usage.filter(({ appid }) => appid === "com.quillmere.mobile.intranet");
  // An array has to match in length too, so a second usage record for the intranet would fail
  // here.
  expect(intranet).toMatchObject([{ pracct: "uam01", usetype: 3 }]);
});

test("records without sense among the answers don't keep the others away", async () => {
  const services = createServices();
  const { fetch } = services;
  // Puts null and an empty object before the useful records. Code that stops at the first bad one
  // would never reach "甲" or some.app.
  const answers: Record<string, unknown> = {
    getInfo: { data: [null, {}, { id: "m9", title: "甲" }] },
    "waitdo!getNewWaitdoList": { result: { content: '[null,{"preTime":5}]' } },
    commonAppList: { code: 1, data: [null, {}, { appId: "some.app" }] },
    commonCheckUpdate: { code: 1, data: [null, {}] },
  };
  services.fetch = async (request) => {
    const answer = answers[operationOf(new URL(request.url).pathname)];
    // Operations not listed above go on to the demo services, so that signing in and the rest work
    // as usual.
    return answer ? Response.json(answer) : fetch(request);
  };
  const person = await startSignedIn({ services });
  await person.sees("[甲]");
  await person.taps("更多微应用");
  await person.sees("安装");
});

test("a refused registration doesn't keep the messages away", async () => {
  const services = createServices();
  services.misbehave({ how: "error", operation: "regUser" });
  const person = await startSignedIn({ services, pages });
  // This label appears when the main page calls initNotificationList, which shows that it went on
  // after the refusal.
  await person.sees("initNotificationList");
});

// Each row pairs the result a page closes with and the call the workbench tab should then hear.
// The result may be a plain string or an object, and two different ones lead to loadNfData.
test.each([
  ["YES1", "updateWorkBench"],
  ["AVATAR", "updateAvatar"],
  ["fromBindOA", "fromBindOA"],
  ["NFneedRefresh", "loadNfData"],
  [{ from: "login" }, "loadNfData"],
  [{ openFaceRecognition: true }, "refreshTouchID"],
])("a page that closes with %o", async (result, heard) => {
  const person = await startSignedIn({ pages });
  await comesBackWith(person, result);
  await person.sees(heard);
});

test("what was read or granted in a page above shows on return, once", async () => {
  const person = await startSignedIn({ pages });
  // Set on the main page's shell before another page opens, as pages above would do:
  // needRefreshList stands for loadNfData, isSMFlag for initOAAppDivAll.
  run(person, () => Object.assign(mainShell(), { needRefreshList: true, isSMFlag: true }));
  await comesBackWith(person, undefined);
  await comesBackWith(person, undefined);
  await person.sees("initOAAppDivAll");
  // Two returns but two labels, one for each flag. A flag that wasn't taken back after the first
  // return would add another label at the second.
  expect(person.find(/^(loadNfData|initOAAppDivAll)$/)).toHaveLength(2);
});

test("a lapsed unified session leaves an OA user at work", async () => {
  const services = createServices();
  const sent = noteRequests(services);
  const person = await startSignedIn({ as: "uam01", asOa: true, services });
  await person.sees("移动OA");
  services.memory.unifiedSessions.clear();
  // Empties the list in place, because noteRequests keeps writing to this same array. The request
  // awaited below must therefore have come after the session lapsed.
  sent.length = 0;
  run(person, () => mainShell().initOAAppDivAll());
  // Waits until the lapse has had a chance to be noticed; without this the check for the timeout
  // message could pass before anything happened.
  await vi.waitFor(() => expect(sent).toContainEqual(expect.stringContaining("lanQiTongGetArtifact")));
  await person.taps("消息");
  await person.taps("联系人");
  await person.isOn("/main/mainPage.html");
  expect(person.find("会话超时，请重新登录")).toEqual([]);
});

describe("an OA sign-in that has ended", () => {
  test("leads to the sign-in page, after which a fresh main page opens when the phone has lost it", async () => {
    const person = await startSignedIn({ pages });
    run(person, () => userPreference().put("_secret", ""));
    await comesBackWith(person, undefined);
    await person.isOn("/login.html");
    await person.sees("因您的本地环境发生变化，请使用用户名密码重新登录");
    // The main page isn't kept below the sign-in page, so there is nothing to return to after
    // signing in. The flag checked next is stored as the word "false", not as a boolean.
    expect(person.phone.stack.pages).toHaveLength(1);
    expect(readStored(person, "needGoBackFromTimeOutAction")).toBe("false");
  });

  test("leaves a unified user where they are", async () => {
    // The same stored state as in the test before, but for a unified user, whom the missing OA
    // sign-in mustn't send away.
    const person = await startSignedIn({ as: "uam01", pages, stored: { _secret: "" } });
    await comesBackWith(person, undefined);
    await person.sees("澄岭内网");
  });
});

test("the back key takes away what lies on top, and leaves the app only when pressed twice", async () => {
  const person = await startSignedIn({ pages, stored: { istip: "" } });
  await person.sees("轻触屏幕，开始使用");
  await person.presses("back");
  await person.misses("轻触屏幕，开始使用");
  // The press that closed the tip doesn't count towards leaving. This one is the first of the two
  // and just brings the warning.
  await person.presses("back");
  await person.sees("再按一次退出澜启通");
  await person.isOn("/main/mainPage.html");
  await person.presses("back");
  // An empty stack means the app has been left.
  expect(person.phone.stack.pages).toEqual([]);
});
