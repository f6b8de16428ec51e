/*
 * Defines the text label and the button built on it. Setters pass a value to `store` along with
 * the native method that applies it, and getters read `content` without asking the native side,
 * giving a fixed default where nothing was stored. That default isn't written back.
 */
import type { Settings } from "../core/component.ts";
import { View, type ViewSettings } from "./view.ts";

export interface LabelSettings extends ViewSettings {
  color?: string;
  fontSize?: string | number;
  fontBold?: boolean | "true" | "false";
  singleLine?: boolean | "true" | "false";
  hAlign?: "left" | "center" | "right";
  vAlign?: "top" | "middle" | "center" | "bottom";
  textlineSpacing?: string | number;
  numberOfLines?: string | number;
  maxWidth?: string | number;
  /** Lines end between Chinese words, not within them, as suits a title. */
  keepsWords?: boolean;
  fontWeight?: string | number;
  fontFamily?: string;
  disabled?: boolean | "true" | "false";
  /** Taps go through to what lies below. */
  needPenetrate?: boolean | "true" | "false";
}

/** A colour for a part of a label's text. */
export interface TextSpan {
  start?: number;
  end?: number;
  text?: string;
  color?: string;
}

export class Label extends View {
  constructor(settings?: LabelSettings | string | null) {
    super(settings);
  }

  override init(settings: Settings) {
    super.init(settings);
    this.construct({ type: "baseui", model: "NativeLabel" });
  }

  setTextLineSpace(spacing: string | number) {
    this.store("textlineSpacing", spacing, "setTextLineSpace");
  }
  setMaxWidth(width: string | number) {
    this.store("maxWidth", width, "setMaxWidth");
  }
  getMaxWidth(): any {
    return this.content.maxWidth ?? 0;
  }
  setNumberLines(lines: string | number) {
    // Zero, empty texts and anything that isn't a number are ignored, so a limit once set can't be
    // lifted with 0. The native method has a different name from this one.
    if (Number(lines)) this.store("numberOfLines", lines, "setMaxLines");
  }
  getNumberLines(): any {
    return this.content.numberOfLines ?? 0;
  }
  setFontSize(size: string | number) {
    this.store("fontSize", size, "setFontSize");
  }
  getFontSize(): any {
    return this.content.fontSize ?? 16;
  }
  setColor(color: string) {
    this.store("color", color, "setColor");
  }
  getColor(): string {
    return this.content.color ?? "#333333";
  }
  setFontBold(bold: unknown) {
    this.store("fontBold", bold, "setFontBold");
  }
  getFontBold(): any {
    return this.content.fontBold ?? false;
  }
  setFontWeight(weight: string | number) {
    this.store("fontWeight", weight, "setFontWeight");
  }
  getFontWeight(): any {
    return this.content.fontWeight ?? 0;
  }
  setFontFamily(family: string) {
    this.store("fontFamily", family, "setFontFamily");
  }
  setDisabled(disabled: unknown) {
    this.store("disabled", disabled, "setDisabled");
  }
  getDisabled(): any {
    return this.content.disabled ?? false;
  }
  setReadonly(readonly: unknown) {
    // Read-only and disabled are one flag: setting either changes what both getters answer.
    this.setDisabled(readonly);
  }
  getReadonly(): any {
    return this.getDisabled();
  }
  /** Anything but true and false, as values or texts, leaves the stored flag; that is sent all the same. */
  setSingleLine(value: unknown) {
    if (String(value) === "true") this.content.singleLine = true;
    else if (String(value) === "false") this.content.singleLine = false;
    // The flag is sent as the text "true" or "false", unlike in the other setters, which pass
    // their value on unchanged.
    this.fireMethod("setSingleLine", String(this.getSingleLine()));
  }
  getSingleLine(): any {
    return this.content.singleLine ?? false;
  }
  setFontStyle(style?: TextSpan | null) {
    if (!style) return;
    // A text in the style takes precedence; otherwise the label's current value is used, and a
    // missing value counts as empty.
    const text = style.text || String(this.getValue() ?? "");
    const span: Required<TextSpan> = {
      start: style.start || 0,
      end: style.end || text.length,
      text,
      color: style.color || this.getColor(),
    };
    // The span is stored and sent as one JSON text, with all four fields filled in.
    this.store("fontStyle", JSON.stringify(span), "setFontStyle");
  }
}

export interface ButtonSettings extends LabelSettings {
  /** What a form is for: the return key of its last field presses this button. */
  isMain?: boolean;
}

export class Button extends Label {
  constructor(settings?: ButtonSettings | string | null) {
    super(settings);
  }

  override init(settings: Settings) {
    super.init(settings);
    // The label's `init` has already constructed a NativeLabel by now, so this call has to come
    // after it to name the button's model instead.
    this.construct({ type: "baseui", model: "NativeButton" });
  }
}
