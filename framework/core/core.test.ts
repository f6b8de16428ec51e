/*
 * Checks the framework through its public names, with a recording world in the container's place.
 * Page code runs inside run, callback delivers events as the container would, and calls or taken
 * show what crossed the bridge. Model ids are counted from 1 in each world and the page takes the
 * first, so the ids expected here depend on the order in which widgets are made. A test that needs
 * replies from the container passes a function that gives them.
 */
import { describe, expect, test } from "vitest";
import { BridgeUtil, lastErrorMessage, Orv, ResultUtil, setInterval, setTimeout, util } from "#framework";
import { recordingWorld } from "#tests/bridge";

const world = (answer?: Parameters<typeof recordingWorld>[0]) => recordingWorld(answer);

test("a page crosses the bridge as one tree", () => {
  const { run, calls } = world();
  run(() => {
    Orv.page.setId("_body_5");
    Orv.page.add(new Orv.Label({ id: "title", value: "Hi" }));
    Orv.page.addEvent("onLoad", () => {});
    Orv.page.render();
    // The page is already marked as rendered, so this call sends nothing and the count below stays
    // at one.
    Orv.page.render();
  });
  const settings = { layout: "VBox", width: "-1", height: "-1", hasNav: true, tag: "page" };
  const motions = ["onAnimationStart", "onAnimationRepeat", "onAnimationEnd"];
  const title = { id: "title", value: "Hi" };
  expect(calls).toHaveLength(1);
  expect(calls[0].method).toBe("createPage");
  // Comparing texts makes the order of the keys count as well as their values.
  expect(JSON.stringify(calls[0].first)).toBe(
    JSON.stringify({
      ...settings,
      modelId: 1,
      isRender: true,
      content: {
        ...settings,
        modelId: 1,
        constructionInfo: { type: "baseui", model: "NativePanel" },
        events: [...motions, "onPressBackKeySystem", "onLoad"],
        animals: [],
      },
      children: [
        {
          ...title,
          modelId: 2,
          isRender: true,
          content: {
            ...title,
            modelId: 2,
            constructionInfo: { type: "baseui", model: "NativeLabel" },
            events: motions,
            animals: [],
          },
          children: [],
          parent: 1,
        },
      ],
      nav: {},
      id: "_body_5",
    }),
  );
});

describe("navigation messages", () => {
  const person = { id: 7 };
  // A true isInTab also sets isDestroySelf. A null argument is left out of the message yet counts
  // as an object, since its typeof is "object"; the record form gets no paramIsObject when its
  // params are falsy. For goBack, an object without a params or url key is itself the result, and
  // so is one whose params are empty.
  test.each<[string, () => void, object]>([
    [
      "replaces with the third argument",
      () => Orv.page.goTo("/a.html", null, true),
      { url: "/a.html", isInTab: true, isDestroySelf: true, paramIsObject: true },
    ],
    [
      "with a record",
      () => Orv.page.goTo("/a.html", person, false),
      { url: "/a.html", params: person, isInTab: false, isDestroySelf: false, paramIsObject: true },
    ],
    [
      "alone",
      () => Orv.page.goTo("/a.html"),
      { url: "/a.html", isInTab: false, isDestroySelf: false, paramIsObject: false },
    ],
    [
      "with an empty text",
      () => Orv.page.goTo("/a.html", "", false, true),
      { url: "/a.html", isInTab: false, isDestroySelf: true, paramIsObject: false },
    ],
    [
      "in record form",
      () => Orv.page.goTo({ url: "/a.html", params: null, animation: "fade" }),
      { url: "/a.html", params: null, animation: "fade" },
    ],
    ["back", () => Orv.page.goBack(), { params: {}, paramIsObject: true }],
    [
      "back with a text",
      () => Orv.page.goBack("NFneedRefresh"),
      { params: "NFneedRefresh", paramIsObject: false },
    ],
    [
      "back with two empty texts",
      () => Orv.page.goBack("", ""),
      { params: {}, paramIsObject: true, url: "" },
    ],
    [
      "back to an address",
      () => Orv.page.goBack({ url: "/a.html", params: "x" }),
      { url: "/a.html", params: "x", paramIsObject: false },
    ],
    [
      "back with an animation only",
      () => Orv.page.goBack({ animation: "fade", params: "" }),
      { params: { animation: "fade", params: "" }, paramIsObject: true },
    ],
  ])("%s", (_name, act, message) => {
    const { run, calls } = world();
    run(act);
    // toEqual overlooks keys that are undefined, such as the url of a plain goBack.
    expect(calls[0].first).toEqual(message);
  });
});

test("the back key asks the page first", () => {
  const { run, callback, taken } = world();
  const press = () => {
    callback("1onPressBackKeySystem", []);
    return taken().map(({ first }) => first);
  };
  expect(press()).toEqual([{ params: "{}", paramIsObject: false }]);
  // undefined == false doesn't hold, so a handler that answers nothing keeps the page open. The
  // next registration takes its place and answers false, which lets the page close.
  run(() => Orv.page.addEvent("onPressBackKey", () => undefined));
  expect(press()).toEqual([]);
  run(() => Orv.page.addEvent("onPressBackKey", () => false));
  expect(press()).toHaveLength(1);
});

test("changes wait until the widget is rendered and are then sent one by one", () => {
  const { run, taken } = world(({ second }) => (second?.method === "getWidth" ? "120" : undefined));
  run(() => {
    const panel = new Orv.Panel({ width: "100%", height: "50%" });
    panel.setMargin(1, 2, 3);
    // Until the panel is rendered, getWidth gives null and setters change only its content. The
    // three margins are top, both sides and bottom, and a width of "100%" is kept as "-1".
    expect(panel.getWidth()).toBeNull();
    expect(panel.content).toMatchObject({
      width: "-1",
      height: "50%",
      marginTop: 1,
      marginLeft: 2,
      marginRight: 2,
      marginBottom: 3,
    });
    expect(taken()).toEqual([]);
    Orv.page.add(panel);
    Orv.page.render();
    // Drops what rendering sent, so the next list holds the margin calls alone.
    taken();
    panel.setMargin(10);
    expect(taken().map(({ second }) => second.method)).toEqual([
      "setMarginLeft",
      "setMarginRight",
      "setMarginTop",
      "setMarginBottom",
    ]);
    // The container answers with the text "120", and the getter gives a number.
    expect(panel.getWidth()).toBe(120);
    taken();
    // After the page and the panel, the label gets id 3. Adding it to a rendered panel sends its
    // whole tree and marks it as rendered, so its later changes go out at once. The second remove
    // sends nothing.
    const late = new Orv.Label({ value: "a" });
    panel.add(late, 0);
    late.setValue(null);
    late.setColor("#FF0000");
    panel.remove(late);
    panel.remove(late);
    const sent = taken();
    expect(sent.map(({ first, second }) => [first, second.method])).toEqual([
      [2, "add"],
      [3, "setValue"],
      [3, "setColor"],
      [2, "remove"],
    ]);
    expect(sent[0].second.value).toMatchObject({
      position: 0,
      childJson: { modelId: 3, isRender: true, parent: 2 },
    });
    expect(sent[1].second).toEqual({ method: "setValue", value: null });
  });
});

test("an error in a widget's set-up leaves the page alive", () => {
  class Broken extends Orv.Label {
    override init(settings: object) {
      // The settings are stored before the throw, so the label still has its value; the error ends
      // up in the log instead of reaching the page code.
      super.init(settings);
      throw new Error("no ink");
    }
  }
  const { run, logged } = recordingWorld();
  run(() => expect(new Broken({ value: 1 }).content.value).toBe(1));
  expect(logged.join()).toContain("no ink");
});

test("sub-pages of a slide page hear of returns and messages before their host", () => {
  const { run, callback } = world();
  const heard: string[] = [];
  run(() => {
    Orv.page.addEvent("onBack", (params) => heard.push(`host ${params}`));
    Orv.addEvent("9onBack", (params) => heard.push(`sub ${params}`));
    // Notes sub-page 9 for one return. The first "onBack" takes the number off the list, so "y"
    // reaches the host alone.
    Orv.page.slideGoTo(9, "/a.html");
    // An entry joins a model id and an index. "9,0" matches SlidePageSelectedIndex, which is 0,
    // and "10,1" doesn't, so sub-page 10 hears nothing.
    Orv.SlidePageIdOnMsgReceive.push("9,0", "10,1");
    Orv.page.addEvent("onMsgReceive", () => heard.push("host message"));
    for (const id of [9, 10]) Orv.addEvent(`${id}onMsgReceive`, () => heard.push(`message ${id}`));
  });
  callback("1onBack", ["x"]);
  callback("1onBack", ["y"]);
  callback("1onMsgReceive", []);
  expect(heard).toEqual(["sub x", "host x", "host y", "message 9", "host message"]);
});

test("timers take their arguments in either order and count on", () => {
  const { run, callback, calls } = world();
  let ticks = 0;
  run(() => {
    setTimeout(500, () => ticks++);
    setTimeout(() => ticks++, 500);
    // Intervals draw their ids from the counter of the model ids: the page has 1, the interval
    // gets 2 and the next label 3. One-shot timers count on from a random start of their own,
    // which is why only the difference of their ids is checked.
    expect(setInterval(() => ticks++, 50)).toBe(2);
    expect(new Orv.Label().modelId).toBe(3);
  });
  const [first, second] = calls.map((call) => call.first as unknown as { time: number; id: number });
  expect([first.time, second.time, second.id - first.id]).toEqual([500, 500, 1]);
  for (const id of [`setTimeout${first.id}`, `setTimeout${second.id}`, "2interval"]) callback(id);
  expect(ticks).toBe(3);
});

test("context data comes back as it was stored", () => {
  const stored = new Map<string, string>();
  const { run } = openStore(stored);
  run(() => {
    for (const value of [{ a: 1 }, [1, "2"], "x", "", 0, false]) {
      Orv.contextData.setValue("key", value);
      expect(Orv.contextData.getValue("key")).toEqual(value);
    }
    // null is refused, so the last value of the loop, false, stays in the store.
    Orv.contextData.setValue("key", null);
    expect(Orv.contextData.getValue("key")).toBe(false);
    expect(Orv.contextData.getValue("other")).toBeUndefined();
  });
});

function openStore(stored: Map<string, string>) {
  return recordingWorld(({ method, first, second }) => {
    // The recording world hands over the second argument already parsed, so it is written as text
    // again for the later read.
    if (method === "setContextValue") stored.set(String(first), JSON.stringify(second));
    return method === "getContextValue" ? stored.get(String(first)) : "";
  });
}

test("replies of native services", () => {
  // Each row holds a reply, the data read from it and whether it counts as done. A reply that is
  // there fails only by a status of false, so the bare JSON text "false" succeeds without data.
  const cases: [string | undefined, unknown, boolean][] = [
    ["", null, false],
    [undefined, null, false],
    ['{"status":false,"errorMsg":"e"}', null, false],
    ['{"status":"false","errorMsg":"out of paper"}', null, false],
    ['{"status":true,"data":5}', 5, true],
    ['{"data":[1]}', [1], true],
    ["false", undefined, true],
  ];
  recordingWorld().run(() => {
    for (const [reply, data, isDone] of cases) {
      expect([ResultUtil.processResult(reply), ResultUtil.processBoolean(reply)]).toEqual([data, isDone]);
    }
    // The successful replies after the failure leave its message in place. It must be read in the
    // same world, because messages are kept by page context.
    expect(lastErrorMessage()).toBe("out of paper");
    expect(() => ResultUtil.processResult("<html>")).toThrow();
  });
  const { run, calls } = recordingWorld();
  // Falsy params such as 0 are sent as an empty record.
  run(() => BridgeUtil.invokeBridgeMethod("b", "m", 0));
  expect(calls[0].second).toEqual({ method: "m", value: {} });
});

test("a clone keeps its class and shares nothing", () => {
  const { run, taken } = recordingWorld();
  run(() => {
    Orv.page.add(new Orv.Label({ value: "a", attrAdapter: { b: { color: "#FF0000" } } }));
    Orv.page.render();
    const [label] = Orv.page.getChildren() as InstanceType<typeof Orv.Label>[];
    // The constructor doesn't run for a copy, so the copy keeps the label's model id and its
    // rendered mark. That is why copy.setValue below sends a message to the label's own native
    // widget, while the label's content still says "a".
    const copy = Orv.clone(label);
    copy.content.attrAdapter.b.color = "";
    expect(label.content.attrAdapter.b.color).toBe("#FF0000");
    taken();
    copy.setValue("c");
    expect(taken()).toMatchObject([{ first: label.modelId, second: { method: "setValue", value: "c" } }]);
    expect(label.content.value).toBe("a");
  });
  expect([5, null, ""].map(Orv.clone)).toEqual([5, null, ""]);
});

test("JSON that isn't there or isn't JSON harms nothing", () => {
  // The text "null" is valid JSON and gives null, whereas a missing value gives the empty text.
  expect(["", null, "abc", "123", "null"].map(util.stringToJson)).toEqual(["", "", "abc", 123, null]);
  expect([null, undefined, 0, "a"].map(util.jsonToString)).toEqual(["", "", "0", '"a"']);
  expect([{}, { length: 0 }, [], "a", null, { length: 2 }].map(util.isJson)).toEqual([
    true,
    true,
    false,
    false,
    false,
    false,
  ]);
});
