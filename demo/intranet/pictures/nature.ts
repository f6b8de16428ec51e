/*
 * Draws landscapes and towns as SVG markup, from the far distance to the foreground. Sky, peaks
 * and hills come first, and since hills fill everything down to 440, water, fields and ground must
 * follow to cover their lower part. The gradients are referred to by id, so a scene that calls
 * sky, which takes the id "sky", needs other ids for its own.
 */
import {
  at,
  box,
  disc,
  fade,
  ground,
  hills,
  peaks,
  pick,
  type Random,
  ripples,
  shape,
  sky,
  stroke,
  times,
  tower,
  tree,
} from "./parts.ts";
import { house } from "./things.ts";

/**
 * Drawn around its own origin with the waterline at y 0: the hull reaches 18 below and the mast 38
 * above, before at scales and moves it.
 */
const boat = (x: number, y: number, size: number) =>
  at(
    x,
    y,
    size,
    shape("M-46 0h92q-8 18 -24 18h-44q-16 0 -24 -18z", "#4A3B33") +
      shape("M-18 0q18 -26 36 0z", "#7A6350") +
      stroke("M26 0v-38", "#4A3B33", 3),
  );

/** The country and its towns. */
export const nature = {
  // With height 240 and swing 16 the hills end no lower than 248, so no gap opens above the water
  // at 252.
  lake: (random: Random) =>
    sky(random, pick(random, "day", "clear", "dawn")) +
    peaks(random, 250, 130, "#7C97A8", "#EEF4F6") +
    hills(random, 240, 16, "#4B7A6A") +
    ground("water", 252, 440, "#8DB9C9", "#4E8299") +
    ripples(random, 260),
  mist: (random: Random) =>
    sky(random, "dawn") +
    fade(0.5, hills(random, 190, 44, "#8FA3B5")) +
    fade(0.7, hills(random, 230, 30, "#7A90A0")) +
    ground("water", 262, 440, "#E3D9CE", "#8CA5B1") +
    fade(0.6, box(-20, 236, 700, 22, "#fff", 11) + box(120, 262, 460, 14, "#fff", 7)) +
    ripples(random, 280) +
    boat(200 + random() * 260, 330, 1.1),
  snow: (random: Random) =>
    sky(random, "clear") +
    peaks(random, 300, 190, "#8FA9BE", "#fff") +
    hills(random, 300, 22, "#F2F7FA") +
    times(9, (index) => {
      // The point is the middle of a fir's foot; the path climbs 58 from there and is 48 wide at
      // the base.
      const [x, y] = [30 + index * 74 + random() * 30, 330 + random() * 40];
      return shape(`M${x} ${y - 58}l18 30h-10l16 28h-48l16 -28h-10z`, "#3F6B66");
    }) +
    shape("M290 440q60 -60 20 -110q-10 -16 16 -26q30 20 34 50q2 50 60 86z", "#C9D6DE"),
  blossom: (random: Random) =>
    ground("sky", 0, 440, "#BFD9E8", "#EEF3F1") +
    stroke("M-10 430Q120 330 190 210T420 60M150 280Q260 250 330 260M230 165Q340 170 470 130", "#5A4238", 11) +
    times(90, () => {
      // One number drives both x and y, which keeps the blossoms along the branch from lower left
      // to upper right. At 0.5, x falls between 280 and 370 and y between 170 and 280.
      const along = random();
      const [x, y] = [60 + along * 440 + random() * 90, 400 - along * 350 + random() * 110 - 55];
      return (
        disc(x, y, 9 + random() * 9, pick(random, "#F2A7B5", "#E8798F", "#FBD3DA", "#D9536F")) +
        disc(x, y, 3, "#FBE7A8")
      );
    }),
  // The pick chooses a pair of colours, so top and bottom always match. The furrows are 26 apart
  // at the horizon and 190 at the bottom, which makes them run towards the viewer and past the
  // edges.
  fields: (random: Random) =>
    sky(random, "clear") +
    hills(random, 250, 26, "#7FA08B") +
    ground(
      "field",
      270,
      440,
      ...pick(random, ["#F2CE3E", "#D9A81C"], ["#9CC15C", "#5E9440"], ["#E6BE6A", "#B98A36"]),
    ) +
    times(9, (index) =>
      stroke(`M${330 + (index - 4) * 26} 272L${330 + (index - 4) * 190} 440`, "#ffffff55", 3),
    ) +
    times(5, (index) => tree(50 + index * 140 + random() * 40, 276, 0.6 + random() * 0.3)),
  tea: (random: Random) =>
    sky(random, pick(random, "dawn", "haze", "day")) +
    hills(random, 190, 36, "#8FB3A2") +
    times(7, (index) => hills(random, 220 + index * 32, 12, index % 2 ? "#4F8F57" : "#6FAE62", 3)),
  orchard: (random: Random) =>
    sky(random, "day") +
    hills(random, 240, 30, "#7FAE7A") +
    box(0, 290, 660, 150, "#A9C47A") +
    times(10, (index) => {
      // Indexes 0 to 4 form the back row and 5 to 9 the larger front row, shifted by 60: index 7
      // stands at x 360, y 410 with size 1.9. The front row has the later indexes so that it is
      // painted over the back one.
      const [x, y, size] = [
        (index % 5) * 150 + (index > 4 ? 60 : 0),
        index > 4 ? 410 : 330,
        index > 4 ? 1.9 : 1.3,
      ];
      // The fruit lies outside the tree's own scaled group, so its offsets and radius are
      // multiplied by size here.
      const fruit = times(7, () =>
        disc(x + (random() - 0.5) * 44 * size, y - (24 + random() * 32) * size, 4 * size, "#E8552F"),
      );
      return tree(x, y, size, "#3E8B4F") + fruit;
    }),
  city: (random: Random) => {
    // Drawn once and used for sky, walls and water, so that the three agree.
    const isDusk = random() > 0.5;
    const [wall, glass] = isDusk ? ["#4B4470", "#6E628F"] : ["#7FA3BD", "#5C86A6"];
    return (
      sky(random, isDusk ? "dusk" : "clear") +
      times(11, (index) =>
        tower(random, index * 62 - 10, 310, 46 + random() * 16, 60 + random() * 150, wall, glass),
      ) +
      ground("water", 310, 440, ...(isDusk ? ["#D98E6B", "#5B4A7E"] : ["#8DB9D6", "#3F7BA5"])) +
      ripples(random, 312)
    );
  },
  // The green band fits the middle tower: same x and width, and its lower edge at 60 is the roof,
  // 400 - 340.
  headquarters: (random: Random) =>
    sky(random, pick(random, "clear", "day")) +
    tower(random, 40, 400, 110, 190, "#9DB4C4", "#7C9BB0") +
    tower(random, 500, 400, 120, 230, "#9DB4C4", "#7C9BB0") +
    tower(random, 250, 400, 170, 340, "#5E8FB8", "#3E74A3") +
    box(250, 46, 170, 14, house.green) +
    box(0, 392, 660, 48, "#C9CED2") +
    times(9, (index) => tree(30 + index * 76, 402, 0.7)),
  courtyard: (random: Random) =>
    ground("sky", 0, 440, "#BFD0D8", "#E6ECEA") +
    box(60, 130, 540, 190, "#F1EDE4") +
    shape("M30 140q300 -90 600 0l-20 -44q-280 -70 -560 0z", "#5B6670") +
    times(
      5,
      (index) =>
        box(96 + index * 100, 180, 64, 140, index === 2 ? "#7A3B32" : "#8A6A52", 3) +
        box(102 + index * 100, 190, 52, 50, "#E9DFC8"),
    ) +
    ground("wet", 320, 440, "#9FB0B6", "#6E838C") +
    fade(0.35, box(96, 326, 464, 60, "#F1EDE4", 20)) +
    tree(70, 360, 2.2, "#4C8F5F") +
    times(30, () => disc(random() * 660, 330 + random() * 100, 2 + random() * 3, "#DCE7EA")),
};
