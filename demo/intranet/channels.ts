import { Hono } from "hono";
import type { Memory } from "../memory.ts";
import type { SignedEnv } from "./signing.ts";

type Channel = [name: string, code: string, ...children: [name: string, code: string][]];

/** All sites share the works of the staff. */
const community: Channel = [
  "澄人驿站",
  "TARNMAN_COURIER_STATION",
  ["摄影作品", "PHOTOGRAPHY_WORKS"],
  ["员工风采", "STAFF_PRESENCE"],
  ["文学作品", "LITERATURE_WORKS"],
  ["微视频", "MICRO_VIDEO_WORKS"],
];

/** The strip of each site. Pages count on the order of a channel's children. */
const channelsBySite: Record<string, Channel[]> = {
  "3": [
    [
      "澄岭新闻",
      "TARN_NEWS",
      ["集团要闻", "GROUP_NEWS"],
      ["综合新闻", "COMPREHENSIVE_NEWS"],
      ["媒体聚焦", "MEDIA_FOCUS"],
      ["视频新闻", "VIDEO_NEWS"],
    ],
    ["学习进行时", "LEARNING_IN_PROGRESS"],
    ["领导动态", "LEADER_NEWS"],
    [
      "党建工作",
      "COMMUNIST_WORK",
      ["党建要闻", "COMMUNIST_NEWS"],
      ["党员先锋", "COMMUNIST_PIONEER"],
      ["精神文明", "SPIRITUAL_CIVILIZATION"],
    ],
    ["业绩排行", "PERFORMANCE_RANKING"],
    community,
    ["员工心声", "STAFF_THINKING"],
    ["机构动态", "INSTITUTION_DYNAMIC"],
    ["风险通报", "RISK_COMMUNICATION"],
    ["协同动态", "SYNERGY_NEWS_PLATE_DYNAMIC"],
    ["澄岭信息", "TARN_INFORMATION_SECOND"],
  ],
  "12": [
    [
      "澄岭新闻",
      "TARN_NEWS",
      ["省公司要闻", "GROUP_NEWS"],
      ["基层动态", "COMPREHENSIVE_NEWS"],
      ["媒体聚焦", "MEDIA_FOCUS"],
      ["视频新闻", "VIDEO_NEWS"],
    ],
    ["业绩排行", "PERFORMANCE_RANKING"],
    community,
    ["员工心声", "STAFF_THINKING"],
    ["机构动态", "INSTITUTION_DYNAMIC"],
    ["通知公告", "BRANCH_NOTICE_ANNOUNCEMENTS"],
  ],
};

/** The main site's ids start at 1000, a branch's at its own thousands; children follow their channel. */
const listFor = (siteId: string) =>
  (channelsBySite[siteId] ?? []).flatMap(([name, code, ...children], index) => {
    const channelId = (siteId === "3" ? 1000 : Number(siteId) * 1000) + index * 100;
    return [
      { channelId, channelName: name, channelCode: code, parentChannelId: -1 },
      ...children.map(([channelName, channelCode], place) => ({
        channelId: channelId + 1 + place,
        channelName,
        channelCode,
        parentChannelId: channelId,
      })),
    ];
  });

const names = new Map(
  Object.keys(channelsBySite)
    .toReversed()
    .flatMap(listFor)
    .map(({ channelCode, channelName }) => [channelCode, channelName]),
);

/** Channels that the client knows by itself, and the parts of others that have no entry of their own. */
const otherNames: Record<string, string> = {
  INDUSTRY_NEWS: "行业资讯",
  SERVICE_QUALITY_NOTIFICATION: "服务质量通报",
  INDUSTRYRESEARCH: "行业研究",
  NOTICE_ANNOUNCEMENTS: "通知公告",
};

export function channelNameOf(code: string): string {
  const parent = [
    ["_RULES", "规章制度"],
    ["RISK_", "风险通报"],
  ].find(([part]) => code.includes(part!));
  return names.get(code) ?? otherNames[code] ?? parent?.[1] ?? "";
}

/** The tab that shows a channel or its parent. */
export function tabNameOf(code: string): string {
  const tab = Object.values(channelsBySite)
    .flat()
    .find(([, own, ...children]) => own === code || children.some(([, child]) => child === code));
  return tab?.[0] ?? channelNameOf(code);
}

export function channels(_memory: Memory) {
  const service = new Hono<SignedEnv>();
  service.post("/channelMenu/listChannelMenu.do", (c) =>
    c.json({ success: "true", data: listFor(String(c.var.sent.siteId)) }),
  );
  return service;
}
