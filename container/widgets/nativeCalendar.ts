/*
 * Shows a month as a grid of day buttons and keeps a record for each date that the page has
 * described. Records are stored under their date text, apart from the month on show, so they
 * outlast turning the pages. Buttons, swipes and page calls all turn the month through
 * goToYearAndMonth, and changes of month or records end in #write, which builds the days anew.
 */
import { element } from "../device/element.ts";
import { View } from "./nativeView.ts";
import { swipeable } from "./swipe.ts";

type DayRecord = Record<string, any>;
interface Cell {
  date: number | string;
  isDate: boolean;
}

const DAYS = "一二三四五六日";
const pad = (value: number) => String(value).padStart(2, "0");
/**
 * Uses the local parts of the date; toISOString would give the UTC day, which can be a different
 * one.
 */
const toText = (date: Date) => `${date.getFullYear()}-${pad(date.getMonth() + 1)}-${pad(date.getDate())}`;

/** One month in six weeks that begin on Monday, with the days around it. */
export class NativeCalendar extends View {
  #records = new Map<string, DayRecord>();
  #month = new Date(new Date().getFullYear(), new Date().getMonth(), 1);
  #title = element("h2", { ariaLive: "polite" });
  #grid = element("div", { className: "month-days" });

  override look() {
    return { classes: "month-calendar" };
  }

  override fill() {
    const step = (name: string, sign: string, by: number) =>
      element("button", { ariaLabel: name, onclick: () => this.#turn(by) }, sign);
    const head = element("header", {}, step("上个月", "‹", -1), this.#title, step("下个月", "›", 1));
    const names = [...DAYS].map((name) => element("span", {}, name));
    this.element.append(head, element("div", { className: "month-names" }, ...names), this.#grid);
    swipeable(this.#grid, {
      canGo: () => true,
      move: () => {},
      // A swipe shorter than 15% does nothing; a negative share goes to the next month.
      end: (share) => Math.abs(share) > 0.15 && this.#turn(share < 0 ? 1 : -1),
    });
    this.#write();
  }

  nextMonth() {
    this.#turn(1);
  }
  previousMonth() {
    this.#turn(-1);
  }
  #turn(by: number) {
    // The month may become 0 or 13 here; Date carries it over, so 13 of 2024 is January 2025.
    this.goToYearAndMonth({ year: this.#month.getFullYear(), month: this.#month.getMonth() + 1 + by });
  }
  goToYearAndMonth({ year, month }: { year: number; month: number }) {
    this.#month = new Date(Number(year), Number(month) - 1, 1);
    this.#write();
    this.fire("onMonthChange", this.#month.getFullYear(), this.#month.getMonth() + 1);
  }

  setData({ year, month, data }: { year: number; month: number; data: DayRecord[] }) {
    for (const [index, record] of data.entries())
      this.#records.set(toText(new Date(Number(year), Number(month) - 1, index + 1)), record);
    this.#write();
  }
  updateItem({ item, ...cell }: Cell & { item: DayRecord }) {
    this.#records.set(this.#dateOf(cell), item);
    this.#write();
  }
  getItem(cell: Cell) {
    const date = this.#dateOf(cell);
    // The date comes last, so it wins over one in the record; a day without a record gives just
    // its date.
    return { ...this.#records.get(date), date };
  }

  #dateOf({ date, isDate }: Cell): string {
    if (isDate) return String(date);
    // Days of the other month before the 1st, with Monday as 0. March 2024 begins on a Friday: (5
    // + 6) % 7 = 4, so cell 0 is day -3, which Date turns into 26 February.
    const first = (this.#month.getDay() + 6) % 7;
    return toText(new Date(this.#month.getFullYear(), this.#month.getMonth(), 1 - first + Number(date)));
  }

  #write() {
    this.#title.textContent = `${this.#month.getFullYear()}年${this.#month.getMonth() + 1}月`;
    // Only the number of items matters, as each cell works out its date from its index.
    this.#grid.replaceChildren(...this.content.items.map((_: unknown, cell: number) => this.#makeDay(cell)));
  }

  #makeDay(cell: number) {
    const date = this.#dateOf({ date: cell, isDate: false });
    const record = this.#records.get(date) ?? {};
    const day = element("button", { onclick: () => this.fire("onItemClick", cell, date, record) });
    day.append(String(Number(date.slice(-2))), element("small", {}, String(record.text ?? "")));
    if (record.color) day.style.setProperty("--note", record.color);
    day.classList.toggle("beside", Number(date.slice(5, 7)) !== this.#month.getMonth() + 1);
    if (date === toText(new Date())) day.ariaCurrent = "date";
    return day;
  }
}
