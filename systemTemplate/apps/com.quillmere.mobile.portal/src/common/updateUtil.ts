import { log, Orv, setTimeout, system, util } from "#framework";
import { type AppInfo, TYPE_ANDROID, TYPE_MICRO } from "#library/appstore/appInfo";
import { AppManager } from "#library/appstore/manager";
import { downloadFile } from "#library/files/download";
import { UPDATEPATH } from "#library/files/files";
import { diyAlert, diyAlertWithTitle } from "#library/looks/dialogs";
import { closeProgressDialog, setProgress, showProgressDialog } from "#library/looks/waiting";
import { portalConst } from "#library/services/usageLog";
import { offerUpdate } from "./updateDialog.ts";

/** What came of looking for a newer version of the portal. */
export const updateResults = { installed: 1, none: 3, failed: 4, skipped: 5 } as const;
type Report = (result: (typeof updateResults)[keyof typeof updateResults]) => void;

const { PORLTAL_ID, PORLTAL_HOYPATCHID, PORLTAL_VERSION } = portalConst;

/** Of the pages, a patch may have brought a newer version than the client's. */
const readPagesVersion = () => Orv.Portal.getAppConfig(PORLTAL_HOYPATCHID)?.appVersion || PORLTAL_VERSION;

/**
 * Offers a newer client or, without one, newer pages, and installs what the user takes. Nothing is reported
 * when that ends the app: after a new client, and when a download failed that the user had asked for.
 * `onOffer` runs when the user is about to be asked. The store has so many seconds to answer.
 */
export function clientUpdate(report: Report, onOffer: () => void = () => {}, timeout?: number) {
  const installed = [
    { id: PORLTAL_ID, version: PORLTAL_VERSION, type: TYPE_ANDROID },
    { id: PORLTAL_ID, version: readPagesVersion(), type: TYPE_MICRO },
  ];
  const choose = (updates: AppInfo[]) => {
    const client = updates.find(({ type }) => String(type) === TYPE_ANDROID);
    const pages = updates.find(
      ({ type, appId }) => String(type) === TYPE_MICRO && appId === PORLTAL_HOYPATCHID,
    );
    if (client || (pages && !isSilent(pages))) onOffer();
    if (client) offerClient(client, report);
    else if (pages) offerPages(pages, report);
    else report(updateResults.none);
  };
  AppManager.getUpdateAppList(installed, choose, () => report(updateResults.failed), false, timeout);
}

const REQUIRED = "1";
const OPTIONAL = "2";
const isSilent = ({ updateType }: AppInfo) => ![REQUIRED, OPTIONAL].includes(String(updateType));

function offerClient(update: AppInfo, report: Report) {
  const skip = () => report(updateResults.skipped);
  offerUpdate({
    update,
    onInstall: () => installClient(update),
    onSkip: String(update.updateType) === REQUIRED ? undefined : skip,
  });
}

function offerPages(update: AppInfo, report: Report) {
  const updateType = String(update.updateType);
  const finish = () => report(updateResults.installed);
  if (isSilent(update)) return installPages(update, finish, () => report(updateResults.failed));
  const end = (act: () => void) => () => {
    closeProgressDialog();
    act();
  };
  offerUpdate({
    update,
    onInstall() {
      showProgressDialog("正在更新...");
      installPages(update, end(finish), end(endAfterFailure), setProgress);
    },
    onSkip: updateType === OPTIONAL ? () => report(updateResults.skipped) : undefined,
  });
}

/** The store's words become a file name, which must not lead out of its folder. */
const fileFor = (name: string) => UPDATEPATH + name.replace(/[\\/]/g, "_");

function installPages(
  { appId, name, ver, instURL = "", sha256 = "" }: AppInfo,
  onSuccess: () => void,
  onFailure: () => void,
  onProgress?: (fraction: number) => void,
) {
  downloadFile({
    url: instURL,
    path: fileFor(`${name}_v${ver}.zip`),
    onProgress,
    onSuccess: (file) => (Orv.Portal.install(file, { appId, sha256 }) ? onSuccess() : onFailure()),
    onFailure,
  });
}

function installClient({ ver, instURL = "" }: AppInfo) {
  showProgressDialog("正在更新...");
  const askToReinstall = () => {
    offerDownloadPage("当前版本需要重新安装以完成更新，即将前往澄岭移动应用商店进行下载");
  };
  downloadFile({
    url: instURL,
    path: fileFor(`澜启通_v${ver}.apk`),
    onProgress: setProgress,
    // The system's installer now lies over the app and ends it.
    onSuccess: (file) => util.install(file, () => log("update", "installing"), askToReinstall),
    onFailure: (_code, answer) => explainFailure(answer),
  });
}

/** Without the permission to store files, the phone asks for it and tells the user's answer. */
function explainFailure(answer: unknown) {
  closeProgressDialog();
  if (util.hasStoragePermission())
    return offerDownloadPage("应用下载失败，请前往澄岭移动应用商店进行下载", endAfterFailure);
  if (answer === "onPositive") Orv.page.addEvent("onForceground", () => setTimeout(system.exit, 500));
  else endAfterFailure();
}

function offerDownloadPage(text: string, onOpened?: () => void) {
  diyAlertWithTitle("更新提示", text, () => {
    util.browser(AppManager.QRCODE);
    onOpened?.();
  });
}

/** The app ends when the user has read why. */
const endAfterFailure = () => diyAlert("更新失败", system.exit);
