/*
 * Puts questions and requests to the phone about its network, screen, language, identity, push
 * service and permissions. Questions go out through `ask` or `isTrue`, and their result is handed
 * straight back to the caller. Where the outcome comes later, the handler is first registered with
 * `expectIfGiven` under a fixed name, and then `tell` sends the request. Nothing is kept in this
 * module, so a repeated question is asked again.
 */
import type { Handler } from "../core/events.ts";
import type { Panel } from "../widgets/panel.ts";
import { ask, expectIfGiven, isTrue, tell } from "./capability.ts";

export const isNetworkAvailable = () => isTrue("isNetworkAvailable");
export const isWifi = () => isTrue("isWifi");
export const getNetType = () => ask("getNetType");
export const getWifiSSID = () => ask("getWifiSSID");
export const getWifiBSSID = () => ask("getWifiBSSID");

export const getScreenWidth = () => ask("getScreenWidth");
export const getScreenHeight = () => ask("getScreenHeight");
export const dp2px = (dp: unknown) => ask("dp2px", { dp });
export const px2dp = (px: unknown) => ask("px2dp", { px });
export const hasVirtualBottomBar = () => isTrue("hasVirtualBottomBar");

/** The width that a text takes on the screen. */
export function getModelSize(content: string, fontSize?: unknown, fontFamily?: unknown) {
  // `parseFloat` reads the leading number only: a reply of "36.5px" would give 36.5, and one
  // without a leading number gives NaN.
  return Number.parseFloat(tell("getTextLength", { content, fontSize, fontFamily }));
}

export function addFontFactor(phoneModel: unknown, screenInches: unknown, adapterFactor: unknown) {
  tell("addFontFactor", { phoneModel, screenInches, adapterFactor });
}

export function setStatusBarStyle() {}

export function setPanelBackground(panel?: Panel | null, background?: string | null) {
  // An empty or missing colour leaves the background as it is, so this can't be used to clear one.
  // A missing panel is passed over silently.
  if (background) panel?.setBackground(background);
}

/**
 * An empty pattern gets the default too, since `||` replaces it just like a missing one.
 */
export const getSysTime = (pattern?: string) =>
  ask("getSysTime", { pattern: pattern || "yyyy-MM-dd HH:mm:ss" });
export const getCurrentLanguage = () => ask("getCurrentLanguage");

export function setCurrentLanguageRes(resString: unknown) {
  tell("setCurrentLanguageRes", { currentLanguageRes: resString });
}

export const getImei = () => ask("getImei");
export const getImsi = () => ask("getImsi");
export const getEsn = () => ask("getEsn");
export const getDeviceSerial = () => ask("getDeviceSerial");
export const getPhoneModel = () => ask("getPhoneModel");
export const getSystemVersion = () => ask("getSystemVersion");
export const getOs = () => ask("getOs");
export const isHUAWEI = () => isTrue("isHUAWEI");

/** The address under which the push service finds this device. */
export const getMessageToken = () => ask("getMessageToken");

export function getMessageTokenAsyn(cb?: Handler | null) {
  // Registered before the request leaves, so that even an immediate answer finds its handler.
  // There is no handler for a failure.
  expectIfGiven({ getMessageTokenSuccess: cb });
  tell("getMessageTokenAsyn");
}

export const pushInitAndroid = () => tell("pushInitAndroid");

/** Only the devices of one maker show a number on the app's icon. */
export const setBadgeNum = (badgeNum: unknown) =>
  isHUAWEI() ? tell("setBadgeNum", { badgeNum }) : undefined;

export const hasStoragePermission = () => isTrue("hasStoragePermission");

export function requestStoragePermission(ok?: Handler | null, fail?: Handler | null) {
  // The names are fixed rather than made for each call. The user's decision is heard through these
  // handlers, not through the returned value.
  expectIfGiven({ onRequestStoragePermissionSuccess: ok, onRequestStoragePermissionFailure: fail });
  return tell("requestStoragePermission");
}

export function requestPhoneStatePermission(ok?: Handler | null) {
  expectIfGiven({ onRequestPhoneStatePermissionSuccess: ok });
  return tell("requestPhoneStatePermission");
}
