import { expect, test } from "vitest";
import { Orv } from "#framework";
import { uamconf } from "#library/services/servers";
import { openSignIn } from "#tests/signIn";

const PAGE = "/uam/bindSlvSysPage.html";
const params = { appId: "com.quillmere.microapp.oa", sysId: "10020" };

const prepare = () => {
  Orv.uam.setIfUrl(uamconf());
  Orv.uam.setUidCache("u2");
};

test("an account is bound after a refusal, and the page that asked for it goes on", async () => {
  const person = await openSignIn(PAGE, { prepare, params });
  person.services.memory.unifiedSessions.add("u2");
  await person.types("请输入用户名", "li.na");
  await person.types("请输入密码", "wrong");
  await person.taps("绑定");
  await person.sees("错误1000:从系统账号或密码错误");
  await person.taps("确定");
  person.services.misbehave({ how: "html", operation: "bangding", times: 1 });
  await person.taps("绑定");
  await person.sees("账号绑定失败，请稍后再试");
  await person.taps("确定");
  await person.types("请输入密码", "Demo#2024");
  await person.taps("绑定");
  await person.sees("账号绑定成功");
  await person.isOn("/work.html");
  expect([...person.services.memory.boundSystems]).toEqual(["u2 10020"]);
});

test("who gives up, or comes without a system, is not kept", async () => {
  const person = await openSignIn(PAGE, { prepare, params });
  await person.taps("取消");
  await person.isOn("/work.html");

  const lost = await openSignIn("/uam/uamActivation.html", { prepare });
  const open = (given?: object) => lost.phone.stack.top!.world.run(() => Orv.page.goTo(PAGE, given));
  open({ appId: params.appId });
  await lost.sees("参数错误");
  await lost.isOn("/uam/uamActivation.html");
  open();
  await lost.isOn("/loginSSO.html");
});
