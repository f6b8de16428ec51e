import { afterEach, vi } from "vitest";

/**
 * What comes late on a busy machine is no fault: waiting ends as soon as there is an answer, so patience costs
 * time only where a test fails. Vitest itself gives up after one second.
 */
const PATIENCE = 10_000;
const { waitFor } = vi;
vi.waitFor = async (look, options = PATIENCE) => {
  const asked = new Error();
  return waitFor(look, options).catch((error) => {
    // It was thrown by a timer, whose stack doesn't lead back to the test.
    if (error instanceof Error) error.stack = `${error}\n${asked.stack?.replace(/^.*\n/, "")}`;
    throw error;
  });
};

let consoleError = vi.spyOn(console, "error");

afterEach(() => {
  const errors = consoleError.mock.calls.map((call) => call.map(String).join(" "));
  // What a test has replaced would fail the next ones: they share its browser page.
  vi.restoreAllMocks();
  consoleError = vi.spyOn(console, "error");
  if (errors.length === 0) return;
  const failure = new Error(`errors on the console:\n${errors.join("\n")}`);
  // The errors name their places themselves.
  failure.stack = undefined;
  throw failure;
});
