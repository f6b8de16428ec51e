/*
 * Tests the calendar, the camera, the plug-in web view and the drawing widget in two ways. With
 * `recordingWorld` the widgets run alone and the calls they send are compared. With `startPhone` a
 * `build` function makes a page, which is then tapped and read by its visible texts.
 */
import { expect, test } from "vitest";
import { LocalPages } from "#container/web/localPages";
import { Orv } from "#framework";
import { Calendar } from "#plugins/calendar/calendar";
import { recordingWorld } from "#tests/bridge";
import { drag } from "#tests/drag";
import { startPhone } from "#tests/phone";

test("a calendar has 42 cells of its own and tells dates from cells", () => {
  const world = recordingWorld();
  world.run(() => {
    const calendar = new Calendar({ items: [{ text: "x" }] });
    // The items passed in are dropped in favour of 42 empty cells, six rows of seven days.
    expect(calendar.content.items).toEqual(Array(42).fill({}));
    calendar.goTo(2021, 3);
    expect(calendar.getItem(1)).toBeUndefined();
    // Before `setRender` a call only changes the widget; the same `goTo` afterwards is sent.
    expect(world.taken()).toEqual([]);
    calendar.setRender();
    calendar.goTo(2021, 3);
    // Only the full date counts as a date; the number 12, the text "12" and the empty text are all
    // taken for cells.
    for (const date of ["2021-03-05", 12, "12", ""]) calendar.updateItem(date, {});
    const [went, ...updates] = world.taken().map(({ second }) => second);
    expect(went).toEqual({ method: "goToYearAndMonth", value: { year: 2021, month: 3 } });
    expect(updates.map(({ value }) => value.isDate)).toEqual([true, false, false, false]);
  });
});

test("a camera is always told, a plug-in web view takes texts only", () => {
  const world = recordingWorld();
  world.run(() => {
    const camera = new Orv.Camera();
    camera.takePicture();
    camera.zoomIn();
    // Zero is replaced by 1, the same step that `zoomIn` takes without an argument.
    camera.zoomOut(0);
    camera.close();
    expect(world.taken().map(({ second }) => [second.method, second.value])).toEqual([
      ["takePicture", ""],
      ["zoomIn", 1],
      ["zoomOut", 1],
      ["close", ""],
    ]);
    const web = new Orv.PluginWebView();
    web.execute("show('1')");
    expect(web.content.url).toBe("show('1')");
    // The cast gets undefined past the type check. The failed call must leave the former address
    // in place.
    expect(() => web.setUrl(undefined as unknown as string)).toThrow(TypeError);
    expect(web.content.url).toBe("show('1')");
    expect(world.taken()).toEqual([]);
  });
});

test("a calendar turns its months and keeps the records of its days", async () => {
  const build = () => {
    const calendar = new Calendar({ width: "100%" });
    const heard = new Orv.Label();
    calendar.addEvent("onItemClick", (cell, date, { text }) => heard.setValue(`${cell} ${date} ${text}`));
    Orv.page.add(calendar);
    Orv.page.add(heard);
    Orv.page.addEvent("onLoad", () => {
      calendar.goTo(2021, 3);
      calendar.refreshData(2021, 3, [{ text: "first" }]);
      calendar.updateItem("2021-03-05", { text: "duty" });
      // 1 March 2021 was a Monday and fills cell 0, so 5 March is cell 4. The click below must
      // report the same pair.
      expect(JSON.parse(calendar.getItem(4)!)).toEqual({ text: "duty", date: "2021-03-05" });
    });
    Orv.page.render();
  };
  const phone = await startPhone({ page: "/t.html", pages: { "/t.html": build } });
  await phone.taps("duty");
  await phone.sees("4 2021-03-05 duty");
  await phone.sees("first");
  await phone.taps("下个月");
  await phone.sees("2021年4月");
  await phone.misses("duty");
});

test("lines on a picture are saved with it", async () => {
  const build = () => {
    const drawing = new Orv.NativeImageGraffiti({
      width: 100,
      height: 80,
      lineColor: "#0000ff",
      lineWidth: 20,
    });
    const saved = new Orv.Image({ width: 100, height: 80 });
    const button = new Orv.Button({ value: "save" });
    button.addEvent("onClick", () => saved.setSrc(drawing.save()));
    for (const widget of [drawing, button, saved]) Orv.page.add(widget);
    Orv.page.render();
  };
  const phone = await startPhone({ page: "/t.html", pages: { "/t.html": build } });
  const sheet = phone.screen.querySelector(".graffiti canvas")!;
  drag(sheet, [0.2, 0.5], [0.8, 0.5]);
  await phone.taps("save");
  // Leaves out the image inside the drawing widget, so that the saved copy is the one examined.
  const picture = phone.screen.querySelector<HTMLImageElement>(".page img:not(.graffiti img)")!;
  // Without this wait the natural size could still be 0 and nothing would be drawn.
  await picture.decode();
  const canvas = new OffscreenCanvas(picture.naturalWidth, picture.naturalHeight);
  const pen = canvas.getContext("2d")!;
  pen.drawImage(picture, 0, 0);
  // A pixel is four bytes: red, green, blue, alpha. The loose limits leave room for scaling and
  // smoothing.
  const [red, , blue] = pen.getImageData(canvas.width / 2, canvas.height / 2, 1, 1).data;
  expect(red).toBeLessThan(60);
  expect(blue).toBeGreaterThan(200);
});

test("a web page reaches the phone's plug-ins, and the names that its host answers", async () => {
  const build = () => {
    const web = new Orv.PluginWebView({ width: "100%", height: 100, url: "local://ask.htm" });
    Orv.page.add(web);
    Orv.page.render();
  };
  const phone = await startPhone({ pages: { "/t.html": build } });
  // The page asks for the state and names `online` as the function to be called with it; that
  // function then shows a toast, so the text proves both directions.
  const page = `<script>
    function online(isOnline) { Orv.execute('toast("online ' + isOnline + '")'); }
    Orv.execute('isOnline("online")');
  </script>`;
  // The local page has to be registered before the app opens, since the web view asks for it as
  // soon as it's shown.
  phone.phone.part(LocalPages).add(phone.phone.apps.entryAppId, "local://ask.htm", async () => page);
  phone.phone.stack.open(phone.phone.apps.entryAppId, { url: "/t.html" });
  await phone.sees("online true", 10_000);
});
