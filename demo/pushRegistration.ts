import { Hono } from "hono";
import { requireServiceToken, type SenderEnv } from "./gateway.ts";
import type { Memory } from "./memory.ts";
import { mailboxOf, messagesOf } from "./messages.ts";
import { requireJson } from "./requests.ts";

/** Tells the push service whose phone it is, and when not to disturb. */
export function pushRegistration(memory: Memory) {
  const service = new Hono<SenderEnv>();
  service.use(requireServiceToken(memory));
  service.post("/regUser", async (c) => {
    const sent = await requireJson(c, "type");
    await requireJson(c, sent.type === "uam" ? "pracct" : "username", "lastver");
    const owner = mailboxOf(c.var.sender);
    if (sent.messagetoken) memory.devices.set(sent.messagetoken, owner);
    countNewest(memory, owner);
    return c.json({});
  });
  service.post("/getNoDisturb", async (c) => {
    const { type } = await requireJson(c, "type");
    return c.json({ data: memory.quietTimes.get(`${type} ${mailboxOf(c.var.sender)}`) });
  });
  service.post("/setNoDisturb", async (c) => {
    const { type, nodisturbstart, nodisturbend } = await requireJson(
      c,
      "type",
      "nodisturbstart",
      "nodisturbend",
    );
    memory.quietTimes.set(`${type} ${mailboxOf(c.var.sender)}`, { nodisturbstart, nodisturbend });
    return c.json("success");
  });
  service.post("/closeNoDisturb", async (c) => {
    const { type } = await requireJson(c, "type");
    return c.json(memory.quietTimes.delete(`${type} ${mailboxOf(c.var.sender)}`));
  });
  return service;
}

/** A phone that registers is told of the newest unread message once more. */
function countNewest(memory: Memory, owner: string) {
  const newest = messagesOf(memory, owner).find((stored) => stored.message.marked === 0);
  if (newest) newest.isCounted = true;
}
