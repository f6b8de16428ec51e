import { column, line, type Part, row, text } from "#library/looks/layout";
import { color, EDGE, font } from "#library/looks/look";

const CAPTIONS = 88;

interface FactSettings {
  /** The value stands below its caption, across the whole width. */
  isLong?: boolean;
  color?: string;
}

/** A caption with its value, closer to the next one than in the form of a document. */
export function makeFact(caption: string, value: unknown, { isLong, ...look }: FactSettings = {}) {
  const label = text(caption, { color: color.quiet, width: isLong ? "-2" : CAPTIONS });
  const words = text(value, { width: "100%", ...look });
  return isLong
    ? column({ padding: [6, EDGE] }, label, words)
    : row({ padding: [6, EDGE], vAlign: "top" }, label, words);
}

/** Facts that belong together, with a line below them. */
export const makeBlock = (...parts: Part[]) =>
  column({ backgroundColor: color.paper }, column({ padding: [8, 0] }, ...parts), line(0));

export const makeBlockTitle = (words: string, hAlign: "center" | "left" = "center") =>
  row({ padding: [6, EDGE], hAlign }, text(words, { ...font.body, fontBold: true }));
