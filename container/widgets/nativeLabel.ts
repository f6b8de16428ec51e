/*
 * Turns a widget's content into classes, inline style and text. `look` derives the appearance,
 * while `write` puts the text into the element, in one piece or with a coloured part. Setters that
 * affect the text store their value in `content` first and then call `write`, which reads it from
 * there. A subclass can replace `write`, as an input does to fill its field.
 */
import type { WidgetContent } from "#framework/messages";
import { isFalse, isTrue, units } from "./layout.ts";
import { View } from "./nativeView.ts";
import { addSetters } from "./widgetBase.ts";
import { splitIntoWords } from "./wordBreaks.ts";

const down: Record<string, string> = { middle: "center", center: "center", bottom: "end" };

const isOneLine = ({ singleLine, numberOfLines }: WidgetContent) =>
  isTrue(singleLine) || units(numberOfLines) === 1;

/** A text; runs of blanks and line breaks stay as they are. */
export class NativeLabel extends View {
  override look() {
    const { color, fontSize, fontBold, fontWeight, fontFamily, hAlign, vAlign } = this.content;
    const { numberOfLines, maxWidth, textlineSpacing, disabled, needPenetrate } = this.content;
    let classes = "label";
    let style = `font-size:${units(fontSize ?? 16)}px;`;
    if (color) style += `color:${color};`;
    // There are just two weights: 600 and above becomes 700, and 500 stays normal.
    if (isTrue(fontBold) || units(fontWeight) >= 600) style += "font-weight:700;";
    if (fontFamily) style += `font-family:${fontFamily};`;
    if (hAlign && hAlign !== "left") style += `text-align:${hAlign};`;
    // Titles and questions break into lines of about the same length.
    if (hAlign === "center") style += "text-wrap-style:balance;";
    if (down[vAlign]) style += `align-content:${down[vAlign]};`;
    if (maxWidth) style += `max-width:${units(maxWidth)}px;`;
    // The spacing comes on top of a line of 1.3em: 4px more at a font size of 16px gives 20.8 + 4
    // = 24.8px.
    if (textlineSpacing) style += `line-height:calc(1.3em + ${units(textlineSpacing)}px);`;
    if (isOneLine(this.content)) classes += " single-line";
    else if (units(numberOfLines)) {
      classes += " clamped";
      style += `-webkit-line-clamp:${units(numberOfLines)};`;
    }
    if (isTrue(this.content.keepsWords)) style += "word-break:keep-all;";
    if (isTrue(needPenetrate)) classes += " untouchable";
    // Looser than `isTrue`: a value that is neither undefined nor false by `isFalse` disables the
    // label.
    if (disabled !== undefined && !isFalse(disabled)) classes += " disabled";
    return { classes, style };
  }

  override fill() {
    this.write();
  }

  /**
   * Fills a copy of the element without touching `content`; a null or undefined value falls back
   * to the label's own.
   */
  override showIn(copy: HTMLElement, value: unknown) {
    copy.textContent = this.#textOf(value ?? this.content.value);
  }

  /** A label of one line shows its line breaks as blanks. */
  #textOf(value: unknown) {
    const text = String(value ?? "");
    return text.includes("\n") && isOneLine(this.content) ? text.replaceAll("\n", " ") : text;
  }

  override setValue(value: unknown) {
    this.content.value = value;
    // A font style carries its own text, which `write` prefers to the value. Left in place, it
    // would hide the new one.
    if (this.content.fontStyle) this.content.fontStyle = undefined;
    this.write();
  }

  setSingleLine(isSingle: unknown) {
    this.change("singleLine", isSingle);
    // The number of lines decides whether `#textOf` turns "a\nb" into "a b", so the text has to be
    // written again.
    this.write();
  }
  setMaxLines(lines: unknown) {
    this.change("numberOfLines", lines);
    this.write();
  }

  /** Colours a part of the text; the style arrives as JSON text. */
  setFontStyle(style: string) {
    this.content.fontStyle = style;
    this.write();
  }

  /** The text's node stays: a new one costs twice as much. */
  #writeText(text: string) {
    if (isTrue(this.content.keepsWords)) {
      // `keep-all` forbids breaks between Chinese characters, so each `wbr` marks a place where
      // one is allowed. The first is dropped: "ab" and "cd" become "ab", `wbr`, "cd".
      const parts = splitIntoWords(text).flatMap((word) => [document.createElement("wbr"), word]);
      return this.element.replaceChildren(...parts.slice(1));
    }
    const { firstChild } = this.element;
    // Holds only for a lone text node. After a coloured span or `wbr` marks, `textContent` clears
    // all children first.
    if (firstChild instanceof Text && !firstChild.nextSibling) firstChild.data = text;
    else this.element.textContent = text;
  }

  protected write() {
    const { value, fontStyle } = this.content;
    if (!fontStyle) return this.#writeText(this.#textOf(value));
    // `end` is exclusive: in "Total 25", 6 and 8 colour "25". `#textOf` swaps one character for
    // one, so the offsets still fit afterwards.
    const { start, end, text: whole, color } = JSON.parse(fontStyle);
    const text = this.#textOf(whole);
    const span = document.createElement("span");
    span.style.color = color;
    span.textContent = text.slice(start, end);
    this.element.replaceChildren(text.slice(0, start), span, text.slice(end));
  }
}

addSetters(NativeLabel, {
  setTextLineSpace: "textlineSpacing",
  setMaxWidth: "maxWidth",
  setFontSize: "fontSize",
  setColor: "color",
  setFontBold: "fontBold",
  setFontWeight: "fontWeight",
  setFontFamily: "fontFamily",
  setDisabled: "disabled",
});

export class NativeButton extends NativeLabel {
  override kindClass() {
    return "orv-button";
  }

  override look() {
    const { classes, style } = super.look();
    return { classes: `${classes} button${isTrue(this.content.isMain) ? " main-button" : ""}`, style };
  }

  override fill() {
    super.fill();
    this.element.setAttribute("role", "button");
  }
}
