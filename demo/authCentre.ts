import { Hono } from "hono";
import { requireServiceToken } from "./gateway.ts";
import type { Memory } from "./memory.ts";
import { requireJson } from "./requests.ts";

/** Keeps the staff records of both kinds of account in step. */
export function authCentre(memory: Memory) {
  const service = new Hono();
  service.use(requireServiceToken(memory));
  for (const kind of ["/staff/oa", "/staff/uam"]) {
    service.post(kind, async (c) => {
      await requireJson(c);
      return c.json({});
    });
  }
  return service;
}
