/*
 * Answers the list operations of many channels with one handler. A table maps each operation to a
 * function that takes the request and returns a test for items; the handler adds the site, cuts
 * out the page and shapes the rows. The paging and the default site are shared with other parts of
 * the intranet. A new list therefore needs just an entry in the table.
 */
import { Hono } from "hono";
import { dayBefore } from "../dates.ts";
import type { Memory } from "../memory.ts";
import { isWork, workFields } from "./community/works.ts";
import { refuseIntranet, type SignedEnv } from "./signing.ts";
import { type Item, itemsOf, rowOf } from "./store.ts";

type Sent = Record<string, any>;
/**
 * Works in two steps: the request is read once, and the resulting test then runs over the items.
 */
type Choice = (sent: Sent) => (item: Item) => boolean;

/**
 * The comparison is strict, so a request without a channel code finds nothing.
 */
const inChannel = (code: unknown) => (item: Item) => item.channel === code;
const inList = (code: unknown) => (item: Item) => item.list === code;

/** Which items an operation lists, by what was asked. */
const choices: Record<string, Choice> = {
  "tarnNews/listNews": ({ channelCode }) => inChannel(channelCode),
  "tarnNews/listMediaFocus": ({ sourceType }) => inList(sourceType),
  "tarnNews/listTarnalVideo": ({ channelCode }) => inList(channelCode),
  "departmentNews/listNews": () => inChannel("COMPREHENSIVE_NEWS"),
  "synergyNews/listNews": () => inChannel("SYNERGY_NEWS_PLATE_DYNAMIC"),
  "communistWork/listNews": ({ channelCode }) => inChannel(channelCode),
  "industryDynamic/listNews": () => inChannel("INDUSTRY_NEWS"),
  "tarnInformation/listNews": () => inChannel("TARN_INFORMATION_SECOND"),
  "riskCommunication/listRisk": ({ channelCode }) => inChannel(String(channelCode).replace("child:", "")),
  "serviceQuality/listNotifications": () => inChannel("SERVICE_QUALITY_NOTIFICATION"),
  "ruleRegulations/listNews": () => (item) => item.channel.endsWith("_RULES"),
  "industryResearch/listResearchs": () => inChannel("INDUSTRYRESEARCH"),
  "tarnmanCourierStation/listStaffPresence": () => inChannel("STAFF_PRESENCE"),
  "tarnmanCourierStation/listPhotoGraphyWorks": () => inChannel("PHOTOGRAPHY_WORKS"),
  "tarnmanCourierStation/listLiteratureWorks": () => inChannel("LITERATURE_WORKS"),
  "tarnmanCourierStation/listMicroVideo": () => inChannel("MICRO_VIDEO_WORKS"),
  "notice/notice": () => (item) => item.channel.endsWith("NOTICE_ANNOUNCEMENTS"),
};

/** What some lists tell besides. */
function furtherFields(item: Item): object {
  // Works are sorted out first; of the rest, only notices get further fields.
  if (isWork(item)) return workFields(item);
  if (!item.channel.endsWith("NOTICE_ANNOUNCEMENTS")) return {};
  // A notice runs for 14 days from its own date: one from 3 days ago gives dayBefore(-11), which
  // lies 11 days ahead.
  const appearEndDateTime = dayBefore(item.daysAgo - 14);
  return { orgName: item.organisation, userTrueName: item.source ?? "", appearEndDateTime };
}

/** One page of some records, with the totals by which clients know whether there are more. */
export function pageFrom<Row>(rows: Row[], pageNo: unknown, pageSize: unknown) {
  const [page, size] = [Number(pageNo), Number(pageSize)];
  // Missing values become NaN, which fails both comparisons, so the negated test refuses them
  // along with zero and negative numbers.
  if (!(page >= 1 && size >= 1)) refuseIntranet("分页参数错误", "the page or its size is missing");
  // For 23 rows and a size of 10 there are 3 pages, and page 3 is slice(20, 30) with the last 3
  // rows. A page beyond the end is empty but still carries the totals.
  return {
    pageCount: Math.ceil(rows.length / size),
    totalCount: rows.length,
    data: rows.slice((page - 1) * size, page * size),
  };
}

/** A request without a site means the main one. */
export const siteOf = ({ siteId }: Sent) => String(siteId ?? "3");

/** The channels' lists, all over the one table of content. */
export function lists(memory: Memory) {
  const service = new Hono<SignedEnv>();
  for (const [operation, choose] of Object.entries(choices)) {
    service.post(`/${operation}.do`, (c) => {
      const { sent } = c.var;
      const isChosen = choose(sent);
      // The site applies to every list, so the tests in the table needn't look at it.
      const found = itemsOf(memory).filter((item) => item.site === siteOf(sent) && isChosen(item));
      const { data, totalCount } = pageFrom(found, sent.pageNo, sent.pageSize);
      const rows = data.map((item) => {
        // Only the news name their channel; of all others clients know it by the list.
        const { channelCode, ...row } = rowOf(item);
        // For other operations the condition is false, and spreading false adds no field.
        return { ...row, ...(operation === "tarnNews/listNews" && { channelCode }), ...furtherFields(item) };
      });
      return c.json({ success: "true", totalCount, data: rows });
    });
  }
  return service;
}
