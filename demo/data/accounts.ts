/** A person who can sign in. All share one first password and one SMS code. */
export interface Account {
  /** The sign-in name. */
  name: string;
  phone: string;
  /** The ids of the person's OA accounts; each is a colleague of the address books. */
  oa: string[];
  unified?: UnifiedAccount;
  /** Documents with commercial secrets wait for this person, too. */
  handlesSecrets?: boolean;
  /** Further fields of the OA user record that give rights on the workbench. */
  oaRights?: { appViewSupervision?: string; SecretaryLeaderId?: string; notionOrder?: string };
}

export interface UnifiedAccount {
  /** The id of the person's session with the unified-authentication service. */
  uid: string;
  id: string;
  personName: string;
  /** False until the person has chosen a password, a question and a picture of their own. */
  activated: boolean;
}

export const firstPassword = "Demo#2024";
export const smsCode = "123456";

const unified = (uid: string, id: string, personName: string, activated = true): UnifiedAccount => ({
  uid,
  id,
  personName,
  activated,
});

export const accounts: Account[] = [
  { name: "oa01", phone: "13800000001", oa: ["1001"] },
  { name: "uam01", phone: "13800000002", oa: ["1002"], unified: unified("u2", "2002", "李娜") },
  {
    name: "oa02",
    phone: "13800000003",
    oa: ["1003"],
    oaRights: { SecretaryLeaderId: "1101", notionOrder: "3" },
  },
  {
    name: "oa03",
    phone: "13800000004",
    oa: ["1004", "5004"],
    handlesSecrets: true,
    oaRights: { appViewSupervision: "1" },
  },
  { name: "oa04", phone: "13800000005", oa: ["1005"] },
  { name: "oa05", phone: "13800000006", oa: ["1006"] },
  { name: "uam02", phone: "13800000006", oa: [], unified: unified("u6", "2006", "赵磊") },
  { name: "uam03", phone: "13800000007", oa: [], unified: unified("u7", "2007", "孙悦", false) },
];
