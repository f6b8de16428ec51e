/*
 * Answers the desktop's sign-in request after three checks in turn: the signature, the person and
 * the code on the screen. The login type decides whether a ticket or an account's user id proves
 * the person. A failed check answers with success "false" and its own message.
 */
import { Hono } from "hono";
import type { Memory } from "../memory.ts";
import { requireJson } from "../requests.ts";
import { useTicket } from "../sessions.ts";
import { isSigned } from "./signing.ts";

/** Signs people in to the intranet's desktop by the code that it shows; those without a unified account, too. */
export function desktopSignIn(memory: Memory, key: string) {
  const service = new Hono();
  service.post("/app/auth/postAppUserInfo.do", async (c) => {
    const sent = await requireJson(c, "lgToken", "loginType", "systemCode", "signValue");
    const refusal = (msg: string) => c.json({ success: "false", msg });
    if (!(await isSigned(sent, key))) return refusal("签名验证失败");
    const isKnown =
      sent.loginType === "uamartifact"
        ? useTicket(memory, sent.artifact) !== undefined
        : memory.accounts.some((account) => account.oa.includes(sent.userid));
    if (!isKnown) return refusal("用户身份验证失败");
    // Deleting both tests the code and uses it up, so a second request with it is refused. Coming
    // last, it leaves the code usable when an earlier check fails.
    return memory.desktopCodes.delete(sent.lgToken)
      ? c.json({ success: "true" })
      : refusal("二维码已过期，请刷新");
  });
  return service;
}
