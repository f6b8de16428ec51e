/*
 * Drives the sign-in page as a person would, on a demo phone with a demo service behind it. Tests
 * prepare what the phone has stored or how the service misbehaves, then check both the words on
 * the screen and what is stored afterwards. Where a second visit matters, the first phone is left
 * and another is opened on the same storage.
 */
import { describe, expect, onTestFinished, test, vi } from "vitest";
import type { Misbehaviour } from "#demo/misbehaviour";
import { runClockFast } from "#tests/fastClock";
import { oa01, openSignIn, readStored, typesOaAccount } from "#tests/signIn";

const LOGIN = "/login.html";

test("a person asks for a code, signs in, and finds the fields filled the next time", async () => {
  // A random name keeps this storage apart from that of other tests; using it twice below is what
  // lets the second visit find the first one's data.
  const storageName = crypto.randomUUID();
  const person = await openSignIn(LOGIN, { storageName });
  // The code stays blank at first, because it is typed only after it has been asked for.
  await typesOaAccount(person, { ...oa01, code: "" });
  await person.taps("获取验证码");
  await person.sees(/^验证码已发送至短信或澄e信.*010-55550103。$/);
  // The countdown may already have ticked once by the time it is read.
  await person.sees(/^等待(60|59)秒$/);
  await person.types("请输入短信验证码", "123456");
  await person.taps("OA账号登录");
  await person.isOn("/main/mainPage.html");
  // The main page is alone on the stack, so going back can't lead to the sign-in page.
  expect(person.phone.stack.pages).toHaveLength(1);
  expect(readStored(person, "wmssAuth")).toEqual({ ss: true });
  expect(readStored(person, "1001_curCompanyFlag")).toBe("2");
  expect(readStored(person, "x-lqt-token_1.0")).toBeTruthy();
  expect(person.services.memory.refusals).toEqual([]);
  // Neither the password nor the code may turn up in the phone's log.
  expect(person.phone.log.lines.map(({ text }) => text).join("\n")).not.toMatch(/Demo#2024|123456/);

  person.phone.leave();
  const next = await openSignIn(LOGIN, { storageName });
  for (const value of ["oa01", "13800000001", "123456"]) await next.sees(value);
  await next.taps("显示或隐藏密码");
  await next.sees("Demo#2024");
});

test("another code can be asked for after a minute, not before", async () => {
  const person = await openSignIn(LOGIN);
  await typesOaAccount(person, oa01);
  // Only intervals are faked, which is enough to steer the countdown; timeouts keep running in
  // real time.
  vi.useFakeTimers({ toFake: ["setInterval", "clearInterval"] });
  onTestFinished(() => void vi.useRealTimers());
  await person.taps("获取验证码");
  // This tap on the running countdown must send nothing, which the count of one message below
  // confirms.
  await person.taps(/^等待60秒$/);
  // After 58 of 60 seconds one or two are left; the 2000 milliseconds further down complete the
  // minute and free the button.
  vi.advanceTimersByTime(58_000);
  await person.sees(/^等待[12]秒$/);
  expect(person.services.memory.sms).toHaveLength(1);
  vi.advanceTimersByTime(2000);
  await person.taps("获取验证码");
  await person.sees("等待60秒");
  expect(person.services.memory.sms).toHaveLength(2);
});

test("one tap sends one code, however late the service answers", async () => {
  const person = await openSignIn(LOGIN);
  person.services.misbehave({ how: "late", operation: "login!getMessageCode" });
  await typesOaAccount(person, oa01);
  runClockFast(30);
  await person.taps("获取验证码");
  await person.sees("请求超时");
  // The message is counted although its answer came too late, so a second entry would mean that
  // the page had asked again by itself.
  expect(person.services.memory.sms).toHaveLength(1);
});

describe("a refusal says what is wrong and keeps what was typed", () => {
  // Each row spoils one field of an account that is otherwise valid. The short phone number has
  // ten digits instead of eleven.
  test.each([
    ["a wrong password", { password: "x" }, "用户信息输入错误，请检查用户名、密码、手机号是否填写正确。"],
    ["a wrong code", { code: "000000" }, "验证码错误"],
    ["no code", { code: "" }, "请填写完整信息"],
    ["a short phone number", { phone: "1380000000" }, "请输入正确的手机号码或电话号码"],
  ])("%s", async (_name, change, words) => {
    const person = await openSignIn(LOGIN);
    await typesOaAccount(person, { ...oa01, ...change });
    await person.taps("OA账号登录");
    await person.sees(words);
    await person.taps("确定");
    // The dialog has to be gone first, so that the name is then seen in the form itself.
    await person.misses(words);
    await person.sees("oa01");
    expect(readStored(person, "verifyCode")).toBeFalsy();
  });

  // The same fault reads differently by operation: a reply in HTML counts as a failed connection
  // for `getAddress`, but as a fault of the server for `checkLogin`. For the code, status 403 is
  // told as a timeout.
  test.each<[string, Misbehaviour, string]>([
    ["OA账号登录", { how: "error", operation: "login!getAddress" }, "连接OA服务超时"],
    ["OA账号登录", { how: "html", operation: "login!getAddress" }, "连接OA服务超时"],
    ["OA账号登录", { how: "error", operation: "login!checkLogin" }, "连接OA服务器超时!"],
    ["OA账号登录", { how: "emptyJson", operation: "login!checkLogin" }, "OA服务器发生异常!"],
    ["OA账号登录", { how: "html", operation: "login!checkLogin" }, "OA服务器发生异常!"],
    ["获取验证码", { how: "error", operation: "login!getMessageCode" }, "验证码获取失败"],
    ["获取验证码", { how: "error", status: 403, operation: "login!getMessageCode" }, "请求超时"],
  ])("%s while the service answers with %o", async (button, order, words) => {
    const person = await openSignIn(LOGIN);
    person.services.misbehave(order);
    await typesOaAccount(person, oa01);
    await person.taps(button);
    await person.sees(words);
    await person.taps("确定");
    expect(readStored(person, "password")).toBe("");
  });

  test("a code that has run out, and a lost network", async () => {
    const person = await openSignIn(LOGIN);
    person.services.memory.expiredCodes.add(oa01.phone);
    await typesOaAccount(person, oa01);
    await person.taps("OA账号登录");
    await person.sees("验证码过期，请重新获取");
    await person.taps("确定");
    person.phone.conditions.set("isOnline", false);
    await person.taps("OA账号登录");
    await person.sees("当前网络不可用");
    // Without a network the person sees both the general notice and the words of the failed
    // sign-in.
    await person.sees("连接OA服务器超时!");
  });
});

// The chooser is first confirmed without a choice, which closes it without signing in. The second
// time a choice is made, but the check that follows fails.
test("an account on both back ends chooses one; another name is looked up anew", async () => {
  const person = await openSignIn(LOGIN);
  await typesOaAccount(person, { name: "oa03", phone: "13800000004" });
  await person.taps("OA账号登录");
  await person.taps("确定");
  await person.misses("请选择");
  await person.taps("OA账号登录");
  await person.taps("汀禾银行OA");
  // `times: 1` spends the fault on this attempt, so the sign-in with the other account below gets
  // through.
  person.services.misbehave({ how: "error", operation: "login!checkLogin", times: 1 });
  await person.taps("确定");
  await person.sees("连接OA服务器超时!");
  await person.taps("确定");
  // The chosen back end is stored even though the check after it failed.
  expect(readStored(person, "5004_curCompanyFlag")).toBe("1");
  expect(readStored(person, "1004_companyFlag")).toBeFalsy();
  await typesOaAccount(person, oa01);
  await person.taps("OA账号登录");
  await person.isOn("/main/mainPage.html");
  // The user is the one of the name typed last, not of the account chosen before.
  expect(JSON.parse(readStored(person, "userinfo")).userID).toBe("1001");
});

test("without 记住密码 the next sign-in has all but the password", async () => {
  const storageName = crypto.randomUUID();
  const person = await openSignIn(LOGIN, { storageName });
  // The box is ticked to begin with, so this tap clears it.
  await person.taps("记住密码");
  await typesOaAccount(person, oa01);
  await person.taps("OA账号登录");
  await person.isOn("/main/mainPage.html");
  person.phone.leave();
  const next = await openSignIn(LOGIN, { storageName });
  await next.sees("13800000001");
  await next.taps("显示或隐藏密码");
  await next.misses("Demo#2024");
  // The name of a known user brings the phone number back, and leaves a password that was typed.
  await next.types("oa01", "oa02");
  await next.types("请输入密码", "typed");
  // The phone number is changed before the name is typed again, so its return below can only come
  // from the name.
  await next.types("13800000001", "13800000003");
  await next.types("oa02", "oa01");
  await next.types("123456", "1");
  await next.sees("13800000001");
  await next.sees("typed");
});

// The same account has to choose a back end in the test above; named as the demo account, it goes
// straight to the main page.
test("the demo account is not looked up", async () => {
  const person = await openSignIn(LOGIN, { config: { demoAccountName: "oa03" } });
  await typesOaAccount(person, { name: "oa03", phone: "13800000004" });
  await person.taps("OA账号登录");
  await person.isOn("/main/mainPage.html");
  expect(readStored(person, "1004_companyFlag")).toBeFalsy();
});

describe("by fingerprint", () => {
  const user = { userinfo: '{"userID":"1001","userName":"oa01"}', currentLoginType: "OA" };

  // Rows three and four share a stored user: one lacks the switch, the other has it on but no
  // token from an earlier sign-in.
  test.each([
    ["before the first sign-in", {}, "请登录后开启指纹/面容登录功能"],
    ["after a unified sign-in", { currentLoginType: "UAM" }, "此功能暂时只对OA用户开放"],
    ["with the switch off", { ...user, _secret: "x" }, "请登录后开启指纹/面容登录功能"],
    [
      "without a login token",
      { ...user, "1001_fingerprintSwitch": "on" },
      "因您的本地环境发生变化，请使用用户名密码重新登录",
    ],
  ])("%s the user is told why not", async (_name, stored, words) => {
    const person = await openSignIn(LOGIN, { stored });
    await person.taps("使用指纹/面容登录");
    await person.sees(words);
  });

  test("a returning user signs in, at the second try too", async () => {
    const storageName = crypto.randomUUID();
    const person = await openSignIn(LOGIN, { storageName });
    await typesOaAccount(person, oa01);
    await person.taps("OA账号登录");
    await person.isOn("/main/mainPage.html");
    person.phone.leave();
    // The second phone gets the same storage and the same service, so what the first sign-in left
    // is known on both sides. Only the switch is added by hand.
    const next = await openSignIn(LOGIN, {
      storageName,
      services: person.services,
      stored: { "1001_fingerprintSwitch": "on" },
    });
    next.phone.conditions.set("fingerprint", "mismatch");
    await next.taps("使用指纹/面容登录");
    await next.taps("指纹传感器");
    await next.sees("认证失败，请使用用户名/密码登录");
    next.phone.conditions.set("fingerprint", "match");
    // The sensor is still waiting after the mismatch: the sign-in button isn't tapped again.
    await next.taps("指纹传感器");
    await next.isOn("/main/mainPage.html");
  });
});

describe("over a page that waits", () => {
  const stored = { needGoBackFromTimeOutAction: "true", currentLoginType: "OA" };
  // `oa01` has the ID 1001, so the ID passed here decides whether the person who signs in is the
  // one the page waits for.
  const waiting = (userID: string) => ({
    ...stored,
    userinfo: JSON.stringify({ userID, userName: "oa01", userPhone: oa01.phone }),
  });

  test("the same person comes back to it, and only by signing in", async () => {
    const person = await openSignIn(LOGIN, { stored: waiting("1001") });
    // Going back must not uncover the waiting page without a sign-in.
    await person.presses("back");
    await person.isOn(LOGIN);
    await typesOaAccount(person, oa01);
    await person.taps("OA账号登录");
    await person.isOn("/work.html");
    await person.sees('{"from":"login"}');
    // The mark is cleared on return, so it doesn't apply to a later sign-in.
    expect(readStored(person, "needGoBackFromTimeOutAction")).toBe("false");
  });

  test("somebody else gets a main page of their own", async () => {
    const person = await openSignIn(LOGIN, {
      stored: { ...waiting("1003"), uamuserinfo: '{"userID":"9"}' },
    });
    await typesOaAccount(person, oa01);
    await person.taps("OA账号登录");
    await person.isOn("/main/mainPage.html");
    // The page that waited for user 1003 is gone from the stack, and the other person's unified
    // user data is emptied as well.
    expect(person.phone.stack.pages).toHaveLength(1);
    expect(readStored(person, "uamuserinfo")).toBe("");
  });
});
