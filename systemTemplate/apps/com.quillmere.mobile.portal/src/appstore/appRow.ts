import { column, type Panel, row, text } from "#library/layout";
import { color, EDGE, font, rowHeight } from "#library/look";
import { makeAppIcon } from "./appIcon.ts";
import { isNewApp, type StoreApp } from "./storeApps.ts";

const actions = { missing: "安装", installed: "打开", outdated: "更新" } as const;

/** A pill with room for a finger around it. */
const makeAction = (words: string, wordColor: string, onClick: () => void): Panel =>
  row(
    { width: "-2", height: rowHeight.tap, marginLeft: 8, onClick },
    row(
      { width: 52, height: 28, hAlign: "center", borderColor: wordColor, cornerRadius: 14 },
      text(words, { ...font.note, color: wordColor }),
    ),
  );

interface Choices {
  /** Installs, updates or opens the app, whatever comes next for it. */
  goOn: () => void;
  uninstall: () => void;
  showDetails: () => void;
}

/** An app of the store with what can be done with it. */
export function makeAppRow(app: StoreApp, { goOn, uninstall, showDetails }: Choices) {
  const { name, summary = "", totalcom = "", state } = app;
  const line = { width: "100%", singleLine: true, marginTop: 2 };
  const look = { minHeight: rowHeight.three, padding: [8, EDGE], backgroundColor: color.paper } as const;
  return row(
    { ...look, marginBottom: 1 },
    row(
      { onClick: showDetails },
      makeAppIcon({ icon: app.icon, isUpdate: isNewApp(app) ? "YES" : "NO" }, 56),
      column(
        { marginLeft: 12 },
        text(name, { ...line, ...font.body }),
        text(totalcom, { ...line, ...font.caption }),
        text(summary, { ...line, ...font.note }),
      ),
    ),
    state !== "missing" && makeAction("卸载", color.quiet, uninstall),
    makeAction(actions[state], color.green, goOn),
  );
}
