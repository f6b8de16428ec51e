import { Orv } from "#framework";
import * as appInfo from "./appInfo.ts";
import { APPSPATH, installApp, uninstallApp } from "./installing.ts";
import { openApp } from "./opening.ts";
import * as registry from "./registry.ts";
import * as storeService from "./storeService.ts";

/** The micro-app store as pages use it: the apps on this phone, the store's service, installing and opening. */
export const AppManager = {
  APPSPATH,
  DEVICE_TYPE: storeService.DEVICE_TYPE,
  TYPE_ANDROID: appInfo.TYPE_ANDROID,
  TYPE_IOS: appInfo.TYPE_IOS,
  TYPE_MICRO: appInfo.TYPE_MICRO,
  TYPE_HTML5: appInfo.TYPE_HTML5,
  hiddenAppIds: appInfo.hiddenAppIds,
  filterApp: appInfo.filterApp,
  /** Comes before the preview pictures' paths in a detail record. */
  get APPSTOREURL() {
    return Orv.getClientConfig().APPSTOREURL;
  },
  /** Where the client itself can be downloaded. */
  get QRCODE() {
    return `${AppManager.APPSTOREURL}/appstore-page/down.html?appId=${Orv.getClientConfig().entryAppId}&type=2`;
  },
  get COMMON() {
    return storeService.storeBase();
  },
  get USERID() {
    return storeService.readStoreUser();
  },

  initTable: registry.initTable,
  insertTable: registry.insertTable,
  deleteTable: registry.deleteTable,
  searchTable: registry.searchTable,
  getInstalledAppList: registry.getInstalledAppList,
  getInstalledAppDetails: registry.getInstalledAppDetails,
  localAppInstalled: registry.localAppInstalled,

  getAppList: storeService.getAppList,
  getUpdateAppList: storeService.getUpdateAppList,
  getAppDetails: storeService.getAppDetails,
  getAppComments: storeService.getAppComments,
  saveAppComment: storeService.saveAppComment,

  installApp,
  uninstallApp,
  openApp,
};
