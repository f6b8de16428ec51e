import { readFileSync } from "node:fs";

/**
 * @typedef {{ name: string, colours: string[], value: string }} Shape What lies behind the icon.
 * @typedef {{
 *   path: string, apps: string[], icon: string, colour: string,
 *   shape: Shape | undefined, width: number, height: number, line: string,
 * }} Picture One line of the list; sizes in units of a phone that is 360 wide.
 */

const fullPage = [360, 720];

/** Sizes for lines that give none: what the place on the screen takes. */
const usualSizes = { icon: [24, 24], scene: [110, 110], box: [60, 40] };

/** @returns {Picture[]} */
export function readPictures() {
  const text = readFileSync(new URL("pictures.tsv", import.meta.url), "utf8");
  return text.trim().split("\n").slice(1).map(toPicture);
}

/** @param {string} line @returns {Picture} */
function toPicture(line) {
  const [path, , , size, , apps, icon, paint] = line.split("\t");
  const words = paint.split(" ").filter((word) => !word.startsWith("@"));
  const colour = words[0].startsWith("#") ? words.shift() : "";
  const shape = toShape(words);
  const [width, height] = sizeOf(paint, size, shape?.name);
  return { path, apps: apps.split("+"), icon, colour: colour ?? "", shape, width, height, line };
}

/** @param {string[]} words @returns {Shape | undefined} */
function toShape([name, ...rest]) {
  if (!name) return undefined;
  const colours = rest.filter((word) => word.startsWith("#"));
  return { name, colours, value: rest.slice(colours.length).join(" ") };
}

/**
 * The paint's own size wins; else the note on the size tells it ("38x38 in 45x45", "height 43, borders 25").
 * @param {string} paint @param {string} note @param {string | undefined} shape
 */
function sizeOf(paint, note, shape) {
  const pair = /@([\d.]+)x([\d.]+)/.exec(paint) ?? /([\d.]+)x([\d.]+)/.exec(note);
  if (pair) return [Number(pair[1]), Number(pair[2])];
  if (note.startsWith("full page")) return fullPage;
  const [width, height] = usualSizes[shape ?? "icon"] ?? usualSizes.icon;
  return [width, Number(/height (\d+)/.exec(note)?.[1] ?? height)];
}
