import { Hono } from "hono";
import type { Memory } from "./memory.ts";
import { requireJson } from "./requests.ts";

/** What each operation records, and the field without which a record says nothing. */
const operations = {
  "/oalog/insertOalog": "action",
  "/uamlog/insertUamlog": "action",
  "/oaMicapp/insertOaMicapp": "appid",
  "/uamMicapp/insertUamMicapp": "appid",
};

/** Keeps the usage records for tests; the client waits for no answer. */
export function statistics(memory: Memory) {
  const service = new Hono();
  for (const [path, field] of Object.entries(operations)) {
    service.post(path, async (c) => {
      memory.usage.push(await requireJson(c, field));
      return c.json({ code: 1 });
    });
  }
  return service;
}
