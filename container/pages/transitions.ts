import type { PageAnimation } from "#framework/messages";

const moves: Record<PageAnimation, Keyframe[]> = {
  fade: [{ opacity: 0 }, { opacity: 1 }],
  slideright: [{ transform: "translateX(100%)" }, { transform: "none" }],
  slidedown: [{ transform: "translateY(-100%)" }, { transform: "none" }],
};

const DURATION = 220;

async function play(element: HTMLElement, frames: Keyframe[]) {
  if (matchMedia("(prefers-reduced-motion: reduce)").matches) return;
  await element.animate(frames, { duration: DURATION, easing: "ease-out" }).finished.catch(() => {});
}

/** The opening page comes in over the former one. */
export async function playIn(element: HTMLElement, animation?: PageAnimation) {
  if (animation && moves[animation]) await play(element, moves[animation]);
}

/** The closing page leaves the way it came, from on top of the page below. */
export async function playOut(element: HTMLElement, animation?: PageAnimation) {
  if (!animation || !moves[animation]) return;
  element.style.zIndex = "1";
  await play(element, [...moves[animation]].reverse());
  element.style.zIndex = "";
}
