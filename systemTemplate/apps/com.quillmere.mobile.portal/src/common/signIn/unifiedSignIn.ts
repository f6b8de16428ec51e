import { Orv, toast, util } from "#framework";
import { diyAlert } from "#library/looks/dialogs";
import { closeWaitDialog, showWaitDialog } from "#library/looks/waiting";
import { openPortalPage } from "#library/pages";
import { LOGINTYPE_UAM, userPreference } from "#library/people/user";
import { AjaxUtil } from "#library/services/requests";
import { gettoken, toUamUser } from "#library/services/serviceTokens";
import { SESSION_LOST } from "#library/services/signInAgain";
import { initApp } from "../../appstore/initApp.ts";
import { endSignIn, startSession } from "./ending.ts";
import { reportStrangeReply } from "./oaSignIn.ts";
import { settleOaAccount, type UnifiedProof } from "./unifiedOaAccount.ts";

interface Attempt {
  endpoint: "LOGIN" | "BIOAUTH" | "FACERECOGNITION";
  fields: Record<string, string>;
  proof: UnifiedProof;
  /** Runs when the user has been told what is wrong; without it they stay on the page. */
  onFailure?: () => void;
}

/** Opens the unified sign-in page in place of the present one. */
export const openUnifiedSignIn = () =>
  openPortalPage("/loginSSO.html", undefined, { isReplacing: true, animation: "fade" });

/** What the last sign-in with password and SMS code has left, to sign in without typing. */
export function readKeptProof(): UnifiedProof | undefined {
  const { pracct, password, randomCode = "" } = Orv.uam.getLoginInfoCache() ?? {};
  return pracct && password ? { pracct, password, randomCode } : undefined;
}

interface Options {
  /** Sends what was kept of a former sign-in, after a fingerprint or because the user chose to be remembered. */
  isReplay?: boolean;
  onFailure?: () => void;
}

/** Signs in with a unified account, and leaves the page. */
export function uamLoginCommom(proof: UnifiedProof, { isReplay = false, onFailure }: Options = {}) {
  const { pracct, password } = proof;
  if (isReplay)
    attempt({ endpoint: "BIOAUTH", fields: { userName: pracct, passwd: password }, proof, onFailure });
  else attempt({ endpoint: "LOGIN", fields: { ...proof }, proof, onFailure });
}

/** Signs in with a picture of the user's face. When it fails, the user signs in by hand. */
export function uamFaceRecognitionLogin(proof: UnifiedProof, image: string) {
  const fields = { userName: proof.pracct, image, type: "1" };
  attempt({ endpoint: "FACERECOGNITION", fields, proof, onFailure: openUnifiedSignIn });
}

function attempt(given: Attempt) {
  const { endpoint, fields, onFailure } = given;
  const fail = (words?: string) => {
    closeWaitDialog();
    if (words) toast(words);
    onFailure?.();
  };
  showWaitDialog();
  AjaxUtil.submit(
    Orv.uam.getIfUrl(endpoint),
    fields,
    AjaxUtil.TYPE_POST,
    (text) => judge(text, given, fail),
    // Without a code the user has already been told that there is no network.
    (code) => fail(code && "统一认证系统提示：网络错误!"),
  );
}

/** The face sign-in names its code and its words differently. */
function judge(text: string, given: Attempt, fail: (words: string) => void) {
  const reply = util.stringToJson(text) || {};
  const code = reply.code ?? reply.resultCode;
  const words = reply.desc || reply.resultDesc || "统一认证系统返回异常，请稍后再试";
  if (code === "200") {
    closeWaitDialog();
    return openPortalPage("/uam/uamActivation.html", reply, { animation: "slidedown" });
  }
  if (code === "0000" && reply.primaryInfo) return enter(reply, given, fail);
  if (code === "0000") return explain(missingUser(), given);
  if (code === "1000" && !given.onFailure) return explain(words, given);
  fail(words);
}

/** The unified authentication knows the person but sent no record. */
export const missingUser = () =>
  `统一认证用户信息错误，请联系统一认证系统:${Orv.getClientConfig().uamSupportPhone}`;

function explain(words: string, { onFailure }: Attempt) {
  closeWaitDialog();
  diyAlert(words, onFailure);
}

interface Accepted {
  primaryInfo: Record<string, string>;
  isBank?: string;
}

function enter(
  { primaryInfo, isBank = "" }: Accepted,
  { proof, onFailure }: Attempt,
  fail: (words: string) => void,
) {
  const { pracct, password, randomCode } = proof;
  const store = userPreference();
  const user = toUamUser(primaryInfo);
  startSession(LOGINTYPE_UAM, user.userID);
  Orv.uam.setLoginInfoCache(pracct, password, randomCode);
  Orv.uam.setUidCache(primaryInfo.uid);
  store.put("uamuserinfo", JSON.stringify({ ...user, onlyUam: "1", isBank }));
  store.put("uamuserid", pracct);
  store.put("uamPassword", store.get("uamSavePass") === "YES" ? password : "");
  store.put("uamVerifyCode", randomCode);
  store.put("currentLoginType", LOGINTYPE_UAM);
  Orv.uam.getTokenQuietly(
    (text) => getOAInfoNew(proof, util.stringToJson(text).artifact, onFailure),
    () => fail("未能取得统一认证票据，请重新登录"),
  );
}

/** Finds the OA account of a user who has just signed in, and leaves the page; `onUnchosen` runs when they chose none of several. */
function getOAInfoNew(proof: UnifiedProof, artifact: string, onUnchosen: () => void = () => {}) {
  settleOaAccount(proof, artifact, (outcome) => {
    if (outcome === "unchosen") return onUnchosen();
    if (outcome === "strange") reportStrangeReply(LOGINTYPE_UAM, "sso_login_error");
    showWaitDialog();
    initApp();
    gettoken((refusal) => {
      if (refusal !== SESSION_LOST) return endSignIn();
      // The login token of a former sign-in: the OA service hasn't told this one's account.
      userPreference().put("_secret", "");
      gettoken(endSignIn);
    });
  });
}
