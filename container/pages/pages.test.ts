/*
 * Drives a started phone by taps and key presses and reads off its screen how pages open, close,
 * replace one another and come back. `named` builds pages that show the parameters they hear, and
 * the shared `pages` table links three of them by buttons. Where a test needs other behaviour, it
 * puts its own page in place of one from the table or registers a module after the start.
 */
import { expect, test, vi } from "vitest";
import { alert, log, Orv, setTimeout } from "#framework";
import { startPhone } from "#tests/phone";

/** A page that says its name and what it was opened or returned to with. */
function named(name: string, act: Record<string, () => void> = {}) {
  // The builder reads `Orv.page` when it runs, not when `named` is called, so its widgets and
  // events go to the page being built.
  return () => {
    const { page } = Orv;
    page.add(new Orv.Label({ value: name }));
    const heard = new Orv.Label();
    page.add(heard);
    // The parameters are shown as JSON, so the text tells types apart: "done" appears with its
    // quotes, and a page opened without parameters reads `opened undefined`.
    page.addEvent("onLoad", (params) => heard.setValue(`opened ${JSON.stringify(params)}`));
    page.addEvent("onBack", (params) => heard.setValue(`back ${JSON.stringify(params)}`));
    for (const [words, handler] of Object.entries(act)) {
      const button = new Orv.Button({ value: words, height: 40 });
      button.addEvent("onClick", handler);
      page.add(button);
    }
    page.render();
  };
}

const pages = {
  "/a.html": named("A", {
    open: () => Orv.page.goTo("/b.html", { id: 1 }),
    replace: () => {
      // Both calls run in one tap: B takes the place of A, then C opens, so the stack is B, C.
      Orv.page.goTo("/b.html", null, false, true);
      Orv.page.goTo("/c.html");
    },
  }),
  "/b.html": named("B", {
    further: () => Orv.page.goTo("/c.html", "text"),
    back: () => Orv.page.goBack("done"),
  }),
  "/c.html": named("C", {
    "to A": () => Orv.page.goBack({ url: "/a.html", params: "far" }),
    nowhere: () => Orv.page.goBack({ url: "/none.html", params: "near" }),
    "without params": () => Orv.page.goBack("", "/a.html"),
  }),
};

test("pages open with parameters and return with results", async () => {
  const phone = await startPhone({ page: "/a.html", pages });
  await phone.sees("opened undefined");
  await phone.taps("open");
  await phone.sees('opened {"id":1}');
  await phone.misses("A");
  await phone.taps("back");
  await phone.sees('back "done"');
});

test.each([
  ["to A", "A", 'back "far"'],
  ["nowhere", "B", 'back "near"'],
  ["without params", "B", "back {}"],
])("going back %s", async (way, name, heard) => {
  const phone = await startPhone({ page: "/a.html", pages });
  // All three ways start from the stack A, B, C; "to A" then passes over B, while the other two
  // stop there.
  for (const words of ["open", "further", way]) await phone.taps(words);
  await phone.sees(name);
  await phone.sees(heard);
});

test("a replaced page is gone, and what it opened lies on top of its successor", async () => {
  const phone = await startPhone({ page: "/a.html", pages });
  await phone.taps("replace");
  await phone.sees("C");
  await phone.presses("back");
  await phone.sees("B");
  // A was replaced, so nothing lies below B: this press leads to the home screen, where the icon
  // starts the app again at its index page.
  await phone.presses("back");
  await phone.taps("澜启通");
  expect(phone.phone.stack.top?.path).toBe("/index.html");
});

test("a page that stays as the only one leaves nothing to go back to", async () => {
  const alone = () => Orv.page.goTo({ url: "/c.html", isDestroyAll: true });
  const phone = await startPhone({ page: "/a.html", pages: { ...pages, "/b.html": named("B", { alone }) } });
  for (const words of ["open", "alone"]) await phone.taps(words);
  await phone.sees("C");
  expect(phone.phone.stack.pages).toHaveLength(1);
});

test("a second tap opens no second page, and back the focus is where it was", async () => {
  const phone = await startPhone({ page: "/a.html", pages });
  const button = await phone.sees("open");
  phone.tapsElement(button);
  // Promise callbacks get a turn here, but no timers, so the second tap follows hard upon the
  // first.
  await Promise.resolve();
  phone.tapsElement(button);
  const back = await phone.sees("back");
  // `detail: 2` marks the second click of a double click. It lands on a button of the page that
  // has just come up and must not count, or B would close at once.
  back.dispatchEvent(new MouseEvent("click", { bubbles: true, detail: 2 }));
  await phone.settles();
  await phone.isOn("/b.html");
  await phone.taps("back");
  await phone.sees("A");
  // The very same element has the focus, so A was kept and not built anew.
  expect(document.activeElement).toBe(button);
  button.dispatchEvent(new MouseEvent("click", { bubbles: true, detail: 2 }));
  await phone.settles();
  await phone.isOn("/a.html");
});

test("a page that is returned to opens pages of its own app again", async () => {
  const start = () => {
    named("A", {
      open: () => {
        // The current app is now another one, and `/none.html` is looked for there. Unless the
        // return to A sets it back, `/b.html` would be looked for in the wrong app, too.
        Orv.setCurrentAppId("com.quillmere.microapp.oa");
        Orv.page.goTo("/none.html");
      },
    })();
    Orv.page.addEvent("onBack", () => Orv.page.goTo("/b.html"));
  };
  const phone = await startPhone({ page: "/a.html", pages: { ...pages, "/a.html": start } });
  await phone.taps("open");
  await phone.taps("返回");
  await phone.sees("B");
});

test("a page stays in sight until its successor is there", async () => {
  const leave = () => {
    Orv.page.goBack();
    Orv.page.goTo("/slow.html");
  };
  const phone = await startPhone({ page: "/a.html", pages: { ...pages, "/b.html": named("B", { leave }) } });
  let arrive = () => {};
  const arrived = new Promise<void>((resolve) => {
    arrive = resolve;
  });
  phone.phone.modules.add("com.quillmere.mobile.portal", "/slow.html", async () => {
    await arrived;
    return { default: named("slow") };
  });
  await phone.taps("open");
  phone.tapsElement(await phone.sees("leave"));
  // Plain `setTimeout` is the framework's here, which takes the delay first; the browser's own is
  // reached through `window`.
  await new Promise((done) => window.setTimeout(done, 20));
  // The slow page can't have come yet, so B must still be shown, although its handler has already
  // gone back.
  expect(phone.reads()).toContain("leave");
  arrive();
  await phone.sees("slow");
  await phone.misses("leave");
  await phone.presses("back");
  await phone.sees("A");
});

test("a wide page turns the phone, also one held upright, and the way back turns it again", async () => {
  const wide = () => Orv.page.goTo({ url: "/b.html", orientation: "horizontal" });
  const phone = await startPhone({ page: "/a.html", pages: { ...pages, "/a.html": named("A", { wide }) } });
  const size = () => [phone.screen.offsetWidth, phone.screen.offsetHeight];
  const upright = size();
  await phone.taps("wide");
  await phone.sees("B");
  expect(size()).toEqual([740, 360]);
  await phone.taps("further");
  await phone.sees("C");
  // C was opened without an orientation and stands upright, although the page that opened it is
  // wide.
  expect(size()).toEqual(upright);
  await phone.presses("back");
  await phone.taps("back");
  await phone.sees('back "done"');
  expect(size()).toEqual(upright);
});

test("included pages run in the page that asks for them", async () => {
  const phone = await startPhone({ page: "/a.html", pages });
  const add = (path: string, build: () => void, includes?: string[]) =>
    phone.phone.modules.add("com.quillmere.mobile.portal", path, async () => ({ default: build, includes }));
  const say = (value: string) => Orv.page.add(new Orv.Label({ value }));
  const shared = () => {
    say("shared");
    Orv.page.addEvent("onLoad", () => say("from the included page"));
  };
  const host = () => {
    Orv.page.addEvent("onLoad", () => say("from the page"));
    Orv.includeFile("/common/shared.html");
    Orv.page.render();
  };
  add("/common/shared.html", shared);
  // The host calls `includeFile` without waiting for it, so the shared page has to be named here
  // to be at hand when the host is built.
  add("/b.html", host, ["/common/shared.html"]);
  await phone.taps("open");
  await phone.sees("shared");
  await phone.sees("from the included page");
  // The included page adds its `onLoad` handler after the host's and takes its place, so the
  // host's text must not appear.
  expect(phone.find("from the page")).toEqual([]);
});

test("a page that nobody wrote yet says so and lets go", async () => {
  const open = () => Orv.page.goTo("/later.html");
  const phone = await startPhone({ page: "/a.html", pages: { "/a.html": named("A", { open }) } });
  await phone.taps("open");
  await phone.sees("敬请期待");
  await phone.taps("返回");
  await phone.sees("A");
});

test("a page that can't be fetched is no missing one: it offers another try", async () => {
  const phone = await startPhone({ page: "/a.html", pages });
  const console = vi.spyOn(globalThis.console, "error").mockImplementation(() => {});
  let tries = 0;
  phone.phone.modules.add("com.quillmere.mobile.portal", "/b.html", async () => {
    // The first fetch fails and later ones succeed; the tap on the retry text asks again, and the
    // page must still get its parameters `{"id":1}`.
    if (tries++ === 0) throw new TypeError("Failed to fetch");
    return { default: pages["/b.html"] };
  });
  await phone.taps("open");
  await phone.taps("页面加载失败，点击重试");
  await phone.sees('opened {"id":1}');
  await phone.misses("返回");
  console.mockClear();
});

test("an error in a handler is logged with its page, and the page lives on", async () => {
  const fail = () => {
    throw new Error("out of paper");
  };
  const buttons = named("A", { fail, open: () => Orv.page.goTo("/b.html") });
  const phone = await startPhone({ page: "/a.html", pages: { ...pages, "/a.html": buttons } });
  const console = vi.spyOn(globalThis.console, "error").mockImplementation(() => {});
  await phone.taps("fail");
  // A `.` stays within one line, so the page's path and the message must share it, while `[\s\S]*`
  // reaches on into the stack, down to this test file.
  expect(console.mock.calls.flat().join()).toMatch(/a\.html.*out of paper[\s\S]*pages\.test\.ts/);
  console.mockClear();
  await phone.taps("open");
  await phone.sees("B");
});

test("nothing below an alert of the phone can be tapped, and the back key closes it", async () => {
  const warn = () => alert("1001:failed");
  const buttons = named("A", { warn, open: () => Orv.page.goTo("/b.html") });
  const phone = await startPhone({ page: "/a.html", pages: { ...pages, "/a.html": buttons } });
  await phone.taps("warn");
  await phone.sees("1001:failed");
  // This tap must go nowhere. That A is still there after the back key shows both that nothing
  // opened and that the alert alone took the key.
  await phone.taps("open");
  await phone.presses("back");
  await phone.misses("1001:failed");
  await phone.isOn("/a.html");
  await phone.taps("open");
  await phone.sees("B");
});

test("timers end with their page", async () => {
  const ticking = () => {
    named("T", { away: () => Orv.page.goBack() })();
    const tick = () => {
      log("tick", "!");
      // Each tick arms the next, so the count would go on growing if the timers outlived their
      // page.
      setTimeout(5, tick);
    };
    tick();
  };
  const start = named("A", { open: () => Orv.page.goTo("/t.html") });
  const phone = await startPhone({ page: "/a.html", pages: { "/a.html": start, "/t.html": ticking } });
  const ticks = () => phone.phone.log.lines.filter(({ tag }) => tag === "tick").length;
  await phone.taps("open");
  await vi.waitFor(() => expect(ticks()).toBeGreaterThan(3));
  await phone.taps("away");
  const atEnd = ticks();
  // Time enough for about eight ticks of 5 ms.
  await new Promise((done) => window.setTimeout(done, 40));
  expect(ticks()).toBe(atEnd);
});

test("the app hears of the background and comes back as it was", async () => {
  const heard: string[] = [];
  const build = () => {
    named("A")();
    for (const name of ["onBackground", "onForceground"] as const)
      Orv.page.addEvent(name, () => heard.push(name));
  };
  const phone = await startPhone({ page: "/a.html", pages: { "/a.html": build } });
  await phone.presses("home");
  await phone.misses("A");
  await phone.taps("澜启通");
  await phone.sees("A");
  expect(heard).toEqual(["onBackground", "onForceground"]);
});

test("the app starts once, however often its icon is tapped", async () => {
  const phone = await startPhone({ page: "/a.html", pages });
  phone.phone.modules.add("com.quillmere.mobile.portal", "/index.html", async () => ({
    default: named("I"),
  }));
  await phone.presses("back");
  const icon = await phone.sees("澜启通");
  // Two clicks straight after one another, with no wait for the page to load in between.
  icon.click();
  icon.click();
  await phone.sees("I");
  await phone.settles();
  expect(phone.phone.stack.pages).toHaveLength(1);
});
