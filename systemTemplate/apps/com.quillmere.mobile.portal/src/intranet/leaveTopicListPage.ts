/*
 * Lists guest book messages under the topic's name as title, asking for the topic given at
 * opening.
 */
import { messageList } from "./guestBook/messages.ts";
import { makeContentList } from "./lists/contentList.ts";
import { defineIntranetPage } from "./page.ts";

/** The messages of one topic of the guest book, or of all. */
export default defineIntranetPage(
  "/intranet/leaveTopicListPage.html",
  { title: ({ guestBookTopic }) => guestBookTopic },
  (page) => {
    const state = { topicCode: "" };
    const list = makeContentList({
      ...messageList,
      // Stands after the spread, so this and the page size replace what the shared list may bring.
      fields: () => ({ topicCode: state.topicCode }),
      pages: { size: 20 },
    });
    page.add(list.panel);
    return ({ topicCode }) => {
      state.topicCode = topicCode;
      list.startAgain();
    };
  },
);
