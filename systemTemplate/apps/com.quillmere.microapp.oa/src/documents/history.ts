import { showFailure } from "#library/looks/emptyNote";
import type { Panel } from "#library/looks/layout";
import { askOa, isFailure } from "#library/services/askOa";
import type { ReadingKey } from "#library/services/endpoints";
import type { RequestData } from "#library/services/requests";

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
