import { Orv, perPage, util } from "#framework";
import {
  hasUnifiedLogin,
  readCompanyFlag,
  readOaUser,
  readUamUser,
  type UamUserInfo,
  userPreference,
} from "../people/user.ts";
import { AjaxUtil } from "./requests.ts";
import { methodUrl } from "./servers.ts";
import { SESSION_LOST } from "./signInAgain.ts";

type Action = () => void;
/** Hears why there is no new token; the code and the message may be missing. */
type OnRefusal = (code?: string, message?: string) => void;

const TOKEN = "x-lqt-token_1.0";
const TOKEN_COPIES = ["x-lqt-UAMtoken", "x-lqt-OAtoken"];
/** Whose sign-in the tokens and the unified account came from. */
const OWNER = "serviceTokenOwner";

const NO_REASON = "-1";
/** The unified session has ended, and couldn't be renewed. */
const LAPSED = "8007";

const store = (key: string, value: unknown) => void userPreference().put(key, value);

/** In seconds: a sign-in goes on without a token, but a request that was refused can't. */
const SIGN_IN_PATIENCE = 3;
const RENEWAL_PATIENCE = 12;

/** What the token service takes for a service token: an OA login token, a unified ticket or both. */
interface Exchange {
  token: string;
  serverFlag: string;
  artifact: string;
}

export function getlqttoken(exchange: Exchange, ok: Action, fail: OnRefusal, seconds = SIGN_IN_PATIENCE) {
  const refuse: OnRefusal = (code, message) => {
    for (const key of [TOKEN, ...TOKEN_COPIES]) store(key, "");
    fail(code, message);
  };
  const judge = (text: string) => {
    const reply = util.stringToJson(text);
    if (reply?.result) {
      for (const key of [TOKEN, ...TOKEN_COPIES]) store(key, reply.result);
      store(OWNER, readOwner());
      return ok();
    }
    refuse(reply?.code === undefined ? undefined : String(reply.code), reply?.msg);
  };
  const data = { ...exchange, srcSysID: "10010" };
  AjaxUtil.submit(methodUrl("SAFETOKENURL"), data, AjaxUtil.TYPE_POST, judge, refuse, seconds);
}

const readOwner = () => readOaUser()?.userID ?? readUamUser()?.userID ?? "";

const serverFlags: Record<string, string> = { "1": "bank", "2": "jt" };

function exchangeWith(artifact: string, ok: Action, fail: OnRefusal, seconds?: number) {
  const isOaUser = readOaUser() !== undefined;
  const token = isOaUser ? (userPreference().get("_secret") ?? "") : "";
  const serverFlag = isOaUser ? (serverFlags[readCompanyFlag() ?? ""] ?? "") : "";
  getlqttoken({ token, serverFlag, artifact }, ok, fail, seconds);
}

/** Renews the service token for all accounts that are signed in. Without `fail`, `ok` runs in any case. */
export function gettoken(ok: OnRefusal, fail: OnRefusal = ok, seconds?: number) {
  if (!readUamUser()) return getOATokenOnly(ok, fail, seconds);
  Orv.uam.getTokenQuietly(
    (reply) => exchangeWith(util.stringToJson(reply).artifact, () => ok(), fail, seconds),
    (reply) => {
      const { code, desc } = util.stringToJson(reply) || {};
      fail(code, desc);
    },
  );
}

/** Renews the service token with the OA sign-in alone. */
export function getOATokenOnly(ok: OnRefusal, fail: OnRefusal = ok, seconds?: number) {
  exchangeWith("", () => ok(), fail, seconds);
}

/** The requests that wait for a new service token. */
const renewals = perPage(() => ({ waiting: [] as OnRefusal[] }));

/** One new service token for all requests that were refused together; `done` hears why there is none. */
export function renewToken(done: (refusal?: string) => void) {
  const { waiting } = renewals();
  waiting.push(done);
  if (waiting.length > 1) return;
  const end: OnRefusal = (refusal) => {
    for (const hear of waiting.splice(0)) hear(refusal);
  };
  const fail: OnRefusal = (refusal = NO_REASON) => end(refusal);
  gettoken(
    () => end(),
    (refusal) => {
      if (hasUnifiedLogin()) fail(refusal === LAPSED ? SESSION_LOST : refusal);
      // The unified account that goes with an OA account may have no session left.
      else if (readUamUser()) getOATokenOnly(() => end(), fail, RENEWAL_PATIENCE);
      else fail(refusal);
    },
    RENEWAL_PATIENCE,
  );
}

/**
 * After an OA sign-in: gets the service token and looks up the unified account that goes with the OA account.
 * `done` runs once, whatever comes of it, when everything has been stored, and hears why there is no token.
 */
export function getUAMInfo(done: OnRefusal) {
  const user = readOaUser();
  if (hasUnifiedLogin() || !user) return done();
  if (userPreference().get(OWNER) !== user.userID) forgetTokens();
  getOATokenOnly(() => fetchUnifiedAccount(() => done()), done);
}

function fetchUnifiedAccount(done: Action) {
  const request = new Orv.Ajax();
  request.setTimeout(5);
  request.addHeader("Accept", "application/json");
  const token = encodeURIComponent(userPreference().get(TOKEN));
  request.setAction(`${methodUrl("getOaByPracctURL")}?token=${token}`);
  request.submit((text) => {
    const account = util.stringToJson(text)?.primaryInfo;
    store("uamuserinfo", account ? JSON.stringify(toUamUser(account)) : "");
    if (!account) return done();
    Orv.uam.setUidCache(account.uid);
    gettoken(() => done());
  }, done);
}

/** The record of a unified account, from what the unified authentication tells of it. */
export const toUamUser = (account: Record<string, string>): UamUserInfo => ({
  userID: account.pracctId,
  userDeptID: account.instCode,
  userName: account.pracct || account.empName,
  userDeptName: account.instName || "",
  userPhone: account.mobile || "",
  pid: account.id || "",
  empcode: account.empCode,
  empname: account.empName,
  email: account.email || "",
});

function forgetTokens() {
  for (const key of [TOKEN, ...TOKEN_COPIES, OWNER, "uamuserinfo"]) store(key, "");
  Orv.uam.init();
}

/** Ends what is stored of the person who was signed in; call it before another person's records are stored. */
export function forgetFormerUser() {
  forgetTokens();
  const credentials = ["_secret", "password", "ges_open_pwd", "verifyCode"];
  /** For whom they have read the intranet, and what. */
  const traces = ["intranetUserInfo", "reportedViews"];
  for (const key of ["userinfo", "currentLoginType", ...credentials, ...traces]) store(key, "");
}
