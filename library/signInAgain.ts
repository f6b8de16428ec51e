import { perPage, toast } from "#framework";
import { openPortalPage } from "./pages.ts";
import { hasUnifiedLogin, userPreference } from "./user.ts";

export const SESSION_CHANGED = "检测到您的登录状态发生变化，请重新登录";

const GRACE = 5000;
const lastTime = perPage(() => ({ openedAt: 0 }));

/**
 * Opens the sign-in page over the present one, which the user comes back to afterwards. Requests that were
 * under way together all report the same lost session; the first of them opens the page.
 */
export function signInAgain(reason: string) {
  const state = lastTime();
  if (Math.abs(Date.now() - state.openedAt) < GRACE) return;
  state.openedAt = Date.now();
  toast(reason);
  userPreference().put("needGoBackFromTimeOutAction", "true");
  openPortalPage(hasUnifiedLogin() ? "/loginSSO.html" : "/login.html");
}
