import { log, Orv, toast, util } from "#framework";
import { PORTAL_APP, profile } from "./profile.ts";
import { methodUrl, uamconf } from "./servers.ts";
import { SESSION_CHANGED, signInAgain } from "./signInAgain.ts";
import { sendTrace, startTrace, type UsageLogRecord } from "./usageLog.ts";
import { hasUnifiedLogin, LOGINTYPE_OA, LOGINTYPE_UAM, readLoginType, userPreference } from "./user.ts";

type OnReply = (reply: string) => void;
/** Without arguments after a lost network or session: the user has already been told. */
export type OnFailure = (code?: string, message?: string) => void;

/**
 * Form fields, or with `postData` a raw body: its `param` as a JSON text, else the record itself. Fields
 * without a value are left out.
 */
export type RequestData = Record<string, unknown> & { postData?: Record<string, unknown> | null };

const TIMEOUT = 12;

/** Every request to the group's services goes this way. */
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
    send(endpoint, data, type, { success, failure, timeout });
  },
  /** For what must not happen twice, such as handing a document on: it isn't repeated after a time-out. */
  submitOnce(endpoint: string, data: RequestData, success: OnReply, failure?: OnFailure, timeout?: number) {
    send(endpoint, data, AjaxUtil.TYPE_POST, { success, failure, timeout, isRepeatable: false });
  },
} as const;

interface Handling {
  success: OnReply;
  failure?: OnFailure;
  timeout?: number;
  isRepeatable?: boolean;
}

function send(endpoint: string, data: RequestData, type: string, handling: Handling) {
  const place = endpoint.split("?")[0];
  log("request", `${place} ${JSON.stringify(data, withoutSecrets)}`);
  const request = new Orv.Ajax();
  const { success, failure, timeout, isRepeatable = true } = handling;
  request.setTimeout(timeout && timeout > 0 ? timeout : TIMEOUT);
  request.setRepeatable(isRepeatable);
  addHeaders(request, endpoint);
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
      if (trace || !isRefused(code, failure)) success(reply);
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

function addHeaders(request: InstanceType<typeof Orv.Ajax>, endpoint: string) {
  const key = tokenKeyFor(endpoint);
  if (key) request.addHeader("x-lqt-token", userPreference().get(key));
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
function codeOf(reply: string): string | undefined {
  const record = util.stringToJson(reply);
  return util.isJson(record) && record.code !== undefined ? String(record.code) : undefined;
}

/** The gateway's own refusals, which pages hear as failures. */
const refusals: Record<string, string> = { "403": "票据验证失败", "500": "令牌不能为空" };

function isRefused(code: string | undefined, failure?: OnFailure): boolean {
  if (code === "9999" && profile().hasSessionCheck) {
    failure?.();
    signInAgain(SESSION_CHANGED);
    return true;
  }
  if (!code || !(code in refusals)) return false;
  failure?.(code, refusals[code]);
  return true;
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

/** Most pages tell a service that doesn't answer from a request that has failed. */
export const failureWords = (code: string | undefined, words: string) =>
  code === "0" || code === "403" ? "请求超时" : words;

export const isEmptyObject = (record: object) => Object.keys(record).length === 0;

/** Decodes names that a service sends as escapes such as "\u5f20". */
export const hexToDec = (text: string) =>
  text
    .replaceAll("\\", "%")
    .replace(/%u([0-9a-f]{4})|%([0-9a-f]{2})/gi, (_, unit, byte) =>
      String.fromCharCode(Number.parseInt(unit ?? byte, 16)),
    );
