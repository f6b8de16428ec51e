/*
 * Paints a fixed list of coloured rectangles into a raster of dots and wraps it as a PNG image.
 * The raster is compressed whole, and the chunk helpers then frame each part with its length and
 * checksum. Nothing is read or kept between calls, so the result depends on the constants alone.
 */
import { zlibSync } from "fflate";

const width = 640;
const height = 400;

type Colour = [red: number, green: number, blue: number];
type Box = [left: number, top: number, right: number, bottom: number, colour: Colour];

/** An office with a window, desks and screens, from back to front. */
const scene: Box[] = [
  [0, 0, 640, 270, [232, 236, 238]],
  [0, 270, 640, 400, [176, 152, 126]],
  [60, 40, 330, 190, [255, 255, 255]],
  [70, 50, 190, 180, [158, 202, 230]],
  [200, 50, 320, 180, [158, 202, 230]],
  [70, 140, 190, 180, [104, 156, 116]],
  [200, 150, 320, 180, [104, 156, 116]],
  [430, 50, 580, 130, [12, 135, 96]],
  [440, 60, 570, 120, [240, 246, 243]],
  ...[80, 350].flatMap((left): Box[] => [
    [left, 262, left + 220, 276, [120, 88, 62]],
    [left + 10, 276, left + 22, 360, [92, 66, 46]],
    [left + 198, 276, left + 210, 360, [92, 66, 46]],
    [left + 70, 190, left + 160, 248, [52, 60, 66]],
    [left + 76, 196, left + 154, 242, [86, 140, 190]],
    [left + 108, 248, left + 122, 262, [52, 60, 66]],
    [left + 178, 244, left + 194, 262, [207, 66, 56]],
  ]),
];

/** A picture of a duty room, drawn dot by dot. */
export function makePicture(): Uint8Array {
  // Each row is one filter byte, left at 0 for unfiltered, and then three bytes a dot: 1 + 640 * 3
  // = 1921 bytes.
  const dots = new Uint8Array(height * (1 + width * 3));
  for (const [left, top, right, bottom, colour] of scene) {
    for (let y = top; y < bottom; y++) {
      // The extra 1 skips the row's filter byte, so dot x = 10, y = 2 starts at 2 * 1921 + 1 + 30
      // = 3873.
      for (let x = left; x < right; x++) dots.set(colour, y * (1 + width * 3) + 1 + x * 3);
    }
  }
  const size = new Uint8Array(13);
  new DataView(size.buffer).setUint32(0, width);
  new DataView(size.buffer).setUint32(4, height);
  // Eight bits a channel and plain RGB; the last three bytes stay 0 for the default compression
  // and filtering and no interlacing.
  size.set([8, 2], 8);
  const signature = [137, 80, 78, 71, 13, 10, 26, 10];
  return Uint8Array.from([
    ...signature,
    ...chunk("IHDR", size),
    ...chunk("IDAT", zlibSync(dots)),
    ...chunk("IEND"),
  ]);
}

function chunk(name: string, content = new Uint8Array()): number[] {
  const body = [...new TextEncoder().encode(name), ...content];
  // The length counts the content alone, while the checksum covers the name as well.
  return [...bytesOf(content.length), ...body, ...bytesOf(checksum(body))];
}

/**
 * Highest byte first, as PNG wants it: 640 becomes 0, 0, 2, 128.
 */
const bytesOf = (number: number) => [24, 16, 8, 0].map((shift) => (number >>> shift) & 255);

/**
 * The CRC-32 that PNG prescribes, taken bit by bit from the lowest one.
 */
function checksum(bytes: number[]): number {
  let rest = ~0;
  for (const byte of bytes) {
    rest ^= byte;
    for (let bit = 0; bit < 8; bit++) rest = (rest >>> 1) ^ (rest & 1 ? 0xedb88320 : 0);
  }
  // The shift by 0 turns the signed result of ~ into an unsigned 32-bit number.
  return ~rest >>> 0;
}
