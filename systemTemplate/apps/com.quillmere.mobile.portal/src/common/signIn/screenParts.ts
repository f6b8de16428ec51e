import { Orv, util } from "#framework";
import { makeMainButton, makeQuietButton } from "#library/looks/buttons";
import { column, type Panel, type Part, picture, row, text, type Widget } from "#library/looks/layout";
import { color, font, rowHeight } from "#library/looks/look";
import { userPreference } from "#library/people/user";

type Label = ReturnType<typeof text>;

/** What the sign-in pages look like: the logo above a column that scrolls when the keyboard takes its room. */
export const makeSignInColumn = (...parts: Part[]): Panel =>
  column(
    { isScrolling: true, padding: [0, 24], hAlign: "center", backgroundColor: color.paper },
    new Orv.Image({ src: "/images/login/logo.png", width: 178, height: 48, marginTop: 32, marginBottom: 16 }),
    ...parts,
  );

/** A line with room for a finger, whose parts stand in its middle. */
const makeLine = (settings: object, ...parts: Part[]) =>
  row({ width: "-2", height: rowHeight.tap, hAlign: "center", ...settings }, ...parts);

/** One thing at each end of a line. */
export const makeEnds = (left: Widget, right: Widget) => row({}, left, row({ height: 1 }), right);

const makeIcon = (src: string, description?: string) => picture(src, 18, { description });

/** A text to tap with its icon before it. */
export const makeLink = (words: string, icon: string, onClick: () => void): Panel =>
  makeLine({ onClick }, makeIcon(icon), text(words, { ...font.note, marginLeft: 8 }));

/** The switch "记住密码", kept under `key`. A new phone remembers, but starts without the password under `passwordKey`. */
export function makeRememberSwitch(key: string, passwordKey: string) {
  const tick = makeIcon("/images/login/save_yes.png");
  const label = text("记住密码", { ...font.note, marginLeft: 8 });
  const panel = makeLine({ onClick: () => set(isOn() ? "NO" : "YES") }, tick, label);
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
    label.setColor(isOn() ? color.ink : color.faint);
  };
  return { panel, show, isOn };
}

export interface BiometricEntry {
  panel: Panel;
  label: Label;
  icon: InstanceType<typeof Orv.Image>;
}

/** The way in without a password: a question mark that explains it, its words and its picture. */
export function makeBiometricEntry(signIn: () => void, explain: () => void): BiometricEntry {
  const help = makeIcon("/images/login/help.png", "指纹/面容登录说明");
  const label = text("使用指纹/面容登录", { ...font.note, marginRight: 8 });
  const icon = makeIcon("/images/login/fingerprint.png");
  const entry = makeLine({ onClick: signIn }, label, icon);
  return {
    panel: makeLine({}, makeLine({ width: rowHeight.tap, onClick: explain }, help), entry),
    label,
    icon,
  };
}

/** Leaves the page as if nothing had been typed. */
export const makeCancelButton = (cancel: () => void) => makeQuietButton("取消", cancel, { marginTop: 12 });

/** The column of a page that binds an account of another system to the one that is signed in. */
export const makeBindingColumn = (heading: string, rows: Widget[], bind: () => void, cancel: () => void) =>
  makeSignInColumn(
    text(heading, { width: "100%", marginTop: 8, marginBottom: 8 }),
    ...rows,
    makeMainButton("绑定", bind, { marginTop: 24 }),
    makeCancelButton(cancel),
  );

export const makeReminder = (words: string) =>
  text(words, { ...font.caption, width: "100%", textlineSpacing: 2, marginTop: 8 });

/** The support lines at the bottom of the page, each with the number that a tap dials. */
export function makeSupportLines(numbers: Record<string, string>): Panel {
  const lines = Object.entries(numbers).map(([name, phone]) =>
    text(`${name}：${phone} `, {
      ...font.caption,
      width: "100%",
      height: 32,
      hAlign: "center",
      vAlign: "middle",
      onClick: () => util.tel(phone),
    }),
  );
  return column({ height: "-1", vAlign: "bottom", padding: [12, 0] }, ...lines);
}
