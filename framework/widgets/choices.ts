import type { Settings } from "../core/component.ts";
import type { AddEvent, Handler } from "../core/events.ts";
import { CheckboxItem, type ChoiceRow, RadioItem } from "./choiceRows.ts";
import { LockablePanel } from "./lockablePanel.ts";
import type { PanelSettings } from "./panel.ts";
import type { ChoiceItem } from "./select.ts";
import type { ChangeEvents } from "./view.ts";

export interface ChoiceSettings extends PanelSettings {
  items?: (ChoiceItem & { checked?: unknown })[];
  readonly?: unknown;
  disabled?: unknown;
  color?: string;
  fontSize?: string | number;
  fontBold?: unknown;
  onChange?: Handler;
  /** What a text of several choices is joined with; a comma if nothing is given. */
  splitChar?: string;
}

/** Values are compared as texts: services send numbers where pages write texts. */
const isSame = (one: unknown, other: unknown) => String(one) === String(other);

/** What the groups of radio and check-box rows have in common. The container sees only their panels. */
abstract class ChoiceGroup extends LockablePanel {
  declare addEvent: AddEvent<ChangeEvents>;
  declare value: any;
  declare onChange?: Handler;

  constructor(settings?: ChoiceSettings | string | null) {
    super(settings);
  }

  override init(settings: Settings) {
    super.init(settings);
    this.content.width ??= "100%";
    this.content.isLeastHeight = true;
    const items: ChoiceItem[] = settings.items ?? [];
    this.content.items = [];
    for (const item of items) this.addItem(item);
  }

  abstract addItem(item: ChoiceItem): void;
  abstract resetStatus(): void;
  /** Called when the user taps a row. */
  abstract tap(row: ChoiceRow): void;

  protected get rows() {
    return this.children as ChoiceRow[];
  }

  /** Puts a row into the group, at the end or at a place. */
  protected addRow(row: ChoiceRow, position?: number) {
    row.group = () => this;
    const { color, fontSize, fontBold } = this.content;
    if (color) row.label.setColor(color);
    if (fontSize) row.label.setFontSize(fontSize);
    if (fontBold) row.label.setFontBold(fontBold);
    this.add(row, position);
    this.content.items.splice(position ?? this.content.items.length, 0, row.content);
  }

  removeItem(item: ChoiceItem) {
    this.content.delItem = item;
    this.removeRow(this.findRow(item.value));
  }
  protected findRow(value: unknown) {
    return this.rows.findIndex((row) => isSame(row.value, value));
  }
  protected removeRow(index: number) {
    if (index < 0) return;
    this.remove(index);
    this.content.items.splice(index, 1);
  }

  unSelect(value: unknown) {
    for (const row of this.rows) if (isSame(row.value, value)) row.select(false);
  }

  /** Only "onChange" is ever called, with the former and the new value, when the user changes the choice. */
  protected override listen(name: string, handler?: Handler) {
    Object.assign(this, { [name]: handler });
  }

  setColor(color: string) {
    this.content.color = color;
    for (const row of this.rows) row.label.setColor(color);
  }
  getColor() {
    return this.content.color;
  }
  setFontSize(size: string | number) {
    this.content.fontSize = size;
    for (const row of this.rows) row.label.setFontSize(size);
  }
  getFontSize() {
    return this.content.fontSize;
  }
  setFontBold(bold: unknown) {
    this.content.fontBold = bold;
    for (const row of this.rows) row.label.setFontBold(bold);
  }
  getFontBold() {
    return this.content.fontBold;
  }
}

/** One choice out of several; the user can change it but not take it back. */
export class Radio extends ChoiceGroup {
  override init(settings: Settings) {
    super.init(settings);
    this.content.height ??= "100%";
  }

  /** The record is copied: pages give the same list to several groups. */
  override addItem(item: ChoiceItem) {
    const isChosen = Boolean(this.value) && isSame(item.value, this.value);
    this.addRow(new RadioItem(isChosen ? { ...item, checked: true } : { ...item }));
  }
  setItems(items?: ChoiceItem[] | null) {
    if (!items) return;
    this.removeAll();
    this.content.items = [];
    for (const item of items) this.addItem(item);
  }

  override setValue(value?: unknown) {
    this.value = value;
    this.resetStatus();
  }
  override getValue() {
    return this.value;
  }
  override resetStatus() {
    for (const row of this.rows) row.setChecked(isSame(row.value, this.value));
  }

  override tap(row: ChoiceRow) {
    if (this.isReadonly() || row.isChosen) return;
    row.select(true);
    const former = this.value;
    this.unSelect(former);
    this.value = row.value;
    this.onChange?.(former, this.value);
    this.resetStatus();
  }
}

const SEPARATOR = ",";

/** Any number of choices, as one text in which they are joined. */
export class CheckBox extends ChoiceGroup {
  /** In the order of checking. */
  declare checkedValues: string[];
  declare splitChar?: string;

  override init(settings: Settings) {
    this.value = settings.value ?? "";
    this.checkedValues = toList(this.value);
    super.init(settings);
    this.content.height ??= "45";
  }

  /** An item with the value of an earlier one takes its place. */
  override addItem(item: ChoiceItem & { checked?: unknown }) {
    const value = String(item.value);
    if (item.checked === "true" && !this.checkedValues.includes(value)) this.checkedValues.push(value);
    const isChosen = item.checked === "true" || toList(this.value).includes(value);
    const former = this.findRow(value);
    this.removeRow(former);
    const row = new CheckboxItem(isChosen ? { ...item, checked: true } : { ...item });
    this.addRow(row, former < 0 ? undefined : former);
  }
  setItems(items?: ChoiceItem[] | null) {
    for (const item of items ?? []) this.addItem(item);
  }

  override setValue(value?: unknown) {
    this.value = String(value ?? "");
    this.checkedValues = toList(this.value);
    for (const row of this.rows) {
      row.clearFade();
      row.setChecked(false);
    }
    this.resetStatus();
  }
  /** The checked values in the order of the rows. */
  override getValue() {
    const checked = this.rows.filter((row) => row.isChosen);
    return checked.map((row) => row.value).join(this.splitChar ?? SEPARATOR);
  }
  override resetStatus() {
    for (const row of this.rows) {
      if (this.checkedValues.includes(String(row.value))) row.setChecked(true);
    }
  }

  override tap(row: ChoiceRow) {
    if (this.isReadonly()) return;
    row.select(!row.isChosen);
    const former = this.checkedValues.join(SEPARATOR);
    const value = String(row.value);
    if (row.isChosen) this.checkedValues.push(value);
    else this.checkedValues = this.checkedValues.filter((checked) => checked !== value);
    this.value = this.checkedValues.join(SEPARATOR);
    this.onChange?.(former, this.value);
  }
}

const toList = (value: unknown) => String(value).split(SEPARATOR).filter(Boolean);
