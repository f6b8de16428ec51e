import { type CellObject, type DenseWorkSheet, type Range, read } from "@e965/xlsx";
import { element } from "../element.ts";
import type { Reader } from "./kinds.ts";
import { whenNear } from "./whenNear.ts";

/** Rows that are drawn at a time: a phone takes long for a table of thousands. */
const PART = 200;

/** Shows the cells of all sheets one below the other: what they say, not how they look. */
export async function readSpreadsheet(bytes: Uint8Array<ArrayBuffer>): Promise<Reader> {
  const book = read(bytes, {
    type: "array",
    dense: true,
    cellFormula: false,
    cellHTML: false,
    dateNF: "yyyy-mm-dd",
  });
  const isShown = (_name: string, index: number) => !book.Workbook?.Sheets?.[index]?.Hidden;
  const names = book.SheetNames.filter(isShown);
  return async (place) => {
    for (const name of names) {
      const table = element("table");
      place.append(element("h2", {}, name), table);
      draw(table, book.Sheets[name] as DenseWorkSheet);
    }
    return names.length;
  };
}

/** A cell may be nothing but coloured. */
const wordsOf = (cell?: CellObject) => String(cell?.w || (cell?.t === "z" ? "" : (cell?.v ?? "")));

interface Cell {
  row: number;
  column: number;
  words: string;
}

/**
 * Draws only the rows and columns that hold something: a sheet may be a million rows high for the sake of one colour.
 */
function draw(table: HTMLTableElement, sheet: DenseWorkSheet) {
  const rows: Cell[][] = [];
  const widths = new Map<number, number>();
  // Most rows and cells of a sheet are none at all, and `forEach` passes over them.
  sheet["!data"].forEach((cells, row) => {
    const filled: Cell[] = [];
    cells?.forEach((cell, column) => {
      const words = wordsOf(cell);
      if (!words.trim()) return;
      filled.push({ row, column, words });
      widths.set(column, Math.max(widths.get(column) ?? 0, widthOf(words)));
    });
    if (filled.length > 0) rows.push(filled);
  });
  const columns = [...widths.keys()].sort((one, other) => one - other);
  const joined = joinedCells(
    sheet["!merges"] ?? [],
    rows.map(([cell]) => cell!.row),
    columns,
  );
  table.append(
    element("colgroup", {}, ...columns.map((column) => makeColumn(widths.get(column)!))),
    element("tbody"),
  );
  const drawFrom = (start: number) => {
    const part = rows.slice(start, start + PART).map((cells) => makeRow(cells, columns, joined));
    table.tBodies[0]!.append(...part);
    if (start + PART < rows.length)
      whenNear(table.rows[table.rows.length - 1]!, () => drawFrom(start + PART));
  };
  drawFrom(0);
}

const NARROWEST = 3;
const WIDEST = 18;

/** In letters of Chinese; the longest line counts. */
const widthOf = (words: string) =>
  Math.max(...words.split("\n").map((line) => line.length - (line.match(/[ -~]/g)?.length ?? 0) * 0.45));

function makeColumn(width: number) {
  const column = element("col");
  column.style.width = `${Math.min(WIDEST, Math.max(NARROWEST, width)) + 1.5}em`;
  return column;
}

interface JoinedCells {
  sizes: Map<string, { colSpan: number; rowSpan: number }>;
  /** Those that lie below another one. */
  hidden: Set<string>;
}

const key = (row: number, column: number) => `${row} ${column}`;

/** Joined cells reach over what is drawn of them. */
function joinedCells(ranges: Range[], rows: number[], columns: number[]): JoinedCells {
  const sizes: JoinedCells["sizes"] = new Map();
  const hidden = new Set<string>();
  for (const { s: first, e: last } of ranges) {
    const across = columns.filter((column) => column >= first.c && column <= last.c);
    const down = between(rows, first.r, last.r);
    for (const row of down) for (const column of across) hidden.add(key(row, column));
    hidden.delete(key(first.r, first.c));
    sizes.set(key(first.r, first.c), { colSpan: across.length, rowSpan: down.length });
  }
  return { sizes, hidden };
}

/** The part of a sorted list from one number to another. */
function between(sorted: number[], first: number, last: number): number[] {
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

function makeRow(cells: Cell[], columns: number[], { sizes, hidden }: JoinedCells) {
  const { row } = cells[0]!;
  const words = new Map(cells.map((cell) => [cell.column, cell.words]));
  const line = element("tr");
  for (const column of columns) {
    const place = key(row, column);
    if (!hidden.has(place)) line.append(element("td", sizes.get(place), words.get(column) ?? ""));
  }
  return line;
}
