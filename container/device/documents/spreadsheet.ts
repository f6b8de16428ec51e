import { strFromU8, unzipSync } from "fflate";
import { element } from "../element.ts";
import type { Reader } from "./kinds.ts";
import { formatOf } from "./numberFormats.ts";

/** Shows the cells of all sheets one below the other: what they say, not how they look. */
export async function readSpreadsheet(bytes: Uint8Array<ArrayBuffer>): Promise<Reader> {
  const files = unzipSync(bytes, { filter: ({ name }) => name.endsWith(".xml") || name.endsWith(".rels") });
  const parse = (name: string) =>
    new DOMParser().parseFromString(files[name] ? strFromU8(files[name]) : "<none/>", "text/xml");
  const texts = all(parse("xl/sharedStrings.xml"), "si").map(textOf);
  const formats = formatOf(parse("xl/styles.xml"));
  const targets = new Map(
    all(parse("xl/_rels/workbook.xml.rels"), "Relationship").map((relation) => [
      relation.getAttribute("Id"),
      relation.getAttribute("Target")!.replace(/^\/?(xl\/)?/, "xl/"),
    ]),
  );
  const sheets = all(parse("xl/workbook.xml"), "sheet").filter((entry) => !entry.getAttribute("state"));
  return async (place) => {
    for (const entry of sheets) {
      const page = parse(targets.get(entry.getAttribute("r:id")) ?? "");
      place.append(element("h2", {}, entry.getAttribute("name") ?? ""), makeTable(page, texts, formats));
    }
    return sheets.length;
  };
}

const all = (from: Document | Element, name: string) => [...from.getElementsByTagNameNS("*", name)];

/** Hints on pronunciation stand beside the text itself. */
const textOf = (from: Element) =>
  all(from, "t")
    .filter((part) => part.parentElement?.localName !== "rPh")
    .map((part) => part.textContent)
    .join("");

type Format = (value: string, style: number) => string;

function makeTable(page: Document, texts: string[], format: Format) {
  const spans = readSpans(page);
  const rows = all(page, "row").map((row) => {
    const line = element("tr");
    let column = 1;
    for (const cell of all(row, "c")) {
      const place = cell.getAttribute("r") ?? "";
      const at = columnOf(place) || column;
      for (; column < at; column++) if (!spans.hidden.has(nameOf(column, row))) line.append(element("td"));
      column = at + 1;
      if (spans.hidden.has(place)) continue;
      const { colSpan = 1, rowSpan = 1 } = spans.sizes.get(place) ?? {};
      line.append(element("td", { colSpan, rowSpan }, readCell(cell, texts, format)));
    }
    return line;
  });
  return element("table", {}, ...rows);
}

function readCell(cell: Element, texts: string[], format: Format): string {
  const value = all(cell, "v")[0]?.textContent ?? "";
  const type = cell.getAttribute("t");
  if (type === "s") return texts[Number(value)] ?? "";
  if (type === "inlineStr") return textOf(cell);
  if (type === "b") return value === "1" ? "TRUE" : "FALSE";
  return type === "str" || type === "e" || !value ? value : format(value, Number(cell.getAttribute("s")));
}

/** Joined cells: how large the first is, and which others it covers. */
function readSpans(page: Document) {
  const sizes = new Map<string, { colSpan: number; rowSpan: number }>();
  const hidden = new Set<string>();
  for (const joined of all(page, "mergeCell")) {
    const [first, last = first] = joined.getAttribute("ref")!.split(":");
    const [left, right, top, bottom] = [columnOf(first), columnOf(last), rowOf(first), rowOf(last)];
    sizes.set(first, { colSpan: right - left + 1, rowSpan: bottom - top + 1 });
    for (let row = top; row <= bottom; row++)
      for (let column = left; column <= right; column++) hidden.add(letters(column) + row);
    hidden.delete(first);
  }
  return { sizes, hidden };
}

const rowOf = (place: string) => Number(/\d+/.exec(place)?.[0]);
const columnOf = (place: string) =>
  [...(/^[A-Z]+/.exec(place)?.[0] ?? "")].reduce((sum, letter) => sum * 26 + letter.charCodeAt(0) - 64, 0);
const letters = (column: number): string =>
  column > 0 ? letters(Math.floor((column - 1) / 26)) + String.fromCharCode(65 + ((column - 1) % 26)) : "";
const nameOf = (column: number, row: Element) => letters(column) + row.getAttribute("r");
