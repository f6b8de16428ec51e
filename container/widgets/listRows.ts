import type { WidgetNode } from "#framework/messages";
import { showNone } from "./nativeImage.ts";
import { FIRST, onceShown, SLICE } from "./portions.ts";
import { RowHeights } from "./rowHeights.ts";
import { type Item, RowTemplate } from "./rowTemplate.ts";
import type { WidgetBase } from "./widgetBase.ts";

export interface Place {
  row: number;
  group?: number;
}

/** Rows stand in slabs. Of a long list only the slabs in sight are laid out, and there are few to watch. */
const SLAB = 20;
const MANY = 60;

/** Copies of a template's picture don't have the widget that would hide the frame of a missing one. */
function hideFrame({ target }: Event) {
  if (target instanceof HTMLImageElement) showNone(target);
}

/** The rows of a list: one element for each item, copied from the item's template. */
export class ListRows {
  readonly element = document.createElement("div");
  #entries: HTMLElement[] = [];
  readonly #heights = new RowHeights();
  #templates = new Map<string, RowTemplate>();
  /** Rows copied from former templates may still stand there. */
  #hasNewTemplates = false;
  #callOff = () => {};

  constructor(protected readonly list: WidgetBase) {
    this.element.className = "rows";
    this.element.addEventListener("error", hideFrame, true);
  }

  get items(): Item[] {
    return this.list.content.items ?? [];
  }

  /** Draws the rows anew, at once those above the place that one has scrolled to and some more. */
  draw() {
    this.#hasNewTemplates = false;
    if (this.#entries.length > MANY) this.#heights.measure(this.element.children);
    const passed = -this.element.getBoundingClientRect().top / (this.element.currentCSSZoom || 1);
    this.#entries = [];
    this.element.replaceChildren();
    this.#drawUpTo(FIRST + this.#heights.rowsWithin(passed, this.items.length));
  }

  #drawUpTo(count: number) {
    this.#callOff();
    const start = this.#entries.length;
    const added = this.items.slice(start, count).map((item) => this.drawEntry(item));
    this.#entries = [...this.#entries, ...added];
    this.element.append(...this.#inSlabs(added, start));
    this.element.classList.toggle("many", this.#entries.length > MANY);
    // The rows still to come have their room already.
    const rest = this.#heights.between(this.#entries.length, this.items.length);
    this.element.style.paddingBottom = rest ? `${rest}px` : "";
    if (this.#entries.length >= this.items.length) return;
    this.#callOff = onceShown(() => this.#drawUpTo(this.#entries.length + SLICE));
  }

  append(items: Item[]) {
    const isWhole = this.#entries.length >= this.items.length;
    this.list.content.items = [...this.items, ...items];
    if (isWhole) this.#drawUpTo(this.#entries.length + FIRST);
  }

  prepend(items: Item[]) {
    const added = items.map((item) => this.drawEntry(item));
    this.list.content.items = [...items, ...this.items];
    this.#entries = [...added, ...this.#entries];
    const slabs = this.#inSlabs(added, 0);
    const scroller = this.list.element;
    const scrolled = scroller.scrollTop;
    this.element.prepend(...slabs);
    // Who has scrolled goes on seeing the same rows; by itself Chromium manages that in short lists only.
    const room = slabs.reduce((sum, slab) => sum + slab.offsetHeight, 0);
    if (scrolled > 0) scroller.scrollTop = scrolled + room;
  }

  update(place: Place, item: Item) {
    const [row, former] = [this.rowAt(place), this.itemAt(place)];
    if (!row || !former) return;
    this.putItem(place, item);
    const template = this.templateOf(item);
    if (!this.#hasNewTemplates && template === this.templateOf(former))
      return template.fill(row, item, former);
    const drawn = template.draw(item);
    row.replaceWith(drawn);
    const index = this.#entries.indexOf(row);
    if (index >= 0) this.#entries[index] = drawn;
  }

  #inSlabs(rows: HTMLElement[], firstIndex: number): HTMLElement[] {
    const slabs: HTMLElement[] = [];
    for (let start = 0; start < rows.length; start += SLAB) {
      const slab = document.createElement("div");
      slab.className = "slab panel column";
      slab.append(...rows.slice(start, start + SLAB));
      const height = this.#heights.between(firstIndex + start, firstIndex + start + slab.childElementCount);
      slab.style.containIntrinsicHeight = `auto ${height}px`;
      slabs.push(slab);
    }
    return slabs;
  }

  /** Puts an item in the place of another one, as dragging does. */
  move(from: number, to: number) {
    const [moved, target] = [this.#entries[from], this.#entries[to]];
    if (from < to) target.after(moved);
    else target.before(moved);
    for (const list of [this.items, this.#entries]) list.splice(to, 0, ...(list.splice(from, 1) as any[]));
  }

  /** What stands for one of the items; a list with groups puts more than a row into it. */
  protected drawEntry(item: Item): HTMLElement {
    return this.templateOf(item).draw(item);
  }

  /** The item's element; it's drawn now if its slice hasn't come yet. */
  protected entryAt(index: number): HTMLElement | undefined {
    if (index >= this.#entries.length) this.#drawUpTo(index + 1);
    return this.#entries[index];
  }

  /** The index of the item that an element belongs to; below 0 when there is none. */
  indexOf(element: Element | null): number {
    const entry = element?.closest<HTMLElement>(".slab > *");
    return entry ? this.#entries.indexOf(entry) : -1;
  }

  rowAt({ row }: Place): HTMLElement | undefined {
    return this.entryAt(Number(row));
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
    return this.#hasNewTemplates || [...this.#templates.values()].some((template) => template.isOutdated);
  }

  forgetTemplates() {
    for (const template of this.#templates.values()) template.discard();
    this.#templates.clear();
    this.#hasNewTemplates = true;
  }

  destroy() {
    this.#callOff();
    this.forgetTemplates();
  }
}
