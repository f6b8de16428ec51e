import type { Conditions } from "./conditions.ts";

const THIS_MACHINE = /^(localhost|127\.\d+\.\d+\.\d+|\[::1\])$/;

/**
 * A browser without a network is a phone without one, and pages then say so at once. What is served by this
 * very machine stays within reach, whatever the browser says.
 */
export function followBrowserNetwork(conditions: Conditions, host = location.hostname) {
  if (THIS_MACHINE.test(host)) return;
  const tell = () => conditions.set("isOnline", navigator.onLine);
  for (const change of ["online", "offline"]) addEventListener(change, tell);
  if (!navigator.onLine) tell();
}
