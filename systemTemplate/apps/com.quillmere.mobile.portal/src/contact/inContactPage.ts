/*
 * Walks through the phone book from a fixed list of groups down to people. People and departments
 * come from two operations, asked one after the other: loadPersonList shows the people as soon as
 * they arrive, then loadDeptList shows them again with the departments below. The path changes
 * only when there is something to show for it.
 */
import { makePersonRow, type PersonRow } from "#library/lists/contactList";
import { type DepartmentRow, makeCrumbTree } from "#library/lists/crumbTree";
import { diyAlert } from "#library/looks/dialogs";
import { fill } from "#library/looks/layout";
import { definePage } from "#library/page";
import { openPortalPage } from "#library/pages";
import { readOaUser } from "#library/people/user";
import type { PhoneBookPerson } from "#library/portalPages";
import { askOa, recordsOf } from "#library/services/askOa";

type Person = PersonRow & PhoneBookPerson;

const makeDepartmentRow = (id: string, label: string, picture: string): DepartmentRow => ({
  template: "template1",
  id,
  label,
  icon: `/images/main/${picture}.png`,
});

/**
 * The root list needs no request; an id goes out as depId and orgId once its group is opened.
 */
const groups = [
  makeDepartmentRow("001", "集团公司各部门", "department"),
  makeDepartmentRow("002", "集团公司直属单位", "department"),
  makeDepartmentRow("003", "集团公司控股公司", "department"),
  makeDepartmentRow("004", "集团公司省澄岭分公司", "department"),
];

const FAILED = "加载失败";

/** The phone book of the whole group of companies. */
export default definePage("/contact/inContactPage.html", { title: "内部通讯录" }, (page) => {
  const loadList = () => tree.show([], groups);
  const loadPersonList = (path: DepartmentRow[]) => {
    const show = (answer: unknown) => {
      // The row's fields are spread last and win over fields of the same name in the reply.
      const people = recordsOf(answer).map(
        (person, index) => ({ ...person, ...makePersonRow(person.name, index) }) as Person,
      );
      if (people.length > 0) tree.show(path, people);
      // Asked even when nobody was found, because a department may hold nothing but other
      // departments.
      loadDeptList(path, people);
    };
    askOa("TARNOA_POST_GETPBPERSONLIST", { depId: path.at(-1)!.id }, show, FAILED);
  };
  const loadDeptList = (path: DepartmentRow[], people: Person[]) => {
    const show = (answer: unknown) => {
      const departments = recordsOf(answer).map(({ ownid, ownname }) =>
        makeDepartmentRow(String(ownid), String(ownname ?? ""), "department_2"),
      );
      // With 3 people and 2 departments the list is drawn again with 5 rows. Without departments
      // the people already shown stay.
      if (departments.length > 0) tree.show(path, [...people, ...departments]);
      else if (people.length === 0) diyAlert("暂无数据");
    };
    const fields = { userid: readOaUser()?.userID, orgId: path.at(-1)!.id };
    askOa("TARNOA_POST_GETPBDEPTLIST", fields, show, FAILED);
  };

  const tree = makeCrumbTree<Person>("内部通讯录", {
    open: (path) => (path.length > 0 ? loadPersonList(path) : loadList()),
    openCard: (bean) => openPortalPage("/contact/inCtcDetailPage.html", { bean }),
  });
  fill(page, tree.parts);
  loadList();
});
