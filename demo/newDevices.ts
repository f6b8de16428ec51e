/*
 * Sends a code to a new phone and, once name, password and code all match, adds the account's uid
 * to memory.unifiedSessions.
 */
import { Hono } from "hono";
import { smsCode } from "./data/accounts.ts";
import type { Memory } from "./memory.ts";
import { readFields } from "./requests.ts";
import { sendCode } from "./sms.ts";
import { findUnified } from "./unifiedAccounts.ts";

const codesPerDay = 10;

/** Confirms a phone that the portal has not seen before. */
export function newDevices(memory: Memory) {
  const service = new Hono();
  service.get("/sendMsg", (c) => {
    // The count is shared by all callers: ten requests pass with it at 0 to 9, and the eleventh is
    // turned down without sending a code.
    if (memory.deviceCodes >= codesPerDay) return c.json({ result: "ERR_OUT_TEN" });
    memory.deviceCodes++;
    sendCode(memory, undefined, "澜启通");
    return c.json({ result: "SUC_SEND_MSG" });
  });
  service.post("/verifyCode", async (c) => {
    const sent = await readFields(c, "code", "uamloginid", "uamloginpwd");
    const account = findUnified(memory, sent.uamloginid);
    // The credentials are checked before the code, so a wrong password gives ERR_LOGIN whatever
    // the code.
    if (!account || memory.passwords.get(account.name) !== sent.uamloginpwd)
      return c.json({ result: "ERR_LOGIN" });
    if (sent.code !== smsCode) return c.json({ result: "ERR_WRONG_CODE" });
    memory.unifiedSessions.add(account.unified.uid);
    return c.json({ result: "SUC_LOGIN" });
  });
  return service;
}
