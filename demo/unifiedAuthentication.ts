import { type Context, Hono } from "hono";
import { accounts, smsCode } from "./data/accounts.ts";
import { requireClientHeaders } from "./gateway.ts";
import type { Memory } from "./memory.ts";
import { answerInstead, readFields, requireFields, requireJson } from "./requests.ts";
import { issueTicket, useTicket } from "./sessions.ts";
import { isCodeValid, sendCode } from "./sms.ts";
import { findByUid, findUnified, primaryInfo, type WithUnified } from "./unifiedAccounts.ts";

const wrongPassword = "账号或密码错误，请重新输入";
const lapsed = "会话已失效";

/** The group's unified authentication. Its operations name their reply code in three different ways. */
export function unifiedAuthentication(memory: Memory) {
  const service = new Hono();
  service.post("/sendVerificationCode.shtml", requireClientHeaders, async (c) => {
    const sent = await readFields(c, "pracct", "password");
    const account = checkPassword(memory, sent.pracct, sent.password);
    if (!account) return c.json({ resultCode: "1000", resultDesc: wrongPassword });
    sendCode(memory, account.phone, "统一认证");
    return c.json({ resultCode: "0000" });
  });
  service.post("/primaryLogin.shtml", requireClientHeaders, async (c) => {
    const sent = await readFields(c, "pracct", "password", "randomCode");
    const account = checkPassword(memory, sent.pracct, sent.password);
    if (!account) return c.json({ code: "1000", desc: wrongPassword });
    if (sent.randomCode !== smsCode) return c.json({ code: "1000", desc: "短信验证码错误" });
    if (!isCodeValid(memory, account.phone)) return c.json({ code: "1000", desc: "短信验证码已过期" });
    return c.json(signIn(memory, account));
  });
  service.post("/biometricAuthentication.shtml", async (c) => {
    const sent = await requireFields(c, "userName", "passwd");
    const account = checkPassword(memory, sent.userName, sent.passwd);
    return c.json(account ? signIn(memory, account) : { code: "1000", desc: wrongPassword });
  });
  service.post("/intelligentRecognition.shtml", requireClientHeaders, (c) => recogniseFace(c, memory));
  service.post("/firstLogin.shtml", requireClientHeaders, (c) => activate(c, memory));
  service.post("/lanQiTongGetArtifact.shtml", async (c) => {
    await requireFields(c, "srcSysID");
    const account = findByUid(memory, (await readFields(c, "uID")).uID);
    if (!account) return c.json({ code: "8007", desc: lapsed });
    return c.json({ code: "0000", artifact: issueTicket(memory, account) });
  });
  service.post("/lanQiTongLoginOut.shtml", async (c) => {
    const { uID } = await readFields(c, "uID");
    const wasSignedIn = memory.unifiedSessions.delete(uID);
    return c.json(wasSignedIn ? { code: "0000" } : { code: "8007", desc: lapsed });
  });
  addBindings(service, memory);
  service.post("/twoDimensionCode.shtml", requireClientHeaders, (c) => confirmDesktop(c, memory));
  return service;
}

function checkPassword(memory: Memory, name: string, password: string): WithUnified | undefined {
  const account = findUnified(memory, name);
  return account && memory.passwords.get(account.name) === password ? account : undefined;
}

/** A person who has not activated the account is told to; the reply names them all the same. */
function signIn(memory: Memory, account: WithUnified) {
  const reply = { isBank: "", primaryInfo: primaryInfo(account) };
  if (!account.unified.activated) return { code: "200", desc: "账号尚未激活", ...reply };
  memory.unifiedSessions.add(account.unified.uid);
  return { code: "0000", ...reply };
}

async function recogniseFace(c: Context, memory: Memory) {
  const sent = await requireFields(c, "userName", "image", "type");
  const account = findUnified(memory, sent.userName);
  if (!account || !memory.faces.has(`P${account.unified.id}`)) {
    return c.json({ resultCode: "1000", resultDesc: "人脸识别未通过" });
  }
  const { code, primaryInfo } = signIn(memory, account);
  return c.json({ resultCode: code, resultDesc: "", primaryInfo });
}

async function activate(c: Context, memory: Memory) {
  const sent = await requireFields(c, "uID", "password", "pwdQuestionId", "answer", "securityImage");
  const account = memory.accounts.find((known) => known.unified?.uid === sent.uID);
  if (!account?.unified) return c.json({ resultCode: "1000", resultDesc: "账号不存在" });
  if (account.unified.activated) return c.json({ resultCode: "1000", resultDesc: "账号已激活，请直接登录" });
  if (sent.password.length < 12) return c.json({ resultCode: "1000", resultDesc: "密码长度不能低于12位" });
  account.unified.activated = true;
  memory.passwords.set(account.name, sent.password);
  return c.json({ resultCode: "0000" });
}

function addBindings(service: Hono, memory: Memory) {
  service.post("/byUidAndAppIdQueryBindInfo.shtml", async (c) => {
    const sent = await readFields(c, "uID", "appId");
    if (!findByUid(memory, sent.uID)) return c.json({ resultCode: "8007", resultDesc: lapsed });
    const isBound = memory.boundSystems.has(`${sent.uID} ${sent.appId}`);
    return c.json(isBound ? { resultCode: "0000" } : { resultCode: "1000", resultDesc: "未绑定" });
  });
  service.post("/bangdingOA.shtml", (c) => bindOa(c, memory));
  service.post("/bangding.shtml", async (c) => {
    const sent = await requireFields(c, "slacctName", "slacctPwd", "srcSysID");
    const { uID } = await readFields(c, "uID");
    const account = findByUid(memory, uID);
    if (!account) return c.json({ rspCode: "8007", rspDesc: lapsed });
    const isRight = memory.passwords.get(account.name) === sent.slacctPwd;
    if (!isRight) return c.json({ rspCode: "1000", rspDesc: "从系统账号或密码错误" });
    memory.boundSystems.add(`${uID} ${sent.srcSysID}`);
    return c.json({ rspCode: "0000" });
  });
}

/** An OA account belongs to one unified account at most. */
async function bindOa(c: Context, memory: Memory) {
  const sent = await requireFields(c, "slacctId", "slacctName");
  const account = findByUid(memory, (await readFields(c, "uID")).uID);
  if (!account) return c.json({ resultCode: "8007", resultDesc: lapsed });
  const refusal = (resultDesc: string) => c.json({ resultCode: "1000", resultDesc });
  const owner = accounts.find((known) => known.oa.includes(sent.slacctId));
  if (owner?.name !== sent.slacctName) return refusal("OA账号不存在");
  const holder = memory.accounts.find((known) => known.unified && known.oa.includes(sent.slacctId));
  if (holder && holder !== account) return refusal("该OA账号已绑定其他统一认证账号");
  account.oa = [...new Set([...account.oa, sent.slacctId])];
  return c.json({ resultCode: "0000" });
}

async function confirmDesktop(c: Context, memory: Memory) {
  const sent = await requireJson(c, "codeId", "systemId", "uamToken");
  if (!useTicket(memory, sent.uamToken)) answerInstead({ success: false, msg: "票据无效" }, "unknown ticket");
  const isOpen = memory.desktopCodes.delete(sent.codeId);
  return c.json(isOpen ? { success: true } : { success: false, msg: "二维码已过期，请刷新" });
}
