/*
 * Plays a person who scans desktop codes from the home page, and checks what they are told and
 * what leaves the phone. Each test starts someone signed in, puts a code in the camera's view, and
 * taps through to the scanner. The result is then read from the screen, from the requests noted on
 * the way, or from the page that has opened. What the services hold in memory decides whether a
 * code number counts as current.
 */
import { expect, test } from "vitest";
import type { Misbehaviour } from "#demo/misbehaviour";
import { Orv } from "#framework";
import type { Person } from "#tests/phone";
import { noteRequests } from "#tests/sentRequests";
import { type SignedInOptions, startSignedIn } from "#tests/signedIn";

/**
 * `pages` stands after the spread, so it replaces any `pages` in the options. The workbench tab
 * becomes a page that only renders.
 */
const openHome = (options: SignedInOptions = {}) =>
  startSignedIn({ ...options, pages: { "/main/wkbTabPage.html": () => Orv.page.render() } });

async function scans(person: Person, code: unknown) {
  // A string goes into view as it stands, so a test can also show text that isn't JSON.
  person.phone.conditions.set("codeInView", typeof code === "string" ? code : JSON.stringify(code));
  // The scan button belongs to the workbench's title bar, so that tab has to be chosen first.
  await person.taps("工作台");
  await person.taps("扫一扫");
}

const unified = { businessType: "login", systemID: "10020", codeId: "c1" };

test.each<[string, object, string]>([
  ["oa01", { type: "OALogin", codeId: "c1" }, "认证成功，已登录PC端OA系统"],
  ["uam01", { type: "OALogin", codeId: "c1" }, "认证成功，已登录PC端OA系统"],
  ["oa01", { type: "OALogin", codeId: "old" }, "二维码已过期，请刷新"],
  ["oa01", { type: "INTRANET", lgToken: "c1" }, "认证成功，已登录PC端内网系统"],
  ["uam01", { type: "INTRANET", lgToken: "c1" }, "认证成功，已登录PC端内网系统"],
  ["uam01", { type: "INTRANET", lgToken: "old" }, "二维码已过期，请刷新"],
  ["uam01", unified, "扫码登录成功"],
])("%s scans %o", async (as, code, answer) => {
  const person = await openHome({ as });
  // Only `c1` becomes known here, which is why the rows with `old` expect the answer about an
  // expired code.
  person.services.memory.desktopCodes.add("c1");
  await scans(person, code);
  await person.sees(answer);
  await person.misses("正在加载中...");
  expect(person.services.memory.refusals).toEqual([]);
});

test("an unknown kind, a code without its number and an untrusted address send nothing", async () => {
  // Each address fails `isTrusted` in its own way: another host, plain http, the trusted name as
  // user info before `@`, the trusted name as the start of a longer host, and a backslash right
  // after the host.
  const untrusted = [
    "https://evil.example/take",
    "http://desk.example/take",
    "https://desk.example@evil.example/",
    "https://desk.example.evil.example/",
    "https://evil.example\\@desk.example/",
  ].map((redirectUrl) => ({ ...unified, redirectUrl }));
  const codes: [string, unknown[]][] = [
    ["登录Token不存在！请联系OA项目组", [{ type: "OALogin" }]],
    ["登录Token不存在！请联系内网项目组", [{ type: "INTRANET" }]],
    ["登录Token不存在！请联系二维码生成项目组", [{ businessType: "login" }]],
    ["暂不支持的业务类型", ["a plain word", { type: "OTHER" }, { businessType: "contract" }, ...untrusted]],
  ];
  const person = await openHome({ as: "uam01", config: { trustedSignInHosts: "desk.example" } });
  await person.sees("集团召开年中工作会议");
  // Noting starts once the headline is on the screen, so requests made before that aren't in the
  // list.
  const sent = noteRequests(person.services);
  for (const [answer, given] of codes) {
    for (const code of given) {
      await scans(person, code);
      await person.sees(answer);
      // Closes the alert, as the same words left over from one code would otherwise satisfy the
      // check for the next.
      await person.taps("确定");
    }
  }
  // The home page may send requests of its own meanwhile, so only those that belong to a sign-in
  // are looked for.
  expect(sent.filter((request) => /Artifact|checkLoginCode|take|postAppUserInfo/.test(request))).toEqual([]);
});

test("a trusted address gets the ticket", async () => {
  const person = await openHome({
    as: "uam01",
    config: { trustedSignInHosts: "other.example, desk.example" },
  });
  const sent = noteRequests(person.services);
  await scans(person, { ...unified, redirectUrl: "https://desk.example/take?from=phone" });
  // These are the words for a failed call. The test is about the request, which must have gone out
  // with the address's own query.
  await person.sees("连接登录服务超时");
  expect(sent).toContainEqual(expect.stringMatching(/^take from=phone/));
});

test("a user without an OA account can't sign in to the OA desktop", async () => {
  const person = await openHome({ as: "uam02" });
  await scans(person, { type: "OALogin", codeId: "c1" });
  await person.sees("请使用OA账户登录澜启通方可进行操作");
});

// Each row breaks a different call. The empty JSON object is a successful reply without an
// `artifact`, which has to end like a failed ticket request.
test.each<[Misbehaviour, object, string]>([
  [{ how: "error", operation: "login!checkLoginCode" }, { type: "OALogin", codeId: "c1" }, "加载失败"],
  [
    { how: "error", operation: "postAppUserInfo" },
    { type: "INTRANET", lgToken: "c1" },
    "连接内网服务出现问题",
  ],
  [{ how: "emptyJson", operation: "lanQiTongGetArtifact" }, unified, "统一认证票据获取失败"],
  [{ how: "error", operation: "twoDimensionCode" }, unified, "连接登录服务超时"],
])("while the service answers with %o", async (order, code, words) => {
  const person = await openHome({ as: "uam01" });
  person.services.misbehave(order);
  await scans(person, code);
  await person.sees(words);
  await person.misses("正在加载中...");
});

test("a printed contract opens in the OA app", async () => {
  const person = await openHome();
  await scans(person, {
    businessType: "contract",
    systemID: "com.quillmere.microapp.oa",
    businessData: "d4",
  });
  await person.isOn("/todo/contract.html");
  expect(person.phone.stack.top!.request.params).toEqual({ id: "d4", fromPage: "QRcode" });
});
