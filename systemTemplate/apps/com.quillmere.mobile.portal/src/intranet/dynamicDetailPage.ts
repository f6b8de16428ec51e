/*
 * Shows one item of an institution's news, without a reaction bar. The row that the page is opened
 * with is kept in a shared state, from which both the request's fields and part of the drawing are
 * taken. The row must therefore be stored before the loading starts.
 */
import { util } from "#framework";
import type { ContentItem } from "#library/intranetPages";
import { column } from "#library/looks/layout";
import { color } from "#library/looks/look";
import { makeArticle } from "./content/article.ts";
import { fetchData, makeFetchedPanel } from "./looks/fetchedPanel.ts";
import { defineIntranetPage } from "./page.ts";
import { withSite } from "./service/session.ts";

/** An item of an institution's own news, which nobody likes or collects. */
export default defineIntranetPage("/intranet/dynamicDetailPage.html", { title: "内容详情" }, (page) => {
  const state = { row: {} as ContentItem };
  const fields = () => {
    const { contentId, modelId, type } = state.row;
    // A missing number is sent as an empty string; `String` alone would turn it into the word
    // "undefined".
    return withSite({ contentId: String(contentId ?? ""), modelId: String(modelId ?? ""), type });
  };
  const draw = (item: ContentItem) => {
    // Title, date, issuers and text come from the answer, but film and poster from the row that
    // was tapped.
    const article = makeArticle({
      title: item.title,
      date: item.appearStartDateTime,
      issuers: [item.author, item.creator],
      lines: item.jt_JGDT_CONTENT,
      film: state.row.videoUrl,
      poster: state.row.imgUrl,
      isPlain: true,
    });
    return [column({ padding: [24, 0], hAlign: "center" }, ...article)];
  };
  // `fields` is handed over as a function, not called here, because the row is still empty while
  // the page is being built.
  const article = makeFetchedPanel({
    fetch: fetchData<ContentItem>("DYNAMICDETAIL", fields, util.isJson),
    draw,
    backgroundColor: color.paper,
  });
  page.add(article.panel);
  return (row) => {
    state.row = row;
    article.load();
  };
});
