/*
 * Keeps the customers who have opened face sign-in as a set of cidn values in the shared memory.
 * One route looks a cidn up, one adds it and one takes it out, and the service token is checked
 * before each of them.
 */
import { Hono } from "hono";
import { requireServiceToken } from "./gateway.ts";
import type { Memory } from "./memory.ts";
import { requireJson } from "./requests.ts";

const success = "00000";

/** Registers faces for signing in; the unified authentication compares them. */
export function faceService(memory: Memory) {
  const service = new Hono();
  // This stands above the routes because Hono runs handlers in the order of registration.
  service.use(requireServiceToken(memory));
  service.post("/whether.register", async (c) => {
    const { cidn } = await requireJson(c, "cidn");
    const isRegistered = memory.faces.has(cidn);
    const msg = isRegistered ? "已开通智能识别" : "您尚未开通智能识别登录，请先开通";
    return c.json({ code: success, msg, body: { register: isRegistered ? "1" : "0" } });
  });
  service.post("/register", async (c) => {
    // The other fields are asked for but not kept, so registering the same cidn again changes
    // nothing and succeeds.
    const { cidn } = await requireJson(c, "cidn", "img", "name", "phone");
    memory.faces.add(cidn);
    return c.json({ code: success, msg: "智能识别登录开通成功" });
  });
  service.post("/register.cancel", async (c) => {
    const { cidn } = await requireJson(c, "cidn");
    // Deleting tells whether the cidn was in the set, so a second cancellation gets 10001.
    const wasRegistered = memory.faces.delete(cidn);
    return c.json(
      wasRegistered ? { code: success, msg: "解约成功" } : { code: "10001", msg: "该客户未签约" },
    );
  });
  return service;
}
