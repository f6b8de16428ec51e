import { expect, onTestFinished } from "vitest";
import { cdp } from "vitest/browser";
import type { Person } from "./phone.ts";

// What pages log would be measured, too, and hide the results.
for (const level of ["debug", "info", "warn"] as const) console[level] = () => {};

/** Prints a value beside the limit that it must keep; missing it ends the measurements as a fault, after the others. */
export function judge(name: string, value: number, limit: number, unit = "", details = "") {
  const [shown, most] = [value, limit].map((number) => `${number.toFixed(unit ? 0 : 2)}${unit}`);
  console.log(
    `${name}: ${shown} (${details && `${details}; `}at most ${most}) ${value <= limit ? "✓" : "✗"}`,
  );
  expect.soft(value, name).toBeLessThanOrEqual(limit);
}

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
  judge(name, one / other, limit, "", `${one.toFixed(1)} ms against ${other.toFixed(1)} ms`);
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

/** True when the words are on the screen, where a finger would reach them. */
export function isSeen({ screen }: Person, words: string) {
  const path = `.//*[contains(text(), "${words}")]`;
  const found = document.evaluate(path, screen, null, XPathResult.ORDERED_NODE_SNAPSHOT_TYPE);
  for (let index = 0; index < found.snapshotLength; index++) {
    const element = found.snapshotItem(index) as Element;
    const { left, top, width, height } = element.getBoundingClientRect();
    if (width && element.contains(document.elementFromPoint(left + width / 2, top + height / 2))) return true;
  }
  return false;
}

/** Prints the median of some times with the limit that it must keep. */
export function report(name: string, limit: number, times: number[]) {
  const span = `${Math.min(...times).toFixed(0)} to ${Math.max(...times).toFixed(0)}`;
  judge(name, median(times), limit, " ms", span);
}

/** What a browser keeps of a page after it has cleared up, in megabytes. */
export async function measureMemory() {
  await cdp().send("HeapProfiler.collectGarbage");
  const { usedSize, embedderHeapUsedSize, backingStorageSize } = await cdp().send("Runtime.getHeapUsage");
  return (usedSize + embedderHeapUsedSize + backingStorageSize) / 2 ** 20;
}
