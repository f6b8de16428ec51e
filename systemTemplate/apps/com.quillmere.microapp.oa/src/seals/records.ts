import { type DocumentForm, drawForm } from "#library/looks/documentForm";
import { showEmptyPage } from "#library/looks/emptyNote";
import { column, type Panel } from "#library/looks/layout";

/** A row of one of a request's lists. */
export type Entry = Record<string, any>;

/** Shows the entries one below the other, each as a form of its own. */
export function showRecords(content: Panel, form: DocumentForm<Entry>, entries: Entry[], emptyWords: string) {
  if (entries.length === 0) return showEmptyPage(content, emptyWords);
  content.removeAll();
  for (const entry of entries) {
    const block = column({ marginBottom: 8 });
    drawForm(block, form, entry);
    content.add(block);
  }
}
