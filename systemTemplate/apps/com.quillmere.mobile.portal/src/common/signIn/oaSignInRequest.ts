import { stopWaiting } from "#library/looks/waiting";
import { openPortalPage } from "#library/pages";
import { LOGINTYPE_OA } from "#library/people/user";
import { AjaxUtil } from "#library/services/requests";
import { methodUrl } from "#library/services/servers";
import type { OaProof } from "./oaCredentialForm.ts";
import type { BackEnd } from "./oaServerLookup.ts";
import {
  explainRefusal,
  finishOaSignIn,
  hasAccount,
  makeLoginToken,
  readDepartments,
  readReply,
  reportStrangeReply,
} from "./oaSignIn.ts";

interface Attempt {
  proof: OaProof;
  /** Where the account lives, when a lookup has told. */
  backEnd?: BackEnd | "";
  /** How the explanation of a refusal begins. */
  refusalWords?: string;
  onRefusal: (words: string) => void;
  /** Said when the service doesn't answer. */
  failureWords: string;
}

/** Sends the credentials of an OA account, under the wait layer, and leaves the page when they are accepted. */
export function sendOaSignIn({ proof, backEnd, refusalWords, onRefusal, failureWords }: Attempt) {
  const token = makeLoginToken(proof.name, proof.password);
  const request = { ...proof, token, encryption: "1", type: "oaLogin" };
  const judge = (text: string) => {
    const reply = readReply(text);
    const refusal = explainRefusal(reply, refusalWords);
    if (refusal) return onRefusal(refusal);
    const hasDepartments = String(reply.isMoreDept) === "true";
    if (!hasDepartments && !hasAccount(reply)) {
      stopWaiting("OA服务器发生异常!");
      return reportStrangeReply(LOGINTYPE_OA, "login_error");
    }
    if (!hasDepartments) return finishOaSignIn({ proof, token, reply: text });
    const choice = {
      loginInfo: request,
      deptsInfo: reply,
      deptsArr: readDepartments(reply),
      oaServerCurCompanyFlag: backEnd,
      secretStr: token,
    };
    openPortalPage("/chooseDept.html", choice, { isReplacing: true });
  };
  AjaxUtil.submit(methodUrl("TARNOA_POST_CHECKLOGIN"), request, AjaxUtil.TYPE_POST, judge, () =>
    stopWaiting(failureWords),
  );
}
