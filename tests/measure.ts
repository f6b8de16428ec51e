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
