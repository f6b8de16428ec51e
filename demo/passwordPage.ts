/*
 * Lets a person replace a password in three steps: give a name, receive a code by message, and
 * send the code with the new password. The server keeps no state between the pages; the name
 * travels along in a hidden field and the account is looked up again each time. The new password
 * goes into memory.passwords, which the sign-ins read.
 */
import { type Context, Hono } from "hono";
import { html } from "hono/html";
import { smsCode } from "./data/accounts.ts";
import type { Memory } from "./memory.ts";
import { readFields } from "./requests.ts";
import { isCodeValid, sendCode } from "./sms.ts";
import { findUnified } from "./unifiedAccounts.ts";
import { sitePage } from "./website.ts";

const TITLE = "重置密码";
const SHORTEST = 12;

/** The page of the unified authentication on which people prove who they are and choose a new password. */
export function passwordPage(memory: Memory) {
  const site = new Hono();
  const show = (c: Context, body: unknown) =>
    c.html(sitePage("统一认证", TITLE, html`<h1>${TITLE}</h1>${body}`));
  site.get("/reset.shtml", (c) => show(c, askName()));
  site.post("/code.shtml", async (c) => {
    const { name } = await readFields(c, "name");
    const account = findUnified(memory, name);
    // Nobody learns here which accounts there are.
    if (account) sendCode(memory, account.phone, "统一认证");
    return show(c, askPassword(name));
  });
  site.post("/reset.shtml", async (c) => {
    const { name, code, password } = await readFields(c, "name", "code", "password");
    const account = findUnified(memory, name);
    // An unknown name, a wrong code and an expired one share one message, so the reply does not
    // tell them apart.
    if (!account || code !== smsCode || !isCodeValid(memory, account.phone))
      return show(c, askPassword(name, "验证码错误或已过期"));
    // Eleven characters are turned down and twelve accepted. The name is passed on so that the
    // person can try again.
    if (password.length < SHORTEST) return show(c, askPassword(name, `密码长度不能低于${SHORTEST}位`));
    memory.passwords.set(account.name, password);
    return show(c, html`<p>密码已重置，请返回登录。</p>`);
  });
  return site;
}

/**
 * Hono's html escapes plain strings put into it but inserts the results of other html calls as
 * markup, so fields can be nested in the forms.
 */
const field = (label: string, name: string, type = "text") =>
  html`<p><label>${label}<br /><input name="${name}" type="${type}" required style="font:inherit;padding:8px;width:90%" /></label></p>`;

const askName = () =>
  html`<form method="post" action="/services/uam/pwd/code.shtml">
    ${field("手机号/身份证号/人力工号", "name")}
    <button>获取验证码</button>
  </form>`;

const askPassword = (name: string, fault = "") =>
  html`<form method="post" action="/services/uam/pwd/reset.shtml">
    <p>${fault || "验证码已发送到账号登记的手机。"}</p>
    <input name="name" type="hidden" value="${name}" />
    ${field("短信验证码", "code")} ${field(`新密码（不少于${SHORTEST}位）`, "password", "password")}
    <button>重置密码</button>
  </form>`;
