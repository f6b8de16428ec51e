import { element } from "../element.ts";

export interface Watermark {
  waterMarkText?: string;
  /** May begin with two digits for how solid it is: "#19888888". */
  waterMarkColor?: string;
  waterMarkColorAlpha?: string;
}

const WIDTH = 180;
const HEIGHT = 130;
const SHARPNESS = 2;

/** The reader's name all over the document, below the finger's way. */
export function makeWatermark({ waterMarkText, waterMarkColor, waterMarkColorAlpha }: Watermark) {
  const layer = element("div", { className: "watermark" });
  if (!waterMarkText) return layer;
  const tile = element("canvas", { width: WIDTH * SHARPNESS, height: HEIGHT * SHARPNESS });
  const pen = tile.getContext("2d")!;
  pen.scale(SHARPNESS, SHARPNESS);
  pen.translate(WIDTH / 2, HEIGHT / 2);
  pen.rotate(-Math.PI / 9);
  pen.font = `18px ${getComputedStyle(document.documentElement).fontFamily}`;
  pen.textAlign = "center";
  pen.fillStyle = `#${/[\da-f]{6}$/i.exec(waterMarkColor ?? "")?.[0] ?? "888888"}`;
  // A mark that can hardly be seen on white would say nothing on a photo of the screen.
  pen.globalAlpha = Math.max(0.18, Number(waterMarkColorAlpha) || 0);
  pen.fillText(waterMarkText, 0, 0, WIDTH);
  layer.style.background = `url(${tile.toDataURL()}) 0 0 / ${WIDTH}px ${HEIGHT}px`;
  return layer;
}
