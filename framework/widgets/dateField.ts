import type { Settings } from "../core/component.ts";
import type { AddEvent, Handler } from "../core/events.ts";
import type { DateMode, DateSettings } from "./datePicker.ts";
import { DateInput } from "./dates.ts";
import { LockablePanel } from "./lockablePanel.ts";
import { PicturedButton } from "./picturedButton.ts";
import type { TextSettings } from "./text.ts";
import type { ChangeEvents, View } from "./view.ts";

/** The button of a date field. */
export class Date_Bt extends PicturedButton {
  protected override look() {
    return "orv-date-bt";
  }
}

/** A date input with a button of its own; either opens the picker. */
class DateField extends LockablePanel {
  declare addEvent: AddEvent<ChangeEvents>;

  constructor(settings?: (TextSettings & DateSettings) | string | null) {
    super(settings as DateSettings);
  }

  override init(settings: Settings) {
    const { width = "-2" } = settings;
    const input = new DateInput({ ...settings, width: "-1", dateMode: settings.dateMode ?? "date" });
    settings.width = width;
    super.init(settings);
    this.setClass("orv-date-ct");
    this.add(input);
    this.add(new Date_Bt({ description: "选择日期" }));
    const parts: View[] = [input, this.button];
    for (const part of parts) {
      part.addEvent("onPressDown", () => this.button.select(!this.isReadonly()));
      part.addEvent("onPressUp", () => this.button.select(false));
      part.addEvent("onClick", () => {
        if (!this.isReadonly()) input.showDialog();
      });
    }
  }

  private get input() {
    return this.children[0] as DateInput;
  }
  private get button() {
    return this.children[1] as Date_Bt;
  }

  /** Only a change of the value can be heard. */
  protected override listen(name: string, handler?: Handler) {
    if (name === "onChange") this.input.addEvent(name, handler);
  }

  setDisplayFormat(pattern: string) {
    this.input.setDisplayFormat(pattern);
  }
  setDateMode(mode: DateMode) {
    this.input.setDateMode(mode);
  }
  override setValue(value: unknown) {
    this.input.setValue(value);
  }
  override getValue() {
    return this.input.getValue();
  }
  setColor(color: string) {
    this.input.setColor(color);
  }
  getColor() {
    return this.input.getColor();
  }
  setFontSize(size: string | number) {
    this.input.setFontSize(size);
  }
  getFontSize() {
    return this.input.getFontSize();
  }
  setFontBold(bold: unknown) {
    this.input.setFontBold(bold);
  }
  getFontBold() {
    return this.input.getFontBold();
  }
  setFontWeight(weight: string | number) {
    this.input.setFontWeight(weight);
  }
  getFontWeight() {
    return this.input.getFontWeight();
  }
}

export { DateField as Date };
