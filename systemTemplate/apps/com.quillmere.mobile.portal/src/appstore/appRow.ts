import { Orv } from "#framework";
import { fill, type Panel } from "#library/layout";
import { makeAppIcon } from "./appIcon.ts";
import { isNewApp, type StoreApp } from "./storeApps.ts";

const [BLUE, GREEN, GREY] = ["#2F7BD9", "#0C8760", "#767676"];

const actions = {
  missing: { text: "安装", color: BLUE },
  installed: { text: "打开", color: GREEN },
  outdated: { text: "更新", color: BLUE },
} as const;

function makeAction(text: string, color: string, onClick: () => void): Panel {
  const button = new Orv.Panel({
    width: 50,
    height: 28,
    hAlign: "center",
    vAlign: "middle",
    borderColor: color,
    cornerRadius: 14,
    marginLeft: 8,
  });
  button.add(new Orv.Label({ value: text, color, fontSize: 14 }));
  button.addEvent("onClick", onClick);
  return button;
}

interface Choices {
  /** Installs, updates or opens the app, whatever comes next for it. */
  goOn: () => void;
  uninstall: () => void;
  showDetails: () => void;
}

/** An app of the store with what can be done with it. */
export function makeAppRow(app: StoreApp, { goOn, uninstall, showDetails }: Choices) {
  const { name, summary = "", totalcom = "", state } = app;
  const line = { width: "100%", singleLine: true, marginTop: 1, marginBottom: 1 };
  const texts = fill(new Orv.Panel({ layout: "VBox", width: "100%", marginLeft: 12 }), [
    new Orv.Label({ ...line, value: name, fontSize: 16 }),
    new Orv.Label({ ...line, value: totalcom, fontSize: 12, color: "#767676" }),
    new Orv.Label({ ...line, value: summary, fontSize: 13, color: "#666666" }),
  ]);
  const about = fill(new Orv.Panel({ width: "100%", height: "100%", vAlign: "middle" }), [
    makeAppIcon({ icon: app.icon, isUpdate: isNewApp(app) ? "YES" : "NO" }, 56),
    texts,
  ]);
  about.addEvent("onClick", showDetails);
  const { text, color } = actions[state];
  const buttons = [makeAction(text, color, goOn)];
  if (state !== "missing") buttons.unshift(makeAction("卸载", GREY, uninstall));
  const row = new Orv.Panel({
    width: "100%",
    height: 84,
    vAlign: "middle",
    paddingLeft: 12,
    paddingRight: 12,
    backgroundColor: "#FFFFFF",
  });
  row.setMarginBottom(1);
  return fill(row, [about, ...buttons]);
}
