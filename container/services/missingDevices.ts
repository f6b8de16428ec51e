import { failed, NativeObject } from "../bridge/native.ts";

/** A device that this phone doesn't have: it refuses every call, and raises the event of a failure. */
function missing(methods: string, failures: Record<string, string> = {}) {
  // A new class for each call, so the methods of one device don't appear on another.
  class Missing extends NativeObject {}
  // Names come from the list, divided at single spaces, and from the keys of failures, so a method
  // with an event needn't be listed twice.
  for (const method of [...methods.split(" "), ...Object.keys(failures)]) {
    Object.defineProperty(Missing.prototype, method, {
      value(this: Missing) {
        // For example, startProximitySensor fires onPSFailure and then returns the refusal;
        // stopProximitySensor has no event and just refuses.
        if (failures[method]) this.fire(failures[method]);
        return failed("no such device");
      },
    });
  }
  return Missing;
}

export const iAppOffice = missing(
  "setWebUrl setRecordId setFileType setUserName setPGFType openFile unInit isWPSInstalled",
);
export const VantrelUtils = missing(
  "isSharePrintApkInstalled sharePrint getCurrentPosition isProviderEnabled openGPS",
);
export const Bluetooth = missing(
  "openBluetooth initIntentFilter searchDevices connect sendSelectIndex printData printWithCommand printImage close",
);
export const Record = missing(
  "setPath getPath setMaxTime getMaxTime getRecordTime startRecord isRecord stopRecord",
);
export const AudioPlay = missing(
  "addEvent start seekTo pause stop getDuration getState getCurrentPosition isLooping setVolume getVolume volumeUp volumeDown",
);
export const NativeSensor = missing("stopProximitySensor stopAccelerometerSensor", {
  startProximitySensor: "onPSFailure",
  startAccelerometerSensor: "onASFailure",
});

/** The calendar can't be reached from a browser. */
export class timeZoneBridge extends NativeObject {
  /**
   * The event's name is built from the page's own identifier: a funcId of "add1" delivers
   * "add1Fail".
   */
  saveContactEvent({ funcId }: { funcId: string }) {
    this.page.deliver(`${funcId}Fail`);
  }
  removeContactEvent({ funcId }: { funcId: string }) {
    this.page.deliver(`${funcId}Fail`);
  }
}
