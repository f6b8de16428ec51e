import { Hono } from "hono";
import { colleagueOf, serverOf } from "../../data/people.ts";
import type { SenderEnv } from "../../gateway.ts";
import type { Memory } from "../../memory.ts";
import { readFields, requireFields, requireSent } from "../../requests.ts";
import { requireOwnItem } from "../access.ts";
import { deliver, finishWork } from "../road.ts";
import { nameOf, type WorkItem } from "../store.ts";

/** What the group and the bank call their flows for documents from each other. */
export const flowsOfOtherCompany = [
  { Wfoperatename: "办公室收文流程", Wfoperateid: "71" },
  { Wfoperatename: "业务部门收文流程", Wfoperateid: "72" },
];

/** The office of the other company: 王芳 at the group, 喻晓彤 at the bank. */
const officeBeyond = ({ userId }: WorkItem) => (serverOf(colleagueOf(userId)!) === "jt" ? "5102" : "1003");

/** Documents that the group and the bank pass to each other. */
export function otherCompany(memory: Memory) {
  const service = new Hono<SenderEnv>();
  service.post("/flow/flow!JtSendBankforData.action", async (c) => {
    const names = ["recordId", "sendClass", "subfiletype", "deptId"] as const;
    const { flowWriteId, morePerson } = await requireFields(c, "flowWriteId", "morePerson", ...names);
    const { idea } = await requireSent(c, "idea");
    const item = requireOwnItem(c, memory, flowWriteId);
    // With "more" the document also goes on within the company, by a request of its own.
    if (morePerson === "one") {
      if (item.list !== "todo") return c.text("0");
      finishWork(memory, item, { opName: "发送", receiveName: nameOf(officeBeyond(item)) }, idea);
    }
    deliver(memory, item, officeBeyond(item), { step: "office" });
    return c.text("1");
  });
  service.post("/flow/flow!saveIdeaSpilt.action", async (c) => {
    const names = ["gongwenType", "gongwenId", "flowTypeId", "orgId", "userId", "deptId"] as const;
    const { flowWriteId } = await requireFields(c, "flowWriteId", ...names);
    const item = requireOwnItem(c, memory, flowWriteId);
    item.temporaryOpinion = (await readFields(c, "idea")).idea;
    return c.text("1");
  });
  service.post("/flow/flow!unionKillflowrevert.action", async (c) => {
    const names = ["sendClass", "recordid", "orgId", "userId", "userDeptId"] as const;
    const { flowWriteId } = await requireFields(c, "flowWriteId", ...names);
    const item = requireOwnItem(c, memory, flowWriteId);
    if (item.list !== "todo") return c.text("0");
    const opinion = item.temporaryOpinion;
    finishWork(memory, item, { opName: "返回", receiveName: nameOf(officeBeyond(item)) }, opinion);
    deliver(memory, item, officeBeyond(item), { step: "office" });
    return c.text("1");
  });
  // Both back ends share one store here, so there is nothing to bring in line.
  service.post("/flow/flow!newOaCommit.action", async (c) => {
    await requireFields(c, "sendClass", "recordId", "deptId", "subFlag");
    return c.json(true);
  });
  service.post("/flow/flow!synchronismIdeaSpilt.action", async (c) => {
    await requireFields(c, "gongwenType", "gongwenId");
    return c.json(true);
  });
  return service;
}
