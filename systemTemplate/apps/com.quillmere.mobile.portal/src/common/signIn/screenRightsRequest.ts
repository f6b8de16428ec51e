import { util } from "#framework";
import { hasUnifiedLogin, readOaUser, readUamUser, userPreference } from "#library/people/user";
import { AjaxUtil } from "#library/services/requests";
import { methodUrl } from "#library/services/servers";

/** The service's answer for one kind of right: for everybody, or for this person. */
interface Right {
  all?: boolean;
  one?: boolean;
}

/** Whose rights count; before anybody has signed in, those of everybody. */
function nameForRights(): string {
  const unified = readUamUser();
  const user = hasUnifiedLogin() && (!unified || unified.onlyUam === "1") ? unified : readOaUser();
  return user?.userName ?? "all";
}

const read = (right?: Right) => right && (right.all || right.one);

/** Stores whether the signed-in person may take screenshots and is spared the watermark; without an answer neither. */
export function fetchScreenRights(done: () => void) {
  const save = (rights: { wm?: boolean; ss?: boolean }) => {
    userPreference().put("wmssAuth", rights);
    done();
  };
  const readReply = (text: string) => {
    const result = util.stringToJson(text)?.result;
    const isKnown = result?.auth === true;
    save(isKnown ? { wm: read(result.watermark), ss: read(result.screenshot) } : { wm: false, ss: false });
  };
  const forbid = () => save({ wm: false, ss: false });
  const url = methodUrl("APPMGR_GET_WMSSAUTH");
  AjaxUtil.submit(url, { userName: nameForRights() }, AjaxUtil.TYPE_POST, readReply, forbid, 3);
}
