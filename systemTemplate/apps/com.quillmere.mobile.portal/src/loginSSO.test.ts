import { describe, expect, test } from "vitest";
import { firstPassword, smsCode } from "#demo/data/accounts";
import { createServices } from "#demo/index";
import type { Misbehaviour } from "#demo/misbehaviour";
import { Orv } from "#framework";
import { readShared } from "#library/pages";
import { uamconf } from "#library/services/servers";
import { answering } from "#tests/blankPage";
import type { Person } from "#tests/phone";
import { openSignIn, readStored, signsIn } from "#tests/signIn";

type Options = Parameters<typeof openSignIn>[1];

const open = ({ prepare, ...options }: Options = {}) =>
  openSignIn("/loginSSO.html", {
    ...options,
    prepare: () => {
      Orv.uam.setIfUrl(uamconf());
      prepare?.();
    },
  });

const readUser = (person: Person, key: string) => JSON.parse(readStored(person, key) || "{}");

/** uam01 has signed in on this phone before. */
const user = { userID: "2002", userName: "uam01", userDeptName: "集团本部", pid: "P2002" };
const known = { currentLoginType: "UAM", uamuserinfo: JSON.stringify(user) };
const keepProof = (password = firstPassword) => Orv.uam.setLoginInfoCache("uam01", password, smsCode);

test("a person asks for a code, signs in with the OA account that is theirs, and is remembered", async () => {
  const storageName = crypto.randomUUID();
  const person = await open({ storageName });
  await person.types("手机号/身份证号/人力工号", "uam01");
  await person.types("密码（首次登录为身份证号后6位）", firstPassword);
  await person.taps("获取验证码");
  await person.sees("短信验证码已发送，有效期为4小时，有效期内不必重复获取");
  await person.sees(/^等待(60|59)秒$/);
  await person.types("请输入短信验证码", smsCode);
  await person.taps("统一认证账号登录");
  await person.isOn("/main/mainPage.html");
  expect(person.phone.stack.pages).toHaveLength(1);
  expect(readUser(person, "uamuserinfo")).toMatchObject({ userID: "2002", pid: "P2002", onlyUam: "0" });
  expect(readUser(person, "userinfo")).toMatchObject({ userID: "1002", serverFlag: "jt" });
  expect(readStored(person, "1002_curCompanyFlag")).toBe("2");
  expect(readStored(person, "currentLoginType")).toBe("UAM");
  expect(readStored(person, "x-lqt-UAMtoken")).toBeTruthy();
  expect(person.services.memory.oaSessions.get(readStored(person, "_secret"))?.userId).toBe("1002");
  expect(person.services.memory.refusals).toEqual([]);
  expect(person.phone.log.lines.map(({ text }) => text).join("\n")).not.toMatch(/Demo#2024|123456/);

  person.phone.leave();
  const next = await open({ storageName });
  await next.sees("uam01");
  await next.sees(smsCode);
  await next.taps("显示或隐藏密码");
  await next.sees(firstPassword);
});

/** Services that give one operation's requests the same reply. */
function answeringWith(operation: string, reply: object) {
  const services = createServices();
  const answer = (request: Request) =>
    request.url.includes(operation) ? Response.json(reply) : services.fetch(request);
  return answering(answer, services);
}

const readKeptPassword = (person: Person) =>
  person.phone.stack.top!.world.run(() => Orv.uam.getLoginInfoCache()?.password);

interface Refused {
  password?: string;
  order?: Misbehaviour;
  reply?: object;
  words: string | RegExp;
}

test.each<[string, Refused]>([
  ["a wrong password", { password: "x", words: "账号或密码错误，请重新输入" }],
  ["a lapsed session", { reply: { code: "8007", desc: "会话已失效" }, words: "会话已失效" }],
  ["a reply without a record", { reply: { code: "0000" }, words: /^统一认证用户信息错误.*010-55550104$/ }],
  ["no answer", { order: { how: "error" }, words: "统一认证系统提示：网络错误!" }],
  ["a web page for an answer", { order: { how: "html" }, words: "统一认证系统返回异常，请稍后再试" }],
])("%s is explained, and neither typed nor remembered credentials are lost", async (_name, refused) => {
  const { password, order, reply, words } = refused;
  const services = reply && answeringWith("primaryLogin", reply);
  const person = await open({ stored: known, prepare: () => keepProof("former"), services });
  if (order) person.services.misbehave({ ...order, operation: "primaryLogin" });
  await signsIn(person, { password });
  await person.sees(words);
  await person.misses("正在加载中...");
  await person.isOn("/loginSSO.html");
  await person.sees("uam01");
  expect(readKeptPassword(person)).toBe("former");
});

test("what was typed is still there after a look at the help", async () => {
  const person = await open();
  await person.types("手机号/身份证号/人力工号", "uam01");
  await person.types("密码（首次登录为身份证号后6位）", "typed");
  await person.taps("忘记密码");
  await person.isOn("/help/findPassword.html");
  await person.presses("back");
  await person.taps("显示或隐藏密码");
  await person.sees("typed");
});

test("without a network or a ticket the user is told so and can try again", async () => {
  const services = answeringWith("GetArtifact", { code: "1000", desc: "" });
  const person = await open({ services });
  person.phone.conditions.set("isOnline", false);
  await signsIn(person);
  await person.sees("当前网络不可用");
  person.phone.conditions.set("isOnline", true);
  await person.taps("统一认证账号登录");
  await person.sees("未能取得统一认证票据，请重新登录");
  await person.misses("正在加载中...");
  await person.isOn("/loginSSO.html");
});

describe("the OA account that goes with a unified one", () => {
  const withAccounts = (...ids: string[]) => {
    const services = createServices();
    services.memory.accounts.find(({ name }) => name === "uam01")!.oa = ids;
    return services;
  };

  test("is chosen from several, on either back end; closing the choice leaves the sign-in page", async () => {
    const person = await open({ services: withAccounts("1002", "5004") });
    await signsIn(person);
    await person.sees("请选择部门");
    await person.presses("back");
    await person.misses("请选择部门");
    await person.taps("统一认证账号登录");
    await person.taps(/^.+\(汀禾银行.*\)$/);
    await person.isOn("/main/mainPage.html");
    expect(readUser(person, "userinfo")).toMatchObject({ userID: "5004" });
    expect(readUser(person, "uamuserinfo").onlyUam).toBe("0");
    expect(readStored(person, "5004_curCompanyFlag")).toBe("1");
    expect(person.services.memory.refusals).toEqual([]);
  });

  test.each<[string, Misbehaviour | undefined, string | undefined, boolean]>([
    ["there is none", undefined, undefined, false],
    ["the OA service is down", { how: "error" }, "OA服务暂时不可用，请稍后再试", true],
    ["the OA service is being mended", { how: "html" }, "OA服务暂时不可用，请稍后再试", true],
  ])("may be missing: when %s, the user gets a main page, too", async (_name, order, words, isAskedAgain) => {
    const person = await open({ services: withAccounts(), stored: { userinfo: "" } });
    if (order) person.services.misbehave({ ...order, operation: "login!checkLoginByArtifactNew" });
    await signsIn(person);
    if (words) await person.sees(words);
    await person.isOn("/main/mainPage.html");
    expect(readUser(person, "uamuserinfo").onlyUam).toBe("1");
    expect(readStored(person, "userinfo")).toBe("");
    const { world } = person.phone.stack.top!;
    expect(world.run(() => readShared("uamNeedGetOA"))).toBe(isAskedAgain);
  });
});

test("the OA sign-in doesn't offer the former person's password to the next one", async () => {
  const former = { currentLoginType: "OA", userinfo: '{"userID":"1001","userName":"oa01"}' };
  const person = await open({ stored: { ...former, password: "former", issavepsw: "YES" } });
  await signsIn(person);
  await person.isOn("/main/mainPage.html");
  person.phone.stack.top!.world.run(() => Orv.page.goTo("/login.html"));
  await person.isOn("/login.html");
  await person.taps("显示或隐藏密码");
  await person.misses("former");
});

describe("without typing", () => {
  const chosen = (name: string) => ({ ...known, [`2002_${name}`]: "on" });

  test("a finger that matches signs in", async () => {
    const person = await open({ stored: chosen("fingerprintSwitch"), prepare: keepProof });
    await person.taps("使用指纹/面容登录");
    await person.sees("请认证指纹：集团本部 uam01");
    await person.taps("指纹传感器");
    await person.isOn("/main/mainPage.html");
    expect(readKeptPassword(person)).toBe(firstPassword);
  });

  test.each([
    ["nobody has signed in", {}, "请登录后开启指纹/面容登录功能"],
    ["the user chose no other way", known, "请登录后开启指纹/面容登录功能"],
    ["an OA user was last", { currentLoginType: "OA" }, "请先使用用户名密码登录统一认证，并开启生物识别登录"],
  ])("when %s, the entry says what to do first", async (_name, stored, words) => {
    const person = await open({ stored });
    await person.taps("使用指纹/面容登录");
    await person.sees(words);
  });

  test("the savings bank's staff don't see the entry", async () => {
    const person = await open({
      stored: { ...known, uamuserinfo: JSON.stringify({ ...user, isBank: "6" }) },
    });
    await person.misses("使用指纹/面容登录");
  });
});

test("over a page that waits for this person, the way leads back to it", async () => {
  const person = await open({ stored: { ...known, needGoBackFromTimeOutAction: "true" } });
  await person.presses("back");
  await person.isOn("/loginSSO.html");
  await signsIn(person);
  await person.isOn("/work.html");
  await person.sees('{"from":"login"}');
});

test("who signs in over another person's page never sees it, though the sign-in takes two tries", async () => {
  const services = createServices();
  const former = {
    ...known,
    uamuserinfo: '{"userID":"2006"}',
    needGoBackFromTimeOutAction: "true",
    reportedViews: { 101: 1 },
  };
  const person = await open({ services, stored: former });
  services.misbehave({ how: "html", operation: "lanQiTongGetArtifact", times: 1 });
  await signsIn(person);
  await person.sees("未能取得统一认证票据，请重新登录");
  await person.taps("使用OA账号登录");
  await person.taps("使用统一认证账号登录");
  await signsIn(person);
  await person.isOn("/main/mainPage.html");
  expect(person.phone.stack.pages).toHaveLength(1);
  expect(readStored(person, "reportedViews")).toBe("");
});
