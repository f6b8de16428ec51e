/*
 * These tests play office staff who work through the demo's document endpoints, with startWork
 * giving each person a session of lists, details, questions and sends. The usual path is list,
 * detail, askRoute for the next steps, askPeople for those who can take them, and sendOn with the
 * choice. A second startWork that is handed the first person's client works on the same data, so
 * one person's sending shows up in another's lists. A test without a handed-over client begins
 * with the seeded documents again, which is why ids such as d1 and w1 can be written out.
 */
import { expect, test } from "vitest";
import { dayBefore } from "../dates.ts";
import { createClient } from "../testClient.ts";
import { startWork } from "./testPerson.ts";

/**
 * The choice of one person for step op7: department D01 and user 1003 joined by an asterisk, set
 * between |$| marks. It goes out as the form field selectuserlist.
 */
const toWangFang = { selectuserlist: "op7=|$|D01*1003|$|#0#20" };

// Follows one document over two handovers: the first person picks a receiver, and the second one's
// next step needs no choice at all.
test("a document goes on to the next person, who sends it on from its message", async () => {
  const first = await startWork("oa01");
  const [row] = await first.list();
  expect(row).toMatchObject({ beanId: "d1", beanWriteId: "w1", beanState: "fw", beanType: "发文", hj: "" });
  const detail = await first.detail(row!);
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
    affixList: [
      { affixId: "a1", fileName: "值班表 A&B.pdf", fileExt: "pdf" },
      { affixId: "a2", fileName: "值班室.png", fileExt: "png" },
      { affixId: "a3", fileName: "往年值班表.zip", fileExt: "zip" },
    ],
  });
  // The field writeId carries the record id r1 here, although the row's beanWriteId is the work
  // item w1. Opinions below go by the work item, buttons and handling lists by the record.
  const buttons = { writeId: "r1", userId: "1001", userDeptId: "D01", filetypeid: "ft1", subflag: "01" };
  expect(await first.post("flow!getFlowButtons", buttons)).toEqual({ jsonbutton: "05" });
  expect(await first.post("flow!viewDealHandleList", { recordId: "r1" })).toEqual([]);

  // No draft opinion exists at first, which reads as empty text. Once saved under w1 it comes back
  // word for word.
  expect(await first.post("flow!getTempIdea", { workitemid: "w1" })).toBe("");
  // The stock phrases come as one text in which |$| ends each phrase, the last one included.
  expect(await first.post("flow!getCommonIdea", { userid: "1001" })).toBe("已阅。|$|请领导审批。|$|");
  expect(await first.post("flow!saveTempIdea", { workitemid: "w1", idea: "同意" })).toBe("true");
  expect(await first.post("flow!getTempIdea", { workitemid: "w1" })).toBe("同意");

  // With a step left to choose, the answer names the step but no receiver. Its opId is what
  // askPeople takes next.
  expect(await first.askRoute(detail, "同意")).toEqual({
    flag: "selectdept",
    node: [{ uuid: "n1", opId: "op7", opName: "送部门负责人", isMuch: "false" }],
  });
  const wangFang = { id: "1003", name: "王芳", opId: "op7" };
  // The tree has three levels: the step, a department whose id has the prefix dept-, and the
  // people in it. Each level repeats opId, so a pick can be tied to its step.
  const team = { id: "dept-D01", name: "办公室", user: "dept-D01", pid: "10", isRight: false, opId: "op7" };
  expect(await first.askPeople(detail, "op7")).toEqual({
    flag: "flowinstance",
    tag: "",
    node: [
      {
        id: "op7",
        uuid: "n1",
        flag: "",
        name: "送部门负责人",
        isMuch: "0",
        nodes: [{ ...team, nodes: [wangFang] }],
      },
    ],
  });
  const sent = { flag: "1", node: [{ opName: "送部门负责人", receiveName: "王芳" }] };
  expect(await first.sendOn(detail, toWangFang, "同意")).toEqual(sent);
  // The same sending again gets the same answer, so a repeat after a lost answer does no harm.
  // That it makes no second copy is checked below, where the receiver has the title exactly once.
  expect(await first.sendOn(detail, toWangFang, "同意")).toEqual(sent);
  expect(await first.titles()).not.toContain(row!.beanTitle);
  expect((await first.list("yb!getNewYbList"))[0]).toMatchObject({ beanId: "d1", beanWriteId: "w1" });

  const next = await startWork("oa02", first.client);
  const { data } = await next.client.post("/portal/msg/getInfo", { pageindex: "1", pagesize: "80" });
  // The message holds its content as JSON text inside the JSON answer, hence the second parse.
  // What comes out can be passed to detail just like a row of a list.
  const received = JSON.parse(data[0].msgcontent).data;
  expect((await next.titles()).filter((title) => title === row!.beanTitle)).toHaveLength(1);
  const again = await next.detail(received);
  // The receiver works on a work item of their own, not on w1, though the document is the same.
  expect(again.docId).not.toBe("w1");
  const movedOn = { flag: "1", node: [{ opName: "送主任", receiveName: "周建国" }] };
  // For this person askRoute already sends the document on: the answer has the form that sendOn
  // gave above, with flag 1 and a receiver, and neither askPeople nor sendOn follows.
  expect(await next.askRoute(again)).toEqual(movedOn);
  const handled = { id: data[0].approvedId, userId: "1003" };
  expect(await next.client.postJson("/portal/msg/updateApprovedStatus", handled)).toBe("true");
  expect((await next.list("yb!getNewYbList"))[0]).toMatchObject({ beanId: "d1" });
  // The session is still that of oa02, who asks for the list of user 1101. The document at its
  // head shows that it arrived there.
  const ofLeader = await next.list("waitdo!getNewWaitdoList", { userid: "1101" });
  expect(ofLeader[0]).toMatchObject({ beanId: "d1" });
  expect(next.client.services.memory.refusals).toEqual([]);
});

// Takes the same document back twice: first while the receiver has done nothing, which works, then
// after the receiver has sent it on, which is refused by name.
test("a document can be taken back with its opinion until the next person has acted", async () => {
  const first = await startWork("oa01");
  const [row] = await first.list();
  const detail = await first.detail(row!);
  await first.askPeople(detail, "op7");
  await first.sendOn(detail, toWangFang, "同意");

  const { recordid, filetypeid, tableName, idName } = detail;
  const asked = { recordId: recordid, fileTypeId: filetypeid, deptId: "D01", userId: "1001", orgId: "10" };
  const { ideaList, showPage } = await first.post("flow!getFlowIdeaNew", { ...asked, sortType: "ZHIWU" });
  expect(ideaList).toMatchObject([{ id: "i1", ideafieldname: "bm", idea: "同意", userName: "张伟" }]);
  expect(showPage).toEqual([{ ideaName: "bm", ideaNote: "部门意见", pagePosition: "1" }]);
  const { thisFlowMessage } = await first.post("flow!getFlowMessage", { ...asked, state: "FW" });
  // A pattern, not a fixed text: the dots stand for any clock time. The $ right after the label of
  // the end time demands that nothing follows it, since the receiver has not finished yet.
  const line = `^时间：${dayBefore(0)} ..:..</br>发送人：张伟</br>接收人：王芳</br>环节：送部门负责人</br>结束时间：$`;
  expect(thisFlowMessage).toEqual([expect.stringMatching(line)]);

  const request = { recordid, userid: "1001", state: "fw", fileTypeId: filetypeid, orgId: "10" };
  // A function, because the identical request is made in both situations and only the state of the
  // document may change the answer.
  const takeBack = () =>
    first.post("flow!takeBack", { ...request, tableName, idName, flowReadId: row!.beanWriteId! });
  expect(await takeBack()).toBe("收回成功");
  expect(await first.titles("yb!getNewYbList")).not.toContain(row!.beanTitle);
  // The sender gets the old work item w1 back rather than a new one, and the opinion given when
  // sending is a draft again.
  expect((await first.list())[0]).toMatchObject({ beanWriteId: "w1" });
  expect(await first.post("flow!getTempIdea", { workitemid: "w1" })).toBe("同意");

  await first.askPeople(detail, "op7");
  await first.sendOn(detail, toWangFang);
  const next = await startWork("oa02", first.client);
  const titles = await next.titles();
  // One copy, not two: the copy from the first sending must be gone after it was taken back.
  expect(titles.filter((title) => title === row!.beanTitle)).toHaveLength(1);
  // Asking for the route is enough to act here, because this person's only next step is taken at
  // once, as in the first test.
  await next.askRoute(await next.detail(row!.beanTitle!));
  // Both people share one client, which oa02 used last, so oa01 has to start work again before
  // taking back.
  await startWork("oa01", first.client);
  expect(await takeBack()).toBe("王芳已办理该公文，不能收回");
});

test("steps are combined, and several people and whole departments get the document", async () => {
  const person = await startWork("oa01");
  const detail = await person.detail("关于采购会议室视频设备的请示");
  const { node } = await person.askRoute(detail);
  // The flag isMuch is the text "true" or "false", so it has to be compared; as a condition by
  // itself, "false" would count as true.
  const combinable = node.filter(({ isMuch }: { isMuch: string }) => isMuch === "true");
  const ids = combinable.map(({ opId }: { opId: string }) => opId).join(",");
  // Several steps are asked for in one call, their ids joined by commas, and come back as one node
  // per step.
  const people = await person.askPeople(detail, ids);
  expect(people.node.map(({ name }: { name: string }) => name)).toEqual([
    "送部门会签",
    "送法律合规审核",
    "送财务审核",
  ]);
  // Here nodes is JSON text, unlike the array in the first test, and the department inside has
  // text for its own nodes too: "[]" for no people, as the department itself is the choice.
  expect(JSON.parse(people.node[0].nodes)).toContainEqual(
    expect.objectContaining({ name: "人力资源部", user: "dept-D02", nodes: "[]" }),
  );
  // People are written as department*person, each between its own pair of |$| marks. Departments
  // stand under their tree ids, with a colon between two of them.
  const chosen = {
    selectuserlist: "op11=|$|D05*1004|$||$|D03*1005|$|#0#20",
    selectdeptlist: "op10=|$|dept-D02|$|:|$|dept-D04|$|#0#20",
  };
  // Neither of the two bad choices may move the document, since the good one after them must still
  // go through. One breaks the notation, the other names somebody whom the step does not offer.
  const wrongly = { ...chosen, selectuserlist: "op11=1004" };
  expect(await person.sendOn(detail, wrongly)).toBe("wrongly written: selectuserlist");
  expect(await person.sendOn(detail, { selectuserlist: "op11=|$|D01*1003|$|#0#20" })).toBe(
    "not offered: 王芳",
  );
  const { flag, node: results } = await person.sendOn(detail, chosen);
  // Two people and two departments were chosen, and four names come back.
  expect([flag, results[0].receiveName]).toEqual(["1", "刘洋、陈静、沈丽华、何俊杰"]);

  const lawyer = await startWork("oa03", person.client);
  const received = await lawyer.detail("关于采购会议室视频设备的请示");
  // The lawyer has nothing to choose: the document goes straight back to the person who sent it.
  expect(await lawyer.askRoute(received)).toMatchObject({ node: [{ receiveName: "张伟" }] });
});

test("where there is one next step, its people are asked for at once, however many they are", async () => {
  const person = await startWork("oa01");
  const detail = await person.detail("关于组织参加全省企业数字化转型现场观摩活动的邀请函");
  const { flag, node } = await person.askRoute(detail);
  expect(flag).toBe("flowinstance");
  // The single step is asked for by its uuid, where the tests above pass an opId.
  const people = await person.askPeople(detail, node[0].uuid);
  expect(people).toMatchObject({ tag: "zlc", node: [{ flag: "sub", isMuch: "1" }] });
  const sizes = people.node[0].nodes.map(({ nodes }: { nodes: object[] }) => nodes.length);
  expect(Math.max(...sizes)).toBe(50);
  // The notation differs from selectuserlist: the step stands under n7 instead of an op id, and
  // the text ends with the tag zlc that askPeople returned.
  const chosen = { subflowlist: "n7=|$|D08*1201|$|D041*1006|$|zlc" };
  expect(await person.sendOn(detail, chosen)).toMatchObject({
    flag: "1",
    node: [{ receiveName: "郭立群、赵磊" }],
  });
});

test("everybody finds only what is theirs, and secretaries what is their leader's", async () => {
  const client = createClient();
  const secretary = await startWork("oa02", client);
  const [row] = await secretary.list("waitdo!getNewWaitdoList", { userid: "1101" });
  expect(await secretary.detail(row!)).toMatchObject({ id: "d24", docId: "w24", groupLeader: "李娜" });
  // An opinion is put straight into memory, so the empty answer that follows proves that the
  // secretary is not shown it. An item without an opinion would read as empty anyway.
  client.services.memory.work.find(({ id }) => id === "w24")!.temporaryOpinion = "同意";
  expect(await secretary.post("flow!getTempIdea", { workitemid: "w24" })).toBe("");
  const idea = { workitemid: "w24", idea: "同意" };
  // The secretary may read the leader's item but not write to it. The next person, neither leader
  // nor secretary, may not even read it.
  expect(await secretary.post("flow!saveTempIdea", idea)).toBe("not a work item of the sender: w24");
  const other = await startWork("oa01", client);
  expect(await other.detail(row!)).toBe("not a work item that the sender may read: w24");
});

test("what was read leaves the to-read list", async () => {
  const reader = await startWork("oa01");
  const rows = await reader.list("waitread!getWaitReadList");
  const row = rows.find(({ beanId }) => beanId === "d10")!;
  const detail = await reader.detail(row, "waitread!getWaitReadDetail");
  expect(detail).toMatchObject({ docId: "w10", recordid: "r10", isDeal: "1", hostOfficeName: "文电处" });
  const buttons = { writeId: "r10", userId: "1001", filetypeid: "ft2" };
  expect(await reader.post("flow!getFlowButtons", buttons)).toEqual({ jsonbutton: "" });
  const mark = () => reader.post("waitread!updateYb", { temp: "sw", recordId: "r10", docId: "w10" });
  expect(await mark()).toBe("true");
  // Marking twice gives the same answer, so the request can be repeated.
  expect(await mark(), "again, after a lost answer").toBe("true");
  const request = { recordid: "r10", userid: "1001", state: "sw", fileTypeId: "ft2", orgId: "10" };
  const source = { tableName: "GW_SW_INFO", idName: "ID", flowReadId: "w10" };
  // A document that was read to the end cannot be taken back either, and the refusal gives this as
  // its reason.
  expect(await reader.post("flow!takeBack", { ...request, ...source })).toBe("该公文已阅毕，不能收回");
  const notice = rows.find(({ beanState }) => beanState === "worknotice")!;
  const { recordid } = await reader.detail(notice, "waitdo!getWorknoticeInfoDetail");
  expect(await reader.post("worknotice!yueBi", { userid: "1001", recordid })).toEqual({ msgCode: "001" });
  // Exactly two rows are gone, the document and the work notice, which are marked through
  // different endpoints.
  expect(await reader.list("waitread!getWaitReadList")).toHaveLength(rows.length - 2);
});

test("a work notice is approved, reaches its readers and is finished", async () => {
  const approver = await startWork("oa01");
  const [row] = (await approver.list()).filter(({ beanId }) => beanId === "d8");
  const { recordid, userid, approveUserId } = await approver.detail(row!, "waitdo!getWorknoticeInfoDetail");
  // The same values travel under other names here: userid of the detail becomes creUserId, and
  // approveUserId is sent as approveUserID.
  const approval = { creUserId: userid, recordid, loginorgID: "10", loginUserId: "1001", idea: "同意" };
  const approve = () =>
    approver.post("worknotice!approveOperate", { ...approval, approveUserID: approveUserId });
  expect(await approve()).toEqual({ msgCode: "001" });

  const reader = await startWork("oa05", approver.client);
  const received = (await reader.list()).find(({ beanId }) => beanId === "d8")!;
  const detail = await reader.detail(received, "waitdo!getWorknoticeInfoDetail");
  expect(detail.button).toEqual({ tjpzButtonFlag: "1" });
  // The reader's own row supplies the id of the flow entry, while recordid is still the one that
  // the approver saw.
  const end = { userid: "1006", orgId: "10", recordid, worknoticeflowinfoID: received.beanWriteId! };
  expect(await reader.post("worknotice!banJie", end)).toEqual({ msgCode: "001" });
  // Finishing is not repeatable, unlike marking as read: the second call gets the code 002.
  expect(await reader.post("worknotice!banJie", end)).toEqual({ msgCode: "002" });
});
