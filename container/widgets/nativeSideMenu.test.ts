/*
 * Runs a page with a side menu in a test phone and checks that its right drawer closes by a touch
 * beside it and by the back key, and where the focus is meanwhile.
 */
import { expect, test } from "vitest";
import { Orv } from "#framework";
import { startPhone } from "#tests/phone";

test("an open drawer has the focus until a touch beside it or the back key closes it", async () => {
  const build = () => {
    const menu = new Orv.SideMenu({ width: "100%", height: 300 });
    const open = new Orv.Button({ value: "open" });
    open.addEvent("onClick", () => menu.showRightDiv());
    menu.addMainDiv(open);
    menu.addRightDiv(new Orv.Label({ value: "drawer" }));
    Orv.page.add(menu);
    Orv.page.render();
  };
  // The menu page is entered from another one, so that a back key which wrongly left the page
  // would be noticed.
  const first = () => {
    Orv.page.addEvent("onLoad", () => Orv.page.goTo("/menu.html"));
    Orv.page.render();
  };
  const phone = await startPhone({
    page: "/first.html",
    pages: { "/first.html": first, "/menu.html": build },
  });
  await phone.misses("drawer");
  await phone.taps("open");
  await phone.sees("drawer");
  phone.screen.querySelector<HTMLElement>(".side-shade")!.click();
  await phone.misses("drawer");
  await phone.taps("open");
  const drawer = await phone.sees("drawer");
  expect(document.activeElement?.contains(drawer)).toBe(true);
  expect(phone.find("open")[0].closest("[inert]")).not.toBeNull();
  await phone.presses("back");
  await phone.misses("drawer");
  // Closing gives the focus back to the button that opened the drawer.
  expect(document.activeElement).toBe(phone.find("open")[0]);
  // The first back key was used up by the drawer; only the second leaves the page.
  await phone.isOn("/menu.html");
  await phone.presses("back");
  await phone.isOn("/first.html");
});
