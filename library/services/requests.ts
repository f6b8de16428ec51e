import { log, Orv, toast, util } from "#framework";
import {
  hasUnifiedLogin,
  LOGINTYPE_OA,
  LOGINTYPE_UAM,
  readLoginType,
  readSignedInUser,
  userPreference,
} from "../people/user.ts";
import { PORTAL_APP, profile } from "../profile.ts";
import type { EndpointKind } from "./endpoints.ts";
import { kindOf, methodUrl, uamconf } from "./servers.ts";
import { renewToken } from "./serviceTokens.ts";
import { afterSigningIn, SESSION_CHANGED, SESSION_LOST, signInAgain } from "./signInAgain.ts";
import { sendTrace, startTrace, type UsageLogRecord } from "./usageLog.ts";

type OnReply = (reply: string) => void;
/** Without arguments after a lost network or session: the user has already been told. */
export type OnFailure = (code?: string, message?: string) => void;

/**
 * Form fields, or with `postData` a raw body: its `param` as a JSON text, else the record itself. Fields
 * without a value are left out.
 */
export type RequestData = Record<string, unknown> & { postData?: Record<string, unknown> | null };

const TIMEOUT = 12;

/** Every request to the group's services goes this way. What may be repeated, `endpoints.ts` says. */
export const AjaxUtil = {
  TYPE_POST: "post",
  TYPE_GET: "get",
  /** `type` is "post"; anything else sends the data as a query. The time-out counts seconds. */
  submit(
    endpoint: string,
    data: RequestData,
    type: string,
    success: OnReply,
    failure?: OnFailure,
    timeout?: number,
  ) {
    const kind = kindOf(endpoint) ?? (type === AjaxUtil.TYPE_POST ? "changes" : "reads");
    send({ endpoint, data, type, kind, success, failure, timeout });
  },
} as const;

interface Exchange {
  endpoint: string;
  data: RequestData;
  type: string;
  kind: EndpointKind;
  success: OnReply;
  failure?: OnFailure;
  timeout?: number;
  /** It has been refused before, and was sent again with what proves its sender now. */
  isSecondTry?: boolean;
}

function send(exchange: Exchange) {
  const { endpoint, data, type, kind, success, failure, timeout } = exchange;
  const place = endpoint.split("?")[0];
  log("request", `${place} ${JSON.stringify(data, withoutSecrets)}`);
  const request = new Orv.Ajax();
  request.setTimeout(timeout && timeout > 0 ? timeout : TIMEOUT);
  request.setRepeatable(kind === "reads");
  const proof = readProof(endpoint);
  addHeaders(request, proof);
  if (type === AjaxUtil.TYPE_POST) addContent(request, data);
  request.setAction(type === AjaxUtil.TYPE_POST ? endpoint : withQuery(endpoint, data));
  if (!util.isNetworkAvailable()) {
    toast("当前网络不可用");
    failure?.();
    return;
  }
  const trace = profile().hasSignInTraces ? traceOf(endpoint) : undefined;
  request.submit(
    (reply) => {
      const code = codeOf(reply);
      log("request", `${place} answered ${reply.length} characters${code ? `, code ${code}` : ""}`);
      if (trace) finishTrace(trace, refusalOf(reply) ?? "success");
      if (trace || !code || !Object.hasOwn(refusals, code)) success(reply);
      else if (kind !== "signsIn") answerRefusal(exchange, proof, code);
      else if (code === SESSION_LOST) success(reply);
      else failure?.(code, refusals[code]);
    },
    (code, message) => {
      log("request", `${place}: ${code} ${message}`);
      if (trace) finishTrace(trace, code);
      failure?.(code, message);
    },
  );
}

const SECRET = /pass|pwd|token|secret|artifact|ticket|code|answer|^(uid|param)$/i;
const LONGEST_LOGGED = 200;

/**
 * Passwords, codes, tokens and the answers to security questions stay out of the log, and so do pictures and the
 * like. A body's `param` is a text that may hold any of them.
 */
function withoutSecrets(key: string, value: unknown) {
  if (SECRET.test(key)) return undefined;
  const isLong = typeof value === "string" && value.length > LONGEST_LOGGED;
  return isLong ? `${value.length} characters` : value;
}

/** What a request shows of its sender: the service token as a header, the OA login token among its fields. */
interface Proof {
  person: unknown;
  tokenKey?: string;
  token?: string;
  login?: string;
}

function readProof(endpoint: string): Proof {
  const tokenKey = tokenKeyFor(endpoint);
  return {
    person: readSignedInUser()?.userID,
    tokenKey,
    token: tokenKey && userPreference().get(tokenKey),
    login: userPreference().get("_secret"),
  };
}

function addHeaders(request: InstanceType<typeof Orv.Ajax>, { tokenKey, token }: Proof) {
  if (tokenKey) request.addHeader("x-lqt-token", token);
  request.addHeader("Accept", "application/json");
  // The gateway knows the client by this very spelling.
  request.addHeader("ClientId", "com.qiullmere.mobile.portal");
  request.addHeader("OperationCode", "com.quillmere.apigateway.oa.oaapi.common");
  request.addHeader("portalID", PORTAL_APP);
}

/** The app store accepts only the token of a unified account, when there is one. */
function tokenKeyFor(endpoint: string): string | undefined {
  if (!profile().hasTokenByLoginType) return "x-lqt-token_1.0";
  if (hasUnifiedLogin()) return "x-lqt-UAMtoken";
  if (readLoginType() !== LOGINTYPE_OA) return undefined;
  const isStore = endpoint.includes("/app/appstore/lqt");
  return isStore && userPreference().get("x-lqt-UAMtoken") ? "x-lqt-UAMtoken" : "x-lqt-OAtoken";
}

function addContent(request: InstanceType<typeof Orv.Ajax>, { postData, ...fields }: RequestData) {
  if (postData) {
    const { param } = postData;
    request.setPostData(JSON.stringify(param && typeof param === "string" ? param : postData));
  } else {
    for (const [name, value] of Object.entries(fields)) request.add(name, value);
  }
}

function withQuery(endpoint: string, data: RequestData): string {
  const given = Object.entries(data).filter(([, value]) => value !== undefined && value !== null);
  const pairs = given.map(
    ([name, value]) => `${encodeURIComponent(name)}=${encodeURIComponent(String(value))}`,
  );
  return pairs.length > 0 ? `${endpoint}?${pairs.join("&")}` : endpoint;
}

/** The `code` of a reply that is a record with one. */
export function codeOf(reply: string): string | undefined {
  const record = util.stringToJson(reply);
  return util.isJson(record) && record.code !== undefined ? String(record.code) : undefined;
}

const NO_TOKEN = "500";
/** The gateway's own refusals. What it refuses it hasn't done, so that may be sent again. */
const refusals: Record<string, string> = {
  [SESSION_LOST]: SESSION_CHANGED,
  "403": "票据验证失败",
  [NO_TOKEN]: "令牌不能为空",
};

/** Proves the sender anew: by what has been renewed meanwhile, by a new service token, or by signing in again. */
function answerRefusal(exchange: Exchange, proof: Proof, code: string) {
  const fail = () => exchange.failure?.(code, refusals[code]);
  const repeat = (isSecondTry: boolean) => {
    // Nothing goes out in the name of somebody who has signed in meanwhile.
    if (readSignedInUser()?.userID !== proof.person) return fail();
    send({ ...exchange, data: withPresentLogin(exchange.data, proof), isSecondTry });
  };
  const endSession = () => {
    if (exchange.kind === "reads") afterSigningIn(() => repeat(false));
    else exchange.failure?.();
    signInAgain(SESSION_CHANGED);
  };
  const present = readProof(exchange.endpoint);
  const isRenewed = present.login !== proof.login || (present.token && present.token !== proof.token);
  if (isRenewed && !exchange.isSecondTry) return repeat(true);
  if (code === SESSION_LOST) return endSession();
  // With a token it's an error of the service itself.
  if (exchange.isSecondTry || (code === NO_TOKEN && proof.token)) return fail();
  renewToken((refusal) => {
    if (refusal === undefined) repeat(true);
    else if (refusal === SESSION_LOST) endSession();
    else fail();
  });
}

function withPresentLogin(data: RequestData, { login }: Proof): RequestData {
  const present = userPreference().get("_secret");
  const fields = Object.entries(data).map(([name, value]) => [name, value === login ? present : value]);
  return login ? Object.fromEntries(fields) : data;
}

/** The sign-in requests, whose outcome the statistics service is told; pages read all their replies themselves. */
function traceOf(endpoint: string): UsageLogRecord | undefined {
  const unified = uamconf();
  if (endpoint === methodUrl("TARNOA_POST_CHECKLOGIN")) return startTrace(LOGINTYPE_OA, "登录OA");
  if (endpoint === methodUrl("TARNOA_POST_VERIFYCODE")) return startTrace(LOGINTYPE_OA, "短信验证码");
  if (endpoint === unified.LOGIN) return startTrace(LOGINTYPE_UAM, "登录统一认证");
  if (endpoint === unified.GETRANDOMCODE) return startTrace(LOGINTYPE_UAM, "统一认证短信验证码");
  return undefined;
}

const accepted = ["SUCCESS", "0000"];

/** Each sign-in service has a field of its own for its outcome. */
function refusalOf(reply: string): string | undefined {
  const record = util.stringToJson(reply);
  if (!util.isJson(record)) return undefined;
  const outcome = record.authMessage || record.resultCode || record.code;
  return outcome && !accepted.includes(String(outcome)) ? String(outcome) : undefined;
}

function finishTrace(trace: UsageLogRecord, code: string) {
  sendTrace({ ...trace, info: "param:", code });
}

/** The code of a request that got no answer. */
export const NO_REPLY = "0";

/** Most pages tell a service that doesn't answer from a request that has failed. */
export const failureWords = (code: string | undefined, words: string) =>
  code === NO_REPLY || code === "403" ? "请求超时" : words;

export const isEmptyObject = (record: object) => Object.keys(record).length === 0;

/** Decodes names that a service sends as escapes such as "\u5f20". */
export const hexToDec = (text: string) =>
  text
    .replaceAll("\\", "%")
    .replace(/%u([0-9a-f]{4})|%([0-9a-f]{2})/gi, (_, unit, byte) =>
      String.fromCharCode(Number.parseInt(unit ?? byte, 16)),
    );
