/**
 * Turns a cell's stored number into the text a reader expects, by the style the cell points to.
 * The style sheet is searched once, and the function handed back then serves any number of cells.
 * Dates are tried first, then shares, then fixed decimals; whatever is left is written plainly.
 */
const DAY = 86_400_000;
/** Day 0 of spreadsheets, which count a 29 February 1900 that never was. */
const FIRST_DAY = Date.UTC(1899, 11, 30);
const builtInDates = new Set([14, 15, 16, 17, 18, 19, 20, 21, 22, 27, 30, 36, 45, 46, 47, 50, 57]);
const builtInShares = new Map([
  [9, 0],
  [10, 2],
]);

/** Writes numbers as their cells mean them: dates, shares, or the number without the computer's rounding. */
export function formatOf(styles: Document) {
  const all = (name: string) => [...styles.getElementsByTagNameNS("*", name)];
  const patterns = new Map(
    all("numFmt").map((format) => [
      Number(format.getAttribute("numFmtId")),
      format.getAttribute("formatCode")!,
    ]),
  );
  // A cell's style is a position in this list, so the order must stay as it is in the file.
  const cells = all("cellXfs").flatMap((list) => [...list.children]);
  return (value: string, style: number): string => {
    const id = Number(cells[style]?.getAttribute("numFmtId"));
    // Quoted words, escaped signs and brackets go first, or the "d" in "[Red]0.00" would make a
    // date of it.
    const pattern = (patterns.get(id) ?? "").replace(/"[^"]*"|\\.|\[[^\]]*\]/g, "");
    if (builtInDates.has(id) || /[ymdhs]/i.test(pattern)) return writeDate(Number(value));
    const digits = builtInShares.get(id) ?? (pattern.includes("%") ? decimalsOf(pattern) : undefined);
    if (digits !== undefined) return `${(Number(value) * 100).toFixed(digits)}%`;
    if (/0\.0+/.test(pattern) || id === 2 || id === 4) return Number(value).toFixed(decimalsOf(pattern) || 2);
    // Fifteen digits turn 0.30000000000000004 into 0.3; what isn't a number stays as written.
    return Number.isNaN(Number(value)) ? value : String(Number(Number(value).toPrecision(15)));
  };
}

const decimalsOf = (pattern: string) => /\.(0+)/.exec(pattern)?.[1].length ?? 0;

/**
 * Counted in UTC throughout, so the phone's time zone can't move a day: 45292.5 gives "2024-01-01
 * 12:00", and 0.75 only "18:00".
 */
function writeDate(days: number): string {
  const text = new Date(FIRST_DAY + Math.round(days * DAY)).toISOString();
  const [date, time] = [text.slice(0, 10), text.slice(11, 16)];
  if (days < 1) return time;
  return Number.isInteger(days) ? date : `${date} ${time}`;
}
