/*
 * Holds the guest book's records and the rules for finding them. The messages are read from two
 * tables, one for each site, and then live in memory, where the reading and writing handlers look
 * them up through the functions here. Visibility is decided by comparing a message's writer with
 * the reader's name, so both must come from nameOf.
 */
import type { Account } from "../../data/accounts.ts";
import { dayBefore } from "../../dates.ts";
import type { Memory } from "../../memory.ts";
import { branchGuestTable, guestTable, guestTopics } from "../content/voices.ts";
import { refuseIntranet } from "../signing.ts";
import { countMarks } from "../store.ts";

export interface Answer {
  id: number;
  organisation: string;
  text: string;
  date: string;
  /**
   * Zero stands for an answer not yet rated; replyScore accepts 1 to 5.
   */
  score: number;
}

export interface GuestMessage {
  id: number;
  site: string;
  topic: string;
  title: string;
  text: string;
  /** The writer's name, also of those who don't want it shown. */
  writer: string;
  isAnonymous: boolean;
  isDraft: boolean;
  date: string;
  /**
   * Likes and reads are starting values and stay as they are; countsOf adds the readers' marks.
   */
  likes: number;
  reads: number;
  /** The sign-in names of those who were asked to answer. */
  asked: string[];
  answers: Answer[];
}

/**
 * Ids count down from 201 and from 170, so the first table has room for 31 rows (201 to 171)
 * before the two sites' ids would meet.
 */
export const createGuestBook = () => [
  ...readMessages(guestTable, "3", 201),
  ...readMessages(branchGuestTable, "12", 170),
];

/** Newest first; an answer's id is 99 above its message's. */
const readMessages = (table: string, site: string, firstId: number): GuestMessage[] =>
  table
    .trim()
    .split("\n")
    .map((line, index) => {
      const [days, topic, writer, likes, reads, title, text, answer] = line
        .split("|")
        .map((cell) => cell.trim());
      // Message 201 gets answer 300. Rows 0, 3, 6 and so on start unrated, the others with a 5.
      // The answer is dated a day after its message, but no later than today.
      const answered = {
        id: firstId + 99 - index,
        organisation: "集团本部",
        text: answer!,
        score: index % 3 ? 5 : 0,
      };
      return {
        id: firstId - index,
        site,
        topic: topic!,
        title: title!,
        text: text!,
        writer: writer!,
        isAnonymous: writer === "-",
        isDraft: false,
        date: dayBefore(Number(days)),
        likes: Number(likes),
        reads: Number(reads),
        asked: [],
        answers: answer ? [{ ...answered, date: dayBefore(Math.max(0, Number(days) - 1)) }] : [],
      };
    });

export const nameOf = ({ name, unified }: Account) => unified?.personName ?? name;

/** Only their writer sees drafts. */
export const messagesFor = (memory: Memory, reader: Account, site: string) =>
  memory.intranet.guestBook.filter(
    (message) => message.site === site && (!message.isDraft || message.writer === nameOf(reader)),
  );

/**
 * Ids are compared as text, since requests may send them as strings. A draft of somebody else gets
 * the same refusal as an id that doesn't exist.
 */
export function findMessage(memory: Memory, reader: Account, id: unknown): GuestMessage {
  const message = memory.intranet.guestBook.find((known) => String(known.id) === String(id));
  const isVisible = message && (!message.isDraft || message.writer === nameOf(reader));
  return isVisible ? message : refuseIntranet("留言不存在或已删除");
}

/**
 * Topics and their parts are laid out in one flat list, so a code of either level is found.
 */
export const topicNamed = (code: string) =>
  guestTopics.flatMap(({ parts = [], ...topic }) => [topic, ...parts]).find((topic) => topic.code === code);

export const countsOf = (memory: Memory, { id, likes, reads }: GuestMessage) => ({
  thumbUpCount: likes + countMarks(memory, "like", `g${id}`),
  readCount: reads + countMarks(memory, "view", `g${id}`),
});
