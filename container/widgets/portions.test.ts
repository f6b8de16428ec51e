/*
 * Checks that a long column is drawn in part at first, and that changing a row not yet drawn
 * brings in all the rest at once.
 */
import { expect, test } from "vitest";
import { Orv } from "#framework";
import { openBlankPage } from "#tests/blankPage";

test("a long page shows its first rows before it draws all, and page code reaches each of them at once", async () => {
  const { person, run } = await openBlankPage();
  const rows = run(() => {
    const column = new Orv.Panel({ layout: "VBox", width: "100%", height: "100%", overflow: "y" });
    const made = Array.from({ length: 3000 }, (_, row) => new Orv.Label({ value: `${row}`, height: 40 }));
    for (const row of made) column.add(row);
    Orv.page.add(column);
    return made;
  });
  const countRows = () => person.screen.querySelectorAll(".long > .label").length;
  // Nothing is awaited between adding the column and this count, so no later frame can have drawn
  // more.
  expect(countRows()).toBe(100);
  run(() => rows[2999].setValue("最后一行"));
  expect(countRows()).toBe(3000);
  await person.sees("最后一行");
});
