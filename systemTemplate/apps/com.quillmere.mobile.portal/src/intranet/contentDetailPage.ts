/*
 * Shows one item with its article on top and the reaction bar below, in a single scrolling panel.
 * The panel is built once; the function returned then receives the parameters, works out which
 * number to ask for, and loads. A fetched item fills the panel, while a failure puts a note there
 * whose tap starts the same loading again.
 */
import type { ContentItem } from "#library/intranetPages";
import { makeEmptyPage, withRetry } from "#library/looks/emptyNote";
import { column, fill } from "#library/looks/layout";
import { color } from "#library/looks/look";
import { makeArticle } from "./content/article.ts";
import { fetchItem } from "./content/loading.ts";
import { makeReactionBar } from "./content/reactionBar.ts";
import { returnToMessages } from "./content/returnToMessages.ts";
import { defineIntranetPage } from "./page.ts";

/** The channel whose pictures are tables, which need the whole width. */
const WITH_TABLES = "RISK_COMMUNICATION_FINANCIAL_RISK_AGENCY";

/** An article, a work or a film of the intranet, and what its reader thinks of it. */
export default defineIntranetPage("/intranet/contentDetailPage.html", { title: "内容详情" }, (page) => {
  const panel = column({
    isScrolling: true,
    paddingTop: 24,
    hAlign: "center",
    backgroundColor: color.paper,
  });
  page.add(panel);
  returnToMessages();
  return (params) => {
    const { classId, id } = params;
    // A number with a channel code takes precedence over a learning item's pair. With classId 7,
    // id 101, contentId 9999 and no channelCode, the item wanted is 101; with a channelCode it
    // would be 9999.
    const isOfChannel = params.contentId && params.channelCode;
    // Learning items have their number under another name.
    const wanted: ContentItem = classId && id && !isOfChannel ? { ...params, contentId: id } : params;
    // Film and poster come from the parameters with which the page was opened, not from the
    // fetched item.
    const { contentId, channelCode, videoUrl, imgUrl } = wanted;
    const show = (item: ContentItem) => {
      const article = makeArticle({
        title: item.title,
        subtitle: item.simpleTitle,
        date: item.appearStartDateTime || item.addTime,
        issuers: [item.issueOrgName, item.issueMember],
        lines: item.content,
        film: videoUrl,
        poster: imgUrl,
        hasWidePictures: channelCode === WITH_TABLES,
      });
      // The number that was asked for replaces the fetched item's own, so that reactions are sent
      // for the same item that was loaded.
      fill(panel, [...article, makeReactionBar({ ...item, contentId })]);
    };
    const load = () => {
      // Takes away the failure note of an earlier try; otherwise a second failure would add
      // another below it.
      panel.removeAll();
      fetchItem(wanted, show, (words) => panel.add(makeEmptyPage({ value: withRetry(words) }, load)));
    };
    load();
  };
});
