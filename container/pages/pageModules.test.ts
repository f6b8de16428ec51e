/*
 * Checks that `PageModules` remembers the newest version of a page when an older one arrives late.
 */
import { expect, test } from "vitest";
import { PageModules } from "./pageModules.ts";

test("a page that was still on its way doesn't take the place of its newer version", async () => {
  const modules = new PageModules();
  const [former, newer] = [() => {}, () => {}];
  let arrive = () => {};
  const arrival = new Promise<void>((resolve) => {
    arrive = resolve;
  });
  modules.add("some.app", "/list.html", () => arrival.then(() => ({ default: former })));
  const loading = modules.load("some.app", "/list.html");
  // Replaces the entry while the first load still waits, so that load finds another entry on its
  // return and doesn't remember `former`.
  modules.add("some.app", "/list.html", async () => ({ default: newer }));
  arrive();
  await loading;
  expect(await modules.load("some.app", "/list.html")).toBe(newer);
});
