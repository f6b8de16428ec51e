import { util } from "#framework";
import type { ContentItem } from "#library/intranetPages";
import { userPreference } from "#library/people/user";
import { failureWords, type OnFailure } from "#library/services/requests";
import { askIntranet, type Fields, signAjaxRequest } from "../service/requests.ts";
import { withSite } from "../service/session.ts";

type OnItem = (item: ContentItem) => void;

/** What the service has refused, or answered without sense. */
const REFUSED = "-1";

/**
 * Asks for an item by its channel, or by its number alone when the channel isn't known or has it no more. `onFailure`
 * hears what the page shows instead, which is the service's own reason if it gives one.
 */
export function fetchItem(
  { contentId, channelCode }: ContentItem,
  onItem: OnItem,
  onFailure: (words: string) => void,
) {
  const fail: OnFailure = (code, reason) =>
    onFailure((code === REFUSED && reason) || failureWords(code, "获取数据失败"));
  const askByNumber = (fields: Fields, read: OnItem) =>
    askIntranet("CONTENTBYID", fields, ({ data }) => (util.isJson(data) ? read(data) : fail()), fail);
  if (!contentId || !channelCode) {
    return askByNumber({ contentId }, (item) => {
      reportView(contentId);
      onItem({ ...item, issueOrgName: "栏目管理员" });
    });
  }
  const fields = withSite({ contentId: Number.parseInt(String(contentId), 10), channelCode });
  askIntranet("CONTENTINFOURL", fields, onItem, (code, reason) =>
    code === REFUSED ? askByNumber(fields, onItem) : fail(code, reason),
  );
}

const VIEW_TIME = 120_000;

/** Tells the service that somebody has read an item, once in two minutes. */
function reportView(contentId: ContentItem["contentId"]) {
  const stored = userPreference().get("reportedViews");
  const now = Date.now();
  const recent = Object.entries(util.isJson(stored) ? (stored as Record<string, number>) : {}).filter(
    ([, time]) => Math.abs(now - time) < VIEW_TIME,
  );
  const key = String(contentId);
  if (recent.some(([id]) => id === key)) return;
  userPreference().put("reportedViews", Object.fromEntries([...recent, [key, now]]));
  const ignore = () => {};
  signAjaxRequest("PUSHVIEWS", withSite({ contentId }), ignore, ignore);
}
