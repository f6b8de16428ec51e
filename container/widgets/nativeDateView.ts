/*
 * Lets the user pick a date, a time or both by turning wheels. A single date is the state: turning
 * a wheel rebuilds it from the wheels and tells the page, while a value or mode set by the page
 * goes the other way and turns the wheels to the date, with no event fired here. The mode decides
 * which wheels exist, and parts without a wheel keep the value they have in the date.
 */
import { element } from "../device/element.ts";
import { NativePanel } from "./nativePanel.ts";
import { Wheel } from "./wheel.ts";

const YEARS = { first: 1900, last: 2100 };

/** A wheel's numbers and its part of a date. */
interface Column {
  unit: string;
  first: number;
  last: number;
  read(date: Date): number;
}

const columns: Record<string, Column> = {
  year: { unit: "年", ...YEARS, read: (date) => date.getFullYear() },
  month: { unit: "月", first: 1, last: 12, read: (date) => date.getMonth() + 1 },
  day: { unit: "日", first: 1, last: 31, read: (date) => date.getDate() },
  hour: { unit: "时", first: 0, last: 23, read: (date) => date.getHours() },
  minute: { unit: "分", first: 0, last: 59, read: (date) => date.getMinutes() },
};

const modes: Record<string, { names: string[]; pattern: string }> = {
  date: { names: ["year", "month", "day"], pattern: "yyyy-MM-dd" },
  time: { names: ["hour", "minute"], pattern: "hh:mm" },
  datetime: { names: ["year", "month", "day", "hour", "minute"], pattern: "yyyy-MM-dd hh:mm" },
};

/** Wheels for the parts of a date, of a time or of both. */
export class NativeDateView extends NativePanel {
  #date = new Date();
  #wheels = new Map<string, Wheel>();
  readonly #sizes = new ResizeObserver(() => this.#place());

  get #mode() {
    // An unknown or missing mode counts as a date.
    return modes[this.content.dateMode] ?? modes.date;
  }

  override look() {
    return { classes: "date-view", style: "" };
  }

  override fill() {
    this.#date = readDate(this.content.value);
    this.setDateMode(this.content.dateMode);
    // The wheels can only be turned to their places once they're on the screen.
    this.#sizes.observe(this.element);
  }

  setDateMode(mode: string) {
    // Stored first, because the `#mode` getter reads it from here when the wheels are picked.
    this.content.dateMode = mode;
    this.#wheels = new Map(this.#mode.names.map((name) => [name, this.#makeWheel(name)]));
    const wheels = [...this.#wheels.values()].map((wheel) => wheel.element);
    this.element.replaceChildren(...wheels, element("div", { className: "pointer" }));
    this.#place();
  }

  override setValue(value: unknown) {
    this.content.value = value;
    this.#date = readDate(value);
    this.#place();
  }

  #makeWheel(name: string) {
    const { unit, first, last } = columns[name];
    const labels = Array.from({ length: last - first + 1 }, (_, index) =>
      `${first + index}`.padStart(2, "0"),
    );
    return new Wheel(labels, unit, () => this.#turn());
  }

  /** A month that is shorter than the chosen day ends with its last one. */
  #turn() {
    const read = (name: string) => {
      const wheel = this.#wheels.get(name);
      return wheel ? columns[name].first + wheel.index : columns[name].read(this.#date);
    };
    const [year, month, day, hour, minute] = Object.keys(columns).map(read);
    // Day 0 of the next month is the last day of this one, as `month` counts from 1 here and Date
    // counts from 0. With 31 January 2023 turned to February, `days` is 28 and the date becomes 28
    // February rather than 3 March.
    const days = new Date(year, month, 0).getDate();
    this.#date = new Date(year, month - 1, Math.min(day, days), hour, minute);
    this.#wheels.get("day")?.limit(days);
    this.fire("onDateChange", this.#date.getTime(), this.content.displayFormat || this.#mode.pattern);
  }

  #place() {
    const days = new Date(this.#date.getFullYear(), this.#date.getMonth() + 1, 0).getDate();
    // The day wheel is limited to the month before it's turned to its day.
    this.#wheels.get("day")?.limit(days);
    // Wheels count from 0: the year 2024 stands at 124, since the year wheel begins with 1900.
    for (const [name, wheel] of this.#wheels)
      wheel.turnTo(columns[name].read(this.#date) - columns[name].first);
  }

  override destroy() {
    this.#sizes.disconnect();
    super.destroy();
  }
}

/** The parts of a date stand in the text in their order; one without a year is a time of today. */
function readDate(value: unknown): Date {
  const now = new Date();
  const numbers = (String(value ?? "").match(/\d+/g) ?? []).map(Number);
  // Text such as 9:30 has only an hour and a minute, which would be read as year and month below.
  if (/^\d{1,2}:\d{2}/.test(String(value))) {
    return new Date(now.getFullYear(), now.getMonth(), now.getDate(), numbers[0], numbers[1]);
  }
  const [year, month, day = 1, hour = 0, minute = 0] = numbers;
  // Missing numbers compare as false, so empty text, too, ends up as the present moment.
  if (!(year >= YEARS.first && year <= YEARS.last && month >= 1 && month <= 12)) return now;
  return new Date(year, month - 1, day, hour, minute);
}
