/*
 * Turns the bytes of a workbook into a heading and a table for each sheet. The parsing runs in a
 * worker, whose answer holds the filled rows and the columns in use; the tables are then built
 * here from these lists. Joined cells are worked out once for a sheet, before its first row is
 * made. Rows follow in parts, the next one when the last drawn row comes near the screen.
 */
import { element } from "../element.ts";
import type { Reader } from "./kinds.ts";
import type { Row, Sheet } from "./sheets.worker.ts";
import { whenNear } from "./whenNear.ts";

/** Cells that are drawn at a time: a phone takes long for a table of thousands. */
const PART = 2000;

/** Shows the cells of all sheets one below the other: what they say, not how they look. */
export const readSpreadsheet =
  (bytes: Uint8Array<ArrayBuffer>): Reader =>
  async (place, closed) => {
    const sheets = await readSheets(bytes, closed);
    for (const sheet of sheets) {
      const table = element("table");
      place.append(element("h2", {}, sheet.name), table);
      draw(table, sheet);
      if (!sheet.isWhole) table.after(element("p", {}, "表格太宽，其余各列请到电脑端查看"));
    }
    return sheets.length;
  };

function readSheets(bytes: Uint8Array<ArrayBuffer>, closed: Promise<void>): Promise<Sheet[]> {
  const worker = new Worker(new URL("./sheets.worker.ts", import.meta.url), { type: "module" });
  // Closing the document stops a long parse midway; otherwise the worker ends after its answer or
  // its error.
  closed.then(() => worker.terminate());
  return new Promise<Sheet[]>((resolve, reject) => {
    worker.onmessage = ({ data }: MessageEvent<Sheet[]>) => resolve(data);
    worker.onerror = ({ message }) => reject(new Error(message));
    worker.postMessage(bytes);
  }).finally(() => worker.terminate());
}

function draw(table: HTMLTableElement, sheet: Sheet) {
  const { rows } = sheet;
  const columns = sheet.columns.map(({ column }) => column);
  const joined = joinedCells(
    sheet.joined,
    rows.map(({ row }) => row),
    columns,
  );
  table.append(
    element("colgroup", {}, ...sheet.columns.map(({ width }) => makeColumn(width))),
    element("tbody"),
  );
  // With 30 columns a part has 67 rows, since 2000 / 30 is rounded up. A sheet without columns
  // gives Infinity, but it has no rows either, so drawing ends after one empty part.
  const count = Math.ceil(PART / columns.length);
  const drawFrom = (start: number) => {
    const part = rows.slice(start, start + count).map((row) => makeRow(row, columns, joined));
    table.tBodies[0]!.append(...part);
    // The row to watch is the last one in the table, so the new rows must be appended before this.
    if (start + count < rows.length)
      whenNear(table.rows[table.rows.length - 1]!, () => drawFrom(start + count));
  };
  drawFrom(0);
}

const NARROWEST = 3;
const WIDEST = 18;

function makeColumn(width: number) {
  const column = element("col");
  // A width of 1 becomes 4.5em and one of 40 becomes 19.5em, as the limits apply before the 1.5 is
  // added.
  column.style.width = `${Math.min(WIDEST, Math.max(NARROWEST, width)) + 1.5}em`;
  return column;
}

interface JoinedCells {
  sizes: Map<string, { colSpan: number; rowSpan: number }>;
  /** Those that lie below another one. */
  hidden: Set<string>;
}

const key = (row: number, column: number) => `${row} ${column}`;

/** Beyond so many cells below others, the rest stay apart. */
const MOST_JOINED = 200_000;

/** Joined cells reach over what is drawn of them. */
function joinedCells(ranges: Sheet["joined"], rows: number[], columns: number[]): JoinedCells {
  const sizes: JoinedCells["sizes"] = new Map();
  const hidden = new Set<string>();
  let room = MOST_JOINED;
  for (const { s: first, e: last } of ranges) {
    const across = columns.filter((column) => column >= first.c && column <= last.c);
    const down = between(rows, first.r, last.r);
    if (across.length === 0 || down.length === 0) continue;
    room -= across.length * down.length;
    // Ranges handled before this one stay joined.
    if (room < 0) break;
    for (const row of down) for (const column of across) hidden.add(key(row, column));
    const place = key(down[0]!, across[0]!);
    // The first kept cell stands for the whole range, so it is taken out again after all were
    // hidden.
    hidden.delete(place);
    sizes.set(place, { colSpan: across.length, rowSpan: down.length });
  }
  return { sizes, hidden };
}

/** The part of a sorted list from one number to another. */
function between(sorted: number[], first: number, last: number): number[] {
  // Halving finds the first number that isn't below `first`: in [2, 4, 9] from 3 to 9 it stops at
  // index 1, and the result is [4, 9].
  let [low, high] = [0, sorted.length];
  while (low < high) {
    const middle = (low + high) >> 1;
    if (sorted[middle]! < first) low = middle + 1;
    else high = middle;
  }
  let end = low;
  while (end < sorted.length && sorted[end]! <= last) end++;
  return sorted.slice(low, end);
}

function makeRow({ row, words, ...filled }: Row, columns: number[], { sizes, hidden }: JoinedCells) {
  const places = new Map(filled.columns.map((column, index) => [column, words[index]]));
  const line = element("tr");
  for (const column of columns) {
    const place = key(row, column);
    // A hidden cell gets no element at all, since an empty one would push the rest of the line to
    // the right. A cell without words still gets one, to hold its column.
    if (!hidden.has(place)) line.append(element("td", sizes.get(place), places.get(column) ?? ""));
  }
  return line;
}
