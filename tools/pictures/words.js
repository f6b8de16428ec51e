import { readFileSync } from "node:fs";
import { createRequire } from "node:module";
import opentype from "opentype.js";

const require = createRequire(import.meta.url);
const fontFolder = "@fontsource/noto-sans-sc";
const weight = 700;

/** The font comes in about a hundred files, each for some ranges of characters. */
const fontRanges = Object.entries(
  /** @type {Record<string, string>} */ (require(`${fontFolder}/unicode.json`)),
);

/** @type {Map<string, opentype.Font>} */
const openFonts = new Map();

/** @param {string} character */
function fontOf(character) {
  const code = character.codePointAt(0) ?? 0;
  const entry = fontRanges.find(([, ranges]) => ranges.split(",").some((range) => isWithin(code, range)));
  if (!entry) throw new Error(`The font has no character "${character}".`);
  const part = entry[0].replace(/[[\]]/g, "");
  const font = openFonts.get(part) ?? openFont(part);
  openFonts.set(part, font);
  return font;
}

/** @param {number} code @param {string} range such as "U+4e00-4e0f" */
function isWithin(code, range) {
  const [first, last = first] = range.replace("U+", "").split("-");
  return code >= Number.parseInt(first, 16) && code <= Number.parseInt(last, 16);
}

/** @param {string} part */
function openFont(part) {
  const file = readFileSync(
    require.resolve(`${fontFolder}/files/noto-sans-sc-${part}-${weight}-normal.woff`),
  );
  return opentype.parse(file.buffer.slice(file.byteOffset, file.byteOffset + file.byteLength));
}

/**
 * A word as outlines, since the machine that draws may have no Chinese font.
 * @param {string} word
 * @returns {{ data: string, box: { x1: number, y1: number, x2: number, y2: number } }}
 */
export function outlineOf(word) {
  const path = new opentype.Path();
  let x = 0;
  for (const character of word) {
    const font = fontOf(character);
    path.extend(font.getPath(character, x, 0, 100));
    x += font.getAdvanceWidth(character, 100);
  }
  return { data: path.toPathData(2), box: path.getBoundingBox() };
}
