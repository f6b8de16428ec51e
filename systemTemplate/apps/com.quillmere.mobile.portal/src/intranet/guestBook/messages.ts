import { Orv } from "#framework";
import type { ContentItem, IntranetPages } from "#library/intranetPages";
import { openPortalPage } from "#library/pages";
import type { ContentList } from "../lists/contentList.ts";

/** Opens a message of the guest book from a list. */
export function openMessage(message: IntranetPages["/intranet/leaveMessageDetailPage.html"]) {
  Orv.NF.clearIds();
  openPortalPage("/intranet/leaveMessageDetailPage.html", message);
}

/** How lists show the messages of the guest book. */
export const messageList = {
  operation: "GUESTBOOKLISTURL",
  plain: "template2",
  complete: ({ guestBookTitle }: ContentItem) => ({ title: guestBookTitle }),
  onTap: openMessage,
  identify: ({ guestBookId }: ContentItem) => String(guestBookId),
} satisfies ContentList;
