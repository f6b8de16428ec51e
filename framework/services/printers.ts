/*
 * Drives three native plug-ins: one for office documents, one that prints through another app and
 * deals with the position, and a Bluetooth printer. Each class names its native side in `twin`,
 * and its methods pass their arguments on in a single call. Methods built on `isTrue` return a
 * boolean, while those built on `send` drop the reply, so their caller learns nothing of the
 * outcome.
 */
import { NativeDevice } from "./nativeDevice.ts";

/** A plug-in that opens office documents. */
export class iAppOffice extends NativeDevice {
  static override readonly twin = "com.talvexon.iAppOffice.iAppOffice";

  setWebUrl(data: unknown) {
    this.send("setWebUrl", { data });
  }
  setRecordId(data: unknown) {
    this.send("setRecordId", { data });
  }
  setFileType(data: unknown) {
    this.send("setFileType", { data });
  }
  setUserName(data: unknown) {
    this.send("setUserName", { data });
  }
  setPGFType(data: unknown) {
    this.send("setPGFType", { data });
  }
  openFile(data: unknown) {
    this.send("openFile", { data });
  }
  unInit(data: unknown) {
    this.send("unInit", { data });
  }
  isWPSInstalled() {
    return this.isTrue("isWPSInstalled", "");
  }
}

/** Prints through another app, and tells where the phone is. */
export class VantrelUtils extends NativeDevice {
  static override readonly twin = "com.talvexon.vtc.bluetooth.VantrelUtils";

  isSharePrintApkInstalled() {
    return this.isTrue("isSharePrintApkInstalled", "");
  }
  sharePrint(file: string, type: string) {
    this.send("sharePrint", { file, type });
  }
  getCurrentPosition(model: unknown, minTime: unknown, minDistance: unknown) {
    this.send("getCurrentPosition", { model, minTime, minDistance });
  }
  isProviderEnabled() {
    return this.isTrue("isProviderEnabled", "");
  }
  openGPS() {
    this.send("openGPS", "");
  }
}

/** A printer near by. */
export class Bluetooth extends NativeDevice {
  /**
   * Returns the object whatever `openBluetooth` answers; a caller who needs the result has to ask
   * `openBluetooth` itself.
   */
  static open() {
    const printer = new Bluetooth();
    printer.openBluetooth();
    return printer;
  }
  static override readonly twin = "com.talvexon.orv.client.core.nativeAbility.Bluetooth";

  openBluetooth() {
    return this.isTrue("openBluetooth");
  }
  initIntentFilter() {
    this.send("initIntentFilter");
  }
  searchDevices() {
    return this.isTrue("searchDevices", "");
  }
  /**
   * The device is sent as the whole value, not wrapped in a record as the index and the print data
   * are.
   */
  connect(device: object) {
    return this.isTrue("connect", device);
  }
  sendSelectIndex(index: number) {
    this.send("sendSelectIndex", { index });
  }
  /**
   * The native method is called `printData`, unlike this one.
   */
  print(data: unknown) {
    return this.isTrue("printData", { data });
  }
  printWithCommand(data: unknown) {
    this.send("printWithCommand", { data });
  }
  /**
   * The path travels under `data`, the key that `print` uses for its content.
   */
  printImage(path: string, width: unknown) {
    this.send("printImage", { data: path, width });
  }
  close() {
    return this.isTrue("close", "");
  }
}
