/*
 * Checks the command that a web view or a map sends for a single call, against the exact method
 * and value recorded. What adding and rendering the widgets sends is taken away first, and a call
 * made before that must send nothing.
 */
import { expect, test } from "vitest";
import { Orv } from "#framework";
import { recordingWorld } from "#tests/bridge";

type View = InstanceType<typeof Orv.WebView>;
type Map = InstanceType<typeof Orv.Map>;

// The text "true" isn't the boolean that `setDebuggingEnabled` compares with, so false goes out.
test.each<[string, (view: View, map: Map) => void, unknown]>([
  ["setDebuggingEnabled", (view) => view.setDebuggingEnabled("true"), false],
  ["setAllowUniversalAccess", (view) => view.setAllowUniversalAccess(), false],
  ["goBack", (view) => view.goback(), undefined],
  ["execute", (view) => view.execute("draw('1')"), "draw('1')"],
  [
    "setMarker",
    (_view, map) => map.setMarker({ longitude: 1, latitude: 2 }),
    { pos: { longitude: 1, latitude: 2 }, icon: "", title: "", detailTitle: "" },
  ],
])("%s", (method, act, value) => {
  const { run, taken } = recordingWorld();
  run(() => {
    const [view, map] = [new Orv.WebView(), new Orv.Map()];
    expect(view.canGoBack()).toBe(false);
    view.execute("early()");
    expect(taken()).toEqual([]);
    Orv.page.add(view);
    Orv.page.add(map);
    Orv.page.render();
    taken();
    act(view, map);
  });
  expect(taken().map(({ second }) => second)).toEqual([
    { method, ...(value === undefined ? {} : { value }) },
  ]);
});
