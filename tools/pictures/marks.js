import { createRequire } from "node:module";
import { outlineOf } from "./words.js";

/** @typedef {{ x: number, y: number, width: number, height: number }} Area */

const tabler = createRequire(import.meta.url)("@iconify-json/tabler/icons.json");

/**
 * Draws an icon ("star") or a word ("text:热") as large as the area allows, in its middle.
 * @param {string} icon @param {string} colour @param {Area} area
 */
export function drawMark(icon, colour, area) {
  if (icon === "=") return "";
  return icon.startsWith("text:") ? drawWord(icon.slice(5), colour, area) : drawIcon(icon, colour, area);
}

/** @param {string} name @param {string} colour @param {Area} area */
function drawIcon(name, colour, area) {
  const icon = tabler.icons[name] ?? tabler.icons[tabler.aliases[name]?.parent];
  if (!icon) throw new Error(`There is no icon "${name}" in the icon set.`);
  const side = Math.min(area.width, area.height);
  const x = area.x + (area.width - side) / 2;
  const y = area.y + (area.height - side) / 2;
  return `<svg x="${x}" y="${y}" width="${side}" height="${side}" viewBox="${viewBoxOf(name)}" color="${colour}">${icon.body}</svg>`;
}

/** The icon set leaves a margin in its 24 by 24, a wide one around arrows, which would make small pictures tiny. */
function viewBoxOf(name) {
  return name.startsWith("chevron") ? "4 4 16 16" : "1.5 1.5 21 21";
}

/** @param {string} word @param {string} colour @param {Area} area */
function drawWord(word, colour, area) {
  const { data, box } = outlineOf(word);
  const width = box.x2 - box.x1;
  const height = box.y2 - box.y1;
  const scale = Math.min(area.width / width, area.height / height);
  const x = area.x + (area.width - width * scale) / 2 - box.x1 * scale;
  const y = area.y + (area.height - height * scale) / 2 - box.y1 * scale;
  return `<path transform="translate(${x} ${y}) scale(${scale})" fill="${colour}" d="${data}"/>`;
}
