import { expect, test } from "vitest";
import { smsCode } from "#demo/data/accounts";
import { Orv } from "#framework";
import { uamconf } from "#library/services/servers";
import type { Person } from "#tests/phone";
import { openSignIn, readStored } from "#tests/signIn";

const prepare = () => Orv.uam.setIfUrl(uamconf());
const strong = "Quiet-Rain24";

async function fillsIn(person: Person, { password = strong, repeat = strong, answer = "小明" } = {}) {
  await person.types("请输入密码", password);
  await person.types("请再次输入密码", repeat);
  await person.types("请输入问题答案", answer);
  await person.taps("激活账号");
}

test("a first sign-in leads to the activation, and from there back to sign in with the new password", async () => {
  const person = await openSignIn("/loginSSO.html", { prepare, stored: { uamuserid: "uam01" } });
  await person.types("uam01", "13800000007");
  await person.types("密码（首次登录为身份证号后6位）", "Demo#2024");
  await person.types("请输入短信验证码", smsCode);
  await person.taps("统一认证账号登录");
  await person.isOn("/uam/uamActivation.html");
  await fillsIn(person);
  await person.sees("请选择一张安全图片");
  await person.taps("lambs");
  await person.taps("lambs");
  await person.taps("激活账号");
  await person.sees("请选择一张安全图片");
  await person.taps("lambs");
  await person.taps("road");
  expect(person.find("已选中")).toHaveLength(1);
  await person.taps("激活账号");
  await person.sees("用户激活成功，请重新登录");
  await person.taps("确定");
  await person.isOn("/loginSSO.html");
  await person.sees("uam03");
  expect(readStored(person, "uamPassword")).toBe(strong);
  await person.taps("统一认证账号登录");
  await person.isOn("/main/mainPage.html");
});

const rule = /^密码长度不能低于12位.*特殊字符\(~!@#\$\^&_\+=\|\/\?-\)$/;

test.each([
  ["eleven characters", { password: "Quiet-Rain2" }, rule],
  ["a blank in the password", { password: "Quiet Rain-24" }, rule],
  ["no digit", { password: "Quiet-Raining" }, rule],
  ["another letter case in the repeat", { repeat: strong.toLowerCase() }, "两次密码输入不一致"],
  ["no answer", { answer: "" }, "请填写密保问题答案"],
])("%s is refused before anything is sent", async (_name, typed, words) => {
  const params = { primaryInfo: { uid: "u7" } };
  const person = await openSignIn("/uam/uamActivation.html", { prepare, params });
  await fillsIn(person, typed);
  await person.sees(words);
});

test("a refusal, a lost connection and a missing account are told", async () => {
  const params = { primaryInfo: { uid: "u2" } };
  const person = await openSignIn("/uam/uamActivation.html", { prepare, params });
  await person.taps("lambs");
  await fillsIn(person);
  await person.sees("账号已激活，请直接登录");
  await person.taps("确定");
  person.services.misbehave({ how: "error", operation: "firstLogin" });
  await person.taps("激活账号");
  await person.sees("连接统一认证服务器超时!");

  const stranger = await openSignIn("/uam/uamActivation.html", { prepare });
  await fillsIn(stranger);
  await stranger.sees("会话已断开，请重新登录");
});
