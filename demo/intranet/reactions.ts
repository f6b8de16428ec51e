/*
 * Turns the table of operations into one POST route for each entry, which sets or removes a mark
 * of the reader. The handlers take the fields and the reader from c.var, so requireSignature has
 * to run before them.
 */
import { Hono } from "hono";
import type { Memory } from "../memory.ts";
import { findMessage } from "./guestBook/store.ts";
import { refuseIntranet, type SignedEnv } from "./signing.ts";
import { findItem, type MarkKind, setMark } from "./store.ts";

const operations: Record<string, [kind: MarkKind, isOn: boolean]> = {
  thumbUp: ["like", true],
  cancelThumbUp: ["like", false],
  follow: ["follow", true],
  unFollow: ["follow", false],
  collection: ["collect", true],
  cancelCollection: ["collect", false],
};

/** Likes, follows and collections, of items and of guest-book messages: these have ids of their own. */
export function reactions(memory: Memory) {
  const service = new Hono<SignedEnv>();
  for (const [operation, [kind, isOn]] of Object.entries(operations)) {
    service.post(`/myCenter/${operation}.do`, (c) => {
      const { contentId, isGuestBook } = c.var.sent;
      const isMessage = isGuestBook === "true";
      if (isMessage) findMessage(memory, c.var.reader, contentId);
      else if (!findItem(memory, contentId)) refuseIntranet("内容不存在或已下线");
      // The "g" keeps the two kinds of ids apart: message 199 is marked as "g199", item 199 as
      // "199". Setting a mark that exists already adds no second one.
      setMark(memory, kind, c.var.reader, `${isMessage ? "g" : ""}${contentId}`, isOn);
      return c.json({ success: "true" });
    });
  }
  return service;
}
