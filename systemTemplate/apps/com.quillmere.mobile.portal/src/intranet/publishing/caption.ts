import { type Part, row, text } from "#library/looks/layout";
import { font, rowHeight } from "#library/looks/look";

/** What a part of a form is for, with what belongs to it at the right. */
export const makeCaption = (words: string, ...end: Part[]) =>
  row({ minHeight: rowHeight.tap }, text(words, { ...font.note, width: "-1" }), ...end);
