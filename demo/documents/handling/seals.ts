/*
 * Ends seal requests, either by approval or by withdrawal. For each kind of seal operation the
 * loops register two approving routes and one cancelling route under that kind's path. All of them
 * test the item's list and rights through may before they touch it, and close it with finishWork;
 * approval also writes a status and an application number onto the form.
 */
import { type Context, Hono } from "hono";
import { thisYear } from "../../dates.ts";
import type { SenderEnv } from "../../gateway.ts";
import type { Memory } from "../../memory.ts";
import { refuse, requireFields, requireSent } from "../../requests.ts";
import { requireHolder, requireOwnItem, requireSelf } from "../access.ts";
import { rightsOf } from "../kinds.ts";
import { finishWork } from "../road.ts";
import { sealOperations } from "../showing/seals.ts";
import type { WorkItem } from "../store.ts";

/** What ends a request, and the right to do so. */
const ends = { cleanUpWaitdoSendOut: "23", cleanUpWaitdoNoSendOut: "105" };
/**
 * The right to withdraw, compared with the item's codes like those above.
 */
const CANCEL = "104";

const flowFields = ["flowWriteId", "subflag", "fileTypeId", "orgId", "userId"] as const;

/** Approving seal requests, and withdrawing them. */
export function sealHandling(memory: Memory) {
  const service = new Hono<SenderEnv>();
  for (const [kind, path] of sealOperations) {
    // Each route keeps the code of its own turn of the loop, so the same handler body asks for
    // "23" on one path and "105" on the other.
    for (const [operation, code] of Object.entries(ends)) {
      service.post(path + operation, async (c) => {
        const { recordId } = await requireFields(c, "recordId", "flowType", "deptId", "unitDeptId");
        const { item, idea } = await findItem(c, recordId);
        if (!may(item, code)) return c.text("当前环节不能办结");
        const { form } = item.document;
        form.subflag = "02";
        // Copies the stamp's present fields and adds the number; a form without a stamp gets one
        // that holds only applyNo.
        form.stamp = { ...(form.stamp as object), applyNo: numberOf(item) };
        finishWork(memory, item, { opName: "办结", receiveName: "" }, idea);
        return c.text("ok");
      });
    }
    service.post(`${path}cancel`, async (c) => {
      const { id } = await requireFields(c, "id");
      // Requests of this kind name the item by id alone and bring no opinion. The other kinds send
      // the record's id here and the work item's in flowWriteId.
      if (kind === "USE") {
        await requireFields(c, "fileType");
        const isCancelled = cancel(requireHolder(c, memory, id));
        return c.json({ msg: isCancelled ? "取消申请成功！" : "当前环节不能取消申请" });
      }
      const { item, idea } = await findItem(c, id);
      return c.text(cancel(item, idea) ? "ok" : "当前环节不能取消申请");
    });
  }
  return service;

  async function findItem(c: Context<SenderEnv>, recordId: string) {
    const { flowWriteId, userId } = await requireFields(c, ...flowFields);
    const { idea } = await requireSent(c, "idea");
    requireSelf(c, userId);
    const item = requireOwnItem(c, memory, flowWriteId);
    // The two ids come separately, so they must agree before the item is used.
    return item.document.recordId === recordId ? { item, idea } : refuse(`not its record: ${recordId}`);
  }

  // Returns false without any change when the item is closed or lacks the right, and leaves the
  // wording of the answer to the route.
  function cancel(item: WorkItem, idea?: string): boolean {
    if (!may(item, CANCEL)) return false;
    finishWork(memory, item, { opName: "取消申请", receiveName: "" }, idea);
    return true;
  }
}

/**
 * Splitting compares whole codes, so "105" doesn't count as "05".
 */
const may = (item: WorkItem, code: string) =>
  item.list === "todo" && rightsOf(item).split(",").includes(code);

const letters: Record<string, string> = { USE: "YY", MAKE: "ZF", DESTROY: "JX" };

/**
 * The id loses its leading letter and is padded to three digits: in 2030, a USE document with id
 * "d7" gets YY2030-007. Longer numbers stay whole.
 */
const numberOf = ({ document: { id, kind } }: WorkItem) =>
  `${letters[kind]}${thisYear()}-${id.slice(1).padStart(3, "0")}`;
