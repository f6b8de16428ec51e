import { Orv } from "#framework";
import { column, fill, type Panel, row } from "./layout.ts";
import { color, corner } from "./look.ts";

/** A command is one record, so what the bar offers and what it does can't disagree. */
export interface Command<Work> {
  label: string;
  isOffered: (work: Work) => boolean;
  run: (work: Work) => void;
}

const IN_A_ROW = 4;
const HEIGHT = 45;
const PADDING = 5;
const CELL = Math.ceil((360 - 2 * PADDING) / IN_A_ROW);

/** Long names are written smaller, the longest in two lines. */
const fontFor = (label: string) => (label.length > 6 ? 10 : label.length > 4 ? 12 : 14);

function makeCell(value: string, onClick: () => void) {
  const look = {
    class: "orv-button-fillet-blue",
    width: "100%",
    height: 37,
    marginLeft: 3,
    marginRight: 3,
    paddingLeft: 4,
    paddingRight: 4,
  };
  const button = new Orv.Button({ ...look, value, fontSize: fontFor(value) });
  button.addEvent("onClick", onClick);
  return { button, cell: row({ width: CELL, height: HEIGHT }, button) };
}

const makeRow = (cells: Panel[]) => row({ height: HEIGHT, padding: [0, PADDING] }, ...cells);

interface BarLook {
  /** The rest lies over the page, in a column above "更多". */
  isRestAbove?: boolean;
}

const above = {
  position: "relative",
  left: PADDING + (IN_A_ROW - 1) * CELL,
  width: CELL,
  backgroundColor: color.paper,
  cornerRadius: corner.card,
} as const;

/**
 * What can be done with a document, at the foot of its page. Four commands fit into a row; of more, the first three
 * stand beside "更多", which opens and closes the rest, usually below them.
 */
export function makeActionBar<Work>(commands: Command<Work>[], { isRestAbove }: BarLook = {}) {
  const bottom = column({ minHeight: HEIGHT });
  const rest = column({ display: "none", ...(isRestAbove && above) });
  const more = makeCell("更多", () => open(!rest.getDisplay()));
  const open = (isOpen: boolean) => {
    rest.setDisplay(isOpen);
    more.button.setValue(isOpen ? "隐藏" : "更多");
  };
  return {
    panel: column(
      { backgroundColor: color.paper },
      row({ height: 1, backgroundColor: color.line }),
      column({ padding: [4, 0] }, bottom, rest),
    ),
    /** Offers what can be done with this work. */
    show(work: Work) {
      const cells = commands
        .filter(({ isOffered }) => isOffered(work))
        .map(({ label, run }) => makeCell(label, () => run(work)).cell);
      const isFull = cells.length > IN_A_ROW;
      const shown = isFull ? [...cells.splice(0, IN_A_ROW - 1), more.cell] : cells.splice(0);
      bottom.removeAll();
      bottom.add(makeRow(shown));
      rest.removeAll();
      open(false);
      if (isRestAbove) {
        rest.setTop(-HEIGHT * cells.length);
        return fill(rest, cells);
      }
      while (cells.length > 0) rest.add(makeRow(cells.splice(0, IN_A_ROW)));
    },
    /** Puts the rest away. */
    close: () => rest.getDisplay() && open(false),
  };
}
