/*
 * Draws the indoor scenes as SVG markup on a canvas 660 wide and 440 high. A scene is a sum of
 * strings, and SVG paints in the order of the markup, so whatever stands in front must come later
 * in the sum. The random source is shared by the whole drawing and moves on with each call, so
 * adding, dropping or reordering a call changes what follows in pictures of the same seed.
 * drawScene picks a scene by its key, wraps the markup in an svg element and mirrors it for odd
 * seeds.
 */
import { box, disc, ground, hills, pick, type Random, shape, sky, stroke, times, tree } from "./parts.ts";
import { audience, chartScreen, house, parcel, parcels, person, potPlant } from "./things.ts";

const coats = ["#33475B", "#46525C", "#5A3A3C", "#2E5E7E", "#6B4A7A", "#0C8760"];
/**
 * Wall down to 320 and floor from there to 440. Together they cover the whole canvas, so this has
 * to come first in a scene.
 */
const wall = (color: string, floor = "#C9B79E") => box(0, 0, 660, 320, color) + box(0, 320, 660, 120, floor);

/** The colours of assembly halls: two of the curtain and one of the banner. */
const halls: string[][] = [
  ["#8A6242", "#9A7150", "#B5322F"],
  ["#1B4A6B", "#225879", "#2E74A3"],
  ["#8E1B1E", "#A32225", "#C9292C"],
];

/** Where the company's people work, meet and learn. */
export const indoors = {
  // The table is painted after the people and hides part of them, and the audience comes last, in
  // front of everything. Name cards share the people's spacing of 66: a card starts at 120 and is
  // 24 wide, so its middle is at 132, where the first person stands.
  meeting: (random: Random) => {
    const [dark, light, banner] = pick(random, ...halls) as [string, string, string];
    return (
      box(0, 0, 660, 440, dark) +
      times(17, (index) => box(index * 40, 0, 20, 300, light)) +
      box(150, 34, 360, 112, banner, 3) +
      box(214, 64, 232, 16, "#FBE3A4", 8) +
      box(262, 98, 136, 10, "#F3C9A8", 5) +
      times(7, (index) =>
        person(random, 132 + index * 66, 280, 1.05, pick(random, "#2B3640", "#33475B", "#46525C")),
      ) +
      box(90, 226, 480, 50, "#7A4A2E", 3) +
      times(7, (index) => box(120 + index * 66, 216, 24, 12, "#fff", 1)) +
      audience(random, 320)
    );
  },
  // The table is a trapezoid, 400 wide at its far edge and 580 at the bottom of the picture,
  // painted over the people so that they appear to sit behind it.
  seminar: (random: Random) =>
    wall("#E8ECEA") +
    chartScreen(random, 200, 40, 260, 130) +
    times(5, (index) => person(random, 120 + index * 106, 320, 1.15, pick(random, ...coats))) +
    shape("M40 440L130 268h400l90 172z", "#A67C52") +
    times(4, (index) => box(150 + index * 100, 286, 44, 8, "#F2F3F5", 2)) +
    potPlant(40, 326, 1.4) +
    potPlant(620, 326, 1.4),
  sorting: (random: Random) =>
    ground("hall", 0, 440, "#DDE6EA", "#B9C6CC") +
    times(
      6,
      (index) =>
        stroke(`M${index * 132} 0v90l66 -60l66 60v-90`, "#A5B4BC", 5) +
        box(index * 132 + 30, 96, 70, 8, "#fff", 4),
    ) +
    times(3, (index) => {
      // Three belts, at 190, 282 and 374. Parcels start 98 apart with a shift from -10 to just
      // under 30, so two starts stay more than 58 apart while the size passed stays below 54.
      const y = 190 + index * 92;
      return (
        box(0, y, 660, 16, house.ink, 3) +
        box(0, y + 16, 660, 10, house.green) +
        times(7, (place) => parcel(place * 98 + random() * 40 - 10, y, 36 + random() * 18))
      );
    }) +
    person(random, 560, 436, 1.5, house.green, "#F2B632"),
  robots: (random: Random) =>
    ground("hall", 0, 440, "#E4EBEE", "#C3CFD4") +
    times(28, (index) => {
      // Seven columns and four rows: index 10 is column 3 of row 1, which gives x 302 and y 204.
      const [x, y] = [20 + (index % 7) * 94, 120 + Math.floor(index / 7) * 84];
      // About 38 cells in 100 get a plain grey box. That branch returns before the pick below, so
      // the count of random numbers used differs from seed to seed.
      if (random() > 0.62) return box(x + 8, y + 8, 58, 46, "#B4C1C7", 6);
      return box(x, y + 22, 66, 30, pick(random, "#F08A24", "#F2A33A"), 10) + parcel(x + 14, y + 24, 38, 28);
    }) +
    chartScreen(random, 30, 16, 150, 80) +
    chartScreen(random, 480, 16, 150, 80),
  // The uprights follow the shelves and parcels so that they stand before them. They are 141
  // apart, which puts the last at 443 to 451, by the shelves' right end at 450.
  warehouse: (random: Random) =>
    wall("#D5DDE1", "#AEB8BD") +
    times(4, (row) => box(20, 74 + row * 78, 430, 8, "#2E74CF") + parcels(random, 34, 74 + row * 78, 10)) +
    times(4, (index) => box(20 + index * 141, 30, 8, 330, "#C77700")) +
    person(random, 540, 420, 1.9, house.green, "#F2B632") +
    parcel(500, 345, 80, 50),
  // Depth comes from the order: windows and clerks, then the counter over the clerks, then the two
  // customers in front of it. A clerk stands in the middle of a window, the first at 46 + 80 =
  // 126.
  counter: (random: Random) =>
    wall("#EAF0EC", "#D6CBB8") +
    box(0, 34, 660, 46, house.green) +
    box(236, 50, 188, 14, "#fff", 7) +
    times(
      3,
      (index) =>
        box(46 + index * 200, 110, 160, 130, "#CFE0E6", 4) +
        person(random, 126 + index * 200, 316, 1.15, "#33475B"),
    ) +
    box(0, 250, 660, 90, "#F6F3EC") +
    box(0, 246, 660, 10, "#A67C52") +
    person(random, 150, 430, 1.55, pick(random, "#C77700", "#9E3A40", "#7A5CC4")) +
    person(random, 420, 430, 1.55, pick(random, "#2E74CF", "#6B4A7A", "#5F9A72")) +
    potPlant(610, 420, 1.7),
  // The two people get ranges that can't meet, 150 to 210 and 430 to 510, whatever numbers come
  // up.
  branch: (random: Random) =>
    ground("sky", 0, 440, "#9CCBE6", "#E4F1F5") +
    box(60, 70, 540, 280, "#EFE9DD", 4) +
    box(60, 110, 540, 56, house.green) +
    box(180, 130, 250, 16, "#fff", 8) +
    times(
      4,
      (index) =>
        box(84 + index * 128, 190, 108, 150, "#A9CBDB", 3) + box(84 + index * 128, 190, 108, 34, "#CFE3EC"),
    ) +
    box(0, 350, 660, 90, "#C6CCCF") +
    person(random, 150 + random() * 60, 420, 1.25, house.green, "#0A6E4E") +
    person(random, 430 + random() * 80, 424, 1.25, pick(random, "#CF4238", "#C77700", "#7A5CC4")),
  signing: (random: Random) =>
    ground("stage", 0, 440, "#1F5F8B", "#12405F") +
    box(130, 40, 400, 120, "#2B78AB", 6) +
    box(190, 74, 280, 16, "#fff", 8) +
    box(0, 318, 660, 122, "#0E3247") +
    box(250, 108, 160, 10, "#BFDDEC", 5) +
    times(6, (index) => person(random, 100 + index * 92, 320, 1.25, pick(random, ...coats.slice(0, 5)))) +
    box(150, 280, 360, 90, house.green, 3) +
    times(2, (index) => box(220 + index * 160, 270, 60, 12, "#C9292C", 2)) +
    times(9, (index) => disc(190 + index * 35, 282, 9, pick(random, "#F2A7B5", "#FBD35E", "#fff"))),
  // The four bars beside the chart shrink by 18 each, from 130 to 76, like lines of writing on the
  // board.
  classroom: (random: Random) =>
    wall("#F0EBDD", "#CDBB9C") +
    box(110, 44, 330, 150, "#fff", 4) +
    chartScreen(random, 130, 60, 130, 110) +
    times(4, (index) => box(284, 70 + index * 26, 130 - index * 18, 9, "#B4C1C7", 4)) +
    person(random, 520, 326, 1.6, pick(random, ...coats)) +
    audience(random, 300),
  // Eight screens in two rows of four: index 5 is column 1 of row 1, at x 180 and y 128. The desk
  // and its monitors come after the people and cover them from the front.
  controlRoom: (random: Random) =>
    ground("room", 0, 440, "#0E2430", "#1C3A48") +
    times(8, (index) =>
      chartScreen(random, 24 + (index % 4) * 156, 24 + Math.floor(index / 4) * 104, 146, 94),
    ) +
    times(4, (index) =>
      person(random, 96 + index * 156, 420, 1.5, pick(random, "#F2F3F5", "#33617A", "#0C8760")),
    ) +
    box(0, 340, 660, 100, "#2B4A58") +
    times(
      4,
      (index) =>
        box(56 + index * 156, 306, 78, 44, "#0A1A22", 4) + box(62 + index * 156, 312, 66, 32, "#3FB8A0", 2),
    ),
  award: (random: Random) =>
    ground("stage", 0, 440, "#B5221F", "#7E1414") +
    times(5, (index) => disc(66 + index * 132, 26, 10, "#FBE3A4")) +
    box(120, 56, 420, 84, "#D8342F", 4) +
    box(200, 80, 260, 14, "#FBE3A4", 7) +
    box(260, 108, 140, 9, "#F3C9A8", 5) +
    box(0, 350, 660, 90, "#5A1010") +
    times(6, (index) => {
      // The certificate is placed from the same x as its holder: 52 wide from x - 26, with the
      // seal at its centre, 286 being 268 plus half of 36. Both must follow the holder in the
      // string to appear in front.
      const x = 80 + index * 100;
      const holder = person(random, x, 410, 2, pick(random, "#0C8760", "#33475B"));
      return holder + box(x - 26, 268, 52, 36, "#C9292C", 2) + disc(x, 286, 9, "#FBD35E");
    }),
  volunteers: (random: Random) =>
    sky(random, "day") +
    hills(random, 250, 30, "#7FA98C") +
    box(0, 276, 660, 164, "#86B36B") +
    times(6, (index) =>
      tree(40 + index * 118 + random() * 30, 310 + random() * 20, 1.1 + random() * 0.4, "#5F9A52"),
    ) +
    times(5, (index) => {
      // People with an odd index, two of the five, get the extra colour; undefined for the others
      // is the same as leaving the argument out where a parameter has a default.
      const x = 70 + index * 130;
      return (
        person(random, x, 426, 1.65, "#DC2124", index % 2 ? "#DC2124" : undefined) +
        stroke(`M${x + 32} 364v62`, "#8A6A52", 5)
      );
    }),
  reading: (random: Random) =>
    box(0, 0, 660, 440, "#EFE3D0") +
    times(3, (row) => {
      // Books stand on the board of their row, so the top is the board's y less the height. Boards
      // are 100 apart and 10 thick, leaving 90 free, and no book reaches 74.
      const books = times(22, (index) => {
        const tall = 50 + random() * 24;
        return box(
          24 + index * 28,
          100 + row * 100 - tall,
          22,
          tall,
          pick(random, ...coats, "#C77700", "#CF4238", "#E9DFC8"),
          1,
        );
      });
      return `${books}${box(10, 100 + row * 100, 640, 10, "#8A6A52")}`;
    }) +
    box(0, 380, 660, 60, "#A67C52") +
    person(random, 330, 420, 2, pick(random, ...coats)) +
    shape("M280 330q25 -14 50 0q25 -14 50 0v-30q-25 -12 -50 0q-25 -12 -50 0z", "#fff"),
  // The net is 540 wide with a strand every 20. The racket's handle ends at 262, 270, inside the
  // disc of radius 18 that is its head, so the two must be moved together.
  sport: (random: Random) =>
    ground("hall", 0, 440, "#DCE8EE", "#B9D0DB") +
    box(0, 290, 660, 150, "#3F8F6B") +
    stroke("M0 330h660M110 290l-70 150M550 290l70 150", "#fff", 4) +
    box(60, 250, 540, 6, "#fff") +
    times(27, (index) => box(60 + index * 20, 256, 1.5, 60, "#ffffffaa")) +
    person(random, 190, 420, 1.7, "#DC2124") +
    person(random, 470, 420, 1.7, "#2E74CF") +
    stroke("M222 340l40 -70", house.ink, 5) +
    disc(268, 256, 18, "#F2F3F5") +
    disc(360, 150, 8, "#fff"),
};
