/*
 * Hands work to other apps and to functions of the system: calls, text messages, position,
 * clipboard, archives, sharing, payment and the installing of packages. Most functions make one
 * native call by name through `tell`, `ask` or `isTrue`, while sharing and payment go through
 * `BridgeUtil` to bridges of their own. Handlers are registered before the call is sent, so that a
 * quick answer already finds them. Their names are fixed, except in `install`, which numbers them
 * with a counter kept per page.
 */
import { perPage } from "../core/context.ts";
import type { Handler } from "../core/events.ts";
import { stringToJson } from "../core/json.ts";
import { BridgeUtil } from "../core/results.ts";
import { ask, expectAnswers, expectIfGiven, isTrue, tell } from "./capability.ts";

export function tel(phoneNumber: string) {
  tell("tel", { phoneNumber });
}
export function openSystemDial(phoneNumber?: string | null) {
  tell("openSystemDial", { phoneNumber: phoneNumber || "" });
}
export function openSystemSms(phone?: string | null, content?: string | null) {
  tell("openSystemSms", { phone: phone || "", content: content || "" });
}
/**
 * Passes a missing number or text on as it is, whereas `openSystemSms` turns both into "".
 */
export function sendSms(phone?: string | null, content?: string | null) {
  tell("sendSms", { phone, content });
}
export function browser(url: string) {
  tell("browser", { url });
}

export interface LocateHandlers {
  onSuccess?: Handler;
  onFailure?: Handler;
}

/** With an interval, each further position reaches the same handlers. */
export function locate(param?: LocateHandlers | null, interval?: unknown) {
  // Success and failure arrive under the one name `location`: a null or undefined position means
  // failure, and `onFailure` is then called without arguments. Without `param` the answer is taken
  // and dropped.
  expectAnswers({
    location: (location: unknown, detail: unknown) => {
      if (location === null || location === undefined) param?.onFailure?.();
      else param?.onSuccess?.(location, detail);
    },
  });
  // A missing interval goes out as "", and so does an interval of 0.
  return ask("getLocation", { interval: interval || "" });
}
export function stopLocate() {
  tell("stopLocate");
}
export function getAddress(param: object, cb?: Handler | null) {
  expectIfGiven({ onGetAddressSuccess: cb });
  tell("getAddress", { address: param });
}
export const calculateLineDistance = (latlng1: object, latlng2: object) =>
  tell("calculateLineDistance", { latlng1, latlng2 });
export const detectLocatePermissions = () => tell("detectLocatePermissions");

export const copyToClipboard = (text: string) => isTrue("copyToClipboard", { text });
export const getClipboardContent = () => ask("getClipboardContent");

export function zipFile(zipFile: string, filePaths: string[], cb?: Handler | null) {
  expectIfGiven({ zipFileResult: cb });
  tell("zipFile", { zipFile, filePaths });
}
/**
 * The native method is spelled `unzipFile` and its answer `unzipFileResult`, unlike the name of
 * this function; both strings have to stay as they are to match the other side.
 */
export function unZipFile(zipFile: string, unZipPath: string, cb?: Handler | null) {
  expectIfGiven({ unzipFileResult: cb });
  tell("unzipFile", { zipFile, unZipPath });
}
export function openFile(file: string, type?: string, ok?: Handler | null, fail?: Handler | null) {
  expectIfGiven({ onChooseFileSuccessFn: ok, onChooseFileFailureFn: fail });
  return ask("openFile", { file, type });
}

/** Writes the type and the scene into the caller's record. */
export function shareWebchat(
  type: unknown,
  scene: unknown,
  data?: Record<string, unknown> | null,
  cb?: Handler | null,
) {
  expectIfGiven({ onWebchatResponse: cb });
  // Overwrites a `type` or `scene` that the record already has, so the arguments win.
  if (data) Object.assign(data, { type, scene });
  BridgeUtil.invokeBridgeMethod("shareBridge", "share", data);
}

/**
 * `pay` and `oauth` go to different bridges but listen under the same two names, so an answer
 * can't be told apart by its name. Start one only when the other has been answered.
 */
export const WX = {
  pay(data?: object, ok?: Handler | null, fail?: Handler | null) {
    expectIfGiven({ onWebPayResponseSuccess: ok, onWebPayResponsefailure: fail });
    BridgeUtil.invokeBridgeMethod("wxPayshareBridge", "pay", data);
  },
  oauth(ok?: Handler | null, fail?: Handler | null) {
    expectIfGiven({ onWebPayResponseSuccess: ok, onWebPayResponsefailure: fail });
    BridgeUtil.invokeBridgeMethod("wxOAuthBridge", "oauth");
  },
};
export const isWXAppInstalled = () =>
  BridgeUtil.invokeBridgeBooleanMethod("wxOAuthBridge", "isWeixinAvilible");

export const ALI = {
  pay(data?: object, ok?: Handler | null, fail?: Handler | null) {
    expectIfGiven({ onALIPayResponseSuccess: ok, onALIPayResponsefailure: fail });
    BridgeUtil.invokeBridgeMethod("aliPayBridge", "pay", data);
  },
};

/**
 * `className` and `param` are optional and are passed on untouched, undefined included.
 */
export function openInstalledApp(packageName: string, className?: string, param?: unknown) {
  tell("openInstalledApp", { packageName, className, param });
}
export const isAppInstalled = (packageName: string) => isTrue("isAppInstalled", { packageName });
export const getAppVersion = (packageName?: string | null) =>
  tell("getAppVersion", { packageName: packageName || "" });

/**
 * The counter goes up before it is used: the first package gets 1001 and answers on
 * `installSuccess1001` or `installFailure1001`, the second gets 1002. Two installations under way
 * at once therefore don't call each other's handlers.
 */
const installs = perPage(() => ({ appInstallId: 1000 }));

/** Hands a package to the system's installer; each one answers on ids of its own. */
export function install(file: string, ok?: Handler | null, fail?: Handler | null) {
  const state = installs();
  state.appInstallId += 1;
  const { appInstallId } = state;
  expectIfGiven({ [`installSuccess${appInstallId}`]: ok, [`installFailure${appInstallId}`]: fail });
  tell("install", { file, appInstallId });
}

/**
 * Second names for the same functions, so a change to one of them shows under both names.
 */
export {
  getAppVersion as getNativeAppVersion,
  install as installNativeApp,
  isAppInstalled as isNativeAppInstalled,
  openInstalledApp as openInstalledNativeApp,
};

/** Whether the app was started from an address rather than by a message. */
export const isCalledFromUri = (params: unknown): boolean => Boolean(stringToJson(params)?.urlData);
