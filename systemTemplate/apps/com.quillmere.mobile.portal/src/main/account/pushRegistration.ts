import { util } from "#framework";
import { hasUnifiedLogin, readOaUser, readUamUser } from "#library/people/user";
import { AjaxUtil } from "#library/services/requests";
import { methodUrl } from "#library/services/servers";
import { portalConst } from "#library/services/usageLog";

/** The push service's names for the fields of the user records. */
const oaFields = {
  username: "userName",
  deptid: "deptId",
  deptname: "deptName",
  orgid: "orgId",
  orgname: "orgName",
  isleader: "isleader",
  isleaderstr: "isLeader",
  userrole: "userRole",
  userrolename: "userRoleName",
  jtyh: "jtyh",
};
const unifiedFields = {
  pracct: "userName",
  pracctid: "userID",
  empname: "empname",
  instcode: "userDeptID",
  instname: "userDeptName",
  email: "email",
};

/** What the service is told of an account; fields that its record lacks stay away. */
function describeAccount(type: "oa" | "uam", user: object, fields: Record<string, string>) {
  const record = user as Record<string, unknown>;
  const identity = Object.entries(fields).map(([name, source]) => [name, record[source]]);
  return {
    type,
    ...Object.fromEntries(identity),
    messagetoken: util.getMessageToken(),
    lastos: util.getOs(),
    lastosver: util.getSystemVersion(),
    lastver: portalConst.PORLTAL_VERSION,
    lastportal: portalConst.PORLTAL_SOURCE,
  };
}

/**
 * Registers this phone for the messages of the person's accounts, the signed-in one first. The first refusal
 * ends it; `done` runs once in any case.
 */
export function registerForMessages(done: () => void) {
  const oa = readOaUser();
  const unified = readUamUser();
  const accounts = [
    ...(oa ? [describeAccount("oa", oa, oaFields)] : []),
    ...(unified ? [describeAccount("uam", unified, unifiedFields)] : []),
  ];
  if (hasUnifiedLogin()) accounts.reverse();
  const registerNext = () => {
    const postData = accounts.shift();
    if (!postData) return done();
    AjaxUtil.submit(methodUrl("REGUSER"), { postData }, AjaxUtil.TYPE_POST, registerNext, done);
  };
  registerNext();
}
