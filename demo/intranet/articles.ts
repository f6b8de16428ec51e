/*
 * Answers requests about one item, named by contentId. Every route looks it up through find, which
 * refuses an unknown id, and the two that return the item build it with describe. The handlers
 * read the sent fields and the reader from c.var, so the signing step must have filled both
 * before.
 */
import { Hono } from "hono";
import type { Memory } from "../memory.ts";
import { isWork, shortNameOf } from "./community/works.ts";
import { writeBody } from "./content/writing.ts";
import { refuseIntranet, type SignedEnv } from "./signing.ts";
import { findItem, type Item, reactionsOf, rowOf, setMark } from "./store.ts";

/** Works are their author's, everything else comes from a department. */
const issuerOf = (item: Item) =>
  isWork(item)
    ? { issueOrgName: shortNameOf(item), issueMember: item.writer ?? item.source }
    : { issueMember: item.department };

/** Single items: what stands in them, who may read them, and that they were read. */
export function articles(memory: Memory) {
  const service = new Hono<SignedEnv>();
  const find = (id: unknown): Item => findItem(memory, id) ?? refuseIntranet("内容不存在或已下线");
  // The order of the spreads matters, since a later part overrides fields of the same name from an
  // earlier one.
  const describe = (c: { var: SignedEnv["Variables"] }, item: Item) => ({
    ...rowOf(item),
    simpleTitle: item.subtitle ?? "",
    ...issuerOf(item),
    content: writeBody(item),
    ...reactionsOf(memory, c.var.reader, String(item.id), item.likes),
  });
  service.post("/content/contentInfo.do", (c) => {
    const item = find(c.var.sent.contentId);
    // The right id under another channelCode is refused, before the view is marked.
    if (item.channel !== c.var.sent.channelCode) refuseIntranet("该频道下没有此内容");
    setMark(memory, "view", c.var.reader, String(item.id));
    return c.json({ success: "true", ...describe(c, item) });
  });
  // Unlike contentInfo, this compares no channel, marks no view and puts the item under data.
  service.post("/content/getContentInfoById.do", (c) =>
    c.json({ success: "true", data: describe(c, find(c.var.sent.contentId)) }),
  );
  service.post("/myCenter/pushViews.do", (c) => {
    // Taking the id from the found item gives the mark the same key as in contentInfo, however the
    // request wrote it.
    const { id } = find(c.var.sent.contentId);
    setMark(memory, "view", c.var.reader, String(id));
    return c.json({ success: "true" });
  });
  // Research and information that are for leaders only.
  service.post("/myCenter/jurisDiction.do", (c) =>
    c.json({ success: "true", isHave: !find(c.var.sent.contentId).flags.includes("closed") }),
  );
  return service;
}
