/** Nothing moves for those who have asked their device for less motion. */
const isCalm = () => matchMedia("(prefers-reduced-motion: reduce)").matches;

/** Resolves when the element has arrived; at once where nothing moves. */
export async function playMotion(element: Element | null, frames: Keyframe[], duration: number) {
  if (!element || isCalm()) return;
  await element
    .animate(frames, { duration, easing: "cubic-bezier(0.2, 0.7, 0.3, 1)" })
    .finished.catch(() => {});
}

const FROM_BELOW: Keyframe[] = [{ transform: "translateY(100%)" }, { transform: "none" }];
const LARGER: Keyframe[] = [{ transform: "scale(0.95)" }, { transform: "none" }];
const SEEN: Keyframe[] = [{ opacity: 0 }, { opacity: 1 }];

/** A sheet comes from below, a dialog appears in its place; both leave the way they came. */
export function moveLayer(layer: Element, direction: "in" | "out", done = () => {}) {
  if (isCalm()) return done();
  const sheet =
    layer.querySelector(":scope > .sheet > *") ?? layer.querySelector(":scope:not(.full, .dialog) > section");
  const duration = sheet ? 240 : 160;
  const inOrder = (frames: Keyframe[]) => (direction === "in" ? frames : frames.toReversed());
  void playMotion(sheet ?? layer.firstElementChild, inOrder(sheet ? FROM_BELOW : LARGER), duration);
  void playMotion(layer, inOrder(SEEN), duration).then(done);
}
