import { Hono } from "hono";
import type { SenderEnv } from "../../gateway.ts";
import type { Memory } from "../../memory.ts";
import { readFields, requireFields } from "../../requests.ts";
import { findReadable, findReadableItem, requireSelf } from "../access.ts";
import { type Kind, rulesOf } from "../kinds.ts";
import type { WorkItem } from "../store.ts";

/** Some kinds have an operation of their own; the leave requests need the department besides. */
const operations: [path: string, kinds: Kind[], ...fields: string[]][] = [
  ["/waitdo/waitdo!getDetail.action", ["sw", "fw", "cz", "qb", "dy", "foreign", "hyjy"]],
  ["/waitdo/waitdo!getWorknoticeInfoDetail.action", ["worknotice"]],
  ["/waitdo/waitdo!getTravelDetail.action", ["travel"]],
  ["/waitdo/waitdo!getKaoqinLeaveDetail.action", ["kaoqinLeave", "leader_leave"], "deptId"],
  ["/waitdo/waitdo!getLeaderTravelDetail.action", ["leader_travel"], "deptId"],
  ["/waitread/waitread!getWaitReadDetail.action", ["sw", "fw", "cz", "qb", "worknotice", "dy"]],
];

/** Seals and items to be signed in are told in other ways. */
export const hasDetail = (kind: Kind) =>
  kind === "ht" || operations.some(([, kinds]) => kinds.includes(kind));

/** What a document's page shows. */
export function details(memory: Memory) {
  const service = new Hono<SenderEnv>();
  for (const [path, kinds, ...fields] of operations) {
    service.post(path, async (c) => {
      const sent = await requireFields(c, "id", "temp", "userId", "orgId", ...fields);
      const { writeId } = await readFields(c, "writeId");
      requireSelf(c, sent.userId);
      // Seal requests name their documents without a work item.
      const item = writeId ? findReadable(c, memory, writeId) : findReadableItem(c, memory, sent.id);
      const isKnown = item.document.id === sent.id && kinds.includes(item.document.kind);
      // The sender may have taken it back while its message still lies in the next person's mailbox.
      if (!isKnown || item.list === "takenBack") return c.text("");
      return c.json(writeId ? detailOf(item) : { ...detailOf(item), docId: "" });
    });
  }
  return service;
}

export function detailOf({ id, document, step, ownForm }: WorkItem): Record<string, unknown> {
  const { name, fileType, state, tableName, idName, kaoheTable } = rulesOf(document.kind);
  return {
    id: document.id,
    docId: id,
    recordid: document.recordId,
    filetypeid: fileType,
    fileTypeName: name,
    subflag: step === "registry" ? "00" : "01",
    state,
    tbType: "",
    flag: "selectoption",
    scheduledTime: "",
    startPeriod: "",
    tableName,
    idName,
    kaoheTable,
    ...document.form,
    ...ownForm,
  };
}
