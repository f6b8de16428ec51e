/*
 * Answers the phone book's requests for one OA server: the right to open it, the departments below
 * an organisation, the people of a department and one person's card. The client walks down by ids,
 * each list supplying those for the next request. Every route needs the client's headers and a
 * service token.
 */
import { Hono } from "hono";
import { departmentOf, departments, type OaServer, phoneBookGroups } from "./data/departments.ts";
import { colleagueOf, colleagues } from "./data/people.ts";
import { requireClientHeaders, requireServiceToken } from "./gateway.ts";
import type { Memory } from "./memory.ts";
import { requireFields } from "./requests.ts";
import { requireOaUser } from "./sessions.ts";

/** The group's internal phone book, kept apart from the address book; it covers all companies. */
export function phoneBook(memory: Memory, server: OaServer) {
  const service = new Hono();
  service.use(requireClientHeaders, requireServiceToken(memory));
  // The client compares the right with "phoneBookShow" of the user record.
  service.post("/phonebook!getPhoneBookJurisdiction.action", async (c) => {
    requireOaUser(memory, (await requireFields(c, "token")).token, server);
    return c.json({ codeId: "1" });
  });
  service.post("/phonebook!getPhoneBookPersonList.action", async (c) => {
    const { depId } = await requireFields(c, "depId");
    // Somebody who belongs to several departments is listed in each of them, with the id that was
    // asked for.
    const people = colleagues.filter((colleague) => colleague.departments.includes(depId));
    return c.json(people.map(({ id, name }) => ({ id, name, deptId: depId })));
  });
  service.post("/phonebook!getPhoneBookDeptList.action", async (c) => {
    const { orgId } = await requireFields(c, "userid", "orgId");
    const group = phoneBookGroups[orgId];
    // An orgId with an entry in phoneBookGroups shows exactly the ids listed there; any other
    // shows the departments directly above which it stands, one level at a time.
    const below = departments.filter(({ id, above }) => (group ? group.includes(id) : above === orgId));
    return c.json(below.map(({ id, name }) => ({ ownid: id, ownname: name })));
  });
  service.post("/phonebook!getPhoneBookPersonAddress.action", async (c) => {
    const { id, deptId } = await requireFields(c, "id", "deptId", "userId");
    const colleague = colleagueOf(id);
    if (!colleague) return c.json({});
    const { name, post, workPhone, mobile } = colleague;
    // An unknown department leaves deptName undefined, and JSON then drops the field; an unknown
    // person gets an empty record.
    const deptName = departmentOf(deptId)?.name;
    return c.json({ userName: name, duties: post, deptName, tel: workPhone, mobile });
  });
  return service;
}
