import { clearInterval, Orv, setInterval } from "#framework";
import { fill, type Panel } from "#library/layout";

type Widget = InstanceType<typeof Orv.View>;
export type Input = InstanceType<typeof Orv.Text>;

interface InputRow {
  row: Panel;
  input: Input;
}

interface RowSettings {
  /** The hint of the empty input. */
  emptyText: string;
  /** Stands before the input. */
  icon?: string;
  inputType?: "all" | "number" | "password";
  isCode?: boolean;
}

const HEIGHT = 48;
const LINK = "#2272B5";
const GREY = "#999999";

/** A line of a sign-in form: an input with an icon before it and its controls at the end, above a thin rule. */
export function makeInputRow({ icon, ...settings }: RowSettings, ...controls: Widget[]): InputRow {
  const look = { width: "100%", height: "100%", fontSize: 16, backgroundColor: "#FFFFFF" };
  const input = new Orv.Text({ ...look, ...settings });
  const line = new Orv.Panel({ width: "100%", height: HEIGHT - 1, vAlign: "middle" });
  if (icon) line.add(new Orv.Image({ src: icon, width: 20, height: 20, marginRight: 12 }));
  fill(line, [input, ...controls]);
  const rule = new Orv.Panel({ width: "100%", height: 1, backgroundColor: "#E0E0E0" });
  return { row: fill(new Orv.Panel({ layout: "VBox", width: "100%" }), [line, rule]), input };
}

/** A small picture at the end of a row, with room for a finger around it. */
function makeMark(src: string, size: number, description: string) {
  const picture = new Orv.Image({ src, width: size, height: size });
  const look = { width: 40, height: "100%", hAlign: "right", vAlign: "middle" } as const;
  return { picture, mark: fill(new Orv.Panel({ ...look, description }), [picture]) };
}

/** The row of a sign-in name: a cross empties it. `onChange` of its input is taken. */
export function makeNameRow(emptyText: string): InputRow {
  const { mark } = makeMark("/images/appstore/cancle.png", 16, "清空");
  const made = makeInputRow({ emptyText, icon: "/images/login/user.png" }, mark);
  mark.setVisibility(false);
  mark.addEvent("onClick", () => made.input.setValue(""));
  made.input.addEvent("onChange", (_former: string, text: string) => mark.setVisibility(text !== ""));
  return made;
}

/** The row of a password: an eye shows and hides what is typed. */
export function makePasswordRow(emptyText: string): InputRow {
  const { mark, picture } = makeMark("/images/login/invisible.png", 20, "显示或隐藏密码");
  const made = makeInputRow({ emptyText, icon: "/images/login/lock.png", inputType: "password" }, mark);
  mark.addEvent("onClick", () => {
    const isMasked = made.input.getInputType() === "password";
    made.input.setInputType(isMasked ? "all" : "password");
    picture.setSrc(isMasked ? "/images/login/visible.png" : "/images/login/invisible.png");
  });
  return made;
}

const CODE_WORDS = "获取验证码";
const sayWait = (left: number) => `等待${left}秒`;

/** The link that asks for an SMS code. While it counts down it takes no taps. */
export function makeCodeButton(askForCode: () => void) {
  const look = { height: "100%", paddingLeft: 12, vAlign: "middle", fontSize: 15, singleLine: true } as const;
  const label = new Orv.Label({ ...look, value: CODE_WORDS, color: LINK });
  label.addEvent("onClick", askForCode);
  const state = { timer: 0, left: 0 };
  const show = (text: string, isReady: boolean) => {
    label.setValue(text);
    label.setColor(isReady ? LINK : GREY);
    label.setDisabled(!isReady);
  };
  const countDown = (seconds = 60, say = sayWait) => {
    clearInterval(state.timer);
    state.left = seconds;
    show(say(seconds), false);
    state.timer = setInterval(() => {
      state.left -= 1;
      if (state.left > 0) return label.setValue(say(state.left));
      clearInterval(state.timer);
      show(CODE_WORDS, true);
    }, 1000);
  };
  return { label, countDown };
}
