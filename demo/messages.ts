import type { Account } from "./data/accounts.ts";
import type { PushMessage } from "./data/messages.ts";
import { messageTime } from "./dates.ts";
import { type Memory, momentOf, nextId } from "./memory.ts";

export const mailboxOf = (account: Account) => account.oa[0] ?? account.name;

export const messagesOf = (memory: Memory, owner: string) =>
  memory.messages.filter((stored) => stored.owner === owner);

export interface NewMessage {
  title: string;
  summary?: string;
  /** What a tap opens: {from, temp, data}. */
  content?: object;
}

/** Puts a message into the mailbox and sends it to the phones on which its owner has signed in. */
export function pushMessage(memory: Memory, owner: string, sent: NewMessage): PushMessage {
  const message: PushMessage = {
    id: nextId(memory, "m"),
    title: sent.title,
    summary: sent.summary ?? "",
    utime: messageTime(),
    marked: 0,
    approvedId: nextId(memory, "a"),
    msgcontent: sent.content ? JSON.stringify(sent.content) : "",
  };
  memory.messages.unshift({ owner, isCounted: true, message });
  memory.pushes.push({ owner, message, time: momentOf(memory) });
  return message;
}
