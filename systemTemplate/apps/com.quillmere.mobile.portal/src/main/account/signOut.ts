import { Orv, util } from "#framework";
import { share } from "#library/pages";
import {
  hasUnifiedLogin,
  isSwitchedOn,
  readLoginFields,
  readLoginType,
  readOaUser,
  userPreference,
} from "#library/people/user";
import { AjaxUtil } from "#library/services/requests";
import { methodUrl } from "#library/services/servers";
import { openSignInPage } from "#library/services/signInAgain";
import { LogUtil } from "#library/services/usageLog";

/** Closes all pages and shows the sign-in page, after which a fresh main page opens. */
export function returnToSignIn() {
  userPreference().put("needGoBackFromTimeOutAction", "false");
  openSignInPage({ isOnly: true });
}

/** What is stored of the person stays: it spares them typing at the next sign-in. */
export function signOut() {
  LogUtil.setData({ currentLoginType: readLoginType() ?? "" });
  LogUtil.setAction("退出登录");
  LogUtil.setType("success");
  LogUtil.setCode("success");
  LogUtil.setInfo(hasUnifiedLogin() ? "UAM_LOGOUT" : "OA_LOGOUT");
  LogUtil.log();
  share("isSignedOut", true);
  endSessions();
  returnToSignIn();
}

/** An OA user who is to be signed in without a password needs the token of this session for that. */
const isOaSessionNeeded = () =>
  !hasUnifiedLogin() &&
  (["noLoginSwitch", "fingerprintSwitch"] as const).some((name) => isSwitchedOn(readOaUser()?.userID, name));

/** Nobody waits for the answers: this page is about to close. */
function endSessions() {
  if (!util.isNetworkAvailable()) return;
  if (hasUnifiedLogin()) Orv.uam.logoutQuietly();
  const session = readLoginFields();
  if (!session.token || isOaSessionNeeded()) return;
  AjaxUtil.submit(methodUrl("TARNOA_POST_CHECKLOGOUT"), session, AjaxUtil.TYPE_POST, () => {});
}
