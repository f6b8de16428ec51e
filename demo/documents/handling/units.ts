/*
 * Serves the trees from which units are picked and stores the choice on the incoming document's
 * form. The lead unit, the assisting units and the handling office are saved in separate fields,
 * so each save leaves the others alone. These are the fields that signing in leaves blank or at
 * their defaults. The trees come from the fixed list of departments, and only the two save routes
 * change anything.
 */
import { Hono } from "hono";
import { companyOf, type Department, departmentOf, departments } from "../../data/departments.ts";
import type { SenderEnv } from "../../gateway.ts";
import type { Memory } from "../../memory.ts";
import { refuse, requireFields, requireSent } from "../../requests.ts";
import { requireHolder, requireOwnItem } from "../access.ts";

/**
 * Direct children only; deeper levels need a request of their own.
 */
const below = (id: string) => departments.filter(({ above }) => above === id);

/**
 * The id goes out under two keys, deptId and id.
 */
const node = ({ id, name }: Department) => ({ deptId: id, deptName: name, id });

/** The units to which an incoming document is given, and the office that sees to it. */
export function units(memory: Memory) {
  const service = new Hono<SenderEnv>();
  service.get("/flow/flow!diqvDeptTree.action", async (c) => {
    const { orgId } = await requireFields(c, "deptId", "orgId", "unitDeptId");
    return c.json(below(orgId).map(node));
  });
  service.get("/flow/flow!swPrimaryDept.action", async (c) => {
    const { deptId } = await requireFields(c, "deptId", "unitDeptId");
    return c.json(below(deptId).map(node));
  });
  service.get("/flow/flow!hostDeptTree.action", async (c) => {
    const { deptId } = await requireFields(c, "deptId");
    return c.json(below(deptId).map(node));
  });
  service.post("/flow/flow!findSwPrimaryDept.action", async (c) => {
    const { orgId } = await requireFields(c, "unitDeptId", "orgId", "deptName");
    // Takes units at any depth, unlike the trees above, which go one level at a time.
    const inCompany = departments.filter(({ id }) => companyOf(id).id === orgId);
    // The page looks for the name itself, and needs all units to tell where each one belongs.
    const parentOf = ({ above }: Department) => (above === orgId ? "0" : above);
    // Units directly under the organisation get the parent "0" and so become the roots; a unit
    // further down keeps the id of the one above it.
    return c.json(inCompany.map((unit) => ({ ...node(unit), name: unit.name, parentId: parentOf(unit) })));
  });
  // Units are chosen where the document is registered, and again by the office that sees to it.
  service.post("/flow/flow!getEditAuth.action", async (c) => {
    const { writeId } = await requireFields(c, "writeId");
    return c.text(requireOwnItem(c, memory, writeId).step === "office" ? "1" : "0");
  });
  service.post("/flow/flow!saveDept.action", async (c) => {
    const { deptType, recordid } = await requireFields(c, "deptType", "recordid");
    // Asked for apart from the others because an empty choice is allowed, as the check below
    // shows.
    const { deptName, deptId } = await requireSent(c, "deptName", "deptId");
    const { form } = requireHolder(c, memory, recordid).document;
    // Splitting "" gives one empty id, which passes, so a choice can be cleared. A single unknown
    // id refuses the whole list before anything is written.
    if (!deptId.split(",").every((id) => !id || departmentOf(id))) refuse(`no such unit: ${deptId}`);
    // Any type other than "ZB" is stored as the assisting units.
    if (deptType === "ZB") Object.assign(form, { deptName, deptId });
    else Object.assign(form, { xbDeptName: deptName, xbDeptId: deptId });
    return c.text(deptType === "ZB" ? "保存主办部门成功" : "保存协办部门成功");
  });
  service.post("/flow/flow!saveDealHandle.action", async (c) => {
    const { isDeal, recordid } = await requireFields(c, "isDeal", "recordid");
    const { hostOfficeId, hostOfficeName } = await requireSent(c, "hostOfficeId", "hostOfficeName");
    // Replaces all three values together, so the decision and the office it belongs to don't drift
    // apart.
    Object.assign(requireHolder(c, memory, recordid).document.form, { isDeal, hostOfficeId, hostOfficeName });
    return c.json({ message: "保存成功" });
  });
  return service;
}
