import type { Settings } from "../core/component.ts";
import type { AddEvent } from "../core/events.ts";
import { Label, type LabelSettings } from "./label.ts";
import type { ChangeEvents } from "./view.ts";

/** An entry of a choice; `text` is what is shown. */
export interface ChoiceItem extends LabelSettings {
  text?: string;
  value?: any;
}

export interface SelectSettings extends LabelSettings {
  items?: ChoiceItem[];
  readonly?: boolean | "true" | "false";
}

/** A drop-down list. */
export class Select extends Label {
  declare addEvent: AddEvent<ChangeEvents>;

  constructor(settings?: SelectSettings | string | null) {
    super(settings);
  }

  override init(settings: Settings) {
    super.init(settings);
    this.construct({ type: "baseui", model: "NativeSpinner" });
  }

  override setReadonly(readonly: unknown) {
    this.store("readonly", readonly, "setReadonly");
  }
  override getReadonly(): any {
    return this.content.readonly ?? false;
  }
  setItems(items: ChoiceItem[]) {
    this.store("items", items, "setItems");
  }
  /** The list is kept as well, or of several items added before rendering only the last would be shown. */
  addItem(item: ChoiceItem) {
    this.content.items = [...(this.content.items ?? []), item];
    this.store("item", item, "addItem");
  }
  removeItem(item: ChoiceItem) {
    const items: ChoiceItem[] = this.content.items ?? [];
    this.content.items = items.filter(({ value }) => String(value) !== String(item.value));
    this.store("delItem", item, "removeItem");
  }
}
