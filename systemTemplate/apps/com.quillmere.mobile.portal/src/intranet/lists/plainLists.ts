/*
 * Describes channels that consist of a single list and turns a chosen description into a channel.
 * Each entry names the operation to ask and the row templates, and where needed how a row is
 * completed, marked or opened. Entries with `onTap` open a paper; the others open the article's
 * page with a channel code added to the row.
 */
import { defineChannel } from "../channel.ts";
import { openPaper } from "../content/openPaper.ts";
import type { ChannelName } from "../service/channels.ts";
import { getChannelCode } from "../service/channels.ts";
import { type ContentList, makeContentList } from "./contentList.ts";

/** The rules of a department have a channel of their own. */
const rulesOf: Record<string, string> = {
  综合部: "INTEGRATED_RULES",
  战略规划部: "STRATEGIC_PLANNING_RULES",
  市场部: "MARKETING_RULES",
  澄岭业务部: "TARNAL_SERVICE_RULES",
  金融业务部: "FINANCIAL_SERVICE_RULES",
  财务部: "FINANCE_RULES",
  人力资源部: "HUMAN_RESOURCES_RULES",
  计划建设部: "PLANNING_AND_CONSTRUCTION_RULES",
  采购管理部: "PURCHASING_MANAGEMENT_RULES",
  审计部: "MINISTRY_OF_AUDIT_RULES",
  党建工作部: "PARTY_CONSTRUCTION_RULES",
  党组巡视办: "PARTY_GROUP_INSPECTION_RULES",
  集团工会: "GROUP_OF_TRADE_UNIONS_RULES",
  纪检监察部: "MINISTRY_OF_DISCIPLINE_RULES",
};

/** Channels that are one list and nothing else. */
const plainLists = {
  行业资讯: {
    operation: "INDUSTRYDYNAMICLISTURL",
    channelCode: "INDUSTRY_NEWS",
    plain: "template2",
    pictured: "template1",
  },
  行业研究: {
    operation: "INDUSTRYRESEARCHLISTURL",
    plain: "template2",
    pictured: "template1",
    onTap: openPaper,
  },
  澄岭信息: {
    operation: "TARNINFORMATIONLISTURL",
    plain: "template2",
    pictured: "template1",
    onTap: openPaper,
  },
  服务质量通报: {
    operation: "SERVICEQUALITYLISTURL",
    channelCode: "SERVICE_QUALITY_NOTIFICATION",
    plain: "template2",
    pictured: "template1",
  },
  协同动态: {
    operation: "SYNERGYNEWSLISTURL",
    channelCode: "SYNERGY_NEWS_PLATE_DYNAMIC",
    plain: "template2",
    pictured: "template1",
    marks: "unlessPictured",
  },
  规章制度: {
    operation: "RULEREGULATIONSLISTURL",
    // The code depends on the row: one issued by 财务部 gets "FINANCE_RULES". The name has to match
    // the table exactly; for a department that isn't there the code is undefined.
    channelCode: ({ issueDepName }) => rulesOf[issueDepName],
    plain: "template10",
  },
  通知公告: {
    operation: "NOTICELISTURL",
    // A function, so the code is looked up at the tap and not when this table is built. The fixed
    // code serves when the lookup finds none.
    channelCode: () => getChannelCode("通知公告") ?? "NOTICE_ANNOUNCEMENTS",
    plain: "template11",
    // Joins the dates as they were sent. With both, the row shows the start, " 至 " and the end;
    // with only one, that date stands alone without the joining word.
    complete: ({ appearStartDateTime, appearEndDateTime }) => ({
      endDateTime: [appearStartDateTime, appearEndDateTime].filter(Boolean).join(" 至 "),
    }),
  },
} satisfies Partial<Record<ChannelName, ContentList>>;

/** The channel of that name. */
export const definePlainList = (name: keyof typeof plainLists) =>
  defineChannel(name, () => makeContentList(plainLists[name]));
