import { Orv, util } from "#framework";
import { tellPages } from "../pages.ts";
import { profile } from "../profile.ts";
import { gettoken } from "../services/serviceTokens.ts";
import { signInAgain } from "../services/signInAgain.ts";
import { hasUnifiedLogin, isSwitchedOn, readOaUser, readSignedInUser } from "./user.ts";

const LONGEST_ABSENCE = 4 * 3600 * 1000;

const timeOf = (store: "count_back_time" | "count_front_time") => Orv.Preferences.open(store);

/** Notes that the user has just proved who they are. */
export function initTimeoutFn() {
  timeOf("count_front_time")?.put("count_time", Date.now());
}

/**
 * Watches for absences: after more than four hours in the background the user has to prove who they are.
 * After a shorter one `onShortAbsence` runs, so that the page can ask for what has come in the meantime.
 */
export function guardAbsence(onShortAbsence?: () => void) {
  Orv.page.addEvent("onBackground", () => timeOf("count_back_time")?.put("count_time", Date.now()));
  Orv.page.addEvent("onForceground", () => {
    if (hasLapsed()) checkIdentity();
    else onShortAbsence?.();
  });
}

/** A clock that was put back must not keep a session open, so a negative absence is a long one. */
function hasLapsed(): boolean {
  const left = timeOf("count_back_time")?.get("count_time");
  if (!left) return false;
  const absence = Date.now() - Number(left);
  return absence > LONGEST_ABSENCE || absence < 0;
}

function checkIdentity() {
  const isOaPage = profile().name === "oa";
  const user = isOaPage ? readOaUser() : readSignedInUser();
  if (profile().canStaySignedIn && isSwitchedOn(user?.userID, "noLoginSwitch")) return goOn();
  if (!isSwitchedOn(user?.userID, "fingerprintSwitch"))
    return signInAgain("因您长时间未操作，需要重新进行身份认证");
  const department =
    hasUnifiedLogin() && !isOaPage ? user?.userDeptName : (user as { deptName?: string }).deptName;
  askFingerprint(`请认证指纹：${department ?? ""} ${user?.userName}`);
}

/** The prompt reports every failed try and stays open; the first answer decides. */
function askFingerprint(title: string) {
  const state = { isAnswered: false };
  const once = (act: () => void) => () => {
    if (state.isAnswered) return;
    state.isAnswered = true;
    act();
  };
  util.openTouchID(
    title,
    once(goOn),
    once(() => signInAgain("身份认证失败，请重新登录")),
  );
}

function goOn() {
  initTimeoutFn();
  // The unified session has ended in the meantime. Without a network the next request that needs it renews it.
  const isUnified = profile().name === "portal" && hasUnifiedLogin();
  if (isUnified && util.isNetworkAvailable()) Orv.uam.reconnect(() => gettoken(() => {}));
  tellPages("updateWorkBench", null);
}
