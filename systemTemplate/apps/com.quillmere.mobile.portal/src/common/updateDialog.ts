import type { AppInfo } from "#library/appstore/appInfo";
import { makeDialog, makeMessage } from "#library/dialogParts";
import { font } from "#library/look";

interface Offer {
  update: AppInfo;
  onInstall: () => void;
  /** Missing when the update is required: then it can't be skipped. */
  onSkip?: () => void;
}

/** Offers a newer version; the back key doesn't answer for the user. */
export function offerUpdate({ update, onInstall, onSkip }: Offer) {
  const answers = [{ words: "立即更新", act: onInstall }];
  makeDialog({ canceledOnBackkeyPress: "false" }).show({
    title: "发现新版本",
    message: `澜启通新版本 v${update.ver} 已上线，更新内容如下：`,
    parts: [update.updateLog && makeMessage(update.updateLog, { look: font.note })],
    answers: onSkip ? [{ words: "跳过新版本", kind: "quiet", act: onSkip }, ...answers] : answers,
  });
}
