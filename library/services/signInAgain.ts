import { perPage, toast } from "#framework";
import { type OpenOptions, onTold, openPortalPage, readShared, share } from "../pages.ts";
import { hasUnifiedLogin, userPreference } from "../people/user.ts";

/** The code with which services refuse somebody who has signed in on another phone since. */
export const SESSION_LOST = "9999";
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

/** For replies that no page reads as others do, those of files: tells whether the code is that of a lost session. */
export function signInIfLost(code?: string): boolean {
  if (code === SESSION_LOST) signInAgain(SESSION_CHANGED);
  return code === SESSION_LOST;
}

/** What this page goes on with once its person has signed in again. */
const waiting = perPage(() => {
  const works: (() => void)[] = [];
  onTold("signedInAgain", () => {
    for (const work of works.splice(0)) work();
  });
  return works;
});

/** Runs `work` when the person is back. If somebody else signs in, this page closes and it never runs. */
export const afterSigningIn = (work: () => void) => void waiting().push(work);
