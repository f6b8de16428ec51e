/*
 * Checks how a flat list of channels becomes two levels, for a branch and for the main site.
 */
import { expect, test } from "vitest";
import { buildChannels } from "./channels.ts";

const channel = (channelId: number, channelName: string, parentChannelId: number | string) => ({
  channelId,
  channelName,
  channelCode: `C${channelId}`,
  parentChannelId,
});

test("a site's channels have those below them, and what the main site always has", () => {
  // "too early" comes before its parent and "too deep" hangs below a channel that isn't a top one,
  // so both are dropped. The parent -1 counts as a text and as a number.
  const sent = [
    channel(5, "too early", 1),
    channel(1, "澄岭新闻", "-1"),
    channel(2, "集团要闻", 1),
    channel(3, "too deep", 2),
    channel(4, "通知公告", -1),
  ];
  const found = (siteId: string) =>
    buildChannels(sent, siteId).map(({ channelName, channelCode, subChannels }) => [
      channelName,
      channelCode,
      ...subChannels.map((below) => below.channelName),
    ]);
  const own = [
    ["澄岭新闻", "C1", "集团要闻"],
    ["通知公告", "C4"],
  ];
  expect(found("12")).toEqual(own);
  // 通知公告 was sent, so it keeps its code C4 and isn't added again; the other four follow the site's
  // own.
  expect(found("3")).toEqual([
    ...own,
    ["行业资讯", "INDUSTRY_NEWS"],
    ["服务质量通报", "SERVICE_QUALITY_NOTIFICATION"],
    ["规章制度", "RULEREGULATIONS"],
    ["行业研究", "INDUSTRYRESEARCH"],
  ]);
});
