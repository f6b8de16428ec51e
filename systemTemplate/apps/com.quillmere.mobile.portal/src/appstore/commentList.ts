/*
 * Builds the paged list of an app's comments. `pagesOf` turns the store's answers into pages for
 * the list, and `describe` turns each comment into values for the template, matched by tag.
 * Nothing is fetched until `start` or `reload` is called.
 */
import type { AppInfo } from "#library/appstore/appInfo";
import { AppManager } from "#library/appstore/manager";
import type { StoreComment } from "#library/appstore/storeService";
import { type FetchPage, makePagedList } from "#library/lists/pagedList";
import { column, picture, row, text } from "#library/looks/layout";
import { EDGE, font } from "#library/looks/look";
import { recordsOf } from "#library/services/askOa";

const PAGE_SIZE = 10;
const STARS = [1, 2, 3, 4, 5];

export const starPicture = (isLit: boolean) => `/images/appstore/star_${isLit ? "on" : "off"}.png`;

/** The store counts its pages from 0. */
const pagesOf =
  (app: AppInfo): FetchPage<StoreComment> =>
  ({ pageNo }, onPage, onFailure) => {
    const read = (comments: StoreComment[]) => {
      const rows = recordsOf(comments) as StoreComment[];
      // A full page suggests that more follow: 10 rows ask for another page, 7 end the list. With
      // exactly 20 comments, the third page comes back empty and ends it.
      onPage({ rows, hasMore: rows.length === PAGE_SIZE });
    };
    // The list's page 1 is the store's page 0.
    AppManager.getAppComments(app, pageNo - 1, PAGE_SIZE, read, onFailure);
  };

const makeTemplate = () =>
  column(
    { padding: [12, EDGE] },
    row(
      {},
      text("", { tag: "title", width: "100%", singleLine: true }),
      ...STARS.map((star) => picture("", 14, { tag: `star${star}`, marginLeft: 2 })),
    ),
    text("", { ...font.caption, tag: "origin", marginTop: 4 }),
    text("", { ...font.note, tag: "content", width: "100%", marginTop: 4 }),
  );

/** What the service sends may be a number or missing. */
const shorten = (value: unknown) => String(value ?? "").slice(0, 10);

/**
 * Keys must equal the tags in `makeTemplate`. A score of "3" lights `star1` to `star3`; a missing
 * score becomes NaN and lights none. The time "2024-04-15 09:00:00" is cut to its date,
 * "2024-04-15".
 */
const describe = ({ title, discussUser, createdTime, content, score }: StoreComment) => ({
  template: "comment",
  title: shorten(title),
  origin: `${shorten(discussUser)} - ${shorten(createdTime)}`,
  content: content ?? "",
  ...Object.fromEntries(STARS.map((star) => [`star${star}`, starPicture(star <= Number(score))])),
});

/** What people say of an app, the newest first. */
export function makeCommentList(app: AppInfo) {
  const state = { isStarted: false };
  const list = makePagedList<StoreComment>({
    fetch: pagesOf(app),
    templates: { comment: makeTemplate() },
    describe,
    onTap() {},
    emptyWords: "暂无评论",
    hasSearch: false,
  });
  return {
    panel: list.panel,
    reload: list.reload,
    /** Asks for the first page once somebody wants to read it. */
    start() {
      // Switching tabs again doesn't fetch again; only `reload` does.
      if (!state.isStarted) list.reload();
      state.isStarted = true;
    },
  };
}
