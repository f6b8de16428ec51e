/*
 * Checks requests before the handlers see them, either by fixed headers or by the service token.
 * The token leads to a service session in memory, and from there to the account that handlers read
 * as sender. If the session hangs on an OA session that was replaced, the request is turned away
 * as well.
 */
import type { Context, MiddlewareHandler } from "hono";
import type { Account } from "./data/accounts.ts";
import type { Memory } from "./memory.ts";
import { answerInstead, refuse } from "./requests.ts";
import { sessionChanged } from "./sessions.ts";

/** What handlers learn about the sender from the service token. */
export interface SenderEnv {
  Variables: { sender: Account };
}

export const noToken = { code: 500, msg: "令牌不能为空" };

/** The headers by which the gateway knows the client. The odd spelling of the first is the client's own. */
export const clientHeaders: Record<string, string> = {
  Accept: "application/json",
  ClientId: "com.qiullmere.mobile.portal",
  OperationCode: "com.quillmere.apigateway.oa.oaapi.common",
  portalID: "com.quillmere.mobile.portal",
};

export const requireClientHeaders: MiddlewareHandler = async (c, next) => {
  // Collects all wrong names, so that one refusal lists them together. Values must match exactly.
  const wrong = Object.keys(clientHeaders).filter((name) => c.req.header(name) !== clientHeaders[name]);
  // The call to next follows directly, so refuse has to end the request by throwing.
  if (wrong.length) refuse(`missing or wrong header: ${wrong.join(", ")}`);
  await next();
};

export function requireServiceToken(memory: Memory): MiddlewareHandler<SenderEnv> {
  return async (c, next) => {
    c.set("sender", senderOf(memory, c));
    await next();
  };
}

function senderOf(memory: Memory, c: Context): Account {
  const token = c.req.header("x-lqt-token");
  if (!token) return answerInstead(noToken, "no service token");
  const session = memory.serviceSessions.get(token);
  if (!session) return answerInstead({ code: 403, msg: "票据验证失败" }, "unknown service token");
  // A session without an oaToken passes, and so does one whose OA session is not found; only a set
  // replaced mark counts.
  const isReplaced = session.oaToken && memory.oaSessions.get(session.oaToken)?.replaced;
  return isReplaced ? answerInstead(sessionChanged) : session.account;
}
