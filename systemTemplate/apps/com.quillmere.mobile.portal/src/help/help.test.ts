/*
 * Checks the help that people reach from the sign-in page, by tapping through it, and the reset of
 * a password, by posting straight to the service.
 */
import { expect, test } from "vitest";
import { createClient } from "#demo/testClient";
import { openSignIn } from "#tests/signIn";

test("people who can't sign in find questions with answers, and a manual", async () => {
  const person = await openSignIn("/login.html");
  await person.taps("帮助及使用手册");
  // The fault lasts for one call, so the tap on the retry message has to bring the questions.
  person.services.misbehave({ how: "error", operation: "checkQandA", times: 1 });
  await person.taps("常见问题");
  await person.taps("加载失败，点击重试");
  await person.sees("忘记OA密码怎么办？");
  await person.sees("010-55550102");
  await person.presses("back");
  await person.taps("指纹版使用手册");
  await person.isOn("/help/androidManual.html");
  // This is the manual's last caption, so its pictures were numbered through to the end.
  await person.sees("图5");
});

test("a forgotten password is replaced by whoever holds the account's phone", async () => {
  const client = createClient();
  const { passwords } = client.services.memory;
  const page = "/uam/pwd/reset.shtml";
  const password = "Another#2024";
  expect(await client.post("/uam/pwd/code.shtml", { name: "uam01" })).toContain("验证码已发送");
  // A wrong code must leave the password alone, hence the check between the two attempts.
  expect(await client.post(page, { name: "uam01", code: "1", password })).toContain("验证码错误");
  expect(passwords.get("uam01")).not.toBe(password);
  expect(await client.post(page, { name: "uam01", code: "123456", password })).toContain("密码已重置");
  expect(passwords.get("uam01")).toBe(password);
});
