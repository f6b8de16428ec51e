/*
 * Starts and stops the phone's proximity and acceleration sensors. Handlers are registered before
 * the start call, so that a quick first answer finds them, and each sensor has answer names of its
 * own, so the two don't mix.
 */
import type { Handler } from "../core/events.ts";
import { NativeDevice } from "./nativeDevice.ts";

/** Tells what is near the phone and how it moves. */
export class SensorManager extends NativeDevice {
  static override readonly twin = "NativeSensor";

  startProximitySensor(ok?: Handler, fail?: Handler) {
    this.awaitAnswer({ onPSSuccess: ok, onPSFailure: fail });
    this.send("startProximitySensor");
  }
  /**
   * Only tells the native side to stop; the handlers aren't taken back here.
   */
  stopProximitySensor() {
    this.send("stopProximitySensor");
  }
  startAccelerometerSensor(ok?: Handler, fail?: Handler) {
    this.awaitAnswer({ onASSuccess: ok, onASFailure: fail });
    this.send("startAccelerometerSensor");
  }
  stopAccelerometerSensor() {
    this.send("stopAccelerometerSensor");
  }
}
