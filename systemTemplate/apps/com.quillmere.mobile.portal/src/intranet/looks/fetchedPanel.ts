import type { FetchPage } from "#library/lists/pagedList";
import { diyAlert } from "#library/looks/dialogs";
import { makeEmptyNote, makeEmptyPage, makeWaitingPage, withRetry } from "#library/looks/emptyNote";
import { column, fill, type Part } from "#library/looks/layout";
import { color } from "#library/looks/look";
import { recordsOf } from "#library/services/askOa";
import type { IntranetReadingKey } from "#library/services/endpoints";
import { failureWords, type OnFailure } from "#library/services/requests";
import { type Fields, isGranted, signAjaxRequest } from "../service/requests.ts";
import { readSiteId } from "../service/session.ts";

/** A reply of which a part is missing is shown, and asked for again when somebody comes back. */
type OnAnswer<Answer> = (answer: Answer, isWhole?: boolean) => void;
type Fetch<Answer> = (onAnswer: OnAnswer<Answer>, onFailure: OnFailure) => void;

export interface Fetched<Answer> {
  fetch: Fetch<Answer>;
  draw: (answer: Answer) => Part[];
  /** An alert for failures, which otherwise are only told in place of what is missing. */
  failure?: string;
  backgroundColor?: string;
  /** It stands among others on a page, which scrolls as a whole. */
  isPart?: boolean;
}

const FAILED = "获取数据失败";

/** Says what went wrong: in an alert, if there are words for one, and in place of what is missing. */
export function explainFailure(code: string | undefined, failure?: string): string {
  const words = failureWords(code, failure ?? FAILED);
  if (failure && code) diyAlert(words);
  return words;
}

/** What an operation answers all at once: records, unless something else is `isWanted`. */
export const fetchData =
  <Answer>(
    operation: IntranetReadingKey,
    fields: () => Fields,
    isWanted: (data: unknown) => boolean = Array.isArray,
  ): Fetch<Answer> =>
  (onAnswer, onFailure) =>
    signAjaxRequest(
      operation,
      fields(),
      (reply) => {
        // Where there is nothing, some operations leave the list out.
        const data = reply.data ?? [];
        if (isGranted(reply) && isWanted(data)) onAnswer(Array.isArray(data) ? recordsOf(data) : data);
        else onFailure("-1", reply.msg);
      },
      onFailure,
    );

/** The same for a list that comes as a whole. */
export const fetchRows =
  <Row extends object>(operation: IntranetReadingKey, fields: () => Fields): FetchPage<Row> =>
  (_, onPage, onFailure) =>
    fetchData<Row[]>(operation, fields)((rows) => onPage({ rows, hasMore: false }), onFailure);

/**
 * A panel whose content comes in one answer: a wheel turns until it's there, and what couldn't be loaded says so and
 * is asked for again with a tap. What is there stays while something newer is on its way, but not on another site.
 */
export function makeFetchedPanel<Answer>(settings: Fetched<Answer>) {
  const { fetch, draw, failure, backgroundColor = color.ground, isPart = false } = settings;
  const state = {
    siteId: "",
    requests: 0,
    isMissing: false,
    shown: undefined as { answer: Answer } | undefined,
  };
  const panel = column(isPart ? {} : { isScrolling: true, backgroundColor });
  const show = (...parts: Part[]) => {
    panel.removeAll();
    fill(panel, parts);
  };
  const load = () => {
    const siteId = readSiteId();
    if (siteId !== state.siteId) state.shown = undefined;
    if (!state.shown) show(makeWaitingPage(isPart ? { padding: 24 } : undefined));
    state.siteId = siteId;
    state.requests += 1;
    const { requests } = state;
    const isCurrent = () => requests === state.requests;
    fetch(
      (answer, isWhole = true) => {
        if (!isCurrent()) return;
        Object.assign(state, { isMissing: !isWhole, shown: { answer } });
        show(...draw(answer));
      },
      (code) => {
        if (!isCurrent()) return;
        state.isMissing = true;
        if (state.shown) return;
        const words = { value: withRetry(explainFailure(code, failure)) };
        show(isPart ? makeEmptyNote(words, { padding: 16, onClick: load }) : makeEmptyPage(words, load));
      },
    );
  };
  return {
    panel,
    load,
    comeBack: () => state.isMissing && load(),
    /** Draws the answer anew, once it's there, when something else is to be seen of it. */
    redraw: () => state.shown && show(...draw(state.shown.answer)),
  };
}
