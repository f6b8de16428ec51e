import { Orv } from "#framework";
import { diyAlert } from "./dialogs.ts";
import { column, type Panel, picture, text } from "./layout.ts";
import { EDGE, font } from "./look.ts";

/** The words; in a row of a list the tag that names them. */
type Words = { value: string } | { tag: string };

/** A face with words, in place of what there is nothing of. */
export const makeEmptyNote = (words: Words, settings: object = {}) =>
  column(
    { hAlign: "center", paddingLeft: EDGE, paddingRight: EDGE, ...settings },
    picture("/images/supervise/sup_none2.png", 70),
    text("", { ...font.note, ...words, marginTop: 12, hAlign: "center" }),
  );

/** So far below the top stands what a page shows in place of its list. */
const EMPTY_PAGE_TOP = 130;

/** The same in place of a whole list. */
export const makeEmptyPage = (words: Words, onClick?: () => void) =>
  makeEmptyNote(words, { paddingTop: EMPTY_PAGE_TOP, onClick });

/** A sign of life in place of a list that is on its way, or of a part of a page. */
export const makeWaitingPage = (settings: object = { paddingTop: EMPTY_PAGE_TOP }) =>
  column({ hAlign: "center", ...settings }, new Orv.Progress({ width: 28, height: 28 }));

/** What went wrong, and that a tap tries again. */
export const withRetry = (words: string) => `${words.replace(/[！!。.]+$/, "")}，点击重试`;

/** Says what went wrong; a tap on the empty page tries again. */
export function showFailure(list: Panel, words: string, retry: () => void) {
  showEmptyPage(list, withRetry(words), retry);
  diyAlert(words);
}

/** Shows that in a list which has nothing else to show; a tap on it may try again. */
export function showEmptyPage(list: Panel, value: string, onClick?: () => void) {
  list.removeAll();
  list.add(makeEmptyPage({ value }, onClick));
}
