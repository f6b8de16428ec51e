import { Pictures } from "../device/pictures.ts";
import { drawable } from "./drag.ts";
import { NativePanel } from "./nativePanel.ts";

const PIXELS_PER_UNIT = 3;
const PEN = 2.6;

/** A pad to sign on with finger, pen or mouse. */
export class NativeSignature extends NativePanel {
  #paper = document.createElement("canvas");

  override look() {
    return { classes: "signature", style: "" };
  }

  override fill() {
    this.element.setAttribute("role", "img");
    this.element.ariaLabel ??= "签名区";
    this.element.append(this.#paper);
    drawable(this.#paper, () => this.#fit());
  }

  /** The paper gets its size with the first stroke; setting it again would wipe it. */
  #fit() {
    const { width, height, offsetWidth, offsetHeight } = this.#paper;
    const wanted = [offsetWidth * PIXELS_PER_UNIT, offsetHeight * PIXELS_PER_UNIT];
    if (width === wanted[0] && height === wanted[1]) return;
    [this.#paper.width, this.#paper.height] = wanted;
    const pen = this.#paper.getContext("2d")!;
    pen.scale(PIXELS_PER_UNIT, PIXELS_PER_UNIT);
    pen.fillStyle = "#ffffff";
    pen.fillRect(0, 0, offsetWidth, offsetHeight);
    pen.lineWidth = PEN;
    pen.lineCap = "round";
    pen.lineJoin = "round";
  }

  saveImg(path: string) {
    this.#fit();
    this.phone.part(Pictures).write(path, this.#paper);
  }

  clear() {
    this.#paper.width = 0;
  }
}
