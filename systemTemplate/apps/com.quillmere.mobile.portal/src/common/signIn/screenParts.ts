import { Orv, util } from "#framework";
import { fill, type Panel } from "#library/layout";
import { userPreference } from "#library/user";

type Widget = InstanceType<typeof Orv.View>;
type Label = InstanceType<typeof Orv.Label>;

const DARK = "#333333";
const GREY = "#666666";
const LIGHT = "#999999";

/** What the sign-in pages look like: the logo above a column that scrolls when the keyboard takes its room. */
export function makeSignInColumn(...parts: Widget[]): Panel {
  const column = new Orv.Panel({
    layout: "VBox",
    width: "100%",
    height: "-1",
    paddingLeft: 24,
    paddingRight: 24,
    hAlign: "center",
    overflow: "y",
    scrollBarStyle: "hidden",
    backgroundColor: "#FFFFFF",
  });
  const logo = { src: "/images/login/logo.png", width: 178, height: 48, marginTop: 32, marginBottom: 16 };
  return fill(column, [new Orv.Image(logo), ...parts]);
}

/** A line with room for a finger, whose parts stand in its middle. */
const makeLine = (...parts: Widget[]) =>
  fill(new Orv.Panel({ height: 40, hAlign: "center", vAlign: "middle" }), parts);

/** One thing at each end of a line. */
export const makeEnds = (left: Widget, right: Widget) =>
  fill(new Orv.Panel({ width: "100%", vAlign: "middle" }), [left, new Orv.Panel({ width: "100%" }), right]);

const makeIcon = (src: string, description?: string) =>
  new Orv.Image({ src, description, width: 18, height: 18 });

/** A text to tap with its icon before it. */
export function makeLink(text: string, icon: string, act: () => void): Panel {
  const label = new Orv.Label({ value: text, fontSize: 14, color: GREY, marginLeft: 6 });
  const link = makeLine(makeIcon(icon), label);
  link.addEvent("onClick", act);
  return link;
}

/** The switch "记住密码", kept under `key`. A new phone remembers, but starts without the password under `passwordKey`. */
export function makeRememberSwitch(key: string, passwordKey: string) {
  const tick = makeIcon("/images/login/save_yes.png");
  const label = new Orv.Label({ value: "记住密码", fontSize: 14, marginLeft: 6 });
  const panel = makeLine(tick, label);
  const store = userPreference();
  const isOn = () => store.get(key) === "YES";
  const set = (choice: "YES" | "NO") => {
    store.put(key, choice);
    show();
  };
  const show = () => {
    if (!store.get(key)) {
      store.put(passwordKey, "");
      return set("YES");
    }
    tick.setSrc(isOn() ? "/images/login/save_yes.png" : "/images/login/save_no.png");
    label.setColor(isOn() ? DARK : LIGHT);
  };
  panel.addEvent("onClick", () => set(isOn() ? "NO" : "YES"));
  return { panel, show, isOn };
}

export interface BiometricEntry {
  panel: Panel;
  label: Label;
  icon: InstanceType<typeof Orv.Image>;
}

/** The way in without a password: a question mark that explains it, its words and its picture. */
export function makeBiometricEntry(signIn: () => void, explain: () => void): BiometricEntry {
  const help = makeLine(makeIcon("/images/login/help.png", "指纹/面容登录说明"));
  help.setWidth(40);
  help.addEvent("onClick", explain);
  const label = new Orv.Label({ value: "使用指纹/面容登录", fontSize: 14, color: GREY, marginRight: 6 });
  const icon = makeIcon("/images/login/fingerprint.png");
  const entry = makeLine(label, icon);
  entry.addEvent("onClick", signIn);
  return { panel: makeLine(help, entry), label, icon };
}

/** The page's main button. */
export function makeMainButton(value: string, act: () => void) {
  const look = { class: "orv-button-common", width: "100%", fontSize: 18, marginTop: 8, isMain: true };
  const button = new Orv.Button({ ...look, value });
  button.addEvent("onClick", act);
  return button;
}

/** Leaves the page as if nothing had been typed. */
export function makeCancelButton(cancel: () => void) {
  const look = { class: "orv-button-gray", width: "100%", fontSize: 18, marginTop: 12 };
  const button = new Orv.Button({ ...look, value: "取消" });
  button.setColor(GREY);
  button.addEvent("onClick", cancel);
  return button;
}

/** The column of a page that binds an account of another system to the one that is signed in. */
export function makeBindingColumn(heading: string, rows: Widget[], bind: () => void, cancel: () => void) {
  const bindButton = makeMainButton("绑定", bind);
  bindButton.setMarginTop(24);
  const title = new Orv.Label({ value: heading, width: "100%", fontSize: 16, marginTop: 8, marginBottom: 8 });
  return makeSignInColumn(title, ...rows, bindButton, makeCancelButton(cancel));
}

export const makeReminder = (value: string) =>
  new Orv.Label({ value, width: "100%", fontSize: 12, color: GREY, textlineSpacing: 2, marginTop: 8 });

/** The support lines at the bottom of the page, each with the number that a tap dials. */
export function makeSupportLines(numbers: Record<string, string>): Panel {
  const lines = Object.entries(numbers).map(([name, phone]) => {
    const line = new Orv.Label({
      value: `${name}：${phone} `,
      width: "100%",
      height: 28,
      fontSize: 12,
      color: GREY,
      hAlign: "center",
      vAlign: "middle",
    });
    line.addEvent("onClick", () => util.tel(phone));
    return line;
  });
  const look = { layout: "VBox", width: "100%", height: "-1", vAlign: "bottom" } as const;
  return fill(new Orv.Panel({ ...look, paddingTop: 12, paddingBottom: 12 }), lines);
}
