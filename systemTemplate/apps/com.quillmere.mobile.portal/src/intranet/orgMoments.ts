/*
 * Shows the works of the organisation that the page is opened with; its code is stored before
 * `startAgain`, because the feed reads it through a callback.
 */
import { makeFeed } from "./community/feed.ts";
import { defineIntranetPage } from "./page.ts";

/** The works of one organisation's staff. */
export default defineIntranetPage("/intranet/orgMoments.html", { title: "澄人驿站" }, (page) => {
  const state = { orgCode: "" };
  const feed = makeFeed({ readOrgCode: () => state.orgCode });
  page.add(feed.panel);
  return ({ orgCode }) => {
    state.orgCode = orgCode;
    feed.startAgain();
  };
});
