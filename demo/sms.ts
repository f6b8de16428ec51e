import { smsCode } from "./data/accounts.ts";
import { type Memory, momentOf } from "./memory.ts";

/** Sends the one code that all demo accounts use. Without a phone it goes to whichever phone looks. */
export function sendCode(memory: Memory, phone: string | undefined, sender: string) {
  if (phone) memory.expiredCodes.delete(phone);
  memory.sms.push({
    phone,
    text: `【${sender}】您的验证码是${smsCode}，请勿告诉他人。`,
    time: momentOf(memory),
  });
}

/** The code of an earlier day still counts, so a remembered sign-in works after a restart. */
export const isCodeValid = (memory: Memory, phone: string) => !memory.expiredCodes.has(phone);
