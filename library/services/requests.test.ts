/*
 * Sends requests through `AjaxUtil.submit` from pages opened over in-memory services, and checks
 * both ends: what reaches the replaced `fetch`, and which callback the page hears. `answers` hands
 * out named callbacks and resolves to the name of the one that ran, followed by its arguments, so
 * one array shows outcome, code and message. Code that needs the page's own state, such as
 * preferences or server addresses, runs inside `run` or `answers`. The later tests follow a
 * refused request through token renewal, a new sign-in and its repetition.
 */
import { describe, expect, test, vi } from "vitest";
import { createServices } from "#demo/index";
import { runClockFast } from "#tests/fastClock";
import { openLibraryPage } from "#tests/libraryPage";
import { tellPages } from "../pages.ts";
import { readLoginFields, userPreference } from "../people/user.ts";
import type { EndpointKey } from "./endpoints.ts";
import { AjaxUtil, hexToDec, type RequestData } from "./requests.ts";
import { methodUrl } from "./servers.ts";

/**
 * Within this module the name hides the global `URL` class.
 */
const URL = "http://office.example/operation";

/** A page whose requests to that address are kept, and answered with one text. */
async function answering(reply: string, options: Parameters<typeof openLibraryPage>[0] = {}) {
  const sent: Request[] = [];
  const standIn = createServices();
  const fetch = async (request: Request) => {
    if (!request.url.startsWith(URL)) return standIn.fetch(request);
    // A request's body can be read only once. The copy keeps it readable for the test, whatever
    // happens to the original.
    sent.push(request.clone());
    return new Response(reply);
  };
  const services = { ...standIn, fetch };
  // The options are spread last, so `services` among them would replace the ones built here, and
  // `sent` would stay empty.
  return { ...(await openLibraryPage({ services, ...options })), sent };
}

describe("what a request carries", () => {
  // `withQuery` drops `none` and encodes names as well as values: `b&` becomes `b%26`. A null
  // `postData` counts as absent, so the other fields go out as a form. A textual `param` is itself
  // turned into JSON, which is why the last body has outer quotes and escaped inner ones.
  test.each<[string, string, RequestData, string, string]>([
    ["a query", "get", { a: 1, "b&": "x y&#+", none: undefined }, `GET ${URL}?a=1&b%26=x%20y%26%23%2B`, ""],
    ["an empty query", "get", {}, `GET ${URL}`, ""],
    ["form fields", "post", { postData: null, a: 1, b: "&" }, `POST ${URL}`, "a=1&b=%26"],
    ["a record", "post", { postData: { a: 1 } }, `POST ${URL}`, '{"a":1}'],
    ["a text", "post", { postData: { param: 'say "hi"' } }, `POST ${URL}`, '"say \\"hi\\""'],
  ])("%s", async (_name, type, data, head, body) => {
    const { answers, sent } = await answering("1");
    // The reply "1" has no `code`, so it reaches `success` unchanged.
    expect(await answers((on) => AjaxUtil.submit(URL, data, type, on("success")))).toEqual(["success", "1"]);
    expect([`${sent[0].method} ${sent[0].url}`, await sent[0].text()]).toEqual([head, body]);
  });
});

/**
 * Three different values, so that the header shows which key `tokenKeyFor` chose.
 */
const tokens = { "x-lqt-token_1.0": "portal", "x-lqt-UAMtoken": "unified", "x-lqt-OAtoken": "oa" };

// The portal row uses "x-lqt-token_1.0" whatever the sign-in. For the store's path an OA sign-in
// prefers the unified token, but an empty one falls back to "oa". Without a login type there is no
// key, and the header is left out.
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
    // `get` gives null for a header that is absent, so the last row would fail on an empty header
    // too.
    expect(sent[0].headers.get("x-lqt-token")).toBe(token);
  },
);

describe("what the page hears", () => {
  // Only a record with a listed `code` is a refusal: the array "[403]" is a plain answer, while
  // the number 403 is made a text before the lookup. `failure` gets the code of the refused
  // request itself, even if a renewal was tried and ended with another one.
  test.each([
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
    // The last argument is the time-out in seconds; without it the request would wait for the
    // default of 12.
    const [name, code] = await answers((on) =>
      AjaxUtil.submit(methodUrl("GET_MSG_COUNT"), {}, "get", on("success"), on("failure"), 0.05),
    );
    expect([name, code]).toEqual(["failure", "0"]);
  });

  test("without a network", async () => {
    const { answers, phone, person, sent } = await answering("1");
    // `send` looks at the network before it submits. So nothing goes out, and `failure` runs
    // without arguments because the toast has already told the user.
    phone.conditions.set("isOnline", false);
    expect(await answers((on) => AjaxUtil.submit(URL, {}, "get", on("success"), on("failure")))).toEqual([
      "failure",
    ]);
    await person.sees("当前网络不可用");
    expect(sent).toEqual([]);
  });
});

const PERSONS = "TARNOA_POST_GETPERSONLIST";
const LOGOUT = "TARNOA_POST_CHECKLOGOUT";
const DELETE = "ON_CLICK_DELETE";

// The kind comes from the table of endpoints, not from the method: all three go out as "post", yet
// only the reading one is set repeatable and is sent a second time after silence.
test.each([
  ["reads", PERSONS, 2],
  ["changes something", DELETE, 1],
  ["signs in or out", LOGOUT, 1],
] as const)("of a silent service a request that %s asks (%s) %i times", async (_kind, key, times) => {
  const services = createServices();
  const fetch = vi.fn(services.fetch);
  const { answers, run } = await openLibraryPage({ services: { ...services, fetch } });
  services.misbehave({ how: "silent" });
  // The address depends on the page's configuration, so it's worked out inside the page.
  const url = run(() => methodUrl(key));
  expect(await answers((on) => AjaxUtil.submit(url, {}, "post", on("success"), on("failure"), 0.05))).toEqual(
    ["failure", "0", expect.any(String)],
  );
  expect(fetch.mock.calls.filter(([request]) => request.url === url)).toHaveLength(times);
});

describe("a session that has ended", () => {
  const refused = '{"code":9999}';

  /** A page whose OA requests are refused as long as they carry the login token "former". */
  async function refusing(app: "oa" | "portal", type: string) {
    const standIn = createServices();
    const fetch = async (request: Request) => {
      // Reading a copy leaves the original body unread for `standIn.fetch`.
      const text = await request.clone().text();
      return request.url.includes("/oa/api/")
        ? new Response(text.includes("former") ? refused : "[]")
        : standIn.fetch(request);
    };
    const stored = { currentLoginType: type, _secret: "former" };
    const page = await openLibraryPage({ app, services: { ...standIn, fetch }, stored });
    // The login fields are read at the moment of asking. A repetition later swaps the values equal
    // to the old login token for the present one.
    const ask = (key: EndpointKey, ...on: [(text: string) => void, () => void]) =>
      AjaxUtil.submit(methodUrl(key), { ...readLoginFields() }, "post", ...on);
    return { ...page, ask };
  }

  test.each([
    ["portal", "OA", "/login.html"],
    ["oa", "UAM", "/loginSSO.html"],
  ] as const)(
    "leads from the app %s to the sign-in page (%s) once, and what was to be read comes afterwards",
    async (app, type, page) => {
      const { answers, ask, person, run } = await refusing(app, type);
      // One function serves as both callbacks; its arguments tell them apart, since a success
      // brings the reply "[]".
      const heard = vi.fn();
      run(() => {
        ask(PERSONS, heard, heard);
        ask(PERSONS, heard, heard);
      });
      await person.sees("检测到您的登录状态发生变化，请重新登录");
      await person.isOn(page);
      // Two refused requests, but one sign-in page on the stack: both wait for the same sign-in.
      expect(person.phone.stack.pages.map(({ path }) => path)).toEqual(["/blank.html", page]);
      expect(run(() => userPreference().get("needGoBackFromTimeOutAction"))).toBe("true");
      expect(heard).not.toHaveBeenCalled();
      // The new login token has to be stored before the pages are told, because the waiting
      // requests take it from the preferences when they are repeated. With "former" they would be
      // refused again.
      run(() => {
        userPreference().put("_secret", "present");
        tellPages("signedInAgain", null);
      });
      await vi.waitFor(() => expect(heard.mock.calls).toEqual([["[]"], ["[]"]]));
      // A request that was under way while the person signed in needs no further sign-in.
      expect(await answers((on) => ask(PERSONS, on("success"), on("failure")))).toEqual(["success", "[]"]);
    },
  );

  test("leaves it to the person to do again what would have changed something", async () => {
    const { answers, ask, person } = await refusing("portal", "OA");
    // A request that changes something isn't kept for later: `failure` runs at once and without
    // arguments, and the sign-in page opens all the same.
    expect(await answers((on) => ask("TARNOA_POST_CHECKLOGINCODE", on("success"), on("failure")))).toEqual([
      "failure",
    ]);
    await person.isOn("/login.html");
  });

  test("lets nothing go out in the name of somebody else who has signed in meanwhile", async () => {
    const { answers, ask } = await refusing("portal", "OA");
    // The request leaves with "former", then person and login token change before its refusal
    // arrives. The new token alone would cause a repetition, which would succeed here; the
    // comparison of user IDs turns it into a failure.
    const heard = answers((on) => {
      ask("TARNOA_POST_CHECKLOGINCODE", on("success"), on("failure"));
      userPreference().put("userinfo", '{"userID":"1002"}');
      userPreference().put("_secret", "present");
    });
    expect((await heard)[0]).toBe("failure");
  });

  test("is for the sign-in pages themselves to read", async () => {
    const { answers, ask, phone } = await refusing("portal", "OA");
    // A sign-in request gets the lost session as an ordinary reply, so no further page is opened.
    expect(await answers((on) => ask(LOGOUT, on("success"), on("failure")))).toEqual(["success", refused]);
    expect(phone.stack.pages).toHaveLength(1);
  });
});

// Five seconds exceed the 3 that a sign-in waits for a token, but stay within the 12 granted to a
// renewal.
test.each([
  ["", 0],
  ["expired", 5],
])(
  "requests with the service token '%s' renew it once, though that takes %i seconds, and are repeated",
  async (token, seconds) => {
    const services = createServices();
    if (seconds) services.misbehave({ how: "slow", seconds, operation: "getUserToken" });
    runClockFast(5);
    const account = services.memory.accounts[0]!;
    // The session is filed under "login", the same text that is stored as `_secret` below; the
    // token service finds the account by it.
    services.memory.oaSessions.set("login", { account, userId: account.oa[0]!, replaced: false });
    const sent: string[] = [];
    const fetch = (request: Request) => {
      sent.push(request.url.split("/").at(-1)!);
      return services.fetch(request);
    };
    const { answers, run } = await openLibraryPage({
      services: { ...services, fetch },
      stored: {
        currentLoginType: "OA",
        _secret: "login",
        userinfo: '{"userID":"1001"}',
        "x-lqt-token_1.0": token,
      },
    });
    const count = (on: (text: string) => void) => AjaxUtil.submit(methodUrl("GET_MSG_COUNT"), {}, "get", on);
    // Not awaited yet, so that both requests are under way together and have to share one renewal.
    const first = answers((on) => count(on("count")));
    expect(await answers((on) => count(on("count")))).toEqual(["count", expect.stringMatching(/^\d+$/)]);
    expect(await first).toEqual(["count", expect.any(String)]);
    expect(sent.filter((name) => name === "getUserToken")).toHaveLength(1);
    run(() => expect(userPreference().get("x-lqt-token_1.0")).toBe("svc-1"));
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
  // A traced sign-in request hands even a refusal to `success`, so no `failure` is needed to read
  // the outcome.
  const [, reply] = await answers((on) =>
    AjaxUtil.submit(methodUrl("TARNOA_POST_CHECKLOGIN"), form, "post", on("success")),
  );
  expect(JSON.parse(reply as string).authMessage).toBe("ERROR001");
  // The trace travels as a request of its own and may arrive after the reply, hence the polling.
  await expect
    .poll(() => services.memory.usage)
    .toMatchObject([{ action: "登录OA", code: "ERROR001", userid: "1001" }]);
  // Fields are left out by name: `messageCode`, for instance, matches "code". The values differ
  // from the field names, so a match can only come from a value.
  expect(phone.log.lines.map(({ text }) => text).join("\n")).not.toMatch(/wr0ng|246810|t0ken|b1ue/);
});

test("names that a service escapes become readable", () => {
  // Backslashes become "%" first, so "\41" is read as "%41", character 65, "A". The "%" after 50
  // stays, as no two hex digits follow it.
  expect(hexToDec("\\u5f20\\u4f1f 50% \\41")).toBe("张伟 50% A");
});
