import { Hono } from "hono";
import { cors } from "hono/cors";
import type { Memory } from "./memory.ts";
import { requireJson } from "./requests.ts";
import { useTicket } from "./sessions.ts";

/** Signs the client's requests to the intranet; the installation's settings hold the same value. */
export const demoIntranetKey = "StandInIntranetSigningKey2024abc";

/** The intranet. So far it only signs people in to its desktop; its pages come with the intranet tab. */
export function intranet(memory: Memory, key: string) {
  const service = new Hono();
  // Sandboxed pages send "null" as their origin.
  service.use(cors({ origin: "null" }));
  service.post("/app/auth/postAppUserInfo.do", async (c) => {
    const sent = await requireJson(c, "lgToken", "loginType", "systemCode", "signValue");
    const refusal = (msg: string) => c.json({ success: "false", msg });
    if (!(await isSigned(sent, key))) return refusal("签名验证失败");
    const isKnown =
      sent.loginType === "uamartifact"
        ? useTicket(memory, sent.artifact) !== undefined
        : memory.accounts.some((account) => account.oa.includes(sent.userid));
    if (!isKnown) return refusal("用户身份验证失败");
    return memory.desktopCodes.delete(sent.lgToken)
      ? c.json({ success: "true" })
      : refusal("二维码已过期，请刷新");
  });
  return service;
}

/** The signature covers every field that has a value, and the key, in the order of their names. */
async function isSigned({ signValue, ...fields }: Record<string, unknown>, key: string): Promise<boolean> {
  const signed = Object.entries({ ...fields, signKey: key }).filter(([, value]) => value);
  const text = signed
    .sort(([one], [other]) => (one < other ? -1 : 1))
    .map(([name, value]) => `${name}=${value}`)
    .join("&");
  const digest = new Uint8Array(await crypto.subtle.digest("SHA-256", new TextEncoder().encode(text)));
  const digits = [...digest].map((byte) => byte.toString(16).padStart(2, "0")).join("");
  return String(signValue).toLowerCase() === digits;
}
