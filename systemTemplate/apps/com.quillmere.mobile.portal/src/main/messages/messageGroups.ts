import { util } from "#framework";
import type { MessageGroup } from "#library/portalPages";
import { NOTICE, OPERATIONS_APP, type RowContent } from "./messageRows.ts";
import type { PushMessage } from "./messageTexts.ts";

/** The groups of messages in their order, with the sender that each is for; the last one is for all others. */
const groups: [sender: string | undefined, group: MessageGroup][] = [
  ["Intranet", makeGroup("templateTitle", "移动内网", "intranet")],
  ["OA", makeGroup("templateTitle", "移动OA", "oa")],
  [OPERATIONS_APP, makeGroup("templateTitle2", "运营门户", "yypt")],
  [NOTICE, makeGroup("templateTitle3", "通知公告", "notice")],
  [undefined, makeGroup("templateTitle", "其他类型", "other")],
];

function makeGroup(template: MessageGroup["template"], title: string, picture: string): MessageGroup {
  return { template, title, titleImage: `/images/main/${picture}Type.png` };
}

function groupOf({ msgcontent }: PushMessage): MessageGroup {
  const { from }: RowContent = util.stringToJson(msgcontent) || {};
  return (groups.find(([sender]) => sender === from) ?? groups.at(-1)!)[1];
}

/** The messages by group, without empty groups. */
export function groupMessages(messages: PushMessage[]) {
  return groups
    .map(([, group]) => ({ group, messages: messages.filter((message) => groupOf(message) === group) }))
    .filter((found) => found.messages.length > 0);
}

export const isInGroup = (message: PushMessage, title: string) => groupOf(message).title === title;
