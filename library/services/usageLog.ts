import { Orv, perPage } from "#framework";
import { LOGINTYPE_OA, LOGINTYPE_UAM, readOaUser, readUamUser } from "../people/user.ts";
import { PORTAL_APP } from "../profile.ts";
import { methodUrl } from "./servers.ts";

/** The portal's release, as the services know it. */
export const portalConst = {
  PORLTAL_SOURCE: "enterprise",
  PORLTAL_VERSION: "3.1.11",
  PORLTAL_ID: PORTAL_APP,
  /** Under which hot patches are looked up. */
  PORLTAL_HOYPATCHID: PORTAL_APP,
} as const;

/** What the statistics service is told of a sign-in, a sign-out or an update; every value is a text. */
export interface UsageLogRecord {
  currentLoginType?: string;
  type?: string;
  action?: string;
  code?: string;
  info?: string;
  [identity: string]: string | undefined;
}

/** The statistics service's names for the fields of the user records. */
const oaFields = {
  username: "userName",
  userid: "userID",
  deptid: "deptId",
  deptname: "deptName",
  orgid: "orgId",
  orgname: "orgName",
};
const unifiedFields = {
  pracctid: "userID",
  pracct: "userName",
  empcode: "empcode",
  empname: "empname",
  instcode: "userDeptID",
  instname: "userDeptName",
};

/** The identity that is stored at this moment, under the names of the login type. */
export function identityOf(loginType?: string): Record<string, string> {
  const isUnified = loginType === LOGINTYPE_UAM;
  const user = isUnified ? readUamUser() : loginType === LOGINTYPE_OA ? readOaUser() : undefined;
  if (!user?.userID) return {};
  const record: Record<string, unknown> = { ...user };
  const fields = Object.entries(isUnified ? unifiedFields : oaFields);
  return Object.fromEntries(fields.map(([name, source]) => [name, String(record[source] ?? "")]));
}

const release = `{curVer:${portalConst.PORLTAL_SOURCE}:${portalConst.PORLTAL_VERSION}}`;

/** Each request keeps a trace of its own, so that two under way at once don't mix. */
export const startTrace = (loginType: string, action: string): UsageLogRecord => ({
  currentLoginType: loginType,
  ...identityOf(loginType),
  action,
  type: release,
});

/** Without a known person or login type nothing is sent. */
export function sendTrace(trace: UsageLogRecord) {
  const { currentLoginType, userid, pracctid } = trace;
  if (!userid && !pracctid) return;
  const statistics = () => new Orv.QuillmereSAS();
  if (currentLoginType === LOGINTYPE_OA) statistics().postTraceEvent(methodUrl("INSERTOALOG"), trace);
  if (currentLoginType === LOGINTYPE_UAM) statistics().postTraceEvent(methodUrl("INSERTUAMLOG"), trace);
}

const current = perPage((): { trace: UsageLogRecord } => ({ trace: {} }));

const set = (field: string) => (text: string) => {
  current().trace[field] = text;
};

/** Builds a usage trace step by step: `setData` starts it, `log` sends it. */
export const LogUtil = {
  setData(record: UsageLogRecord) {
    current().trace = { ...record, ...identityOf(record.currentLoginType) };
  },
  setEmpcode: set("empcode"),
  setUserid: set("userid"),
  setUsername: set("username"),
  setType: set("type"),
  setAction: set("action"),
  setCode: set("code"),
  setInfo: set("info"),
  log: () => sendTrace(current().trace),
};
