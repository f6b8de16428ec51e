import { clearInterval, Orv, setInterval } from "#framework";
import { column, line, type Panel, type Part, picture, row, text } from "#library/looks/layout";
import { color, font, rowHeight } from "#library/looks/look";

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

/** A line of a sign-in form: an input with an icon before it and its controls at the end, above a thin rule. */
export function makeInputRow({ icon, ...settings }: RowSettings, ...controls: Part[]): InputRow {
  const look = { ...font.body, width: "100%", height: "100%", backgroundColor: color.paper };
  const input = new Orv.Text({ ...look, ...settings });
  const parts = [icon && picture(icon, 20, { marginRight: 8 }), input, ...controls];
  return { row: column({}, row({ height: rowHeight.one }, ...parts), line(0)), input };
}

/** A small picture at the end of a row, with room for a finger around it. */
function makeMark(src: string, size: number, description: string) {
  const icon = picture(src, size);
  return { icon, mark: row({ width: rowHeight.tap, height: "100%", hAlign: "right", description }, icon) };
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
  const { mark, icon } = makeMark("/images/login/invisible.png", 20, "显示或隐藏密码");
  const made = makeInputRow({ emptyText, icon: "/images/login/lock.png", inputType: "password" }, mark);
  mark.addEvent("onClick", () => {
    const isMasked = made.input.getInputType() === "password";
    made.input.setInputType(isMasked ? "all" : "password");
    icon.setSrc(isMasked ? "/images/login/visible.png" : "/images/login/invisible.png");
  });
  return made;
}

const CODE_WORDS = "获取验证码";
const sayWait = (left: number) => `等待${left}秒`;

/** The link that asks for an SMS code. While it counts down it takes no taps. */
export function makeCodeButton(askForCode: () => void) {
  const look = { height: "100%", paddingLeft: 12, vAlign: "middle", singleLine: true } as const;
  const label = text(CODE_WORDS, { ...look, color: color.green, onClick: askForCode });
  const state = { timer: 0, left: 0 };
  const show = (words: string, isReady: boolean) => {
    label.setValue(words);
    label.setColor(isReady ? color.green : color.faint);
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
