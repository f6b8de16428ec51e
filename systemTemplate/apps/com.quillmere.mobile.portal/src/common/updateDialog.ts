import type { AppInfo } from "#library/appstore/appInfo";
import { type Answer, makeDialog } from "#library/looks/dialogParts";

interface Offer {
  update: AppInfo;
  onInstall: () => void;
  /** Missing when the update is required: then it can't be skipped. */
  onSkip?: () => void;
}

/** Offers a newer version; the back key doesn't answer for the user. */
export function offerUpdate({ update: { ver, updateLog = "" }, onInstall, onSkip }: Offer) {
  const install: Answer = { words: "立即更新", act: onInstall };
  makeDialog({ canceledOnBackkeyPress: "false" }).show({
    title: "发现新版本",
    message: `澜启通新版本 v${ver} 已上线，更新内容如下：\n${updateLog}`,
    answers: onSkip ? [{ words: "跳过新版本", kind: "quiet", act: onSkip }, install] : [install],
  });
}
