import { onTestFinished, vi } from "vitest";

/** Lets the phone's time run so many times as fast until the test ends; `skip` leaves some of it out. */
export function runClockFast(times: number) {
  const { setTimeout: wait, setInterval: repeat } = window;
  const { timeout } = AbortSignal;
  const { now } = Date;
  const start = now();
  const state = { skipped: 0 };
  const spies = [
    vi
      .spyOn(window, "setTimeout")
      .mockImplementation(((work: () => void, delay = 0) => wait(work, delay / times)) as typeof wait),
    vi
      .spyOn(window, "setInterval")
      .mockImplementation(((work: () => void, delay = 0) => repeat(work, delay / times)) as typeof repeat),
    vi.spyOn(AbortSignal, "timeout").mockImplementation((delay) => timeout.call(AbortSignal, delay / times)),
    vi.spyOn(Date, "now").mockImplementation(() => start + (now() - start) * times + state.skipped),
  ];
  onTestFinished(() => {
    for (const spy of spies) spy.mockRestore();
  });
  return {
    skip: (milliseconds: number) => {
      state.skipped += milliseconds;
    },
  };
}
