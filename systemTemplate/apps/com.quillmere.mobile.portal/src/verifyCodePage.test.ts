import { expect, test } from "vitest";
import { Orv } from "#framework";
import { uamconf } from "#library/servers";
import { openSignIn, readStored } from "../../../../tests/signIn.ts";

const PAGE = "/verifyCodePage.html";
const params = { uamloginid: "uam01", uamloginpwd: "Demo#2024" };

test("the code that was sent to a new phone signs its person in", async () => {
  const stored = { currentLoginType: "UAM", uamuserinfo: '{"userID":"2006","userName":"uam02"}' };
  const person = await openSignIn(PAGE, { params, stored, prepare: () => Orv.uam.setIfUrl(uamconf()) });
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
  expect(JSON.parse(readStored(person, "uamuserinfo")).userName).toBe("uam01");
});

test("an answer that leaves no way on leads to the unified sign-in", async () => {
  const person = await openSignIn(PAGE, { params: { ...params, uamloginpwd: "x" } });
  await person.types("请输入短信验证码", "123456");
  await person.taps("确认");
  await person.sees("网络错误，请稍后再试");
  await person.isOn("/loginSSO.html");
});
