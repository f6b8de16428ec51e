/*
 * Lays items out as cells in rows, on the pages of a `SlidePage`. Nothing is built until the first
 * `afterRender` event brings a size, from which the columns, rows and pages follow. After that
 * `items` and `cells` run in parallel: inserting and removing take the later cells out of their
 * rows and put them back one place on, while `reload` builds a new slide. Before rendering, the
 * same methods change just the list.
 */
import type { Component, Settings } from "../core/component.ts";
import type { AddEvent, Handler } from "../core/events.ts";
import { dp2px } from "../services/deviceState.ts";
import { Image } from "./image.ts";
import { Label } from "./label.ts";
import { Panel, type PanelSettings } from "./panel.ts";
import { SlidePage } from "./slidePage.ts";
import type { View, ViewEvents } from "./view.ts";

/** A cell's data; it comes back whole when the cell is pressed. */
export interface GridItem {
  icon: string;
  label?: string;
  tag?: unknown;
  [key: string]: any;
}

type Size = string | number;

export interface GridSettings extends PanelSettings {
  tipVisible?: boolean | "true" | "false";
  textColor?: string;
  textSize?: Size;
  itemWidth?: Size;
  itemHeight?: Size;
  itemImageWidth?: Size;
  itemImageHeight?: Size;
  /** Without them as many as fit. */
  column?: Size;
  row?: Size;
  items?: GridItem[];
}

interface GridEvents extends ViewEvents {
  onItemClick(index: number, tag: any, item: GridItem): unknown;
  onItemLongClick(index: number, tag: any, item: GridItem): unknown;
  onItemCreate(label: string | undefined, icon: string): View;
}

const defaults = {
  width: "100%",
  height: "100%",
  textColor: "#000000",
  itemWidth: 120,
  itemHeight: 120,
  itemImageWidth: 70,
  itemImageHeight: 70,
  textSize: 16,
};

const whole = { width: "100%", height: "100%" };

/** Icons in rows and columns, on as many slides as they need. */
export class GridView extends Panel {
  /**
   * `declare` creates no field at run time; a real one would reset to undefined what a base
   * constructor had already set.
   */
  declare addEvent: AddEvent<GridEvents>;
  declare tipVisible: unknown;
  declare textColor: string;
  declare textSize: Size;
  declare itemWidth: Size;
  declare itemHeight: Size;
  declare itemImageWidth: Size;
  declare itemImageHeight: Size;
  declare column?: Size;
  declare row?: Size;
  declare items: GridItem[];
  declare cells: Panel[];
  declare slide: SlidePage;
  declare pageCount: number;
  declare rendered: boolean;
  declare onItemClick?: Handler;
  declare onItemLongClick?: Handler;
  declare onItemCreate?: (label: string | undefined, icon: string) => View;

  constructor(settings?: GridSettings | string | null) {
    super(settings);
  }

  override init(settings: Settings) {
    const fields = this as Record<string, unknown>;
    // Zero, null and empty texts get the default as well. The value goes both into the settings
    // for the base class and onto this object.
    for (const [key, value] of Object.entries(defaults)) fields[key] = settings[key] ||= value;
    super.init(settings);
    // `??=` rather than `||=`, so that false stays false.
    this.tipVisible ??= true;
    this.items ||= [];
    this.cells = [];
    this.pageCount = 0;
    this.rendered = false;
    this.addEvent("afterRender", (width: number, height: number) => {
      // Later size reports are ignored; `reload` calls `afterRender` itself when a rebuild is
      // wanted.
      if (this.rendered) return;
      this.rendered = true;
      this.afterRender(width, height);
    });
  }

  protected override listen(name: string, handler?: Handler) {
    // These handlers are kept as single fields, so a second one replaces the first, and they can
    // be changed after the cells exist.
    if (name === "onItemClick" || name === "onItemLongClick") this[name] = handler;
    else if (name === "onItemCreate") this.onItemCreate = handler as typeof this.onItemCreate;
    else super.listen(name, handler);
  }

  /** Shows at the next `reload`. */
  setTextColor(color: string) {
    this.textColor = color;
  }
  /** Shows at the next `reload`. */
  setItems(items: GridItem[]) {
    this.items = items;
  }
  getCell(index: number): Panel | undefined {
    return this.cells[index];
  }

  /** The container tells the size as soon as there is one; the columns and rows then stay. */
  afterRender(width: number, height: number) {
    this.isRender = true;
    // If 120 dp make 360 px, a width of 1080 gives 3 columns. A result of 0 counts as unset and is
    // worked out again at the next `reload`.
    this.column ||= Math.floor(width / dp2px(this.itemWidth));
    this.row ||= Math.floor(height / dp2px(this.itemHeight));
    // A grid smaller than one cell has 0 places per page; the check avoids dividing by it. No
    // pages are made then, and the loop below creates no cells.
    this.pageCount = this.perPage ? Math.ceil(this.items.length / this.perPage) : 0;
    this.slide = new SlidePage({ ...whole });
    this.showTips();
    const pages = Array.from({ length: this.pageCount }, () => this.makePage());
    for (let index = 0; index < this.items.length && pages.length > 0; index++) {
      const cell = this.createCell(index);
      this.cells.push(cell);
      this.rowOf(pages, index).add(cell);
    }
    for (const page of pages) this.slide.add(page);
    this.add(this.slide);
  }

  /** A single slide has no dots. */
  private showTips() {
    this.slide.setTipVisible(this.pageCount > 1 ? this.tipVisible : false);
  }

  private get perPage() {
    return Number(this.column) * Number(this.row);
  }

  private makePage() {
    const page = new Panel({ ...whole, layout: "VBox", hAlign: "left" });
    // Every row is made at once, even if it stays empty, because `rowOf` finds rows by their place
    // in the page.
    for (let row = 0; row < Number(this.row); row++) page.add(new Panel({ ...whole }));
    return page;
  }

  private rowOf(pages: Component[], index: number): Panel {
    const page = pages[Math.floor(index / this.perPage)];
    // With 3 columns and 2 rows, index 8 is on page 1 (8 / 6), and its remainder 2 puts it in row
    // 0.
    return page.children[Math.floor((index % this.perPage) / Number(this.column))] as Panel;
  }

  /** A press tells the index that the cell has by then. */
  createCell(index: number): Panel {
    const { icon, label } = this.items[index];
    // A handler that gives back null or undefined falls through to the default cell.
    const cell = (this.onItemCreate?.(label, icon) ?? this.defaultCellCreate(label, icon)) as View & {
      index: number;
    };
    // The index sits on the inner view, not on the holder, and `putCells` updates it there. The
    // handlers read it at the moment of the press, so they stay right after cells have moved.
    cell.index = index;
    const tell = (handler?: Handler) => {
      const item = this.items[cell.index];
      handler?.call(this, cell.index, item.tag, item);
    };
    cell.addEvent("onClick", () => tell(this.onItemClick));
    cell.addEvent("onClickHold", () => tell(this.onItemLongClick));
    // The holder has the item's width whatever view `onItemCreate` made, which keeps the columns
    // even.
    const holder = new Panel({ ...centred, height: "100%", width: `${dp2px(this.itemWidth)}px` });
    holder.add(cell);
    return holder;
  }

  defaultCellCreate(label: string | undefined, icon: string): View {
    const cell = new Panel({ ...centred, width: this.itemWidth, height: this.itemHeight });
    cell.add(new Image({ src: icon, width: this.itemImageWidth, height: this.itemImageHeight }));
    if (label) {
      const look = { color: this.textColor, fontSize: this.textSize };
      cell.add(new Label({ value: label, singleLine: true, marginTop: 5, ...look }));
    }
    return cell;
  }

  addItem(item: GridItem) {
    // One past the last position means the end.
    this.insertItem(item, this.items.length + 1);
  }

  /** Positions count from 1. */
  insertItem(item: GridItem, position: number) {
    if (position < 1) return;
    // A position past the end is drawn back to it: with 4 items, position 9 gives index 4, and the
    // item is appended.
    const index = Math.min(position, this.items.length + 1) - 1;
    this.items.splice(index, 0, item);
    if (!this.rendered || !this.perPage) return;
    const moved = this.takeCells(index);
    // The item must already be in the list, as `createCell` reads it by index. The new cell goes
    // in first and pushes the others one place on.
    this.putCells([this.createCell(index), ...moved]);
  }

  /** Positions count from 1. */
  removeItem(position: number) {
    if (position < 1 || position > this.items.length) return;
    this.items.splice(position - 1, 1);
    if (!this.rendered || !this.perPage) return;
    // The first cell taken belongs to the removed item; it's dropped and the rest move up.
    this.putCells(this.takeCells(position - 1).slice(1));
    const pageCount = Math.ceil(this.items.length / this.perPage);
    // Removing one item can empty at most one page, and that is the last. With 6 places, going
    // from 7 items to 6 drops the second page.
    if (pageCount < this.pageCount) this.slide.remove(this.pageCount - 1);
    this.pageCount = pageCount;
    this.showTips();
  }

  /** Takes the cells from an index on out of their rows, so that none stands in two places. */
  private takeCells(from: number): Panel[] {
    // This also shortens `cells` to `from` entries, so the pushes in `putCells` continue at the
    // right index.
    const taken = this.cells.splice(from);
    taken.forEach((cell, place) => {
      // `from + place` is the cell's old index. Pages and rows stay put while cells leave, so the
      // lookup holds throughout the loop.
      this.rowOf(this.slide.content.pages, from + place).remove(cell);
    });
    return taken;
  }

  private putCells(cells: Panel[]) {
    for (const cell of cells) {
      const index = this.cells.push(cell) - 1;
      (cell.children[0] as View & { index: number }).index = index;
      const pages = this.slide.content.pages;
      // With 2 full pages of 6, index 12 is the first that has no page.
      const isNewPage = index === pages.length * this.perPage;
      const page = isNewPage ? this.makePage() : undefined;
      // The new page is searched as if it were already in the slide, so its first cell is in place
      // before the page is added.
      this.rowOf(page ? [...pages, page] : pages, index).add(cell);
      if (!page) continue;
      this.pageCount++;
      this.slide.add(page);
      this.showTips();
    }
  }

  /** Draws everything anew; the same slide stays in view. */
  reload(items?: GridItem[]) {
    if (items) this.items = items;
    if (!this.rendered) return;
    // Read before the slide is thrown away; the new one is set to it at the end.
    const selected = this.slide.getSelectedIndex();
    this.cells = [];
    // Child 0 is the slide, added by the previous `afterRender`.
    this.remove(0);
    this.afterRender(this.getWidth() ?? 0, this.getHeight() ?? 0);
    this.slide.setSelectedIndex(selected);
  }
}

const centred = { vAlign: "middle", hAlign: "center", layout: "VBox" } as const;
