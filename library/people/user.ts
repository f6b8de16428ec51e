import { Orv, perPage, util } from "#framework";

export const LOGINTYPE_OA = "OA";
export const LOGINTYPE_UAM = "UAM";

/** Who signed in with an OA account, as the OA service tells it. */
export interface OaUserInfo {
  userID: string;
  userId?: string;
  /** The sign-in name. */
  userName: string;
  /** The name that others see. */
  userNm?: string;
  userPhone?: string;
  deptId?: string;
  deptName?: string;
  userDeptID?: string;
  userDeptName?: string;
  orgId?: string;
  orgName?: string;
  unitDeptId?: string;
  /** With "3" the user can see the department leaders' opinions by themselves. */
  notionOrder?: string;
  userRole?: string;
  /** Whether the user handles commercial secrets. */
  isSM?: boolean;
  /** The leader whose documents this secretary sees. */
  SecretaryLeaderId?: string;
  phoneBookShow?: string;
  [field: string]: unknown;
}

/** Who signed in with a unified account, or the unified account of an OA user. */
export interface UamUserInfo {
  userID: string;
  userName: string;
  userDeptID?: string;
  userDeptName?: string;
  userPhone?: string;
  pid?: string;
  empcode?: string;
  empname?: string;
  email?: string;
  /** "1" when no OA account goes with it. */
  onlyUam?: string;
  isBank?: string;
}

/** The store that both apps share: the login context, the user records and each user's switches. */
export const userPreference = perPage(() => {
  const store = new Orv.Preferences();
  store.open("userpre");
  return store;
});

/** These read the store at each call, so a page that stays open sees a new sign-in. */
export const readOaUser = () => readRecord<OaUserInfo>("userinfo");
export const readUamUser = () => readRecord<UamUserInfo>("uamuserinfo");

function readRecord<User extends object>(key: string): User | undefined {
  const record = util.stringToJson(userPreference().get(key));
  return util.isJson(record) ? (record as User) : undefined;
}

/** "OA", "UAM" or nothing before the first sign-in. */
export const readLoginType = (): string | undefined => userPreference().get("currentLoginType") || undefined;

export const hasUnifiedLogin = () => readLoginType() === LOGINTYPE_UAM;

/** The signed-in account's record, by login type. */
export const readSignedInUser = (): OaUserInfo | UamUserInfo | undefined =>
  hasUnifiedLogin() ? readUamUser() : readOaUser();

/** Where the OA account lives: "1" on the savings bank's back end, "2" on the group's. */
export function readCompanyFlag(): string | undefined {
  const user = readOaUser();
  return user && userPreference().get(`${user.userID}_curCompanyFlag`);
}

/** The two fields by which the OA service knows its user: its lists ask for them, beside the gateway's token. */
export const readLoginFields = () => ({ token: userPreference().get("_secret"), encryption: "1" });

/** The ways to sign in without typing that each user can choose. */
export type SignInSwitch = "noLoginSwitch" | "fingerprintSwitch" | "faceRecognitionSwitch";

export const isSwitchedOn = (userId: unknown, name: SignInSwitch) =>
  userPreference().get(`${userId}_${name}`) === "on";

/** At most one of them is on: turning one on turns the others off. */
export function setSwitch(userId: unknown, name: SignInSwitch, isOn: boolean) {
  const names = ["noLoginSwitch", "fingerprintSwitch", "faceRecognitionSwitch"] satisfies SignInSwitch[];
  for (const other of isOn ? names : []) userPreference().put(`${userId}_${other}`, "off");
  userPreference().put(`${userId}_${name}`, isOn ? "on" : "off");
}
