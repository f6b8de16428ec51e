/*
 * Loads legal reviews in pages of ten and shows them with the same rows as the OA documents. For
 * each page it first gets a ticket, then posts the request with it, and turns the reply into rows,
 * a note or a failure. The list starts afresh whenever the page that holds it loads.
 */
import { Orv, toast, util } from "#framework";
import type { LegalReview } from "#library/documents/documents";
import { type FetchPage, makePagedList } from "#library/lists/pagedList";
import { openOaPage } from "#library/pages";
import { recordsOf } from "#library/services/askOa";
import { AjaxUtil } from "#library/services/requests";
import { methodUrl } from "#library/services/servers";
import { describeWork, makeWorkTemplates } from "../documents/workRow.ts";
import { fetchTicket, NO_TICKET } from "./ticket.ts";

interface LegalList {
  operation: "LAWTODOLIST" | "LAWDONELIST";
  emptyWords: string;
  /** The word on a row's urgency badge. */
  urgencyOf?: (review: LegalReview) => string | undefined;
}

const BROKEN = "法律合规系统异常";
const PAGE_SIZE = 10;

const pagesOf =
  ({ operation, emptyWords }: LegalList): FetchPage<LegalReview> =>
  ({ pageNo }, onPage, onFailure) => {
    // There's no code to look up, since the words are already chosen here.
    const fail = (words: string) => onFailure(undefined, words);
    const read = (reply: string) => {
      const [answer] = recordsOf([util.stringToJson(reply)]);
      if (Number(answer?.code) !== 200) return fail(String(answer?.message || BROKEN));
      // `data` may be JSON text or an object. If it's missing, the empty record yields neither
      // rows nor a note, and the reply counts as broken.
      const [data = {}] = recordsOf([util.stringToJson(answer!.data)]);
      const rows = recordsOf(util.stringToJson(data.records));
      // An empty first page needs a note to pass as an answer: the usual words if the person is
      // admitted, else the service's message. An empty later page simply ends the list.
      const note = String(data.isPass) === "true" ? emptyWords : data.msg;
      // The total counts pages.
      if (rows.length > 0) onPage({ rows, hasMore: Number(data.total) > pageNo });
      else if (pageNo > 1) onPage({ rows, hasMore: false });
      else if (note) onPage({ rows, hasMore: false, note: String(note) });
      else fail(BROKEN);
    };
    const ask = (artifact: string) => {
      const postData = { pageNum: pageNo, beanTitle: "", pageSize: PAGE_SIZE, artifact };
      AjaxUtil.submit(methodUrl(operation), { postData }, AjaxUtil.TYPE_POST, read, () => fail(BROKEN));
    };
    // A ticket is good for one request, so each page gets its own. After a lapsed session `fail`
    // may be followed by `ask` all the same, once the person has signed in again.
    fetchTicket(ask, () => fail(NO_TICKET));
  };

/** Legal reviews page by page, as a tab of the page that holds them. */
export function addLegalList(settings: LegalList, onLoad = () => {}) {
  const { emptyWords, urgencyOf } = settings;
  const { page } = Orv;
  const list = makePagedList<LegalReview>({
    fetch: pagesOf(settings),
    templates: makeWorkTemplates(),
    describe: (review) => describeWork(review, urgencyOf?.(review)),
    onTap: (bean) => openOaPage("/law/lawPage.html", { bean }),
    emptyWords,
    hasSearch: false,
    // The words are told at once and also returned for the list to show; the default stands in
    // when a failure brings none.
    tellFailure(_code, words = BROKEN) {
      toast(words);
      return words;
    },
  });
  page.add(list.panel);
  page.addEvent("onLoad", () => {
    list.startAgain();
    onLoad();
  });
  page.render();
}
