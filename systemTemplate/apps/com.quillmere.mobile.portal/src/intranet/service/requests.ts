import { log, Orv, toast, util } from "#framework";
import { diyAlert } from "#library/looks/dialogs";
import { closeWaitDialog, showWaitDialog } from "#library/looks/waiting";
import { userPreference } from "#library/people/user";
import type { IntranetChangingKey, IntranetReadingKey } from "#library/services/endpoints";
import { failureWords, NO_REPLY, type OnFailure } from "#library/services/requests";
import { kindOf, methodUrl } from "#library/services/servers";
import { endSubmission, underWay } from "#library/services/submissions";
import { signIntranetRequest } from "./signature.ts";
import { fetchTicket } from "./ticket.ts";

/** What the intranet answers. Some operations have their own fields in place of `data`, or beside it. */
export interface IntranetReply {
  /** "true", which some operations send as a boolean, or "success" for the organisations. */
  success: string | boolean;
  msg?: string;
  data?: any;
  totalCount?: number | string;
  pageCount?: number | string;
  page?: { totalCount?: number | string };
  [field: string]: any;
}

export type IntranetKey = IntranetReadingKey | IntranetChangingKey;
export type Fields = Record<string, unknown>;
export type OnReply = (reply: IntranetReply) => void;

/** The organisation for which the person reads the intranet; stored as long as the app is there. */
export interface IntranetUser {
  userDeptID: string;
  userDeptName: string;
  userName: string;
}

export const readIntranetUser = (): IntranetUser | undefined => {
  const user = userPreference().get("intranetUserInfo");
  return util.isJson(user) ? (user as IntranetUser) : undefined;
};

/** Leaves out what is no record among records: a page would fail over it, and show nothing of the others. */
function keepRecords(value: unknown): unknown {
  if (util.isJson(value)) {
    return Object.fromEntries(Object.entries(value).map(([name, field]) => [name, keepRecords(field)]));
  }
  return Array.isArray(value) && value.some(util.isJson) ? value.filter(util.isJson).map(keepRecords) : value;
}

/** People read it, so whatever isn't words or a figure is none. */
const readReason = (msg: unknown) => (["string", "number"].includes(typeof msg) ? String(msg) : "");

const SYSTEM = "SYS03";
const TIMEOUT = 10;

/**
 * Every request to the intranet goes this way, and always answers: `onFailure` gets no arguments when the person
 * already knows why, as without a network. When they have to sign in again, what only reads goes on afterwards. A
 * ticket opens one request, so whoever asks again calls this again. It shows no wait: lists have their own, pages call
 * `askIntranet`.
 */
export function signAjaxRequest(
  operation: IntranetKey,
  fields: Fields,
  onReply: OnReply,
  onFailure: OnFailure,
) {
  if (!util.isNetworkAvailable()) {
    toast("当前网络不可用");
    return onFailure();
  }
  const send = (artifact: string) => {
    const orgId = readIntranetUser()?.userDeptID;
    const record = { ...fields, ...(orgId && { orgId }), artifact, systemCode: SYSTEM };
    const request = new Orv.Ajax();
    request.setTimeout(TIMEOUT);
    request.addHeader("Content-Type", "application/json;charset=UTF-8");
    request.setAction(methodUrl(operation));
    request.setPostData(JSON.stringify(signIntranetRequest(record)));
    log("request", operation);
    const fail: OnFailure = (code, message) => {
      log("request", `${operation}: ${code} ${message ?? "no answer that can be read"}`);
      onFailure(code, message);
    };
    request.submit((text) => {
      const reply = util.stringToJson(text);
      if (util.isJson(reply))
        onReply({ ...(keepRecords(reply) as IntranetReply), msg: readReason(reply.msg) });
      // Its words are for nobody to read.
      else fail("-1");
    }, fail);
  };
  fetchTicket({ onTicket: send, onFailure, isReading: kindOf(methodUrl(operation)) === "reads" });
}

export const isGranted = ({ success }: IntranetReply) => String(success) === "true";

/** What the person is told when the service is silent; other failures have the page's own words. */
const tell = (failure: string | OnFailure): OnFailure =>
  typeof failure === "string" ? (code) => code && diyAlert(failureWords(code, failure)) : failure;

/**
 * Asks the intranet while the page waits. A refusal counts as a failure, with the service's own words as its
 * message. Who has given up waiting hears nothing more.
 */
export function askIntranet(
  operation: IntranetReadingKey,
  fields: Fields,
  onReply: OnReply,
  failure: string | OnFailure,
) {
  const isAwaited = showWaitDialog();
  const finish = (act: () => void) => {
    if (!isAwaited()) return;
    closeWaitDialog();
    act();
  };
  const fail: OnFailure = (code, message) => finish(() => tell(failure)(code, message));
  const read: OnReply = (reply) => (isGranted(reply) ? finish(() => onReply(reply)) : fail("-1", reply.msg));
  signAjaxRequest(operation, fields, read, fail);
}

/**
 * The same for what must not happen twice, such as publishing: a second tap sends nothing, and the page stays open
 * until the answer is there. `wasDoubtful` tells that an earlier try of the same got no answer.
 */
export function submitToIntranet(
  operation: IntranetChangingKey,
  fields: Fields,
  onReply: (reply: IntranetReply, wasDoubtful: boolean) => void,
  failure: string | OnFailure,
) {
  const submission = JSON.stringify([operation, fields]);
  showWaitDialog();
  if (underWay().has(submission)) return;
  underWay().add(submission);
  const finish = (isAnswered: boolean) => {
    closeWaitDialog();
    return endSubmission(submission, isAnswered);
  };
  const read: OnReply = (reply) => {
    const wasDoubtful = finish(true);
    if (isGranted(reply)) onReply(reply, wasDoubtful);
    else tell(failure)("-1", reply.msg);
  };
  const fail: OnFailure = (code, message) => {
    finish(code !== NO_REPLY);
    tell(failure)(code, message);
  };
  signAjaxRequest(operation, fields, read, fail);
}
