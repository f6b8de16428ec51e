import { expect, test } from "vitest";
import { openSignIn, readStored } from "../../../../tests/signIn.ts";

const PAGE = "/verifyCodePage.html";
const params = { uamloginid: "uam01", uamloginpwd: "Demo#2024" };

test("a phone is confirmed by the code that was sent to it", async () => {
  const person = await openSignIn(PAGE, { params });
  await person.sees("60秒后再次获取验证码");
  await person.taps("确认");
  await person.sees("请正确填写验证码");
  await person.types("请输入短信验证码", "1");
  await person.taps("确认");
  await person.sees("验证码错误");
  await person.types("1", "123456");
  await person.taps("确认");
  await person.isOn("/main/mainPage.html");
  expect(readStored(person, "currentLoginType")).toBe("UAM");
});

test("an answer that leaves no way on leads to the unified sign-in", async () => {
  const person = await openSignIn(PAGE, { params: { ...params, uamloginpwd: "x" } });
  await person.types("请输入短信验证码", "123456");
  await person.taps("确认");
  await person.sees("网络错误，请稍后再试");
  await person.isOn("/loginSSO.html");
});
