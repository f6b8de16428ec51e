/*
 * Sends requests through `AjaxUtil` on an opened page and checks both ends: what reaches the
 * service and which callback the page hears. `answering` keeps the requests to one address and
 * gives them a fixed reply, while the demo services handle the rest. `answers` yields the name of
 * the callback that was called, followed by its arguments, so one comparison covers both.
 */
import { describe, expect, test } from "vitest";
import { createServices } from "../demo/index.ts";
import { openLibraryPage } from "../tests/libraryPage.ts";
import { AjaxUtil, hexToDec, type RequestData } from "./requests.ts";
import { methodUrl } from "./servers.ts";
import { userPreference } from "./user.ts";

const URL = "http://office.example/operation";

/** A page whose requests to that address are kept, and answered with one text. */
async function answering(reply: string, options: Parameters<typeof openLibraryPage>[0] = {}) {
  const sent: Request[] = [];
  const standIn = createServices();
  const fetch = async (request: Request) => {
    // The prefix match also catches the address with a query or a further path, which the token
    // test appends.
    if (!request.url.startsWith(URL)) return standIn.fetch(request);
    // The copy keeps its own body, so a test can still read it after the page has its reply.
    sent.push(request.clone());
    return new Response(reply);
  };
  const services = { ...standIn, fetch };
  // `sent` is the live array: it is empty here and fills as the test submits.
  return { ...(await openLibraryPage({ services, ...options })), sent };
}

describe("what a request carries", () => {
  // A null `postData` counts as form fields, and a text in `param` is sent as a JSON string, outer
  // quotes included. In the first row the undefined field is dropped, and "x y&#+" becomes
  // "x%20y%26%23%2B".
  test.each<[string, string, RequestData, string, string]>([
    ["a query", "get", { a: 1, "b&": "x y&#+", none: undefined }, `GET ${URL}?a=1&b%26=x%20y%26%23%2B`, ""],
    ["an empty query", "get", {}, `GET ${URL}`, ""],
    ["form fields", "post", { postData: null, a: 1, b: "&" }, `POST ${URL}`, "a=1&b=%26"],
    ["a record", "post", { postData: { a: 1 } }, `POST ${URL}`, '{"a":1}'],
    ["a text", "post", { postData: { param: 'say "hi"' } }, `POST ${URL}`, '"say \\"hi\\""'],
  ])("%s", async (_name, type, data, head, body) => {
    const { answers, sent } = await answering("1");
    expect(await answers((on) => AjaxUtil.submit(URL, data, type, on("success")))).toEqual(["success", "1"]);
    expect([`${sent[0].method} ${sent[0].url}`, await sent[0].text()]).toEqual([head, body]);
  });
});

/**
 * Each key holds a different value, so the header received tells which key was read.
 */
const tokens = { "x-lqt-token_1.0": "portal", "x-lqt-UAMtoken": "unified", "x-lqt-OAtoken": "oa" };

// The portal ignores the login type. In the OA app the store path prefers the unified token, but
// an empty one falls back to the OA token. Without a login type no header is sent, hence null.
test.each([
  ["portal", "OA", "", tokens, "portal"],
  ["oa", "OA", "", tokens, "oa"],
  ["oa", "UAM", "", tokens, "unified"],
  ["oa", "OA", "/app/appstore/lqt", tokens, "unified"],
  ["oa", "OA", "/app/appstore/lqt", { ...tokens, "x-lqt-UAMtoken": "" }, "oa"],
  ["oa", "", "", tokens, null],
] as const)(
  "a page of the app %s, signed in by %s, sends %s its token",
  async (app, type, path, kept, token) => {
    const { answers, sent } = await answering("1", { app, stored: { ...kept, currentLoginType: type } });
    await answers((on) => AjaxUtil.submit(URL + path, {}, "get", on("success")));
    expect(sent[0].headers.get("x-lqt-token")).toBe(token);
  },
);

describe("what the page hears", () => {
  // A numeric code is turned into text, so 403 is refused like "403", and the message comes from
  // the client's own table. "[403]" is valid JSON but has no `code`, so it passes as a success, as
  // does an empty reply.
  test.each([
    ["portal", '{"code":"9999"}', ["success", '{"code":"9999"}']],
    ["oa", '{"code":"0000"}', ["success", '{"code":"0000"}']],
    ["oa", "", ["success", ""]],
    ["oa", "[403]", ["success", "[403]"]],
    ["oa", '{"code":403}', ["failure", "403", "票据验证失败"]],
    ["portal", '{"code":"500"}', ["failure", "500", "令牌不能为空"]],
  ] as const)("in the app %s of the reply %s", async (app, reply, heard) => {
    const { answers } = await answering(reply, { app });
    expect(await answers((on) => AjaxUtil.submit(URL, {}, "get", on("success"), on("failure")))).toEqual(
      heard,
    );
  });

  test("of a service that stays silent", async () => {
    const { answers, services } = await openLibraryPage();
    services.misbehave({ how: "silent" });
    // The time-out is in seconds: 0.05 spares the test the default of 12. A service that doesn't
    // answer is reported with code "0".
    const [name, code] = await answers((on) =>
      AjaxUtil.submit(methodUrl("GET_MSG_COUNT"), {}, "get", on("success"), on("failure"), 0.05),
    );
    expect([name, code]).toEqual(["failure", "0"]);
  });

  test("without a network", async () => {
    const { answers, phone, person, sent } = await answering("1");
    phone.conditions.set("isOnline", false);
    // The callback gets no arguments, because the toast has already told the user.
    expect(await answers((on) => AjaxUtil.submit(URL, {}, "get", on("success"), on("failure")))).toEqual([
      "failure",
    ]);
    await person.sees("当前网络不可用");
    // The network is checked before the request is submitted, so nothing may have left the phone.
    expect(sent).toEqual([]);
  });
});

test.each([
  ["OA", "/login.html"],
  ["UAM", "/loginSSO.html"],
])(
  "an OA page whose session has ended leads to the sign-in page of the login type %s, once",
  async (type, page) => {
    const { answers, person, run } = await answering('{"code":9999}', {
      app: "oa",
      stored: { currentLoginType: type },
    });
    run(() => AjaxUtil.submit(URL, {}, "get", () => {}));
    const second = answers((on) => AjaxUtil.submit(URL, {}, "get", on("success"), on("failure")));
    expect(await second).toEqual(["failure"]);
    await person.sees("检测到您的登录状态发生变化，请重新登录");
    await person.isOn(page);
    expect(person.phone.stack.pages.map(({ path }) => path)).toEqual(["/blank.html", page]);
    expect(run(() => userPreference().get("needGoBackFromTimeOutAction"))).toBe("true");
  },
);

test("a refused sign-in is traced with its code, and leaves no password in the log", async () => {
  const user = { userID: "1001", userName: "oa01" };
  const { answers, phone, services } = await openLibraryPage({ stored: { userinfo: JSON.stringify(user) } });
  const data = {
    name: "oa01",
    password: "wr0ng",
    phoneNumber: "13800000001",
    messageCode: "246810",
    token: "t0ken",
    answer: "b1ue",
  };
  const form = { ...data, encryption: "1", type: "oaLogin" };
  // This endpoint is traced, so its reply reaches `success` even when it refuses the sign-in.
  const [, reply] = await answers((on) =>
    AjaxUtil.submit(methodUrl("TARNOA_POST_CHECKLOGIN"), form, "post", on("success")),
  );
  expect(JSON.parse(reply as string).authMessage).toBe("ERROR001");
  // The trace is a request of its own and may arrive after the reply, so the test polls for it.
  // Its code is the reply's `authMessage`, since ERROR001 isn't among the accepted outcomes.
  await expect
    .poll(() => services.memory.usage)
    .toMatchObject([{ action: "登录OA", code: "ERROR001", userid: "1001" }]);
  // The log drops fields by name, not by value: `password`, `messageCode`, `token` and `answer`
  // all match its pattern.
  expect(phone.log.lines.map(({ text }) => text).join("\n")).not.toMatch(/wr0ng|246810|t0ken|b1ue/);
});

test("names that a service escapes become readable", () => {
  // Backslashes first become percent signs, so "\41" turns into "%41" and then "A". The percent
  // sign after 50 stays, as no two hex digits follow it.
  expect(hexToDec("\\u5f20\\u4f1f 50% \\41")).toBe("张伟 50% A");
});
