import { toast } from "#framework";
import { type OpenOptions, openPortalPage, readShared, share } from "./pages.ts";
import { hasUnifiedLogin, userPreference } from "./user.ts";

export const SESSION_CHANGED = "检测到您的登录状态发生变化，请重新登录";

const FLAG = "needGoBackFromTimeOutAction";

/** Every way out of a sign-in page resets the flag; only what this run of the app has opened counts. */
const isOpenAlready = () =>
  readShared("isSignInAgainOpen") === "true" && userPreference().get(FLAG) === "true";

/** Opens the sign-in page of the last login type. */
export const openSignInPage = (options?: OpenOptions) =>
  openPortalPage(hasUnifiedLogin() ? "/loginSSO.html" : "/login.html", undefined, options);

/**
 * Opens the sign-in page over the present one, which the user comes back to afterwards. Requests that were
 * under way together all report the same lost session; the first of them opens the page.
 */
export function signInAgain(reason: string) {
  if (isOpenAlready()) return;
  toast(reason);
  share("isSignInAgainOpen", "true");
  userPreference().put(FLAG, "true");
  openSignInPage();
}
