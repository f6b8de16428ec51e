/*
 * Builds the figures and props of pictures as strings of markup, each put together from the
 * primitives of parts.ts. Within a string the order is the depth: what comes later is painted over
 * what came before, so reordering the pieces changes what is hidden. Functions that take a random
 * source draw from it in the order of the code, so a call that is added or moved shifts the values
 * that later choices from the same source get.
 */
import { at, box, disc, pick, type Random, shape, stroke, times } from "./parts.ts";

export const house = { green: "#0C8760", red: "#DC2124", ink: "#3A4248", card: "#D9A96C" };

const skins = ["#F3C7A2", "#EDB98F", "#F7D2B0"];
const hairs = ["#2B2320", "#3A2C25", "#1F1D22"];

/** Somebody who stands, 100 high, with their feet at the given point. */
export function person(random: Random, x: number, y: number, size: number, coat: string, cap?: string) {
  const [skin, hair] = [pick(random, ...skins), pick(random, ...hairs)];
  // Long hair is a box from -92 to -68. It is joined in before neck and head, which cover its
  // middle and leave hair at the sides.
  const isLong = random() > 0.55;
  return at(
    x,
    y,
    size,
    box(-10, -40, 9, 40, house.ink, 3) +
      box(1, -40, 9, 40, house.ink, 3) +
      shape("M-15 -36V-62a12 12 0 0 1 12-12h6a12 12 0 0 1 12 12V-36z", coat) +
      stroke("M-14 -62l-5 22M14 -62l5 22", coat, 7) +
      disc(-19, -38, 3.5, skin) +
      disc(19, -38, 3.5, skin) +
      (isLong ? box(-11, -92, 22, 24, hair, 9) : "") +
      box(-4, -78, 8, 8, skin) +
      disc(0, -85, 10, skin) +
      shape("M-11 -84a11 12 0 0 1 22 0a14 9 0 0 0 -22 0z", cap ?? hair) +
      (cap ? box(-12, -87, 26, 3.5, cap, 2) : ""),
  );
}

/** Rows of people seen from behind. */
export const audience = (random: Random, top: number, rows = 3) =>
  times(rows, (row) =>
    times(13 - row, (seat) => {
      // Sizes grow with the row, 13, 17 and 21, and later rows are painted over earlier ones,
      // which makes them look nearer.
      const size = 13 + row * 4;
      // The steps widen as the seats get fewer: row 0 puts 13 people about 53 apart from x 26 to
      // 665, row 2 puts 11 about 63 apart from 54 to 689.
      const [x, y] = [26 + row * 14 + (seat * 660) / (12.4 - row), top + row * 34];
      const coat = pick(random, "#2E3A44", "#3C4A55", "#46525C", "#5A3A3C");
      return (
        box(x - size * 1.3, y + size * 0.7, size * 2.6, 60, coat, size * 0.8) +
        disc(x, y, size * 0.85, pick(random, ...hairs))
      );
    }),
  );

/** A delivery van that drives to the right, 150 long. */
export const van = (x: number, y: number, size: number, paint = house.green) =>
  at(
    x,
    y,
    size,
    box(0, -74, 104, 62, paint, 6) +
      shape("M100 -66h22q10 0 14 12l8 20q6 2 6 10v12h-50z", paint) +
      shape("M108 -58h13q7 0 10 9l5 13h-28z", "#CFE6F2") +
      box(0, -46, 104, 9, "#fff") +
      box(140, -28, 9, 6, "#F9D77E", 2) +
      disc(30, -12, 13, house.ink) +
      disc(30, -12, 5, "#C9CED2") +
      disc(122, -12, 13, house.ink) +
      disc(122, -12, 5, "#C9CED2"),
  );

/**
 * The given y is the bottom edge, so parcels of different heights stand on one line.
 */
export const parcel = (x: number, y: number, width: number, height = width * 0.75, paper = house.card) =>
  box(x, y - height, width, height, paper, 2) +
  box(x + width * 0.42, y - height, width * 0.16, height, "#F0D9B5") +
  box(x + width * 0.08, y - height * 0.42, width * 0.25, height * 0.25, "#fff");

export const parcels = (random: Random, x: number, y: number, count: number) =>
  times(count, (index) => {
    // Sizes start at 26 and stay below 46 while the parcels are 42 apart, so a wide one reaches a
    // little under its right neighbour.
    const size = 26 + random() * 20;
    return parcel(x + index * 42, y, size, size * 0.8, pick(random, house.card, "#C99758", "#E2BA82"));
  });

/** A screen with bars and a line. */
export const chartScreen = (random: Random, x: number, y: number, width: number, height: number) => {
  // Eleven units hold five bars: the last starts at 8.7 and is 1.1 wide, so it ends at 9.8, where
  // the line ends too.
  const bar = width / 11;
  // The line takes its random values before the bars do, though it is painted last to lie on top
  // of them.
  const line = times(
    5,
    (index) => `${index ? "L" : "M"}${x + bar + index * bar * 2.2} ${y + height * (0.2 + random() * 0.35)}`,
  );
  return (
    box(x, y, width, height, "#12313F", 4) +
    times(5, (index) => {
      const tall = height * (0.2 + random() * 0.5);
      return box(
        x + bar * (0.7 + index * 2),
        y + height - 8 - tall,
        bar * 1.1,
        tall,
        pick(random, "#3FB8A0", "#4E97D1", "#E9B44C"),
        1,
      );
    }) +
    stroke(line, "#F4F8FA", 2.5)
  );
};

/**
 * The stems start at -20, below the pot's rim at -24, so the pot must come after them to hide
 * their ends.
 */
export const potPlant = (x: number, y: number, size: number) =>
  at(
    x,
    y,
    size,
    stroke("M0 -20q-18 -18 -20 -40M0 -20q2 -24 0 -52M0 -20q18 -16 22 -38", "#4C9A6B", 9) +
      shape("M-13 -24h26l-4 24h-18z", "#E8E2D8"),
  );
