import { expect, test } from "vitest";
import type { Misbehaviour } from "#demo/misbehaviour";
import type { AppInfo } from "#library/appstore/appInfo";
import { AppManager } from "#library/appstore/manager";
import { drag } from "#tests/drag";
import type { Person } from "#tests/phone";
import { startSignedIn } from "#tests/signedIn";
// Fetched before the first test, whose waiting has an end.
import "../main/wkbTabPage.ts";
import { DiyManager, HOME, OTHER } from "./diyMgr.ts";

/** Somebody who has installed the store's first apps, seven of which have come to the workbench. */
async function openMyApps(count: number, trouble?: Misbehaviour) {
  const person = await startSignedIn({ as: "uam01" });
  const { world } = person.phone.stack.top!;
  const apps = await new Promise<AppInfo[]>((done) => world.run(() => AppManager.getAppList(done)));
  world.run(() => {
    for (const app of apps.slice(0, count)) {
      AppManager.insertTable(app);
      DiyManager.insertTable(app.appId);
    }
  });
  await person.taps("工作台");
  if (trouble) person.services.misbehave(trouble);
  await person.taps("应用商店");
  await person.isOn("/appstore/diyAppsPage.html");
  if (!trouble) await person.sees("会议室");
  return person;
}

const readRows = (person: Person) =>
  person.phone.stack.top!.world.run(() =>
    [HOME, OTHER].map((part) =>
      DiyManager.searchTableByClassify(part).map(({ appid, rank }) => `${appid.split(".").at(-1)} ${rank}`),
    ),
  );

test("apps are dragged into another order and moved off the workbench", async () => {
  const person = await openMyApps(2);
  await person.holds("会议室");
  await person.sees("完成");
  const [cell, target] = [await person.sees("会议室"), await person.sees("食堂菜单")];
  const [from, to] = [cell.getBoundingClientRect(), target.getBoundingClientRect()];
  drag(cell, [0.5, 0.5], [(to.left - from.left) / from.width, 0.5]);
  // The browser's own click after a drag comes at once, and the phone takes it for none.
  await new Promise((done) => setTimeout(done));
  await person.taps("食堂菜单");
  await person.taps("完成");
  await person.taps("确认");
  expect(readRows(person)).toEqual([["meeting 1"], ["canteen 1"]]);
  await person.taps("返回");
  await person.isOn("/main/mainPage.html");
  await person.sees("会议室");
  await person.misses("食堂菜单");
});

test("the workbench takes eleven apps, and who gives up arranging has the former order", async () => {
  const person = await openMyApps(12);
  const former = readRows(person);
  await person.taps("编辑");
  await person.sees("完成");
  for (const name of ["图书借阅", "健身预约", "访客预约", "用车申请", "电子发票"]) await person.taps(name);
  await person.sees("首页微应用不能超过11个");
  await person.taps("确定");
  await person.presses("back");
  await person.sees("确定修改？");
  await person.taps("取消");
  await person.isOn("/main/mainPage.html");
  expect(readRows(person)).toEqual(former);
});

test("who has no apps yet is led to the store and finds nothing to arrange", async () => {
  const person = await startSignedIn({
    as: "uam01",
    page: "/appstore/diyAppsPage.html",
    params: { params: "mainPage" },
  });
  await person.sees("暂无应用，去应用商店看看");
  await person.misses("编辑");
  await person.taps("暂无应用，去应用商店看看");
  await person.isOn("/appstore/appListPage.html");
});

test("apps that couldn't be loaded can't be arranged", async () => {
  const person = await openMyApps(2, { how: "error", operation: "empAppList" });
  const former = readRows(person);
  await person.taps("确定");
  await person.sees("会议室");
  await person.taps("编辑");
  await person.taps("确定");
  await person.misses("完成");
  person.services.memory.misbehaviour = [];
  await person.taps("编辑");
  await person.taps("完成");
  await person.taps("确认");
  expect(readRows(person).flat()).toHaveLength(former.flat().length);
});
