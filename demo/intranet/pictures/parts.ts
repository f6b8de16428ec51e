/** The parts of which pictures are put together, all 660 wide and 440 high. */

export type Random = () => number;

/** Always the same numbers for the same seed, so that a picture stays as it is. */
export function randomOf(seed: number): Random {
  // The product may pass 32 bits; the bit operations below cut it back to 32, as they do after the
  // addition.
  let state = seed * 2654435761;
  return () => {
    // The added constant keeps seed 0 alive: without it the state would stay 0 and every number
    // would be 0.
    state = Math.imul(state ^ (state >>> 15), 2246822519) + 0x6d2b79f5;
    const mixed = Math.imul(state ^ (state >>> 13), 3266489917);
    // The shift by 0 makes the value unsigned, so dividing by 2 to the 32nd gives 0 up to but
    // never 1. pick depends on that to stay inside its list.
    return ((mixed ^ (mixed >>> 16)) >>> 0) / 4294967296;
  };
}

/**
 * Uses up one random number, even for a single value. With three values 0.62 gives 1.86 and so the
 * second. At least one value is needed, as an empty list yields undefined.
 */
export const pick = <Value>(random: Random, ...values: Value[]): Value =>
  values[Math.floor(random() * values.length)]!;

const round = (value: number) => Math.round(value * 10) / 10;

/**
 * Draws in index order, which fixes the order in which the callbacks use random numbers. A count
 * of 0 gives an empty string.
 */
export const times = (count: number, draw: (index: number) => string) =>
  Array.from({ length: count }, (_, index) => draw(index)).join("");

export const box = (x: number, y: number, width: number, height: number, fill: string, radius = 0) =>
  `<rect x="${round(x)}" y="${round(y)}" width="${round(width)}" height="${round(height)}"` +
  `${radius ? ` rx="${radius}"` : ""} fill="${fill}"/>`;

export const disc = (x: number, y: number, radius: number, fill: string) =>
  `<circle cx="${round(x)}" cy="${round(y)}" r="${round(radius)}" fill="${fill}"/>`;

export const shape = (path: string, fill: string) => `<path d="${path}" fill="${fill}"/>`;

export const stroke = (path: string, color: string, width: number) =>
  `<path d="${path}" fill="none" stroke="${color}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round"/>`;

/**
 * Moves first and scales second, so x and y stay in the units of the picture. The size keeps three
 * decimals: 1.23456 becomes 123.5 and then 1.235.
 */
export const at = (x: number, y: number, size: number, drawing: string) =>
  `<g transform="translate(${round(x)} ${round(y)}) scale(${round(size * 100) / 100})">${drawing}</g>`;

export const fade = (opacity: number, drawing: string) => `<g opacity="${opacity}">${drawing}</g>`;

/** From top to bottom. */
export const ground = (id: string, top: number, bottom: number, ...colors: string[]) =>
  `<linearGradient id="${id}" x2="0" y2="1">${colors
    .map((color, index) => `<stop offset="${round(index / (colors.length - 1))}" stop-color="${color}"/>`)
    .join("")}</linearGradient>${box(0, top, 660, bottom - top, `url(#${id})`)}`;

/**
 * Colours from top to bottom; three of them put the stops at 0, 0.5 and 1.
 */
const skies = {
  day: ["#4E97D1", "#A9D3EC", "#E4F1F5"],
  clear: ["#2F7CC0", "#7DB9E2", "#CFE6F2"],
  dawn: ["#7FA3C7", "#F3C9A8", "#FBE7CF"],
  dusk: ["#5B4A7E", "#D97C62", "#F8C987"],
  haze: ["#9FB6C4", "#CBD8DD", "#E9EEEC"],
};
export type Weather = keyof typeof skies;

export const cloud = (x: number, y: number, size: number) =>
  at(
    x,
    y,
    size,
    fade(
      0.85,
      shape(
        "M0 20a16 16 0 0 1 18-18a24 24 0 0 1 44-4a18 18 0 0 1 26 12a12 12 0 0 1 0 22h-78a12 12 0 0 1-10-12z",
        "#fff",
      ),
    ),
  );

/**
 * Sun and clouds are both worked out before one is chosen, so each weather uses the same eleven
 * random numbers and the rest of the scene does not shift with it. The bottom only places the sun;
 * the gradient fills the full height.
 */
export function sky(random: Random, weather: Weather, bottom = 300) {
  const sun = disc(120 + random() * 420, bottom - 60 - random() * 90, 26, "#FFF3D6");
  const clouds = times(3, (index) =>
    cloud(30 + index * 210 + random() * 90, 30 + random() * 70, 0.7 + random() * 0.7),
  );
  const isLow = weather === "dawn" || weather === "dusk";
  return ground("sky", 0, 440, ...skies[weather]) + (isLow ? sun : weather === "haze" ? "" : clouds);
}

/** A chain of hills that begins at a height and fills all below it. */
export function hills(random: Random, height: number, swing: number, fill: string, steps = 4) {
  const width = 660 / steps;
  const points = times(steps, (index) => {
    // The control point lies up to twice the swing above the height, and the end within half a
    // swing either way. For 240 and 16 that is 208 to 240 and 232 to 248.
    const [top, end] = [height - swing * random() * 2, height + (random() - 0.5) * swing];
    return `Q${round((index + 0.5) * width)} ${round(top)} ${round((index + 1) * width)} ${round(end)}`;
  });
  return shape(`M0 440V${height}${points}V440z`, fill);
}

export function peaks(random: Random, base: number, height: number, fill: string, snow?: string) {
  return times(4, (index) => {
    const [x, top] = [60 + index * 180 + random() * 40, base - height * (0.6 + random() * 0.4)];
    const half = (base - top) * 1.1;
    // The cap's lower corners lie on the slopes: half is 1.1 times the rise, so going 0.3 of half
    // sideways drops about 0.27 of half. The zigzag between them returns 0.6 of half to reach the
    // other side.
    const cap =
      snow &&
      shape(
        `M${x} ${top}l${half * 0.3} ${half * 0.27}l-${half * 0.12} -4l-${half * 0.14} 12l-${half * 0.16} -12l-${half * 0.18} 4z`,
        snow,
      );
    return shape(`M${x - half} ${base}L${x} ${top}L${x + half} ${base}z`, fill) + (cap ?? "");
  });
}

/**
 * The top has to be less than 430; then the lines stay between top + 8 and the lower edge.
 */
export const ripples = (random: Random, top: number, color = "#fff") =>
  fade(
    0.35,
    times(26, () => box(random() * 620, top + 8 + random() * (430 - top), 18 + random() * 46, 2, color, 1)),
  );

/**
 * The origin is the foot of the trunk, so y is the ground the tree stands on, and the crown
 * reaches 62 times the size above it.
 */
export const tree = (x: number, y: number, size: number, leaves = "#3F7F5A") =>
  at(
    x,
    y,
    size,
    box(-3, -22, 6, 22, "#7A5A3E") +
      disc(0, -40, 22, leaves) +
      disc(-12, -28, 14, leaves) +
      disc(12, -28, 14, leaves),
  );

/** An office building with lit and dark windows. */
export function tower(
  random: Random,
  x: number,
  base: number,
  width: number,
  height: number,
  wall: string,
  glass: string,
) {
  // A tower 110 by 190 gets 6 columns and 9 rows, so 54 windows and as many random numbers. One
  // narrower than 18 or lower than 20 gets none.
  const [columns, rows] = [Math.floor(width / 18), Math.floor(height / 20)];
  const windows = times(columns * rows, (index) => {
    const [column, row] = [index % columns, Math.floor(index / columns)];
    const isLit = random() > 0.7;
    return box(
      x + 6 + (column * (width - 8)) / columns,
      base - height + 8 + row * 20,
      12,
      12,
      isLit ? "#F4F8FA" : glass,
      1,
    );
  });
  return box(x, base - height, width, height, wall, 2) + windows;
}
