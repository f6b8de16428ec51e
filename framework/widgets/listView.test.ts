/*
 * Checks what a list sends over the bridge and what it keeps in its content, before and after
 * rendering. The helper builds a rendered list of two rows, runs some work on it and answers only
 * the calls that work caused. The settings test does without the helper, because it needs a list
 * that isn't rendered yet.
 */
import { expect, test } from "vitest";
import { Orv } from "#framework";
import { type RecordedCall, recordingWorld } from "#tests/bridge";

type List = InstanceType<typeof Orv.ListView>;

/** Runs work on a list that is rendered and answers what it sent. */
function sentBy(work: (list: List) => void, answer?: (call: RecordedCall) => string | undefined) {
  const { run, taken } = recordingWorld(answer);
  return run(() => {
    const list = new Orv.ListView({ items: [{ name: "a" }, { name: "b" }], onClickTags: ["a"] });
    Orv.page.add(list);
    Orv.page.render();
    // Reading the record empties it, so the calls made by adding and rendering stay out of the
    // comparison.
    taken();
    work(list);
    return taken().map(({ first, second }) => [first, second.method, second.value]);
  });
}

test.each<[string, (list: List) => void, unknown]>([
  ["updateItem", (list) => list.updateItem(1, { name: "c" }, 0), { item: { name: "c" }, row: 1, group: 0 }],
  [
    "appendItems",
    (list) => list.appendItems([{ name: "c" }]),
    { position: "bottom", items: [{ name: "c" }] },
  ],
  ["setDividerVisible", (list) => list.setDividerVisible("true"), undefined],
  ["addOnClickTags", (list) => list.addOnclickTags(["b"]), ["a", "b"]],
])("%s", (method, act, value) => {
  expect(sentBy(act)).toEqual([[2, method, value]]);
});

test("a list's settings before it's rendered", () => {
  const { run, taken } = recordingWorld();
  run(() => {
    const list = new Orv.ListView({ enablePullDown: "true" });
    // The default scroller sets this while it builds its header, and only if pulling down is
    // enabled.
    expect(list.content.paddingTop).toBe("-80");
    expect(new Orv.ListView().content.paddingTop).toBeUndefined();
    const wrapper = Object.assign(new Orv.Panel(), { __isTemplate: true });
    const row = new Orv.Label({ tag: "name" });
    wrapper.add(row);
    list.setTemplate(wrapper);
    expect(list.content.template).toEqual({ [`${list.modelId}NativeListView`]: row });
    expect(row.isRender).toBe(true);
    list.setItems([{ name: "b" }]);
    list.appendItems([{ name: "a" }], "top");
    list.updateItem(0, { name: "z" });
    expect(list.getItems()).toEqual([{ name: "a" }, { name: "b" }]);
    expect(taken()).toEqual([]);
    // This marks the list as rendered, so the selection after it is sent too. The scrollToY comes
    // from the scroller's reset with no footer open.
    list.reloadData();
    list.setSelection(0);
    expect(taken().map(({ second }) => second.method)).toEqual(["scrollToY", "reLoad", "setSelection"]);
  });
});

test("an object for one element of a row changes that element and the item", () => {
  const sent = sentBy(
    (list) => {
      // Tag "name" and row 1 without a group give the element the id "name1", under which its own
      // calls are recorded.
      const name = list.getElementByTag("name", 1);
      expect(name).toBeInstanceOf(Orv.Label);
      name.setColor("#FF0000");
      name.setValue("c");
      expect(list.content.items[1]).toEqual({ name: "c" });
    },
    ({ second }) => (second?.method === "getModelByTag" ? "orv-label" : undefined),
  );
  expect(sent).toEqual([
    [2, "getModelByTag", { tag: "name", row: 1 }],
    [2, "setOnClickModelId", "name1"],
    ["name1", "setColor", "#FF0000"],
    ["name1", "setValue", "c"],
    [2, "updateItem", { item: { name: "c" }, row: 1 }],
  ]);
  // Without an answer to getModelByTag no kind is found, so the query stays the single call.
  expect(sentBy((list) => expect(list.getElementByTag("name", 1)).toBeUndefined())).toHaveLength(1);
});
