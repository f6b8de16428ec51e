/*
 * Lays a canvas over an image, lets `drawable` take lines on the canvas, and joins both layers
 * into one saved picture. The canvas's `ready` mark links the steps: `#prepare` sizes the sheet
 * while the mark is absent, and `setSrc` removes it.
 */
import { element } from "../device/element.ts";
import { Pictures } from "../device/pictures.ts";
import { drawable } from "./drag.ts";
import { units } from "./layout.ts";
import { View } from "./nativeView.ts";
import { addSetters } from "./widgetBase.ts";

const PIXELS_PER_UNIT = 3;

/** A picture with a sheet over it that takes the lines. */
export class NativeImageGraffiti extends View {
  #picture = element("img", { alt: "", draggable: false });
  #sheet = element("canvas");

  override look() {
    return { classes: "graffiti" };
  }

  override fill() {
    this.element.append(this.#picture, this.#sheet);
    if (this.content.src) this.setSrc(this.content.src);
    drawable(this.#sheet, () => this.#prepare());
  }

  /** The sheet gets its size with the first line; setting it again would wipe it. */
  #prepare() {
    const pen = this.#sheet.getContext("2d")!;
    if (this.#sheet.dataset.ready === undefined) {
      this.#sheet.width = this.#sheet.offsetWidth * PIXELS_PER_UNIT;
      this.#sheet.height = this.#sheet.offsetHeight * PIXELS_PER_UNIT;
      this.#sheet.dataset.ready = "";
      // Setting a size resets the pen, so the scale follows it, and just once: a second call would
      // multiply it to 9. Lines are then measured in layout units.
      pen.scale(PIXELS_PER_UNIT, PIXELS_PER_UNIT);
    }
    pen.lineCap = "round";
    pen.lineJoin = "round";
    pen.lineWidth = units(this.content.lineWidth) || 3;
    pen.strokeStyle = this.content.lineColor ?? "#ff0000";
  }

  /** Another picture begins without lines. */
  setSrc(src: string) {
    this.#picture.src = this.pictureUrl(src);
    delete this.#sheet.dataset.ready;
    // A width of 0 wipes the lines and lets `save` pass over the sheet until `#prepare` sizes it
    // again.
    this.#sheet.width = 0;
  }

  save() {
    const { offsetWidth, offsetHeight } = this.element;
    const whole = element("canvas", {
      width: offsetWidth * PIXELS_PER_UNIT,
      height: offsetHeight * PIXELS_PER_UNIT,
    });
    const pen = whole.getContext("2d")!;
    pen.fillStyle = "#ffffff";
    pen.fillRect(0, 0, whole.width, whole.height);
    for (const layer of [this.#picture, this.#sheet]) {
      // `drawImage` throws for a canvas of width 0 or a broken picture, so both are left out.
      const isEmpty = layer instanceof HTMLImageElement ? !layer.naturalWidth : !layer.width;
      if (!isEmpty) pen.drawImage(layer, 0, 0, whole.width, whole.height);
    }
    const path = `sd://graffiti/${Date.now()}.jpg`;
    return this.phone.part(Pictures).write(path, whole) ? path : "";
  }
}

addSetters(NativeImageGraffiti, { setLineWidth: "lineWidth", setLineColor: "lineColor" });
