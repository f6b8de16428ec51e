/*
 * Shows a content list that sends the typed words as `Key` and opens each result through the
 * channel named in its own `classFlag`.
 */
import { hasMorePages, makeContentList } from "./lists/contentList.ts";
import { defineIntranetPage } from "./page.ts";

/** Looks for words in all that the site has published. */
export default defineIntranetPage("/intranet/searchPage.html", { title: "全文检索" }, (page) => {
  const list = makeContentList({
    operation: "SEARCH",
    search: "Key",
    channelCode: ({ classFlag }) => classFlag,
    plain: "template15",
    complete: ({ className }) => ({ channelName: className }),
    failure: "获取数据失败",
    pages: { hasMore: hasMorePages, isRefusalEmpty: true },
  });
  page.add(list.panel);
  // Opening the page sends no search; it waits for words first.
  return list.awaitWords;
});
