/*
 * Draws a whole year as twelve month grids and marks given days in them. Each setter stores its
 * value in the content and redraws everything, so year and dates may arrive in either order. Dates
 * and cells meet through one text key per day, which both sides build with the same function.
 */
import { element } from "../device/element.ts";
import { NativePanel } from "./nativePanel.ts";

const DAYS_OF_WEEK = 7;

/** Twelve small months; marked days come as texts such as "2026-01-31", alone or in records with a `date`. */
export class NativeYearCalendar extends NativePanel {
  override look() {
    return { classes: "year-calendar", style: "" };
  }

  override fill() {
    this.#write();
  }

  setYear(year: unknown) {
    this.content.year = year;
    this.#write();
  }
  setEventsDate(dates: unknown) {
    this.content.eventsDate = dates;
    this.#write();
  }

  #write() {
    // A missing, unreadable or zero year falls back to the present one.
    const year = Number(this.content.year) || new Date().getFullYear();
    const marked = readDates(this.content.eventsDate);
    const months = Array.from({ length: 12 }, (_, month) => makeMonth(year, month, marked));
    this.element.replaceChildren(element("h2", {}, `${year}年`), ...months);
  }
}

function readDates(dates: unknown): Set<string> {
  const list: unknown = typeof dates === "string" ? dates.split(",") : dates;
  if (!Array.isArray(list)) return new Set();
  // An entry without digits gives a key that no cell has, so it marks nothing.
  return new Set(list.map((entry) => toDay(...numbersOf(entry?.date ?? entry))));
}

const numbersOf = (date: unknown) =>
  (String(date).match(/\d+/g) ?? []).map(Number) as [number, number, number];
/**
 * Numbers drop leading zeros: "2026-01-31" becomes "2026-1-31", the form that the cells look up.
 */
const toDay = (year: number, month: number, day: number) => `${year}-${month}-${day}`;

function makeMonth(year: number, month: number, marked: Set<string>) {
  const days = element("div", { className: "days" });
  // Day 0 of the following month is the last day of this one.
  const count = new Date(year, month + 1, 0).getDate();
  // Weeks begin on Monday, while getDay counts from Sunday. 1 January 2026 is a Thursday: (4 + 6)
  // % 7 = 3 days before it, so it starts in column 4.
  const before = (new Date(year, month, 1).getDay() + DAYS_OF_WEEK - 1) % DAYS_OF_WEEK;
  for (let day = 1; day <= count; day++) {
    const cell = element("span", {}, String(day));
    if (day === 1) cell.style.gridColumnStart = String(before + 1);
    if (marked.has(toDay(year, month + 1, day))) cell.className = "marked";
    days.append(cell);
  }
  return element("section", {}, element("h3", {}, `${month + 1}月`), days);
}
