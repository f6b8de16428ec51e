/** @param {number[]} values */
export const middle = (values) => values.toSorted((a, b) => a - b)[Math.floor(values.length / 2)];

/**
 * Prints a value beside the limit that it must keep, and answers whether it does.
 * @param {string} name @param {number} value @param {number} limit @param {string} [unit]
 */
export function judge(name, value, limit, unit) {
  const isKept = value <= limit;
  const shown = unit ? `${value.toFixed(0)} ${unit}` : value.toFixed(2);
  console.log(`${name}: ${shown} (at most ${limit}) ${isKept ? "✓" : "✗"}`);
  return isKept;
}
