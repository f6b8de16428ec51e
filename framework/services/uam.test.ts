import { expect, test, vi } from "vitest";
import { createServices } from "#demo/index";
import { Orv } from "#framework";
import { answering, openBlankPage } from "#tests/blankPage";

const { uam } = Orv;
const SERVER = "http://office.example/services/gateway/uam/api/api/";
const operations = {
  GETTOKEN: "lanQiTongGetArtifact",
  GETBINDINFO: "byUidAndAppIdQueryBindInfo",
  BINDOA: "bangdingOA",
  BINDSLVSYS: "bangding",
  BIOAUTH: "biometricAuthentication",
  LOGOUT: "lanQiTongLoginOut",
};

/** A person whose unified session has lapsed, with or without the credentials that renew it. */
async function lapsed(password = "Demo#2024") {
  const services = createServices();
  const sent: string[] = [];
  const fetch = async (request: Request) => {
    const operation = request.url.slice(SERVER.length).replace(".shtml", "");
    sent.push(`${operation} ${new URLSearchParams(await request.clone().text())}`);
    return services.fetch(request);
  };
  const phone = await openBlankPage({
    services: answering(fetch, services),
    pages: { "/loginSSO.html": () => Orv.page.render() },
  });
  phone.run(() => {
    uam.setIfUrl(
      Object.fromEntries(Object.entries(operations).map(([key, name]) => [key, `${SERVER}${name}.shtml`])),
    );
    uam.setUidCache("old");
    uam.setLoginInfoCache("uam01", password, "123456");
  });
  return { ...phone, services, sent };
}

const renewal = "biometricAuthentication userName=uam01&passwd=Demo%232024";

test("a ticket for another system comes after a silent renewal", async () => {
  const { answers, sent } = await lapsed();
  const [name, reply] = await answers((on) => uam.getToken(on("success"), on("failure"), "given", 10020));
  expect([name, JSON.parse(reply as string)]).toMatchObject([
    "success",
    { code: "0000", artifact: expect.stringMatching(/^t/) },
  ]);
  expect(sent).toEqual([
    "lanQiTongGetArtifact uID=given&srcSysID=10020",
    renewal,
    "lanQiTongGetArtifact uID=u2&srcSysID=10020",
  ]);
});

test("each request is repeated once", async () => {
  const { answers, sent, services, run } = await lapsed();
  const bind = (password: string) =>
    answers((on) => uam.bindSlvSys("10020", "uam01", password, on("success"), on("failure")));
  expect(await bind("Demo#2024")).toEqual(["success", '{"rspCode":"0000"}']);
  expect(await bind("wrong")).toMatchObject(["failure", expect.stringContaining("从系统账号或密码错误")]);
  expect(sent).toHaveLength(4);
  // The service takes the sign-in but never the session that it gave.
  vi.spyOn(services.memory.unifiedSessions, "add").mockImplementation(() => services.memory.unifiedSessions);
  services.memory.unifiedSessions.clear();
  expect(await answers((on) => uam.getBindInfo(10020, on("success"), on("failure")))).toMatchObject([
    "failure",
    expect.stringContaining("8007"),
  ]);
  expect(sent).toHaveLength(7);
  expect(await answers((on) => uam.logout(on("success"), on("failure")))).toMatchObject([
    "failure",
    expect.stringContaining("8007"),
  ]);
  expect(sent).toHaveLength(8);
  expect(run(uam.getUidCache)).toBe(" ");
});

test("a session that can't be renewed leads to the sign-in page", async () => {
  const { person, run } = await lapsed("changed meanwhile");
  run(() => uam.getToken());
  await person.isOn("/loginSSO.html");
  await person.sees("会话超时，请重新登录");
});

test("what nobody waits for fails without a word", async () => {
  const { answers, phone, person, run } = await lapsed("changed meanwhile");
  const place = phone.stack.top?.path;
  const ask = () => answers((on) => uam.getTokenQuietly(on("success"), on("failure")));
  expect(await ask()).toEqual(["failure", expect.stringContaining("8007")]);
  phone.conditions.set("isOnline", false);
  expect(await ask()).toEqual(["failure", expect.stringContaining('"code":"0"')]);
  run(uam.logoutQuietly);
  await vi.waitFor(() => expect(run(uam.getUidCache)).toBe(" "));
  await person.settles();
  expect(phone.stack.top?.path).toBe(place);
  expect(person.find(/会话超时|^0:/)).toEqual([]);
});

test("a request without an answer says so and fails", async () => {
  const { answers, phone, person, run } = await lapsed();
  phone.conditions.set("isOnline", false);
  const [name, reply] = await answers((on) => uam.bindOA("1002", "uam01", on("success"), on("failure")));
  expect([name, JSON.parse(reply as string)]).toMatchObject(["failure", { resultCode: "0" }]);
  await person.sees(/^0:/);
  expect(run(uam.getUidCache)).toBe(" ");
});

test("ids of other systems have five digits", async () => {
  const { run, sent } = await lapsed();
  const refused = vi.fn();
  run(() => {
    for (const id of [1234, "123456", "1234a", ""]) {
      uam.getBindInfo(id, undefined, refused);
      expect(uam.goToBindPage(id)).toBe(false);
    }
    expect(uam.setLoginInfoCache("uam02", "secret", "")).toBe(false);
    expect(uam.getLoginInfoCache()).toMatchObject({ pracct: "uam01" });
  });
  expect(refused.mock.calls).toEqual(Array(4).fill(['{"resultCode":"8017","resultDesc":"系统参数不正确"}']));
  expect(sent).toEqual([]);
});
