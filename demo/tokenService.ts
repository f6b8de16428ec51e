import { Hono } from "hono";
import type { Account } from "./data/accounts.ts";
import type { OaServer } from "./data/departments.ts";
import { noToken, requireClientHeaders } from "./gateway.ts";
import { type Memory, nextId } from "./memory.ts";
import { answerInstead, readFields, requireFields } from "./requests.ts";
import { findOaSession, sessionChanged, useTicket } from "./sessions.ts";
import { primaryInfo, unifiedAccountOf } from "./unifiedAccounts.ts";

/** Exchanges the login token of an OA sign-in, a unified ticket or both for a service token. */
export function tokenService(memory: Memory) {
  const service = new Hono();
  service.post("/getUserToken", requireClientHeaders, async (c) => {
    await requireFields(c, "srcSysID");
    const sent = await readFields(c, "token", "serverFlag", "artifact");
    if (!sent.token && !sent.artifact) return answerInstead(noToken, "neither a login token nor a ticket");
    const account = findSender(memory, sent);
    if (!account) return c.json(sessionChanged);
    const token = nextId(memory, "svc-");
    memory.serviceSessions.set(token, { account, oaToken: sent.token || undefined });
    return c.json({ result: token, code: "0000" });
  });
  service.get("/getOaByPracct", async (c) => {
    const { token } = await requireFields(c, "token");
    const account = unifiedAccountOf(memory, memory.serviceSessions.get(token)?.account);
    if (!account) return c.json({});
    memory.unifiedSessions.add(account.unified.uid);
    return c.json({ primaryInfo: primaryInfo(account) });
  });
  return service;
}

/** Every credential that is sent must hold. */
function findSender(memory: Memory, sent: { token: string; serverFlag: string; artifact: string }) {
  const found: (Account | undefined)[] = [];
  // An account that the client never looked up comes without a flag, and lives on the group's back end.
  const server = (sent.serverFlag || "jt") as OaServer;
  if (sent.token) found.push(findOaSession(memory, sent.token, server)?.account);
  if (sent.artifact) found.push(useTicket(memory, sent.artifact));
  return found.every(Boolean) ? found.at(-1) : undefined;
}
