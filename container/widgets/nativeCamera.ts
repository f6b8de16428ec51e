/*
 * Shows a running camera in a page and takes pictures of it. Filling the widget starts the camera,
 * or puts a message in its place if that fails. The zoom only scales the video on screen, so
 * taking a picture cuts the same middle part out of the full frame and reports the file through an
 * event.
 */
import { element } from "../device/element.ts";
import { LiveCamera } from "../device/liveCamera.ts";
import { Pictures } from "../device/pictures.ts";
import { View } from "./nativeView.ts";

const LARGEST_ZOOM = 8;
/** How much one step enlarges. */
const STEP = 0.25;

/** The camera's live view within a page. */
export class NativeCamera extends View {
  #camera = new LiveCamera();
  #zoom = 1;

  override look() {
    return { classes: "camera" };
  }

  override fill() {
    this.element.append(this.#camera.video);
    this.#camera.start().catch(() => this.element.replaceChildren("没有可用的摄像头"));
  }

  zoomIn(step: number) {
    this.#setZoom(this.#zoom + Number(step) * STEP);
  }
  zoomOut(step: number) {
    this.#setZoom(this.#zoom - Number(step) * STEP);
  }
  #setZoom(zoom: number) {
    this.#zoom = Math.min(LARGEST_ZOOM, Math.max(1, zoom));
    this.#camera.video.style.scale = String(this.#zoom);
  }

  /** The picture shows what the view shows. */
  takePicture(path: string) {
    const { videoWidth, videoHeight } = this.#camera.video;
    // Until the camera has delivered a frame the width is 0, and the page gets an empty path.
    if (!videoWidth) return this.fire("takePicture", "");
    const [width, height] = [videoWidth / this.#zoom, videoHeight / this.#zoom];
    const picture = element("canvas", { width, height });
    // At zoom 2 a frame of 640 by 480 gives a cut of 320 by 240 that starts at 160, 120.
    const [left, top] = [(videoWidth - width) / 2, (videoHeight - height) / 2];
    picture
      .getContext("2d")!
      .drawImage(this.#camera.video, left, top, width, height, 0, 0, picture.width, picture.height);
    const file = path || `sd://camera/${Date.now()}.jpg`;
    const isWritten = this.phone.part(Pictures).write(file, picture);
    this.fire("takePicture", isWritten ? file : "");
  }

  close() {
    this.#camera.stop();
  }
  override destroy() {
    this.#camera.stop();
    super.destroy();
  }
}
