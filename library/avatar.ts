import { Orv, util } from "#framework";
import { methodUrl } from "./servers.ts";
import { LOGINTYPE_OA, readLoginType, readOaUser, readUamUser } from "./user.ts";

const NO_AVATAR = "1002";

/** Where the signed-in person's picture is; nothing when nobody is signed in. */
export function findAvatarUrl(): string | undefined {
  const key = readLoginType() === LOGINTYPE_OA ? readOaUser()?.userID : readUamUser()?.empcode;
  return key && `${methodUrl("APPMGR_GET_GETAVATAR")}?userId=${encodeURIComponent(key)}`;
}

/** Asks whether the signed-in person has a picture. The service answers with the picture itself or a record. */
export function isHasAvt(onHas: () => void, onNone: () => void, onError: () => void) {
  const url = findAvatarUrl();
  if (!url) return onError();
  const request = new Orv.Ajax();
  request.setAction(url);
  request.submit((reply) => {
    const record = util.stringToJson(reply);
    if (util.isJson(record)) return String(record.code) === NO_AVATAR ? onNone() : onError();
    if (reply) onHas();
    else onError();
  }, onError);
}
