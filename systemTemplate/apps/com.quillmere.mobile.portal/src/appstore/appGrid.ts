import { column, type Panel, row, text } from "#library/looks/layout";
import { color, font } from "#library/looks/look";
import { type AppPicture, makeAppIcon } from "./appIcon.ts";

const COLUMNS = 4;
const ROW_HEIGHT = 80;

/** An app or a function: its picture and its name below. */
export function makeAppCell({ name, ...picture }: AppPicture & { name: string }, onClick: () => void) {
  const icon = makeAppIcon(picture);
  const label = text(name, {
    ...font.note,
    color: color.ink,
    maxWidth: 76,
    singleLine: true,
    marginTop: 4,
  });
  const look = { height: "100%", hAlign: "center", vAlign: "middle" } as const;
  return { cell: column({ ...look, onClick }, icon, label), icon };
}

const makeGap = () => row({ height: 1 });

/** Lays cells out in rows of four; the last row keeps its cells as wide as the others. */
export function fillGrid(grid: Panel, cells: Panel[]) {
  grid.removeAll();
  for (let start = 0; start < cells.length; start += COLUMNS) {
    const parts = Array.from({ length: COLUMNS }, (_, place) => cells[start + place] ?? makeGap());
    grid.add(row({ height: ROW_HEIGHT }, ...parts));
  }
}

export const makeGrid = () => column({});
