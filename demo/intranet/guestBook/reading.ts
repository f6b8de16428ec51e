/*
 * Serves the reading side of the guest book: topics, counts per topic, lists of messages and a
 * single message with its answers. Messages come through the guest book's store, which hides other
 * people's drafts, so the handlers only narrow down what the reader may see. Opening a message
 * also records a view. The check for who may answer lives here too and is shared with the writing
 * side.
 */
import { Hono } from "hono";
import type { Account } from "../../data/accounts.ts";
import type { Memory } from "../../memory.ts";
import { faceOf } from "../content/faces.ts";
import { type GuestTopic, guestTopics, leaderReply } from "../content/voices.ts";
import { pageFrom, siteOf } from "../lists.ts";
import type { SignedEnv } from "../signing.ts";
import { reactionsOf, setMark } from "../store.ts";
import { countsOf, findMessage, type GuestMessage, messagesFor, topicNamed } from "./store.ts";

/** The guest book as its readers see it. */
export function guestBookReading(memory: Memory) {
  const service = new Hono<SignedEnv>();
  service.post("/guestBook/getLeadReply.do", (c) => c.json({ success: "true", data: [leaderReply] }));
  // Two operations share one answer, the whole tree of topics.
  for (const operation of ["getGuestBookTopicReversionRate", "getGuestBookTopicInfo"]) {
    service.post(`/guestBook/${operation}.do`, (c) =>
      c.json({ success: "true", data: guestTopics.map(topicRecord) }),
    );
  }
  service.post("/guestBook/getGuestBookTopicDistribution.do", (c) => {
    const messages = messagesFor(memory, c.var.reader, siteOf(c.var.sent));
    // A message counts for a topic when its code begins with the topic's, so messages on parts
    // count for the whole. The reader's own drafts are included, which matches what listGuestBook
    // returns for the same topicCode.
    const data = guestTopics.map(({ name, code }) => ({
      guestBookTopic: name,
      topicCode: code,
      count: messages.filter(({ topic }) => topic.startsWith(code)).length,
    }));
    return c.json({ success: "true", data });
  });
  service.post("/guestBook/listGuestBook.do", (c) => {
    const { sent, reader } = c.var;
    // A topic's code begins those of its parts. Without one all messages are meant, but no drafts.
    const found = messagesFor(memory, reader, siteOf(sent)).filter(({ topic, isDraft }) =>
      sent.topicCode ? topic.startsWith(sent.topicCode) : !isDraft,
    );
    const { data, totalCount } = pageFrom(found, sent.pageNo, sent.pageSize);
    const rows = data.map((message) => ({
      guestBookId: String(message.id),
      guestBookTitle: message.title,
      appearStartDateTime: message.date,
      ...countsOf(memory, message),
    }));
    return c.json({ success: "true", totalCount, data: rows });
  });
  service.post("/guestBook/getGuestBookContent.do", (c) => {
    const { sent, reader } = c.var;
    // Refuses an unknown id or somebody else's draft, so no view is recorded for these.
    const message = findMessage(memory, reader, sent.guestBookId);
    // The view is marked before the message is described, so that the counts below are taken with
    // it. The "g" keeps a message's marks apart from those of an article with the same number.
    setMark(memory, "view", reader, `g${message.id}`);
    return c.json({
      success: "true",
      guestBookData: describe(memory, reader, message),
      replyData: message.answers.map(({ id, organisation, text, date, score }) => ({
        replyId: String(id),
        replyOrgName: organisation,
        replyContent: text,
        replyDateTime: date,
        replyScore: score,
      })),
      replayAppeal: mayAnswer(message, reader) ? "replay" : "",
    });
  });
  return service;
}

/**
 * Calls itself for the parts of a topic. A topic without parts gets no data field at all, since
 * spreading undefined adds nothing.
 */
const topicRecord = ({ name, code, rate, parts }: GuestTopic): object => ({
  guestBookTopic: name,
  topicCode: code,
  reversionRate: rate,
  ...(parts && { data: parts.map(topicRecord) }),
});

/** 赵磊 looks after the guest book; others answer when they have been asked to. */
export const mayAnswer = ({ asked, isDraft }: GuestMessage, { name }: Account) =>
  !isDraft && (name === "uam02" || asked.includes(name));

/**
 * Turns a message into the record for its page. The like and collection flags are this reader's
 * own, while the two counts add the marks to the numbers the message started with. A message is
 * hot from 151 reads on; 150 is not enough.
 */
function describe(memory: Memory, reader: Account, message: GuestMessage) {
  const { like, collection } = reactionsOf(memory, reader, `g${message.id}`);
  // An anonymous message must give away neither name nor face, so the face isn't even looked up
  // and headPhoto stays empty.
  const face = message.isAnonymous ? undefined : faceOf(message.writer);
  const { thumbUpCount, readCount } = countsOf(memory, message);
  return {
    guestBookId: String(message.id),
    guestBookTitle: message.title,
    guestBookTopic: topicNamed(message.topic)?.name ?? "",
    guestBookContent: message.text,
    issueMember: message.isAnonymous ? "匿名" : message.writer,
    issueOrgName: "集团本部",
    headPhoto: face ? `/upload/portrait-${face}.jpg` : "",
    appearStartDateTime: message.date,
    thumbUpCount,
    readCount,
    isTop: "false",
    isHot: String(readCount > 150),
    like,
    collection,
  };
}
