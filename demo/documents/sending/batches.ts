/*
 * Lets a handler sign off several documents with one opinion. A document qualifies when its kind
 * is `fw`, `qb` or `cz` and its next steps include a direct one with people, and those people
 * become its receivers.
 */
import { Hono } from "hono";
import type { SenderEnv } from "../../gateway.ts";
import type { Memory } from "../../memory.ts";
import { readFields, requireFields } from "../../requests.ts";
import { requireOwnItem, requireSelf } from "../access.ts";
import { handOn } from "../road.ts";
import { nextSteps, steps } from "../steps.ts";
import type { WorkItem } from "../store.ts";

/** Documents that their handler may sign off together with others: those that can go on without a choice. */
export const isOpenToBatches = (item: WorkItem) =>
  ["fw", "qb", "cz"].includes(item.document.kind) && directReceivers(item).length > 0;

/**
 * Joins the people of all teams of each direct next step; steps that need a choice are left out,
 * and an empty result means that the document can't go in a batch.
 */
const directReceivers = (item: WorkItem) =>
  nextSteps(item)
    .filter((step) => steps[step].isDirect)
    .flatMap((step) =>
      steps[step].teams(item).flatMap(({ people }) => people.map(({ id }) => ({ userId: id, step }))),
    );

/** Signing many documents off with one opinion. */
export function batches(memory: Memory) {
  const service = new Hono<SenderEnv>();
  service.post("/waitdo/waitdo!sendWaitdoListForBatch.action", async (c) => {
    const sent = await requireFields(c, "ids", "writeIds", "beanType", "userId", "orgId", "deptId");
    const { notion } = await readFields(c, "notion");
    requireSelf(c, sent.userId);
    const items = sent.writeIds.split(",").map((id) => requireOwnItem(c, memory, id));
    // All items are checked before the first is handed on, so one unfit document stops the whole
    // batch with `false` and nothing has moved.
    if (!items.every((item) => item.list === "todo" && isOpenToBatches(item))) return c.json(false);
    for (const item of items) handOn(memory, item, directReceivers(item), notion);
    return c.json(true);
  });
  return service;
}
