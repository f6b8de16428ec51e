/*
 * Lists the opinions given on a document and lets their authors delete them. The newer operation
 * picks or sorts opinions by the tab asked for and sends them as records with their groups; three
 * older-style paths send the same opinions as finished texts. Both forms start from the opinions
 * array of the shared document and look up people and departments at the time of asking. Deletion
 * replaces that array, so it shows for everybody who handles the document.
 */
import { type Context, Hono } from "hono";
import { departmentOf, unitOf } from "../../data/departments.ts";
import { colleagueOf, serverOf } from "../../data/people.ts";
import type { SenderEnv } from "../../gateway.ts";
import type { Memory } from "../../memory.ts";
import { readFields, refuse, requireFields } from "../../requests.ts";
import { findReadableDocument, requireOwnItem, requireSelf } from "../access.ts";
import { headOf, opinionFields } from "../steps.ts";
import { nameOf, type Opinion } from "../store.ts";

/**
 * A person counts as belonging to the first department listed for them. The user must be known and
 * have a department, or the lookup throws.
 */
const departmentOfUser = (userId: string) => departmentOf(colleagueOf(userId)!.departments[0]!)!;

/**
 * The department of the opinion's author decides, not that of the document: an opinion counts here
 * if its author heads their own first department.
 */
const isHead = ({ userId }: Opinion) => headOf(departmentOfUser(userId).id).id === userId;

/** What each tab of the opinion list asks for. */
const selections: Record<string, (opinions: Opinion[], userId: string) => Opinion[]> = {
  // Heads come first, and within both groups the stored order is kept: with b and d as heads, a,
  // b, c, d becomes b, d, a, c.
  ZHIWU: (opinions) => [...opinions.filter(isHead), ...opinions.filter((opinion) => !isHead(opinion))],
  // Latest first, comparing the times as text. toSorted gives a new array; sort would reorder the
  // document's own opinions for everybody.
  JIANGXU: (opinions) => opinions.toSorted((one, other) => (one.time < other.time ? 1 : -1)),
  DEPT: (opinions, userId) => {
    const unit = unitOf(departmentOfUser(userId));
    return opinions.filter((opinion) => unitOf(departmentOfUser(opinion.userId)) === unit);
  },
  YH: (opinions) => opinions.filter(({ userId }) => serverOf(colleagueOf(userId)!) === "bank"),
  LEADER: (opinions) => opinions.filter(isHead),
};

/** The opinions that were given on a document, in the two forms in which pages read them. */
export function opinionLists(memory: Memory) {
  const service = new Hono<SenderEnv>();
  service.post("/flow/flow!getFlowIdeaNew.action", async (c) => {
    const sent = await requireFields(c, "recordId", "fileTypeId", "deptId", "userId", "orgId", "sortType");
    // An unknown tab is refused before the document is looked up.
    const select = selections[sent.sortType] ?? refuse(`no such order: ${sent.sortType}`);
    const { opinions } = findReadableDocument(c, memory, sent.recordId);
    return c.json(listOf(select(opinions, requireSelf(c, sent.userId))));
  });
  for (const operation of ["getFlowIdea", "getFlowIdeaForDept", "getContractFlowIdea"]) {
    service.post(`/flow/flow!${operation}.action`, async (c) => {
      const { recordId } = await requireFields(c, "recordId", "fileTypeId", "deptId", "userId");
      const { opinions } = findReadableDocument(c, memory, recordId);
      const wanted = operation === "getFlowIdeaForDept" ? opinions.filter(isHead) : opinions;
      // All texts go into a single entry; without opinions the list itself is empty rather than
      // holding an entry with no ideas.
      return c.json(wanted.length ? [{ ideas: wanted.map(textOf) }] : []);
    });
  }
  service.post("/flow/flow!deleteIdea.action", (c) => deleteOpinion(c, memory));
  return service;
}

async function deleteOpinion(c: Context<SenderEnv>, memory: Memory) {
  const { workitemid, ideaType } = await requireFields(c, "workitemid", "orgId", "userId", "ideaType");
  const item = requireOwnItem(c, memory, workitemid);
  // Type "1" means the draft kept on the work item. It is cleared and the stored opinions stay
  // untouched, so no ideaId is needed.
  if (ideaType === "1") {
    item.temporaryOpinion = "";
    return c.json(true);
  }
  const { ideaId } = await readFields(c, "ideaId");
  const { document, userId } = item;
  // Both the id and the author must match. Otherwise own is undefined, the filter below removes
  // nothing and the answer is false.
  const own = document.opinions.find((opinion) => opinion.id === ideaId && opinion.userId === userId);
  document.opinions = document.opinions.filter((opinion) => opinion !== own);
  return c.json(own !== undefined);
}

function listOf(opinions: Opinion[]) {
  // The set gives each group once, in order of first appearance: hq, ld, hq leads to two entries
  // in showPage, hq and then ld.
  const fields = new Set(opinions.map(({ field }) => field));
  return {
    ideaList: opinions.map(recordOf),
    showPage: [...fields].map((field) => {
      const { name, position } = opinionFields[field];
      return { ideaName: field, ideaNote: name, pagePosition: position };
    }),
    ideaShowPageFlag: "yes",
  };
}

function recordOf({ id, field, text, time, userId }: Opinion) {
  const department = departmentOfUser(userId);
  // A department may have none above it; both fields about it are then empty strings.
  const above = departmentOf(department.above);
  return {
    id,
    ideafieldname: field,
    idea: text,
    ideaTime: time,
    userId,
    userName: nameOf(userId),
    deptId: department.id,
    deptName: department.name,
    deptSuperId: above?.id ?? "",
    deptSuperName: above?.name ?? "",
  };
}

/** Contracts and seals have their opinions as single texts, captions and all. */
function textOf({ id, field, text, time, userId }: Opinion): string {
  const shown = {
    意见类型: opinionFields[field].name,
    填写时间: time,
    所在部门: departmentOfUser(userId).name,
    填写人: nameOf(userId),
    意见内容: text,
  };
  const lines = Object.entries(shown).map(([caption, value]) => `${caption}：【${value}】`);
  // After the five captioned lines come the user id and the opinion id without captions, so their
  // place at the end is what identifies them.
  return [...lines, userId, id].join("<br/>");
}
