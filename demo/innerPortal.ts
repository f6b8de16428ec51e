/*
 * Answers the portal's small requests from the shared memory and the fixed list of questions.
 * Every route asks for its fields before it answers, and the two that store something, setAvatar
 * and addFeedback, demand a service token as well.
 */
import { Hono } from "hono";
import { questions } from "./data/help.ts";
import { requireServiceToken } from "./gateway.ts";
import type { Memory } from "./memory.ts";
import { refuse, requireFields } from "./requests.ts";

/** The portal's own small services: announcement, rights, avatars, help and feedback. */
export function innerPortal(memory: Memory) {
  const service = new Hono();
  service.post("/latestAnnouncement", async (c) => {
    await requireFields(c, "method");
    const { announcement } = memory;
    return c.json({ data: announcement ? { suc: true, msg: announcement } : { suc: false } });
  });
  service.post("/getWaterMaskAndScreenShotAuth", async (c) => {
    await requireFields(c, "userName");
    // The spread comes last, so an auth among the screenRights would override the true before it.
    return c.json({ result: { auth: true, ...memory.screenRights } });
  });
  service.get("/getAvatar", async (c) => {
    const { userId } = await requireFields(c, "userId");
    const avatar = memory.avatars.get(userId);
    // A user without an avatar gets a JSON code with status 200, not a 404.
    if (!avatar) return c.json({ code: "1002" });
    // Whoever uploads a file names its type.
    const type = avatar.type.startsWith("image/") ? avatar.type : "application/octet-stream";
    return c.body(await avatar.arrayBuffer(), 200, { "Content-Type": type });
  });
  service.post("/setAvatar", requireServiceToken(memory), async (c) => {
    const { userId } = await requireFields(c, "userId", "fileName");
    const { icon } = await c.req.parseBody();
    // A missing part is undefined and a text field is a string; getAvatar later needs the type and
    // the bytes that only a File has.
    if (!(icon instanceof File)) return refuse("missing: the picture in the part icon");
    memory.avatars.set(userId, icon);
    return c.json({ code: "1001" });
  });
  service.post("/checkQandA", async (c) => {
    await requireFields(c, "method");
    return c.json({ out: questions });
  });
  service.post("/addFeedback", requireServiceToken(memory), async (c) => {
    // The fields are awaited before the push, so a request refused for a missing one leaves no
    // entry.
    memory.feedback.push(await requireFields(c, "title", "content", "username", "phone"));
    return c.json({ code: "1001" });
  });
  return service;
}
