import { util } from "#framework";
import type { MessageContent } from "#library/documents/messageJump";

/** A message of the message centre, as it answers. */
export interface PushMessage {
  id: string;
  title: string;
  summary?: string;
  /** "yyyy.MM.dd HH:mm:ss". */
  utime: string;
  /** 0 while it's unread. */
  marked?: number | string;
  /** What the request that deletes it takes. */
  approvedId?: string;
  /** JSON text of what a tap opens. */
  msgcontent?: string;
}

const DAY = 24 * 3600 * 1000;

/** How many days ago a date was that begins with "yyyyMMdd"; 0 is today. */
export function judgeTime(date: string): number {
  const [year, month, day] = [date.slice(0, 4), date.slice(4, 6), date.slice(6, 8)].map(Number);
  const today = new Date().setHours(0, 0, 0, 0);
  // A day on which the clocks change is an hour longer or shorter.
  return Math.round((today - new Date(year!, month! - 1, day).getTime()) / DAY);
}

/** The time of day of a message from today, the date of an older one. */
export function genListTime(time: string): string {
  const isFromToday = judgeTime(time.replaceAll(".", "")) === 0;
  return isFromToday ? time.slice(11, 16) : time.slice(0, 10);
}

/** The line below a message's title: the document's own title where there is one. */
export function genListSummary({ msgcontent, summary }: PushMessage): string {
  const content: MessageContent = util.stringToJson(msgcontent) || {};
  const isDocument = content.temp === "waitdo" || content.temp === "read";
  return (isDocument && content.data?.beanTitle) || summary || "";
}
