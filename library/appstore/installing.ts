/*
 * Puts apps on the phone and takes them off, keeping the registry and the usage statistics in
 * step. `installApp` picks an installer by the app's type; once that reports success, the record
 * is written, the use is reported and the caller is told, in this order. Types that come as a
 * package are downloaded first, and the Wi-Fi preference can end an installation before its
 * installer starts.
 */
import { Orv, util } from "#framework";
import { downloadFile } from "../files/download.ts";
import { ask } from "../looks/dialogs.ts";
import { openPortalPage } from "../pages.ts";
import { userPreference } from "../people/user.ts";
import { OA_APP } from "../profile.ts";
import { type AppInfo, TYPE_ANDROID, TYPE_HTML5, TYPE_IOS, TYPE_MICRO } from "./appInfo.ts";
import { deleteTable, insertTable } from "./registry.ts";
import { type OnStoreFailure, REFUSED } from "./storeService.ts";
import { statisMicappInfo, useTypes } from "./usageEvents.ts";

/** Downloaded packages. */
export const APPSPATH = "sd://com.quillmere.mobile.portal/appstore/";

interface Outcome {
  success: () => void;
  failure: () => void;
  progress: (fraction: number) => void;
}

/** How apps of each type get onto the phone. */
const installers: Record<string, (app: AppInfo, outcome: Outcome) => void> = {
  // Nothing to fetch: a web app is installed by its record alone.
  [TYPE_HTML5]: (_app, { success }) => success(),
  [TYPE_IOS](app, { success }) {
    util.browser(encodeURI(app.instURL ?? ""));
    success();
  },
  [TYPE_MICRO](app, outcome) {
    fetchPackage(app, "microapp.zip", outcome, (file) => {
      const { appId, sha256 = "" } = app;
      // Answers at once, unlike the native installer below, which reports through callbacks.
      if (Orv.Portal.install(file, { appId, sha256 })) outcome.success();
      else outcome.failure();
    });
  },
  [TYPE_ANDROID](app, outcome) {
    fetchPackage(app, "android.apk", outcome, (file) => {
      util.installNativeApp(file, outcome.success, outcome.failure);
    });
  },
};

/** The download is the first half of the way. */
function fetchPackage(app: AppInfo, name: string, outcome: Outcome, onSuccess: (file: string) => void) {
  downloadFile({
    url: app.instURL ?? "",
    path: `${APPSPATH}/${app.appId}/${app.ver}/${name}`,
    // A download that is 0.8 done is told as 0.4, and a complete one as 0.5.
    onProgress: (fraction) => outcome.progress(fraction / 2),
    onSuccess,
    onFailure: outcome.failure,
  });
}

/**
 * Installs or updates an app. It counts as installed only when the phone has taken it; `row` is the caller's
 * own value and comes back with each progress.
 */
export function installApp<Row = undefined>(
  app: AppInfo,
  success?: () => void,
  failure?: OnStoreFailure,
  progress?: (fraction: number, app: AppInfo, row?: Row) => void,
  row?: Row,
) {
  const fail = () => failure?.(REFUSED, "安装应用失败");
  // An unknown type is refused here, before the user could be asked about Wi-Fi.
  const install = installers[app.type];
  if (!install) return fail();
  if (mustWaitForWifi()) return askForWifi(fail);
  install(app, {
    success() {
      // Without a record the app wouldn't be listed as installed, so a failed write counts as a
      // failed installation.
      if (!insertTable(app)) return fail();
      if (app.appId !== OA_APP) statisMicappInfo(app, useTypes.install);
      success?.();
    },
    failure: fail,
    progress: (fraction) => progress?.(fraction, app, row),
  });
}

/**
 * Without any network this is false: the installer runs, and its download has to report the
 * failure.
 */
const mustWaitForWifi = () =>
  userPreference().get("isonlywifi") === "YES" && util.isNetworkAvailable() && !util.isWifi();

function askForWifi(fail: () => void) {
  const openSettings = () => {
    // The installation isn't resumed after a visit to the settings, so the caller hears of its end
    // first.
    fail();
    openPortalPage("/me/downSettingPage.html");
  };
  ask({ content: "只允许在WiFi环境下载，是否进入下载设置", onSure: openSettings, onCancel: fail });
}

/** Apps of the phone itself stay; only their record goes. */
export function uninstallApp(app: AppInfo, success?: () => void, failure?: OnStoreFailure) {
  // Only a micro app has to be removed by the phone first; if that fails, its record stays. An
  // unknown type is refused with its record untouched.
  const isRemoved = app.type in installers && (app.type !== TYPE_MICRO || Orv.Portal.uninstall(app.appId));
  if (!isRemoved || !deleteTable(app)) return failure?.(REFUSED, "卸载失败");
  statisMicappInfo(app, useTypes.uninstall);
  success?.();
}
