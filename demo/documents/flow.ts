/*
 * Answers what may still be done with a document: the button codes, the handling noted so far, and
 * whether it may be edited. The handlers change nothing; they look work items up in the shared
 * memory and derive each answer from the item's list, step and codes.
 */
import { Hono } from "hono";
import type { SenderEnv } from "../gateway.ts";
import type { Memory } from "../memory.ts";
import { requireFields } from "../requests.ts";
import { requireOwnItem, requireSelf } from "./access.ts";
import { rulesOf } from "./kinds.ts";
import { itemOfRecord } from "./store.ts";

/** What the flow lets a person do with a document, and how far it has got. */
export function flow(memory: Memory) {
  const service = new Hono<SenderEnv>();
  service.post("/flow/flow!getFlowButtons.action", async (c) => {
    const { writeId, userId } = await requireFields(c, "writeId", "userId", "filetypeid");
    const item = itemOfRecord(memory, writeId, requireSelf(c, userId));
    const isOpen = item?.list === "todo";
    // Codes set on the item itself win over those of the document's kind. As ?? gives way to null
    // and undefined alone, an item with empty codes stays without buttons.
    return c.json({ jsonbutton: isOpen ? (item.codes ?? rulesOf(item.document.kind).codes) : "" });
  });
  service.post("/flow/flow!viewDealHandleList.action", async (c) => {
    const { recordId } = await requireFields(c, "recordId");
    // Handling is noted on the document, not on the work item; a record that isn't found gives an
    // empty list.
    const item = memory.work.find(({ document }) => document.recordId === recordId);
    return c.json(item?.document.handling ?? []);
  });
  service.post("/flow/flow!getEditAuth.action", async (c) => {
    const item = requireOwnItem(c, memory, (await requireFields(c, "writeId")).writeId);
    return c.text(item.list === "todo" && item.step === "office" ? "1" : "0");
  });
  return service;
}
