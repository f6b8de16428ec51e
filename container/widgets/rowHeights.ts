const USUAL_HEIGHT = 60;

/**
 * The heights that a list's rows had when they were last seen. A list drawn anew assumes them for the rows out of
 * sight, so that it stays where it was scrolled.
 */
export class RowHeights {
  #heights: number[] = [];

  /** Each slab holds several rows, which count as equally high. */
  measure(slabs: Iterable<Element>) {
    const heights: number[] = [];
    for (const slab of slabs) {
      const { childElementCount: count, offsetHeight } = slab as HTMLElement;
      for (let row = 0; row < count; row++) heights.push(offsetHeight / count);
    }
    if (heights.some(Boolean)) this.#heights = heights;
  }

  /** The height of the rows from one index up to, but without, another. */
  between(start: number, end: number) {
    let sum = 0;
    for (let row = start; row < end; row++) sum += this.#heights[row] ?? this.usual;
    return sum;
  }

  /** How many of the first rows, and of no more than `count`, fit into a height. */
  rowsWithin(height: number, count: number) {
    let row = 0;
    for (let sum = 0; sum < height && row < count; row++) sum += this.#heights[row] ?? this.usual;
    return row;
  }

  private get usual() {
    return this.#heights.at(0) ?? USUAL_HEIGHT;
  }
}
