import { Orv } from "#framework";
import type { AppInfo } from "#library/appstore/appInfo";
import { makeBox, makeButton, makeButtonRow } from "#library/dialogParts";

interface Offer {
  update: AppInfo;
  onInstall: () => void;
  /** Missing when the update is required: then it can't be skipped. */
  onSkip?: () => void;
}

const LETTERS_IN_LINE = 17;
const MOST_LINES = 9;

/** What is new; a long list scrolls. */
function makeLog(text: string) {
  const lines = text.split("\n").map((line) => Math.max(1, Math.ceil(line.length / LETTERS_IN_LINE)));
  const isLong = lines.reduce((sum, count) => sum + count, 0) > MOST_LINES;
  const area = new Orv.Panel({ width: 260, overflow: "y", marginTop: 8, marginBottom: 18 });
  if (isLong) area.setHeight(210);
  area.add(new Orv.Label({ value: text, width: "100%", fontSize: 15, color: "#666666", textlineSpacing: 4 }));
  return area;
}

/** Offers a newer version; the back key doesn't answer for the user. */
export function offerUpdate({ update, onInstall, onSkip }: Offer) {
  const dialog = new Orv.CustomDialog({ canceledOnBackkeyPress: "false" });
  const makeChoice = (text: string, color: "grey" | "green", act: () => void) => {
    const button = makeButton(text, color);
    button.panel.addEvent("onClick", () => {
      dialog.close();
      act();
    });
    return button;
  };
  const choices = [makeChoice("立即更新", "green", onInstall)];
  if (onSkip) choices.unshift(makeChoice("跳过新版本", "grey", onSkip));
  const news = `澜启通新版本 v${update.ver} 已上线，更新内容如下：`;
  dialog.setView(
    makeBox(
      { width: 300, paddingTop: 20 },
      new Orv.Label({ value: "发现新版本", fontSize: 19, fontBold: true }),
      new Orv.Label({ value: news, width: 260, fontSize: 16, marginTop: 14 }),
      makeLog(update.updateLog ?? ""),
      makeButtonRow(280, ...choices),
    ),
  );
  dialog.show();
}
