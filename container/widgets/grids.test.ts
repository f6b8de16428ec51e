/*
 * Checks the paged grid and the grid whose cells can be dragged, by the order of the labels on the
 * screen. Items carry their index in both label and tag, so an order reads as a string of digits.
 * `openGrid` builds a grid, changes it in the page's world and reads its slides; the drag test
 * builds its own page and sends pointer events to it.
 */
import { expect, test } from "vitest";
import { Orv } from "#framework";
import { startPhone } from "#tests/phone";

type Grid = InstanceType<typeof Orv.GridView>;

const apps = (count: number) =>
  Array.from({ length: count }, (_, index) => ({
    icon: "/images/app.png",
    label: `应用${index}`,
    tag: index,
  }));

/** A grid of four columns and two rows, and the labels on each of its slides. */
async function openGrid(count: number, act: (grid: Grid) => void) {
  let grid!: Grid;
  const build = () => {
    grid = new Orv.GridView({ height: 240, itemWidth: 90, itemHeight: 120, items: apps(count) });
    Orv.page.add(grid);
    Orv.page.render();
  };
  const phone = await startPhone({ page: "/grid.html", pages: { "/grid.html": build } });
  await phone.sees("应用0");
  // The change is made to a grid that is already drawn. The slides are read straight afterwards
  // without waiting, so a change has to reach the screen at once.
  phone.phone.stack.top!.world.run(() => act(grid));
  const slides = [...phone.screen.querySelectorAll(".slide")];
  return {
    phone,
    grid,
    labels: slides.map((slide) => slide.textContent!.replaceAll("应用", "")),
    dots: phone.screen.querySelectorAll(".tips button").length,
  };
}

// Places count from 1 here: inserting at 1 puts the item in front, inserting at 0 does nothing,
// and removing 2 takes away label 1. With eight cells to a slide, a ninth opens a second one.
test.each<[string, number, (grid: Grid) => void, string[]]>([
  ["fills slide after slide", 9, () => {}, ["01234567", "8"]],
  [
    "adds to a new slide",
    8,
    (grid) =>
      apps(10)
        .slice(8)
        .map((app) => grid.addItem(app)),
    ["01234567", "89"],
  ],
  ["inserts in front", 8, (grid) => grid.insertItem(apps(10)[9], 1), ["90123456", "7"]],
  ["knows no place before the first", 1, (grid) => grid.insertItem(apps(2)[1], 0), ["0"]],
  ["removes a cell and the slide left empty", 9, (grid) => grid.removeItem(2), ["02345678"]],
  ["draws other items", 9, (grid) => grid.reload(apps(2)), ["01"]],
])("a grid %s", async (_name, count, act, slides) => {
  const { labels, dots } = await openGrid(count, act);
  // A single slide has no dots; otherwise there is one for each slide.
  expect([labels, dots]).toEqual([slides, slides.length > 1 ? slides.length : 0]);
});

test("a press tells the cell's present place", async () => {
  const heard: unknown[] = [];
  const { phone } = await openGrid(3, (grid) => {
    grid.addEvent("onItemClick", (...values) => heard.push(...values));
    // Label 2 moves from the third place to the second, while its item keeps tag 2.
    grid.removeItem(1);
  });
  await phone.taps("应用2");
  expect(heard).toEqual([1, 2, apps(3)[2]]);
});

test("cells are dragged into another order once the page allows it", async () => {
  let grid!: InstanceType<typeof Orv.DragGridView>;
  const build = () => {
    grid = new Orv.DragGridView({ width: "100%", column: 4, itemHeight: 100, isEnableDragGrid: false });
    grid.setTemplate(new Orv.Label({ tag: "label", width: "100%", height: "100%" }));
    grid.setItems(apps(5));
    grid.addItem(apps(6)[5]);
    grid.addEvent("onItemLongClick", () => {
      grid.setEnableDragGrid(true);
      grid.setItems(grid.getItems());
    });
    Orv.page.add(grid);
    Orv.page.render();
  };
  const phone = await startPhone({ page: "/grid.html", pages: { "/grid.html": build } });
  const drag = async (words: string, over: string, afterPress?: () => Promise<void>) => {
    const [cell, target] = [await phone.sees(words), (await phone.sees(over)).getBoundingClientRect()];
    const { left, top } = cell.getBoundingClientRect();
    // The long press sets the items anew, which may take the pressed cell out of the document.
    // Later events then go to the screen, as a real pointer's would still arrive somewhere.
    const send = (name: string, clientX: number, clientY: number) =>
      (cell.isConnected ? cell : phone.screen).dispatchEvent(
        new PointerEvent(name, { clientX, clientY, bubbles: true }),
      );
    send("pointerdown", left + 5, top + 5);
    await afterPress?.();
    send("pointermove", target.left + 5, target.top + 5);
    send("pointerup", target.left + 5, target.top + 5);
    return grid
      .getItems()
      .map(({ tag }: { tag: number }) => tag)
      .join("");
  };
  expect(await drag("应用0", "应用5")).toBe("012345");
  // The hold happens between press and move, so the same touch that allows dragging must also
  // carry the cell.
  expect(await drag("应用0", "应用5", () => phone.holds("应用0"))).toBe("123450");
  const menu = { pointerType: "touch", bubbles: true, cancelable: true };
  // `false` means that the event was cancelled, so the browser opens no menu of its own during a
  // long touch.
  expect(phone.find("应用0")[0].dispatchEvent(new PointerEvent("contextmenu", menu))).toBe(false);
  // The dragged cell takes the place of the one it is dropped on, and the rest move up: 123450
  // becomes 142350.
  expect(await drag("应用4", "应用2")).toBe("142350");
  // Unlike in the paged grid, 0 is the first place here: label 1 goes, and the new item lands at
  // the end.
  grid.removeItem(0);
  grid.addItem(apps(7)[6]);
  expect(phone.reads().replace(/应用|\s/g, "")).toContain("423506");
});
