/*
 * Checks the user's way from the app to the viewer's page in the store, and the settings with
 * which documents open. The tests start from `openBeforeStore`, which puts a prepared answer in
 * place of the store's, then call the viewer's functions inside the page and follow the dialogs by
 * what the person sees and taps.
 */
import { expect, test, vi } from "vitest";
import { openLibraryPage } from "#tests/libraryPage";
import { AppManager } from "../appstore/manager.ts";
import { getWpsParams, installNativeWPS, upgradeNativeWPS, viewerState } from "./officeViewer.ts";

const STORE_ID = "com.tarnoa.mobile.wpsoffice";
/**
 * `preview` is a list written as JSON text. The store page gets it parsed, with the store's
 * address before "/1.png" and the empty entry left empty.
 */
const entry = { appId: STORE_ID, name: "WPS", ver: "12.1", type: "1", preview: '["/1.png",""]' };

/** A page before a store that has one app, the viewer. */
async function openBeforeStore(app: "oa" | "portal", reply: object = { code: 1, data: entry }) {
  const page = await openLibraryPage({ app, stored: { userinfo: '{"userID":"1","userName":"张伟"}' } });
  // Kept before it's replaced, because requests for anything but the viewer's details still go
  // through it.
  const { fetch } = page.services;
  page.services.fetch = async (request) =>
    request.url.includes(`${STORE_ID}/detail`) ? Response.json(reply) : fetch(request);
  return page;
}

test("who has no viewer is led to its page in the store", async () => {
  const { person, run, phone } = await openBeforeStore("oa");
  run(() => installNativeWPS("下载", vi.fn()));
  await person.sees("即将前往内部应用商店下载wps专业版");
  await person.taps("前往");
  await person.isOn("/appstore/appDetailsPage.html");
  const { params } = phone.stack.top!.request as { params: Record<string, unknown> };
  expect(params).toMatchObject({ id: STORE_ID, IOUBtn: "安装" });
  expect(params.preview).toEqual([expect.stringMatching(/^http.+\/1\.png$/), ""]);
});

test("a page with a return of its own finds a mark instead", async () => {
  const { person, run } = await openBeforeStore("oa");
  run(() => {
    // Has to be set before "前往" is tapped: `watchReturn` runs on that tap, and in the OA app it
    // writes the mark only when it finds something other than true.
    viewerState().needCommonOnBack = false;
    installNativeWPS("更新", vi.fn());
  });
  await person.taps("前往");
  expect(run(() => viewerState().needCommonOnBack)).toBe("clickedInstallNativeWPS");
});

test("who declines an update opens the document; a store that fails says so", async () => {
  const { person, run } = await openBeforeStore("portal", { code: 0 });
  const open = vi.fn();
  run(() => installNativeWPS("更新", open));
  await person.taps("取消");
  // Declining runs `open` because the action is "更新"; with "下载" there would be no `onCancel`.
  expect(open).toHaveBeenCalledTimes(1);
  run(() => installNativeWPS("更新", open));
  await person.taps("前往");
  await person.sees("打开应用商店失败，请稍后再试");
});

test("only a viewer from the store is offered a newer version", async () => {
  const { run, answers } = await openBeforeStore("portal");
  const ask = () => answers((on) => upgradeNativeWPS(on("newer"), on("as it is")));
  // With no installed viewer found, the second function is called at once and no update list is
  // requested.
  expect(await ask()).toEqual(["as it is"]);
  run(() => AppManager.initTable(true, [{ ...entry, id: STORE_ID }]));
  expect(await ask()).toEqual(["as it is"]);
});

test.each([
  ["oa", "YozoOffice"],
  ["portal", undefined],
] as const)("documents opened in the app %s carry the user's name", async (app, openFileType) => {
  const { run } = await openBeforeStore(app);
  const params = run(() => getWpsParams("ReadOnly")) as Record<string, unknown>;
  expect(params).toMatchObject({ waterMarkText: "张伟", copyEnable: false, openMode: "ReadOnly" });
  expect(params.openFileType).toBe(openFileType);
});
