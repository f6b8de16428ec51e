/*
 * Starts whole phones with tiny pages and checks what the container does around them: when the
 * database is prepared, how the screen lies in its frame, and when the focus is outlined. The
 * spies sit on a shared prototype and on `window`, so they would reach later phones too if a test
 * didn't restore them at its end.
 */
import { expect, test, vi } from "vitest";
import { Orv } from "#framework";
import { startPhone } from "#tests/phone";
import { Databases } from "../storage/databases.ts";

/**
 * Gives back a function that builds the page, not the page itself. Without `open` a tap on the
 * button does nothing.
 */
const named = (name: string, open?: string) => () => {
  const button = new Orv.Button({ value: name, height: 40 });
  button.addEvent("onClick", () => open && Orv.page.goTo(open));
  Orv.page.add(button);
  Orv.page.render();
};

test("SQLite comes after the entry page of a new phone, but before the next page", async () => {
  let arrive = () => {};
  const arrival = new Promise<void>((done) => {
    arrive = done;
  });
  // Each call hands out the same pending promise, so the database counts as unprepared until
  // `arrive` runs.
  const prepare = vi.spyOn(Databases.prototype, "prepare").mockReturnValue(arrival);
  const pages = { "/entry.html": named("entry", "/next.html"), "/next.html": named("next") };
  const phone = await startPhone({ config: { entryPage: "/entry.html" }, pages });
  const findPage = (path: string) =>
    document.querySelector<HTMLElement>(`[data-path="${path}"]:not(.covered)`);
  phone.tapsElement(await phone.sees("entry"));
  // That a page stays away can't be waited for, so the tap gets 100 ms in which it could have
  // opened the next page too early.
  await new Promise((done) => setTimeout(done, 100));
  expect(findPage("/next.html")).toBeNull();
  arrive();
  await phone.isOn("/next.html");
  expect(findPage("/next.html")).not.toBeNull();
  prepare.mockRestore();
});

test("pages don't turn with a phone that is held across", async () => {
  const touch = vi.spyOn(window, "matchMedia").mockReturnValue({ matches: true } as MediaQueryList);
  const phone = await startPhone({ page: "/entry.html", pages: { "/entry.html": named("entry") } });
  const { root, screen } = phone.phone.frame;
  root.style.cssText = "width: 740px; height: 360px";
  // Client sizes leave transforms out, the bounding rectangle includes them. Laid out as 360 by
  // 740 but drawn as 740 by 360 means that the upright screen has been turned by a quarter.
  await vi.waitFor(() => expect([screen.clientWidth, screen.clientHeight]).toEqual([360, 740]));
  expect(screen.getBoundingClientRect()).toMatchObject({ width: 740, height: 360 });
  expect(phone.phone.frame.strip.checkVisibility()).toBe(false);
  // This is wider than high as well, yet it must not count as held across: the width is still that
  // of an upright phone, and only the height has shrunk.
  const aboveKeyboard = [360, 340];
  root.style.cssText = "width: 360px; height: 340px";
  await vi.waitFor(() => expect([screen.clientWidth, screen.clientHeight]).toEqual(aboveKeyboard));
  touch.mockRestore();
});

test("only who moves about with the keys sees where the focus is", async () => {
  const phone = await startPhone({ page: "/entry.html", pages: { "/entry.html": named("entry") } });
  const button = (await phone.sees("entry")).closest<HTMLElement>("[role=button], button")!;
  button.focus();
  const outline = () => getComputedStyle(button).outlineStyle;
  // Dispatched events have no default action, so Tab doesn't move the focus on: the button keeps
  // it, and only the outline changes between the two checks.
  button.dispatchEvent(new PointerEvent("pointerdown", { bubbles: true }));
  expect(outline()).toBe("none");
  button.dispatchEvent(new KeyboardEvent("keydown", { key: "Tab", bubbles: true }));
  expect(outline()).toBe("solid");
});
