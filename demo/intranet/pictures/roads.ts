/*
 * Draws the transport scenes as SVG markup, mostly as a backdrop, then road, deck or water, then
 * vehicles and people on top. Some vehicles are drawn around their own origin inside at, so that
 * their parts move and scale as one, while others use canvas coordinates throughout. drawScene
 * spreads this object last, so a key that also stood in indoors or nature would replace the scene
 * there.
 */
import {
  at,
  box,
  disc,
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
import { house, parcel, parcels, person, van } from "./things.ts";

/**
 * Fills everything from top down to 440, so it belongs after the scenery and before whatever
 * travels on it. The lane marks lie 44 below its upper edge.
 */
const road = (top: number) =>
  box(0, top, 660, 440 - top, "#6B757C") +
  times(7, (index) => box(20 + index * 100, top + 44, 54, 6, "#F2F3F5", 2));

/**
 * Takes one random number for the colour. The size of 58 by 24 is what the spacing in train and
 * harbour is built on.
 */
const container = (random: Random, x: number, y: number) =>
  box(x, y, 58, 24, pick(random, house.green, "#2E74CF", "#C77700", "#CF4238", "#717980"), 2);

/** How letters and parcels get to people. */
export const roads = {
  van: (random: Random) =>
    sky(random, pick(random, "day", "dawn", "clear")) +
    peaks(random, 270, 120, "#86A2AF") +
    hills(random, 280, 24, "#5F9A72") +
    road(330) +
    times(5, (index) => tree(40 + index * 150 + random() * 40, 334, 0.9)) +
    van(150 + random() * 120, 412, 1.7),
  // The odd vans are white and the even ones green, so neighbours differ.
  fleet: (random: Random) =>
    sky(random, "day") +
    box(0, 130, 660, 200, "#DDE3E6") +
    box(0, 130, 660, 26, house.green) +
    times(5, (index) => box(30 + index * 126, 190, 96, 140, "#8B979E", 3)) +
    road(330) +
    times(4, (index) => van(-30 + index * 172, 388, 1.02, index % 2 ? "#fff" : house.green)),
  // The towers are 100 wide and 116 apart, which leaves gaps of 16. The rider is drawn outside the
  // vehicle's group with coordinates of their own, so moving or scaling the vehicle means
  // adjusting the rider too.
  courier: (random: Random) =>
    sky(random, "day") +
    times(6, (index) =>
      tower(
        random,
        index * 116 - 10,
        320,
        100,
        120 + random() * 90,
        pick(random, "#E7D5C3", "#D3DEE4", "#E9E2D0"),
        "#9FB6C4",
      ),
    ) +
    road(330) +
    at(
      330,
      402,
      1.5,
      box(-86, -62, 66, 48, house.green, 5) +
        box(-86, -44, 66, 7, "#fff") +
        stroke("M-20 -20h44l16 -36M40 -56l-8 -2", house.ink, 5) +
        disc(-54, -10, 13, house.ink) +
        disc(44, -10, 13, house.ink) +
        disc(-54, -10, 5, "#C9CED2") +
        disc(44, -10, 5, "#C9CED2"),
    ) +
    person(random, 336, 384, 1.35, house.green, "#0A6E4E"),
  // The green fin starts at 26, 164 and follows the same two edges as the tail in the white
  // outline before it, so both paths must change together. Wing, stripe and engine come later to
  // lie over the body.
  aircraft: (random: Random) =>
    sky(random, pick(random, "dawn", "clear", "dusk")) +
    hills(random, 300, 14, "#7E9788") +
    box(0, 318, 660, 122, "#7B858B") +
    times(6, (index) => box(20 + index * 120, 392, 60, 7, "#fff")) +
    shape("M70 250q-6 -70 -44 -86h34l60 66h360q76 4 96 38q-30 26 -96 26h-350q-52 -4 -60 -44z", "#F4F7F8") +
    shape("M26 164h34l60 66h-44z", house.green) +
    shape("M250 276h120l-130 78h-40z", "#C3CDD2") +
    box(130, 262, 440, 9, house.green) +
    box(280, 306, 60, 24, "#8B979E", 12) +
    times(2, (index) => disc(260 + index * 230, 330, 13, house.ink)) +
    parcels(random, 400, 344, 5),
  // Containers are 58 wide and 64 apart, leaving 6 between them, the same as between the engine's
  // end at 170 and the first container at 176. Their lower edge at 238 sits just above the deck at
  // 240.
  train: (random: Random) =>
    sky(random, pick(random, "day", "dusk")) +
    peaks(random, 330, 200, "#7C97A8") +
    hills(random, 350, 30, "#4F8468") +
    times(7, (index) => box(30 + index * 100, 250, 18, 190, "#B9C0C4")) +
    box(0, 240, 660, 16, "#CDD3D6") +
    times(
      7,
      (index) =>
        container(random, 176 + index * 64, 214) +
        disc(190 + index * 64, 240, 6, house.ink) +
        disc(220 + index * 64, 240, 6, house.ink),
    ) +
    shape("M60 240v-30q8 -20 40 -20h70v50z", house.green) +
    box(78, 200, 26, 16, "#CFE6F2", 3),
  // Containers stack upwards in three rows of six: index 13 is column 1 of row 2, at x 178 and y
  // 214. The lowest row ends at 290, just over the hull at 292. The bridge comes last because it
  // overlaps the final column, which reaches 484, from 476 on.
  harbour: (random: Random) =>
    sky(random, pick(random, "clear", "dusk", "day")) +
    ground("water", 300, 440, "#5E9FBB", "#2F6885") +
    ripples(random, 310) +
    times(3, (index) =>
      stroke(
        `M${90 + index * 210} 300v-190h120M${90 + index * 210} 110l-30 40M${180 + index * 210} 110v60M${60 + index * 210} 300v-150h30`,
        "#CF6A38",
        7,
      ),
    ) +
    times(18, (index) => container(random, 116 + (index % 6) * 62, 266 - Math.floor(index / 6) * 26)) +
    shape("M70 292h470l-34 62h-400z", "#33475B") +
    box(476, 214, 52, 78, "#F2F3F5", 3),
  // The rotors are 56 wide from -98 and 42, so their middles meet the arm tips at -70 and 70. The
  // parcel is in the same group and shifts along with the drone.
  drone: (random: Random) =>
    sky(random, "clear") +
    peaks(random, 360, 190, "#88A59B") +
    hills(random, 360, 34, "#4F8C5E") +
    times(5, (index) =>
      at(
        90 + index * 120,
        400,
        0.8,
        box(-24, -34, 48, 34, "#F4EFE6") + shape("M-32 -32L0 -56L32 -32z", "#8A4B3C"),
      ),
    ) +
    at(
      300 + random() * 80,
      150,
      1.5,
      stroke("M-70 -10L0 0L70 -10M-40 4L0 0L40 4", house.ink, 6) +
        times(2, (index) => box(-98 + index * 140, -20, 56, 5, "#5B6670", 3)) +
        box(-20, -10, 40, 18, "#F2F3F5", 8) +
        parcel(-18, 40, 36, 28),
    ),
  // A house has its foot at y 0 of its own group and is raised by up to 20, so the row looks
  // uneven. The road comes after the houses and the van after the road.
  village: (random: Random) =>
    sky(random, "day") +
    hills(random, 230, 40, "#7FAE8C") +
    hills(random, 280, 20, "#5F9A62") +
    times(5, (index) =>
      at(
        70 + index * 130,
        320 - random() * 20,
        1.3,
        box(-34, -44, 68, 44, "#F6F1E7") +
          shape("M-44 -42L0 -70L44 -42z", "#6B7780") +
          box(-8, -26, 16, 26, "#8A6A52"),
      ),
    ) +
    road(340) +
    van(60 + random() * 280, 408, 1.25) +
    person(random, 560, 400, 1.1, "#C77700"),
};
