import { type Orv, setTimeout } from "#framework";
import type { DocBean } from "#library/documents/documents";
import { type Command, makeActionBar } from "#library/looks/actionBar";
import { diyAlert } from "#library/looks/dialogs";
import { showEmptyPage, withRetry } from "#library/looks/emptyNote";
import { column, fill } from "#library/looks/layout";
import { color } from "#library/looks/look";
import { type JsonText, readJson } from "#library/pages";
import type { ReadingKey } from "#library/services/endpoints";
import { failureWords } from "#library/services/requests";
import { fetchDetail, NO_DOCUMENT, TAKEN_BACK } from "./detail.ts";
import { drawDocument } from "./documentView.ts";
import type { DocView } from "./kinds/form.ts";
import { fetchHandling } from "./permissions.ts";
import type { Work } from "./work.ts";

interface ViewPage {
  view: DocView;
  /** Tells most kinds of documents. */
  operation?: ReadingKey;
  commands: Command<Work>[];
  /** Whether a tap on the document puts the rest of the commands away. */
  closesCommands?: boolean;
  /** What has to be known before anything can be done with the document. */
  prepare?: (work: Work, offerCommands: () => void) => void;
  /** The service has sent nothing that can be shown. */
  onNoDocument?: () => void;
}

const NOTHING_TO_SHOW = "OA系统数据异常";

/** So long the commands wait for who handles the document: they'd rather appear all at once. */
const PATIENCE = 1000;

/** A page on which a document can be looked at. Only what stands in the bar may change something. */
export const viewPage =
  ({ view, operation, commands, closesCommands, prepare, onNoDocument }: ViewPage) =>
  (page: typeof Orv.page) => {
    const content = column({ isScrolling: true, backgroundColor: color.ground });
    const bar = makeActionBar(commands);
    if (closesCommands) content.addEvent("onClick", bar.close);
    fill(page, [content, bar.panel]);

    const offerCommands = (work: Work) => {
      const state = { isOffered: false };
      const offer = (handling: object[]) => {
        if (state.isOffered && handling.length === 0) return;
        state.isOffered = true;
        // Who opens the text of a fax goes on with another kind of document, but only in the bar.
        bar.show({ ...work, bean: { ...work.bean }, handling });
      };
      fetchHandling(work.detail, offer);
      setTimeout(PATIENCE, () => offer([]));
    };
    const fail = (words: string, retry?: () => void) => {
      showEmptyPage(content, retry ? withRetry(words) : words, retry);
      if (words === NOTHING_TO_SHOW && onNoDocument) onNoDocument();
      else diyAlert(words);
    };
    const load = (bean: DocBean) =>
      fetchDetail(
        bean,
        (detail) => {
          const work: Work = { bean, detail, permissions: new Set(), handling: [] };
          if (!drawDocument(content, view, bean, detail)) fail(NOTHING_TO_SHOW);
          else if (prepare) prepare(work, () => offerCommands(work));
          else offerCommands(work);
        },
        (code) =>
          fail(
            code === NO_DOCUMENT || code === TAKEN_BACK ? NOTHING_TO_SHOW : failureWords(code, "加载失败"),
            () => load(bean),
          ),
        operation,
      );
    return ({ bean }: { bean: JsonText<DocBean> }) => load(readJson(bean)!);
  };
