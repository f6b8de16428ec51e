import { dayBefore, messageTime } from "../dates.ts";
import { rowOf, type WorkItem } from "../documents/store.ts";

/** A message of the message centre, as the client receives it. */
export interface PushMessage {
  id: string;
  title: string;
  summary: string;
  /** "yyyy.MM.dd HH:mm:ss" */
  utime: string;
  /** 0 while unread. */
  marked: 0 | 1;
  approvedId: string;
  /** JSON text of what a tap opens. */
  msgcontent: string;
}

export interface StoredMessage {
  /** The mailbox: the person's OA user id, or the sign-in name of one without an OA account. */
  owner: string;
  /** False once "read all" has taken the message out of the count; it stays unread. */
  isCounted: boolean;
  message: PushMessage;
}

export const documentContent = (temp: "waitdo" | "read", data: object) => ({ from: "OA", temp, data });

type Seed = [
  owner: string,
  title: string,
  summary: string,
  daysAgo: number,
  time: string,
  marked: 0 | 1,
  content: object,
];

/** An article ("tarnalStage") or a message of the guest book ("staffThinking"). */
export const intranetContent = (temp: "tarnalStage" | "staffThinking", data: object) => ({
  from: "Intranet",
  temp,
  data,
});

function seedsFor(work: WorkItem[]): Seed[] {
  const row = (id: string) => rowOf(work.find((item) => item.document.id === id)!);
  return [
    ["1001", "待办", "", 0, "08:30:12", 0, documentContent("waitdo", row("d1"))],
    ["1001", "待办", "", 0, "08:12:40", 0, documentContent("waitdo", row("d2"))],
    ["1001", "待阅", "", 0, "08:05:03", 0, documentContent("read", row("d9"))],
    ["1001", "待办", "", 1, "09:15:27", 1, documentContent("waitdo", row("d4"))],
    ["1001", "温馨提示", "食堂本周五供应端午粽子，请提前预订。", 3, "10:00:00", 1, {}],
    ["1002", "待办", "", 0, "08:40:51", 0, documentContent("waitdo", row("d15"))],
    [
      "1002",
      "内网",
      "您的留言已收到答复",
      0,
      "08:01:00",
      0,
      intranetContent("staffThinking", { guestBookId: "201" }),
    ],
    [
      "1002",
      "内网",
      "集团召开年中工作会议",
      1,
      "16:20:00",
      0,
      intranetContent("tarnalStage", { contentId: "101" }),
    ],
    ["1003", "待办", "", 0, "08:22:09", 0, documentContent("waitdo", row("d18"))],
    ["uam02", "欢迎", "欢迎使用澜启通，绑定OA账号后即可处理公文。", 0, "08:00:00", 0, {}],
  ];
}

/** Early in the morning, today's messages have come a moment ago: none is from the future. */
const timeOf = (daysAgo: number, time: string) =>
  [`${dayBefore(daysAgo).replaceAll("-", ".")} ${time}`, messageTime()].sort()[0]!;

export function createMessages(work: WorkItem[]): StoredMessage[] {
  return seedsFor(work).map(([owner, title, summary, daysAgo, time, marked, content], index) => ({
    owner,
    isCounted: marked === 0,
    message: {
      id: `m${index + 1}`,
      title,
      summary,
      utime: timeOf(daysAgo, time),
      marked,
      approvedId: `a${index + 1}`,
      msgcontent: JSON.stringify(content),
    },
  }));
}
