/*
 * Answers four POST routes of an address book from fixed lists of departments and colleagues. The
 * two list routes turn departments and people into one common node shape, in which pid names the
 * parent, while search and details return flat records. An unknown department or a search without
 * a hit is answered with the number 1, an unknown person with an empty object.
 */
import { Hono } from "hono";
import { companyOf, type Department, departmentOf, departments } from "./data/departments.ts";
import { type Colleague, colleagueOf, colleagues, membersOf } from "./data/people.ts";
import { requireClientHeaders, requireServiceToken } from "./gateway.ts";
import type { Memory } from "./memory.ts";
import { requireFields } from "./requests.ts";

/** The address book of the OA: the departments of a company and the people in them. */
export function addressBook(memory: Memory) {
  const service = new Hono();
  // Has to stand before the routes: Hono runs handlers in the order of registration, so a route
  // added above this line would skip both checks.
  service.use(requireClientHeaders, requireServiceToken(memory));
  service.post("/address!getAddressOrgList.action", async (c) => {
    const { orgId } = await requireFields(c, "userDepid", "userId", "orgId");
    // Takes direct children only. For orgId "10", D01 is listed but D011 is not, because its
    // parent is D01.
    const tops = departments.filter((department) => department.above === orgId);
    return c.json([node("flow_organize", orgId, "中国澄岭集团", ""), ...tops.map(departmentNode)]);
  });
  service.post("/address!getAddressDeptList.action", async (c) => {
    const { userDepid } = await requireFields(c, "userDepid", "orgId");
    const department = departmentOf(userDepid);
    if (!department) return c.json(1);
    const below = departments.filter((known) => known.above === userDepid);
    const people = membersOf(userDepid).map(({ id, name }) => node("flow_user", id, name, userDepid));
    return c.json([departmentNode(department), ...below.map(departmentNode), ...people]);
  });
  service.post("/address!getSearchList.action", async (c) => {
    const { searchval, depId } = await requireFields(c, "searchval", "depId");
    // companyOf accepts a company id as well as a department id, so depId may be either: "10" and
    // "D011" both lead to company 10. Only the colleague's first department counts.
    const inCompany = (colleague: Colleague) => companyOf(colleague.departments[0]!) === companyOf(depId);
    const found = colleagues.filter(
      (colleague) => colleague.name.includes(searchval) && inCompany(colleague),
    );
    return c.json(found.length ? found.map(searchHit) : 1);
  });
  service.post("/address!getPersonDetails.action", async (c) => {
    const sent = await requireFields(c, "userId", "deptId", "deptName", "orgId");
    const colleague = colleagueOf(sent.userId);
    return c.json(colleague ? personCard(colleague, sent.deptName) : {});
  });
  return service;
}

const departmentNode = ({ id, name, above }: Department) => node("flow_dept", id, name, above);

const node = (owntype: string, ownid: string, name: string, pid: string) => ({
  id: ownid,
  ownid,
  ownname: escapeName(name),
  owntype,
  pid,
});

/** The OA writes names as a run of backslash escapes, which are still there after the JSON was parsed. */
const escapeName = (name: string) =>
  [...name].map((character) => `\\u${character.charCodeAt(0).toString(16).padStart(4, "0")}`).join("");

/**
 * Needs a colleague whose first department is in the list, as the lookup is not checked and
 * reading its id would throw.
 */
function searchHit(colleague: Colleague) {
  const department = departmentOf(colleague.departments[0]!)!;
  return { userName: colleague.name, userId: colleague.id, deptId: department.id, deptName: department.name };
}

const personCard = (colleague: Colleague, deptName: string) => ({
  userName: colleague.name,
  zhiwu: colleague.post,
  workAddress: colleague.office,
  deptName,
  qq: colleague.chat,
  workTel: colleague.workPhone,
  mobilePhone: colleague.mobile,
  cmailName: colleague.mail,
});
