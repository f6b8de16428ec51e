import { NativeObject } from "../bridge/native.ts";
import { faceCapture } from "../device/face.ts";
import { pushAddress } from "../device/push.ts";
import { deviceState } from "../device/state.ts";

/** The phone's abilities. There are many, so each subject stands in a file of `device/`. */
export class baseCapacityBridge extends NativeObject {}

Object.assign(baseCapacityBridge.prototype, deviceState, faceCapture, pushAddress);
