import { util } from "#framework";
import { userPreference } from "#library/people/user";
import { AjaxUtil, type OnFailure } from "#library/services/requests";
import { methodUrl } from "#library/services/servers";

/** The ids of a person's OA accounts on the two back ends. */
export interface OaAccountIds {
  group: string[];
  bank: string[];
}

export interface OaCredentials {
  name: string;
  password: string;
  phoneNumber: string;
}

const readIds = (list: unknown) => (list ? String(list).split(",") : []);

/**
 * Asks on which back ends an OA account lives; no account at all gives two empty lists. A page that tells of
 * maintenance says nothing of the account, and is a failure.
 */
export function fetchOaAccountIds(
  credentials: OaCredentials & Record<string, unknown>,
  success: (ids: OaAccountIds) => void,
  failure: OnFailure,
) {
  const read = (text: string) => {
    const reply = util.stringToJson(text);
    if (!util.isJson(reply)) return failure();
    success({ group: readIds(reply.thisService), bank: readIds(reply.otherService) });
  };
  AjaxUtil.submit(methodUrl("OAGETADDTESSURL"), credentials, AjaxUtil.TYPE_POST, read, failure);
}

/** "1" the savings bank's back end, "2" the group's. */
export type BackEnd = "1" | "2";
/** Where the person has accounts: on one of the two back ends, or "3" on both. */
type Reach = BackEnd | "3";

function saveFlags(ids: string[], reach: Reach, backEnd: BackEnd) {
  for (const id of ids) {
    userPreference().put(`${id}_companyFlag`, reach);
    userPreference().put(`${id}_curCompanyFlag`, backEnd);
  }
}

export const saveGroupServerFlag = (ids: string[], reach: Reach) => saveFlags(ids, reach, "2");
export const saveBankServerFlag = (ids: string[], reach: Reach) => saveFlags(ids, reach, "1");

/** Keeps what the lookup says of one account; on both back ends, the savings bank's becomes the current one. */
export function saveFlagsOf(userId: string, { group, bank }: OaAccountIds) {
  const isOnBoth = group.length > 0 && bank.length > 0;
  if (group.includes(userId)) saveGroupServerFlag(group, isOnBoth ? "3" : "2");
  if (bank.includes(userId)) saveBankServerFlag(bank, isOnBoth ? "3" : "1");
}
