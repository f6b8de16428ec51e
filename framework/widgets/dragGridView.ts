import type { Component, Settings } from "../core/component.ts";
import type { AddEvent } from "../core/events.ts";
import { stringToJson } from "../core/json.ts";
import { keepTemplate, type ListEvents, type ListItem } from "./listView.ts";
import { View, type ViewEvents, type ViewSettings } from "./view.ts";

export interface DragGridSettings extends ViewSettings {
  column?: number | string;
  itemWidth?: number | string;
  itemHeight?: number | string;
  items?: ListItem[];
  isEnableDragGrid?: boolean;
}

/** Cells drawn from a template, which the user can drag into another order. */
export class DragGridView extends View {
  declare addEvent: AddEvent<Pick<ListEvents, "onItemClick" | "onItemLongClick"> & ViewEvents>;

  constructor(settings?: DragGridSettings | string | null) {
    super(settings);
  }

  override init(settings: Settings) {
    super.init(settings);
    this.construct({ type: "baseui", model: "NativeDragGridView" });
  }

  setTemplate(template: Component, id = `${this.modelId}NativeDragGridView`) {
    keepTemplate(this, template, id);
    this.fireMethod("setTemplate", this.content.template);
  }
  setItems(items: ListItem[]) {
    this.store("items", items, "setItems");
  }
  /** Once rendered, in the order in which they lie now. */
  getItems(): any {
    return this.isRender ? stringToJson(this.fireMethod("getItems")) : this.content.items;
  }
  setColumn(count: number | string) {
    this.store("column", count);
  }
  setItemHeight(height: number | string) {
    this.store("itemHeight", height);
  }
  setItemWidth(width: number | string) {
    this.store("itemWidth", width);
  }
  setEnableDragGrid(enabled: unknown) {
    this.store("isEnableDragGrid", enabled, "setEnableDragGrid");
  }
  /** Until it's rendered, the grid's own list is all that the container will get. */
  addItem(item: ListItem) {
    if (!this.isRender) this.content.items = [...(this.content.items ?? []), item];
    this.store("additem", item, "addItem");
  }
  removeItem(index: number) {
    if (!this.isRender) this.content.items = this.content.items?.toSpliced(index, 1);
    this.store("removeIndex", index, "removeItem");
  }
}
