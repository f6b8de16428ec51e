import type { AppInfo } from "#library/appstore/appInfo";
import { AppManager } from "#library/appstore/manager";
import type { OpenedApp } from "#library/appstore/opening";
import { diyAlert } from "#library/looks/dialogs";

/** Opens the version that the phone has, which the store's record may be ahead of. */
export const openInstalledApp = (app: AppInfo) =>
  openStoreApp(AppManager.getInstalledAppDetails(app.appId) ?? app);

export const openStoreApp = (app: OpenedApp) =>
  AppManager.openApp(app, undefined, () => diyAlert("打开应用失败"));
