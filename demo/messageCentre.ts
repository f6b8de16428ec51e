/*
 * Builds the Hono service through which a person lists, counts and deletes the messages in
 * memory.messages. Hono runs handlers in the order of registration, so the service token is
 * demanded only by the routes after service.use, and these take the mailbox from c.var.sender. Two
 * marks are kept apart: message.marked says whether a message was read, isCounted whether it still
 * adds to the unread count.
 */
import { Hono } from "hono";
import { requireServiceToken, type SenderEnv } from "./gateway.ts";
import type { Memory } from "./memory.ts";
import { mailboxOf, messagesOf } from "./messages.ts";
import { readFields, refuse, requireFields, requireJson } from "./requests.ts";

/** The messages that were pushed to a person. */
export function messageCentre(memory: Memory) {
  const service = new Hono<SenderEnv>();
  // The client marks messages read without its headers, so only their ids say whose they are.
  service.post("/readMsg", async (c) => {
    const ids = parseIds((await requireFields(c, "ids")).ids);
    const read = memory.messages.filter((stored) => ids.includes(stored.message.id));
    for (const stored of read) stored.message.marked = 1;
    return c.json(read.length > 0);
  });
  service.use(requireServiceToken(memory));
  service.post("/getInfo", async (c) => {
    const sent = await requireFields(c, "pageindex", "pagesize");
    const { querymsg } = await readFields(c, "querymsg");
    const all = messagesOf(memory, mailboxOf(c.var.sender)).map((stored) => stored.message);
    // The search runs over the whole message as JSON text, so it also hits ids, times and field
    // names.
    const found = all.filter((message) => JSON.stringify(message).includes(querymsg));
    // Pages count from 1: page 2 of size 5 starts at (2 - 1) * 5 = 5 and takes places 5 to 9. A
    // page past the end is an empty list.
    const start = (Number(sent.pageindex) - 1) * Number(sent.pagesize);
    return c.json({ data: found.slice(start, start + Number(sent.pagesize)) });
  });
  service.get("/getMsgCount", (c) => {
    const mine = messagesOf(memory, mailboxOf(c.var.sender));
    return c.json(mine.filter((stored) => stored.isCounted && stored.message.marked === 0).length);
  });
  // It sets back the count alone: the client calls it at each start, and nothing would ever be unread.
  service.post("/readAll", async (c) => {
    await requireFields(c, "method");
    for (const stored of messagesOf(memory, mailboxOf(c.var.sender))) stored.isCounted = false;
    return c.json(true);
  });
  service.post("/clearMsg", async (c) => {
    await requireFields(c, "isSpecial");
    const owner = mailboxOf(c.var.sender);
    memory.messages = memory.messages.filter((stored) => stored.owner !== owner);
    return c.json(true);
  });
  service.post("/updateApprovedStatus", async (c) => {
    const sent = await requireJson(c, "id");
    if (!sent.userId && !sent.empcode) refuse("missing: userId or empcode");
    const mine = messagesOf(memory, mailboxOf(c.var.sender));
    // Only the sender's own mailbox is searched. Without a match handled is undefined, which
    // equals no stored message, so nothing is removed and the reply is false.
    const handled = mine.find((stored) => stored.message.approvedId === sent.id);
    memory.messages = memory.messages.filter((stored) => stored !== handled);
    return c.json(handled !== undefined);
  });
  return service;
}

function parseIds(text: string): unknown[] {
  try {
    const ids = JSON.parse(text);
    if (Array.isArray(ids)) return ids;
  } catch {}
  return refuse("the ids are not a list in JSON");
}
