/*
 * Records when a leave really ended and lists the members of a travelling group. Both leave routes
 * go through endLeave, which writes the end and the days onto the form; one of them then also
 * finishes the work item. The group route only reads, so it asks for a readable document, not for
 * its holder.
 */
import { type Context, Hono } from "hono";
import type { SenderEnv } from "../../gateway.ts";
import type { Memory } from "../../memory.ts";
import { requireFields } from "../../requests.ts";
import { findReadableDocument, requireHolder } from "../access.ts";
import { finishWork } from "../road.ts";
import type { WorkItem } from "../store.ts";

const DAY = 86_400_000;

/** Ending a leave, and who travels with whom. */
export function journeys(memory: Memory) {
  const service = new Hono<SenderEnv>();
  service.post("/waitdo/waitdo!kaoqinLeaveCancel.action", async (c) => {
    const item = await endLeave(c);
    return c.json(item ? { flag: true, trueDays: item.document.form.TRUE_DAYS } : { flag: false });
  });
  service.post("/waitdo/waitdo!kaoqinLeaveCancelAndKill.action", async (c) => {
    const item = await endLeave(c);
    // An end that endLeave rejects must not close the item, so the leave can still be cancelled
    // with a proper date.
    if (item) finishWork(memory, item, { opName: "销假并办结", receiveName: "" });
    return c.json(item !== undefined);
  });
  service.post("/waitdo/waitdo!getPeopleList.action", async (c) => {
    const { id } = await requireFields(c, "id", "orgId");
    const { form } = findReadableDocument(c, memory, id);
    return c.json({
      title: form.groupName,
      linkman: "冯雪梅",
      linkphone: "010-55501104",
      clForeignTasklistList: form.members,
    });
  });
  return service;

  // Returns the item with its form updated, or undefined with the form untouched.
  async function endLeave(c: Context<SenderEnv>): Promise<WorkItem | undefined> {
    const names = ["deptId", "orgId", "userId", "temp", "writeId"] as const;
    const { id, cancelTime } = await requireFields(c, "id", "cancelTime", ...names);
    const item = requireHolder(c, memory, id);
    const { form } = item.document;
    // Both the first and the last day count: from the 4th to the 6th is 2 + 1 = 3 days, and an end
    // on the first day gives 1. Rounding evens out times of day.
    const days = Math.round((Date.parse(cancelTime) - Date.parse(String(form.START_DATE))) / DAY) + 1;
    // Written as a negation so that NaN, from a date that can't be parsed, is rejected along with
    // 0 and less.
    if (!(days > 0)) return undefined;
    Object.assign(form, { CANCEL_TIME: cancelTime, TRUE_DAYS: String(days) });
    return item;
  }
}
