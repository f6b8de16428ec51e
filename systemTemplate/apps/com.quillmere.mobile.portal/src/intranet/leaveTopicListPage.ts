import type { GuestBookTopic } from "#library/intranetPages";
import { titleStyleControl } from "#library/looks/titleBar";
import { messageList } from "./guestBook/messages.ts";
import { makeContentList } from "./lists/contentList.ts";
import { defineIntranetPage } from "./page.ts";

/** The messages of one topic of the guest book, or of all. */
export default defineIntranetPage("/intranet/leaveTopicListPage.html", { title: "" }, (page) => {
  const state = { topicCode: "" };
  const list = makeContentList({
    ...messageList,
    fields: () => ({ topicCode: state.topicCode }),
    pages: { size: 20 },
  });
  page.add(list.panel);
  return ({ guestBookTopic, topicCode }: GuestBookTopic) => {
    titleStyleControl(guestBookTopic);
    state.topicCode = topicCode;
    list.startAgain();
  };
});
