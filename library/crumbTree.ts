import { Orv } from "#framework";
import { type LinkRow, makeContactList, type PersonRow } from "./contactList.ts";
import { column, fill, line, row, text } from "./layout.ts";
import { color, EDGE, rowHeight } from "./look.ts";
import { giveUpWaiting } from "./waiting.ts";

const FAR = 100_000;

/**
 * The way from the root down to what a tree shows. What lies above can be tapped, and its underline says so; the back
 * key goes up one level, and from the root it leaves the page. `open` gets the number of names below the root.
 */
export function makeCrumbs(root: string, open: (depth: number) => void) {
  const state = { names: [] as string[] };
  const bar = row({
    height: rowHeight.tap,
    overflow: "x",
    scrollBarStyle: "hidden",
    padding: [0, EDGE],
    backgroundColor: color.paper,
  });
  const makeCrumb = (name: string, depth: number) => {
    const isHere = depth === state.names.length;
    const look = { color: isHere ? color.green : color.faint, singleLine: true };
    const underline = new Orv.Panel({ width: "100%", height: 1, marginTop: 4, backgroundColor: color.green });
    return [
      depth > 0 && text(" > ", look),
      column(
        {
          width: "-2",
          height: "100%",
          vAlign: "middle",
          paddingTop: isHere ? 0 : 5,
          onClick: () => open(depth),
        },
        text(name, look),
        !isHere && underline,
      ),
    ];
  };
  const show = (names: string[]) => {
    state.names = names;
    bar.removeAll();
    fill(bar, [root, ...names].flatMap(makeCrumb));
    bar.scrollToX(FAR, 1);
  };
  Orv.page.addEvent("onPressBackKey", () => {
    const depth = state.names.length;
    if (depth === 0) return false;
    if (!giveUpWaiting()) open(depth - 1);
    return true;
  });
  show([]);
  return { bar, show };
}

/** A department or group: a row that can be opened, and then a crumb. */
export interface DepartmentRow extends LinkRow {
  ownid: string;
}

interface TreeActions<Person> {
  /** Shows what the last department of the path holds; the empty path is the root. */
  open(path: DepartmentRow[]): void;
  openCard(person: Person): void;
}

/** Coming back up, the department that was open stands below so many others. */
const ROWS_ABOVE = 3;

/** Departments within departments, with the way to the shown one above the list. */
export function makeCrumbTree<Person extends PersonRow>(root: string, actions: TreeActions<Person>) {
  const state = { path: [] as DepartmentRow[], left: undefined as DepartmentRow | undefined };
  const crumbs = makeCrumbs(root, (depth) => actions.open(state.path.slice(0, depth)));
  const list = makeContactList<DepartmentRow | Person>((row) => {
    if (row.template === "template1") actions.open([...state.path, row]);
    else actions.openCard(row);
  });
  return {
    parts: [crumbs.bar, line(0), list.view],
    isEmpty: list.isEmpty,
    say: list.say,
    /** Crumbs and list change together, so that the crumbs always name what is shown. */
    show(path: DepartmentRow[], rows: (DepartmentRow | Person)[]) {
      if (path !== state.path) {
        state.left = state.path[path.length];
        state.path = path;
        crumbs.show(path.map(({ label }) => label));
      }
      const { left } = state;
      const index = left ? rows.findIndex((row) => "ownid" in row && row.ownid === left.ownid) : 0;
      list.show(rows, Math.max(0, index - ROWS_ABOVE));
    },
  };
}
