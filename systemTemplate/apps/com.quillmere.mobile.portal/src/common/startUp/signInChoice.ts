/*
 * Chooses, at start, how the last user gets back in without typing anything. Unified and OA users
 * take separate paths, but both check first that there is something to sign in with, then follow
 * the switches the user has set, and fall back to their own sign-in page when a step is missing or
 * fails.
 */
import { openPortalPage } from "#library/pages";
import { hasUnifiedLogin, isSwitchedOn, LOGINTYPE_UAM, readOaUser, readUamUser } from "#library/people/user";
import { signInByFace } from "../signIn/faceCheck.ts";
import { askFingerprintToSignIn } from "../signIn/fingerprint.ts";
import { hasLoginToken, quickSignIn, traceQuickSignIn } from "../signIn/quickSignIn.ts";
import { openUnifiedSignIn, readKeptProof, uamLoginCommom } from "../signIn/unifiedSignIn.ts";
import { startScreen } from "./startScreen.ts";

const openOaSignIn = () => openPortalPage("/login.html", undefined, { isReplacing: true, animation: "fade" });

const REMEMBERED = "免登录";
const BY_FINGERPRINT = "生物识别登录";

/** Signs the last user in the way they have chosen for themselves, or opens their sign-in page. */
export function clickSkip() {
  if (hasUnifiedLogin()) signInUnifiedUser();
  else signInOaUser();
}

function signInOaUser() {
  const user = readOaUser();
  const isRemembered = isSwitchedOn(user?.userID, "noLoginSwitch");
  const hasChosen = isRemembered || isSwitchedOn(user?.userID, "fingerprintSwitch");
  // Checked before the fingerprint is asked for, so that nobody gives a finger when no login token
  // is there to use.
  if (!user || !hasChosen || !hasLoginToken()) return openOaSignIn();
  const signIn = (way: string) => quickSignIn(user, way, openOaSignIn);
  // With both switches on, being remembered wins and no finger is asked for.
  if (isRemembered) return signIn(REMEMBERED);
  const { deptName: department, userName } = user;
  askFingerprintToSignIn({ department, userName }, () => signIn(BY_FINGERPRINT), openOaSignIn);
}

function signInUnifiedUser() {
  const user = readUamUser();
  const proof = readKeptProof();
  // All three ways below replay this proof or hand it on, so without it no switch matters.
  if (!user || !proof) return openUnifiedSignIn();
  const signIn = (way: string) => {
    traceQuickSignIn(LOGINTYPE_UAM, way);
    uamLoginCommom(proof, { isReplay: true, onFailure: openUnifiedSignIn });
  };
  const { userID, userDeptName: department, userName } = user;
  if (isSwitchedOn(userID, "noLoginSwitch")) signIn(REMEMBERED);
  else if (isSwitchedOn(userID, "fingerprintSwitch"))
    askFingerprintToSignIn({ department, userName }, () => signIn(BY_FINGERPRINT), openUnifiedSignIn);
  else if (isSwitchedOn(userID, "faceRecognitionSwitch")) {
    startScreen().startWaiting();
    signInByFace(user, proof, openUnifiedSignIn);
  } else openUnifiedSignIn();
}
