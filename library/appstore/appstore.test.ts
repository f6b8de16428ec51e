/*
 * Drives the store through `AppManager` on a simulated phone, partly by tapping the buttons of a
 * small page and partly by calling it inside that page's world. Each test begins with
 * `startStore`, which shows the page and signs in a user, both at the services and in the phone's
 * preferences. Tests that need another situation then change the preferences, the phone's
 * conditions or how the services answer.
 */
import { expect, test } from "vitest";
import { createServices } from "#demo/index";
import { Orv } from "#framework";
import { packageFor } from "#tests/packages";
import { type StartOptions, startPhone } from "#tests/phone";
import { userPreference } from "../people/user.ts";
import type { AppInfo } from "./appInfo.ts";
import { AppManager } from "./manager.ts";
import { reportModuleUse } from "./usageEvents.ts";

const CANTEEN = "com.quillmere.microapp.canteen";
const MEETING = "com.quillmere.microapp.meeting";

// Built before the first test, whose waiting has an end.
await Promise.all([CANTEEN, MEETING].map((appId) => packageFor(appId, "1.0.0")));

/** A page with a button for each thing that a user does in the store; it says how that ended. */
function store() {
  const { page } = Orv;
  const said = new Orv.Label();
  const say = (words: string) => said.setValue(words);
  const failed = (_code: unknown, message: string) => say(message);
  // Needs a record in the registry: before an installation this is null, despite the `!`.
  const installed = () => AppManager.getInstalledAppDetails(CANTEEN)!;
  // Takes the app from the store's current list, so installing uses the address and digest of that
  // record.
  const offer = (act: (app: AppInfo) => void) =>
    AppManager.getAppList((apps) => act(apps.find(({ appId }) => appId === CANTEEN)!), failed);
  const acts: Record<string, () => void> = {
    // The name is read back from the registry, so the words appear only if the record was written
    // before success was told.
    安装: () => offer((app) => AppManager.installApp(app, () => say(`有${installed().name}`), failed)),
    打开: () => AppManager.openApp(installed(), undefined, failed),
    卸载: () => AppManager.uninstallApp(installed(), () => say("已卸载"), failed),
    查看: () => say(AppManager.localAppInstalled(CANTEEN) ? "还在" : "没有"),
  };
  page.add(said);
  for (const [value, act] of Object.entries(acts)) {
    const button = new Orv.Button({ value, height: 40 });
    button.addEvent("onClick", act);
    page.add(button);
  }
  // With no rows this only creates a missing table; records from an earlier start with the same
  // storage stay.
  page.addEvent("onLoad", () => AppManager.initTable(true, []));
  page.render();
}

/**
 * The options come last in the spread, so a test can replace the page as well as add services or a
 * storage name.
 */
async function startStore(options: StartOptions = {}) {
  const phone = await startPhone({ page: "/store.html", pages: { "/store.html": store }, ...options });
  const { memory } = phone.services;
  const account = memory.accounts.find(({ name }) => name === "uam01")!;
  memory.serviceSessions.set("a token", { account });
  // A stored `uamuserinfo` makes the store service choose the staff lists and gives "uam01" as the
  // user's name.
  inPage(phone, () => {
    userPreference().put("uamuserinfo", { userID: "2001", userName: "uam01" });
    userPreference().put("currentLoginType", "UAM");
    userPreference().put("x-lqt-token_1.0", "a token");
  });
  return phone;
}

/**
 * Runs in whichever page is on top at that moment, so its preferences and registry are those that
 * the page sees.
 */
const inPage = <T>(phone: Awaited<ReturnType<typeof startPhone>>, work: () => T) =>
  phone.phone.stack.top!.world.run(work);

test("an app of the store is installed, opened, there after a restart, and removed", async () => {
  // Shared by both phones of this test and by no other, so the second finds just what the first
  // has left.
  const storageName = crypto.randomUUID();
  const first = await startStore({ storageName });
  await first.taps("安装");
  await first.sees("有食堂菜单");
  await new Promise((done) => setTimeout(done, 50));

  const phone = await startStore({ storageName });
  await phone.taps("打开");
  await phone.sees("午餐");
  await phone.taps("返回");
  await phone.taps("卸载");
  await phone.sees("已卸载");
  await phone.taps("查看");
  await phone.sees("没有");
  // The label before spoke for the registry only; this shows that the phone has dropped the
  // package, too.
  expect(phone.phone.apps.config(CANTEEN)).toBeUndefined();
});

// Both packages download well. The refusal comes from `Orv.Portal.install`, which gets the app's
// id and the digest of the store's record, and it comes before `insertTable` is reached.
test.each([
  [
    "was changed on its way",
    async () => ({ ...(await packageFor(CANTEEN, "1.0.0"))!, sha256: "0".repeat(64) }),
  ],
  ["holds another app", () => packageFor(MEETING, "1.0.0")],
])("a package that %s is refused, and isn't noted as installed", async (_fault, packages) => {
  const phone = await startStore({ services: createServices({ packages }) });
  await phone.taps("安装");
  await phone.sees("安装应用失败");
  await phone.taps("查看");
  await phone.sees("没有");
});

test("whoever downloads by Wi-Fi only is asked, and nothing is fetched", async () => {
  const phone = await startStore();
  inPage(phone, () => userPreference().put("isonlywifi", "YES"));
  // The question needs all three: the preference, a network, and that it isn't Wi-Fi.
  phone.phone.conditions.set("connection", "mobile");
  await phone.taps("安装");
  await phone.sees("只允许在WiFi环境下载，是否进入下载设置");
  await phone.taps("取消");
  await phone.sees("安装应用失败");
  // Either answer ends the first attempt as a failure, so the second one starts afresh; confirming
  // also opens the settings.
  await phone.taps("安装");
  await phone.taps("确认");
  await phone.isOn("/me/downSettingPage.html");
});

test("the registry keeps one record of each app, and tells of those that run on this phone", async () => {
  const phone = await startStore();
  inPage(phone, () => {
    const named = (appId: string, name: string, type = "4") => ({
      appId,
      id: "key",
      name,
      icon: "",
      type,
      ver: "1",
    });
    // Rows with the type as a word: "microapp" is read back as "3", while "ios" becomes "2" and is
    // left out of the list, though its row stays in the table.
    AppManager.initTable(true, [
      { id: "old", name: "old", type: "microapp" },
      { id: "apple", name: "apple", type: "ios" },
    ]);
    AppManager.insertTable(named("web", "first"));
    // The same `appId` again replaces the first record instead of breaking the primary key. The
    // apostrophe shows that values are bound and not written into the SQL.
    AppManager.insertTable(named("web", "it's second"));
    const installed = () =>
      AppManager.getInstalledAppList().map(({ appId, id, name, type }) => [appId, id, name, type]);
    expect(installed()).toEqual([
      ["old", "old", "old", "3"],
      ["web", "web", "it's second", "4"],
    ]);
    // `deleteTable` looks at `appId` alone, so an `id` by itself removes nothing.
    expect(AppManager.deleteTable({ id: "web" })).toBe(false);
    expect(AppManager.deleteTable(AppManager.getInstalledAppDetails("web")!)).toBe(true);
    expect(AppManager.localAppInstalled("web")).toBe(false);
  });
});

// A reply that can't be used gets the store's own code "1000", whereas a failed request keeps its
// code, here "500". The message is the same for all.
test.each([
  ["html", ["1000", "获取更新列表失败"]],
  ["emptyJson", ["1000", "获取更新列表失败"]],
  ["error", ["500", "获取更新列表失败"]],
] as const)("a store that answers with %s counts as a failure", async (how, heard) => {
  const phone = await startStore();
  phone.services.misbehave({ how, operation: "empCheckUpdate" });
  const installed = [{ id: CANTEEN, version: "0.9", type: AppManager.TYPE_MICRO }];
  // Success and failure both settle the promise, so a wrongly accepted reply fails the comparison
  // instead of running into the time limit.
  const answer = new Promise((done) => {
    inPage(phone, () => AppManager.getUpdateAppList(installed, done, (...reasons) => done(reasons)));
  });
  expect(await answer).toEqual(heard);
});

test("the store tells of newer versions, of the client's own apps only without the filter", async () => {
  const phone = await startStore();
  const portal = { id: "com.quillmere.mobile.portal", version: "3.1.11", type: AppManager.TYPE_MICRO };
  // Makes 3.2.0 the client's newest version, above the 3.1.11 that is reported as installed below.
  await phone.services.fetch(
    new Request("http://phone/services/control/update", {
      method: "POST",
      body: JSON.stringify({ type: "3", ver: "3.2.0" }),
    }),
  );
  const ask = (isFiltered: boolean) =>
    new Promise<AppInfo[]>((done) => {
      const installed = [portal, { id: CANTEEN, version: "0.9", type: AppManager.TYPE_MICRO }];
      inPage(phone, () => AppManager.getUpdateAppList(installed, done, undefined, isFiltered));
    });
  expect((await ask(true)).map(({ appId }) => appId)).toEqual([CANTEEN]);
  expect((await ask(false)).map(({ ver }) => ver)).toEqual(["3.2.0", "1.0.0"]);
});

test("a module of the OA app counts as an app of its own", async () => {
  const phone = await startStore();
  const module = { appid: "com.quillmere.oa.microapp.done", appname: "已办事件", appdesc: "已办事件功能" };
  inPage(phone, () => reportModuleUse(module));
  // The report arrives some time after the call, hence the polling. Further fields may be there,
  // but exactly one record.
  await expect
    .poll(() => phone.services.memory.usage)
    .toMatchObject([{ ...module, version: "1.1.54", apptype: "microapp", usetype: 3, pracct: "uam01" }]);
});
