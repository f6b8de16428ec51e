import { expect, test } from "vitest";
import { firstPassword, smsCode } from "#demo/data/accounts";
import { Orv } from "#framework";
import type { Person } from "#tests/phone";
import { openSignIn, readStored, typesOaAccount } from "#tests/signIn";

const oa04 = { name: "oa04", phone: "13800000005" };

async function signIn(person: Person) {
  await typesOaAccount(person, oa04);
  await person.taps("OA账号登录");
  await person.isOn("/chooseDept.html");
}

const departmentOf = (person: Person) => JSON.parse(readStored(person, "userinfo")).deptName;

test("somebody with several departments signs in to one of them, and can enter another later", async () => {
  const person = await openSignIn("/login.html");
  await signIn(person);
  for (const key of ["userinfo", "password"]) expect(readStored(person, key)).toBeFalsy();
  await person.taps("确定");
  await person.sees("请选择一个部门");
  await person.taps("确定");
  await person.taps("人力资源部");
  await person.taps("确定");
  await person.isOn("/main/mainPage.html");
  expect(departmentOf(person)).toBe("人力资源部");
  const departments = readStored(person, "1005_deptsArr");
  expect(departments.map(({ deptName }: { deptName: string }) => deptName)).toContain("人力资源部");

  const [other] = departments;
  const userinfo = { userId: "1005", deptName: other.deptName, deptId: other.deptId };
  person.phone.stack.top!.world.run(() => Orv.page.goTo("/chooseDeptSSO.html", { userinfo }));
  await person.isOn("/chooseDeptSSO.html");
  await person.taps(other.deptName);
  await person.taps("确定");
  await person.isOn("/main/mainPage.html");
  expect([departmentOf(person), readStored(person, "currentLoginType")]).toEqual([other.deptName, "UAM"]);
});

test("a code that runs out meanwhile is said, and the way back leads to what was typed", async () => {
  const person = await openSignIn("/login.html");
  await signIn(person);
  person.services.memory.expiredCodes.add(oa04.phone);
  await person.taps("人力资源部");
  await person.taps("确定");
  await person.sees("验证码过期，请重新获取");
  await person.taps("确定");
  await person.presses("back");
  await person.isOn("/login.html");
  await person.taps("显示或隐藏密码");
  for (const typed of [oa04.name, firstPassword, oa04.phone, smsCode]) await person.sees(typed);
});
