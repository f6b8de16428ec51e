import { Orv } from "#framework";
import { fill, type Panel } from "#library/layout";
import { type AppPicture, makeAppIcon } from "./appIcon.ts";

const COLUMNS = 4;
const ROW_HEIGHT = 80;

/** An app or a function: its picture and its name below. */
export function makeAppCell({ name, ...picture }: AppPicture & { name: string }, onClick: () => void) {
  const icon = makeAppIcon(picture);
  const label = new Orv.Label({
    value: name,
    fontSize: 14,
    maxWidth: 76,
    hAlign: "center",
    singleLine: true,
  });
  label.setMarginTop(4);
  const cell = new Orv.Panel({
    layout: "VBox",
    width: "100%",
    height: "100%",
    hAlign: "center",
    vAlign: "middle",
  });
  cell.addEvent("onClick", onClick);
  return { cell: fill(cell, [icon, label]), icon };
}

const makeGap = () => new Orv.Panel({ width: "100%", height: 1 });

/** Lays cells out in rows of four; the last row keeps its cells as wide as the others. */
export function fillGrid(grid: Panel, cells: Panel[]) {
  grid.removeAll();
  for (let start = 0; start < cells.length; start += COLUMNS) {
    const row = Array.from({ length: COLUMNS }, (_, column) => cells[start + column] ?? makeGap());
    grid.add(fill(new Orv.Panel({ width: "100%", height: ROW_HEIGHT }), row));
  }
}

export const makeGrid = () => new Orv.Panel({ layout: "VBox", width: "100%" });
