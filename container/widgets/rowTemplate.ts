import type { WidgetNode } from "#framework/messages";
import { makeNative } from "../bridge/natives.ts";
import type { OpenPage } from "../pages/openPage.ts";
import { NativeLabel } from "./nativeLabel.ts";
import { discard, ownerOf, type WidgetBase } from "./widgetBase.ts";

/** A row's data: its keys are the tags of the template's elements. */
export type Item = Record<string, any>;

/** What of a row can be touched. */
interface Touchables {
  isRow: boolean;
  tags: string[];
}

/** A template drawn once. Rows are copies of its element, filled from their records. */
export class RowTemplate {
  readonly #root: WidgetBase;
  /** The widgets with a tag, in the order of the document. */
  readonly #slots: WidgetBase[] = [];
  readonly #drawn: string;

  constructor(page: OpenPage, node: WidgetNode, touchables: Touchables) {
    this.#root = makeNative(page, node) as WidgetBase;
    const { element } = this.#root;
    if (touchables.isRow) element.tabIndex = 0;
    for (const inner of [element, ...element.querySelectorAll<HTMLElement>(".view")]) {
      const widget = ownerOf(inner);
      if (!widget?.content.tag) continue;
      this.#slots.push(widget);
      inner.dataset.tag = widget.content.tag;
      if (!touchables.tags.includes(widget.content.tag)) continue;
      inner.setAttribute("role", "button");
      inner.tabIndex = 0;
    }
    this.#drawn = element.outerHTML;
  }

  /** True when page code has changed the template since its rows were copied. */
  get isOutdated() {
    return this.#root.element.outerHTML !== this.#drawn;
  }

  draw(item: Item): HTMLElement {
    const row = this.#root.element.cloneNode(true) as HTMLElement;
    this.fill(row, item);
    return row;
  }

  /** Writes what has changed since the former record; a missing value leaves the template's own. */
  fill(row: HTMLElement, item: Item, former: Item = {}) {
    const places = placesIn(row);
    for (let index = 0; index < this.#slots.length; index++) {
      const widget = this.#slots[index];
      const { tag } = widget.content;
      if (item[tag] !== former[tag]) show(widget, places[index], item[tag]);
    }
  }

  /** The widget that a tag stands for and its copy in a row. */
  find(row: HTMLElement, tag: string) {
    const index = this.#slots.findIndex((widget) => widget.content.tag === tag);
    return index < 0 ? undefined : { widget: this.#slots[index], copy: placesIn(row)[index] };
  }

  discard() {
    discard(this.#root.element);
  }
}

function placesIn(row: HTMLElement): ArrayLike<HTMLElement> {
  const inner = row.querySelectorAll<HTMLElement>("[data-tag]");
  return row.dataset.tag ? [row, ...inner] : inner;
}

/** A value may bring settings of its own; labels show it all the same, pictures only what the settings name. */
function show(widget: WidgetBase, copy: HTMLElement, value: unknown) {
  const { attrAdapter } = widget.content;
  if (!attrAdapter) return widget.showIn(copy, value);
  const { value: _matched, ...settings } = attrAdapter[String(value)] ?? {};
  widget.drawCopy(copy, settings);
  const isLabel = widget instanceof NativeLabel;
  widget.showIn(copy, isLabel || !attrAdapter[String(value)] ? value : settings.src);
}
