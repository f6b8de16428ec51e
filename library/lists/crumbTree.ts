import { Orv } from "#framework";
import { column, fill, line, row, text, type Widget } from "../looks/layout.ts";
import { color, EDGE, rowHeight } from "../looks/look.ts";
import { giveUpWaiting } from "../looks/waiting.ts";
import { staysForAnswer } from "../services/submissions.ts";
import { type LinkRow, makeContactList, type PersonRow } from "./contactList.ts";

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
    if (names.length > 0) bar.scrollToX(FAR, 1);
  };
  Orv.page.addEvent("onPressBackKey", () => {
    if (staysForAnswer()) return true;
    const depth = state.names.length;
    if (depth === 0) return false;
    if (!giveUpWaiting()) open(depth - 1);
    return true;
  });
  show([]);
  return { bar, show };
}

interface Level {
  id: string;
  label: string;
}

interface LevelList<Row> {
  view: Widget;
  show(rows: Row[], first: number): void;
}

/** Coming back up, what was open stands below so many other rows. */
const ROWS_ABOVE = 3;

/** One level of a tree after the other in a list, with the way to the shown one above it; the empty path is the root. */
export function makeLevels<Step extends Level, Row extends object>(
  root: string,
  open: (path: Step[]) => void,
  list: LevelList<Row>,
) {
  const state = { path: [] as Step[], left: undefined as Step | undefined };
  const crumbs = makeCrumbs(root, (depth) => open(state.path.slice(0, depth)));
  return {
    parts: [crumbs.bar, line(0), list.view],
    getPath: () => state.path,
    /** Crumbs and list change together, so that the crumbs always name what is shown. */
    show(path: Step[], rows: Row[]) {
      if (path !== state.path) {
        state.left = state.path[path.length];
        state.path = path;
        crumbs.show(path.map(({ label }) => label));
      }
      const { left } = state;
      const index = left ? rows.findIndex((row) => "id" in row && row.id === left.id) : 0;
      list.show(rows, Math.max(0, index - ROWS_ABOVE));
    },
  };
}

/** A department or group: a row that can be opened, and then a crumb. */
export interface DepartmentRow extends LinkRow {
  id: string;
}

interface TreeActions<Person> {
  /** Shows what the last department of the path holds. */
  open(path: DepartmentRow[]): void;
  openCard(person: Person): void;
}

/** The departments and people of an address book. */
export function makeCrumbTree<Person extends PersonRow>(root: string, actions: TreeActions<Person>) {
  const list = makeContactList<DepartmentRow | Person>((row) => {
    if (row.template === "template1") actions.open([...levels.getPath(), row]);
    else actions.openCard(row);
  });
  const levels = makeLevels<DepartmentRow, DepartmentRow | Person>(root, actions.open, list);
  return { parts: levels.parts, show: levels.show, isEmpty: list.isEmpty, say: list.say };
}
