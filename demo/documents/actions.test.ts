/*
 * Plays through the work on OA documents with requests like those of a client: signing in,
 * circulating, batch approval, numbering and ending a leave. Each test starts with startWork, then
 * sends its requests in an order that matters, because later ones use ids from earlier answers or
 * count on a changed state. Besides the direct answer, the tests look at details and lists
 * afterwards, to see that the change has really been stored. Dates come from dayBefore, so the
 * expectations hold on whatever day they run.
 */
import { expect, test } from "vitest";
import { dayBefore } from "../dates.ts";
import { type Fields, startWork } from "./testPerson.ts";

test("an incoming item is signed in, given to a unit and finished", async () => {
  const person = await startWork("oa01");
  const { post } = person;
  const received = { sendId: "w7", outId: "d7", orgId: "10", beanType: "来文签收" };
  const { sign, affixList } = await post("waitdo!getSignInDetail", received);
  // The reply carries this title, and it's also the key by which the document is found again in
  // the lists further down.
  const title = "省联合会关于报送统计资料的通知";
  const record = { title, comingDeptName: "省联合会", inSort: "通知", printNumber: 1, sendDept: "D01" };
  expect([sign, affixList]).toEqual([record, []]);
  const asked = { deptId: "D01", orgId: "10", cruUserId: "1001", roleId: "R01" };
  expect(await post("waitdo!getFlowType", asked)).toEqual({ msg: "31,32" });
  // The previous answer, "31,32", goes in unchanged as the file types, and the reply maps each to
  // the name of its flow.
  const flows = await post("waitdo!getFlowTypeByFileTypeId", { fileType: "31,32", orgId: "10" });
  expect(flows).toEqual({ "31": "办公室收文流程", "32": "机要收文流程" });
  // The details just received are sent back with the chosen flow added; 31 then turns up as the
  // filetypeid of the signed document.
  const jsonString = JSON.stringify({ ...sign, flowType: "31" });
  const signer = { userId: "1001", userDeptId: "D01", orgId: "10", userNm: "张伟", beanType: "来文签收" };
  // A function, because the same request is sent twice: the first creates the record r7, the
  // second gets an empty object, as an item can be signed in only once.
  const signIn = () => post("waitdo!signInApp", { jsonString, ...signer });
  expect(await signIn()).toEqual({ recordid: "r7" });
  expect(await signIn()).toEqual({});

  const detail = await person.detail(title);
  const signedIn = { recordid: "r7", filetypeid: "31", subflag: "00", state: "SW", fType: "01", deptId: "" };
  expect(detail).toMatchObject(signedIn);
  const unit = { recordid: "r7", deptName: "办公室", deptId: "D01" };
  expect(await post("flow!saveDept", { deptType: "ZB", ...unit })).toBe("保存主办部门成功");
  const handling = { isDeal: "1", recordid: "r7", hostOfficeId: "", hostOfficeName: "" };
  expect(await post("flow!saveDealHandle", handling)).toEqual({ message: "保存成功" });
  expect(await person.detail(title)).toMatchObject({ deptName: "办公室", isDeal: "1" });

  // The operation that ends a document has no suffix.
  const end = { workitemid: detail.docId, idea: "", subflag: "00", state: "sw", recordId: "r7" };
  const who = { fileTypeId: "31", userId: "1001", deptId: "D01", tableName: "GW_SW" };
  // This goes through the client with its full path, since the operation has no suffix.
  const finish = () => person.client.post("/gateway/oa/api/flow/flow!cleanUpWaitdo", { ...end, ...who });
  expect(await finish()).toBe("ok");
  // The document no longer waits for this person after the first call, so repeating it must not
  // succeed.
  expect(await finish()).not.toBe("ok");
  expect((await person.titles("yb!getNewYbList"))[0]).toBe(title);
});

test("a document is circulated to people, groups and departments, who find it among what they have to read", async () => {
  const { client } = await startWork("oa01");
  const get = (operation: string, fields: Fields) =>
    client.get(`/gateway/oa/api/tree/treeAction!${operation}.action?${new URLSearchParams(fields)}`);
  const level = { orgId: "10", nowDeptId: "D01" };
  const [office] = await get("getUserTree", level);
  expect(office).toMatchObject({ ownid: "D01", ownname: "办公室", owntype: "flow_dept", pid: "10" });
  const below = await get("getUserTree", { ...level, deptId: "D01", nodeType: "flow_dept" });
  // The parent is meant by the id of the tree's node, not by the ownid of the department, so it
  // has to be taken from the answer above.
  const wangFang = { deptId: "D01", ownid: "1003", ownname: "王芳", owntype: "flow_user", pid: office.id };
  expect(below).toContainEqual(expect.objectContaining(wangFang));

  const sending = { gwType: "fw", gwId: "d1", currUserId: "1001" };
  const targets: Fields[] = [
    { type: "user", userIds: "1003,1006", deptIds: "D01,D041" },
    { type: "dept", deptIds: "D04" },
    { type: "group", groups: "g3" },
  ];
  // The targets go out one after the other, and each of the three types names its receivers in
  // fields of its own.
  for (const target of targets) expect(await get("getSelectedAndCy", { ...target, ...sending })).toBe("true");
  // The second person uses the first one's client, so that they meet what was just circulated.
  const reader = await startWork("oa02", client);
  // For arrays toMatchObject compares the length too, so the document stands there exactly once.
  expect(await reader.list("waitread!getWaitReadList")).toMatchObject([{ beanId: "d1" }]);
  const { thisFlowMessage } = await reader.post("flow!getFlowMessage", { recordId: "r1", fileTypeId: "ft1" });
  expect(thisFlowMessage).toHaveLength(6);
});

test("documents are signed off in a batch by those who need no choice for them", async () => {
  const person = await startWork("oa04");
  const open = await person.list("waitdo!getWaitdoListForBatch");
  expect(open.map(({ beanWriteId }) => beanWriteId)).toEqual(expect.arrayContaining(["w22", "w30"]));
  // The three lists belong together by position: d22 with w22 and qb, d30 with w30 and fw.
  const batch = { ids: "d22,d30", writeIds: "w22,w30", beanType: "qb,fw", userId: "1005", orgId: "10" };
  const send = { ...batch, deptId: "D02", notion: "同意" };
  expect(await person.post("waitdo!sendWaitdoListForBatch", send)).toBe("true");
  expect(await person.list()).toHaveLength(open.length - 2);
  // Neither document is waiting any more, so the same batch is refused.
  expect(await person.post("waitdo!sendWaitdoListForBatch", send)).toBe("false");
});

test("an outgoing document takes a number that no other has", async () => {
  const { post, titles, detail } = await startWork("oa01");
  const title = (await titles()).find((known) => known.includes("用电高峰"))!;
  const { recordid } = await detail(title);
  const next = { codeId: "3", temp: "fw", orgId: "10" };
  // The key is spelt serailNum in the answer, and the check depends on that spelling.
  expect(await post("waitdo!getOutWordSerialNum", next)).toEqual({ serailNum: "13" });
  const year = dayBefore(0).slice(0, 4);
  const number = { ...next, year, outId: recordid };
  // With 13 as the next free number, 12 is refused; the line after it shows that 13 is taken, and
  // both archiveCode and outSerialNum then carry it.
  expect(await post("waitdo!updateCode", { ...number, num: "12" })).not.toEqual({ msg: "保存成功" });
  expect(await post("waitdo!updateCode", { ...number, num: "13" })).toEqual({ msg: "保存成功" });
  expect(await detail(title)).toMatchObject({ archiveCode: `澄集发〔${year}〕13号`, outSerialNum: "13" });
});

test("a leave ends after it has begun, and its document with it", async () => {
  const { post, titles, list, detail } = await startWork("oa01");
  const row = (await list()).find(({ beanTitle }) => beanTitle === "吴秀英年休假申请")!;
  const { recordid, filetypeid } = await detail(row, "waitdo!getKaoqinLeaveDetail");
  const leave = { deptId: "D01", orgId: "10", userId: "1001", temp: "kaoqinLeave", id: recordid };
  // The operations expect the recordid as id and the filetypeid as writeId, both from the detail.
  const end = (operation: string, cancelTime: string) =>
    post(`waitdo!${operation}`, { ...leave, writeId: filetypeid, cancelTime });
  // Nine days ago lies before the leave began and is refused. Three days ago is accepted, and the
  // document stays open, so that the next operation can still end it with a later day.
  expect(await end("kaoqinLeaveCancel", dayBefore(9))).toEqual({ flag: false });
  expect(await end("kaoqinLeaveCancel", dayBefore(3))).toEqual({ flag: true, trueDays: "3" });
  expect(await end("kaoqinLeaveCancelAndKill", dayBefore(2))).toBe("true");
  expect(await titles()).not.toContain(row.beanTitle);
});
