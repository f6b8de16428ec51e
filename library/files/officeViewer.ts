import { log, Orv, perPage, toast, util } from "#framework";
import type { AppInfo } from "../appstore/appInfo.ts";
import { AppManager } from "../appstore/manager.ts";
import { ask } from "../looks/dialogs.ts";
import { openPortalPage } from "../pages.ts";
import { readOaUser } from "../people/user.ts";
import { OA_APP, profile } from "../profile.ts";

/** The WPS viewer in the inner app store, and the program that it installs. */
const STORE_ID = "com.tarnoa.mobile.wpsoffice";
const PACKAGE = "com.kingsoft.moffice_pro";

type Action = () => void;

const isOaPage = () => profile().name === "oa";

/** How a document is opened: read-only or for editing, always with the user's name over it and nothing to copy. */
export function getWpsParams(
  openMode: "ReadOnly" | "EditMode",
  userName: string = readOaUser()?.userName ?? "",
) {
  return {
    userName,
    waterMarkText: userName,
    waterMarkColor: "#19888888",
    waterMarkColorAlpha: "0.1",
    copyEnable: false,
    pasteEnable: false,
    screenCapture: false,
    openMode,
    ...(isOaPage() ? { reviseStatus: "1", openFileType: "YozoOffice" } : {}),
  };
}

export const isWPSInstalled = (): boolean => Boolean(util.isAppInstalled(PACKAGE));
/** Whether the viewer came from the inner store; one from elsewhere is never offered an update. */
export const isWPSLocalInstalled = () => AppManager.localAppInstalled(STORE_ID);
export const getWPSDetail = () => AppManager.getInstalledAppDetails(STORE_ID);
export const bindWPSService = () => util.bindWPSService();

/** Above 0 when the first version is newer. Parts are compared by length, then by value, then by their number. */
export function compareVer(first: string, second: string): number {
  const [one, other] = [first.split("."), second.split(".")];
  for (let index = 0; index < Math.min(one.length, other.length); index++) {
    const difference =
      one[index].length - other[index].length ||
      Number.parseInt(one[index], 10) - Number.parseInt(other[index], 10);
    if (difference !== 0) return difference;
  }
  return one.length - other.length;
}

/** What the store's page offers to do with an app of this version. */
export function filterWPSact(id: string, version: string): "安装" | "更新" {
  const installed = AppManager.getInstalledAppDetails(id);
  return installed && compareVer(version, installed.ver) > 0 ? "更新" : "安装";
}

/** Asks the store for a newer viewer; an answer that doesn't come counts as none. */
export function upgradeNativeWPS(needFn: Action, noNeedFn: Action) {
  const installed = getWPSDetail();
  if (!installed) return noNeedFn();
  const asked = [{ id: installed.appId, version: String(installed.ver), type: AppManager.TYPE_ANDROID }];
  AppManager.getUpdateAppList(
    asked,
    (updates) => (updates.length > 0 ? needFn() : noNeedFn()),
    (code, message) => {
      log("viewer", `${code} ${message}`);
      noNeedFn();
    },
  );
}

/**
 * True while the open page leaves its return from the store to `installNativeWPS`. A page with an "onBack" of
 * its own sets it to false, and then finds "clickedInstallNativeWPS" in it when it comes back from the store.
 */
export const viewerState = perPage((): { needCommonOnBack: boolean | "clickedInstallNativeWPS" } => ({
  needCommonOnBack: true,
}));

/** Offers the way to the viewer's page in the store. Who declines an update opens the document with what there is. */
export function installNativeWPS(action: "下载" | "更新", fn: Action) {
  ask({
    content: `即将前往内部应用商店${action}wps专业版`,
    sure: "前往",
    onSure: () => {
      watchReturn();
      AppManager.getAppDetails({ appId: STORE_ID }, openStorePage, (code, message) => {
        log("viewer", `${code} ${message}`);
        toast("打开应用商店失败，请稍后再试");
      });
    },
    onCancel: action === "更新" ? fn : undefined,
  });
}

function watchReturn() {
  if (isOaPage() && viewerState().needCommonOnBack !== true) {
    viewerState().needCommonOnBack = "clickedInstallNativeWPS";
    return;
  }
  Orv.page.addEvent("onBack", () => {
    if (isOaPage()) Orv.setCurrentAppId(OA_APP);
    if (isWPSInstalled()) bindWPSService();
  });
}

function openStorePage(app: AppInfo) {
  const pictures: string[] = util.stringToJson(app.preview) || [];
  openPortalPage("/appstore/appDetailsPage.html", {
    ...app,
    id: app.appId,
    IOUBtn: filterWPSact(app.appId, app.ver),
    oldAppType: "",
    preview: pictures.map((path) => path && AppManager.APPSTOREURL + path),
  });
}
