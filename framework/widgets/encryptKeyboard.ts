/*
 * Builds a masked digit field and the keypad that fills it. Taps on the keys come back through
 * three callbacks into `init`, whose closure holds the entry and writes stars to two labels, the
 * field itself and an echo above the keys. The keypad is added to the page hidden; a tap on the
 * field shows it, and the done key or a tap on the space above the keys hides it again.
 */
import type { Settings } from "../core/component.ts";
import { page } from "../core/context.ts";
import { Image } from "./image.ts";
import { Label } from "./label.ts";
import { Panel, type PanelSettings } from "./panel.ts";

const LINE = "#d9d9d9";
const whole = { width: "100%", height: "100%" } as const;
const centred = { ...whole, hAlign: "center", vAlign: "middle" } as const;

export interface EncryptKeyboardSettings extends PanelSettings {
  /** False keeps the digits in their order. */
  isKBRandom?: boolean;
  fontSize?: string | number;
  color?: string;
}

/** Masked digits with a keypad of its own, which covers the page while it's open. A page holds at most one. */
export class EncryptKeyboard extends Panel {
  /** What was entered stays in a closure: fields of the object would cross the bridge in the clear. */
  declare getValue: () => string;
  declare setValue: (digits: unknown) => void;

  constructor(settings?: EncryptKeyboardSettings) {
    super(settings);
  }

  override init(settings: Settings) {
    settings.width ??= "100%";
    settings.height ??= "50";
    settings.backgroundColor ??= LINE;
    // Read after the defaults above are filled in, so the inner label gets the same size and
    // background as the panel around it.
    const { width, height, backgroundColor, backgroundImage, fontSize = "30", color = "#000000" } = settings;
    super.init(settings);
    const look = { backgroundColor, backgroundImage, fontSize, color };
    const display = new Label({ width, height, vAlign: "middle", ...look });
    this.add(display);
    // The keypad may lie over the keyboard's own place.
    const echo = new Label({ ...centred, height: 44, fontSize: 24, backgroundColor: "#f5f5f5" });

    let entered = "";
    // The caret appears only for changes made on the keypad: the entry "47" reads "**|" while
    // typing and "**" once done or after `setValue`.
    const show = (caret = "") => {
      for (const label of [display, echo]) label.setValue("*".repeat(entered.length) + caret);
    };
    this.getValue = () => entered;
    this.setValue = (digits) => {
      // Null and undefined empty the entry; a number is kept as its digits.
      entered = String(digits ?? "");
      show();
    };
    // Only the value false keeps the order, so leaving the setting out shuffles. `done` may name
    // `keypad` before it is assigned because it runs only on a later tap.
    const keypad = makeKeypad(echo, settings.isKBRandom !== false, {
      digit: (digit) => {
        entered += digit;
        show("|");
      },
      remove: () => {
        // On an empty entry this stays empty, so deleting too often does no harm.
        entered = entered.slice(0, -1);
        show("|");
      },
      done: () => {
        show();
        keypad.setDisplay(false);
      },
    });
    page.add(keypad);
    this.addEvent("onClick", () => {
      show("|");
      keypad.setDisplay(true);
    });
  }
}

interface Keys {
  digit(digit: string): void;
  remove(): void;
  done(): void;
}

function makeKeypad(echo: Label, isShuffled: boolean, { digit, remove, done }: Keys) {
  const overlay = new Panel({
    id: "encryptText1",
    layout: "VBox",
    ...whole,
    position: "relative",
    isOnTop: true,
    display: "false",
  });
  const above = new Panel({ id: "encryptText2", ...whole, vAlign: "bottom" });
  above.add(echo);
  above.addEvent("onClick", done);
  const keypad = new Panel({
    id: "encryptText3",
    layout: "VBox",
    width: "100%",
    height: 200,
    backgroundColor: "#ffffff",
  });
  const makeDigit = (value: string) => {
    const key = makeKey(new Label({ value, fontSize: "30" }), () => digit(value));
    key.setTag(value);
    return key;
  };
  // Shuffled once, when the keypad is built; closing and reopening it keeps the same order.
  const digits = isShuffled ? shuffle([..."0123456789"]) : [..."0123456789"];
  // Places 0 to 8 fill three rows of three; the tenth digit goes between delete and done in the
  // last row.
  for (const start of [0, 3, 6]) {
    const keys = digits.slice(start, start + 3).map(makeDigit);
    addRow(keypad, ...keys.flatMap((key) => [key, makeDivider()]));
  }
  const backspace = new Image({ src: "/images/delete.png", width: 30, height: 25, description: "删除" });
  addRow(
    keypad,
    makeKey(backspace, remove, LINE),
    makeDivider(),
    makeDigit(digits[9]),
    makeDivider(),
    makeKey(new Label({ value: "完成", fontSize: "30" }), done, LINE),
  );
  overlay.add(above);
  overlay.add(keypad);
  return overlay;
}

const makeDivider = () => new Panel({ width: "1px", height: "100%", backgroundColor: LINE });

function addRow(keypad: Panel, ...widgets: Panel[]) {
  keypad.add(new Panel({ width: "100%", height: "1px", backgroundColor: LINE }));
  const row = new Panel(whole);
  for (const widget of widgets) row.add(widget);
  keypad.add(row);
}

function makeKey(face: Label | Image, press: () => void, backgroundColor = "#ffffff") {
  const key = new Panel({ ...centred, backgroundColor });
  key.add(face);
  key.addEvent("onClick", press);
  return key;
}

function shuffle<T>(list: T[]): T[] {
  for (let last = list.length - 1; last > 0; last--) {
    // The `+ 1` lets an element stay where it is. With `last` 9 and a random 0.35, `other` is 3,
    // and places 9 and 3 swap. The list is changed in place.
    const other = Math.floor(Math.random() * (last + 1));
    [list[last], list[other]] = [list[other], list[last]];
  }
  return list;
}
