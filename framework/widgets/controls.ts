import type { Settings } from "../core/component.ts";
import type { AddEvent, Handler } from "../core/events.ts";
import { Panel, type PanelSettings } from "./panel.ts";
import { type ChangeEvents, View, type ViewEvents, type ViewSettings } from "./view.ts";

type Flag = boolean | "true" | "false";

export interface SwitchSettings extends PanelSettings {
  switchStatus?: Flag;
  offBackgroundColor?: string;
  onBackgroundColor?: string;
  thumbColor?: string;
  rounded?: Flag;
  disabled?: Flag;
}

export class SwitchButton extends Panel {
  declare addEvent: AddEvent<ChangeEvents>;

  constructor(settings?: SwitchSettings | string | null) {
    super(settings);
  }

  override init(settings: Settings) {
    super.init(settings);
    this.construct({ type: "baseui", model: "NativeSwitchButton" });
  }
  setSwitchStatus(on: unknown) {
    this.store("switchStatus", on, "setSwitchStatus");
  }
  setOffBackgroundColor(color: string) {
    this.store("offBackgroundColor", color, "setOffBackgroundColor");
  }
  setOnBackgroundColor(color: string) {
    this.store("onBackgroundColor", color, "setOnBackgroundColor");
  }
  setThumbColor(color: string) {
    this.store("thumbColor", color, "setThumbColor");
  }
  isRounded(rounded: unknown) {
    this.store("rounded", rounded, "isRounded");
  }
  /** The handler gets the former and the new status as texts. */
  onChange(_eventName: string, handler: Handler) {
    this.registerHandler("onChange", handler);
  }
}

/** A year at a glance with its marked days. */
export class YearCalendar extends Panel {
  constructor(settings?: (PanelSettings & { year?: number | string; eventsDate?: unknown }) | string | null) {
    super(settings);
  }

  override init(settings: Settings) {
    super.init(settings);
    this.construct({ type: "baseui", model: "NativeYearCalendar" });
  }
  setYear(year: number | string) {
    this.store("year", year, "setYear");
  }
  setEventsDate(dates: unknown) {
    this.store("eventsDate", dates, "setEventsDate");
  }
}

/** A pad to sign on with a finger. */
export class Signature extends Panel {
  override init(settings: Settings) {
    super.init(settings);
    this.construct({ type: "baseui", model: "NativeSignature" });
  }
  saveImg(path = "sd://sign.jpg") {
    this.store("path", path, "saveImg");
  }
  clear() {
    this.fireMethod("clear");
  }
}

export interface SeekBarSettings extends PanelSettings {
  progress?: number;
  minValue?: number;
  maxValue?: number;
  step?: number;
  onColor?: string;
  offColor?: string;
  thumbColor?: string;
  thumbRadius?: number;
  lineHeight?: number;
  /** The value is shown while it's dragged, in this colour and size. */
  isHint?: Flag;
  color?: string;
  size?: number;
}

export class SeekBar extends Panel {
  declare addEvent: AddEvent<ChangeEvents<number>>;

  constructor(settings?: SeekBarSettings | string | null) {
    super(settings);
  }

  override init(settings: Settings) {
    super.init(settings);
    this.construct({ type: "baseui", model: "NativeSeekBar" });
  }
  setOnColor(color: string) {
    this.store("onColor", color, "setOnColor");
  }
  setOffColor(color: string) {
    this.store("offColor", color, "setOffColor");
  }
  setThumbColor(color: string) {
    this.store("thumbColor", color, "setOnThumbColor");
  }
  setThumbRadius(radius: number) {
    this.store("thumbRadius", radius, "setThumbRadius");
  }
  setLineHeight(height: number) {
    this.store("lineHeight", height, "setLineHeight");
  }
  setProgress(progress: number) {
    this.store("progress", progress, "setProgress");
  }
  setMin(value: number) {
    this.store("minValue", value, "setMin");
  }
  setMax(value: number) {
    this.store("maxValue", value, "setMax");
  }
  setHint(shown: unknown) {
    this.store("isHint", shown, "setHint");
  }
  setHintColor(color: string) {
    this.store("color", color, "setHintColor");
  }
  setHintSize(size: number) {
    this.store("size", size, "setHintSize");
  }
  setStepLength(step: number) {
    this.store("step", step, "setStepLength");
  }
  onChange(_eventName: string, handler: Handler) {
    this.registerHandler("onChange", handler);
  }
}

export interface GestureSettings extends PanelSettings {
  bigPointBackgroundColor?: string;
  bigPointHighlightColor?: string;
  smallPointBackgroundColor?: string;
  smallPointHighlightColor?: string;
  pointBorderColor?: string;
  pointBorderHighlightColor?: string;
  lineBackgroundColor?: string;
  lineWidth?: number;
}

/** Nine points to join into a pattern. */
export class GesturePassword extends Panel {
  declare addEvent: AddEvent<ViewEvents & { onFinished(): unknown }>;

  constructor(settings?: GestureSettings | string | null) {
    super(settings);
  }

  override init(settings: Settings) {
    super.init(settings);
    this.construct({ type: "baseui", model: "NativeGesturePassword" });
  }
  setBigPointBackgroundColor(color: string) {
    this.store("bigPointBackgroundColor", color, "setBigPointBackgroundColor");
  }
  setBigPointHighlightColor(color: string) {
    this.store("bigPointHighlightColor", color, "setBigPointHighlightColor");
  }
  setSmallPointBackgroundColor(color: string) {
    this.store("smallPointBackgroundColor", color, "setSmallPointBackgroundColor");
  }
  setSmallPointHighlightColor(color: string) {
    this.store("smallPointHighlightColor", color, "setSmallPointHighlightColor");
  }
  setLineBackgroundColor(color: string) {
    this.store("lineBackgroundColor", color, "setLineBackgroundColor");
  }
  setPointBorderBackgroundColor(color: string) {
    this.store("pointBorderColor", color, "setPointBorderBackgroundColor");
  }
  setPointBorderHighlightColor(color: string) {
    this.store("pointBorderHighlightColor", color, "setPointBorderHighlightColor");
  }
  setLineWidth(width: number) {
    this.store("lineWidth", width, "setLineWidth");
  }
  /** The drawn pattern as a text; empty when nothing was drawn. */
  getPassword() {
    return this.fireMethod("getPassword");
  }
}

/** The strip of letters beside a list of people. */
export class IndexBar extends Panel {
  declare addEvent: AddEvent<ChangeEvents>;

  override init(settings: Settings) {
    super.init(settings);
    this.construct({ type: "baseui", model: "NativeSideBar" });
  }
}

export class Progress extends View {
  constructor(settings?: (ViewSettings & { color?: string }) | string | null) {
    super(settings);
  }

  override init(settings: Settings) {
    super.init(settings);
    this.construct({ type: "baseui", model: "NativeProgress", barType: "progress" });
  }
  setColor(color: string) {
    this.store("color", color, "setColor");
  }
}

export interface ProgressBarSettings extends ViewSettings {
  progress?: number;
  trackTintColor?: string;
  progressTintColor?: string;
}

export class ProgressBar extends View {
  constructor(settings?: ProgressBarSettings | string | null) {
    super(settings);
  }

  override init(settings: Settings) {
    super.init(settings);
    this.construct({ type: "baseui", model: "NativeProgress", barType: "progressBar" });
  }
  setProgress(progress: number) {
    this.store("progress", progress, "setProgress");
  }
  getProgress() {
    return this.send("getProgress");
  }
  setTrackTintColor(color: string) {
    this.store("trackTintColor", color, "setTrackTintColor");
  }
  setProgressTintColor(color: string) {
    this.store("progressTintColor", color, "setProgressTintColor");
  }
  start() {
    this.send("start");
  }
  stop() {
    this.send("stop");
  }
  pause() {
    this.send("pause");
  }
  onProgressChange(handler: Handler) {
    this.registerHandler("onChange", handler, null);
  }
}
