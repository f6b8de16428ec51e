import type { Settings } from "../core/component.ts";
import { components } from "../core/context.ts";
import { formatDate, readDate } from "../core/dates.ts";
import type { Handler } from "../core/events.ts";
import { type DateMode, type DateSettings, DateView, makePicker, patternOf } from "./datePicker.ts";
import { CustomDialog } from "./dialogs.ts";
import type { LabelSettings } from "./label.ts";
import { Panel } from "./panel.ts";
import { Text, type TextSettings } from "./text.ts";

const isGiven = (value: unknown) => value !== undefined && value !== null && value !== "";

/** The texts to start with: what is shown, and what the wheels begin at. */
function startValues({ value, dateMode, displayFormat }: Settings) {
  const date = isGiven(value) ? readDate(value) : new Date();
  const pattern = patternOf(dateMode);
  if (!isGiven(value)) {
    const wheelPattern = displayFormat || pattern;
    return { shown: formatDate(date, wheelPattern), real: formatDate(date, pattern), wheelPattern };
  }
  const shown = displayFormat ? formatDate(date, displayFormat) : value;
  return { shown, real: value, wheelPattern: displayFormat || undefined };
}

const makeWheels = (dateMode: DateMode | undefined, displayFormat: string | undefined, value: unknown) =>
  new DateView({ width: "100%", height: "-2", dateMode, displayFormat, value });

const PICKER = "_date_dialog";

/** A field for a date or a time, which is chosen in a picker dialog. */
export class DateInput extends Text {
  declare dateView: DateView;

  constructor(settings?: (TextSettings & DateSettings & LabelSettings) | string | null) {
    super(settings);
  }

  override init(settings: Settings) {
    super.init(settings);
    this.construct({ type: "baseui", model: "NativeDate", widgetType: "date" });
    const { shown, real, wheelPattern } = startValues(settings);
    this.content.value = shown;
    this.dateView = makeWheels(settings.dateMode, wheelPattern, real);
    // A page's own handler takes the place of this one.
    this.registerHandler("onClick", () => {
      if (String(this.getReadonly()) !== "true") this.showDialog();
    });
  }

  override setValue(shown?: unknown, real?: unknown) {
    super.setValue(shown);
    const start = isGiven(real) ? real : shown;
    if (isGiven(start)) this.dateView.setValue(start);
  }
  override getValue() {
    return this.content.value;
  }
  setDateMode(mode: DateMode) {
    this.store("dateMode", mode);
    this.dateView.setDateMode(mode);
    this.dateView.content.displayFormat = patternOf(mode);
    this.setDisplayFormat(patternOf(mode));
    this.setValue(formatDate(new Date(), patternOf(mode)));
  }
  setDisplayFormat(pattern: string) {
    this.store("displayFormat", pattern, "setDisplayFormat");
  }

  /** Opens the picker; of all date inputs of a page only one has its picker open. */
  showDialog() {
    this.inOwnPage(() => {
      (components.get(PICKER) as CustomDialog | undefined)?.close();
      const dialog = new CustomDialog({ id: PICKER });
      let shown = this.getValue();
      let real = this.dateView.content.value;
      const confirm = () => {
        this.setValue(shown, real);
        dialog.close();
      };
      const { dateMode, displayFormat } = this.content;
      const { view, title } = makePicker(this.dateView, dateMode, { confirm, cancel: () => dialog.close() });
      this.dateView.addEvent("onDateChange", (time: number, pattern: string) => {
        const date = new Date(time);
        const text = formatDate(date, pattern);
        title.setValue(text);
        real = formatDate(date, patternOf(dateMode));
        shown = displayFormat ? formatDate(date, displayFormat) : text;
      });
      dialog.setView(view);
      dialog.show();
    });
  }
}

/** A picker without a field of its own. */
export class DateDialog extends CustomDialog {
  declare dateView: DateView;
  declare onOkClick: (value: string) => void;
  declare onCancelClick: () => void;

  constructor(settings?: DateSettings) {
    super(settings);
  }

  override init(settings: DateSettings) {
    super.init({});
    this.onOkClick = () => {};
    this.onCancelClick = () => {};
    const { dateMode, displayFormat } = settings;
    const pattern = patternOf(dateMode);
    const { real, wheelPattern } = startValues(settings);
    this.dateView = makeWheels(dateMode, wheelPattern, real);
    this.dateView.addEvent("onDateChange", (time: number) => {
      this.dateView.content.value = formatDate(new Date(time), pattern);
    });
    const confirm = () => {
      const { value } = this.dateView.content;
      this.close();
      this.onOkClick(displayFormat ? formatDate(readDate(value), displayFormat) : value);
    };
    const cancel = () => {
      this.close();
      this.onCancelClick();
    };
    const { view } = makePicker(
      this.dateView,
      dateMode,
      { confirm, cancel },
      { overflow: "y", bounces: "false" },
    );
    this.setView(view);
  }

  /** "onOkClick" gets the chosen value as a text; every other name means the other button. */
  override addEvent(name: string, handler?: Handler) {
    if (name === "customDialogClosed") super.addEvent(name, handler);
    else if (name === "onOkClick") this.onOkClick = handler ?? (() => {});
    else this.onCancelClick = handler ?? (() => {});
  }
}

/** The button of a date field, with its two looks. */
export class Date_Bt extends Panel {
  override init(settings: Settings) {
    super.init(settings);
    this.setClass("orv-date-bt");
    for (const state of ["unpress", "press"]) {
      this.add(new Panel({ class: `orv-date-bt-${state}`, position: "relative", top: 7, left: 0 }));
    }
  }
  select(pressed: unknown) {
    const [unpressed, shownPressed] = this.children as Panel[];
    shownPressed.setVisibility(pressed === true);
    unpressed.setVisibility(pressed !== true);
  }
}

/** A date input with a button of its own; either opens the picker. */
class DateField extends Panel {
  declare readonly: unknown;

  constructor(settings?: (TextSettings & DateSettings) | string | null) {
    super(settings as DateSettings);
  }

  override init(settings: Settings) {
    const { width = "-2" } = settings;
    const input = new DateInput({ ...settings, width: "-1", dateMode: settings.dateMode ?? "date" });
    settings.width = width;
    super.init(settings);
    this.setClass("orv-date-ct");
    this.readonly = settings.readonly ?? settings.disabled ?? false;
    this.add(input);
    this.add(new Date_Bt({ description: "选择日期" }));
    for (const part of [input, this.button]) {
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
  private isReadonly() {
    return String(this.readonly) === "true";
  }

  /** Only a change of the value can be heard. */
  override addEvent(name: string, handler?: Handler) {
    if (name === "onChange") this.input.addEvent(name, handler);
  }

  setReadonly(readonly: unknown) {
    this.readonly = readonly;
  }
  getReadonly() {
    return this.readonly;
  }
  setDisabled(disabled: unknown) {
    this.readonly = disabled;
  }
  getDisabled() {
    return this.readonly;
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
