/*
 * Lets the person handling a document enter an opinion that a colleague gave elsewhere. The routes
 * follow the dialog: a tree to pick the colleague from, the opinion fields that suit the kind of
 * entry, the sender's own head of department as a ready choice, and at last the saving. Only that
 * last step changes memory, by adding to the document's opinions.
 */
import { Hono } from "hono";
import { departmentOf } from "../../data/departments.ts";
import { colleagueOf } from "../../data/people.ts";
import type { SenderEnv } from "../../gateway.ts";
import { type Memory, nextId } from "../../memory.ts";
import { readFields, refuse, requireFields } from "../../requests.ts";
import { requireHolder, requireSelf } from "../access.ts";
import { below, peopleOf } from "../sending/circulation.ts";
import { headOf, type OpinionField, opinionFields } from "../steps.ts";

/** The opinions that somebody may write down for others: anybody's, a leader's or a head of department's. */
const fieldsOf: Record<string, OpinionField[]> = { "1": ["bm", "hq", "cb"], "2": ["ld"], "3": ["bm"] };

/** Opinions that were given aloud or on paper, and are written down by somebody else. */
export function onBehalf(memory: Memory) {
  const service = new Hono<SenderEnv>();
  service.post("/tree/treeAction!getBudengIdeaTree.action", async (c) => {
    const { orgId } = await requireFields(c, "orgId", "curDeptId", "buttonType");
    const { deptId } = await readFields(c, "deptId");
    // The tree loads level by level: without a deptId it starts with the units under the
    // organisation, and an opened department gives its sub-units first and then its people.
    return c.json(deptId ? [...below(deptId), ...peopleOf(deptId)] : below(orgId));
  });
  service.post("/flow/flow!getIdeaType.action", async (c) => {
    const { budengIdeaType } = await requireFields(c, "budengIdeaType", "flowTypeId", "flowWriteId", "orgId");
    const fields = fieldsOf[budengIdeaType] ?? [];
    // Keyed by the shown name with the field's code as value. An unknown type has no fields and
    // gives an empty object.
    return c.json(Object.fromEntries(fields.map((field) => [opinionFields[field].name, field])));
  });
  service.post("/tree/treeAction!getLeaderByUserId.action", async (c) => {
    const { currUserId } = await requireFields(c, "currUserId", "orgId");
    // A person in several departments counts as belonging to the first. The later ! marks rely on
    // requireSelf having accepted the id.
    const department = departmentOf(colleagueOf(requireSelf(c, currUserId))!.departments[0]!)!;
    const { id, name } = headOf(department.id);
    return c.json({ userId: id, userName: name, deptId: department.id, deptName: department.name });
  });
  service.post("/flow/flow!savebuDengIdea.action", async (c) => {
    const names = [
      "deptId",
      "deptName",
      "userName",
      "gongwenType",
      "flowTypeId",
      "orgId",
      "creUserId",
    ] as const;
    const sent = await requireFields(c, "userId", "ideafieldType", "idea", "ideaTime", "gongwenId", ...names);
    // The cast proves nothing at run time; the next line does the real check.
    const field = sent.ideafieldType as OpinionField;
    // Both must be known before anything is stored, since the opinion is kept by field and person.
    if (!opinionFields[field] || !colleagueOf(sent.userId)) refuse("no such opinion type or person");
    const { document } = requireHolder(c, memory, sent.gongwenId);
    // Filed under the person who gave the opinion, at the time stated for it, not under the
    // sender, who only writes it down.
    document.opinions.push({
      id: nextId(memory, "i"),
      field,
      text: sent.idea,
      time: sent.ideaTime,
      userId: sent.userId,
    });
    return c.json(true);
  });
  return service;
}
