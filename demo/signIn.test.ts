import { expect, test } from "vitest";
import { createClient } from "./testClient.ts";

const oa = "/gateway/oa/api/login/login!";
const tokens = "/gateway/krvt/oauth/api";
const uam = "/gateway/uam/api/api";
const person = { name: "oa01", password: "Demo#2024", phoneNumber: "13800000001" };

test("an OA account signs in", async () => {
  const client = createClient();
  const rights = await client.post("/portal/micro/microapp/inner-portal/getWaterMaskAndScreenShotAuth", {
    userName: "all",
  });
  expect(rights).toEqual({ result: { auth: true, watermark: { all: false }, screenshot: { all: true } } });
  expect(await client.post(`${oa}getAddress.action`, person)).toEqual({
    thisService: "1001",
    otherService: "",
  });
  expect(await client.post(`${oa}getMessageCode.action`, person)).toEqual({
    authMessage: "SUCCESS",
    orgId: "10",
  });
  const login = { messageCode: "123456", orgId: "10", token: "digest", encryption: "1", type: "oaLogin" };
  expect(await client.post(`${oa}checkLogin.action`, { ...person, ...login })).toEqual({
    userID: "1001",
    userId: "1001",
    userName: "oa01",
    userNm: "张伟",
    userPhone: "13800000001",
    deptId: "D01",
    deptName: "办公室",
    userDeptID: "D01",
    userDeptName: "办公室",
    orgId: "10",
    orgName: "集团本部",
    unitDeptId: "D01",
    userRole: "R01",
    notionOrder: "",
    workPhone: "010-55501001",
    inRight: "1",
    isMoreDept: "false",
    SecretaryLeaderId: "",
    phoneBookShow: "1",
  });
  const exchange = { token: "digest", serverFlag: "jt", artifact: "", srcSysID: "10010" };
  expect(await client.post(`${tokens}/getUserToken`, exchange)).toEqual({ result: "svc-1", code: "0000" });
  expect(await client.get(`${tokens}/getOaByPracct?token=svc-1`)).toEqual({});
});

test.each([
  ["oa03", "13800000004", { thisService: "1004", otherService: "5004" }],
  ["nobody", "13800000001", { thisService: "", otherService: "" }],
])("the lookup tells where %s has accounts", async (name, phoneNumber, reply) => {
  const sent = { name, password: "Demo#2024", phoneNumber };
  expect(await createClient().post(`${oa}getAddress.action`, sent)).toEqual(reply);
});

test("a unified account signs in and finds its OA account", async () => {
  const client = createClient();
  const credentials = { pracct: "uam01", password: "Demo#2024" };
  expect(await client.post(`${uam}/sendVerificationCode.shtml`, credentials)).toEqual({ resultCode: "0000" });
  const signedIn = await client.post(`${uam}/primaryLogin.shtml`, { ...credentials, randomCode: "123456" });
  expect(signedIn).toMatchObject({ code: "0000", isBank: "", primaryInfo: { uid: "u2", pracct: "uam01" } });
  const askTicket = () => client.post(`${uam}/lanQiTongGetArtifact.shtml`, { uID: "u2", srcSysID: "10010" });
  expect(await askTicket()).toEqual({ code: "0000", artifact: "t1" });
  const lookup = { artifact: "t1", token: "digest", encryption: "1", type: "uam" };
  const found = await client.post(`${oa}checkLoginByArtifactNew.action`, lookup);
  expect(found.bank).toBe("");
  expect(JSON.parse(found.jt)).toMatchObject([{ userID: "1002", userPhone: "13800000002" }]);
  const { artifact } = await askTicket();
  const exchange = { token: "digest", serverFlag: "jt", artifact, srcSysID: "10010" };
  expect(await client.post(`${tokens}/getUserToken`, exchange)).toMatchObject({ code: "0000" });
});

test.each([
  ["a wrong password", { password: "x" }, { authMessage: "ERROR001" }],
  ["another's phone", { phoneNumber: "13800000002" }, { authMessage: "ERROR001" }],
  ["a wrong code", { messageCode: "000000" }, { authMessage: "ERROR003" }],
])("the OA refuses %s", async (_, change, reply) => {
  const client = createClient();
  const sent = { ...person, messageCode: "123456", ...change };
  expect(await client.post(`${oa}checkLogin.action`, sent)).toEqual(reply);
});

test("an account with several departments signs in to the one that was chosen", async () => {
  const client = createClient();
  const phoneNumber = "13800000005";
  const sent = { name: "oa04", password: "Demo#2024", phoneNumber, messageCode: "123456" };
  const choice = await client.post(`${oa}checkLogin.action`, sent);
  expect(choice).toEqual({ isMoreDept: "true", deptName: "人力资源部,财务部", deptId: "D02,D03" });
  const chosen = { userName: "oa04", password: "Demo#2024", phoneNumber, authCode: "123456", deptId: "D03" };
  const record = await client.post(`${oa}getUserMessage.action`, chosen);
  expect(record).toMatchObject({ userID: "1005", deptName: "财务部", isMoreDept: "true" });
});

test("a unified account binds a free OA account, and only a free one", async () => {
  const client = createClient();
  await client.post(`${uam}/biometricAuthentication.shtml`, { userName: "uam02", passwd: "Demo#2024" });
  const bind = (slacctId: string, slacctName: string) =>
    client.post(`${uam}/bangdingOA.shtml`, { uID: "u6", slacctId, slacctName });
  expect(await bind("1002", "uam01")).toMatchObject({ resultCode: "1000" });
  expect(await bind("1006", "oa05")).toEqual({ resultCode: "0000" });
  const { artifact } = await client.post(`${uam}/lanQiTongGetArtifact.shtml`, {
    uID: "u6",
    srcSysID: "10010",
  });
  const lookup = { artifact, token: "digest", encryption: "1", type: "uam" };
  const { jt } = await client.post(`${oa}checkLoginByArtifactNew.action`, lookup);
  expect(JSON.parse(jt)).toMatchObject([{ userID: "1006", userName: "oa05" }]);
});

test("a new unified account has to be activated first", async () => {
  const client = createClient();
  const login = { pracct: "uam03", password: "Demo#2024", randomCode: "123456" };
  const first = await client.post(`${uam}/primaryLogin.shtml`, login);
  expect(first).toMatchObject({ code: "200", primaryInfo: { uid: "u7" } });
  const password = "Demo#2024-new";
  const chosen = { uID: "u7", password, pwdQuestionId: "1", answer: "小明", securityImage: "road.jpg" };
  expect(await client.post(`${uam}/firstLogin.shtml`, chosen)).toEqual({ resultCode: "0000" });
  expect(await client.post(`${uam}/primaryLogin.shtml`, login)).toMatchObject({ code: "1000" });
  expect(await client.post(`${uam}/primaryLogin.shtml`, { ...login, password })).toMatchObject({
    code: "0000",
  });
});
