/*
 * Checks widgets in pages that are longer than the screen: how much room they take, whether a list
 * keeps its place when it is redrawn, and which widget gets a tap or a drag. openColumn stacks
 * widgets in a scrolling column and ends it with the label 之后, whose offset tells the height of
 * everything above it. The other tests build on a blank page directly and change it through run.
 */
import { expect, test, vi } from "vitest";
import { Orv } from "#framework";
import { openBlankPage } from "#tests/blankPage";

type Widget = InstanceType<typeof Orv.View>;

const numbered = (count: number) =>
  Array.from({ length: count }, (_, index) => ({ name: `第 ${index + 1} 行` }));

function makeList(count: number, settings: ConstructorParameters<typeof Orv.ListView>[0]) {
  const list = new Orv.ListView({ width: "100%", ...(settings as object) });
  // The fixed height of 40 px makes positions predictable: 30 rows take 1,200 px.
  list.setTemplate(new Orv.Label({ tag: "name", height: 40 }));
  list.setItems(numbered(count));
  return list;
}

/** A page that scrolls as a whole, with these widgets and a label after them. */
async function openColumn(...makers: (() => Widget)[]) {
  const { person, run } = await openBlankPage();
  run(() => {
    const column = new Orv.Panel({ layout: "VBox", width: "100%", height: "100%", overflow: "y" });
    for (const make of makers) column.add(make());
    // Being last, it also proves that the column was drawn to its end: openColumn waits for it
    // before it returns.
    column.add(new Orv.Label({ value: "之后" }));
    Orv.page.add(column);
  });
  const { offsetTop } = await person.sees("之后");
  return { person, offsetTop };
}

const long = "关于进一步规范集团各单位公文办理工作的通知，请各部门认真学习并遵照执行";

test.each<[string, () => Widget, number]>([
  ["a list has room for its rows", () => makeList(30, { height: "-2" }), 1200],
  ["choices grow with their texts", () => new Orv.CheckBox({ items: [{ text: long, value: 1 }] }), 62],
  ["a missing picture takes no room", () => new Orv.Image({ src: "/images/none.png", width: "100%" }), 0],
])("in a scrolling page %s", async (_name, make, height) => {
  const { person } = await openColumn(make);
  // Looked up anew on every try, because a picture turns out to be missing only after its request
  // has failed.
  await vi.waitFor(async () => expect(Math.round((await person.sees("之后")).offsetTop)).toBe(height));
});

test("a widget that can't be drawn leaves the others on the page", async () => {
  const errors = vi.spyOn(console, "error").mockImplementation(() => {});
  await openColumn(() => new Orv.ListView({ height: 50, items: numbered(1) } as object));
  // The message is thrown by ListRows when it looks for a template, and should arrive as a logged
  // error while the label after the list still shows.
  expect(errors.mock.calls.join()).toContain("the list has items but no template");
  errors.mockClear();
});

test("a list drawn anew or from an earlier row on shows the same rows, however high they are", async () => {
  const { person, run } = await openBlankPage();
  const list = run(() => {
    const made = makeList(2000, { height: "100%" });
    Orv.page.add(made);
    return made;
  });
  const element = (await person.sees("第 1 行")).closest(".list")!;
  const isThere = (words: string) =>
    vi.waitFor(() => {
      const { top } = person.find(words)[0].getBoundingClientRect();
      // The row must sit exactly at the list's upper edge, to the pixel, not merely be in sight.
      expect(Math.round(top - element.getBoundingClientRect().top)).toBe(0);
    });
  for (const [row, words] of [
    [150, "第 151 行"],
    [1500, "第 1501 行"],
  ] as const) {
    list.setSelection(row);
    await isThere(words);
    list.setItems(numbered(2000));
    await isThere(words);
    // One more row above moves all others down by its height; the list has to scroll by the same
    // amount to keep showing the same row.
    list.appendItems([{ name: "更早的" }], "top");
    await isThere(words);
    // Takes the extra row away again. With it still at the front, index 1500 would be 第 1500 行 in
    // the next round and not the row expected.
    list.setItems(numbered(2000));
  }
});

test("what holds buttons hears taps beside them and is none itself; a fixed field leaves taps to its row", async () => {
  const heard: string[] = [];
  const makeRow = (name: string, inner: Widget) => () => {
    const row = new Orv.Panel({ width: "100%" });
    row.add(new Orv.Label({ value: name }));
    row.add(inner);
    row.addEvent("onClick", () => heard.push(name));
    return row;
  };
  const { person, run } = await openBlankPage();
  run(() => {
    const button = new Orv.Button({ value: "更多" });
    button.addEvent("onClick", () => heard.push("更多"));
    Orv.page.add(makeRow("卡片", button)());
    Orv.page.add(makeRow("日期", new Orv.Text({ value: "2024-03-05", readonly: true }))());
  });
  for (const words of ["卡片", "更多", "日期", "2024-03-05"]) await person.taps(words);
  // A tap on the button is heard by the button alone, not by the row around it, while the
  // read-only field passes its tap on, so 日期 comes twice.
  expect(heard).toEqual(["卡片", "更多", "日期", "日期"]);
  const roles = ["卡片", "日期"].map((words) => person.find(words)[0].parentElement!.role);
  // A row with a button inside gets no button role of its own, as buttons mustn't be nested; the
  // row with the fixed field does.
  expect(roles).toEqual([null, "button"]);
});

test("the mouse drags a page by a list that has nothing to scroll, and a strip sideways", async () => {
  const makeStrip = () => {
    const strip = new Orv.Panel({ width: "100%", overflow: "x" });
    // The extra 第 tells these cells from the list's rows: 第第 2 行 is in the strip, 第 2 行 in the
    // list. Nine cells of 90 px make 810 px to move sideways.
    for (const { name } of numbered(9)) strip.add(new Orv.Label({ value: `第${name}`, width: 90 }));
    return strip;
  };
  const makeSpace = () => new Orv.Panel({ width: "100%", height: 2000 });
  const { person } = await openColumn(makeStrip, () => makeList(3, { height: 200 }), makeSpace);
  const drag = async (words: string, x: number, y: number) => {
    const element = await person.sees(words);
    const mouse = { pointerType: "mouse", isPrimary: true, bubbles: true, cancelable: true };
    element.dispatchEvent(new PointerEvent("pointerdown", { ...mouse, clientX: 200, clientY: 300 }));
    const place = { clientX: 200 + x, clientY: 300 + y };
    // The second move is at the same place, so it adds no distance in letMouseScroll: the first
    // one has already scrolled the whole way.
    for (const name of ["pointermove", "pointermove", "pointerup"])
      element.dispatchEvent(new PointerEvent(name, { ...mouse, ...place }));
    return element;
  };
  const row = await drag("第 2 行", 0, -70);
  // The three rows fill 120 of the list's 200 px, so it can't scroll and the column around it
  // takes the 300 - 230 = 70 px.
  expect(row.closest(".scroll-y")!.scrollTop).toBe(70);
  const cell = await drag("第第 2 行", -70, 0);
  expect(cell.closest(".scroll-x")!.scrollLeft).toBe(70);
});
