import { setTimeout, util } from "#framework";
import { refreshUserInfo } from "#library/people/rememberedUsers";
import { LOGINTYPE_OA, type OaUserInfo, userPreference } from "#library/people/user";
import { getUAMInfo } from "#library/services/serviceTokens";
import { identityOf, sendTrace } from "#library/services/usageLog";
import { initApp } from "../../appstore/initApp.ts";
import { endSignIn, startSession } from "./ending.ts";
import type { OaProof } from "./oaCredentialForm.ts";

export interface Department {
  deptName: string;
  deptId: string;
}

/** What the OA service answers to a sign-in: a refusal, an account's departments or its record. */
export type OaSignInReply = Partial<OaUserInfo> & { authMessage?: string; isMoreDept?: string | boolean };

export const readReply = (text: string): OaSignInReply => {
  const reply = util.stringToJson(text);
  return util.isJson(reply) ? reply : {};
};

const causes = "，可能原因：\n1 、用户名或密码错误；\n2、 手机号码未注册。";

/** Why the OA service refuses somebody; nothing when it doesn't. */
export function explainRefusal({ authMessage }: OaSignInReply, beginning = "用户登录发生错误") {
  if (authMessage === "ERROR001") return beginning + causes;
  if (authMessage === "ERROR002") return "验证码过期，请重新获取";
  return authMessage === "ERROR003" ? "验证码错误" : undefined;
}

/** The departments of an account that has several; its names and ids come as two lists. */
export function readDepartments({ deptName, deptId }: Partial<Department>): Department[] {
  const ids = String(deptId ?? "").split(",");
  const names = String(deptName ?? "").split(",");
  return names.map((name, index) => ({ deptName: name, deptId: ids[index] ?? "" }));
}

export const hasAccount = (reply: OaSignInReply): reply is OaUserInfo =>
  Boolean(reply.userName && reply.userPhone);

/** A new login token: requests to the OA service carry it once that has accepted the sign-in. */
export const makeLoginToken = (name: string, password: string): string =>
  util.md5(name + password + util.getMessageToken() + Date.now());

/** Whether sign-in forms show the password again. */
export const isRemembered = () => userPreference().get("issavepsw") !== "NO";

/** Keeps what was typed. It goes with the stored account: quick and gesture sign-ins send the two together. */
function saveCredentials({ password, messageCode }: OaProof) {
  userPreference().put("password", isRemembered() ? password : "");
  userPreference().put("ges_open_pwd", util.base64Encode(password));
  userPreference().put("verifyCode", messageCode);
}

/** The password of the last sign-in. The phone keeps it for quick and gesture sign-ins, whether the form shows it or not. */
export const readOaPassword = (): string => {
  const kept = userPreference().get("ges_open_pwd");
  return kept ? util.base64Decode(kept) : "";
};

interface AcceptedSignIn {
  proof: OaProof;
  /** The login token that was sent along; requests to the OA service go on using it. */
  token?: string;
  reply: string;
}

/** Signs in the account that the OA service has answered with, and leaves the page. */
export function finishOaSignIn({ proof, token, reply }: AcceptedSignIn) {
  startSession(LOGINTYPE_OA, String(readReply(reply).userID));
  saveCredentials(proof);
  userPreference().put("_secret", token);
  userPreference().put("userinfo", reply);
  userPreference().put("currentLoginType", LOGINTYPE_OA);
  getUAMInfo(() => {
    initApp();
    refreshUserInfo({
      username: proof.name,
      password: isRemembered() ? proof.password : "",
      phone: proof.phoneNumber,
      checkcode: proof.messageCode,
    });
    endSignIn();
  });
}

/** Reports an answer without an account, after the user has been told. */
export function reportStrangeReply(currentLoginType: string, action: string) {
  const trace = { currentLoginType, ...identityOf(currentLoginType), action, code: "异常", info: "异常" };
  setTimeout(200, () => sendTrace(trace));
}
