import { alert, toast } from "../core/basics.ts";
import { page, perPage } from "../core/context.ts";
import { stringToJson } from "../core/json.ts";
import { Ajax, type OnFailure, type OnReply } from "./ajax.ts";
import { getCurrentAppId, setCurrentAppId } from "./portal.ts";
import { Preferences } from "./preferences.ts";

/** The credentials of the last sign-in with password and SMS code; they renew a session that has lapsed. */
export interface UamLoginCache {
  pracct: string;
  password: string;
  randomCode: string;
}

type Answer = (reply: string) => unknown;

/** The service names its code and its words in three ways. */
const plain = { code: "code", words: "desc" };
const result = { code: "resultCode", words: "resultDesc" };
const response = { code: "rspCode", words: "rspDesc" };

const SUCCESS = "0000";
const LAPSED = "8007";
const BAD_ID = { resultCode: "8017", resultDesc: "系统参数不正确" };

const PORTAL = "com.quillmere.mobile.portal";
/** The number by which the service knows this client. */
const THIS_SYSTEM = 10010;
const NO_SESSION = " ";
/** In seconds: somebody waits for most of these answers. */
const TIMEOUT = 12;

const caches = () => Preferences.open("talvexon_uamCache")!;
const addresses = () => Preferences.open("talvexon_uamIfUrl")!;
const endSession = () => void caches().put("uid", NO_SESSION);

const isSystemId = (id: unknown) => /^\d{5}$/.test(String(id));

interface Operation {
  endpoint: string;
  names: { code: string; words: string };
  fields: Record<string, unknown>;
  /** The kept session id goes out when the caller gives none. */
  uID?: string;
  endsSession?: boolean;
  isWithoutRenewal?: boolean;
  /** Nobody has asked for it, so the user hears nothing of it and stays where they are. */
  isQuiet?: boolean;
}

const ending: Operation = {
  endpoint: "LOGOUT",
  names: plain,
  fields: { srcSysID: THIS_SYSTEM },
  endsSession: true,
  isWithoutRenewal: true,
};

/** Whether the person has signed out since they had this session: then they don't get another one. */
const isOver = (uID?: string) => uID !== NO_SESSION && uam.getUidCache() === NO_SESSION;

/** Sends a request and answers the caller once; a lapsed session is renewed once in between. */
function send(operation: Operation, onSuccess?: Answer, onFailure?: Answer) {
  const { names, endsSession, isWithoutRenewal, isQuiet } = operation;
  const uID = operation.uID || uam.getUidCache();
  const failTransport: OnFailure = (code, message) => {
    if (endsSession) endSession();
    if (!isQuiet) alert(`${code}:${message}`);
    onFailure?.(JSON.stringify({ [names.code]: code, [names.words]: message }));
  };
  const judge = (reply: string) => {
    if (endsSession) endSession();
    const code = stringToJson(reply)?.[names.code];
    if (code === SUCCESS) return onSuccess?.(reply);
    if (code !== LAPSED || isWithoutRenewal || isOver(uID)) return onFailure?.(reply);
    const repeated = { ...operation, uID: undefined, isWithoutRenewal: true };
    const repeat = () => send(repeated, onSuccess, onFailure);
    const refuse = () => (isQuiet || isOver(uID) ? onFailure?.(reply) : uam.reLogin());
    renew(repeat, failTransport, refuse);
  };
  post(operation.endpoint, { uID, ...operation.fields }, judge, failTransport);
}

/** The operations that change nothing. */
const reading = ["GETTOKEN", "GETBINDINFO"];

function post(endpoint: string, fields: Record<string, unknown>, onReply: OnReply, onFailure: OnFailure) {
  const request = new Ajax();
  request.setAction(uam.getIfUrl(endpoint));
  request.setTimeout(TIMEOUT);
  request.setRepeatable(reading.includes(endpoint));
  request.addHeader("Accept", "application/json");
  for (const [name, value] of Object.entries(fields)) request.add(name, value);
  request.submit(onReply, onFailure);
}

interface Renewal {
  onSuccess: () => unknown;
  onTransportFailure: OnFailure;
  onRefusal: () => unknown;
}

const renewals = perPage(() => ({ waiting: [] as Renewal[] }));

/** Signs in again with the kept credentials, once for all requests that were refused together. */
function renew(onSuccess: () => unknown, onTransportFailure: OnFailure, onRefusal: () => unknown) {
  const { pracct, password } = uam.getLoginInfoCache() ?? {};
  if (!pracct || !password) return onRefusal();
  const { waiting } = renewals();
  waiting.push({ onSuccess, onTransportFailure, onRefusal });
  if (waiting.length > 1) return;
  const former = uam.getUidCache();
  const judge = (reply: string) => {
    const { code, primaryInfo } = stringToJson(reply) || {};
    const isRenewed = code === SUCCESS && !isOver(former) && uam.setUidCache(primaryInfo?.uid);
    const outcome = isRenewed ? "onSuccess" : "onRefusal";
    for (const renewal of waiting.splice(0)) renewal[outcome]();
  };
  const fail: OnFailure = (code, message) => {
    for (const renewal of waiting.splice(0)) renewal.onTransportFailure(code, message);
  };
  post("BIOAUTH", { userName: pracct, passwd: password }, judge, fail);
}

/** The client of the group's unified authentication. Its replies hold tickets, so none is ever logged. */
export const uam = {
  init() {
    endSession();
    caches().put("loginInfo", {});
  },
  setIfUrl(table: Record<string, string>) {
    const store = addresses();
    for (const [key, url] of Object.entries(table)) store.put(key, url);
  },
  getIfUrl: (key: string): string => addresses().get(key),

  setLoginInfoCache(pracct: string, password: string, randomCode: string): boolean {
    if (!pracct || !password || !randomCode) return false;
    return caches().put("loginInfo", { pracct, password, randomCode } satisfies UamLoginCache);
  },
  getLoginInfoCache: (): Partial<UamLoginCache> | undefined => caches().get("loginInfo"),
  setUidCache: (uid?: string): boolean => Boolean(uid) && caches().put("uid", uid),
  getUidCache: (): string | undefined => caches().get("uid"),

  /** A ticket for this client, or for the system of that id. */
  getToken(onSuccess?: Answer, onFailure?: Answer, uid?: string, sysId?: string | number) {
    const fields = { srcSysID: sysId || THIS_SYSTEM };
    send({ endpoint: "GETTOKEN", names: plain, fields, uID: uid }, onSuccess, onFailure);
  },
  /** A ticket for what the user hasn't asked for: it fails without a word, and never leads to the sign-in page. */
  getTokenQuietly(onSuccess: Answer, onFailure?: Answer) {
    const fields = { srcSysID: THIS_SYSTEM };
    send({ endpoint: "GETTOKEN", names: plain, fields, isQuiet: true }, onSuccess, onFailure);
  },
  getBindInfo(appId: string | number, onSuccess?: Answer, onFailure?: Answer) {
    if (!isSystemId(appId)) return void onFailure?.(JSON.stringify(BAD_ID));
    send({ endpoint: "GETBINDINFO", names: result, fields: { appId } }, onSuccess, onFailure);
  },
  bindOA(oaUserId: string, oaUserName: string, onSuccess?: Answer, onFailure?: Answer) {
    const fields = { slacctId: oaUserId, slacctName: oaUserName };
    send({ endpoint: "BINDOA", names: result, fields, endsSession: true }, onSuccess, onFailure);
  },
  bindSlvSys(sysId: string, name: string, password: string, onSuccess?: Answer, onFailure?: Answer) {
    const fields = { slacctName: name, slacctPwd: password, srcSysID: sysId };
    send({ endpoint: "BINDSLVSYS", names: response, fields }, onSuccess, onFailure);
  },
  logout(onSuccess?: Answer, onFailure?: Answer, sysId?: string | number) {
    send({ ...ending, fields: { srcSysID: sysId || THIS_SYSTEM } }, onSuccess, onFailure);
  },
  /** For users who are on the sign-in page already: what comes of it is nothing to them. */
  logoutQuietly() {
    send({ ...ending, isQuiet: true });
    // Answers that are still on their way find it ended already, and renew nothing.
    endSession();
  },

  /** Opens the portal's page that binds an account of another system; it returns to the present app. */
  goToBindPage(sysId: string | number): boolean {
    if (!isSystemId(sysId)) return false;
    const appId = getCurrentAppId();
    setCurrentAppId(PORTAL);
    page.goTo("/uam/bindSlvSysPage.html", { appId, sysId }, false, false);
    return true;
  },
  /** Renews the session silently, or sends the user to sign in. */
  reconnect(onSuccess?: () => unknown) {
    renew(
      () => onSuccess?.(),
      (code, message) => alert(`${code}:${message}`),
      uam.reLogin,
    );
  },
  reLogin() {
    toast("会话超时，请重新登录");
    setCurrentAppId(PORTAL);
    page.goTo("/loginSSO.html", undefined, false, true);
  },
};
