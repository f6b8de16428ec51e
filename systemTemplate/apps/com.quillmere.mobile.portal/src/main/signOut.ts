import { Orv, util } from "#framework";
import { openPortalPage } from "#library/pages";
import { LogUtil } from "#library/usageLog";
import { hasUnifiedLogin, readLoginType, userPreference } from "#library/user";

/** Closes all pages and shows the sign-in page, after which a fresh main page opens. */
export function returnToSignIn() {
  userPreference().put("needGoBackFromTimeOutAction", "false");
  openPortalPage(hasUnifiedLogin() ? "/loginSSO.html" : "/login.html", undefined, { isOnly: true });
}

/** What is stored of the person stays: it spares them typing at the next sign-in. */
export function signOut() {
  LogUtil.setData({ currentLoginType: readLoginType() ?? "" });
  LogUtil.setAction("退出登录");
  LogUtil.setType("success");
  LogUtil.setCode("success");
  LogUtil.setInfo(hasUnifiedLogin() ? "UAM_LOGOUT" : "OA_LOGOUT");
  LogUtil.log();
  endUnifiedSession();
  returnToSignIn();
}

/** A quick sign-in opens a new one. The OA session has to live on, since a quick sign-in relies on its token. */
function endUnifiedSession() {
  if (hasUnifiedLogin() && util.isNetworkAvailable()) Orv.uam.logout();
}
