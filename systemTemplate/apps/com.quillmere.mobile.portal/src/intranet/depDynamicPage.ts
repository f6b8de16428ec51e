import { util } from "#framework";
import type { ContentItem } from "#library/intranetPages";
import { openPortalPage } from "#library/pages";
import { defineChannel } from "./channel.ts";
import { hasMorePages, makeContentList } from "./lists/contentList.ts";

/** What stands there every day besides the news, by its type. */
const daily: Record<string, { channelName: string; url: DailyPage }> = {
  1: { channelName: "今日菜单", url: "/intranet/dynamicMenunDetailPage.html" },
  2: { channelName: "会议室", url: "/intranet/dynamicMettingDetailPage.html" },
};
type DailyPage = "/intranet/dynamicMenunDetailPage.html" | "/intranet/dynamicMettingDetailPage.html";

const describe = ({ type, name, className }: ContentItem): Partial<ContentItem> => {
  const entry = daily[type];
  if (!entry) return { channelName: className };
  return { title: name, addTime: util.getSysTime("yyyy-MM-dd"), channelName: entry.channelName };
};

const open = (item: ContentItem) =>
  openPortalPage(daily[item.type]?.url ?? "/intranet/dynamicDetailPage.html", item);

/** What goes on in the person's institution: its news, what the canteen offers and who meets where. */
export default defineChannel("机构动态", () =>
  makeContentList({
    operation: "DYNAMIC",
    plain: "template15",
    complete: describe,
    onTap: open,
    failure: "获取数据失败",
    pages: { hasMore: hasMorePages, isRefusalEmpty: true },
  }),
);
