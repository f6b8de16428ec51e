import { util } from "#framework";
import { checkGespwd, setGespwd } from "#library/people/gestures";
import { hasUnifiedLogin, readSignedInUser, userPreference } from "#library/people/user";
import { readOaPassword } from "../signIn/oaSignIn.ts";
import { readKeptProof } from "../signIn/unifiedSignIn.ts";

/**
 * The unlock pattern of the person who signed in last on this phone. OA and unified accounts each have their
 * own pattern and their own switch.
 */

const switchKey = () => (hasUnifiedLogin() ? "uamgestureswitch" : "gestureswitch");

export const isGestureOn = () => userPreference().get(switchKey()) === "on";

/** Switching off keeps the pattern; the next one takes its place. */
export function switchGesture(isOn: boolean) {
  userPreference().put(switchKey(), isOn ? "on" : "off");
}

const readPhoneId = () => util.getImei() || util.getMessageToken();

export function saveGesture(pattern: string) {
  const user = readSignedInUser();
  if (user) setGespwd(readPhoneId(), util.md5(pattern), user.userID);
}

export function isOwnGesture(pattern: string): boolean {
  const user = readSignedInUser();
  return user !== undefined && checkGespwd(user.userID, pattern, readPhoneId()) === 1;
}

export const readSignInPassword = () => (hasUnifiedLogin() ? readKeptProof()?.password : readOaPassword());
