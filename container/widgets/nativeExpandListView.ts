import { cssUrl, isTrue, units } from "./layout.ts";
import { ListRows, type Place } from "./listRows.ts";
import { NativeListView } from "./nativeListView.ts";
import type { Item } from "./rowTemplate.ts";

/** Each item is a group: its own row, which opens and closes it, and below it those of its `subList`. */
class GroupRows extends ListRows {
  /** For groups that are drawn later, too. */
  #areAllOpen = false;

  override draw() {
    this.#areAllOpen = false;
    super.draw();
  }

  protected override drawEntry(item: Item) {
    const entry = document.createElement("details");
    entry.open = this.#areAllOpen;
    const head = document.createElement("summary");
    head.append(super.drawEntry(item));
    entry.append(head, ...subList(item).map((row) => super.drawEntry(row)));
    return entry;
  }

  override rowAt({ row, group }: Place) {
    if (group === undefined) return this.entryAt(row)?.querySelector<HTMLElement>("summary > *") ?? undefined;
    return this.entryAt(group)?.children[row + 1] as HTMLElement | undefined;
  }
  override itemAt({ row, group }: Place) {
    return group === undefined ? this.items[row] : subList(this.items[group])[row];
  }
  protected override putItem({ row, group }: Place, item: Item) {
    if (group === undefined) this.items[row] = item;
    else subList(this.items[group])[row] = item;
  }
  override placeOf(element: Element) {
    const group = this.indexOf(element);
    const row = element.closest(".slab > details > *");
    if (group < 0 || !row || row.matches("summary")) return undefined;
    return { row: Array.prototype.indexOf.call(row.parentElement!.children, row) - 1, group };
  }

  /** Opens one group by its number, or all of them. */
  open(value: unknown) {
    const isNumber = typeof value !== "boolean" && !Number.isNaN(Number(value));
    if (isNumber) {
      const group = this.entryAt(units(value)) as HTMLDetailsElement | undefined;
      if (group) group.open = true;
      return;
    }
    this.#areAllOpen = isTrue(value);
    for (const group of this.element.querySelectorAll("details")) group.open = this.#areAllOpen;
  }
}

const subList = (item?: Item): Item[] => item?.subList ?? [];

/** A list of groups. A row's taps come with its place in the group and, last, the number of the group. */
export class NativeExpandListView extends NativeListView {
  declare groups: GroupRows;

  protected override makeRows() {
    this.groups = new GroupRows(this);
    return this.groups;
  }

  override look() {
    const { classes, style } = super.look();
    const { expandImg, unExpandImg } = this.content;
    let pictures = "";
    if (expandImg) pictures += `--opened:${cssUrl(this.pictureUrl(expandImg))};`;
    if (unExpandImg) pictures += `--closed:${cssUrl(this.pictureUrl(unExpandImg))};`;
    return { classes: `${classes} grouped`, style: style + pictures };
  }

  override fill() {
    super.fill();
    if (this.content.expandGroup !== undefined) this.groups.open(this.content.expandGroup);
  }

  setExpandGroup(value: unknown) {
    this.groups.open(value);
  }
}
