import { toast } from "#framework";
import type { AppInfo } from "#library/appstore/appInfo";
import { AppManager } from "#library/appstore/manager";
import { diyConfirm } from "#library/dialogs";
import { closeProgressDialog, setProgress, showProgressDialog } from "#library/waiting";

const NETWORK_FAILURES = ["0", "403"];

/**
 * Installs an app of the store while the user watches. Who has closed the progress dialog does something else by
 * now, so `isWatched` tells whether to go on to the app.
 */
export function installWithProgress(app: AppInfo, onInstalled: (isWatched: boolean) => void) {
  let isWatched = true;
  showProgressDialog("正在下载安装中...", () => {
    isWatched = false;
  });
  const close = () => {
    if (isWatched) closeProgressDialog();
  };
  AppManager.installApp(
    app,
    () => {
      close();
      onInstalled(isWatched);
    },
    (code, message) => {
      close();
      toast(NETWORK_FAILURES.includes(String(code)) ? "请求超时" : message);
    },
    (fraction) => {
      if (isWatched) setProgress(fraction);
    },
  );
}

interface UpdateOffer {
  update: AppInfo;
  /** What the user is told of the update. */
  text: string;
  install: () => void;
  /** Opens the version that is installed. */
  open: () => void;
}

/** Asks before an app opens that has a newer version; an update that is neither required nor optional isn't asked about. */
export function offerAppUpdate({ update, text, install, open }: UpdateOffer) {
  const isRequired = update.updateType === "1";
  if (!isRequired && update.updateType !== "2") return install();
  const question = { content: text, cancelTips: isRequired ? "返回" : "跳过更新", sureTips: "下载更新" };
  diyConfirm(question, isRequired ? () => {} : open, install);
}
