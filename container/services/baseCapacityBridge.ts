import { NativeObject } from "../bridge/native.ts";
import { camera } from "../device/camera.ts";
import { faceCapture } from "../device/face.ts";
import { pickedFolder } from "../device/picker.ts";
import { pushAddress } from "../device/push.ts";
import { deviceState } from "../device/state.ts";
import type { Phone } from "../phone/phone.ts";
import { Disk } from "../storage/disk.ts";
import { FileStore } from "../storage/fileStore.ts";

/** The phone's abilities. There are many, so each subject stands in a file of `device/`. */
export class baseCapacityBridge extends NativeObject {}

Object.assign(baseCapacityBridge.prototype, deviceState, camera, faceCapture, pushAddress);

export async function prepare(phone: Phone) {
  await phone.part(Disk).open();
  phone.part(FileStore).remove(pickedFolder(phone));
}
