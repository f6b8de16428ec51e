import type { Settings } from "../core/component.ts";
import type { AddEvent, Handler } from "../core/events.ts";
import { Label } from "./label.ts";
import type { ViewEvents } from "./view.ts";

/** Shows what the camera sees. */
export class Camera extends Label {
  declare addEvent: AddEvent<ViewEvents & { takePicture(path: string): unknown }>;

  override init(settings: Settings) {
    super.init(settings);
    this.construct({ type: "baseui", model: "NativeCamera", widgetType: "Camera" });
  }

  /** The callback hears the path of the picture; an empty one when there is none. */
  takePicture(path?: string, callback?: Handler) {
    if (callback) this.addEvent("takePicture", callback);
    this.send("takePicture", path ?? "");
  }
  zoomIn(step?: number) {
    this.send("zoomIn", step || 1);
  }
  zoomOut(step?: number) {
    this.send("zoomOut", step || 1);
  }
  close() {
    this.send("close", "");
  }
}
