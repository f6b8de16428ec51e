import { expect, test } from "vitest";
import { createClient } from "../testClient.ts";

const oa = "/gateway/oa/api";

type Fields = Record<string, string>;

/** A person at work, who sends what the client sends. */
async function open(name: "oa01" | "oa02", client = createClient()) {
  const [userId, phone] = name === "oa01" ? ["1001", "13800000001"] : ["1003", "13800000003"];
  const token = await client.signIn(name, phone!);
  const user = { userId: userId!, depId: "D01" };
  const post = (operation: string, fields: Fields) =>
    client.post(`${oa}/${operation.split("!")[0]}/${operation}.action`, fields);
  const list = async (operation = "waitdo!getNewWaitdoList", fields: Fields = { token, encryption: "1" }) => {
    const reply = await post(operation, {
      pageNo: "1",
      tempResult: "1",
      searchvalue: "",
      ...fields,
      pageSize: "50",
    });
    return reply === "1" ? [] : JSON.parse(reply.result.content);
  };
  const detail = (row: Fields) =>
    post("waitdo!getDetail", {
      id: row.beanId!,
      temp: row.beanState!,
      writeId: row.beanWriteId!,
      userId: user.userId,
      orgId: "10",
    });
  /** The fields that the requests of a route share. */
  const routeFields = (document: Fields, idea: string) => {
    const {
      filetypeid,
      title,
      recordid,
      docId,
      subflag,
      scheduledTime,
      startPeriod,
      tableName,
      idName,
      kaoheTable,
    } = document as Record<string, string>;
    const carried = { scheduledTime, startPeriod, tableName, idName, kaoheTable };
    return {
      filetypeid,
      title,
      recordid,
      ...user,
      workitemid: docId,
      subflag,
      idea,
      hj: "",
      ...carried,
    } as Fields;
  };
  return { client, post, list, detail, routeFields };
}

const titlesOf = (rows: Fields[]) => rows.map((row) => row.beanTitle);

test("a document goes on to the next person, who sends it on from its message", async () => {
  const first = await open("oa01");
  const [row] = await first.list();
  expect(row).toMatchObject({ beanId: "d1", beanWriteId: "w1", beanState: "fw", beanType: "发文", hj: "" });
  const detail = await first.detail(row);
  expect(detail).toMatchObject({
    docId: "w1",
    recordid: "r1",
    filetypeid: "ft1",
    subflag: "01",
    state: "FW",
    tbType: "",
    flag: "selectoption",
    tableName: "GW_FW_INFO",
    kaoheTable: "GW_FW",
    createUser: "郑浩然",
    fileListId: "f1",
    affixList: [{ affixId: "a1", fileName: "值班表.pdf", fileExt: "pdf" }],
  });
  const buttons = {
    writeId: "r1",
    userId: "1001",
    userDeptId: "D01",
    filetypeid: "ft1",
    subflag: "01",
    tbType: "",
  };
  expect(await first.post("flow!getFlowButtons", buttons)).toEqual({ jsonbutton: "05,12" });
  expect(await first.post("flow!viewDealHandleList", { recordId: "r1" })).toEqual([]);

  expect(await first.post("flow!getTempIdea", { workitemid: "w1" })).toBe("");
  expect(await first.post("flow!getCommonIdea", { userid: "1001" })).toBe("已阅。|$|请领导审批。|$|");
  expect(await first.post("flow!saveTempIdea", { workitemid: "w1", idea: "同意" })).toBe("true");
  expect(await first.post("flow!getTempIdea", { workitemid: "w1" })).toBe("同意");

  const fields = first.routeFields(detail, "同意");
  const route = { ...fields, flag: detail.flag, writeId: "w1" };
  expect(await first.post("flow!getSelectRoute", route)).toEqual({
    flag: "selectdept",
    node: [{ uuid: "n1", opId: "op7", opName: "送部门负责人", isMuch: "false" }],
  });
  const people = await first.post("flow!getSelectPeople", { ...fields, flag: "selectdept", routeId: "op7" });
  const team = {
    id: "dept-D01",
    name: "办公室",
    user: "dept-D01",
    pid: "10",
    isRight: false,
    opId: "op7",
    nodes: [{ id: "1003", name: "王芳", opId: "op7" }],
  };
  expect(JSON.parse(people.json)).toEqual({
    flag: "flowinstance",
    tag: "",
    node: [{ id: "op7", uuid: "n1", flag: "", name: "送部门负责人", isMuch: "0", nodes: [team] }],
  });
  const choice = {
    ...fields,
    isMuch: "0",
    orgId: "10",
    flag: "flowinstance",
    routeId: "0",
    sub: "",
    selectuserlist: "op7=|$|D01*1003|$|#0#20",
    selectdeptlist: "",
    subflowlist: "",
    subflowdeptlist: "",
    state: "userlist",
    tbType: "",
  };
  const sent = { flag: "1", node: [{ opName: "送部门负责人", receiveName: "王芳" }] };
  expect(await first.post("flow!createWrite", choice)).toEqual(sent);
  expect(await first.post("flow!createWrite", choice)).toEqual(sent);
  expect(titlesOf(await first.list())).not.toContain(row.beanTitle);
  expect((await first.list("yb!getNewYbList"))[0]).toMatchObject({ beanId: "d1", beanWriteId: "w1" });

  const next = await open("oa02", first.client);
  const { data } = await next.client.post("/portal/msg/getInfo", { pageindex: "1", pagesize: "80" });
  const received = JSON.parse(data[0].msgcontent).data;
  expect(titlesOf(await next.list()).filter((title) => title === row.beanTitle)).toHaveLength(1);
  const again = await next.detail(received);
  expect(again.docId).not.toBe("w1");
  const direct = { ...next.routeFields(again, ""), flag: again.flag, writeId: again.docId };
  const movedOn = { flag: "1", node: [{ opName: "送主任", receiveName: "周建国" }] };
  expect(await next.post("flow!getSelectRoute", direct)).toEqual(movedOn);
  const handled = { id: data[0].approvedId, userId: "1003" };
  expect(await next.client.postJson("/portal/msg/updateApprovedStatus", handled)).toBe("true");
  expect((await next.list("yb!getNewYbList"))[0]).toMatchObject({ beanId: "d1" });
  expect((await next.list("waitdo!getNewWaitdoList", { userid: "1101" }))[0]).toMatchObject({ beanId: "d1" });
  expect(next.client.services.memory.refusals).toEqual([]);
});
