/*
 * Serves the flow around a document: the rights its handler has, its handling records, its moves
 * as text, and taking it back. The reading operations go from a record id to a document the asker
 * may read, or to the person's own work item, and format what is stored there. Taking back is the
 * one operation that hands over to takeBack to change the work.
 */
import { Hono } from "hono";
import type { SenderEnv } from "../../gateway.ts";
import type { Memory } from "../../memory.ts";
import { requireFields } from "../../requests.ts";
import { findReadableDocument, requireOwnItem, requireSealKind, requireSelfOrLeader } from "../access.ts";
import { rightsOf } from "../kinds.ts";
import { takeBack } from "../road.ts";
import { itemOfRecord, type Move } from "../store.ts";

/** What the flow lets a person do with a document, where it has been, and how far it has got. */
export function flow(memory: Memory) {
  const service = new Hono<SenderEnv>();
  service.post("/flow/flow!getFlowButtons.action", async (c) => {
    const { writeId, userId } = await requireFields(c, "writeId", "userId", "filetypeid");
    // The value sent as writeId is matched against the document's recordId here, not against a
    // work item's id.
    const item = itemOfRecord(memory, writeId, requireSelfOrLeader(c, userId));
    if (item) await requireSealKind(c, item);
    // Rights are told just while the item waits in the to-do list; an item to read, a finished one
    // or none at all gives "".
    return c.json({ jsonbutton: item?.list === "todo" ? rightsOf(item) : "" });
  });
  service.post("/flow/flow!viewDealHandleList.action", async (c) => {
    const { recordId } = await requireFields(c, "recordId");
    return c.json(findReadableDocument(c, memory, recordId).handling);
  });
  service.post("/flow/flow!getFlowMessage.action", async (c) => {
    const { recordId } = await requireFields(c, "recordId", "fileTypeId");
    const { moves, movesElsewhere } = findReadableDocument(c, memory, recordId);
    return c.json({ thisFlowMessage: moves.map(textOf), spiltFlowMessage: movesElsewhere.map(textOf) });
  });
  service.post("/worknotice/worknotice!getWorknoticeInfoFlowMessage.action", async (c) => {
    const { recordid } = await requireFields(c, "recordid");
    return c.json(findReadableDocument(c, memory, recordid).moves.map(textOf));
  });
  service.post("/flow/flow!takeBack.action", async (c) => {
    const names = ["recordid", "userid", "state", "fileTypeId", "orgId", "tableName", "idName"] as const;
    const { flowReadId } = await requireFields(c, ...names, "flowReadId");
    const item = requireOwnItem(c, memory, flowReadId);
    // Refusals are sent as ordinary text replies, so the caller has to tell them from success by
    // their wording.
    if (item.list !== "done") return c.text("公文不在已办事件中，不能收回");
    // Who has only read it never had it to do.
    if (item.outcome?.opName === "阅毕") return c.text("该公文已阅毕，不能收回");
    // An empty result means success. Otherwise the entries are joined into the refusal, as in
    // "A、B已办理该公文，不能收回".
    const acted = takeBack(memory, item);
    return c.text(acted.length ? `${acted.join("、")}已办理该公文，不能收回` : "收回成功");
  });
  return service;
}

const textOf = ({ time, from, to, step, end }: Move) =>
  [`时间：${time}`, `发送人：${from}`, `接收人：${to}`, `环节：${step}`, `结束时间：${end}`].join("</br>");
