/*
 * Closes work items for good and keeps what was said about the handling of incoming documents.
 * Both finishing routes share one function, which checks ownership, state and rights before it
 * changes anything; the incoming route passes it a callback that adds a handling entry first. Two
 * further routes serve the form behind that: the choice of handling states and the text an office
 * saved before.
 */
import { type Context, Hono } from "hono";
import { departmentOf } from "../../data/departments.ts";
import type { SenderEnv } from "../../gateway.ts";
import type { Memory } from "../../memory.ts";
import { requireFields, requireSent } from "../../requests.ts";
import { findReadableDocument, requireOwnItem, requireSelf } from "../access.ts";
import { rightsOf } from "../kinds.ts";
import { finishWork } from "../road.ts";
import { nameOf, type WorkItem } from "../store.ts";

/** What lets somebody finish a document; contracts have a code of their own. */
const FINISH = "23";
/**
 * Used in place of FINISH when the request's state is "ht".
 */
const FINISH_CONTRACT = "01";

/** What can be said of the handling of an incoming document. */
const handlingStates = { "1": "正在办理", "2": "已办结", "3": "已转其他部门办理", "4": "不需办理，存档备查" };

/** The end of a document's road. */
export function finishing(memory: Memory) {
  const service = new Hono<SenderEnv>();
  service.post("/flow/flow!cleanUpWaitdo", (c) => finish(c));
  service.post("/flow/flow!cleanUpWaitdoByGwSwDeal.action", (c) =>
    finish(c, async ({ document }) => {
      const sent = await requireFields(
        c,
        "primaryDeptId",
        "hostOfficeId",
        "hostOfficeName",
        "dealDescribe",
        "dealWithName",
      );
      // The entry is signed with the first of the sender's ids. An unknown department leaves its
      // name empty rather than stopping the work.
      document.handling.push({
        primaryDeptName: departmentOf(sent.primaryDeptId)?.name ?? "",
        hostOfficeName: sent.hostOfficeName,
        delWithName: sent.dealWithName,
        dealDescribe: sent.dealDescribe,
        userName: nameOf(c.var.sender.oa[0]!),
      });
    }),
  );
  service.post("/flow/flow!getDealWithSelect.action", async (c) => {
    requireSelf(c, (await requireFields(c, "userId")).userId);
    return c.json([handlingStates]);
  });
  service.post("/flow/flow!getDealHandle.action", async (c) => {
    const { recordId, deptId } = await requireFields(c, "recordId", "deptId");
    const { handling } = findReadableDocument(c, memory, recordId);
    // Entries are appended, so the last match is the newest one. They hold the office's name and
    // not its id, hence the lookup by name.
    const saved = handling.findLast(({ hostOfficeName }) => hostOfficeName === departmentOf(deptId)?.name);
    return saved
      ? c.json([{ dealDescribe: saved.dealDescribe, dealWithName: saved.delWithName }])
      : c.text("");
  });
  return service;

  // Refusals for a closed item or a missing right are plain texts, and they come before
  // keepHandling, so they leave no handling entry behind.
  async function finish(c: Context<SenderEnv>, keepHandling?: (item: WorkItem) => Promise<void>) {
    const names = ["subflag", "state", "recordId", "fileTypeId", "userId"] as const;
    const { workitemid, state } = await requireFields(c, "workitemid", ...names);
    const { idea } = await requireSent(c, "idea");
    const item = requireOwnItem(c, memory, workitemid);
    const isContract = state === "ht";
    // Contracts may come without these two fields.
    if (!isContract) await requireFields(c, "deptId", "tableName");
    if (item.list !== "todo") return c.text("该公文已办理，不能重复办结");
    if (
      !rightsOf(item)
        .split(",")
        .includes(isContract ? FINISH_CONTRACT : FINISH)
    )
      return c.text("当前环节不能办结");
    // Must come before finishWork: if a handling field is missing, the request fails here and the
    // item stays open.
    await keepHandling?.(item);
    finishWork(memory, item, { opName: "办结", receiveName: "" }, idea);
    return c.text("ok");
  }
}
