import type { Next } from "hono";
import { createMiddleware } from "hono/factory";
import type { Account } from "../data/accounts.ts";
import type { Memory } from "../memory.ts";
import { answerInstead, requireJson } from "../requests.ts";
import { useTicket } from "../sessions.ts";

/** What a signed request has brought, and who sent it. */
export type SignedEnv = { Variables: { sent: Record<string, any>; reader: Account } };

/** The intranet's way to say no; a reason marks what a careful client wouldn't have sent. */
export const refuseIntranet = (msg: string, reason?: string): never =>
  answerInstead({ success: "false", msg }, reason);

/** Lets in who has signed their request and brings a ticket that nobody has used yet. */
export const requireSignature = (memory: Memory, key: string) =>
  createMiddleware<SignedEnv>(async (c, next: Next) => {
    const sent = await requireJson(c, "systemCode", "signValue");
    if (!(await isSigned(sent, key))) refuseIntranet("签名验证失败", "the signature doesn't fit");
    const reader = useTicket(memory, sent.artifact);
    if (!reader) return refuseIntranet("用户身份验证失败", "the ticket is missing or was used before");
    c.set("sent", sent);
    c.set("reader", reader);
    await next();
  });

/**
 * The signature covers every field that has a value, and the key, in the order of their names. The paths of
 * pictures stay outside.
 */
export async function isSigned({ signValue, ...fields }: Record<string, unknown>, key: string) {
  const signed = Object.entries({ ...fields, signKey: key })
    .filter(([name, value]) => value && !name.includes("relatePath"))
    .sort(([one], [other]) => (one < other ? -1 : 1));
  const text = signed.map(([name, value]) => `${name}=${value}`).join("&");
  const digest = new Uint8Array(await crypto.subtle.digest("SHA-256", new TextEncoder().encode(text)));
  const digits = [...digest].map((byte) => byte.toString(16).padStart(2, "0")).join("");
  return String(signValue).toLowerCase() === digits;
}
