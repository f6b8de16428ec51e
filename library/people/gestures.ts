import { Orv, util } from "#framework";
import { LOGINTYPE_OA, readLoginType } from "./user.ts";

/** A user's unlock pattern: the phone's id, the user's and the pattern's MD5 digest. */
interface GestureRecord {
  id: string;
  userID: string;
  pwd: string;
}

/** Patterns are credentials, which this store keeps encrypted. */
const patterns = () => Orv.Preferences.open("Ges_info");
const entry = () => (readLoginType() === LOGINTYPE_OA ? "Ges_info_oa" : "Ges_info_uam");

/** Keeps the pattern of the present login type; mind that it takes the digest, `checkGespwd` the pattern. */
export function setGespwd(deviceId: string, digest: string, userId: string) {
  patterns()?.put(entry(), { id: deviceId, userID: userId, pwd: digest } satisfies GestureRecord);
}

/** 1 when the drawn pattern is this user's on this phone, else 0. */
export function checkGespwd(userId: string, pattern: string, deviceId: string): 0 | 1 {
  const record: GestureRecord | undefined = patterns()?.get(entry());
  const isRight =
    record?.pwd === util.md5(pattern) &&
    String(record.id) === String(deviceId) &&
    String(record.userID) === String(userId);
  return isRight ? 1 : 0;
}
