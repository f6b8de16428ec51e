/*
 * Plays the workbench tab through a simulated phone: tiles that depend on rights, OA functions
 * with and without an account, the user's own apps, and the message list. openWorkbench signs in
 * and opens the tab; openOwnApps first goes through an install page that leaves two apps on the
 * phone. Services are wrapped or made to fail per test, and run carries out code inside the page
 * on top.
 */
import { expect, test, vi } from "vitest";
import { createServices } from "#demo/index";
import { operationOf } from "#demo/misbehaviour";
import { Orv } from "#framework";
import type { AppInfo } from "#library/appstore/appInfo";
import { AppManager } from "#library/appstore/manager";
import { share, tellPages } from "#library/pages";
import { readUamUser, userPreference } from "#library/people/user";
import { packageFor } from "#tests/packages";
import type { Person } from "#tests/phone";
import { type SignedInOptions, startSignedIn } from "#tests/signedIn";
import { DiyManager } from "../appstore/diyMgr.ts";
// Fetched before the first test, whose waiting has an end.
import "./wkbTabPage.ts";

const CANTEEN = "com.quillmere.microapp.canteen";
const MEETING = "com.quillmere.microapp.meeting";
// Awaited at the top level, so the time this takes doesn't count against any test's limit.
await Promise.all([CANTEEN, MEETING].map((appId) => packageFor(appId, "1.0.0")));

const run = (person: Person, work: () => void) => person.phone.stack.top!.world.run(work);

/**
 * Sends the "hold" event itself; it bubbles, so a handler on a surrounding row hears it as well.
 */
async function holds(person: Person, words: string) {
  const element = await person.sees(words);
  element.dispatchEvent(new CustomEvent("hold", { bubbles: true, cancelable: true }));
  await person.settles();
}

async function openWorkbench(options: SignedInOptions = {}) {
  const person = await startSignedIn(options);
  await person.taps("工作台");
  await person.sees("移动OA");
  return person;
}

/** The captions in the order in which they stand on the screen. */
const order = (person: Person, ...names: string[]) => {
  const texts = person.reads().split("\n");
  // A caption that isn't on the screen has index -1 and would sort to the front, so its presence
  // has to be checked separately.
  return names.toSorted((one, other) => texts.indexOf(one) - texts.indexOf(other));
};

test("services grant tiles, each with its place among the others", async () => {
  const services = createServices({ packages: packageFor });
  const { fetch } = services;
  // Only the secrecy check gets a made-up answer; all other requests go on to the demo services.
  services.fetch = async (request) => {
    const isSecretCheck = operationOf(new URL(request.url).pathname) === "login!getSmMessage";
    return isSecretCheck ? Response.json({ isSM: "true" }) : fetch(request);
  };
  services.memory.legalReviewers.add("uam01");
  const person = await openWorkbench({ as: "uam01", services });
  await person.sees("商密公文");
  await person.sees("法律合规");
  const expected = ["通知公告", "邮件", "商密公文", "法律合规", "新闻"];
  // The names go in sorted by character code, which differs from the expected order, so the result
  // can only match by their places on the screen.
  expect(order(person, ...expected.toSorted())).toEqual(expected);
  await person.taps("商密公文");
  await person.isOn("/BusinessSecret/BusinessSecretMainPage.html");
  // The tile leads into another app, which the path alone wouldn't show.
  expect(person.phone.stack.top!.appId).toBe("com.quillmere.microapp.oa");
});

test("a newer OA app is offered before its pages open, but not before the news", async () => {
  const services = createServices({ packages: packageFor });
  // Registered before the sign-in, so that the main page learns of version 9.0.0 as it opens.
  const update = { appId: "com.quillmere.microapp.oa", type: "3", ver: "9.0.0", updateType: "1" };
  await services.fetch(
    new Request("http://phone/services/control/update", { method: "POST", body: JSON.stringify(update) }),
  );
  const person = await openWorkbench({ services });
  await person.sees("发现新版本！");
  await person.taps("待办事件");
  await person.sees(/^移动OA新版本 v9.0.0/);
  await person.taps("返回");
  await person.isOn("/main/mainPage.html");
  // Turning the offer down opened nothing and didn't settle the matter: the second tap brings it
  // up again.
  await person.taps("待办事件");
  // Set only now, so that the download itself fails; the old pages must not open instead.
  services.misbehave({ how: "error", operation: "microapp.zip" });
  await person.taps("下载更新");
  await person.sees("安装应用失败");
  await person.isOn("/main/mainPage.html");
  // The update is still pending here, yet the news opens without an offer.
  await person.taps("新闻");
  await person.isOn("/news/newsPage.html");
});

test("without an OA account its functions lead to binding one", async () => {
  const person = await openWorkbench({ as: "uam02" });
  await person.taps("邮件");
  await person.sees(/^该功能需要与OA系统绑定后才可使用/);
  await person.taps("确认");
  await person.isOn("/uam/bindOAPage.html");
});

test("an OA account that has just been bound opens its functions, and brings its rights", async () => {
  const person = await openWorkbench({ as: "uam02" });
  // Stands in for the binding page: stores what a bound account leaves behind, then tells the
  // pages. The storing comes first, so that whoever is told can already read it.
  run(person, () => {
    const user = { userID: "1003", userId: "1003", SecretaryLeaderId: "1101" };
    userPreference().put("userinfo", JSON.stringify(user));
    userPreference().put("uamuserinfo", JSON.stringify({ ...readUamUser(), onlyUam: "0" }));
    tellPages("fromBindOA", null);
  });
  await person.taps("领导待办");
  await person.isOn("/secretaryAndLeader/leaderTodoListPage.html");
});

test("an OA account that couldn't be looked up at the sign-in is found by the first tap", async () => {
  const person = await openWorkbench({ as: "uam01" });
  // Recreates the state after a failed lookup: the stored user counts as having no OA account,
  // while the shared flag says that it still has to be fetched.
  run(person, () => {
    userPreference().put("uamuserinfo", JSON.stringify({ ...readUamUser(), onlyUam: "1" }));
    share("uamNeedGetOA", true);
  });
  // The first tap uses up the one failure and only reports it; the second repeats the lookup and
  // goes on to the page.
  person.services.misbehave({ how: "error", operation: "login!checkLoginByArtifactNew", times: 1 });
  await person.taps("待办事件");
  await person.sees("OA服务暂时不可用，请稍后再试");
  await person.isOn("/main/mainPage.html");
  await person.taps("待办事件");
  await person.isOn("/todo/todoMainPage.html");
});

/** Installs the store's first two apps before the main page opens; the canteen's in a version that is out of date. */
function installApps() {
  Orv.page.addEvent("onLoad", () => {
    // Installs one app and calls itself with the rest from the callback, so the installations run
    // one after another. The empty list ends the chain and opens the main page.
    const install = ([app, ...others]: AppInfo[]) => {
      if (!app) return Orv.page.goTo("/main/mainPage.html", undefined, false, true);
      AppManager.installApp(app, () => {
        // Overwrites the recorded version with one below the 1.0.0 that the store offers, which
        // makes the canteen due for an update.
        if (app.appId === CANTEEN) AppManager.insertTable({ ...app, ver: "0.9.0" });
        // Being installed isn't enough: this puts the app among the user's own.
        DiyManager.insertTable(app.appId);
        install(others);
      });
    };
    AppManager.getAppList((apps) => install(apps.slice(0, 2)));
  });
  Orv.page.render();
}

async function openOwnApps(services = createServices({ packages: packageFor })) {
  const person = await startSignedIn({
    as: "uam01",
    services,
    page: "/install.html",
    pages: { "/install.html": installApps },
  });
  await person.isOn("/main/mainPage.html");
  await person.taps("工作台");
  await person.sees("食堂菜单");
  return person;
}

test("the user's own apps open, are brought up to date, and leave the workbench", async () => {
  const person = await openOwnApps();
  await person.taps("会议室");
  await person.isOn("/index.html");
  await person.presses("back");
  // The store tells of newer versions a moment after the workbench stands.
  await person.sees("有新版本");
  await person.taps("食堂菜单");
  await person.sees(/^食堂菜单 v1.0.0 已发布/);
  await person.taps("下载更新");
  // The app opens straight after the update, without another tap.
  await person.sees("午餐");
  await person.presses("back");

  await holds(person, "食堂菜单");
  await person.sees("移除");
  // While "移除" shows, a tap on a different app only ends that state and doesn't open the app.
  await person.taps("会议室");
  await person.misses("移除");
  await person.isOn("/main/mainPage.html");
  await holds(person, "食堂菜单");
  // Changing tabs has to end it too.
  await person.taps("消息");
  await person.taps("工作台");
  expect(person.find("移除")).toEqual([]);
  for (const name of ["食堂菜单", "会议室"]) {
    await holds(person, name);
    // A tap on the held app itself removes it.
    await person.taps(name);
    await person.misses(name);
  }
  await person.taps("暂无微应用，去应用商店看看");
  await person.isOn("/appstore/appListPage.html");
});

test("apps stay while the store can't be reached, and go when it has withdrawn them", async () => {
  const person = await openOwnApps();
  const refresh = () => run(person, () => Orv.Broadcast.send("updateWorkBench", null));
  person.services.misbehave({ how: "error", operation: "empAppList", times: 1 });
  refresh();
  // The count falls to 0 when the failing answer has been used, which proves that the refresh did
  // ask the store.
  await vi.waitFor(() => expect(person.services.memory.misbehaviour[0]!.times).toBe(0));
  // A failed refresh is meant to change nothing on the screen, so there is nothing to wait for but
  // a short while.
  await new Promise((done) => setTimeout(done, 50));
  await person.sees("食堂菜单");
  const { fetch } = person.services;
  // An answer that succeeds with an empty list means the apps were withdrawn, unlike the error
  // before.
  person.services.fetch = async (request) =>
    request.url.includes("empAppList") ? Response.json({ code: 1, data: [] }) : fetch(request);
  refresh();
  await person.misses("食堂菜单");
});

test("messages are read, deleted one by one, and deleted together", async () => {
  const person = await openWorkbench();
  const { memory, misbehave } = person.services;
  // A function, because the memory changes with each deletion; first and second keep the original
  // objects for comparison.
  const mine = () => memory.messages.filter(({ owner }) => owner === "1001").map(({ message }) => message);
  const [first, second] = mine();
  await person.taps("关于年度计划的通知");
  await person.isOn("/todo/todoPage.html");
  await vi.waitFor(() => expect(mine()[0]!.marked).toBe(1));
  await person.presses("back");

  // One failure only: the message survives the first attempt and goes with the second.
  misbehave({ how: "emptyJson", operation: "updateApprovedStatus", times: 1 });
  await holds(person, "关于年度计划的通知");
  await person.taps("确认");
  await person.sees("删除消息失败，请稍后再试！");
  await person.taps("确定");
  await holds(person, "关于年度计划的通知");
  await person.taps("确认");
  await person.misses("关于年度计划的通知");
  // The sixth message has moved up.
  await person.sees("食堂本周五供应端午粽子，请提前预订。");
  expect(mine()).not.toContain(first);

  misbehave({ how: "error", operation: "clearMsg", times: 1 });
  await person.taps("删除所有消息");
  await person.taps("确认");
  await person.sees("清除消息失败，请稍后再试！");
  await person.taps("确定");
  // A failed clearing must not have deleted anything at the service.
  expect(mine()).toContain(second);
  await person.taps("删除所有消息");
  await person.taps("确认");
  await person.sees("暂无消息");
  expect(mine()).toEqual([]);
});

test("messages that couldn't be loaded are no empty list", async () => {
  const services = createServices();
  // Fails for the first load only, so the tap on the failure's own words is what brings the
  // messages.
  services.misbehave({ how: "error", operation: "getInfo", times: 1 });
  const person = await openWorkbench({ services });
  await person.taps("消息加载失败，点击重试");
  await person.sees("关于年度计划的通知");
});
