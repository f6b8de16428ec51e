/*
 * Shows the rear camera in a video element that the caller places, and ends the camera's tracks on
 * stop.
 */
import { element } from "./element.ts";

/** What the rear camera sees now, until it is stopped. */
export class LiveCamera {
  readonly video = element("video", { muted: true, playsInline: true });
  #isStopped = false;

  async start() {
    const stream = await navigator.mediaDevices.getUserMedia({ video: { facingMode: "environment" } });
    this.video.srcObject = stream;
    // A stop during the wait for the stream found no tracks to end, so the camera would stay on
    // without this second call.
    if (this.#isStopped) this.stop();
    else await this.video.play();
  }

  stop() {
    this.#isStopped = true;
    for (const track of (this.video.srcObject as MediaStream | null)?.getTracks() ?? []) track.stop();
  }
}
