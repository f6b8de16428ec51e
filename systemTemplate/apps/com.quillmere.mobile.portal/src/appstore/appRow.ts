import { column, row, text } from "#library/looks/layout";
import { color, EDGE, font, rowHeight } from "#library/looks/look";
import { makeAppIcon } from "./appIcon.ts";
import { makePill } from "./pill.ts";
import { isNewApp, type StoreApp } from "./storeApps.ts";

const ICON = 56;
const GAP = 12;
/** Where the words of a row begin, and with them the lines between the rows. */
export const APP_WORDS = EDGE + ICON + GAP;

/** What comes next for an app. */
export const actions = { missing: "安装", installed: "打开", outdated: "更新" } as const;

const makeAction = (settings: Parameters<typeof makePill>[0]) =>
  row({ width: "-2", paddingLeft: 8 }, makePill({ width: 52, ...settings }).panel);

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
  return row(
    { minHeight: rowHeight.three, padding: [8, EDGE] },
    row(
      { onClick: showDetails },
      makeAppIcon({ icon: app.icon, isUpdate: isNewApp(app) ? "YES" : "NO" }, ICON),
      column(
        { marginLeft: GAP },
        text(name, { ...line, ...font.body }),
        text(totalcom, { ...line, ...font.caption }),
        text(summary, { ...line, ...font.note }),
      ),
    ),
    state !== "missing" && makeAction({ words: "卸载", wordColor: color.quiet, onClick: uninstall }),
    makeAction({ words: actions[state], onClick: goOn }),
  );
}
