import type { PageAnimation } from "#framework/messages";
import { playMotion } from "../phone/movement.ts";

interface Move {
  page: Keyframe[];
  /** What the page below does meanwhile. */
  below?: Keyframe[];
}

/** Sets a white page off from the white one below. */
const EDGE = "0 0 24px #00000033";

const moves: Record<PageAnimation, Move> = {
  fade: { page: [{ opacity: 0 }, { opacity: 1 }] },
  slideright: {
    page: [
      { transform: "translateX(100%)", boxShadow: EDGE },
      { transform: "none", boxShadow: EDGE },
    ],
    below: [{ transform: "none" }, { transform: "translateX(-30%)" }],
  },
  slidedown: { page: [{ transform: "translateY(-100%)" }, { transform: "none" }] },
};

/** The client's configuration may name any effect, or none. */
const movesByName = new Map<string, Move>(Object.entries(moves));

const DURATION = 260;

/** The opening page comes in over the former one. */
export async function playIn(page: HTMLElement, below: HTMLElement, animation: string) {
  const move = movesByName.get(animation);
  if (!move) return;
  if (move.below) void playMotion(below, move.below, DURATION);
  await playMotion(page, move.page, DURATION);
}

/** The closing page leaves the way it came, from on top of the page below. */
export async function playOut(page: HTMLElement, below: HTMLElement, animation: string) {
  const move = movesByName.get(animation);
  if (!move) return;
  page.style.zIndex = "1";
  if (move.below) void playMotion(below, move.below.toReversed(), DURATION);
  await playMotion(page, move.page.toReversed(), DURATION);
  page.style.zIndex = "";
}
