import type { Channel, TopChannel } from "#library/intranetPages";
import { readShared } from "#library/pages";

/** The channels that can be shown, in the order of the strip, and the page of each. */
export const channelPages = {
  首页: "/intranet/homePage.html",
  澄岭新闻: "/intranet/newsPage.html",
  学习进行时: "/intranet/learningInProgressPage.html",
  领导动态: "/intranet/leaderListPage.html",
  党建工作: "/intranet/partyBuildPage.html",
  业绩排行: "/intranet/performanceRankPage.html",
  澄人驿站: "/intranet/moments.html",
  员工心声: "/intranet/staffThinkingPage.html",
  行业资讯: "/intranet/businessInformationPage.html",
  行业研究: "/intranet/industryResearchPage.html",
  机构动态: "/intranet/depDynamicPage.html",
  风险通报: "/intranet/riskReportPage.html",
  协同动态: "/intranet/synergyDynamicPage.html",
  服务质量通报: "/intranet/serviceQualityPage.html",
  规章制度: "/intranet/ruleRegulationsPage.html",
  澄岭信息: "/intranet/tarnalMsgPage.html",
  通知公告: "/intranet/noticePage.html",
} as const;

export type ChannelName = keyof typeof channelPages;

/** The position of a name is that of its slide. */
export const channelTables = Object.keys(channelPages) as ChannelName[];

/** What a branch has of them. */
const childSiteChannelTables = new Set<string>([
  "首页",
  "澄岭新闻",
  "业绩排行",
  "澄人驿站",
  "员工心声",
  "机构动态",
  "通知公告",
]);

export const MAIN_SITE = "3";

/** The main site has these whether or not the service lists them. */
const stableChannels: Channel[] = [
  { channelId: 177000, channelCode: "INDUSTRY_NEWS", channelName: "行业资讯", parentChannelId: -1 },
  {
    channelId: 19000,
    channelCode: "SERVICE_QUALITY_NOTIFICATION",
    channelName: "服务质量通报",
    parentChannelId: -1,
  },
  { channelId: 20000, channelCode: "RULEREGULATIONS", channelName: "规章制度", parentChannelId: -1 },
  { channelId: 21000, channelCode: "INDUSTRYRESEARCH", channelName: "行业研究", parentChannelId: -1 },
  { channelId: 22000, channelCode: "NOTICE_ANNOUNCEMENTS", channelName: "通知公告", parentChannelId: -1 },
];

const isTop = ({ parentChannelId }: Channel) => Number(parentChannelId) === -1;

/** The channels of a site with those below them. There are two levels; what lies deeper is left out. */
export function buildChannels(sent: Channel[], siteId: string): TopChannel[] {
  const isSent = new Set(sent.filter(isTop).map(({ channelName }) => channelName));
  const added =
    siteId === MAIN_SITE ? stableChannels.filter(({ channelName }) => !isSent.has(channelName)) : [];
  const tops = new Map<string, TopChannel>();
  for (const channel of [...sent, ...added]) {
    if (isTop(channel)) tops.set(String(channel.channelId), { ...channel, subChannels: [] });
    else tops.get(String(channel.parentChannelId))?.subChannels.push(channel);
  }
  return [...tops.values()];
}

export const isOfBranches = (name: ChannelName) => childSiteChannelTables.has(name);

/** The names in the strip of the site that is shown. */
export function readTabNames(): ChannelName[] {
  const { siteId, tops } = readShared("channels") ?? { siteId: MAIN_SITE, tops: [] };
  const names = new Set<string>(["首页", ...tops.map(({ channelName }) => channelName)]);
  const isShown = (name: ChannelName) => names.has(name) && (siteId === MAIN_SITE || isOfBranches(name));
  return channelTables.filter(isShown);
}

const findChannel = (name: ChannelName) =>
  readShared("channels")?.tops.find(({ channelName }) => channelName === name);

/** The channels below one of the strip; none before the channels are known. */
export const getSubChannels = (name: ChannelName): Channel[] => findChannel(name)?.subChannels ?? [];

export const getChannelCode = (name: ChannelName): string | undefined => findChannel(name)?.channelCode;
