import type { Settings } from "../core/component.ts";
import { View, type ViewSettings } from "./view.ts";

type Flag = boolean | "true" | "false";

/** How a picture fills its widget: stretched, whole, cropped, or in its own size. */
export type ScaleType = "fitXY" | "fitCenter" | "fillCenter" | "center";

export interface ImageSettings extends ViewSettings {
  /** A path of the app, a file's "sd://" path or a web address. */
  src?: string;
  scaleType?: ScaleType;
  cacheable?: Flag;
  scalable?: Flag;
  /** Shown until the picture has loaded. */
  preLoadImg?: string;
  /** Shown when the picture can't be loaded. */
  loadErrorImg?: string;
  circleClip?: Flag;
  tintColor?: string;
  /** A text to show as a QR code in place of a picture. */
  qrCodeString?: string;
}

/** A view that shows one picture. */
class Picture extends View {
  constructor(settings?: ImageSettings | string | null) {
    super(settings);
  }

  setSrc(src?: string | null, scaleType?: ScaleType | null) {
    this.content.src = src;
    if (scaleType) this.content.scaleType = scaleType;
    this.fireMethod("setSrc", { src, scaleType: scaleType ?? "fitXY" });
  }
}

export class Image extends Picture {
  override init(settings: Settings) {
    super.init(settings);
    this.construct({ type: "baseui", model: "NativeImage" });
  }

  getSrc(): string | undefined {
    return this.isRender ? this.fireMethod("getSrc") : this.content.src;
  }
  /** Shows the QR code of a text. */
  setQRCodeImage(text: string) {
    this.store("qrCodeString", text, "setQRCodeImage");
  }
  setScalable(scalable: unknown) {
    this.store("scalable", scalable, "setScalable");
  }
  getScalable(): any {
    return this.content.scalable ?? false;
  }
  setCacheable(cacheable: unknown) {
    this.store("cacheable", cacheable);
  }
  getCacheable(): any {
    return this.content.cacheable ?? false;
  }
  setPreLoadImg(path: string) {
    this.store("preLoadImg", path);
  }
  getPreLoadImg(): string | null {
    return this.content.preLoadImg ?? null;
  }
  setLoadErrorImg(path: string) {
    this.store("loadErrorImg", path);
  }
  getLoadErrorImg(): string | null {
    return this.content.loadErrorImg ?? null;
  }
  setCircleClip(clipped: unknown) {
    this.store("circleClip", clipped, "setCircleClip");
  }
  getCircleClip(): any {
    return this.content.circleClip ?? false;
  }
  setTintColor(color?: string | null) {
    if (color) this.store("tintColor", color, "setTintColor");
  }

  /** Copies the shown picture into the device's album; tells whether that was done. */
  saveIntoAlbum(): boolean {
    if (!this.isRender || !this.getSrc()) return false;
    return Boolean(this.fireMethod("saveIntoAlbum"));
  }
}

export class NewImage extends Picture {
  override init(settings: Settings) {
    super.init(settings);
    this.construct({ type: "baseui", model: "NativeNewImage" });
  }
}

/** A picture that may move. */
export class GIFImage extends Picture {
  override init(settings: Settings) {
    super.init(settings);
    this.construct({ type: "baseui", model: "NativeGIFImage" });
  }
}
