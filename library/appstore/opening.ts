import { Orv, util } from "#framework";
import { openPortalPage } from "../pages.ts";
import { readLoginType } from "../people/user.ts";
import { PORTAL_APP } from "../profile.ts";
import { type AppInfo, TYPE_ANDROID, TYPE_HTML5, TYPE_MICRO } from "./appInfo.ts";
import { type OnStoreFailure, REFUSED } from "./storeService.ts";
import { statisMicappInfo, useTypes } from "./usageEvents.ts";

/** The workbench's last tile, which leads to the store. */
export const TYPE_MORE = "moreapps";

/** What is opened: an installed app, one of the store's records, or a tile that only has a type. */
export type OpenedApp = Pick<AppInfo, "name" | "type"> & Partial<AppInfo>;

export function openApp(app: OpenedApp, success?: () => void, failure?: OnStoreFailure) {
  if (app.type === TYPE_MORE) return openPortalPage("/appstore/appListPage.html", { params: "mainPage" });
  const open = openers[app.type];
  if (!open?.(app)) return failure?.(REFUSED, "打开失败");
  statisMicappInfo(app, useTypes.open);
  // Another program takes the screen then, so nobody is told.
  if (app.type !== TYPE_ANDROID) success?.();
}

/** How apps of each type are opened; false when that can't be done. */
const openers: Record<string, (app: OpenedApp) => boolean> = {
  [TYPE_MICRO]: openMicroApp,
  [TYPE_HTML5](app) {
    openPortalPage("/appstore/openHtmlPage.html", JSON.stringify(app));
    return true;
  },
  [TYPE_ANDROID]({ packageName = "", activityName, openParams = "" }) {
    util.openInstalledNativeApp(packageName, activityName, openParams);
    return true;
  },
};

/** An app that isn't installed after all leaves the portal the current one. */
function openMicroApp({ appId, id, openParams = "" }: OpenedApp) {
  const config = Orv.getAppConfig(appId || id);
  Orv.setCurrentAppId(config?.appId ?? PORTAL_APP);
  if (!config) return false;
  const params = { currentLoginType: readLoginType(), openParams };
  Orv.page.goTo(config.homepage, JSON.stringify(params), false);
  return true;
}
