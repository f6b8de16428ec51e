import { column, type Panel, type Part, row, text } from "./layout.ts";
import { color, EDGE, font, tileColors } from "./look.ts";

const looks = {
  plain: font.body,
  strong: { ...font.body, fontBold: true },
  quiet: font.note,
  small: font.caption,
  /** What isn't final yet. */
  draft: { ...font.body, color: tileColors[0] },
} as const;

/** What can be tapped is higher than a line, and reaches into the space around it. */
const OVERLAP = { width: "-2", marginTop: -13, marginBottom: -13 };

export type EntryLine = readonly [look: keyof typeof looks, words: unknown];

/**
 * What somebody has said or done, as lines below each other: a name, a step, a time. Lines without words are left
 * out. `end`, which can be tapped, stands at the right of the first one.
 */
export function makeEntry(lines: readonly EntryLine[], end?: Part): Panel {
  const [first, ...others] = lines
    .filter(([, words]) => words)
    .map(([look, words], index) =>
      text(words, { ...looks[look], width: "100%", marginTop: index > 0 ? 4 : 0 }),
    );
  return column(
    { padding: [12, EDGE] },
    end ? row({ vAlign: "top" }, first, row(OVERLAP, end)) : first,
    ...others,
  );
}

/** Shows entries one below the other, each on a strip of its own. */
export function showEntries(list: Panel, entries: Panel[]) {
  const strips = entries.map((entry) => column({ backgroundColor: color.paper, marginBottom: 8 }, entry));
  list.removeAll();
  list.add(column({}, ...strips));
}
