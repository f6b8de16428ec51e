/*
 * Shows the text of the chosen entry like a label and opens the whole list in a prompt when
 * tapped. Content holds the entries and the chosen value; each time the widget is written, the
 * value is matched against the entries and corrected if none fits. A choice made in the list
 * closes the prompt, stores the value and tells the page.
 */
import type { WidgetContent } from "#framework/messages";
import { element } from "../device/element.ts";
import { Prompt } from "../device/prompt.ts";
import { isReadonly, units } from "./layout.ts";
import { NativeLabel } from "./nativeLabel.ts";
import { tappable } from "./touch.ts";
import { addSetters } from "./widgetBase.ts";

interface Entry extends Partial<WidgetContent> {
  text?: string;
  value?: unknown;
}

/** A drop-down list; its entries open over the page. One entry is always chosen, if there are any. */
export class NativeSpinner extends NativeLabel {
  override kindClass() {
    return "orv-text";
  }

  override look() {
    const { classes, style } = super.look();
    return { classes: `${classes} single-line select`, style: `${style}padding-right:30px;` };
  }

  override fill() {
    // Has to come before the first write, which searches the entries and would fail on undefined.
    this.content.items ??= [];
    tappable(this);
    this.element.onclick = (event) => {
      event.stopPropagation();
      if (!isReadonly(this.content)) this.#open();
    };
    this.write();
  }

  protected override write() {
    const { value } = this.content;
    // With entries 1 and 2 and a value of 7, the first entry is taken and the value becomes 1. An
    // empty list leaves the value undefined and the text empty.
    const chosen = this.#entries.find((entry) => isSame(entry, value)) ?? this.#entries[0];
    this.content.value = chosen?.value;
    this.element.textContent = String(chosen?.text ?? "");
  }

  get #entries(): Entry[] {
    return this.content.items;
  }

  /** New entries begin with the first one chosen. */
  setItems(items: Entry[]) {
    this.content.items = items ?? [];
    this.setValue(undefined);
  }
  addItem(item: Entry) {
    // Makes a new array, so the one that was handed to setItems isn't changed.
    this.content.items = [...this.#entries, item];
    this.write();
  }
  removeItem(item: Entry) {
    // Takes out every entry with that value. If the chosen one was among them, write falls back to
    // the first that is left, without an "onChange".
    this.content.items = this.#entries.filter((entry) => !isSame(entry, item.value));
    this.write();
  }

  #open() {
    const list = element("div", { className: "choices", onkeydown: moveFocus });
    const prompt = new Prompt(this.page, "choice-list");
    for (const entry of this.#entries) {
      const choose = () => {
        prompt.close();
        this.#choose(entry);
      };
      const option = element("button", { onclick: choose }, String(entry.text ?? ""));
      option.ariaCurrent = String(isSame(entry, this.content.value));
      if (entry.fontSize) option.style.fontSize = `${units(entry.fontSize)}px`;
      if (entry.hAlign) option.style.textAlign = String(entry.hAlign);
      list.append(option);
    }
    // Clicks on the entries bubble up to here too; only one on the prompt's own element, outside
    // the list, counts as going back.
    prompt.element.onclick = ({ target }) => target === prompt.element && prompt.pressBack();
    prompt.show(list);
    // The list must be on the page before an entry can take the focus, and the arrow keys start
    // from the focused entry.
    list.querySelector<HTMLElement>("[aria-current=true]")?.focus();
  }

  #choose({ value }: Entry) {
    const former = this.content.value;
    // Choosing the present entry again only closes the list.
    if (String(former) === String(value)) return;
    this.setValue(value);
    this.fire("onChange", former, value);
  }
}

addSetters(NativeSpinner, { setReadonly: "readonly" });

/**
 * Compared as text, so a value of 1 finds the entry with "1".
 */
const isSame = (entry: Entry, value: unknown) => String(entry.value) === String(value);

/** The arrow keys go from entry to entry. */
function moveFocus(event: KeyboardEvent) {
  const step = { ArrowDown: "nextElementSibling", ArrowUp: "previousElementSibling" }[event.key];
  if (!step) return;
  // Keeps the arrow key from scrolling the list as well. At either end there is no sibling, and
  // the focus stays.
  event.preventDefault();
  const next = document.activeElement?.[step as "nextElementSibling"];
  if (next instanceof HTMLElement) next.focus();
}
