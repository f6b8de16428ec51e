/*
 * Puts one bridge class together from many objects: the class is empty, and its methods are copied
 * onto the prototype, so `this` in them is the bridge object they are called on. `prepare` is the
 * step that has to be over before the first page opens.
 */
import { NativeObject } from "../bridge/native.ts";
import { Arrivals } from "../device/arrivals.ts";
import { camera } from "../device/camera.ts";
import { faceCapture } from "../device/face.ts";
import { missingAbilities } from "../device/missing.ts";
import { office } from "../device/office.ts";
import { otherApps } from "../device/otherApps.ts";
import { pickedFolder } from "../device/picker.ts";
import { positioning } from "../device/positioning.ts";
import { pushAddress } from "../device/push.ts";
import { deviceState } from "../device/state.ts";
import type { Phone } from "../phone/phone.ts";
import { Disk } from "../storage/disk.ts";
import { FileStore } from "../storage/fileStore.ts";

/** The phone's abilities. There are many, so each subject stands in a file of `device/`. */
export class baseCapacityBridge extends NativeObject {}

const subjects = [
  deviceState,
  camera,
  faceCapture,
  positioning,
  office,
  otherApps,
  pushAddress,
  missingAbilities,
];
// If two subjects share a name, the later one in the list wins. A getter would be read once, here,
// and only its value copied.
Object.assign(baseCapacityBridge.prototype, ...subjects);

export async function prepare(phone: Phone) {
  // Awaited, so that the disk is open before the file store and the arrivals are touched.
  await phone.part(Disk).open();
  phone.part(FileStore).remove(pickedFolder(phone));
  phone.part(Arrivals).start();
}
