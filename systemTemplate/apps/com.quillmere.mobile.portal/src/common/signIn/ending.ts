import { Orv } from "#framework";
import { closeWaitDialog, showWaitDialog } from "#library/looks/waiting";
import { openPortalPage, readShared, share, tellPages } from "#library/pages";
import { readLoginType, readSignedInUser, userPreference } from "#library/people/user";
import { forgetFormerUser } from "#library/services/serviceTokens";
import { fetchScreenRights } from "./screenRightsRequest.ts";

/**
 * Call it when a service has accepted somebody, before anything of them is stored: records, tokens and the
 * unified session of another person end here.
 */
export function startSession(loginType: string, userId: string) {
  const former = readSignedInUser();
  const isSamePerson = readLoginType() === loginType && String(former?.userID) === String(userId);
  if (isSamePerson) return;
  if (former) share("isSomebodyElse", true);
  forgetFormerUser();
}

/**
 * The way out of every sign-in: back to the page that waited for this very person, else to the main page.
 * The person's rights on the screen are known before they see either.
 */
export function endSignIn() {
  showWaitDialog();
  fetchScreenRights(() => {
    closeWaitDialog();
    leave();
  });
}

/** Whether the page below the sign-in page waits for its person, and must not be reached without signing in. */
export const isPageWaiting = () => userPreference().get("needGoBackFromTimeOutAction") === "true";

function leave() {
  const isWaitedFor = isPageWaiting();
  userPreference().put("needGoBackFromTimeOutAction", "false");
  if (isWaitedFor && !readShared("isSomebodyElse")) {
    tellPages("signedInAgain", null);
    return Orv.page.goBack({ from: "login" });
  }
  share("isSomebodyElse", false);
  openPortalPage("/main/mainPage.html", undefined, { isOnly: true });
}
