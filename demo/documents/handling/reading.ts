import { Hono } from "hono";
import type { SenderEnv } from "../../gateway.ts";
import type { Memory } from "../../memory.ts";
import { requireFields } from "../../requests.ts";
import { requireOwnItem } from "../access.ts";
import { finishWork } from "../road.ts";
import type { WorkItem } from "../store.ts";

const READ = "阅毕";

/** Who marks a document once more, after a lost answer or from a message, has read it all the same. */
export function markRead(memory: Memory, item: WorkItem | undefined): boolean {
  if (item?.list === "toRead") finishWork(memory, item, { opName: READ, receiveName: "" });
  return item?.outcome?.opName === READ;
}

/** Marking documents as read. */
export function reading(memory: Memory) {
  const service = new Hono<SenderEnv>();
  service.post("/waitread/waitread!updateYb.action", async (c) => {
    const { recordId, docId } = await requireFields(c, "temp", "recordId", "docId");
    const item = requireOwnItem(c, memory, docId);
    return c.json(item.document.recordId === recordId && markRead(memory, item));
  });
  return service;
}
