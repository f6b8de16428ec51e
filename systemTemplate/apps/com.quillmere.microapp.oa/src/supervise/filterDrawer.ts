/*
 * Builds the bar of buttons above the supervision list and the drawer in which a type or a
 * department is chosen as its filter. The caller places bar and drawer, calls load to fetch the
 * choices, and merges readFilter into its own request whenever reload runs. A tap on a cell only
 * marks a choice; the list is filtered by it after confirm has made the open dimension the active
 * one. Only one dimension filters at a time, though each remembers its own choice.
 */
import { toast } from "#framework";
import { makeMainButton, makeQuietButton } from "#library/looks/buttons";
import { column, fill, line, type Panel, type Part, row, text } from "#library/looks/layout";
import { color, corner, font } from "#library/looks/look";
import { recordsOf } from "#library/services/askOa";
import { fetchSupervision, readOrgId, readUserId } from "./service.ts";
import { sourceName } from "./sources.ts";

const GAP = 8;
const SIDE = 12;
const CELL = 40;

/** By what the list can be filtered: what the drawer asks for, and how the list is asked then. */
const dimensions = {
  type: {
    label: "立项类型",
    flag: "2",
    field: "feedbackTime",
    missing: "请选择立项类型",
    // In this answer sponsorDeptName holds the code of a type, which sourceName turns into words.
    // A missing alltasks becomes NaN, which isn't above 0 and so shows no badge.
    read: ({ sponsorDeptName: code, alltasks }: Record<string, any>) => ({
      id: String(code),
      name: sourceName(String(code)),
      count: Number(alltasks),
    }),
  },
  department: {
    label: "主办部门",
    flag: "1",
    field: "sponsorDeptId",
    missing: "请选择主办部门",
    // Departments come without a number of tasks, and 0 keeps the badge away.
    read: ({ sponsorDeptId, sponsorDeptName }: Record<string, any>) => ({
      id: String(sponsorDeptId),
      name: String(sponsorDeptName ?? ""),
      count: 0,
    }),
  },
} as const;

type Dimension = keyof typeof dimensions;

interface Choice {
  id: string;
  name: string;
  /** Shown as a badge when there are any. */
  count: number;
}

interface DrawerSettings {
  /** Loads the list anew. */
  reload: () => void;
  showTop: () => void;
}

/** The buttons above the list, and the drawer that two of them open over it. */
export function makeFilterDrawer({ reload, showTop }: DrawerSettings) {
  const state = {
    choices: { type: [], department: [] } as Record<Dimension, Choice[]>,
    chosen: {} as Partial<Record<Dimension, Choice>>,
    /** By what the list is filtered now. */
    active: undefined as Dimension | undefined,
    open: undefined as Dimension | undefined,
    /** What couldn't be asked for; whoever opens it tries again. */
    failed: new Set<Dimension>(),
  };
  const cells = column({ height: 160, overflow: "y", scrollBarStyle: "hidden", padding: [SIDE, SIDE] });

  // Without a dimension this closes the drawer. The state is set first because drawCells reads it.
  // Deleting from failed returns true only if the last request had failed, so opening asks again
  // just then and not on every tap.
  const open = (dimension?: Dimension) => {
    state.open = dimension;
    for (const [name, button] of Object.entries(buttons)) button.show(name === dimension);
    drawer.setDisplay(dimension !== undefined);
    drawCells();
    if (dimension && state.failed.delete(dimension)) fetchChoices(dimension);
  };
  const close = () => open();
  const drawCells = () => {
    cells.removeAll();
    if (state.open) fill(cells, makeRows(state.choices[state.open], state.open));
  };
  // Two choices share a row, so odd indexes are skipped: five choices give rows from 0, 2 and 4,
  // and the last one has an empty right half.
  const makeRows = (choices: Choice[], dimension: Dimension) =>
    choices.flatMap((choice, index) => {
      if (index % 2 > 0) return [];
      // The chosen one is recognised by identity, not by id, so it must be an object from the
      // current choices; fetchChoices replaces both together.
      const pair = choices.slice(index, index + 2).map((one) =>
        makeCell(one, one === state.chosen[dimension], () => {
          state.chosen[dimension] = one;
          drawCells();
        }),
      );
      return makePair(pair[0], pair[1], { marginBottom: GAP });
    });
  // The open dimension has to be copied before close, which clears it, and reload comes last
  // because it reads the filter.
  const confirm = () => {
    state.active = state.open;
    close();
    reload();
  };
  // Serves both 重置 and 显示全部. Only the active dimension is cleared; the marked choices stay for the
  // next opening.
  const reset = () => {
    state.active = undefined;
    close();
    reload();
    showTop();
  };
  const leaveForTop = () => {
    close();
    showTop();
  };

  // The functions above use these constants and the drawer, which works because they run only
  // after a tap, when all of them exist.
  const buttons = {
    type: makeTabButton(dimensions.type.label, () => open("type")),
    department: makeTabButton(dimensions.department.label, () => open("department")),
  };
  const bar = row(
    { height: 55, padding: [0, SIDE], paddingTop: 8, vAlign: "top", backgroundColor: color.ground },
    buttons.type.panel,
    buttons.department.panel,
    makeTabButton("显示全部", reset).panel,
    makeTabButton("返回顶部", leaveForTop, true).panel,
  );
  const drawer = column(
    { position: "relative", top: 0, left: 0, height: "100%", display: "none", isOnTop: true },
    column(
      { backgroundColor: color.paper },
      cells,
      line(0),
      makePair(
        makeQuietButton("重置", reset, { borderColor: color.green }),
        makeMainButton("确认", confirm),
        { padding: [GAP, SIDE] },
      ),
    ),
    column({ height: "-1", backgroundColor: color.veil, description: "关闭", onClick: close }),
  );

  // The first choice is marked from the start, so confirming without a tap filters by it. An empty
  // answer leaves nothing chosen, which readFilter reports. Both dimensions are asked for at once
  // and may answer in either order, so the cells are drawn anew only if this one is open.
  const fetchChoices = (dimension: Dimension) => {
    const { flag, read } = dimensions[dimension];
    const show = ({ lists }: Record<string, unknown>) => {
      const choices = recordsOf(lists).map(read);
      state.choices[dimension] = choices;
      state.chosen[dimension] = choices[0];
      if (state.open === dimension) drawCells();
    };
    fetchSupervision(
      "TARNOA_POST_GETQUERYCONDITION",
      { userId: readUserId(), flag, orgId: readOrgId() },
      show,
      () => {
        state.failed.add(dimension);
        toast("请求异常，请检查网络！");
      },
    );
  };

  return {
    bar,
    drawer,
    /** Asks for what can be chosen. */
    load() {
      fetchChoices("department");
      fetchChoices("type");
    },
    /** The field by which the list is filtered; nothing for all items. */
    readFilter(): Record<string, string> {
      // A chosen department with id "D02" gives { sponsorDeptId: "D02" }, while a type's code goes
      // into feedbackTime. With a dimension active but nothing chosen, the person is told so and
      // the list stays unfiltered.
      if (!state.active) return {};
      const { field, missing } = dimensions[state.active];
      const chosen = state.chosen[state.active];
      if (chosen) return { [field]: chosen.id };
      toast(missing);
      return {};
    },
    /** For the back key; false when nothing was open. */
    closeIfOpen(): boolean {
      // The result tells the caller whether the back key has been used up here or should still
      // leave the page.
      const wasOpen = state.open !== undefined;
      if (wasOpen) close();
      return wasOpen;
    },
  };
}

/** Two parts of one width, whatever they hold. */
const makePair = (left: Part, right: Part, settings: object) =>
  row({ ...settings, vAlign: "top" }, column({}, left), column({ width: GAP }), column({}, right));

/** A button that joins the drawer below it while that is open. */
function makeTabButton(label: string, onClick: () => void, isLast = false) {
  const words = text(label, { ...font.note, color: color.ink, singleLine: true });
  const face = row(
    {
      height: CELL,
      hAlign: "center",
      cornerRadius: corner.card,
      borderWidth: 1,
      borderColor: color.line,
      backgroundColor: color.buttonFace,
    },
    words,
  );
  // A strip in the drawer's colour that overlaps the lower edge of the button by 8, so an open
  // button and the drawer look like one piece.
  const joint = row({ height: 15, marginTop: -8, backgroundColor: color.paper, visibility: "hidden" });
  const panel: Panel = column({ marginRight: isLast ? 0 : GAP, onClick }, face, joint);
  return {
    panel,
    show(isOpen: boolean) {
      face.setBackgroundColor(isOpen ? color.paper : color.buttonFace);
      face.setBorderColor(isOpen ? color.paper : color.line);
      words.setColor(isOpen ? color.green : color.ink);
      joint.setVisibility(isOpen);
    },
  };
}

/**
 * The border is always 1 wide and only changes its colour, so choosing a cell doesn't move its
 * neighbours.
 */
const makeCell = ({ name, count }: Choice, isChosen: boolean, onClick: () => void) =>
  row(
    {
      minHeight: CELL,
      padding: [4, SIDE],
      cornerRadius: corner.card,
      borderWidth: 1,
      borderColor: isChosen ? color.chosenCell : color.line,
      backgroundColor: isChosen ? color.chosenCell : color.paper,
      onClick,
    },
    text(name, { width: "100%" }),
    count > 0 &&
      row(
        {
          width: "-2",
          minWidth: 20,
          height: 20,
          padding: [0, 4],
          hAlign: "center",
          cornerRadius: 10,
          backgroundColor: color.red,
        },
        text(count, { ...font.caption, color: color.onColor }),
      ),
  );
