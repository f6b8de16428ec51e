import { afterEach, expect, vi } from "vitest";

const consoleError = vi.spyOn(console, "error");

afterEach(() => {
  const errors = consoleError.mock.calls.map((call) => call.map(String).join(" "));
  consoleError.mockClear();
  expect(errors, "errors on the console").toEqual([]);
});
