/*
 * Wraps the native drawing widget. The setters hand each value to `store` together with the native
 * method that applies it, while `save` keeps nothing here and returns what the native side
 * answers.
 */
import type { Settings } from "../core/component.ts";
import { View, type ViewSettings } from "./view.ts";

export interface GraffitiSettings extends ViewSettings {
  src?: string;
  lineWidth?: number | string;
  lineColor?: string;
}

/** A picture to draw lines on. */
export class NativeImageGraffiti extends View {
  constructor(settings?: GraffitiSettings | string | null) {
    super(settings);
  }

  override init(settings: Settings) {
    super.init(settings);
    this.construct({ type: "baseui", model: "NativeImageGraffiti" });
  }

  setSrc(src: string) {
    this.store("src", src, "setSrc");
  }
  setLineWidth(width: number | string) {
    this.store("lineWidth", width, "setLineWidth");
  }
  setLineColor(color: string) {
    this.store("lineColor", color, "setLineColor");
  }
  /** Answers the path of the picture with its lines. */
  save() {
    // The lines exist only on the native side, so the result can't be worked out from `content`.
    return this.fireMethod("save");
  }
}
