import { type CellObject, type DenseWorkSheet, type Range, read } from "@e965/xlsx";

/** The cells of a row that hold something: their words, and in the same order where these stand. */
export interface Row {
  row: number;
  columns: number[];
  words: string[];
}

/** What is to be drawn of a sheet. */
export interface Sheet {
  name: string;
  /** Those that hold something: a sheet may be a million rows high for the sake of one colour. */
  rows: Row[];
  /** The same, with the widths that their words want. */
  columns: { column: number; width: number }[];
  joined: Range[];
  /** False when there are more columns than a phone can show. */
  isWhole: boolean;
}

const MOST_COLUMNS = 500;
const LONGEST_WORDS = 5000;

// A large table takes long to read, and the phone mustn't stand still for it.
self.onmessage = ({ data }: MessageEvent<Uint8Array>) => {
  const book = read(data, {
    type: "array",
    dense: true,
    cellFormula: false,
    cellHTML: false,
    dateNF: "yyyy-mm-dd",
  });
  const isShown = (_name: string, index: number) => !book.Workbook?.Sheets?.[index]?.Hidden;
  const names = book.SheetNames.filter(isShown);
  self.postMessage(names.map((name) => readSheet(name, book.Sheets[name] as DenseWorkSheet)));
};

function readSheet(name: string, sheet: DenseWorkSheet): Sheet {
  const rows: Row[] = [];
  const widths = new Map<number, number>();
  // Most rows and cells of a sheet are none at all, and `forEach` passes over them.
  sheet["!data"].forEach((cells, row) => {
    const filled: Row = { row, columns: [], words: [] };
    cells?.forEach((cell, column) => {
      const words = wordsOf(cell);
      if (!words.trim()) return;
      filled.columns.push(column);
      filled.words.push(words);
      widths.set(column, Math.max(widths.get(column) ?? 0, widthOf(words)));
    });
    if (filled.words.length > 0) rows.push(filled);
  });
  const columns = [...widths]
    .map(([column, width]) => ({ column, width }))
    .sort((one, other) => one.column - other.column);
  return {
    name,
    rows,
    columns: columns.slice(0, MOST_COLUMNS),
    joined: sheet["!merges"] ?? [],
    isWhole: columns.length <= MOST_COLUMNS,
  };
}

/** A cell may be nothing but coloured. */
function wordsOf(cell?: CellObject): string {
  const words = String(cell?.w || (cell?.t === "z" ? "" : (cell?.v ?? "")));
  return words.length > LONGEST_WORDS ? `${words.slice(0, LONGEST_WORDS)}…` : words;
}

/** In letters of Chinese; the longest line counts. */
const widthOf = (words: string) =>
  Math.max(...words.split("\n").map((line) => line.length - (line.match(/[ -~]/g)?.length ?? 0) * 0.45));
