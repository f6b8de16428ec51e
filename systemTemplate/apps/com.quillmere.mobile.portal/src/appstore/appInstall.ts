import { toast } from "#framework";
import type { AppInfo } from "#library/appstore/appInfo";
import { AppManager } from "#library/appstore/manager";
import { ask } from "#library/looks/dialogs";
import { closeProgressDialog, setProgress, showProgressDialog } from "#library/looks/waiting";
import { failureWords } from "#library/services/requests";

interface Installing {
  text: string;
  apps: AppInfo[];
  onInstalled: (app: AppInfo) => void;
  /**
   * Runs when all have been tried. Who has closed the progress dialog does something else by now: then the apps
   * still come, but `isWatched` is false.
   */
  onEnd?: (isWatched: boolean) => void;
}

/** Installs apps one after the other; one that fails doesn't keep the others back. */
function installInTurn({ text, apps, onInstalled, onEnd }: Installing) {
  const state = { isWatched: true };
  showProgressDialog(text, () => {
    state.isWatched = false;
  });
  const installNext = (index: number) => {
    const app = apps[index];
    if (!app) {
      if (state.isWatched) closeProgressDialog();
      return onEnd?.(state.isWatched);
    }
    AppManager.installApp(
      app,
      () => {
        onInstalled(app);
        installNext(index + 1);
      },
      (code, message) => {
        toast(failureWords(code, message));
        installNext(index + 1);
      },
      (fraction) => {
        if (state.isWatched) setProgress((index + fraction) / apps.length);
      },
    );
  };
  installNext(0);
}

/** Installs an app; `isWatched` tells whether the user still waits for it and wants to go on to it. */
export function installWithProgress(app: AppInfo, onInstalled: (isWatched: boolean) => void) {
  const state = { isInstalled: false };
  installInTurn({
    text: "正在下载安装中...",
    apps: [app],
    onInstalled() {
      state.isInstalled = true;
    },
    onEnd: (isWatched) => state.isInstalled && onInstalled(isWatched),
  });
}

export const updateAllWithProgress = (
  apps: AppInfo[],
  onInstalled: (app: AppInfo) => void,
  onEnd: () => void,
) => installInTurn({ text: "正在更新应用中...", apps, onInstalled, onEnd });

/** What a newer version of an app brings, before it's opened or updated. */
const describeUpdate = ({ name, ver, updateType, updateLog = "" }: AppInfo) =>
  `${name} v${ver} 已发布\n${updateType === "1" ? "需要更新后方可运行" : `新版特性: ${updateLog}`}`;

interface UpdateOffer {
  update: AppInfo;
  /** What the user is told of the update. */
  text?: string;
  install: () => void;
  /** Opens the version that is installed. */
  open: () => void;
}

/** Asks before an app opens that has a newer version; an update that is neither required nor optional isn't asked about. */
export function offerAppUpdate({ update, text = describeUpdate(update), install, open }: UpdateOffer) {
  const isRequired = update.updateType === "1";
  if (!isRequired && update.updateType !== "2") return install();
  const [cancel, onCancel] = isRequired ? ["返回"] : ["跳过更新", open];
  ask({ content: text, sure: "下载更新", cancel, onSure: install, onCancel });
}
