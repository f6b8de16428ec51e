import { Orv } from "#framework";
import { fill, type Panel } from "./layout.ts";

/** The words; in a row of a list the tag that names them. */
type Words = { value: string } | { tag: string };

/** A face with words, in place of what there is nothing of. */
export function makeEmptyNote(words: Words) {
  const note = new Orv.Panel({ layout: "VBox", width: "100%", hAlign: "center" });
  return fill(note, [
    new Orv.Image({ src: "/images/supervise/sup_none2.png", width: 70, height: 70 }),
    new Orv.Label({ ...words, fontSize: 15, color: "#767676", marginTop: 12 }),
  ]);
}

/** So far below the top stands what a page shows in place of its list. */
export const EMPTY_PAGE_TOP = 130;

/** The same in place of a whole list. */
export function makeEmptyPage(words: Words) {
  const note = makeEmptyNote(words);
  note.setPaddingTop(EMPTY_PAGE_TOP);
  return note;
}

/** Shows that in a list which has nothing else to show; a tap on it may try again. */
export function showEmptyPage(list: Panel, value: string, onClick?: () => void) {
  const note = makeEmptyPage({ value });
  if (onClick) note.addEvent("onClick", onClick);
  list.removeAll();
  list.add(note);
}
