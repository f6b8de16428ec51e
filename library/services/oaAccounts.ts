import { util } from "#framework";
import { type OaUserInfo, readOaUser, userPreference } from "../people/user.ts";
import { AjaxUtil } from "./requests.ts";
import { methodUrl } from "./servers.ts";

/** A unified user's OA accounts on the group's and the savings bank's back end, each the JSON text of a list. */
export interface OaAccountsReply {
  jt?: string;
  bank?: string;
}

export type OaAccount = OaUserInfo & { serverFlag: "jt" | "bank" };

/** Joins the accounts of both back ends, the group's first, and notes on each where it lives. */
export function dealOAInfo(reply: OaAccountsReply): OaAccount[] {
  return (["jt", "bank"] as const).flatMap((serverFlag) => {
    const accounts = util.stringToJson(reply[serverFlag]);
    return Array.isArray(accounts) ? accounts.map((account) => ({ ...account, serverFlag })) : [];
  });
}

/** Notes whether the savings bank's trial includes the user's organisation. */
export function xcGetAdress() {
  const user = readOaUser();
  if (!user) return;
  AjaxUtil.submit(methodUrl("OAXCGETADDTESSURL"), { orgId: user.orgId }, AjaxUtil.TYPE_POST, (reply) => {
    const isIncluded = util.stringToJson(reply) === "yes";
    userPreference().put(`${user.userID}_XCcurCompanyFlag`, isIncluded ? "4" : "false");
  });
}
