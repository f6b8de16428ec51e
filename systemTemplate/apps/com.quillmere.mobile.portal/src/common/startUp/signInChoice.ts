import { openPortalPage } from "#library/pages";
import { hasUnifiedLogin, isSwitchedOn, readOaUser } from "#library/user";
import { askFingerprintToSignIn } from "../signIn/fingerprint.ts";
import { hasLoginToken, quickSignIn } from "../signIn/quickSignIn.ts";

const openSignInPage = (url: "/login.html" | "/loginSSO.html") => () =>
  openPortalPage(url, undefined, { isReplacing: true, animation: "fade" });
const openOaSignIn = openSignInPage("/login.html");
export const openUnifiedSignIn = openSignInPage("/loginSSO.html");

/** Signs the last user in the way they have chosen for themselves, or opens their sign-in page. */
export function clickSkip() {
  if (hasUnifiedLogin()) openUnifiedSignIn();
  else signInOaUser();
}

function signInOaUser() {
  const user = readOaUser();
  const isRemembered = isSwitchedOn(user?.userID, "noLoginSwitch");
  const hasChosen = isRemembered || isSwitchedOn(user?.userID, "fingerprintSwitch");
  if (!user || !hasChosen || !hasLoginToken()) return openOaSignIn();
  if (isRemembered) return quickSignIn(user, "免登录", openOaSignIn);
  const { deptName: department, userName } = user;
  const signIn = () => quickSignIn(user, "生物识别登录", openOaSignIn);
  askFingerprintToSignIn({ department, userName }, signIn, openOaSignIn);
}
