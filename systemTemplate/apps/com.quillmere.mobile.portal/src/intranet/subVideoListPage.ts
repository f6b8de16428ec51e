import type { ContentList } from "./lists/contentList.ts";
import { defineSubListPage } from "./lists/subLists.ts";
import { MAIN_SITE } from "./service/channels.ts";

/** Only films depend on the site that is shown. */
function adapt(list: ContentList, code: string): ContentList {
  if (code.endsWith("_MEDIA")) {
    const fields = () => ({ ...list.fields?.(), siteId: MAIN_SITE });
    return { ...list, fields, channelCode: "MEDIA_FOCUS" };
  }
  return code.startsWith("RISK_") ? { ...list, pages: { hasSite: false } } : list;
}

/** The same for films. */
export default defineSubListPage("/intranet/subVideoListPage.html", adapt);
