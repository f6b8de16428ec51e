/*
 * Takes in documents that arrive from other offices. A received document has kind "lw"; signing it
 * in turns the same work item and document into kind "sw" with a fresh form and a place in one of
 * the unit's flows, while sending it back finishes the item. The routes before that show the
 * document and offer the flows open to a department. Departments find their flows through the unit
 * they belong to.
 */
import { type Context, Hono } from "hono";
import { departmentOf, unitOf } from "../../data/departments.ts";
import type { SenderEnv } from "../../gateway.ts";
import { type Memory, nextId } from "../../memory.ts";
import { refuse, requireFields } from "../../requests.ts";
import { requireHolder, requireOwnItem, requireSelf } from "../access.ts";
import { finishWork } from "../road.ts";
import { usualForm } from "../seeds/usualForms.ts";
import type { WorkItem } from "../store.ts";

const flows: Record<string, string> = { "31": "办公室收文流程", "32": "机要收文流程" };

/** The incoming flows of each unit; the others have none. */
const flowsOfUnits: Record<string, string> = { D01: "31,32", D04: "31", B01: "31" };

/** Documents from other offices: what they are, signing them in to a flow, and sending them back. */
export function signingIn(memory: Memory) {
  const service = new Hono<SenderEnv>();
  service.post("/waitdo/waitdo!getSignInDetail.action", async (c) => {
    const { sendId, outId } = await requireFields(c, "sendId", "outId", "orgId", "beanType");
    const { document } = requireOwnItem(c, memory, sendId);
    // Both the kind and the id must fit; a document that is already signed in gives an empty
    // object.
    if (document.kind !== "lw" || document.id !== outId) return c.json({});
    // The page gets attachments and zw beside the other fields, so they are taken out of sign.
    const { affixList, zw, ...sign } = document.form;
    return c.json({ sign, tbType: "", affixList, zw });
  });
  service.post("/waitdo/waitdo!getFlowType.action", async (c) => {
    const { deptId } = await requireFields(c, "deptId", "orgId", "cruUserId", "roleId");
    // Without a flow the message itself stands where the ids would be, whereas the next route
    // sends an empty text.
    return c.json({ msg: flowsOf(deptId) ?? "当前人部门无收文流程" });
  });
  service.post("/waitdo/waitdo!getCreFileTypeIdAndName.action", async (c) => {
    const { deptId } = await requireFields(c, "deptId", "orgId", "userId", "temp");
    return c.json({ msg: flowsOf(deptId) ?? "" });
  });
  service.post("/waitdo/waitdo!getFlowTypeByFileTypeId.action", async (c) => {
    const { fileType } = await requireFields(c, "fileType", "orgId");
    // "31,32" becomes an object with both names. An unknown id has the value undefined, which JSON
    // drops.
    return c.json(Object.fromEntries(fileType.split(",").map((id) => [id, flows[id]])));
  });
  service.post("/waitdo/waitdo!updateFlowType.action", async (c) => {
    const { inId, flowType } = await requireFields(c, "inId", "flowType", "orgId");
    // Checked before the form is touched, so an unknown flow changes nothing.
    if (!flows[flowType]) return c.json({ code: "1" });
    requireHolder(c, memory, inId).document.form.filetypeid = flowType;
    return c.json({ code: "0" });
  });
  service.post("/waitdo/waitdo!signInApp.action", async (c) => {
    const sent = await requireFields(c, "jsonString", "userId", "userDeptId", "orgId", "userNm", "beanType");
    const item = findReceived(c, sent.userId, parse(sent.jsonString));
    // Signing in twice ends here: the first time changed the kind, so the title is no longer found
    // among received documents.
    if (!item) return c.json({});
    signIn(item, parse(sent.jsonString).flowType ?? "");
    // signIn gives the work item a new id but leaves the record's id alone, so this one stays
    // valid.
    return c.json({ recordid: item.document.recordId });
  });
  service.post("/waitdo/waitdo!signSwBack.action", async (c) => {
    const sent = await requireFields(c, "userId", "userDeptId", "backType", "jsonString");
    // The reason is kept apart, as the rest describes the record to be found.
    const { sendbackReason, ...record } = parse(sent.jsonString);
    if (!sendbackReason) refuse("missing: sendbackReason");
    const item =
      sent.backType === "qsth"
        ? requireHolder(c, memory, record.inId!)
        : findReceived(c, sent.userId, record);
    if (!item) return c.json({ MsgCode: "002" });
    finishWork(memory, item, { opName: "退回", receiveName: "" }, sendbackReason);
    return c.json({ MsgCode: "001" });
  });
  return service;

  /** The record is known by its title, as it has no id of its own. */
  function findReceived(c: Context<SenderEnv>, userId: string, { title }: Record<string, string>) {
    requireSelf(c, userId);
    // The first open match wins, so of two received documents with one title the earlier in memory
    // is taken.
    return memory.work.find(
      (item) =>
        item.userId === userId &&
        item.list === "todo" &&
        item.document.kind === "lw" &&
        item.document.title === title,
    );
  }

  // Changes the item and its document in place instead of making new ones, so whatever refers to
  // them sees the signed-in state.
  function signIn(item: WorkItem, flowType: string) {
    const { document } = item;
    // Read before the form is replaced below, since the new form keeps these values under other
    // names.
    const { comingDeptName, inSort, affixList } = document.form;
    const open = { deptId: "", deptName: "", xbDeptId: "", xbDeptName: "", isDeal: "" };
    const seed = { kind: "sw", title: document.title, holder: item.userId, daysAgo: 0 } as const;
    // Order matters: the usual form comes first, so that the blank unit fields and the values
    // carried over replace its defaults.
    document.form = {
      ...usualForm(seed),
      ...open,
      comingDept: comingDeptName,
      comingSort: inSort,
      filetypeid: flowType,
      fType: "01",
      affixList,
      fileListId: document.id.replace("d", "f"),
      htmlPath: "docx",
    };
    document.kind = "sw";
    // With the new id the old one no longer leads to this item. Codes set here take precedence
    // over those of the kind when the buttons are asked for.
    Object.assign(item, { id: nextId(memory, "w"), step: "registry", codes: "05,23,55,182" });
  }
}

/**
 * Undefined both for an unknown department and for a unit without flows; callers supply their own
 * fallback with ??.
 */
const flowsOf = (departmentId: string) => {
  const department = departmentOf(departmentId);
  return department && flowsOfUnits[unitOf(department).id];
};

function parse(text: string): Record<string, string> {
  try {
    return JSON.parse(text);
  } catch {
    // Turns the parser's exception into the same kind of refusal as a missing field.
    return refuse("jsonString is not JSON");
  }
}
