import { describe, expect, test, vi } from "vitest";
import { firstPassword, smsCode } from "#demo/data/accounts";
import type { Misbehaviour } from "#demo/misbehaviour";
import { Orv } from "#framework";
import { uamconf } from "#library/services/servers";
import { drag } from "#tests/drag";
import type { Person } from "#tests/phone";
import { oa01, openSignIn, readStored, typesOaAccount } from "#tests/signIn";
import { saveGesture } from "./common/gesture/ownGesture.ts";

const SETTINGS = "/me/gestureSettingPage.html";
const SIGN_IN = "/loginGesture.html";
const MAIN = "/main/mainPage.html";

/** A main page from which one gets to the pages of this test. */
function mainPage() {
  for (const url of [SETTINGS, SIGN_IN]) {
    const link = new Orv.Label({ value: url });
    link.addEvent("onClick", () => Orv.page.goTo(url));
    Orv.page.add(link);
  }
  Orv.page.render();
}
const pages = { [MAIN]: mainPage };

/** Joins points of the pad, which are numbered row by row from 0. */
async function draws(person: Person, pattern: string) {
  const pad = await vi.waitFor(() => {
    const found = person.screen.querySelector(".page:not(.covered) .gesture-pad");
    if (!found) throw new Error(`there is no pad; the screen says:\n${person.reads()}`);
    return found;
  });
  const places = [...pattern].map(Number).map((point): [number, number] => {
    return [(1 + 2 * (point % 3)) / 6, (1 + 2 * Math.floor(point / 3)) / 6];
  });
  drag(pad, ...places);
  await person.settles();
}

async function drawsTwice(person: Person, pattern: string) {
  await draws(person, pattern);
  await person.sees("再次绘制解锁图案");
  await draws(person, pattern);
}

async function typesPassword(person: Person, password: string) {
  await person.types("请输入登陆密码", password);
  await person.taps("下一步");
}

const isOn = async (person: Person) => (await person.sees("手势密码开关")).ariaChecked;

const userOf = (userID: string, userName: string, userPhone: string) =>
  JSON.stringify({ userID, userName, userPhone });
const users = {
  oa01: { currentLoginType: "OA", userinfo: userOf("1001", "oa01", oa01.phone) },
  oa04: { currentLoginType: "OA", userinfo: userOf("1005", "oa04", "13800000005") },
  uam01: { currentLoginType: "UAM", uamuserinfo: userOf("2002", "uam01", "13800000002") },
};

interface Known {
  as?: keyof typeof users;
  stored?: Record<string, unknown>;
}

/** Somebody who has signed in on this phone before and chosen the pattern 01258. */
function openKnown(page: string, { as = "oa01", stored }: Known = {}) {
  const switches = { gestureswitch: "on", uamgestureswitch: "on" };
  const kept = { ges_open_pwd: btoa(firstPassword), verifyCode: smsCode };
  const prepare = () => {
    Orv.uam.setIfUrl(uamconf());
    if (as === "uam01") Orv.uam.setLoginInfoCache(as, firstPassword, smsCode);
    saveGesture("01258");
  };
  return openSignIn(page, { pages, prepare, stored: { ...users[as], ...switches, ...kept, ...stored } });
}

test("a person proves who they are, chooses a pattern and signs in with it", async () => {
  const person = await openSignIn("/login.html", { pages });
  await typesOaAccount(person, oa01);
  await person.taps("OA账号登录");
  await person.taps(SETTINGS);
  await person.taps("修改手势密码");
  await person.sees("请先打开手势密码开关");
  await person.taps("手势密码开关");
  await person.taps("下一步");
  await person.sees("请输入正确的密码！");
  await person.taps("确定");
  await typesPassword(person, "wrong");
  await person.sees("密码错误，剩余输入次数2");
  await typesPassword(person, firstPassword);

  await person.isOn("/me/writeGesturePage.html");
  await draws(person, "01258");
  await draws(person, "036");
  await draws(person, "01258");
  await person.sees("再次绘制解锁图案");
  await draws(person, "01254");
  await person.sees("两次绘制不一致，请重新绘制");
  await drawsTwice(person, "01258");
  await person.sees("手势密码设置成功");
  await person.isOn(SETTINGS);
  expect(await isOn(person)).toBe("true");

  await person.presses("back");
  person.services.memory.oaSessions.clear();
  await person.taps(SIGN_IN);
  await draws(person, "0125");
  await person.sees("密码错误，剩余绘制次数2");
  await draws(person, "01258");
  await person.isOn(MAIN);
  expect(person.phone.stack.pages).toHaveLength(1);
  expect(person.services.memory.oaSessions.get(readStored(person, "_secret"))?.userId).toBe("1001");
  expect(person.services.memory.refusals).toEqual([]);
  expect(person.phone.log.lines.map(({ text }) => text).join("\n")).not.toMatch(/Demo#2024|01258/);
});

test("a unified account signs in with its remembered credentials, which also open a new pattern", async () => {
  const person = await openKnown(SIGN_IN, { as: "uam01" });
  await person.taps("忘记手势密码");
  await typesPassword(person, firstPassword);
  await drawsTwice(person, "0367");
  await person.isOn(SIGN_IN);
  await draws(person, "0367");
  await person.isOn(MAIN);
  expect(readStored(person, "uamgestureswitch")).toBe("on");
  expect(readStored(person, "gesforget")).toBe("no");
});

test.each([
  ["oa01", "/login.html"],
  ["uam01", "/loginSSO.html"],
] as const)("three wrong patterns lead %s to %s", async (as, page) => {
  const person = await openKnown(SIGN_IN, { as });
  for (const left of [2, 1, 0]) {
    await draws(person, "012");
    await person.sees(`密码错误，剩余绘制次数${left}`);
  }
  await person.isOn(page);
});

describe("credentials that don't hold any more", () => {
  test.each<[string, Record<string, unknown>, string | RegExp]>([
    ["a missing code", { verifyCode: "" }, "登录信息有误"],
    ["a wrong code", { verifyCode: "000000" }, "验证码错误"],
    ["a changed password", { ges_open_pwd: btoa("former") }, /^用户登录发生错误，可能原因：/],
  ])("%s leads to the sign-in page", async (_name, stored, words) => {
    const person = await openKnown(SIGN_IN, { stored });
    await draws(person, "01258");
    await person.sees(words);
    await person.isOn("/login.html");
  });

  test.each<[Misbehaviour["how"], string]>([
    ["error", "OA系统提示：网络错误，获取用户数据失败"],
    ["html", "OA服务器发生异常!"],
  ])("the answer %s leaves the pattern to try again", async (how, words) => {
    const person = await openKnown(SIGN_IN);
    person.services.misbehave({ how, operation: "login!checkLogin" });
    await draws(person, "01258");
    await person.sees(words);
    await person.misses("正在加载中...");
    await person.isOn(SIGN_IN);
  });
});

test("an account with several departments chooses one", async () => {
  const person = await openKnown(SIGN_IN, { as: "oa04" });
  await draws(person, "01258");
  await person.isOn("/chooseDept.html");
  await person.taps("人力资源部");
  await person.taps("确定");
  await person.isOn(MAIN);
});

test("the pattern is changed by whoever knows it; others are asked for the password and then sent away", async () => {
  const person = await openKnown(SETTINGS);
  await person.taps("修改手势密码");
  await draws(person, "01258");
  await person.isOn("/me/updateGesturePage.html");
  await drawsTwice(person, "0367");
  await person.sees("修改成功");
  await person.isOn(SETTINGS);
  await person.taps("修改手势密码");
  for (let tries = 0; tries < 4; tries++) await draws(person, "01258");
  await person.isOn("/me/forgetGesturePage.html");
  expect(readStored(person, "gestureswitch")).toBe("off");
  for (let tries = 0; tries < 3; tries++) await typesPassword(person, "wrong");
  await person.sees("请联系管理员找回密码");
  await person.taps("关闭");
  await person.isOn("/login.html");
});

test("switching off asks first", async () => {
  const person = await openKnown(SETTINGS);
  await person.taps("手势密码开关");
  await person.sees("确认关闭手势密码功能吗");
  await person.taps("取消");
  expect(await isOn(person)).toBe("true");
  await person.taps("手势密码开关");
  await person.taps("确认");
  expect(await isOn(person)).toBe("false");
  expect(readStored(person, "gestureswitch")).toBe("off");
});
