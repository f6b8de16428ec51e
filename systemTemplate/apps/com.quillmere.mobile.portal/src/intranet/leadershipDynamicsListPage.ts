/*
 * Shows a leader's name above a paged list of the items about them. The page is built first,
 * without knowing the leader; the function it returns receives the leader, stores the number and
 * starts the list.
 */
import type { ContentItem, Leader } from "#library/intranetPages";
import { row, text } from "#library/looks/layout";
import { color, font } from "#library/looks/look";
import { dateOf, makeContentList, openArticle } from "./lists/contentList.ts";
import { INTRANET_EDGE } from "./lists/rowTemplates.ts";
import { defineIntranetPage } from "./page.ts";

/** These items come from another system, so the article is found by their own number, without any channel. */
const openItem = ({ id, like_, ...item }: ContentItem) =>
  openArticle({
    contentId: id,
    title: item.title,
    content: item.content,
    appearStartDateTime: dateOf(item),
    like: like_,
    focus: item.focus,
    collection: item.collection,
    thumbUpCount: item.thumbUpCount,
  });

/** What there is to tell of a leader. */
export default defineIntranetPage(
  "/intranet/leadershipDynamicsListPage.html",
  { title: "领导动态" },
  (page) => {
    // Shared between the opening function and the list's `fields`, which reads it anew for each
    // request.
    const state = { leaderId: "" };
    const name = text("", { ...font.title, width: "100%", hAlign: "center" });
    // Requests carry `size` and `page` instead of the usual names, and no site. With marks
    // "always", a row with a picture and two marks gets template12, not template7.
    const list = makeContentList({
      operation: "LEADERITEMS",
      fields: () => ({ leaderId: state.leaderId }),
      plain: "template2",
      pictured: "template7",
      marks: "always",
      onTap: openItem,
      failure: "获取领导列表信息失败",
      pages: { names: ["size", "page"], hasSite: false },
    });
    page.add(row({ minHeight: 60, padding: [12, INTRANET_EDGE], backgroundColor: color.paper }, name));
    page.add(row({ height: 1, backgroundColor: color.line }));
    page.add(list.panel);
    return (leader: Leader) => {
      // Set before the list starts, or the first request would go out without the leader's number.
      state.leaderId = leader.leaderId;
      name.setValue(leader.name);
      list.startAgain();
    };
  },
);
