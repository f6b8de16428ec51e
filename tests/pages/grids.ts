/*
 * Builds a page of three grids from the same ten items and renders it itself, so the gallery uses
 * its default export as the page.
 */
import { Orv } from "#framework";

/** Paged icons, a row of stars and a grid to arrange. */
export default function grids() {
  const items = Array.from({ length: 10 }, (_, index) => ({
    icon: `/images/app.png`,
    label: `应用${index + 1}`,
    tag: index,
  }));
  Orv.page.add(
    new Orv.GridView({
      height: 260,
      itemWidth: 90,
      itemHeight: 120,
      itemImageWidth: 56,
      itemImageHeight: 56,
      items,
    }),
  );
  // Leaves out labels and tags, so only icons remain. Five cells of 40 take 200 of the width of
  // 220 and fit in one row.
  const stars = items.slice(0, 5).map(({ icon }) => ({ icon }));
  const small = { itemWidth: 40, itemHeight: 30, itemImageWidth: 24, itemImageHeight: 24 };
  Orv.page.add(
    new Orv.GridView({ height: 40, width: 220, column: "5", tipVisible: "false", ...small, items: stars }),
  );
  const grid = new Orv.DragGridView({ width: "100%", column: 4, itemHeight: 100, isEnableDragGrid: true });
  const cell = new Orv.Panel({
    width: "100%",
    height: "100%",
    layout: "VBox",
    hAlign: "center",
    vAlign: "middle",
  });
  // The tags name fields of the items: "icon" and "label" are filled from each item in the cell's
  // template.
  cell.add(new Orv.Image({ tag: "icon", width: 40, height: 40 }));
  cell.add(new Orv.Label({ tag: "label", fontSize: 14, marginTop: 6 }));
  grid.setTemplate(cell);
  grid.setItems(items);
  Orv.page.add(grid);
  Orv.page.render();
}
