import { createHash } from "node:crypto";
import { existsSync, mkdirSync, readdirSync, readFileSync, renameSync, rmSync, writeFileSync } from "node:fs";
import { dirname, join } from "node:path";
import { fileURLToPath } from "node:url";
import { drawMark } from "./marks.js";
import { readPictures } from "./rows.js";
import { drawShape, iconArea } from "./shapes.js";

/** @import { Picture } from "./rows.js" */

const pixelsPerUnit = 3;
const publicFolder = fileURLToPath(new URL("../../.cache/public", import.meta.url));
const stampFile = join(publicFolder, "..", "pictures.json");

const folders = {
  portal: "apps/com.quillmere.mobile.portal",
  oa: "apps/com.quillmere.microapp.oa",
  client: "client",
};

/** Draws the pictures whose line or drawing code has changed, and returns how many that were. */
export async function drawPictures() {
  const drawn = readStamp();
  const wanted = wantedFiles();
  const changed = [...wanted].filter(
    ([file, { stamp }]) => drawn[file] !== stamp || !existsSync(join(publicFolder, file)),
  );
  await Promise.all(changed.map(([file, { picture }]) => drawPicture(picture, join(publicFolder, file))));
  for (const file of Object.keys(drawn))
    if (!wanted.has(file)) rmSync(join(publicFolder, file), { force: true });
  const stamps = Object.fromEntries([...wanted].map(([file, { stamp }]) => [file, stamp]));
  if (changed.length > 0) replaceFile(stampFile, JSON.stringify(stamps));
  return changed.length;
}

/** @returns {Record<string, string>} */
function readStamp() {
  return existsSync(stampFile) ? JSON.parse(readFileSync(stampFile, "utf8")) : {};
}

/** Every file to be there, with its picture and a digest of all that decides its look. */
function wantedFiles() {
  const code = readdirSync(import.meta.dirname).filter((name) => name.endsWith(".js"));
  const codeText = code.map((name) => readFileSync(join(import.meta.dirname, name), "utf8")).join("");
  /** @type {Map<string, { picture: Picture, stamp: string }>} */
  const files = new Map();
  for (const picture of readPictures()) {
    const screen = screenOf(picture);
    const source = screen ? readFileSync(screen) : "";
    const digest = createHash("sha256").update(codeText).update(picture.line).update(source);
    const stamp = digest.digest("hex").slice(0, 16);
    for (const app of picture.apps) files.set(fileOf(picture.path, app), { picture, stamp });
  }
  return files;
}

/** The file of a picture that shows one of the client's own pages. @param {Picture} picture */
const screenOf = ({ icon }) =>
  icon.startsWith("screen:") ? join(import.meta.dirname, "screens", `${icon.slice(7)}.webp`) : undefined;

/** "res:" names the client's own resources, which belong to no app. @param {string} path @param {string} app */
function fileOf(path, app) {
  return path.startsWith("res:") ? join(folders.client, path.slice(4)) : join(folders[app], path);
}

/** @param {Picture} picture @param {string} file */
async function drawPicture(picture, file) {
  // Loading it takes a while, and mostly there is nothing to draw.
  const { default: sharp } = await import("sharp");
  const image = sharp(screenOf(picture) ?? Buffer.from(toSvg(picture)));
  const isPhoto = /\.jpe?g$/.test(file);
  const packed = isPhoto
    ? image.flatten({ background: "#FFFFFF" }).jpeg({ quality: 88, mozjpeg: true })
    : image.png({ palette: true });
  replaceFile(file, await packed.toBuffer());
}

/** @param {Picture} picture */
function toSvg({ icon, colour, shape, width, height }) {
  const [pixelWidth, pixelHeight] = [width, height].map((units) => Math.round(units * pixelsPerUnit));
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${pixelWidth}" height="${pixelHeight}" viewBox="0 0 ${width} ${height}">
    ${shape ? drawShape(shape, width, height) : ""}${drawMark(icon, colour, iconArea(shape, width, height))}</svg>`;
}

/** In one step, so that a second run at the same time never reads half a file. */
function replaceFile(file, content) {
  mkdirSync(dirname(file), { recursive: true });
  const temporary = `${file}.${process.pid}`;
  writeFileSync(temporary, content);
  renameSync(temporary, file);
}

if (process.argv[1] === fileURLToPath(import.meta.url)) console.log(`${await drawPictures()} pictures drawn`);
