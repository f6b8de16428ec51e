/*
 * Draws a head-and-shoulders portrait as a complete SVG of 200 by 200. Coat, wall and the choice
 * between the two hair styles come straight from the seed, while skin, hair colour, glasses and
 * parting come from random numbers seeded by it.
 */
import { box, disc, pick, randomOf, shape, stroke } from "./parts.ts";

/** A colleague's face, the same for the same number. */
export function drawPortrait(seed: number): string {
  // The added 40 gives a portrait other numbers than drawScene would use for the same seed.
  const random = randomOf(seed + 40);
  const skin = pick(random, "#F6CFAE", "#F1C19A", "#F8D9BD");
  const hair = pick(random, "#2B2320", "#3B2B25", "#1F1D22", "#4A342A");
  // Seed 7 gives coat 1 and, with 14 % 5, wall 4. The seed must be a whole number from 0 up, or
  // the index finds nothing.
  const coat = ["#0C8760", "#9E3A40", "#2E74CF", "#46525C", "#C77700", "#7A5CC4"][seed % 6];
  const wall = ["#D5E3D3", "#EED9CD", "#C9DCE9", "#E7E0EF", "#F0E6CC"][(seed * 2) % 5];
  const isWoman = seed % 2 === 0;
  const [hasGlasses, isParted] = [random() > 0.6, random() > 0.5];
  // Kept apart from the fringe because it is painted behind the shoulders and face, and the fringe
  // over them.
  const longHair = isWoman ? shape("M54 178V92a46 46 0 0 1 92 0v86q-46 14 -92 0z", hair) : "";
  const fringe = isWoman
    ? shape(
        isParted
          ? "M57 100q0 -54 43 -54q43 0 43 54q-32 -8 -43 -36q-11 28 -43 36z"
          : "M57 96q0 -50 43 -50q43 0 43 50q-43 -16 -86 0z",
        hair,
      )
    : shape(
        isParted
          ? "M60 92q-4 -44 44 -44q42 2 36 44q-6 -18 -20 -22q-30 4 -48 0q-8 6 -12 22z"
          : "M60 90q0 -42 40 -42q40 0 40 42q-8 -20 -40 -20q-32 0 -40 20z",
        hair,
      );
  const glasses = hasGlasses
    ? stroke(
        "M72 100a10 9 0 1 0 20 0a10 9 0 1 0 -20 0M108 100a10 9 0 1 0 20 0a10 9 0 1 0 -20 0M92 99h16",
        "#3A4248",
        2.5,
      )
    : "";
  return (
    `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 200 200" width="200" height="200">${box(0, 0, 200, 200, wall)}` +
    `${longHair}${shape("M24 210q4 -50 52 -56h48q48 6 52 56z", coat)}${shape("M82 134h36v20l-18 20l-18 -20z", skin)}` +
    `${shape("M78 152l22 24l-14 8l-14 -28zM122 152l-22 24l14 8l14 -28z", "#fff")}` +
    `${disc(62, 104, 8, skin)}${disc(138, 104, 8, skin)}${shape("M62 92a38 38 0 0 1 76 0v14a38 40 0 0 1 -76 0z", skin)}` +
    `${disc(82, 101, 3.6, "#2B2320")}${disc(118, 101, 3.6, "#2B2320")}${stroke("M75 90q7 -4 14 0M111 90q7 -4 14 0", hair, 2.6)}` +
    `${stroke("M89 124q11 8 22 0", "#B4534A", 3)}${stroke("M100 104v8", "#E0A683", 2.4)}${fringe}${glasses}</svg>`
  );
}
