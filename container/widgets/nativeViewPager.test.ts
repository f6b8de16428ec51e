/*
 * Tests the slide page in a test phone, with sub-pages as slides and with plain widgets as slides.
 * Pages write what happens to them in the log under the tag "told", and the tests compare those
 * lines in order, which shows both what was loaded and what was not. The helpers build the pages:
 * one for a tab, one for the host with its three buttons, and one that starts the phone with them
 * all.
 */
import { expect, test } from "vitest";
import { log, Orv } from "#framework";
import { startPhone } from "#tests/phone";
import type { SlidePageSettings } from "../../framework/widgets/slidePage.ts";

type Pager = InstanceType<typeof Orv.SlidePage>;

/** A page that says its name, and in the log when it is loaded and with what. */
const tab = (name: string) => () => {
  const { page } = Orv;
  page.setId(name);
  const label = new Orv.Label({ value: name });
  page.add(label);
  page.addEvent("onLoad", (...values) => {
    // The number of values shows whether the tab was given parameters.
    log("told", `${name} ${values.length}`);
    label.setValue(`${name} loaded`);
  });
  const button = new Orv.Button({ value: `${name} further` });
  button.addEvent("onClick", () => Orv.page.goTo("/further.html"));
  page.add(button);
  page.render();
};

/** A host of three tabs, with buttons that select them. */
function host(settings: SlidePageSettings, make?: (pager: Pager) => void) {
  return () => {
    const { page } = Orv;
    const pager = new Orv.SlidePage(settings);
    // Without a function of its own, a test gets the three sub-pages A, B and C.
    if (make) make(pager);
    else for (const name of "ABC") pager.addUrl(`/${name}.html`);
    pager.addEvent("onChange", (former, next) => log("told", `${former} to ${next}`));
    page.addEvent("onLoad", () => log("told", "host"));
    for (const index of [0, 1, 2]) {
      const button = new Orv.Button({ value: `tab ${index}`, height: 40 });
      button.addEvent("onClick", () => pager.setSelectedIndex(index));
      page.add(button);
    }
    page.add(pager);
    page.render();
  };
}

async function start(build: () => void) {
  const pages = { "/t.html": build, "/further.html": tab("F") };
  for (const name of "ABC") Object.assign(pages, { [`/${name}.html`]: tab(name) });
  const phone = await startPhone({ page: "/t.html", pages, params: { id: 1 } });
  // Reads the log afresh at each call, so it can be polled.
  const told = () => phone.phone.log.lines.filter(({ tag }) => tag === "told").map(({ text }) => text);
  return { phone, told };
}

test("sub-pages load when first selected, in their host's world, and stay", async () => {
  const { phone, told } = await start(host({ enableScroll: "false", tipVisible: "false" }));
  await phone.sees("A loaded");
  // The host loads before its first tab. The phone's parameters don't reach the tab, which is told
  // 0 values, and B and C haven't loaded yet.
  expect(told()).toEqual(["host", "A 0"]);
  await phone.taps("tab 2");
  await phone.sees("C loaded");
  await phone.misses("A loaded");
  // The slide that was left stays in the document but is inert.
  expect(phone.screen.querySelector("[inert]")?.textContent).toContain("A");
  await phone.taps("tab 0");
  await phone.sees("A loaded");
  // Coming back to the first tab adds the change only; a second "A 0" would mean that it was
  // loaded again.
  expect(told()).toEqual(["host", "A 0", "0 to 2", "C 0", "2 to 0"]);
  await phone.taps("A further");
  await phone.isOn("/further.html");
  await phone.presses("back");
  // Back from the further page leads to the host, as a tab is no page of its own in the history.
  await phone.isOn("/t.html");
});

const colours = (pager: Pager) => {
  for (const value of ["red", "green", "blue"]) {
    const slide = new Orv.Panel({ width: "100%", height: "100%" });
    slide.add(new Orv.Label({ value }));
    pager.add(slide);
  }
};

// To the left goes forward. 40 pixels are too few to turn, the first slide has none before it
// unless the slides loop, and with scrolling off a swipe does nothing.
test.each([
  { settings: {}, way: -200, sees: "green" },
  { settings: {}, way: -40, sees: "red" },
  { settings: {}, way: 200, sees: "red" },
  { settings: { enableLoop: "true" as const }, way: 200, sees: "blue" },
  { settings: { enableScroll: "false" as const }, way: -200, sees: "red" },
])("a swipe by $way with $settings shows $sees", async ({ settings, way, sees }) => {
  const { phone, told } = await start(host(settings, colours));
  const target = await phone.sees("red");
  for (const [type, x] of [
    ["pointerdown", 0],
    ["pointermove", way / 2],
    ["pointermove", way],
    ["pointerup", way],
  ] as const) {
    // For a way of -200 the pointer goes from 200 over 100 to 0 and is lifted there. The events
    // bubble, because they are sent to the label inside the slide.
    const place = { clientX: 200 + x, clientY: 300, isPrimary: true, pointerId: 7, bubbles: true };
    target.dispatchEvent(new PointerEvent(type, place));
    // Real time passes between the events, so the swipe isn't over in a single instant.
    await new Promise((done) => setTimeout(done, 60));
  }
  await phone.sees(sees);
  const index = ["red", "green", "blue"].indexOf(sees);
  // Index 0 means that the first slide stayed, and then no change may be told.
  await expect.poll(told).toEqual(index ? ["host", `0 to ${index}`] : ["host"]);
  // Polled until the neighbouring slide is out of sight and just one name is found.
  await expect.poll(() => ["red", "green", "blue"].filter((name) => phone.find(name).length)).toEqual([sees]);
});

test("a slide keeps its scroll place while another is shown", async () => {
  const long = (pager: Pager) => {
    const list = new Orv.Panel({ layout: "VBox", width: "100%", height: "100%", overflow: "y" });
    // 60 rows of 40 pixels make 2400, enough to scroll by 700.
    for (let row = 0; row < 60; row += 1) list.add(new Orv.Label({ value: `row ${row}`, height: 40 }));
    pager.add(list);
    pager.add(new Orv.Label({ value: "other" }));
  };
  const { phone } = await start(host({}, long));
  const list = phone.find("row 0")[0].parentElement!;
  list.scrollTop = 700;
  await phone.taps("tab 1");
  await phone.sees("other");
  await phone.taps("tab 0");
  // A list taken out of the document and put back would stand at 0 again.
  expect(list.scrollTop).toBe(700);
});

test("an address without a page says so in its slide only", async () => {
  const { phone } = await start(host({}, (pager) => pager.addUrl("/none.html")));
  // The text stands in for the page that can't be found, while the host's buttons remain.
  await phone.sees("敬请期待");
  await phone.sees("tab 1");
});
