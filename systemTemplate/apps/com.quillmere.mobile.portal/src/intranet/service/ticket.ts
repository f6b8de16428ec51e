import { Orv, perPage, util } from "#framework";
import { diyAlert } from "#library/looks/dialogs";
import { openPortalPage, readShared } from "#library/pages";
import { hasUnifiedLogin } from "#library/people/user";
import { AjaxUtil, NO_REPLY, type OnFailure } from "#library/services/requests";
import { getUAMInfo } from "#library/services/serviceTokens";
import { afterSigningIn, signInAgain } from "#library/services/signInAgain";
import { missingUser } from "../../common/signIn/unifiedSignIn.ts";

const LAPSED = "8007";
const NO_TICKET = "统一认证票据获取失败";
/** What the gateway answers to who comes without a ticket. It sounds like silence to the person. */
const NOT_LET_IN = "403";

interface TicketRequest {
  onTicket: (ticket: string) => void;
  /** Without arguments when the person has been told why, or led to where they can do something about it. */
  onFailure: OnFailure;
  /** Once the person has signed in again, what only reads goes on by itself. */
  isReading: boolean;
}

/** A page that is about to close asks nothing more in the name of who has just signed out, and renews no session. */
const isOver = () => readShared("isSignedOut") === true;

/** A ticket that opens one request to the intranet. A session that has lapsed is renewed once. */
export function fetchTicket(request: TicketRequest, isRenewed = false) {
  const { onTicket, onFailure } = request;
  const read = (reply: string) => {
    const ticket = util.stringToJson(reply)?.artifact;
    if (isOver()) onFailure();
    else if (ticket) onTicket(ticket);
    else onFailure("-1", NO_TICKET);
  };
  const explain = (reply: string) => {
    const { code = "-1" } = util.stringToJson(reply) || {};
    if (isOver()) onFailure();
    else if (code === LAPSED && !isRenewed) uamReLogin(request);
    // The request itself hasn't gone out, so nobody has to fear that it has arrived.
    else onFailure(code === NO_REPLY ? NOT_LET_IN : code, NO_TICKET);
  };
  if (isOver()) onFailure();
  else Orv.uam.getTokenQuietly(read, explain);
}

/** What waits for a new session. */
const renewal = perPage(() => ({ waiting: [] as TicketRequest[] }));

function goOn(requests: TicketRequest[]) {
  for (const request of requests) fetchTicket(request, true);
}

function fail(requests: TicketRequest[]) {
  for (const { onFailure } of requests) onFailure();
}

/**
 * One new session for all requests that were refused together. Without one the person is told once, and led to
 * where they can sign in or activate their account.
 */
function uamReLogin(request: TicketRequest) {
  const { waiting } = renewal();
  waiting.push(request);
  if (waiting.length > 1) return;
  // Who has signed in with an OA account isn't sent away to sign in with a unified one: it comes with the former.
  if (!hasUnifiedLogin()) return getUAMInfo(() => goOn(waiting.splice(0)));
  const askToSignIn = (reason: string) => {
    const refused = waiting.splice(0);
    fail(refused.filter(({ isReading }) => !isReading));
    afterSigningIn(() => goOn(refused.filter(({ isReading }) => isReading)));
    signInAgain(reason);
  };
  const giveUp = (tell = () => {}) => {
    fail(waiting.splice(0));
    tell();
  };
  const judge = (text: string) => {
    const reply = util.stringToJson(text) || {};
    if (isOver()) giveUp();
    else if (reply.code === "200") giveUp(() => openPortalPage("/uam/uamActivation.html", reply, fromAbove));
    else if (reply.code !== "0000") askToSignIn(reply.desc || "会话超时，请重新登录");
    else if (Orv.uam.setUidCache(reply.primaryInfo?.uid)) goOn(waiting.splice(0));
    else giveUp(() => diyAlert(missingUser()));
  };
  const { pracct, password } = Orv.uam.getLoginInfoCache() ?? {};
  const proof = { userName: pracct, passwd: password };
  AjaxUtil.submit(Orv.uam.getIfUrl("BIOAUTH"), proof, AjaxUtil.TYPE_POST, judge, () =>
    isOver() ? giveUp() : askToSignIn("统一认证系统提示：网络错误!"),
  );
}

const fromAbove = { animation: "slidedown" } as const;
