import type { Settings } from "../core/component.ts";
import type { Handler } from "../core/events.ts";
import { NativeDevice } from "./nativeDevice.ts";

/** Tells what is near the phone and how it moves. */
export class SensorManager extends NativeDevice {
  override init(settings: Settings) {
    super.init(settings);
    this.createTwin("NativeSensor");
  }
  startProximitySensor(ok?: Handler, fail?: Handler) {
    this.awaitAnswer({ onPSSuccess: ok, onPSFailure: fail });
    this.send("startProximitySensor");
  }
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
