import type { Settings } from "../core/component.ts";
import { type AddEvent, setTimeout } from "../core/events.ts";
import { Label, type LabelSettings } from "./label.ts";
import type { ChangeEvents } from "./view.ts";

export type InputType = "all" | "number" | "password";

export interface TextSettings extends LabelSettings {
  /** The hint of an empty input. */
  emptyText?: string;
  emptyTextColor?: string;
  inputType?: InputType;
  /** What the keyboard's return key is for. */
  returnType?: "search";
  /** A code from a text message: the phone offers it, and number keys to type it. */
  isCode?: boolean;
  readonly?: boolean | "true" | "false";
  length?: string | number;
  /** The picture of a field of several lines. */
  icon?: string;
}

export interface TextEvents extends ChangeEvents {
  onFocus(): unknown;
  onBlur(): unknown;
  /** Hears "return". */
  onKeyDown(key: string): unknown;
}

/** Time for the input to take the focus, which would undo a selection. */
const FOCUS_TIME = 5;

/** An input of one line. */
export class Text extends Label {
  declare addEvent: AddEvent<TextEvents>;

  constructor(settings?: TextSettings | string | null) {
    super(settings);
  }

  override init(settings: Settings) {
    super.init(settings);
    this.construct({ type: "baseui", model: "NativeInputText", widgetType: "text" });
  }

  /** From now on a tap selects the whole text. */
  selectAll() {
    this.content.selectAll = "true";
    this.registerHandler("onClick", () => setTimeout(() => this.fireMethod("selectAll", "true"), FOCUS_TIME));
  }
  setLength(length: string | number) {
    this.store("length", length, "setLength");
  }
  getLength(): any {
    return this.content.length ?? 0;
  }
  setEmptyText(text: string) {
    this.store("emptyText", text, "setEmptyText");
  }
  getEmptyText(): string | null {
    return this.content.emptyText ?? null;
  }
  setEmptyTextColor(color?: string | null) {
    if (color) this.store("emptyTextColor", color, "setEmptyTextColor");
  }
  setInputType(type: InputType) {
    this.store("inputType", type, "setInputType");
  }
  getInputType(): string {
    return this.content.inputType ?? "all";
  }
  override setReadonly(readonly: unknown) {
    this.store("readonly", readonly, "setReadonly");
  }
  override getReadonly(): any {
    return this.content.readonly;
  }
  setRequestFocus() {
    this.fireMethod("setRequestFocus");
  }
}

/** An input of several lines, which start at its top. */
export class TextArea extends Text {
  override init(settings: Settings) {
    super.init(settings);
    this.content.vAlign = "top";
    this.construct({ type: "baseui", model: "NativeInputText", widgetType: "textarea" });
  }
  setIcon(icon: string) {
    this.store("icon", icon, "setIcon");
  }
}

export interface EncryptTextSettings
  extends Pick<TextSettings, "emptyText" | "emptyTextColor">,
    LabelSettings {
  minLength?: number;
  maxLength?: number;
  kbdRandom?: unknown;
  kbdType?: unknown;
}

/** An input whose characters only the container knows; it brings a keypad of its own. */
export class EncryptText extends Label {
  declare addEvent: AddEvent<ChangeEvents>;

  constructor(settings?: EncryptTextSettings | string | null) {
    super(settings);
  }

  override init(settings: Settings) {
    super.init(settings);
    this.construct({ type: "baseui", model: "NativeEncryptInputText" });
  }
  /** The entered value in encrypted form. */
  getEncryptValue(timeStamp: string | number) {
    return this.fireMethod("getEncryptValue", timeStamp);
  }
  setMaxLength(length: number) {
    this.store("maxLength", length, "setMaxLength");
  }
  setMinLength(length: number) {
    this.store("minLength", length, "setMinLength");
  }
  setKbdRandom(random: unknown) {
    this.store("kbdRandom", random, "setKbdRandom");
  }
  setKbdType(type: unknown) {
    this.store("kbdType", type, "setKbdType");
  }
}
