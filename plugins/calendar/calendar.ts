import { Orv } from "#framework";

/** Six weeks of seven days. */
const CELLS = 42;

/** A day's own data: a short note below its number, and the colour of that note. */
export interface DayRecord {
  text?: string;
  color?: string;
  [key: string]: unknown;
}

/** A cell is named by its place in the grid or by its date, "2021-03-05". */
const isDate = (date: number | string) => Number.isNaN(Number(date));

/**
 * A month at a glance. A tap on a day raises "onItemClick" with its cell, date and record, another month
 * "onMonthChange" with year and month. Months count from 1.
 */
export class Calendar extends Orv.ListView {
  /** The rows and pulls of a list have no place here, so its own set-up is left out. */
  override init(settings: Parameters<Orv.ListView["init"]>[0]) {
    Orv.View.prototype.init.call(this, settings);
    this.content.items = Array.from({ length: CELLS }, () => ({}));
    this.construct({ type: "baseui", model: "NativeCalendar" });
  }

  nextMonth() {
    this.fireMethod("nextMonth", {});
  }
  previousMonth() {
    this.fireMethod("previousMonth", {});
  }
  goTo(year: number, month: number) {
    this.fireMethod("goToYearAndMonth", { year, month });
  }
  /** Gives the days of a month their records, the first day's first. */
  refreshData(year: number, month: number, data: DayRecord[]) {
    this.fireMethod("setData", { year, month, data });
  }
  override updateItem(date: number | string, item: DayRecord) {
    this.fireMethod("updateItem", { item, date, isDate: isDate(date) });
  }
  getItem(date: number | string) {
    return this.fireMethod("getItem", { date, isDate: isDate(date) });
  }
}
