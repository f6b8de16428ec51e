/*
 * Runs the store's list page from the workbench as a simulated user would: search, install,
 * uninstall, update all, and retry after a failed load. `openStore` brings each test to the list
 * by way of the empty workbench, so it needs a user without installed apps. Faults are injected
 * into the demo services for one call at a time.
 */
import { expect, test, vi } from "vitest";
import { createServices } from "#demo/index";
import { AppManager } from "#library/appstore/manager";
import { packageFor } from "#tests/packages";
import { startSignedIn } from "#tests/signedIn";
// Fetched before the first test, whose waiting has an end.
import "../main/wkbTabPage.ts";

const CANTEEN = "com.quillmere.microapp.canteen";
const MEETING = "com.quillmere.microapp.meeting";
await Promise.all([CANTEEN, MEETING].map((appId) => packageFor(appId, "1.0.0")));

const openStore = async (services = createServices({ packages: packageFor })) => {
  const person = await startSignedIn({ as: "uam01", services });
  await person.taps("工作台");
  await person.taps("暂无微应用，去应用商店看看");
  await person.isOn("/appstore/appListPage.html");
  await person.sees("食堂菜单");
  return person;
};

test("an app from the store comes to the workbench, and leaves it again", async () => {
  const person = await openStore();
  await person.types("输入应用名称", "会议");
  const input = (await person.sees("输入应用名称")) as HTMLInputElement;
  // The search starts on Enter, not while typing.
  input.dispatchEvent(new KeyboardEvent("keydown", { key: "Enter", bubbles: true }));
  await person.misses("食堂菜单");
  // The search has left one row, so there is just one 安装 to tap. A watched install then opens the
  // app by itself, hence the next line.
  await person.taps("安装");
  await person.isOn("/index.html");
  await person.presses("back");
  await person.taps("清空");
  await person.sees("食堂菜单");
  await person.taps("返回");
  await person.isOn("/main/mainPage.html");
  // Run inside the page's own world, as the installed apps belong to that world and not to the
  // test.
  const [app] = person.phone.stack.top!.world.run(() => AppManager.getInstalledAppList());
  await person.sees(app!.name);

  // Waits until the page change is over before the next tap.
  await person.phone.stack.settled;
  await person.taps("更多微应用");
  await person.taps("卸载");
  await person.taps("确认");
  await person.misses("卸载");
  await person.presses("back");
  await person.sees("暂无微应用，去应用商店看看");
});

test("all updates are tried, although one of them fails", async () => {
  const person = await openStore();
  const { world } = person.phone.stack.top!;
  // Installs the app, then records it as 0.9.0, so that the store's 1.0.0 counts as newer and the
  // row offers an update.
  const install = (appId: string) =>
    new Promise<void>((done) => {
      world.run(() =>
        AppManager.getAppList((apps) => {
          const app = apps.find((known) => known.appId === appId)!;
          AppManager.installApp(app, () => {
            AppManager.insertTable({ ...app, ver: "0.9.0" });
            done();
          });
        }),
      );
    });
  await install(CANTEEN);
  await install(MEETING);
  await person.presses("back");
  await person.taps("更多微应用");
  await person.sees("全部更新");
  // Only one of the two downloads fails, whichever comes first.
  person.services.misbehave({ how: "error", operation: "microapp.zip", times: 1 });
  await person.taps("全部更新");
  await person.sees("安装应用失败");
  // One app still offers its update and the other opens; which is which doesn't matter here.
  await vi.waitFor(() => expect([person.find("更新").length, person.find("打开").length]).toEqual([1, 1]));
  await person.misses("正在更新应用中...");
});

test("a store that can't be reached says so, and can be asked again", async () => {
  const services = createServices({ packages: packageFor });
  const person = await openStore(services);
  await person.presses("back");
  services.misbehave({ how: "error", operation: "empAppList", times: 1 });
  await person.taps("更多微应用");
  // Closes the message about the failure before the retry text in the list is tapped.
  await person.taps("确定");
  await person.taps("获取列表失败，点击重试");
  await person.sees("食堂菜单");
});
