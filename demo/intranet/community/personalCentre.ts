/*
 * Answers for the signed reader: who they are, the works they sent in, their guest book messages,
 * and what they collected, followed or liked. Each route builds its rows at the time of the
 * request from memory and the reader in c.var. The three routes for marks share one path: marked
 * picks the reader's marks of one kind, and itemRow or messageRow turns each into a row. Those two
 * must keep the same fields, since their rows end up in one list.
 */
import { Hono } from "hono";
import type { Account } from "../../data/accounts.ts";
import { departmentOf } from "../../data/departments.ts";
import type { Memory } from "../../memory.ts";
import { primaryInfo, type WithUnified } from "../../unifiedAccounts.ts";
import { channelNameOf, tabNameOf } from "../channels.ts";
import { faceOf } from "../content/faces.ts";
import { countsOf, nameOf, topicNamed } from "../guestBook/store.ts";
import type { SignedEnv } from "../signing.ts";
import { countMarks, dateOf, findItem, itemsOf, type Mark, type MarkKind } from "../store.ts";
import { colleagueBehind } from "./publishing.ts";
import { isWork } from "./works.ts";

/** Who somebody is, and what they have written, liked, followed and collected. */
export function personalCentre(memory: Memory) {
  const service = new Hono<SignedEnv>();
  service.post("/myCenter/myInfo.do", (c) => c.json({ success: "true", data: describe(c.var.reader) }));
  // The three lists differ only in the kind of mark and in the name under which its date goes out.
  // The as const keeps each kind a literal type, which a MarkKind parameter needs.
  for (const [operation, kind, timeField] of [
    ["myCollection", "collect", "collectTime"],
    ["myAttention", "follow", "attentionTime"],
    ["myThumbUp", "like", "thumbUpTime"],
  ] as const) {
    service.post(`/myCenter/${operation}.do`, (c) => {
      // Takes date out of the row and puts it back under the list's own name, so a like goes out
      // with thumbUpTime and without date.
      const data = marked(memory, c.var.reader, kind).map(({ date, ...row }) => ({
        ...row,
        [timeField]: date,
      }));
      return c.json({ success: "true", data });
    });
  }
  service.post("/myCenter/myWorks.do", (c) => {
    const name = nameOf(c.var.reader);
    // The writer decides whose work it is; the source counts only for items that have no writer.
    const works = itemsOf(memory).filter((item) => isWork(item) && (item.writer ?? item.source) === name);
    // Likes and views start from the numbers kept in the item, and marks come on top: 12 likes and
    // 3 like marks give 15. Collections have no such starting number.
    const data = works.map((item) => ({
      title: item.title,
      channelName: channelNameOf(item.channel),
      channelCode: item.channel,
      contentId: String(item.id),
      thumbUpCount: item.likes + countMarks(memory, "like", String(item.id)),
      collectionCount: countMarks(memory, "collect", String(item.id)),
      readCount: item.views + countMarks(memory, "view", String(item.id)),
      uploadDateTime: dateOf(item),
      appearStartDateTime: dateOf(item),
    }));
    return c.json({ success: "true", data });
  });
  service.post("/myCenter/myGuestBook.do", (c) => {
    const own = memory.intranet.guestBook.filter(({ writer }) => writer === nameOf(c.var.reader));
    const data = own.map((message) => ({
      title: message.title,
      configName: topicNamed(message.topic)?.name,
      configCode: message.topic,
      // Whatever is published has been looked through.
      status: message.isDraft ? 0 : 1,
      isCensor: message.isDraft ? 0 : 1,
      guestBookDateTime: message.date,
      ...countsOf(memory, message),
    }));
    return c.json({ success: "true", data });
  });
  return service;
}

function describe(reader: Account) {
  const { empCode, empName, instName, mobile, email } = primaryInfo(reader as WithUnified);
  // An account may have no colleague with its phone number; orgName and empPost then go out as
  // empty text.
  const colleague = colleagueBehind(reader);
  return {
    empCode,
    trueName: empName,
    depName: instName,
    orgName: departmentOf(colleague?.departments[0] ?? "")?.name ?? "",
    empPost: colleague?.post ?? "",
    mobile,
    email,
    headPhoto: `/upload/portrait-${faceOf(empName)}.jpg`,
  };
}

function marked(memory: Memory, { name }: Account, kind: MarkKind) {
  const own = memory.intranet.marks.filter((mark) => mark.kind === kind && mark.person === name);
  // Keys of guest book messages start with "g", so "g7" is sought among the messages and "7" among
  // the items. A mark whose target is not found yields an empty array, which flatMap drops from
  // the list.
  return own.flatMap((mark) => (mark.key.startsWith("g") ? messageRow(memory, mark) : itemRow(memory, mark)));
}

function itemRow(memory: Memory, { key, date }: Mark) {
  const item = findItem(memory, key);
  if (!item) return [];
  const author = item.writer ?? item.source ?? item.department;
  return {
    title: item.title,
    channelName: isWork(item) ? channelNameOf(item.channel) : tabNameOf(item.channel),
    channelCode: item.channel,
    contentId: key,
    author,
    issueMember: author,
    attentionTargetName: isWork(item) ? author : item.title,
    personId: "",
    appearStartDateTime: dateOf(item),
    date,
  };
}

function messageRow(memory: Memory, { key, date }: Mark) {
  const message = memory.intranet.guestBook.find(({ id }) => `g${id}` === key);
  if (!message) return [];
  // The reader may have marked somebody else's message, so the name of an anonymous writer is
  // replaced before the row goes out.
  const author = message.isAnonymous ? "匿名" : message.writer;
  // The contentId loses its "g" again: the mark "g7" goes out as "7".
  return {
    title: message.title,
    channelName: tabNameOf("STAFF_THINKING"),
    channelCode: "STAFF_THINKING",
    contentId: key.slice(1),
    author,
    issueMember: author,
    attentionTargetName: message.title,
    personId: "",
    appearStartDateTime: message.date,
    date,
  };
}
