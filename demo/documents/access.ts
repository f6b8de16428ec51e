import type { Context } from "hono";
import type { SenderEnv } from "../gateway.ts";
import type { Memory } from "../memory.ts";
import { refuse } from "../requests.ts";
import { findItem, type WorkItem } from "./store.ts";

/** The sender's own user id; the client names it in most requests, and it has to be theirs. */
export function requireSelf(c: Context<SenderEnv>, userId: string): string {
  return c.var.sender.oa.includes(userId) ? userId : refuse(`not the sender's user id: ${userId}`);
}

/** The work item, if it's the sender's own. */
export function requireOwnItem(c: Context<SenderEnv>, memory: Memory, id: string): WorkItem {
  const item = findItem(memory, id);
  return item && c.var.sender.oa.includes(item.userId)
    ? item
    : refuse(`not a work item of the sender: ${id}`);
}

/** The work item, if the sender may read it: their own, or the one of the leader whose secretary they are. */
export function findReadable(c: Context<SenderEnv>, memory: Memory, id: string): WorkItem {
  const item = findItem(memory, id);
  const { oa, oaRights } = c.var.sender;
  const isReadable = item && (oa.includes(item.userId) || oaRights?.SecretaryLeaderId === item.userId);
  return isReadable ? item : refuse(`not a work item that the sender may read: ${id}`);
}
