/*
 * Loads the recorded moves of one document and lists them, one entry per move. The opener's `bean`
 * picks the service operation and its fields, `loadHistory` asks, and the answer goes to `show`,
 * which turns every string into an entry or puts up the empty note. A second list in the answer
 * follows the first, under a red heading that depends on the company flag.
 */
import type { DocDetail } from "#library/documents/documents";
import { showEmptyPage } from "#library/looks/emptyNote";
import { makeEntry, showEntries } from "#library/looks/entries";
import { column, line, row, text } from "#library/looks/layout";
import { color } from "#library/looks/look";
import { definePage } from "#library/page";
import { readJson } from "#library/pages";
import { readCompanyFlag } from "#library/people/user";
import { failureWords } from "#library/services/requests";
import { loadHistory } from "../documents/history.ts";
import { recordFields } from "../documents/record.ts";

/** Where a document has been, and who has had it. */
export default definePage("/todo/msgInfoPage.html", { title: "流程记录" }, (page) => {
  const content = column({ isScrolling: true, backgroundColor: color.ground });
  page.add(content);

  const show = (answer: any) => {
    // A work notice has only a list.
    const { thisFlowMessage = answer, spiltFlowMessage } = answer;
    const own = textsOf(thisFlowMessage).map(makeMove);
    const [first, ...others] = textsOf(spiltFlowMessage).map(makeMove);
    // The heading shares a column with the first entry of the second list, so it appears only if
    // that list has one. Two own moves and three others give five entries, the third carrying the
    // heading.
    const entries = first ? [...own, column({}, makeHeading(), first), ...others] : own;
    if (entries.length > 0) showEntries(content, entries);
    else showEmptyPage(content, "暂无信息");
  };
  return ({ bean }) => {
    const wordsFor = (code?: string) => failureWords(code, "加载失败");
    loadHistory(content, { ...sourceOf(readJson(bean)!), show, wordsFor });
  };
});

/** Work notices have a flow of their own. */
function sourceOf(document: DocDetail) {
  const { state, recordid, tbType } = document;
  if (state === "WORK") return { operation: "TARNOA_POST_GETWNFLOWMSG", fields: { recordid } } as const;
  const fields = { ...recordFields(document), tbType: tbType ?? "", state };
  return { operation: "TARNOA_POST_GETFLOWMSG", fields } as const;
}

/**
 * Anything but an array counts as no moves, so a missing list adds no entries.
 */
const textsOf = (moves: unknown) => (Array.isArray(moves) ? moves.map(String) : []);

function makeMove(move: string) {
  // The pieces count by position, and what follows the fifth is dropped.
  const [time, from, to, step, end] = move.split("</br>");
  return makeEntry([
    ["quiet", time],
    ["plain", from],
    ["plain", to],
    ["strong", step],
    ["quiet", end],
  ]);
}

/** The other company has a history of its own. */
const headings: Record<string, string> = { "1": "集团所用流程记录", "2": "银行所用流程记录" };

/**
 * Gives undefined for a flag without words of its own; the entry then stands without a heading.
 */
function makeHeading() {
  const words = headings[readCompanyFlag() ?? ""];
  return (
    words && column({}, row({ padding: 12, hAlign: "center" }, text(words, { color: color.red })), line(0))
  );
}
