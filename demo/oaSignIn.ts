/*
 * Signs people in to one OA server, either by name, password, phone and message code, or by the
 * ticket of a unified user. Both ways end in memory.oaSessions, where the client's own token leads
 * to the account. A user with several departments gets a list first and signs in with a second
 * request; a unified user with several OA users gets a session without a user, which
 * confirmAccount completes. The order of registration matters, because each service.use covers
 * only the routes after it.
 */
import { type Context, Hono } from "hono";
import { type Account, accounts, smsCode } from "./data/accounts.ts";
import { companyOf, departmentOf, type OaServer, unitOf } from "./data/departments.ts";
import { type Colleague, colleagueOf, serverOf } from "./data/people.ts";
import { requireClientHeaders, requireServiceToken, type SenderEnv } from "./gateway.ts";
import type { Memory } from "./memory.ts";
import { answerInstead, readFields, requireFields } from "./requests.ts";
import { openOaSession, requireOaUser, sessionChanged, useTicket } from "./sessions.ts";
import { isCodeValid, sendCode } from "./sms.ts";

/** The sign-in operations of one OA back end; they need no service token yet. */
export function oaSignIn(memory: Memory, server: OaServer) {
  const service = new Hono<SenderEnv>();
  // The one request that the client sends without its headers.
  service.post("/login!checkLoginByArtifactByUserId.action", (c) => confirmAccount(c, memory));
  service.use(requireClientHeaders);
  service.post("/login!getAddress.action", async (c) => {
    const sent = await requireFields(c, "name", "password", "phoneNumber");
    const account = findAccount(memory, sent.name, sent.password, sent.phoneNumber);
    // An account that was not found has no users, so both lists become empty text instead of an
    // error.
    const idsOn = (wanted: OaServer) => oaUsersOf(account, wanted).map((user) => user.id);
    return c.json({ thisService: idsOn("jt").join(","), otherService: idsOn("bank").join(",") });
  });
  service.post("/login!getMessageCode.action", async (c) => {
    const sent = await requireFields(c, "name", "password", "phoneNumber");
    const [user] = oaUsersOf(findAccount(memory, sent.name, sent.password, sent.phoneNumber), server);
    if (!user) return c.json({ authMessage: "ERROR001" });
    // findAccount has matched this number with the account's phone, so the later check of
    // isCodeValid against account.phone concerns the same number.
    sendCode(memory, sent.phoneNumber, "澄岭OA");
    return c.json({ authMessage: "SUCCESS", orgId: companyOf(user.departments[0]!).id });
  });
  service.post("/login!checkLogin.action", (c) => checkLogin(c, memory, server));
  service.post("/login!getUserMessage.action", (c) => signInToDepartment(c, memory, server));
  service.post("/login!checkLoginByArtifactNew.action", (c) => findByTicket(c, memory));
  // The routes in addSignedIn read c.var.sender, so they have to be registered after this check.
  service.use(requireServiceToken(memory));
  addSignedIn(service, memory, server);
  return service;
}

/** What the portal asks of the same family once somebody is signed in. */
function addSignedIn(service: Hono<SenderEnv>, memory: Memory, server: OaServer) {
  service.get("/login!getSmMessage.action", async (c) => {
    requireOaUser(memory, (await requireFields(c, "token", "encryption", "deptId")).token, server);
    return c.json({ isSM: c.var.sender.handlesSecrets === true });
  });
  service.post("/login!getUserMessageByUserId.action", async (c) => {
    const sent = await requireFields(c, "userId", "deptId");
    // The search covers only the sender's own users on this server. Somebody else's id, or a
    // department the user does not belong to, gets an empty record.
    const user = oaUsersOf(c.var.sender, server).find((known) => known.id === sent.userId);
    return c.json(user?.departments.includes(sent.deptId) ? userRecord(user, sent.deptId) : {});
  });
  service.post("/login!logout.action", async (c) => {
    const session = memory.oaSessions.get((await requireFields(c, "token", "encryption")).token);
    // The session is marked and not deleted; confirmAccount then treats its token as belonging to
    // nobody. An unknown token still gets "0000".
    if (session) session.replaced = true;
    return c.json({ code: "0000" });
  });
  service.post("/login!checkLoginCode.action", async (c) => {
    const sent = await requireFields(c, "userId", "deptId", "codeId");
    if (!c.var.sender.oa.includes(sent.userId)) return c.text("004");
    // Deleting tells whether the code was there, so each code works once: the first use gives
    // "001", a repeat "003". A foreign userId was answered with "004" before this and leaves the
    // code in place.
    return c.text(memory.desktopCodes.delete(sent.codeId) ? "001" : "003");
  });
}

async function checkLogin(c: Context, memory: Memory, server: OaServer) {
  const sent = await requireFields(c, "name", "password", "phoneNumber", "messageCode");
  const { account, user } = checkCredentials(memory, server, sent.name, sent);
  // No session is opened yet. The client has to come back through signInToDepartment with one of
  // the listed ids and the same credentials.
  if (user.departments.length > 1) return c.json({ isMoreDept: "true", ...departmentLists(user) });
  await openSession(c, memory, account, user);
  return c.json(userRecord(user));
}

/** The second half of a sign-in to an account with several departments. */
async function signInToDepartment(c: Context, memory: Memory, server: OaServer) {
  const sent = await requireFields(c, "userName", "password", "phoneNumber", "authCode", "deptId");
  // This request calls the message code authCode; it is renamed so that both sign-ins share
  // checkCredentials.
  const credentials = { ...sent, messageCode: sent.authCode };
  const { account, user } = checkCredentials(memory, server, sent.userName, credentials);
  // This comes before openSession, so a department that is not the user's leaves no session
  // behind.
  if (!user.departments.includes(sent.deptId)) return c.json({ authMessage: "ERROR004" });
  await openSession(c, memory, account, user);
  return c.json(userRecord(user, sent.deptId));
}

interface Credentials {
  password: string;
  phoneNumber: string;
  messageCode: string;
}

/**
 * Checks in a fixed order, and the first failure decides the reply: no matching account or no user
 * on this server, then a wrong code, then a code that is no longer valid. The bare calls rely on
 * answerInstead not returning; otherwise a wrong code would fall through to the result. Of several
 * users on the server, the first is taken.
 */
function checkCredentials(memory: Memory, server: OaServer, name: string, sent: Credentials) {
  const account = findAccount(memory, name, sent.password, sent.phoneNumber);
  const [user] = oaUsersOf(account, server);
  if (!account || !user) return answerInstead({ authMessage: "ERROR001" });
  if (sent.messageCode !== smsCode) answerInstead({ authMessage: "ERROR003" });
  if (!isCodeValid(memory, account.phone)) answerInstead({ authMessage: "ERROR002" });
  return { account, user };
}

/** Binding checks the credentials alone; it brings no token and opens no session. */
async function openSession(c: Context, memory: Memory, account: Account, user: Colleague) {
  const { token } = await readFields(c, "token");
  if (!token) return;
  // These two fields are demanded only together with a token, so binding can leave them out.
  await requireFields(c, "encryption", "type");
  openOaSession(memory, token, account, user.id);
}

/** The OA accounts of a unified user. With several, the session opens when the user has chosen one. */
async function findByTicket(c: Context, memory: Memory) {
  const sent = await requireFields(c, "artifact", "token", "encryption", "type");
  const account = useTicket(memory, sent.artifact);
  if (!account) return answerInstead(sessionChanged, "unknown or used ticket");
  // A unified user may have users on both servers, so both are asked whichever server got the
  // request.
  const users = [...oaUsersOf(account, "jt"), ...oaUsersOf(account, "bank")];
  // With exactly one user the session is complete at once. With none or several, it holds the
  // account alone under the client's token.
  if (users.length === 1) openOaSession(memory, sent.token, account, users[0]!.id);
  else memory.oaSessions.set(sent.token, { account, replaced: false });
  return c.json(accountLists(users));
}

async function confirmAccount(c: Context, memory: Memory) {
  const sent = await requireFields(c, "userId", "token", "userDeptID", "serverFlag");
  const session = memory.oaSessions.get(sent.token);
  // An unknown token and a replaced session both leave the account undefined, which ends in two
  // empty lists.
  const account = session?.replaced ? undefined : session?.account;
  // The flag is cast without a check; a value that names neither server matches no user and gets
  // the same empty reply.
  const user = oaUsersOf(account, sent.serverFlag as OaServer).find((known) => known.id === sent.userId);
  if (!account || !user) return c.json({ jt: "", bank: "" });
  openOaSession(memory, sent.token, account, user.id);
  return c.json(accountLists([user]));
}

/**
 * Name, phone and password must all match. The password is read from memory.passwords, where the
 * password page writes, so a reset counts from the next sign-in.
 */
function findAccount(memory: Memory, name: string, password: string, phone: string): Account | undefined {
  return memory.accounts.find(
    (account) =>
      account.name === name && account.phone === phone && memory.passwords.get(account.name) === password,
  );
}

/**
 * Keeps the order of account.oa, on which callers that take the first user depend. Without an
 * account the list is empty.
 */
function oaUsersOf(account: Account | undefined, server: OaServer): Colleague[] {
  const users = (account?.oa ?? []).map((id) => colleagueOf(id)!);
  return users.filter((user) => serverOf(user) === server);
}

/** The lists are JSON text within the JSON reply. */
function accountLists(users: Colleague[]) {
  const listOn = (server: OaServer) => {
    const records = users.filter((user) => serverOf(user) === server).map((user) => userRecord(user));
    // A server without users gets empty text, not "[]".
    return records.length ? JSON.stringify(records) : "";
  };
  return { jt: listOn("jt"), bank: listOn("bank") };
}

/**
 * Names and ids are joined in the same order, so the second name belongs to the second id.
 */
const departmentLists = (user: Colleague) => ({
  deptName: user.departments.map((id) => departmentOf(id)!.name).join(","),
  deptId: user.departments.join(","),
});

/** The user record of the OA. The client reads the id under both spellings. */
function userRecord(user: Colleague, departmentId = user.departments[0]!) {
  // The owner is found backwards from the OA id, so the user must be listed in some account.
  // userName is then the account's name, while userNm is the person's. The owner's oaRights are
  // spread last in the record and replace defaults such as phoneBookShow.
  const owner = accounts.find((account) => account.oa.includes(user.id))!;
  const department = departmentOf(departmentId)!;
  const company = companyOf(departmentId);
  return {
    userID: user.id,
    userId: user.id,
    userName: owner.name,
    userNm: user.name,
    userPhone: owner.phone,
    deptId: department.id,
    deptName: department.name,
    userDeptID: department.id,
    userDeptName: department.name,
    orgId: company.id,
    orgName: company.name,
    unitDeptId: unitOf(department).id,
    userRole: "R01",
    notionOrder: "",
    workPhone: user.workPhone,
    inRight: "1",
    isMoreDept: String(user.departments.length > 1),
    SecretaryLeaderId: "",
    phoneBookShow: "1",
    ...owner.oaRights,
  };
}
