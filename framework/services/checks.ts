import type { Handler } from "../core/events.ts";
import { BridgeUtil } from "../core/results.ts";
import { expectAnswers, expectIfGiven, tell } from "./capability.ts";

/** Asks for a fingerprint or face. A failed try is reported while the prompt stays open for the next one. */
export function openTouchID(title?: string | null, ok?: Handler | null, fail?: Handler | null) {
  expectIfGiven({ onResponseSuccess: ok, onResponsefailure: fail });
  BridgeUtil.invokeBridgeMethod("FingerprintBridge", "openTouchID", { titleValue: title || "" });
}

/** Captures the user's face; the answer is JSON text with a list "images". */
export function faceRecognition(params: object, ok?: Handler | null, fail?: Handler | null) {
  expectIfGiven({ onFaceRecognitionSuccess: ok, onFaceRecognitionFailure: fail });
  return tell("faceRecognition", params);
}

export function checkInBlacklist(cb?: Handler | null) {
  askServer("checkInBlacklist", {}, cb);
}
export function bindDevice(userId?: string | null, cb?: Handler | null) {
  if (userId) askServer("bindDevice", { userId }, cb);
}
export function unbindDevice(userId?: string | null, cb?: Handler | null) {
  if (userId) askServer("unbindDevice", { userId }, cb);
}

/** The management server's answer comes back under the method's own name. */
function askServer(method: string, record: object, cb?: Handler | null) {
  expectAnswers({ [method]: cb });
  BridgeUtil.invokeBridgeMethod("serverBridge", method, { backId: method, ...record });
}
