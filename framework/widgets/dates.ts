import type { Settings } from "../core/component.ts";
import { components } from "../core/context.ts";
import { formatDate, readDate } from "../core/dates.ts";
import type { AddEvent, Handler } from "../core/events.ts";
import { type DateMode, type DateSettings, DateView, makePicker, patternOf } from "./datePicker.ts";
import { CustomDialog, type CustomDialogEvents } from "./dialogs.ts";
import type { LabelSettings } from "./label.ts";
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

interface DateDialogEvents extends CustomDialogEvents {
  onOkClick(value: string): unknown;
  onCancelClick(): unknown;
}

/** A picker without a field of its own. */
export class DateDialog extends CustomDialog {
  declare addEvent: AddEvent<DateDialogEvents>;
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
  protected override listen(name: string, handler?: Handler) {
    if (name === "customDialogClosed") super.listen(name, handler);
    else if (name === "onOkClick") this.onOkClick = handler ?? (() => {});
    else this.onCancelClick = handler ?? (() => {});
  }
}
