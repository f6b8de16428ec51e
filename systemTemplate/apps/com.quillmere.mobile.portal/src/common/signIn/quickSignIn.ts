import { toast } from "#framework";
import { closeWaitDialog, showWaitDialog } from "#library/looks/waiting";
import { LOGINTYPE_OA, type OaUserInfo, userPreference } from "#library/people/user";
import { OA_SILENT } from "#library/services/askOa";
import { getUAMInfo } from "#library/services/serviceTokens";
import { SESSION_CHANGED, SESSION_LOST } from "#library/services/signInAgain";
import { sendTrace, startTrace } from "#library/services/usageLog";
import { endSignIn } from "./ending.ts";
import { WRONG_INPUT } from "./oaBackEnd.ts";
import { fetchOaAccountIds, saveFlagsOf } from "./oaServerLookup.ts";
import { readOaPassword } from "./oaSignIn.ts";

/** A quick sign-in relies on the login token of the last one. Without it the user is told to type the password. */
export function hasLoginToken(): boolean {
  if (userPreference().get("_secret")) return true;
  toast("因您的本地环境发生变化，请使用用户名密码重新登录");
  return false;
}

/** Tells the statistics service of a sign-in without a password; `way` says what took its place. */
export function traceQuickSignIn(loginType: string, way: string) {
  const action = loginType === LOGINTYPE_OA ? "登录OA" : "登录统一认证";
  sendTrace({ ...startTrace(loginType, action), code: "success", info: way });
}

/**
 * Signs in the OA account that is stored on this phone, after a fingerprint or because its user chose to be
 * remembered. `onFailure` runs when the user has been told what went wrong.
 */
export function quickSignIn(user: OaUserInfo, way: string, onFailure: () => void = () => {}) {
  const fail = (words: string) => {
    closeWaitDialog();
    toast(words);
    onFailure();
  };
  traceQuickSignIn(LOGINTYPE_OA, way);
  showWaitDialog();
  fetchOaAccountIds(
    {
      name: user.userName,
      password: userPreference().get("password") || readOaPassword(),
      phoneNumber: user.userPhone ?? "",
    },
    (ids) => {
      if (ids.group.length === 0 && ids.bank.length === 0) return fail(WRONG_INPUT);
      saveFlagsOf(String(user.userID), ids);
      getUAMInfo((refusal) => (refusal === SESSION_LOST ? fail(SESSION_CHANGED) : endSignIn()));
    },
    () => fail(OA_SILENT),
  );
}
