import { cssUrl, isReadonly, isTrue, units } from "./layout.ts";
import { NativeLabel } from "./nativeLabel.ts";
import { goOn, nextField } from "./returnKey.ts";
import { addSetters } from "./widgetBase.ts";

type Field = HTMLInputElement | HTMLTextAreaElement;

/** An input of one line or several. */
export class NativeInputText extends NativeLabel {
  declare element: Field;
  /** The text that the page knows of. */
  #told = "";

  override kindClass() {
    return "orv-text";
  }

  override makeElement(): HTMLElement {
    const isLong = this.node.content.constructionInfo?.widgetType === "textarea";
    const field = document.createElement(isLong ? "textarea" : "input");
    field.spellcheck = false;
    field.oninput = () => this.type();
    field.onclick = (event) => this.touch(event);
    field.onblur = () => this.fire("onBlur");
    field.onfocus = () => {
      this.#nameReturnKey();
      this.fire("onFocus");
    };
    field.onkeydown = (event) => this.pressKey(event as KeyboardEvent);
    return field;
  }

  override look() {
    const { classes, style } = super.look();
    const { emptyTextColor, icon } = this.content;
    const hint = emptyTextColor ? `--hint:${emptyTextColor};` : "";
    if (!icon) return { classes: `${classes} input`, style: style + hint };
    const picture = `--icon:${cssUrl(this.pictureUrl(icon))};`;
    return { classes: `${classes} input with-icon`, style: style + hint + picture };
  }

  override draw() {
    super.draw();
    const { emptyText, inputType, isCode, length } = this.content;
    const field = this.element;
    field.placeholder = String(emptyText ?? "");
    field.readOnly = isReadonly(this.content);
    field.inputMode = inputType === "number" || isTrue(isCode) ? "numeric" : "text";
    field.autocomplete = isTrue(isCode) ? "one-time-code" : "off";
    if (units(length) > 0) field.maxLength = units(length);
    else field.removeAttribute("maxlength");
    if (field instanceof HTMLInputElement) field.type = inputType === "password" ? "password" : "text";
  }

  /** The keyboard shows what its return key will do. */
  #nameReturnKey() {
    const field = this.element;
    if (this.content.returnType === "search") field.enterKeyHint = "search";
    else if (field instanceof HTMLTextAreaElement) field.enterKeyHint = "enter";
    else field.enterKeyHint = nextField(field) ? "next" : "done";
  }

  protected override write() {
    this.element.value = String(this.content.value ?? "");
    this.#told = this.element.value;
  }

  /** A change by code counts as well: pages hide their clear mark on it. */
  override setValue(value: unknown) {
    this.content.value = value;
    this.element.value = String(value ?? "");
    this.tell();
  }
  override getValue() {
    return this.element.value;
  }

  setRequestFocus() {
    this.element.focus();
  }
  selectAll() {
    this.element.select();
  }

  override listen(name: string) {
    // Taps, keys and changes are always told; an input is no button.
    if (name !== "onClick") super.listen(name);
  }

  private type() {
    const { element, content } = this;
    if (content.inputType === "number" && /\D/.test(element.value)) {
      element.value = element.value.replace(/\D/g, "");
    }
    this.tell();
  }

  private tell() {
    const { element } = this;
    const former = this.#told;
    if (element.value === former) return;
    this.#told = element.value;
    this.fire("onChange", former, element.value);
  }

  /** What can only be read lets its row have the tap. */
  private touch(event: Event) {
    const { events, selectAll } = this.content;
    if (isReadonly(this.content) && !events.includes("onClick") && !isTrue(selectAll)) return;
    event.stopPropagation();
    if (isTrue(this.content.disabled)) return;
    if (isTrue(selectAll)) this.element.select();
    this.fire("onClick");
  }

  /** The key that ends the writing of a Chinese word is no return key. */
  private pressKey(event: KeyboardEvent) {
    if (event.key !== "Enter" || event.isComposing) return;
    if (this.element.readOnly) return this.element.click();
    this.fire("onKeyDown", "return");
    const isLeftToPage = this.content.events.includes("onKeyDown");
    if (isLeftToPage || this.element instanceof HTMLTextAreaElement) return;
    // Otherwise the same key would begin a line in the field that it leads to.
    event.preventDefault();
    goOn(this.element);
  }
}

addSetters(NativeInputText, {
  setLength: "length",
  setEmptyText: "emptyText",
  setEmptyTextColor: "emptyTextColor",
  setInputType: "inputType",
  setReadonly: "readonly",
  setIcon: "icon",
});

/** The field of a date, which is chosen and never typed. */
export class NativeDate extends NativeInputText {
  override kindClass() {
    return "orv-date";
  }
  override draw() {
    super.draw();
    this.element.readOnly = true;
  }
}

addSetters(NativeDate, { setDisplayFormat: "displayFormat" });
