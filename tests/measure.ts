import { onTestFinished } from "vitest";
import { cdp } from "vitest/browser";

/** Runs two ways of doing the same in turn and prints how much longer the first takes, as a ratio of medians. */
export async function compare(name: string, limit: number, first: Work, second: Work, rounds = 25) {
  const times: [number[], number[]] = [[], []];
  for (let round = 0; round < rounds + 3; round++) {
    for (const [index, work] of [first, second].entries()) {
      const time = await work();
      if (round >= 3) times[index].push(time);
    }
  }
  const [one, other] = times.map(median);
  const ratio = one / other;
  console.log(
    `${name}: ${ratio.toFixed(2)} (${one.toFixed(1)} ms against ${other.toFixed(1)} ms; at most ${limit}) ${ratio <= limit ? "✓" : "✗"}`,
  );
  return ratio;
}

/** Does its work and answers how long that took, in milliseconds. */
type Work = () => Promise<number> | number;

export const median = (values: number[]) => values.toSorted((a, b) => a - b)[Math.floor(values.length / 2)];

export function timed(work: () => void) {
  const start = performance.now();
  work();
  return performance.now() - start;
}

/** Lets the processor do only a quarter of its work, as a phone's would, until the test ends. */
export async function slowProcessorDown() {
  const set = (rate: number) => cdp().send("Emulation.setCPUThrottlingRate", { rate });
  await set(4);
  onTestFinished(() => void set(1));
}

/** How long it takes from an action until its result is drawn, in milliseconds. */
export async function timeUntil(isThere: () => boolean, act: () => unknown) {
  const start = performance.now();
  await act();
  do await new Promise((done) => requestAnimationFrame(() => setTimeout(done)));
  while (!isThere());
  return performance.now() - start;
}

/** Prints the median of some times with the limit that it must keep. */
export function report(name: string, limit: number, times: number[]) {
  const middle = median(times);
  const span = `${Math.min(...times).toFixed(0)} to ${Math.max(...times).toFixed(0)}`;
  console.log(`${name}: ${middle.toFixed(0)} ms (${span}; at most ${limit}) ${middle <= limit ? "✓" : "✗"}`);
}
