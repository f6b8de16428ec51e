/*
 * Follows a signed-in client through the portal: home page, store, legal review, handing on a
 * document, messages, address book and updates. Each test creates its own client, signs in where
 * the requests need a sender, and goes through the services' real routes. Where a test needs a
 * change from outside, it orders one through /control and compares the replies before and after.
 * The order of the requests matters, since later replies depend on what earlier ones left in
 * memory.
 */
import { expect, test } from "vitest";
import { dayBefore } from "./dates.ts";
import { createClient } from "./testClient.ts";

const todoList = "/gateway/oa/api/waitdo/waitdo!getNewWaitdoList.action";
const store = "/portal/app/appstore/lqt";

test("the main page finds its documents and messages", async () => {
  const client = createClient();
  const token = await client.signIn("oa01", "13800000001");
  expect(await client.post("/portal/msg/readAll", { method: "post" })).toBe("true");
  expect(await client.get("/portal/msg/getMsgCount")).toBe("0");

  const { result } = await client.post(todoList, { pageNo: "1", searchvalue: "", token, encryption: "1" });
  // The content is JSON text inside the JSON reply, so it has to be parsed a second time.
  const [first] = JSON.parse(result.content);
  expect(first).toEqual({
    beanId: "d1",
    beanWriteId: "w1",
    beanState: "fw",
    beanType: "发文",
    beanTitle: "关于年度计划的通知",
    preTime: `${dayBefore(0)}T08:00:00`,
    hj: "",
  });
  expect(result.page).toEqual({ totalPage: 3 });

  const device = { type: "oa", username: "oa01", lastver: "3.1.11", messagetoken: "phone" };
  expect(await client.postJson("/portal/message/api/regUser", device)).toEqual({});
  const messages = await client.post("/portal/msg/getInfo", { pageindex: "1", pagesize: "5" });
  expect(messages.data).toHaveLength(5);
  expect(messages.data[0]).toMatchObject({
    id: "m1",
    title: "待办",
    summary: "",
    marked: 0,
    approvedId: "a1",
  });
  // The message carries the same record as the first row of the list, so a tap can open that very
  // document.
  expect(JSON.parse(messages.data[0].msgcontent)).toEqual({ from: "OA", temp: "waitdo", data: first });
  // The count was 0 after readAll, so the 1 shows that a message has been counted since then.
  // Being counted is separate from marked, which is 0 here as well.
  expect(await client.get("/portal/msg/getMsgCount")).toBe("1");

  const avatar = await client.get("/portal/micro/microapp/inner-portal/getAvatar?userId=1001");
  expect(avatar).toEqual({ code: "1002" });
  // The token travels in a query here, where a raw "+" would be read as a space, so it is encoded.
  const secret = `token=${encodeURIComponent(token)}&encryption=1&deptId=D01`;
  expect(await client.get(`/gateway/oa/api/login/login!getSmMessage.action?${secret}`)).toEqual({
    isSM: false,
  });
  const { data } = await client.get(`${store}/commonAppList?deviceType=android`);
  expect(data.map((app: { name: string }) => app.name)).toContain("食堂菜单");
  // Refused requests are noted in memory, so the empty list shows that none on the whole way was
  // turned down.
  expect(client.services.memory.refusals).toEqual([]);
});

test("a unified user finds the store's apps, and the legal review only by right", async () => {
  const client = createClient();
  await client.signIn("uam01", "13800000002");
  await client.get(`/gateway/krvt/oauth/api/getOaByPracct?token=${client.headers["x-lqt-token"]}`);
  const device = { type: "uam", pracct: "uam01", lastver: "3.1.11" };
  expect(await client.postJson("/portal/message/api/regUser", device)).toEqual({});
  const { data } = await client.get(`${store}/empAppList?deviceType=android`);
  expect(data.map((app: { name: string }) => app.name).slice(0, 2)).toEqual(["食堂菜单", "会议室"]);

  // Fetches a new artifact for every call, because a ticket is good for one use only.
  const askLaw = async (operation: string, sent = {}) => {
    const ticket = { uID: "u2", srcSysID: "10010" };
    const { artifact } = await client.post("/gateway/uam/api/api/lanQiTongGetArtifact.shtml", ticket);
    return client.postJson(`/law/external-sys/api/moa/${operation}`, { artifact, ...sent });
  };
  // The same account is asked before and after the right is granted, so the change can only come
  // from the control request.
  expect(await askLaw("userAuth")).toEqual({ data: { isPass: false } });
  await client.postJson("/control/legal-review", { account: "uam01", isAllowed: true });
  const list = await askLaw("lasTodoList", { pageNum: 1, pageSize: 1, beanTitle: "" });
  // The page size of 1 limits the records to one, while total still counts all 4.
  expect(list).toMatchObject({ code: 200, data: { isPass: true, total: 4, records: [{ hj: "01" }] } });
});

test("a document that was handled reaches the next person's list and phone", async () => {
  const client = createClient();
  // The receiver signs in and registers the phone before the document is handed on, so that the
  // push has a device to go to.
  const next = await client.signIn("oa02", "13800000003");
  const device = { type: "oa", username: "oa02", lastver: "3.1.11", messagetoken: "phone" };
  await client.postJson("/portal/message/api/regUser", device);
  const row = await client.postJson("/control/hand-on", { from: "oa01", to: "oa02" });
  const titles = async (token: string) => {
    const { result } = await client.post(todoList, { pageNo: "1", token, encryption: "1" });
    return JSON.parse(result.content).map((document: { beanTitle: string }) => document.beanTitle);
  };
  expect((await titles(next))[0]).toBe(row.beanTitle);
  const pushes = await client.get("/control/pushes?device=phone&since=0");
  expect(JSON.parse(pushes[0].message.msgcontent).data.beanTitle).toBe(row.beanTitle);
  // The sender's list is read last, with a token of its own, to show that the document has moved
  // and was not copied.
  expect(await titles(await client.signIn("oa01", "13800000001"))).not.toContain(row.beanTitle);
});

test("nobody reads or deletes another person's messages", async () => {
  const client = createClient();
  await client.signIn("oa02", "13800000003");
  const { data } = await client.post("/portal/msg/getInfo", { pageindex: "1", pagesize: "80" });
  // A page of 80 leaves room for far more, so the single id shows that the list holds only the
  // sender's own mailbox.
  expect(data.map((message: { id: string }) => message.id)).toEqual(["m9"]);
  const handled = { id: "a1", userId: "1003" };
  // In the first test a1 belongs to a message of oa01, so oa02 gets false here; a9 is in oa02's
  // mailbox and gives true. The userId only satisfies the check for required fields: the mailbox
  // comes from the sender.
  expect(await client.postJson("/portal/msg/updateApprovedStatus", handled)).toBe("false");
  expect(await client.postJson("/portal/msg/updateApprovedStatus", { ...handled, id: "a9" })).toBe("true");
});

test("the address book leads from the company to a person's card", async () => {
  const client = createClient();
  await client.signIn("oa01", "13800000001");
  const book = "/gateway/oa/api/address/address!";
  const user = { userDepid: "D01", userId: "1001", orgId: "10" };
  const [company, office] = await client.post(`${book}getAddressOrgList.action`, user);
  // The company comes first and its departments follow. The doubled backslashes mean that the
  // reply holds the escapes themselves as text, not the characters they stand for.
  expect([company.owntype, office.owntype, office.ownname]).toEqual([
    "flow_organize",
    "flow_dept",
    "\\u529e\\u516c\\u5ba4",
  ]);
  const content = await client.post(`${book}getAddressDeptList.action`, { userDepid: "D01", orgId: "10" });
  // A department's content can mix kinds of nodes, so the person is picked by owntype, and the
  // ownid leads on to the card.
  const person = content.find((node: { owntype: string }) => node.owntype === "flow_user");
  const card = { userId: person.ownid, deptId: "D01", deptName: "办公室", orgId: "10" };
  expect(await client.post(`${book}getPersonDetails.action`, card)).toMatchObject({
    userName: "张伟",
    mobilePhone: "13800000001",
  });
  // A search without a hit answers "1" and not an empty list.
  expect(await client.post(`${book}getSearchList.action`, { searchval: "无此人", depId: "D01" })).toBe("1");
});

test("an update is offered until its package has been fetched", async () => {
  const file = { bytes: new Uint8Array([1, 2, 3]), sha256: "digest" };
  // The stub has a package for 3.2.0 alone, and its digest is expected again in the offer.
  const client = createClient({ packages: (_, version) => (version === "3.2.0" ? file : undefined) });
  const installed = [{ id: "com.quillmere.mobile.portal", version: "3.1.11", type: "3" }];
  const check = () => client.postJson(`${store}/commonCheckUpdate?deviceType=android`, installed);
  expect(await check()).toEqual({ code: 1, data: [] });
  await client.postJson("/control/update", { type: "3", ver: "3.2.0" });
  const { data } = await check();
  expect(data).toMatchObject([{ appId: installed[0]!.id, ver: "3.2.0", sha256: "digest" }]);
  expect((await client.services.fetch(new Request(data[0].instURL))).status).toBe(200);
  // The client still reports 3.1.11 as installed, so it is the fetch of the package, not a newer
  // version, that ends the offer.
  expect(await check()).toEqual({ code: 1, data: [] });
});
