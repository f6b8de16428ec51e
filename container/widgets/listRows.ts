import type { WidgetNode } from "#framework/messages";
import { type Item, RowTemplate } from "./rowTemplate.ts";
import type { WidgetBase } from "./widgetBase.ts";

export interface Place {
  row: number;
  group?: number;
}

/** So many rows are drawn at once, the others in slices while the first can be seen. */
const FIRST = 1000;
const SLICE = 400;
/** From so many rows on, those out of sight aren't laid out. */
const MANY = 60;

/** The rows of a list: one element for each item, copied from the item's template. */
export class ListRows {
  readonly element = document.createElement("div");
  #templates = new Map<string, RowTemplate>();
  #timer = 0;

  constructor(protected readonly list: WidgetBase) {
    this.element.className = "rows panel column";
    this.element.setAttribute("role", "list");
  }

  get items(): Item[] {
    return this.list.content.items ?? [];
  }

  /** Draws all rows anew; the list stays where it's scrolled. */
  draw() {
    this.element.replaceChildren();
    this.#drawUpTo(FIRST);
  }

  #drawUpTo(count: number) {
    window.clearTimeout(this.#timer);
    const { items, element } = this;
    const end = Math.min(count, items.length);
    const slice = document.createDocumentFragment();
    for (let index = element.childElementCount; index < end; index++)
      slice.append(this.drawEntry(items[index]));
    element.append(slice);
    element.classList.toggle("many", end > MANY);
    if (end < items.length) this.#timer = window.setTimeout(() => this.#drawUpTo(end + SLICE));
  }

  append(items: Item[]) {
    const isWhole = this.element.childElementCount >= this.items.length;
    this.list.content.items = [...this.items, ...items];
    if (isWhole) this.#drawUpTo(this.element.childElementCount + FIRST);
  }

  prepend(items: Item[]) {
    this.list.content.items = [...items, ...this.items];
    this.element.prepend(...items.map((item) => this.drawEntry(item)));
  }

  update(place: Place, item: Item) {
    const [row, former] = [this.rowAt(place), this.itemAt(place)];
    if (!row || !former) return;
    this.putItem(place, item);
    const template = this.templateOf(item);
    if (template === this.templateOf(former)) template.fill(row, item, former);
    else row.replaceWith(template.draw(item));
  }

  /** What stands for one of the items; a list with groups puts more than a row into it. */
  protected drawEntry(item: Item): HTMLElement {
    return this.templateOf(item).draw(item);
  }

  /** The item's element; it's drawn now if its slice hasn't come yet. */
  protected entryAt(index: number): Element | undefined {
    if (index >= this.element.childElementCount) this.#drawUpTo(index + 1);
    return this.element.children[index];
  }

  protected indexOf(element: Element): number {
    const entry = element.closest(".rows > *");
    return entry ? Array.prototype.indexOf.call(this.element.children, entry) : -1;
  }

  rowAt({ row }: Place): HTMLElement | undefined {
    return this.entryAt(row) as HTMLElement | undefined;
  }
  itemAt({ row }: Place): Item | undefined {
    return this.items[row];
  }
  protected putItem({ row }: Place, item: Item) {
    this.items[row] = item;
  }
  /** Where a touched element stands. */
  placeOf(element: Element): Place | undefined {
    const row = this.indexOf(element);
    return row < 0 ? undefined : { row };
  }

  /** A row that names no template takes the only one. */
  templateOf({ template }: Item): RowTemplate {
    const { content, page } = this.list;
    const nodes: Record<string, WidgetNode> = content.template ?? {};
    const name = template in nodes ? String(template) : Object.keys(nodes)[0];
    const known = this.#templates.get(name);
    if (known) return known;
    if (!nodes[name]) throw new Error("the list has items but no template");
    if (template && !(template in nodes)) throw new Error(`the list has no template "${template}"`);
    const isRow = content.events.includes("onItemClick");
    const made = new RowTemplate(page, nodes[name], { isRow, tags: content.onClickTags ?? [] });
    this.#templates.set(name, made);
    return made;
  }

  get areTemplatesOutdated() {
    return [...this.#templates.values()].some((template) => template.isOutdated);
  }

  forgetTemplates() {
    for (const template of this.#templates.values()) template.discard();
    this.#templates.clear();
  }

  destroy() {
    window.clearTimeout(this.#timer);
    this.forgetTemplates();
  }
}
