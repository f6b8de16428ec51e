import { afterEach, expect, vi } from "vitest";

/**
 * What comes late on a busy machine is no fault: waiting ends as soon as there is an answer, so patience costs
 * time only where a test fails. Vitest itself gives up after one second.
 */
const PATIENCE = 10_000;
const { waitFor } = vi;
vi.waitFor = (look, options = PATIENCE) => waitFor(look, options);

const consoleError = vi.spyOn(console, "error");

afterEach(() => {
  const errors = consoleError.mock.calls.map((call) => call.map(String).join(" "));
  consoleError.mockClear();
  expect(errors, "errors on the console").toEqual([]);
});
