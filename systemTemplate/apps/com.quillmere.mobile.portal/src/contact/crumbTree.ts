import { Orv } from "#framework";
import { fill } from "#library/layout";
import { type LinkRow, makeContactList, type PersonRow } from "./contactList.ts";

/** A department or group: a row that can be opened, and then a crumb. */
export interface DepartmentRow extends LinkRow {
  ownid: string;
}

interface TreeActions<Person> {
  /** Shows what the last department of the path holds; the empty path is the root. */
  open(path: DepartmentRow[]): void;
  openCard(person: Person): void;
}

const HERE = "#0C8760";
const ABOVE = "#CCCCCC";
/** Coming back up, the department that was open stands below so many others. */
const ROWS_ABOVE = 3;
const FAR = 100_000;

/** Departments within departments, with the way to the shown one above the list. */
export function makeCrumbTree<Person extends PersonRow>(root: string, actions: TreeActions<Person>) {
  const state = { path: [] as DepartmentRow[], left: undefined as DepartmentRow | undefined };
  const bar = new Orv.Panel({
    width: "100%",
    height: 44,
    overflow: "x",
    scrollBarStyle: "hidden",
    paddingLeft: 16,
    paddingRight: 16,
    backgroundColor: "#FFFFFF",
  });
  const makeCrumb = (value: string, depth: number) => {
    const isHere = depth === state.path.length;
    const look = { height: "100%", vAlign: "middle", fontSize: 15, singleLine: true } as const;
    const crumb = new Orv.Label({ ...look, value, color: isHere ? HERE : ABOVE });
    crumb.addEvent("onClick", () => actions.open(state.path.slice(0, depth)));
    return crumb;
  };
  const drawCrumbs = () => {
    bar.removeAll();
    const names = [root, ...state.path.map(({ label }) => ` > ${label}`)];
    fill(
      bar,
      names.map((name, depth) => makeCrumb(name, depth)),
    );
    bar.scrollToX(FAR, 1);
  };

  const list = makeContactList<DepartmentRow | Person>((row) => {
    if (row.template === "template1") actions.open([...state.path, row]);
    else actions.openCard(row);
  });
  const line = new Orv.Panel({ width: "100%", height: 1, backgroundColor: "#E6E6E6" });
  drawCrumbs();
  return {
    panels: [bar, line, list.view],
    isEmpty: list.isEmpty,
    say: list.say,
    /** Crumbs and list change together, so that the crumbs always name what is shown. */
    show(path: DepartmentRow[], rows: (DepartmentRow | Person)[]) {
      if (path !== state.path) {
        state.left = state.path[path.length];
        state.path = path;
        drawCrumbs();
      }
      const { left } = state;
      const index = left ? rows.findIndex((row) => "ownid" in row && row.ownid === left.ownid) : 0;
      list.show(rows, Math.max(0, index - ROWS_ABOVE));
    },
  };
}
