/*
 * Checks whose name the watermark shows, that touches go through it, and which stored right lifts
 * the ban on screenshots. Each test stores user records or `wmssAuth` first, since `addWatermark`
 * and `screenShotControl` read them when they run.
 */
import { expect, test, vi } from "vitest";
import { Orv } from "#framework";
import { openLibraryPage } from "#tests/libraryPage";
import { screenShotControl } from "./screenRights.ts";

const userinfo = JSON.stringify({ userID: "1", userName: "oa01", userNm: "张伟" });
/**
 * `onlyUam` is text: `readShownUser` compares it with "1", and "0" leads on to the OA user.
 */
const unified = (onlyUam: string) => JSON.stringify({ userID: "2", userName: "uam01", onlyUam });

test.each([
  ["an OA user's display name", { userinfo, currentLoginType: "OA" }, "张伟"],
  ["a unified account alone", { userinfo, uamuserinfo: unified("1"), currentLoginType: "UAM" }, "uam01"],
  [
    "a unified account with an OA account",
    { userinfo, uamuserinfo: unified("0"), currentLoginType: "UAM" },
    "张伟",
  ],
  ["nobody who is exempt", { userinfo, currentLoginType: "OA", wmssAuth: { wm: true } }, undefined],
  ["nobody when nobody is signed in", {}, undefined],
])("the watermark shows %s", async (_name, stored, name) => {
  const { person } = await openLibraryPage({ stored, parts: { hasWatermark: true } });
  if (name) await person.sees(name);
  // Looks for all three names, so a label with the wrong one fails the test too.
  const shown = person.find(/^(张伟|oa01|uam01)$/);
  // Six rows by two columns give 12 labels; without a name the expected list is empty.
  expect(shown.map((label) => label.textContent)).toEqual(Array(name ? 12 : 0).fill(name));
});

test("the page below the watermark can be touched", async () => {
  const press = vi.fn();
  const { person, run } = await openLibraryPage({ stored: { userinfo }, parts: { hasWatermark: true } });
  run(() => {
    const all = new Orv.Panel({ width: "100%", height: "-1" });
    all.addEvent("onClick", press);
    Orv.page.add(all);
  });
  // Taps the label itself; the press has to reach the panel.
  person.tapsElement(person.find("张伟")[0]);
  await person.settles();
  expect(press).toHaveBeenCalledTimes(1);
});

// `ss` returns before any call, hence undefined; `wm` alone only spares the watermark.
test.each([
  [{ ss: true }, undefined],
  [{ wm: true }, true],
])("with the rights %j screenshots are forbidden: %s", async (wmssAuth, isForbidden) => {
  const { run } = await openLibraryPage({ stored: { wmssAuth } });
  const forbid = vi.fn();
  run(() => {
    Orv.page.setForbitScreenShot = forbid;
    screenShotControl();
  });
  expect(forbid.mock.lastCall?.[0]).toBe(isForbidden);
});
