import { Hono } from "hono";
import type { SenderEnv } from "../../gateway.ts";
import type { Memory } from "../../memory.ts";
import { requireFields } from "../../requests.ts";
import { requireOwnItem } from "../access.ts";
import { finishWork } from "../road.ts";

/** Marking documents as read. */
export function reading(memory: Memory) {
  const service = new Hono<SenderEnv>();
  service.post("/waitread/waitread!updateYb.action", async (c) => {
    const { recordId, docId } = await requireFields(c, "temp", "recordId", "docId");
    const item = requireOwnItem(c, memory, docId);
    if (item.document.recordId !== recordId || item.list !== "toRead") return c.json(false);
    finishWork(memory, item, { opName: "阅毕", receiveName: "" });
    return c.json(true);
  });
  return service;
}
