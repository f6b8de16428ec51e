/** So many rows of something long are drawn at once, the others in slices while the first can be seen. */
export const FIRST = 100;
export const SLICE = 400;

/** Runs work when what is there so far has been shown; the answer calls it off. */
export function onceShown(work: () => void) {
  let frame = requestAnimationFrame(() => {
    frame = requestAnimationFrame(work);
  });
  return () => cancelAnimationFrame(frame);
}
