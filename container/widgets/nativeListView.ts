import type { WidgetNode } from "#framework/messages";
import { type NativeClass, succeeded } from "../bridge/native.ts";
import { drawWidget } from "../bridge/natives.ts";
import { cssUrl, isFalse, isTrue } from "./layout.ts";
import { ListRows, type Place } from "./listRows.ts";
import { View } from "./nativeView.ts";
import { ownEnd, scrollerEnd } from "./pullFeedback.ts";
import { PullGesture } from "./pullGesture.ts";
import type { Item } from "./rowTemplate.ts";
import { keepClicks } from "./touch.ts";
import { addSetters, type WidgetBase } from "./widgetBase.ts";

/** How page code calls the kinds of a row's elements. */
const kinds: Record<string, string> = {
  NativeButton: "orv-button",
  NativePanel: "orv-panel",
  NativeLabel: "orv-label",
  NativeInputText: "orv-text",
  NativeImage: "orv-image",
};

/** What is reported in place of a tag when the row itself was touched. */
const ROW = "LISTVIEWROW";

/** So many screens before its end a list tells that it ends. */
const SCREENS_AHEAD = 2;

/** Rows copied from templates; taps are reported with the row, the tag and the record. */
export class NativeListView extends View {
  protected readonly rows = this.makeRows();
  #pulls?: PullGesture;
  /** The element that page code has asked for last, and all that it has made objects for. */
  #asked?: { widget: WidgetBase; copy: HTMLElement };
  #elements: WidgetBase[] = [];
  /** How many rows the list had when it last told that it ends. */
  #toldAt = 0;

  protected makeRows(): ListRows {
    return new ListRows(this);
  }

  override kindClass() {
    return "orv-listView";
  }

  override look() {
    const { enableScroll, scrollBarStyle, itemBackgroundPress } = this.content;
    const { dividerVisible, dividerColor, dividerStart, dividerEnd } = this.content;
    let classes = "list";
    let style = dividerColor ? `--divider:${dividerColor};` : "";
    if (dividerStart) style += `--divider-start:${Number(dividerStart)}px;`;
    if (dividerEnd) style += `--divider-end:${Number(dividerEnd)}px;`;
    if (isFalse(enableScroll)) classes += " still";
    if (scrollBarStyle === "hidden") classes += " no-bar";
    if (isTrue(dividerVisible)) classes += " divided";
    if (itemBackgroundPress && !isFalse(itemBackgroundPress)) {
      const isColor = String(itemBackgroundPress).startsWith("#");
      classes += " pressable";
      style += `--row-press:${isColor ? itemBackgroundPress : `${cssUrl(this.pictureUrl(itemBackgroundPress))} 0 0/100% 100%`};`;
    }
    return { classes, style };
  }

  override fill() {
    const body = document.createElement("div");
    body.className = "list-body";
    const ends = { top: this.#makeEnd("top"), bottom: this.#makeEnd("bottom") };
    body.append(ends.top.feedback, this.rows.element, ends.bottom.feedback);
    this.element.append(body);
    if (!isFalse(this.content.enableScroll)) this.#pulls = new PullGesture(this.element, body, ends);
    this.element.addEventListener("click", (event) => this.#report("onItemClick", event));
    this.element.addEventListener("hold", (event) => {
      if (this.#report("onItemLongClick", event)) event.preventDefault();
    });
    this.element.addEventListener("keydown", pressKey);
    keepClicks(this.element);
    this.#draw();
    const { selection } = this.content;
    if (selection) requestAnimationFrame(() => this.setSelection(selection));
  }

  override listen(name: string) {
    if (name === "onNearEnd")
      this.element.addEventListener("scroll", () => this.#tellEnd(), { passive: true });
    else super.listen(name);
  }

  /** Once for each number of rows. */
  #tellEnd() {
    const { scrollTop, clientHeight, scrollHeight } = this.element;
    const { length } = this.rows.items;
    if (length === this.#toldAt || scrollTop + clientHeight * (1 + SCREENS_AHEAD) < scrollHeight) return;
    this.#toldAt = length;
    this.fire("onNearEnd");
  }

  #makeEnd(side: "top" | "bottom") {
    const drawn: WidgetNode | undefined = side === "top" ? this.content.header : this.content.footer;
    if (this.content.refreshType || !drawn) return ownEnd(this, side);
    return scrollerEnd(this, side, drawWidget(this.page, drawn));
  }

  #draw() {
    this.#dropElements();
    this.rows.draw();
  }

  /** Objects for elements of rows end with their rows. */
  #dropElements() {
    for (const element of this.#elements.splice(0)) element.destroy();
  }

  #report(eventName: string, { target }: Event): boolean {
    const place = target instanceof Element ? this.rows.placeOf(target) : undefined;
    if (!place || !this.content.events.includes(eventName)) return false;
    // Page code changes the record and sends it back, so it gets one of its own.
    const item = structuredClone(this.rows.itemAt(place));
    const values = [place.row, this.#touchedTag(target as Element), item];
    this.fire(eventName, ...(place.group === undefined ? values : [...values, place.group]));
    return true;
  }

  /** The tag of the innermost touched element whose taps are asked for. */
  #touchedTag(target: Element): string {
    const tags: string[] = this.content.onClickTags ?? [];
    for (
      let element: Element | null = target;
      element && element !== this.element;
      element = element.parentElement
    ) {
      const { tag } = (element as HTMLElement).dataset;
      if (tag && tags.includes(tag)) return tag;
    }
    return ROW;
  }

  setTemplate(templates: Record<string, WidgetNode>) {
    this.content.template = templates;
    this.rows.forgetTemplates();
  }
  addTemplate(templates: Record<string, WidgetNode>) {
    this.setTemplate(templates);
  }

  setItems(items?: Item[]) {
    this.content.items = items ?? [];
    this.#toldAt = 0;
    this.#draw();
  }
  getItems() {
    return this.rows.items;
  }
  appendItems({ position, items }: { position: string; items: Item[] }) {
    if (position === "bottom") this.rows.append(items);
    else this.rows.prepend(items);
  }
  updateItem({ item, ...place }: Place & { item: Item }) {
    this.rows.update(place, item);
  }
  /** Ends a pull. The rows are drawn already, unless page code has changed a template since. */
  reLoad() {
    this.#pulls?.close();
    if (!this.rows.areTemplatesOutdated) return;
    this.rows.forgetTemplates();
    this.#draw();
  }

  isScrollTop() {
    return succeeded(String(this.element.scrollTop <= 0));
  }
  isScrollBottom() {
    const { scrollTop, clientHeight, scrollHeight } = this.element;
    return succeeded(String(scrollTop + clientHeight >= scrollHeight - 1));
  }
  setSelection(row: unknown) {
    if (Number(row) > 0) this.#scrollToRow(Number(row), 4);
    else this.element.scrollTop = 0;
  }
  /** Rows that come into sight turn out lower or higher than assumed, so their place is looked up again. */
  #scrollToRow(row: number, attempts: number) {
    let top = 0;
    let part: Element | null = this.rows.rowAt({ row }) ?? null;
    for (; part instanceof HTMLElement && part !== this.element; part = part.offsetParent)
      top += part.offsetTop;
    this.element.scrollTop = top;
    if (attempts > 0) requestAnimationFrame(() => this.#scrollToRow(row, attempts - 1));
  }
  /** Places above the first row are the pull's, which moves by itself. */
  override scrollTo(target: { x?: unknown; y?: unknown; during: number }) {
    if (!(Number(target.y) < 0)) super.scrollTo(target);
  }

  /** The scroller moves a pulled list along with the finger, which this one follows by itself. */
  override scrollByY(dy: string) {
    if (!this.#pulls?.isPulled) super.scrollByY(dy);
  }

  addOnClickTags(tags: string[]) {
    this.content.onClickTags = tags;
  }
  getModelByTag({ tag, ...place }: Place & { tag: string }) {
    const [row, item] = [this.rows.rowAt(place), this.rows.itemAt(place)];
    this.#asked = row && item && this.rows.templateOf(item).find(row, String(tag));
    return kinds[this.#asked?.widget.node.content.constructionInfo?.model ?? ""];
  }
  /** Gives the element asked for last a widget of its own under this id. */
  setOnClickModelId(id: string) {
    if (!this.#asked) return;
    const { widget, copy } = this.#asked;
    const Class = widget.constructor as NativeClass;
    const own = new Class(this.page, { ...widget.node, modelId: id as unknown as number }) as WidgetBase;
    own.element = copy;
    own.content = { ...widget.content };
    this.page.natives.set(id, own);
    this.#elements.push(own);
  }

  override destroy() {
    this.#dropElements();
    this.rows.destroy();
    super.destroy();
  }
}

addSetters(NativeListView, {
  setEnablePullDown: "enablePullDown",
  setEnablePullUp: "enablePullUp",
  setDividerVisible: "dividerVisible",
  setDividerColor: "dividerColor",
});

/** Rows and their touchable elements answer to the keyboard, too. */
function pressKey(event: KeyboardEvent) {
  const { key, target } = event;
  if ((key !== "Enter" && key !== " ") || !(target instanceof HTMLElement)) return;
  if (!target.matches("[tabindex]") || target.matches("input, textarea")) return;
  event.preventDefault();
  target.click();
}
