/*
 * Lets people go from the organisation's departments down to a person's card. The crumb tree calls
 * back with a path: an empty one loads the top list through getDept, a longer one loads its last
 * department through initContact. An answer becomes rows that go to the tree together with their
 * path, so an empty department leaves both list and crumbs as they were.
 */
import { makePersonRow, type PersonRow } from "#library/lists/contactList";
import { type DepartmentRow, makeCrumbTree } from "#library/lists/crumbTree";
import { diyAlert } from "#library/looks/dialogs";
import { fill } from "#library/looks/layout";
import { definePage } from "#library/page";
import { openPortalPage, readJson, writeJson } from "#library/pages";
import { readOaUser } from "#library/people/user";
import type { AddressPerson } from "#library/portalPages";
import { askOa, OA_SILENT, recordsOf } from "#library/services/askOa";
import { hexToDec } from "#library/services/requests";

type Person = PersonRow & AddressPerson;

const nameOf = ({ ownname }: Record<string, any>) => hexToDec(String(ownname ?? ""));

const makeDepartmentRow = (node: Record<string, any>): DepartmentRow => ({
  template: "template1",
  id: String(node.ownid),
  icon: "/images/main/department_2.png",
  label: nameOf(node),
});

/** What a department holds. It stands in its own list, which leaves it out. */
const makeRows = (nodes: Record<string, any>[], opened: DepartmentRow) =>
  nodes.flatMap((node, index): (DepartmentRow | Person)[] => {
    // Ids are compared as text because a row's id was made with String: with "12" open, a node
    // whose ownid is 12 is dropped.
    if (node.owntype === "flow_dept")
      return String(node.ownid) === opened.id ? [] : [makeDepartmentRow(node)];
    const row = makePersonRow(nameOf(node), index);
    // The person takes over the open department, since ctcDetailPage sends deptId and deptName
    // with its request.
    const { id: deptId, label: deptName } = opened;
    return [{ ...row, userName: row.label, userId: String(node.ownid), deptId, deptName }];
  });

/** The OA address book. */
export default definePage("/contact/deptContactPage.html", { title: "OA通讯录" }, (page) => {
  const reader: { userDepid?: string; userId?: string } = {};

  const getDept = () => {
    const fail = () => {
      // With rows on display an alert is enough; without them the message goes into the list, with
      // getDept as the retry.
      if (tree.isEmpty()) tree.say(`${OA_SILENT}，点击重试`, getDept);
      else diyAlert(OA_SILENT);
    };
    const show = (answer: unknown) => {
      if (!Array.isArray(answer)) return fail();
      // The first one is the organisation itself.
      const departments = recordsOf(answer.slice(1)).filter(({ owntype }) => owntype !== "flow_user");
      tree.show([], departments.map(makeDepartmentRow));
    };
    // Standing after the spread, orgId wins over a field of that name in the page's parameter.
    askOa("TARNOA_POST_GETADDRESSORGLIST", { ...reader, orgId: readOaUser()?.orgId }, show, fail);
  };
  const initContact = (path: DepartmentRow[]) => {
    const opened = path.at(-1)!;
    const show = (answer: unknown) => {
      if (answer === 1) return diyAlert("OA返回数据异常");
      const nodes = recordsOf(answer);
      if (nodes.length === 0) return diyAlert("暂无数据");
      const rows = makeRows(nodes, opened);
      // A department whose only node is itself ends here: one node, but no rows.
      if (rows.length === 0) return diyAlert("该部门下无员工");
      tree.show(path, rows);
    };
    const fields = { userDepid: opened.id, orgId: readOaUser()?.orgId };
    askOa("TARNOA_POST_GETADDRESSDEPTLIST", fields, show);
  };

  const tree = makeCrumbTree<Person>("全部", {
    open: (path) => (path.length > 0 ? initContact(path) : getDept()),
    openCard: (person) => openPortalPage("/contact/ctcDetailPage.html", { type: 2, bean: writeJson(person) }),
  });
  fill(page, tree.parts);
  return ({ bean }) => {
    // The ids have to be in reader before getDept runs, because it sends them.
    Object.assign(reader, readJson(bean));
    getDept();
  };
});
