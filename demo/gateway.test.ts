/*
 * Sends requests through a test client to fresh services and checks what the gateway and its
 * neighbours refuse: bad or replaced tokens, spent tickets, missing headers and fields, wrong
 * signatures and disguised uploads. Signing in comes first where a session is needed, and the
 * tests then change the client's headers or the fields sent. Each test creates its own client, so
 * no session carries over.
 */
import { expect, test } from "vitest";
import { createClient } from "./testClient.ts";

type Client = ReturnType<typeof createClient>;

/**
 * Each row holds the end of the test's name, a change made after signing in, and the reply
 * expected. The codes differ in type, the number 500 but the string "9999", and toMatchObject
 * tells the two apart.
 */
const refusals: [string, (client: Client) => unknown, object][] = [
  ["no service token", (client) => delete client.headers["x-lqt-token"], { code: 500 }],
  ["an unknown service token", (client) => (client.headers["x-lqt-token"] = "svc-99"), { code: 403 }],
  ["a session that was replaced", (client) => signInElsewhere(client), { code: "9999" }],
];

/**
 * The second sign-in of the same account replaces the first session. The former token is then put
 * back, so that the next request comes from the replaced session and not from the new one.
 */
async function signInElsewhere(client: Client) {
  const former = client.headers["x-lqt-token"]!;
  await client.signIn("oa01", "13800000001");
  client.headers["x-lqt-token"] = former;
}

test.each(refusals)("the gateway refuses %s", async (_, arrange, reply) => {
  const client = createClient();
  const token = await client.signIn("oa01", "13800000001");
  // Awaiting also suits the rows that return no promise; the third row must finish its sign-in
  // before the request goes out.
  await arrange(client);
  const sent = { pageNo: "1", token, encryption: "1" };
  expect(await client.post("/gateway/oa/api/waitdo/waitdo!getNewWaitdoList.action", sent)).toMatchObject(
    reply,
  );
});

test("the OA refuses a login token of the other back end", async () => {
  const client = createClient();
  const token = await client.signIn("oa01", "13800000001");
  const sent = { pageNo: "1", token, encryption: "1" };
  // Only the base differs from the request above: oa-xc in place of oa. The service token is
  // untouched, so it is the login token in the body that is refused.
  const reply = await client.post("/gateway/oa-xc/api/waitdo/waitdo!getNewWaitdoList.action", sent);
  expect(reply).toMatchObject({ code: "9999" });
});

test("unified authentication gives no ticket to an unknown session, and a ticket works once", async () => {
  const client = createClient();
  const uam = "/gateway/uam/api/api";
  // Kept as a function because the same question is asked twice, before and after the biometric
  // authentication, with different outcomes.
  const ask = () => client.post(`${uam}/lanQiTongGetArtifact.shtml`, { uID: "u2", srcSysID: "10010" });
  expect(await ask()).toMatchObject({ code: "8007" });
  await client.post(`${uam}/biometricAuthentication.shtml`, { userName: "uam01", passwd: "Demo#2024" });
  const { artifact } = await ask();
  const exchange = { token: "", serverFlag: "", artifact, srcSysID: "10010" };
  const tokens = "/gateway/krvt/oauth/api/getUserToken";
  expect(await client.post(tokens, exchange)).toMatchObject({ code: "0000" });
  // The very same exchange fails now, since the first one used up the artifact.
  expect(await client.post(tokens, exchange)).toMatchObject({ code: "9999" });
});

test("a request without a header or a field is refused and says what is missing", async () => {
  const client = createClient();
  const lookup = "/gateway/oa/api/login/login!getAddress.action";
  await client.post(lookup, { name: "oa01", password: "Demo#2024" });
  // The field is still missing in the second request, yet only the header is reported, so the
  // headers are checked before the fields.
  delete client.headers.ClientId;
  await client.post(lookup, { name: "oa01", password: "Demo#2024" });
  const reasons = client.services.memory.refusals.map((refusal) => refusal.reason);
  expect(reasons).toEqual(["missing: phoneNumber", "missing or wrong header: ClientId"]);
});

test("the intranet signs in only with the right signature", async () => {
  const client = createClient({ intranetKey: "key" });
  const { text } = await client.postJson("/control/desktop-code", { kind: "intranet" });
  const { lgToken } = JSON.parse(text);
  const sent = { userid: "1001", lgToken, loginType: "oa", systemCode: "SYS03" };
  // The signed text lists the fields in the order of their names, with signKey sorted in among
  // them and signValue left out.
  const signed = `lgToken=${lgToken}&loginType=oa&signKey=key&systemCode=SYS03&userid=1001`;
  const digest = await crypto.subtle.digest("SHA-256", new TextEncoder().encode(signed));
  // Each byte must give two digits: 10 becomes "0a", where a bare "a" would shorten the signature.
  const signValue = [...new Uint8Array(digest)].map((byte) => byte.toString(16).padStart(2, "0")).join("");
  const confirm = (value: string) =>
    client.postJson("/intranet/app/auth/postAppUserInfo.do", { ...sent, signValue: value });
  // The wrong signature goes first to show that a refused attempt does not use up lgToken, which
  // the next line needs.
  expect(await confirm("0000")).toMatchObject({ success: "false" });
  expect(await confirm(signValue)).toEqual({ success: "true" });
});

test("a page that somebody uploads as an avatar is no page of this address", async () => {
  const client = createClient();
  await client.signIn("oa01", "13800000001");
  const path = "/portal/micro/microapp/inner-portal";
  const body = new FormData();
  for (const [name, value] of Object.entries({ userId: "1001", fileName: "a.png" })) body.append(name, value);
  // The name claims a PNG while the declared type is HTML, so the test shows which of them decides
  // how the file is delivered.
  body.append("icon", new File(["<script>1</script>"], "a.png", { type: "text/html" }));
  const ask = (rest: string, init?: RequestInit) =>
    client.services.fetch(new Request(`http://phone.test/services${path}${rest}`, init));
  await ask("/setAvatar", { method: "POST", body, headers: client.headers });
  const { headers } = await ask("/getAvatar?userId=1001");
  expect(headers.get("content-type")).toBe("application/octet-stream");
  expect(headers.get("x-content-type-options")).toBe("nosniff");
  expect(headers.get("content-security-policy")).toBe("sandbox");
});
