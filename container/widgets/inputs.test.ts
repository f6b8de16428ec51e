/*
 * Checks the widgets that take input, and pictures, as a user meets them on a started phone.
 * `show` puts the widgets on a page and gathers their events in one list; the tests then type,
 * tap, press keys or drag, and compare that list with the widgets' getters. Events and drawing may
 * lag behind an action, so many checks first let the phone settle or poll until the state is
 * reached.
 */
import { expect, test, vi } from "vitest";
import { Orv } from "#framework";
import { drag } from "#tests/drag";
import { type Person, startPhone } from "#tests/phone";
import { FileStore } from "../storage/fileStore.ts";

type Widget = InstanceType<typeof Orv.Component>;

/** A page with these widgets, and what they told it. */
async function show<T extends Widget[]>(make: () => T, ...events: string[]) {
  const heard: unknown[][] = [];
  let widgets!: T;
  const build = () => {
    widgets = make();
    for (const widget of widgets) {
      Orv.page.add(widget);
      // All widgets share the list, and an entry holds the event's name and values but not its
      // sender.
      for (const event of events) widget.addEvent(event, (...values) => heard.push([event, ...values]));
    }
    Orv.page.render();
  };
  const phone = await startPhone({ page: "/t.html", pages: { "/t.html": build } });
  return { phone, widgets, heard };
}

/**
 * Returns false when a handler has cancelled the key, which works only because the event is
 * cancelable.
 */
const pressKey = (element: Element, key: string, more: KeyboardEventInit = {}) =>
  element.dispatchEvent(new KeyboardEvent("keydown", { key, bubbles: true, cancelable: true, ...more }));

test("an input tells changes by hand and by code, and its return key", async () => {
  const { phone, widgets, heard } = await show(
    () => [new Orv.Text({ emptyText: "搜索", returnType: "search" })],
    "onChange",
    "onKeyDown",
  );
  await phone.types("搜索", "公文");
  expect(widgets[0].getValue()).toBe("公文");
  const field = await phone.sees("公文");
  // While an input method is composing, Enter belongs to it and must not be told; only the second
  // press counts.
  pressKey(field, "Enter", { isComposing: true });
  pressKey(field, "Enter");
  await phone.settles();
  widgets[0].setValue("");
  // Setting the value it already has is no change, so the list gets one entry for both calls.
  widgets[0].setValue("");
  await phone.settles();
  expect(heard).toEqual([
    ["onChange", "", "公文"],
    ["onKeyDown", "return"],
    ["onChange", "公文", ""],
  ]);
});

test("the return key leads to the next field that can be typed into, and at last presses the main button", async () => {
  const { phone, heard } = await show(
    () => [
      new Orv.Text({ emptyText: "账号" }),
      new Orv.Text({ value: "固定", readonly: "true" }),
      new Orv.Text({ value: "隐藏", display: "none" }),
      new Orv.Text({ emptyText: "验证码", isCode: true }),
      new Orv.Button({ value: "取消" }),
      new Orv.Button({ value: "登录", isMain: true }),
    ],
    "onClick",
  );
  // The hint is read after focusing. The read-only and the hidden field don't count as next ones,
  // so the first field says "next" and leads to the code field, which says "done".
  const hints = ["账号", "验证码"].map((words) => {
    const field = phone.find(words)[0];
    field.focus();
    return field.enterKeyHint;
  });
  expect(hints).toEqual(["next", "done"]);
  const isLeftToBrowser = pressKey(phone.find("账号")[0], "Enter");
  // The browser would write it into the next field.
  expect(isLeftToBrowser).toBe(false);
  expect(document.activeElement).toBe(phone.find("验证码")[0]);
  expect(heard).toEqual([]);
  pressKey(phone.find("验证码")[0], "Enter");
  await phone.settles();
  // One click for two buttons: only one of them is pressed, and the field gives up the focus.
  expect(heard).toHaveLength(1);
  expect(document.activeElement).toBe(document.body);
});

test("a number input takes digits only, a read-only one still hears taps", async () => {
  const { phone, widgets, heard } = await show(
    () => [
      new Orv.Text({ emptyText: "手机号", inputType: "number" }),
      new Orv.Text({ value: "固定", readonly: "true" }),
    ],
    "onClick",
  );
  await phone.types("手机号", "138 0a1");
  expect(widgets[0].getValue()).toBe("13801");
  await phone.taps("固定");
  expect(heard).toEqual([["onClick"]]);
  // The field is read-only rather than disabled, because browsers don't pass clicks on a disabled
  // input to its handlers.
  expect(((await phone.sees("固定")) as HTMLInputElement).readOnly).toBe(true);
});

test("a drop-down list shows its first entry when it has none of the value", async () => {
  const items = ["甲", "乙", "丙"].map((text, index) => ({ text, value: `${index}` }));
  const { phone, widgets, heard } = await show(() => [new Orv.Select({ items, value: "9" })], "onChange");
  const [select] = widgets;
  // No item has the value "9", so the first entry's "0" takes its place. That isn't told as a
  // change: the only event later goes from "0" to "2".
  expect(select.getValue()).toBe("0");
  await phone.taps("甲");
  await phone.taps("丙");
  expect([select.getValue(), heard]).toEqual(["2", [["onChange", "0", "2"]]]);
  await phone.misses("乙");
  await phone.taps("丙");
  await phone.sees("乙");
  // Going back closes the open list without choosing, and the focus returns to the element that
  // shows the choice.
  await phone.presses("back");
  await phone.misses("乙");
  expect(document.activeElement?.textContent).toBe("丙");
  // Value "2" goes with the third item, so the list falls back to "0" silently: the count of
  // events stays at 1. Being disabled, it doesn't open on the tap either.
  select.setItems(items.slice(0, 2));
  select.setDisabled(true);
  await phone.taps("甲");
  expect([select.getValue(), heard.length]).toEqual(["0", 1]);
  await phone.misses("乙");
});

test("a switch tells only the user's own moves", async () => {
  const { phone, widgets, heard } = await show(
    () => [new Orv.SwitchButton({ description: "免打扰", switchStatus: "false" })],
    "onChange",
  );
  // Code turns the switch on without an event, so the tap that follows goes from "true" to
  // "false". The event carries texts even though a boolean was set.
  widgets[0].setSwitchStatus(true);
  await phone.taps("免打扰");
  expect(heard).toEqual([["onChange", "true", "false"]]);
  expect((await phone.sees("免打扰")).ariaChecked).toBe("false");
});

test("a pattern takes the points that its lines pass over", async () => {
  const { phone, widgets, heard } = await show(
    () => [new Orv.GesturePassword({ width: 300, height: 360 })],
    "onFinished",
  );
  const pad = phone.screen.querySelector(".gesture-pad")!;
  // Points are numbered 0 to 8, row by row. The strokes run along the top row (0, 1, 2), down the
  // right side (5, 8) and to the middle (4); 1 and 5 are merely passed over.
  drag(pad, [1 / 6, 0.22], [5 / 6, 0.22], [5 / 6, 0.78], [0.5, 0.5]);
  await phone.settles();
  expect([widgets[0].getPassword(), heard.length]).toEqual(["012584", 1]);
  // A touch that meets no point still finishes, and leaves an empty password instead of the former
  // one.
  drag(pad, [0.33, 0.02]);
  await phone.settles();
  expect([widgets[0].getPassword(), heard.length]).toEqual(["", 2]);
});

test("a signature becomes a picture on the phone", async () => {
  const { phone, widgets } = await show(() => [new Orv.Signature({ width: 200, height: 100 })]);
  drag(phone.screen.querySelector("canvas")!, [0.1, 0.5], [0.9, 0.5]);
  widgets[0].saveImg();
  const file = phone.phone.part(FileStore).toFile("sd://sign.jpg")!;
  const picture = await createImageBitmap(file);
  const canvas = new OffscreenCanvas(picture.width, picture.height).getContext("2d")!;
  canvas.drawImage(picture, 0, 0);
  // Places are fractions of the picture, whose size in pixels needn't match the widget's units.
  // The limits leave room for JPEG losses: the stroke must be dark and the ground above it light.
  const redAt = (x: number, y: number) =>
    canvas.getImageData(picture.width * x, picture.height * y, 1, 1).data[0];
  expect(redAt(0.5, 0.5)).toBeLessThan(60);
  expect(redAt(0.5, 0.2)).toBeGreaterThan(200);
});

/**
 * An inline picture needs no server; encoding keeps its markup from breaking the address.
 */
const square = (pixels: number) =>
  `data:image/svg+xml,${encodeURIComponent(`<svg xmlns="http://www.w3.org/2000/svg" width="${pixels}" height="${pixels}"/>`)}`;

test("pictures take their own size, and one that is missing leaves its place empty", async () => {
  const missing = "data:image/png,none";
  const { widgets } = await show(() => [
    new Orv.Image({ src: square(90) }),
    new Orv.Image({ src: missing, width: 40, height: 20 }),
    new Orv.Image({ src: missing, loadErrorImg: square(60) }),
    new Orv.Image({ src: square(30), preLoadImg: square(60) }),
  ]);
  // Three picture pixels make one unit, so 90 becomes 30. A missing picture keeps the size it was
  // given, or takes that of the error picture, 60 to 20. The last one must end at 10, its own
  // size, not at the 20 of the picture shown while loading.
  const sizes = () => widgets.map((picture) => [picture.getWidth(), picture.getHeight()]);
  await vi.waitFor(() =>
    expect(sizes()).toEqual([
      [30, 30],
      [40, 20],
      [20, 20],
      [10, 10],
    ]),
  );
  expect(widgets[1].getSrc()).toBe(missing);
});
test("a picture that there was no network for comes when there is one again", async () => {
  // The browser stops counting when its list is full.
  performance.clearResourceTimings();
  // A random address has no earlier requests that could be counted.
  const address = `${location.origin}/none/${Math.random()}.png`;
  const { phone } = await show(() => [new Orv.Image({ src: address, width: 40, height: 20 })]);
  const countTries = () => performance.getEntriesByName(address).length;
  await vi.waitFor(() => {
    // Each poll drops the network and brings it back, until the browser has recorded a second
    // request for the address.
    for (const isOnline of [false, true]) phone.phone.conditions.set("isOnline", isOnline);
    expect(countTries()).toBeGreaterThan(1);
  });
});

async function turn(phone: Person, unit: string, key: string, times: number) {
  const wheel = await phone.sees(unit);
  for (let time = 0; time < times; time++) pressKey(wheel, key);
  await phone.settles();
}

test("a date is chosen with wheels; giving up leaves it as it was", async () => {
  const { phone, widgets, heard } = await show(
    () => [new Orv.DateInput({ value: "2027-01-31" })],
    "onChange",
  );
  await phone.taps("2027-01-31");
  await phone.sees("请选择日期");
  await turn(phone, "月", "ArrowDown", 1);
  // February 2027 has no 31st, so the day is cut to 28.
  await phone.sees("2027-02-28");
  await phone.presses("back");
  await phone.misses("确 认");
  expect(widgets[0].getValue()).toBe("2027-01-31");
  await phone.taps("2027-01-31");
  await turn(phone, "年", "ArrowUp", 2);
  // The day is already on its last entry, so three steps down leave it at 31 instead of starting
  // over. Two years up give 2025, and both wheels together make one change.
  await turn(phone, "日", "ArrowDown", 3);
  await phone.taps("确 认");
  await phone.misses("确 认");
  expect([widgets[0].getValue(), heard]).toEqual(["2025-01-31", [["onChange", "2027-01-31", "2025-01-31"]]]);
});

test("a wheel that is scrolled tells the entry where it rests", async () => {
  const chosen: string[] = [];
  const { phone } = await show(() => {
    const dialog = new Orv.DateDialog({ dateMode: "time", value: "08:30" });
    dialog.addEvent("onOkClick", (value) => chosen.push(value));
    const button = new Orv.Button({ value: "选择" });
    button.addEvent("onClick", () => dialog.show());
    return [button];
  });
  await phone.taps("选择");
  const wheel = await phone.sees("时");
  // The wheel must first have scrolled to 08, or the step below would be counted from the top. 40
  // pixels are one entry, so it comes to rest on 09 while the minutes stay at 30.
  await vi.waitFor(() => expect(wheel.scrollTop).toBeGreaterThan(0));
  wheel.scrollTop += 40;
  await vi.waitFor(() => expect(wheel.ariaValueText).toBe("09时"));
  await phone.taps("确 认");
  expect(chosen).toEqual(["09:30"]);
});

test("a date field opens its picker unless it's read-only", async () => {
  const { phone, widgets } = await show(() => [
    new Orv.Date({ value: "2027-03-01" }),
    new Orv.Date({ value: "2027-04-01", readonly: "true" }),
  ]);
  await phone.taps("2027-04-01");
  await phone.misses("请选择日期");
  const field = await phone.sees("2027-03-01");
  // The element right after the field must open the picker, too.
  phone.tapsElement(field.nextElementSibling!);
  await phone.sees("请选择日期");
  // The 1st is the first entry, so this step does nothing and the next one leads to the 2nd. If
  // the wheel went round, the two would cancel out.
  await turn(phone, "日", "ArrowUp", 1);
  await turn(phone, "日", "ArrowDown", 1);
  await phone.taps("确 认");
  expect(widgets[0].getValue()).toBe("2027-03-02");
});

test("the keyboard doesn't cover the input", async () => {
  const { phone } = await show(() => [new Orv.Panel({ height: 500 }), new Orv.Text({ emptyText: "末尾" })]);
  const field = await phone.sees("末尾");
  field.focus();
  // Shrinking the phone to 400 pixels stands for the keyboard. The panel of 500 units pushes the
  // field below that, so it has to be scrolled into view; the extra pixel allows for rounding.
  phone.phone.frame.root.style.height = "400px";
  await vi.waitFor(() => {
    const { bottom } = field.getBoundingClientRect();
    expect(bottom).toBeLessThanOrEqual(phone.screen.getBoundingClientRect().bottom + 1);
  });
});
