import type { PageAnimation } from "#framework/messages";

const moves: Record<PageAnimation, Keyframe[]> = {
  fade: [{ opacity: 0 }, { opacity: 1 }],
  slideright: [{ transform: "translateX(100%)" }, { transform: "none" }],
  slidedown: [{ transform: "translateY(-100%)" }, { transform: "none" }],
};

/** The client's configuration may name any effect, or none. */
const movesByName = new Map<string, Keyframe[]>(Object.entries(moves));

const DURATION = 220;

async function play(element: HTMLElement, frames: Keyframe[]) {
  if (matchMedia("(prefers-reduced-motion: reduce)").matches) return;
  await element.animate(frames, { duration: DURATION, easing: "ease-out" }).finished.catch(() => {});
}

/** The opening page comes in over the former one. */
export async function playIn(element: HTMLElement, animation: string) {
  const move = movesByName.get(animation);
  if (move) await play(element, move);
}

/** The closing page leaves the way it came, from on top of the page below. */
export async function playOut(element: HTMLElement, animation: string) {
  const move = movesByName.get(animation);
  if (!move) return;
  element.style.zIndex = "1";
  await play(element, [...move].reverse());
  element.style.zIndex = "";
}
