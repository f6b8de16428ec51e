/*
 * Tests how `groupOpinions` brings opinions into the order of the document's fields and splits
 * those of a field into blocks by department. `field` and `from` build records as the service
 * sends them, with just the parts that the cases need.
 */
import { expect, test } from "vitest";
import { groupOpinions, type Opinion } from "./groups.ts";

const field = (ideaName: string, pagePosition?: unknown, ideaNote = ideaName) => ({
  ideaName,
  ideaNote,
  pagePosition,
});

test.each([
  ["yes", ["A", "C", "B"]],
  ["no", ["A", "B", "C"]],
])("with the flag %s the fields come in the order %s, each once", (ideaShowPageFlag, order) => {
  // `A` comes twice, and only its first entry counts, with position 1 and its own name. The empty
  // position of `B` counts as 3, behind the 2 of `C`, which gives A, C, B with the flag.
  const showPage = [field("A", 1), field("B", ""), field("C", "2"), field("A", "2", "later")];
  // The opinions come in another order than the fields, which must not matter, and the one for an
  // unknown field must not make a group.
  const ideaList = ["C", "B", "A", "unknown"].map((ideafieldname) => ({ ideafieldname }));
  const groups = groupOpinions({ ideaList, showPage, ideaShowPageFlag });
  expect(groups.map(({ name }) => name)).toEqual(order);
});

const from = (deptId: string, deptSuperId = "", id = deptId): Opinion => ({
  id,
  ideafieldname: "A",
  deptId,
  deptName: `name of ${deptId}`,
  deptSuperId,
  deptSuperName: deptSuperId && `name of ${deptSuperId}`,
});

test.each<[string, Opinion[], [heading: string | undefined, ...ids: string[]][]]>([
  [
    "offices stand below their department, which is named once",
    [from("D1"), from("D2", "D1"), from("D3", "P"), from("D4", "P")],
    [
      ["name of D1", "D1"],
      [undefined, "D2"],
      ["name of P", "D3"],
      [undefined, "D4"],
    ],
  ],
  [
    "a later opinion joins the last card",
    [from("A"), from("B"), from("A", "", "again")],
    [
      ["name of A", "A"],
      ["name of B", "B", "again"],
    ],
  ],
  ["a department above itself has its own name", [from("D", "D")], [["name of D", "D"]]],
])("%s", (_, ideaList, blocks) => {
  const [group] = groupOpinions({ ideaList, showPage: [field("A")] });
  expect(group!.blocks.map(({ heading, opinions }) => [heading, ...opinions.map(({ id }) => id)])).toEqual(
    blocks,
  );
});
