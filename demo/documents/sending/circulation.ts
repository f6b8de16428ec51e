/*
 * Serves the trees for choosing receivers and passes documents to those chosen. The tree requests
 * answer one level at a time, built by `below`, `peopleOf` and `personNode` from the shared lists
 * of departments and colleagues. The two sending requests resolve the choice through `chosen`: one
 * delivers copies for reading and leaves the sender's item as it is, the other finishes the
 * sender's work first and then delivers. Both work on the items in `memory`.
 */
import { type Context, Hono } from "hono";
import { type Department, departmentOf, departments } from "../../data/departments.ts";
import { colleagueOf, colleagues, membersOf } from "../../data/people.ts";
import type { SenderEnv } from "../../gateway.ts";
import type { Memory } from "../../memory.ts";
import { readFields, refuse, requireFields } from "../../requests.ts";
import { requireOwnItem, requireSelf } from "../access.ts";
import { transferStage } from "../handling/workNotices.ts";
import { deliver, finishWork } from "../road.ts";
import { headOf } from "../steps.ts";
import { nameOf } from "../store.ts";

const groups: Record<string, { name: string; people: string[] }> = {
  g1: { name: "集团领导秘书", people: ["1003", "1102", "1103"] },
  g2: { name: "部门联络员", people: ["1001", "1005", "1006", "1123"] },
  g3: { name: "信息安全员", people: ["1002", "1006", "1120"] },
};

/** The trees in which people, groups and departments are chosen, and what is sent to those who were chosen. */
export function circulation(memory: Memory) {
  const service = new Hono<SenderEnv>();
  for (const operation of ["getUserTree", "getWorkNoticeUserTree"]) {
    service.get(`/tree/treeAction!${operation}.action`, async (c) => {
      const { orgId } = await requireFields(c, "orgId", "nowDeptId");
      const { deptId } = await readFields(c, "deptId");
      // Without a department the answer is the top level under the organisation; with one, its
      // direct subdepartments come before its people.
      return c.json(deptId ? [...below(deptId), ...peopleOf(deptId)] : below(orgId));
    });
  }
  service.get("/tree/treeAction!getDeptTree.action", async (c) => {
    const { orgId } = await requireFields(c, "orgId", "nowDeptId");
    return c.json(below((await readFields(c, "deptId")).deptId || orgId));
  });
  service.get("/tree/treeAction!getGroupTree.action", async (c) => {
    await requireFields(c, "orgId", "userId", "deptId", "roleId");
    const { groupType } = await readFields(c, "groupType");
    // An unknown group gives an empty list here, while `chosen` refuses it.
    if (groupType) return c.json((groups[groupType]?.people ?? []).map((id) => personNode(id)));
    return c.json(
      Object.entries(groups).map(([id, { name }]) => ({
        deptId: "",
        deptName: "",
        id,
        ownid: id,
        ownname: name,
        owntype: "flow_group",
        pid: "",
      })),
    );
  });
  service.get("/tree/treeAction!getSelectedAndCy.action", async (c) => {
    const { type, gwType, gwId, currUserId } = await requireFields(c, "type", "gwType", "gwId", "currUserId");
    requireSelf(c, currUserId);
    // Found by document and holder, not by the item's own id, and in whichever list it stands.
    const item = memory.work.find(({ document, userId }) => document.id === gwId && userId === currUserId);
    if (!item) return refuse(`not a document of the sender: ${gwType} ${gwId}`);
    for (const userId of await chosen(c, type)) deliver(memory, item, userId, { isForReading: true });
    return c.json(true);
  });
  service.get("/worknotice/worknotice!getNoticeTransfer.action", async (c) => {
    const { type, myId, currUserId, feedbackInfo } = await requireFields(
      c,
      "type",
      "myId",
      "currUserId",
      "feedbackInfo",
    );
    requireSelf(c, currUserId);
    const item = requireOwnItem(c, memory, myId);
    if (item.list !== "todo") return c.json(false);
    // The choice is resolved before `finishWork`, so a refused receiver leaves the sender's item
    // untouched.
    const receivers = await chosen(c, type);
    finishWork(memory, item, { opName: "转批", receiveName: receivers.map(nameOf).join("、") }, feedbackInfo);
    const ownForm = {
      ...transferStage,
      issUserName: nameOf(currUserId),
      worknoticeFlowInfoIdea: feedbackInfo,
    };
    for (const userId of receivers) deliver(memory, item, userId, { ownForm });
    return c.json(true);
  });
  return service;
}

/** Everybody who was chosen by name, in a group or as the head of a department, each once. */
async function chosen(c: Context, type: string): Promise<string[]> {
  const { userIds, deptIds, groups: groupIds } = await readFields(c, "userIds", "deptIds", "groups");
  // Functions, so that only the list for the given type is worked out. An unknown department or
  // group id passes through as it is and is then refused by the check for unknown people.
  const lists: Record<string, () => string[]> = {
    user: () => userIds.split(","),
    dept: () => deptIds.split(",").map((id) => (departmentOf(id) ? headOf(id).id : id)),
    group: () => groupIds.split(",").flatMap((id) => groups[id]?.people ?? id),
  };
  const list = lists[type] ?? refuse(`no such kind of choice: ${type}`);
  // Somebody in two groups counts once: "g2,g3" both hold 1006 and give six people, not seven.
  const found = [...new Set(list())];
  if (!found.every((id) => colleagueOf(id))) refuse(`unknown people: ${found.join(", ")}`);
  return found;
}

/**
 * Counts from 1 by position. `indexOf` compares by identity, so the department has to be the very
 * object from `departments`; a copy would give "t0".
 */
const nodeId = (department: Department) => `t${departments.indexOf(department) + 1}`;

/**
 * Direct children only. The parent is given by its node id if it is a department; otherwise, as
 * for an organisation at the top, `id` itself serves.
 */
export const below = (id: string) =>
  departments
    .filter(({ above }) => above === id)
    .map((department) => ({
      deptId: department.id,
      deptName: department.name,
      id: nodeId(department),
      ownid: department.id,
      ownname: department.name,
      owntype: "flow_dept",
      pid: departmentOf(id) ? nodeId(departmentOf(id)!) : id,
    }));

/**
 * Passing the department on hangs a colleague who belongs to several under the one that was
 * opened, not under the first.
 */
export const peopleOf = (departmentId: string) =>
  membersOf(departmentId).map(({ id }) => personNode(id, departmentId));

/**
 * People are numbered on from the departments, so their node ids can't collide: with 10
 * departments the third colleague is "t13". The id doesn't depend on the department; only `pid`
 * does.
 */
function personNode(userId: string, departmentId = colleagueOf(userId)!.departments[0]!) {
  const department = departmentOf(departmentId)!;
  const colleague = colleagueOf(userId)!;
  return {
    deptId: department.id,
    deptName: department.name,
    id: `t${departments.length + colleagues.indexOf(colleague) + 1}`,
    ownid: userId,
    ownname: colleague.name,
    owntype: "flow_user",
    pid: nodeId(department),
  };
}
