import { column, line, type Panel, type Part, picture, row, text, type Widget } from "#library/looks/layout";
import { color, corner, font, rowHeight } from "#library/looks/look";

/** Where the text of a section starts within its box. */
const INSET = 12;

/** Parts the rows of a section. */
export const makeLine = () => line(INSET);

/** The row on top of a part of the workbench. */
export const makeSectionHeader = (parts: Part[], settings: object = {}) =>
  row({ height: rowHeight.tap, padding: [0, INSET], ...settings }, ...parts);

/** A part of the workbench: a white box with a header row above its content. */
export function makeSection(title: string, extra: Widget, content: Panel) {
  const name = text(title, { width: "100%", fontBold: true });
  return column(
    { backgroundColor: color.paper, cornerRadius: corner.card, marginBottom: 12 },
    makeSectionHeader([name, extra]),
    content,
  );
}

/** "更多" with its arrow, at the right of a header. */
export const makeMoreLink = (settings: Parameters<typeof row>[0]) =>
  row(
    { width: "-2", height: rowHeight.tap, paddingLeft: 16, ...settings },
    text("更多 ", font.note),
    picture("/images/main/notification_center_right.png", 12),
  );

/** White words in a red pill, hidden at first. */
export function makeRedPill(words: string, settings: object = {}) {
  const label = text(words, { ...font.caption, color: color.onColor, fontBold: true });
  const look = {
    width: "-2",
    height: 16,
    cornerRadius: 8,
    padding: [0, 4],
    backgroundColor: color.red,
  } as const;
  return { panel: row({ ...look, display: "none", ...settings }, label), label };
}
