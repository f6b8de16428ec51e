/** A machine without a Chinese font draws one box for every character. */
export function hasChineseFont() {
  const pen = new OffscreenCanvas(1, 1).getContext("2d")!;
  const heightOf = (letter: string) => pen.measureText(letter).actualBoundingBoxAscent;
  return heightOf("一") !== heightOf("国");
}

/** A phone shows text in its own font at once. Ours is for computers that know no Chinese. */
export async function loadMissingFont() {
  if (hasChineseFont()) return;
  await Promise.all([import("@fontsource/noto-sans-sc/400.css"), import("@fontsource/noto-sans-sc/700.css")]);
}
