/*
 * Checks that the browser's network events reach the phone's conditions, except for a client
 * served from this machine.
 */
import { expect, test, vi } from "vitest";
import { followBrowserNetwork } from "./browserNetwork.ts";
import { Conditions } from "./conditions.ts";

test.each([
  ["portal.example.com", false],
  ["localhost", true],
])("without a network, a client from %s is online: %s", (host, isOnline) => {
  const conditions = new Conditions();
  followBrowserNetwork(conditions, host);
  // The handler reads `navigator.onLine` and not the event's name, so both have to be staged.
  const browser = vi.spyOn(navigator, "onLine", "get").mockReturnValue(false);
  dispatchEvent(new Event("offline"));
  expect(conditions.get("isOnline")).toBe(isOnline);
  browser.mockRestore();
  dispatchEvent(new Event("online"));
  expect(conditions.get("isOnline")).toBe(true);
});
