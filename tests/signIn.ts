import { firstPassword, smsCode } from "#demo/data/accounts";
import { Orv } from "#framework";
import { userPreference } from "#library/people/user";
import { type Person, type StartOptions, startPhone } from "./phone.ts";

const named = (name: string) => () => {
  Orv.page.add(new Orv.Label({ value: name }));
  Orv.page.addEvent("onBack", (result) => Orv.page.add(new Orv.Label({ value: JSON.stringify(result) })));
  Orv.page.render();
};

interface SignInOptions extends StartOptions {
  /** What "userpre" holds before the page opens. */
  stored?: Record<string, unknown>;
  /** Page code that runs before the page opens. */
  prepare?: () => void;
}

/** A phone on a sign-in page; behind it stand a main page and a work page that only say their names. */
export async function openSignIn(page: string, options: SignInOptions = {}) {
  const { stored = {}, prepare, ...others } = options;
  const open = () => {
    for (const [key, value] of Object.entries(stored)) userPreference().put(key, value);
    prepare?.();
    named("work page")();
    Orv.page.addEvent("onLoad", (params) => Orv.page.goTo(page, params));
  };
  const pages = { "/work.html": open, "/main/mainPage.html": named("main page"), ...options.pages };
  const person = await startPhone({ ...others, page: "/work.html", pages });
  await person.isOn(page);
  return person;
}

/** What "userpre" holds now, credentials included. */
export const readStored = (person: Person, key: string) =>
  person.phone.stack.top!.world.run(() => userPreference().get(key));

export interface TypedAccount {
  name: string;
  phone: string;
  password?: string;
  code?: string;
}

export const oa01: TypedAccount = { name: "oa01", phone: "13800000001" };

export async function typesOaAccount(person: Person, account: TypedAccount) {
  const { name, phone, password = firstPassword, code = smsCode } = account;
  await person.types("请输入用户名", name);
  await person.types("请输入密码", password);
  await person.types("请输入手机号码", phone);
  await person.types("请输入短信验证码", code);
}

/** Signs in on the unified sign-in page. */
export async function signsIn(
  person: Person,
  { name = "uam01", password = firstPassword, code = smsCode } = {},
) {
  await person.types("手机号/身份证号/人力工号", name);
  await person.types("密码（首次登录为身份证号后6位）", password);
  await person.types("请输入短信验证码", code);
  await person.taps("统一认证账号登录");
}
