import { AppManager } from "#library/appstore/manager";
import type { OpenedApp } from "#library/appstore/opening";
import { diyAlert } from "#library/dialogs";

export const openStoreApp = (app: OpenedApp) =>
  AppManager.openApp(app, undefined, () => diyAlert("打开应用失败"));
