import { askOa, isFailure } from "#library/askOa";
import { showFailure } from "#library/emptyNote";
import type { ReadingKey } from "#library/endpoints";
import type { Panel } from "#library/layout";
import type { RequestData } from "#library/requests";

interface History {
  operation: ReadingKey;
  fields: RequestData;
  show: (answer: any) => void;
  /** What the person is told of a failure. */
  wordsFor: (code?: string) => string;
}

/**
 * Fills a page with what was said about a document or done with it. An answer that can't be read is a failure: it
 * doesn't mean that nothing was said. After one, a tap on the page tries again.
 */
export function loadHistory(list: Panel, { operation, fields, show, wordsFor }: History) {
  const fail = (code?: string) => showFailure(list, wordsFor(code), load);
  const load = () => askOa(operation, fields, (answer) => (isFailure(answer) ? fail() : show(answer)), fail);
  load();
}
