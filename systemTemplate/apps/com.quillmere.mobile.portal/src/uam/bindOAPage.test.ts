import { expect, test } from "vitest";
import { Orv } from "#framework";
import { uamconf } from "#library/services/servers";
import { openSignIn, readStored, typesOaAccount } from "#tests/signIn";

const oa05 = { name: "oa05", phone: "13800000006" };

test("a unified user binds an OA account, after a refusal too, and can use it at once", async () => {
  const person = await openSignIn("/uam/bindOAPage.html", {
    stored: { currentLoginType: "UAM", uamuserinfo: '{"userID":"2006","userName":"uam02","onlyUam":"1"}' },
    prepare: () => {
      Orv.uam.setIfUrl(uamconf());
      Orv.uam.setUidCache("u6");
      Orv.uam.setLoginInfoCache("uam02", "Demo#2024", "123456");
    },
  });
  await typesOaAccount(person, { ...oa05, code: "000000" });
  await person.taps("绑定");
  await person.sees("用户信息错误，请检查！");
  await person.taps("确定");
  await typesOaAccount(person, { name: "oa04", phone: "13800000005" });
  person.services.misbehave({ how: "emptyJson", operation: "bangdingOA", times: 1 });
  await person.taps("绑定");
  await person.taps("财务部");
  await person.sees("绑定失败，请联系管理员");
  await person.taps("确定");

  person.services.memory.unifiedSessions.add("u6");
  await typesOaAccount(person, oa05);
  await person.taps("绑定");
  await person.sees("账号绑定成功");
  await person.isOn("/work.html");
  await person.sees('"fromBindOA"');
  expect(JSON.parse(readStored(person, "uamuserinfo"))).toMatchObject({ userName: "uam02", onlyUam: "0" });
  expect(JSON.parse(readStored(person, "userinfo")).userID).toBe("1006");
  expect(readStored(person, "currentLoginType")).toBe("UAM");
  expect(person.services.memory.oaSessions.get(readStored(person, "_secret"))?.userId).toBe("1006");
});
