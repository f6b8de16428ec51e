import { Orv } from "#framework";
import type { ContentItem } from "#library/intranetPages";
import { type FetchPage, makePagedList } from "#library/lists/pagedList";
import { openPortalPage } from "#library/pages";
import { recordsOf } from "#library/services/askOa";
import type { IntranetReadingKey } from "#library/services/endpoints";
import { explainFailure } from "../looks/fetchedPanel.ts";
import { type Fields, type IntranetReply, isGranted, signAjaxRequest } from "../service/requests.ts";
import { withSite } from "../service/session.ts";
import { getIntranetSourceUrl } from "../service/sourceUrl.ts";
import { INTRANET_EDGE, type RowTemplate, rowTemplates } from "./rowTemplates.ts";

/** How a list's rows look. */
export interface RowLook {
  plain: RowTemplate;
  /** For rows with a picture. */
  pictured?: RowTemplate;
  /** For the list's first row, when it has a picture. */
  first?: RowTemplate;
  /** Lists that mark what is new, hot or kept at the top: whether they do so beside a picture, too. */
  marks?: "unlessPictured" | "always";
  /** What its rows show otherwise than it was sent. */
  complete?: (item: ContentItem, template: RowTemplate) => Partial<ContentItem>;
}

/** What is special about one of the intranet's lists. */
export interface ContentList extends RowLook {
  operation: IntranetReadingKey;
  /** What it's asked for besides the site and the page. */
  fields?: () => Fields;
  /** The code by which an article's page finds a row again. */
  channelCode?: string | ((item: ContentItem) => string | undefined);
  onTap?: (item: ContentItem) => void;
  /** By what a row is known, for lists to which staff add rows at any time. */
  identify?: (item: ContentItem) => unknown;
  /** An alert for failures; most lists say it in place of their rows. */
  failure?: string;
  emptyWords?: string;
  /** The field for the words that somebody looks for, in lists that can be searched. */
  search?: string;
  /** Its rows go when the service refuses to list them anew; otherwise they stay. */
  isEmptiedByRefusal?: boolean;
  /** How it counts: by rows unless it tells pages, with 10 rows a page. */
  pages?: PageFields;
}

interface PageFields {
  size?: number;
  /** The names of the two fields. */
  names?: readonly [size: string, page: string];
  hasMore?: (reply: IntranetReply, pageNo: number, size: number) => boolean;
  /** False where the service knows the site by itself. */
  hasSite?: boolean;
  /** A refusal is how the service says that there is nothing. */
  isRefusalEmpty?: boolean;
}

export const PAGE_SIZE = 10;

const hasMoreRows = ({ totalCount, page }: IntranetReply, pageNo: number, size: number) =>
  pageNo * size < Number(totalCount ?? page?.totalCount ?? 0);

/** The service has answered, but doesn't grant what was asked. */
const REFUSED = "refused";

/** For lists whose answers count pages. */
export const hasMorePages = ({ pageCount }: IntranetReply, pageNo: number) => pageNo < Number(pageCount ?? 0);

/** The pages of an intranet list. `search` names the field for the words that somebody looks for. */
export function intranetPages<Row extends object>(
  operation: IntranetReadingKey,
  fields: () => Fields = () => ({}),
  pages: PageFields = {},
  search?: string,
): FetchPage<Row> {
  const { size = PAGE_SIZE, names = ["pageSize", "pageNo"], hasMore = hasMoreRows, hasSite = true } = pages;
  return ({ pageNo, words }, onPage, onFailure) => {
    const own = { ...fields(), [names[0]]: size, [names[1]]: pageNo, ...(search && { [search]: words }) };
    const read = (reply: IntranetReply) => {
      if (!isGranted(reply) && pages.isRefusalEmpty) return onPage({ rows: [], hasMore: false });
      // Where there is nothing, some operations leave the list out.
      const rows = reply.data ?? [];
      if (!isGranted(reply) || !Array.isArray(rows)) return onFailure(REFUSED, reply.msg);
      onPage({ rows: recordsOf<Row>(rows), hasMore: hasMore(reply, pageNo, size) });
    };
    signAjaxRequest(operation, hasSite ? withSite(own) : own, read, onFailure);
  };
}

const marks = { topFlag: "top", hotFlag: "hot", newFlag: "new" } as const;
const markedTemplates: (RowTemplate | undefined)[] = [undefined, "template3", "template12", "template13"];

/** The pictures of a row's marks, in the order of the table. */
const marksOf = (item: ContentItem): string[] =>
  Object.entries(marks)
    .filter(([field]) => ["1", "true"].includes(String(item[field])))
    .map(([, name]) => `/images/intranet/${name}.png`);

/** What comes from another system tells only when it was made or added, to the second. */
export const dateOf = ({ appearStartDateTime, createTime, addTime }: ContentItem): string =>
  appearStartDateTime || String(createTime || addTime || "").slice(0, 10);

/** What a row shows: its template's name and the texts and pictures by their tags. */
export function describeItem(item: ContentItem, { plain, pictured, marks: place, complete }: RowLook) {
  const flags = place ? marksOf(item) : [];
  const marked = markedTemplates[flags.length];
  const withPicture = item.imgUrl ? pictured : undefined;
  const template = (place === "always" ? (marked ?? withPicture) : (withPicture ?? marked)) ?? plain;
  const [flag1, flag2, flag3] = flags;
  const imgUrl = getIntranetSourceUrl(item.imgUrl);
  const shown = { ...item, appearStartDateTime: dateOf(item), imgUrl, flag1, flag2, flag3 };
  return { ...shown, ...complete?.(item, template), template };
}

/** Opens an article from a list. */
export function openArticle(item: ContentItem) {
  Orv.NF.clearIds();
  openPortalPage("/intranet/contentDetailPage.html", item);
}

/** The templates that a list's rows may need. */
export function makeTemplates({ plain, pictured, first, marks }: RowLook) {
  const names = new Set([plain, pictured, first, ...(marks ? markedTemplates : [])]);
  return Object.fromEntries([...names].flatMap((name) => (name ? [[name, rowTemplates[name]()]] : [])));
}

/** Hands a row on with the code of its list's channel, for lists that have one. */
export function tapItem(
  item: ContentItem,
  { channelCode, onTap = openArticle }: Pick<ContentList, "channelCode" | "onTap">,
) {
  if (channelCode === undefined) return onTap(item);
  onTap({ ...item, channelCode: typeof channelCode === "function" ? channelCode(item) : channelCode });
}

/** One of the intranet's lists. A tap opens the article unless the list says otherwise. */
export function makeContentList(list: ContentList) {
  const { operation, fields, first, failure, pages, search } = list;
  const firstLook: RowLook = { ...list, pictured: first ?? list.pictured };
  const paged: ReturnType<typeof makePagedList<ContentItem>> = makePagedList({
    fetch: intranetPages(operation, fields, pages, search),
    templates: makeTemplates(list),
    describe: (item) => describeItem(item, item === paged.getRows()[0] ? firstLook : list),
    onTap: (item) => tapItem(item, list),
    emptyWords: list.emptyWords ?? "暂无信息",
    hasSearch: Boolean(search),
    lineInset: INTRANET_EDGE,
    loadsAhead: !search,
    identify: list.identify,
    tellFailure: (code) => explainFailure(code, failure),
    isEmptiedBy: (code) => list.isEmptiedByRefusal === true && code === REFUSED,
  });
  return {
    ...paged,
    /** Asks for everything; what is there belongs to another site and doesn't stay until then. */
    load() {
      paged.clear();
      paged.startAgain();
    },
    comeBack: paged.loadMissing,
  };
}
