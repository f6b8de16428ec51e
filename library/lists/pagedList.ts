import { Orv, toast, util } from "#framework";
import { diyAlert } from "../looks/dialogs.ts";
import { makeEmptyPage, makeWaitingPage, withRetry } from "../looks/emptyNote.ts";
import { column, type Widget } from "../looks/layout.ts";
import { color, EDGE } from "../looks/look.ts";
import { makeSearchBox } from "../looks/searchBox.ts";
import { readLoginFields } from "../people/user.ts";
import type { ReadingKey } from "../services/endpoints.ts";
import { AjaxUtil, failureWords, type OnFailure, type RequestData } from "../services/requests.ts";
import { methodUrl } from "../services/servers.ts";

export interface WantedPage {
  /** Counted from 1. */
  pageNo: number;
  /** What the person searches for; empty for everything. */
  words: string;
}

export interface FoundPage<Row> {
  rows: Row[];
  /** "perhaps" where a service doesn't tell: then a page without rows ends the list. */
  hasMore: boolean | "perhaps";
  /** What the service says besides. */
  note?: string;
}

export type FetchPage<Row> = (
  wanted: WantedPage,
  onPage: (page: FoundPage<Row>) => void,
  onFailure: OnFailure,
) => void;

interface PagedListSettings<Row> {
  fetch: FetchPage<Row>;
  /** How rows look, by name; their texts stand under tags. */
  templates: Record<string, Widget>;
  /** What a row shows: the name of its `template`, and texts by tag. */
  describe: (row: Row) => { template: string } & Record<string, unknown>;
  /** `tag` is the element's that was touched, if it's one of `tapTags`. */
  onTap: (row: Row, tag: string) => void;
  /** The elements of a row whose taps do something of their own. */
  tapTags?: readonly string[];
  /** A long press on a row. Nobody finds it by chance, so something in the row should do the same. */
  onHold?: (row: Row) => void;
  /** What an empty list says; one without words stays blank. */
  emptyWords: string;
  /** False for a list without a search box above it. */
  hasSearch?: boolean;
  /** Its rows are cards on the page's ground, without lines between them. */
  isOfCards?: boolean;
  /** Room above the first row, which scrolls with it. */
  roomAbove?: number;
  /** Asks for the next page while somebody scrolls towards it, for lists that are read rather than searched. */
  loadsAhead?: boolean;
  /**
   * By what a row is known, for lists to which others add rows at the top: their next page then begins with rows that
   * are there already.
   */
  identify?: (row: Row) => unknown;
  /** Keeps the lines between its rows this far from both edges; otherwise they only start where texts do. */
  lineInset?: number;
  /** Everything comes at once: a pull at the end asks for it anew, too. */
  isOfOnePage?: boolean;
  /** Tells of a failure, and answers the words that then stand in place of rows. */
  tellFailure?: (code?: string, message?: string) => string;
  /** Failures of the first page after which the rows that are there don't count any more. */
  isEmptiedBy?: (code?: string) => boolean;
}

const FAILED = "获取数据失败";
/** Who has read further than this begins again at the top: the list would take too long to come. */
const MOST_PAGES_AGAIN = 10;

/** Without a code the person has been told already. */
function tellUsualFailure(code?: string) {
  const words = failureWords(code, FAILED);
  if (code) diyAlert(words);
  return words;
}

/**
 * A list that comes page by page, with a search box above it. Rows stay while newer ones are on their way, only the
 * latest request's answer counts, and a page that has failed is asked for again by the next pull.
 */
export function makePagedList<Row extends object>(settings: PagedListSettings<Row>) {
  const { fetch, templates, describe, onTap, emptyWords, hasSearch = true, isOfCards = false } = settings;
  const { lineInset, tellFailure = tellUsualFailure, isEmptiedBy } = settings;
  const { onHold, tapTags = [], roomAbove, loadsAhead, identify = (row) => row } = settings;
  const state = {
    rows: [] as Row[],
    /** The last page that has come, and the words with which it was found. */
    pageNo: 0,
    words: "",
    hasMore: false as FoundPage<Row>["hasMore"],
    /** What was searched for last, whether or not it has been found. */
    wantedWords: "",
    requests: 0,
    isLoading: false,
    /** Somebody waits for what is on its way, and hears when it fails. */
    isAwaited: false,
    hasFailed: false,
    /** What a tap does on the note that stands in place of rows. */
    press: () => {},
  };
  const view = new Orv.ListView({
    width: "100%",
    height: "-1",
    refreshType: "all",
    itemBackgroundPress: color.ground,
    backgroundColor: isOfCards ? color.ground : color.paper,
    dividerVisible: !isOfCards,
    dividerColor: color.line,
    dividerStart: lineInset ?? EDGE,
    dividerEnd: lineInset,
    paddingTop: roomAbove,
    onClickTags: [...tapTags],
  });
  view.setTemplates({ ...templates, note: makeEmptyPage({ tag: "words" }), waiting: makeWaitingPage() });

  const draw = (items: object[]) => {
    view.setItems(items);
    view.reloadData();
  };
  const say = (words: string, press = () => {}) => {
    state.press = press;
    draw(words ? [{ template: "note", words }] : []);
  };

  const show = ({ pageNo, words }: WantedPage, { rows, hasMore, note }: FoundPage<Row>) => {
    const isFirst = pageNo === 1;
    state.isLoading = false;
    if (note) toast(note);
    const known = new Set(isFirst ? [] : state.rows.map(identify));
    const added = rows.filter((row) => !known.has(identify(row)));
    if (!isFirst && added.length === 0) {
      if (rows.length > 0 && hasMore) return load({ pageNo: pageNo + 1, words }, !state.isAwaited);
      return end();
    }
    Object.assign(state, { pageNo, words, hasMore, rows: isFirst ? rows : [...state.rows, ...added] });
    if (state.rows.length === 0) return say(words ? `${emptyWords}\n搜索“${words}”没有结果` : emptyWords);
    if (isFirst) {
      draw(rows.map(describe));
      view.setSelection(0);
    } else {
      view.appendItems(added.map(describe));
      view.reloadData();
    }
    // Below a few short rows nothing would show that there are more.
    if (hasMore === true && isSeen() && view.isScrollBottom()) load({ pageNo: pageNo + 1, words });
  };
  const isSeen = () => (view.getHeight() ?? 0) > 0;
  /** Some services promise a page that then has nothing on it. */
  const end = () => {
    if (state.hasMore === true) state.hasMore = false;
    view.reloadData();
    toast("没有更多数据了");
  };

  /** What a request needs to know whether a later one has taken its place. */
  const begin = (words: string, isAwaited = true) => {
    state.requests += 1;
    Object.assign(state, { isLoading: true, isAwaited, hasFailed: false, wantedWords: words });
    const { requests } = state;
    return () => requests === state.requests;
  };
  const load = (wanted: WantedPage, isAhead = false) => {
    const isCurrent = begin(wanted.words, !isAhead);
    if (state.rows.length === 0) {
      state.press = () => {};
      draw([{ template: "waiting" }]);
    }
    fetch(
      wanted,
      (page) => isCurrent() && show(wanted, page),
      (code, message) => {
        if (!isCurrent()) return;
        // Rows that were found with other words would pass for what is searched for now.
        const isOther = wanted.words !== state.words;
        if (isOther || (wanted.pageNo === 1 && isEmptiedBy?.(code))) clear();
        state.words = wanted.words;
        explain(code, () => load(wanted), message);
      },
    );
  };
  /** Asks for the pages again that are there, and shows them at once, so that the person is still where they were. */
  const refresh = () => {
    const { pageNo: lastPage } = state;
    const isCurrent = begin("");
    const collect = (pageNo: number, former: Row[]) => {
      const read = ({ rows, hasMore }: FoundPage<Row>) => {
        if (!isCurrent()) return;
        const all = [...former, ...rows];
        if (hasMore && pageNo < lastPage) return collect(pageNo + 1, all);
        Object.assign(state, { pageNo, hasMore, rows: all, isLoading: false });
        if (all.length > 0) draw(all.map(describe));
        else say(emptyWords);
      };
      const fail: OnFailure = (code, message) => isCurrent() && explain(code, refresh, message);
      fetch({ pageNo, words: "" }, read, fail);
    };
    collect(1, []);
  };
  const explain = (code: string | undefined, retry: () => void, message?: string) => {
    Object.assign(state, { isLoading: false, hasFailed: true });
    // Nobody has asked for a page that was to be there in time; a pull does, and hears what is wrong.
    if (!state.isAwaited) return;
    const words = tellFailure(code, message);
    if (state.rows.length === 0) say(withRetry(words), retry);
    else view.reloadData();
  };
  const search = makeSearchBox({
    onSearch: (words) => load({ pageNo: 1, words: words.trim() }),
    // Words that were typed but never searched for have changed nothing, unless the list still waits for its first.
    onClear(former) {
      const isWaiting = state.requests === 0 && former.trim();
      if (state.wantedWords || isWaiting) load({ pageNo: 1, words: "" });
    },
  });
  view.addEvent("onPullDownRefreshing", () => load({ pageNo: 1, words: state.wantedWords }));
  view.addEvent("onPullUpRefreshing", () => {
    state.isAwaited = true;
    if (state.isLoading) return;
    if (settings.isOfOnePage) load({ pageNo: 1, words: state.wantedWords });
    else if (state.hasMore) load({ pageNo: state.pageNo + 1, words: state.words });
    else end();
  });
  if (loadsAhead) {
    view.addEvent("onNearEnd", () => {
      if (state.hasMore === true && !state.isLoading)
        load({ pageNo: state.pageNo + 1, words: state.words }, true);
    });
  }
  view.addEvent("onItemClick", (place: number, tag: string) => {
    const row = state.rows[place];
    if (row) onTap(row, tag);
    else state.press();
  });
  if (onHold) {
    view.addEvent("onItemLongClick", (place: number) => {
      const row = state.rows[place];
      if (row) onHold(row);
    });
  }

  const clear = () => Object.assign(state, { rows: [], pageNo: 0, hasMore: "perhaps" });

  /** Asks for everything again, and empties the search box. */
  const startAgain = () => {
    load({ pageNo: 1, words: "" });
    search.input.setValue("");
  };

  /** Asks for the first page again, of what was last searched for. */
  const reload = () => {
    load({ pageNo: 1, words: state.wantedWords });
    search.input.setValue(state.wantedWords);
  };

  return {
    getRows: () => state.rows,
    /** Shows a row anew after something about it has changed. */
    redraw: (row: Row) => view.updateItem(state.rows.indexOf(row), describe(row)),
    panel: column({ height: "-1" }, hasSearch && search.panel, view),
    reload,
    /** The same where a failure has left nothing to show. */
    loadMissing: () => state.hasFailed && state.rows.length === 0 && reload(),
    showTop: () => view.setSelection(0),
    /** For pages that somebody opens in order to search. */
    awaitWords: () => search.input.setRequestFocus(),
    /** Forgets the rows. Otherwise they stay until there are newer ones. */
    clear,
    startAgain,
    /** The same for who comes back from a row: the list stays at its place unless it was searched. */
    comeBack() {
      const wasSearched = state.words !== "" || state.wantedWords !== "";
      if (wasSearched || state.rows.length === 0 || state.pageNo > MOST_PAGES_AGAIN) return startAgain();
      refresh();
      search.input.setValue("");
    },
  };
}

/**
 * The pages of an OA list. `fields` are asked for at each request; those of the login are added unless they bring
 * their own `userid`. Some lists leave the size of a page to the service.
 */
export function oaPages<Row>(
  operation: ReadingKey,
  pageSize: number | undefined,
  fields: () => RequestData = readLoginFields,
): FetchPage<Row> {
  return ({ pageNo, words }, onPage, onFailure) => {
    const request = { pageNo, tempResult: pageNo, searchvalue: words, ...fields(), pageSize };
    const read = (reply: string) => {
      const page = readPage<Row>(reply, pageNo);
      if (page) onPage(page);
      else onFailure("-1", "no list");
    };
    AjaxUtil.submit(methodUrl(operation), request, AjaxUtil.TYPE_POST, read, onFailure);
  };
}

/** A page without rows is a bare 1; the rows of others, and what counts them, may be texts within the reply. */
function readPage<Row>(reply: string, pageNo: number): FoundPage<Row> | undefined {
  const answer = util.stringToJson(reply);
  if (answer === 1) return { rows: [], hasMore: false };
  const rows = util.isJson(answer) ? util.stringToJson(answer.result?.content) : undefined;
  if (!Array.isArray(rows)) return undefined;
  const { totalPage } = util.stringToJson(answer.result.page) || {};
  return { rows: rows.filter(util.isJson) as Row[], hasMore: Number(totalPage) > pageNo };
}
