/*
 * Handles what changes the guest book: leaving a message, answering it, asking somebody else to
 * answer, and rating an answer. Each handler checks the request first and changes the shared
 * memory only afterwards, so a refused request leaves no trace there. Asking and answering both
 * end with a notice to the person concerned. The list of people who can be asked serves for the
 * search as well as for checking the choice.
 */
import { Hono } from "hono";
import type { Account } from "../../data/accounts.ts";
import { intranetContent } from "../../data/messages.ts";
import { colleagues } from "../../data/people.ts";
import { dayBefore } from "../../dates.ts";
import type { Memory } from "../../memory.ts";
import { mailboxOf, pushMessage } from "../../messages.ts";
import { siteOf } from "../lists.ts";
import { refuseIntranet, type SignedEnv } from "../signing.ts";
import { mayAnswer } from "./reading.ts";
import { findMessage, type GuestMessage, nameOf, topicNamed } from "./store.ts";

/** Messages, answers and what their writers think of these. */
export function guestBookWriting(memory: Memory) {
  const service = new Hono<SignedEnv>();
  service.post("/guestBook/leaveMessage.do", (c) => {
    const { sent, reader } = c.var;
    const { topicCode, guestBookTitle, guestBookContent, isAnonymity, isPublish } = sent;
    if (!topicNamed(topicCode)) refuseIntranet("留言主题不存在");
    if (!guestBookTitle || !guestBookContent) refuseIntranet("标题和内容不能为空");
    // Put in front to keep the newest first. The id is one above the highest of all sites, so 202
    // follows 201. Only the text "true" publishes or hides the name; with any other value of
    // isPublish the message stays a draft.
    memory.intranet.guestBook.unshift({
      id: Math.max(...memory.intranet.guestBook.map(({ id }) => id)) + 1,
      site: siteOf(sent),
      topic: topicCode,
      title: guestBookTitle,
      text: guestBookContent,
      writer: nameOf(reader),
      isAnonymous: isAnonymity === "true",
      isDraft: isPublish !== "true",
      date: dayBefore(0),
      likes: 0,
      reads: 0,
      asked: [],
      answers: [],
    });
    return c.json({ success: "true" });
  });
  service.post("/guestBook/replayPerson.do", (c) => {
    // Without a name the empty text matches everybody, so the full list comes back.
    const { userTrueName = "" } = c.var.sent;
    const people = answerers(memory, c.var.reader).filter((person) =>
      person.userTrueName.includes(userTrueName),
    );
    return c.json({ success: "true", data: people });
  });
  service.post("/guestBook/replyGuestBook.do", (c) => {
    const { sent, reader } = c.var;
    const message = findMessage(memory, reader, sent.guestBookId);
    if (!mayAnswer(message, reader)) refuseIntranet("您没有回复该留言的权限");
    // Both sides are equal when text and person are both given or both left out, and either case
    // is refused.
    if (Boolean(sent.replyText) === Boolean(sent.userId)) {
      refuseIntranet("请填写回复内容或指定回复人", "an answer needs a text or a person, and not both");
    }
    if (sent.userId) askToAnswer(memory, reader, message, String(sent.userId));
    else answer(memory, message, sent.replyText);
    return c.json({ success: "true" });
  });
  service.post("/guestBook/replyScore.do", (c) => {
    const { guestBookId, replyId, replyScore } = c.var.sent;
    const message = findMessage(memory, c.var.reader, guestBookId);
    const rated = message.answers.find(({ id }) => String(id) === String(replyId));
    // The range is tested in the positive and then negated, so that a missing or unreadable score,
    // which fails every comparison, is refused too.
    if (!rated || !(replyScore >= 1 && replyScore <= 5)) return refuseIntranet("回复不存在");
    if (message.writer !== nameOf(c.var.reader)) refuseIntranet("只有留言人可以评价回复");
    rated.score = Number(replyScore);
    return c.json({ success: "true" });
  });
  return service;
}

/** Those who can be asked: everybody with a unified account, then the heads of the departments. */
function answerers(memory: Memory, reader: Account) {
  // The reader is left out, so nobody can pass a message on to themselves.
  const others = memory.accounts.filter(({ name, unified }) => unified && name !== reader.name);
  // The pattern matches anywhere in the post, so a longer title that contains one of the words
  // counts as well.
  const heads = colleagues.filter(({ id, post }) => id.startsWith("11") && /总经理|处长/.test(post));
  return [
    ...others.toReversed().map((account) => ({
      userId: account.unified!.id,
      userName: account.name,
      userTrueName: nameOf(account),
    })),
    ...heads.map(({ id, name }) => ({ userId: id, userName: `staff${id}`, userTrueName: name })),
  ].map((person) => ({ ...person, orgName: "集团本部" }));
}

function askToAnswer(memory: Memory, reader: Account, message: GuestMessage, userId: string) {
  const person = answerers(memory, reader).find((known) => known.userId === userId);
  if (!person) return refuseIntranet("指定的回复人不存在");
  // This has to be the sign-in name and not the person's, because mayAnswer looks for the reader's
  // account name in this list.
  message.asked.push(person.userName);
  tell(memory, person.userTrueName, "您被指定回复一条留言", message);
}

function answer(memory: Memory, message: GuestMessage, text: string) {
  // Answers are numbered across all messages, not within one: if 300 is the highest anywhere, the
  // new one is 301.
  const answers = memory.intranet.guestBook.flatMap((known) => known.answers);
  message.answers.push({
    id: Math.max(...answers.map(({ id }) => id)) + 1,
    organisation: "集团本部",
    text,
    date: dayBefore(0),
    score: 0,
  });
  tell(memory, message.writer, "您的留言已收到答复", message);
}

function tell(memory: Memory, person: string, summary: string, { id }: GuestMessage) {
  const account = memory.accounts.find(({ unified }) => unified?.personName === person);
  // Some people have no unified account under that name, such as the department heads from the
  // list of colleagues. They get no notice, and the question or answer stands all the same.
  if (!account) return;
  const content = intranetContent("staffThinking", { guestBookId: String(id) });
  pushMessage(memory, mailboxOf(account), { title: "内网", summary, content });
}
