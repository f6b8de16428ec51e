import { Orv, util } from "#framework";
import { methodUrl } from "../services/servers.ts";
import { LOGINTYPE_OA, readLoginType, readOaUser, readUamUser, userPreference } from "./user.ts";

const NO_AVATAR = "1002";

/** By what the avatar service knows the signed-in person. */
export const readAvatarOwner = () =>
  readLoginType() === LOGINTYPE_OA ? readOaUser()?.userID : readUamUser()?.empcode;

/** Where the signed-in person's picture is; nothing when nobody is signed in. */
export function findAvatarUrl(): string | undefined {
  const key = readAvatarOwner();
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

/** The picture that this phone keeps, with its owner: the next person who signs in here has another one. */
interface AvatarSetting {
  hasAvtImg: "yes" | "no";
  avtPath?: string;
  owner?: string;
}

const SETTING = "userAvtImgSetting";

/** The path of the signed-in person's picture on this phone. */
export function readAvatarPath(): string | undefined {
  const setting: AvatarSetting | undefined = userPreference().get(SETTING);
  return setting?.hasAvtImg === "yes" && setting.owner === readAvatarOwner() ? setting.avtPath : undefined;
}

/** Keeps another picture, or none, and deletes the former one. */
export function storeAvatarPath(avtPath?: string) {
  const former: AvatarSetting | undefined = userPreference().get(SETTING);
  const setting: AvatarSetting = avtPath
    ? { hasAvtImg: "yes", avtPath, owner: readAvatarOwner() }
    : { hasAvtImg: "no" };
  userPreference().put(SETTING, setting);
  if (former?.avtPath && former.avtPath !== avtPath) Orv.FileUtil.deleteFile(former.avtPath);
}
