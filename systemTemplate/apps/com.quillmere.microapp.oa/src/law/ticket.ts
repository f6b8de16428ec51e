import { Orv, util } from "#framework";
import { hasUnifiedLogin } from "#library/people/user";
import { afterSigningIn, signInAgain } from "#library/services/signInAgain";

export const NO_TICKET = "获取统一认证票据失败";

const SESSION_LAPSED = "8007";

/** A ticket for one request to the legal-review service: it opens one door once. */
export function fetchTicket(onTicket: (ticket: string) => void, onFailure: () => void) {
  Orv.uam.getTokenQuietly(
    (reply) => onTicket(util.stringToJson(reply).artifact),
    (reply) => {
      onFailure();
      // Who has signed in with an OA account isn't sent away to sign in with a unified one.
      if (util.stringToJson(reply)?.code !== SESSION_LAPSED || !hasUnifiedLogin()) return;
      afterSigningIn(() => fetchTicket(onTicket, onFailure));
      signInAgain("会话超时，请重新登录");
    },
  );
}
