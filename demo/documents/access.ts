import type { Context } from "hono";
import type { SenderEnv } from "../gateway.ts";
import type { Memory } from "../memory.ts";
import { refuse, requireFields } from "../requests.ts";
import { rulesOf } from "./kinds.ts";
import { findItem, type OaDocument, type WorkItem } from "./store.ts";

/** The sender's own user id; the client names it in most requests, and it has to be theirs. */
export function requireSelf(c: Context<SenderEnv>, userId: string): string {
  return c.var.sender.oa.includes(userId) ? userId : refuse(`not the sender's user id: ${userId}`);
}

/** The sender's own user id, or that of the leader whose secretary they are. */
export const requireSelfOrLeader = (c: Context<SenderEnv>, userId: string): string =>
  c.var.sender.oaRights?.SecretaryLeaderId === userId ? userId : requireSelf(c, userId);

/** The work item, if it's the sender's own. */
export function requireOwnItem(c: Context<SenderEnv>, memory: Memory, id: string): WorkItem {
  const item = findItem(memory, id);
  return item && c.var.sender.oa.includes(item.userId)
    ? item
    : refuse(`not a work item of the sender: ${id}`);
}

/** The sender's work item of a document that waits for them: nobody else may change it. */
export function requireHolder(c: Context<SenderEnv>, memory: Memory, recordId: string): WorkItem {
  const holds = ({ document, list, userId }: WorkItem) =>
    document.recordId === recordId && list === "todo" && c.var.sender.oa.includes(userId);
  return memory.work.find(holds) ?? refuse(`no document that waits for the sender: ${recordId}`);
}

/** Who asks about a seal request also says what kind it is. */
export async function requireSealKind(c: Context, { document: { kind } }: WorkItem) {
  if (!rulesOf(kind).isSeal) return;
  const { waitdoTemp } = await requireFields(c, "waitdoTemp");
  if (waitdoTemp !== kind) refuse(`the request is of the kind ${kind}`);
}

/** People read what passes through their own hands, and secretaries what passes through their leader's. */
function isReadable({ var: { sender } }: Context<SenderEnv>, { userId }: WorkItem): boolean {
  return sender.oa.includes(userId) || sender.oaRights?.SecretaryLeaderId === userId;
}

/** Who has a seal request may also read the documents that it names. */
const isNamed = (c: Context<SenderEnv>, memory: Memory, { document: { id } }: WorkItem) =>
  memory.work.some((item) => {
    const named = (item.document.form.GLGWList ?? []) as { linkId: string }[];
    return named.some(({ linkId }) => linkId === id) && isReadable(c, item);
  });

export function findReadable(c: Context<SenderEnv>, memory: Memory, id: string): WorkItem {
  const item = findItem(memory, id);
  return item && isReadable(c, item) ? item : refuse(`not a work item that the sender may read: ${id}`);
}

/** A work item of the document, which is meant by its own id or the one of its record. */
export function findReadableItem(c: Context<SenderEnv>, memory: Memory, id: string): WorkItem {
  const isMeant = ({ document }: WorkItem) => document.recordId === id || document.id === id;
  const item =
    memory.work.find((known) => isMeant(known) && isReadable(c, known)) ??
    memory.work.find((known) => isMeant(known) && isNamed(c, memory, known));
  return item ?? refuse(`not a document that the sender may read: ${id}`);
}

export const findReadableDocument = (c: Context<SenderEnv>, memory: Memory, id: string): OaDocument =>
  findReadableItem(c, memory, id).document;
