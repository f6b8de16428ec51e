/*
 * Asks the phone for pictures, videos, scans, recognised text and speech, and registers the
 * caller's handlers for what comes back. Many of the calls carry the names of their own answers,
 * in fields such as `backId`, so the string that is registered and the string that is sent must
 * stay equal. `screenShot` and `startOCR` register names that aren't sent along. Handlers are in
 * place before the call goes out.
 */
import type { Handler } from "../core/events.ts";
import { ask, expectAnswers, expectIfGiven, isTrue, tell, withoutNulls } from "./capability.ts";

export function startCamera(
  mode?: string | null,
  savePath?: string | null,
  quality?: string | null,
  ok?: Handler | null,
  fail?: Handler | null,
) {
  expectAnswers({ startCameraOk: ok, failureStartCamera: fail });
  // An empty mode is left out just like a missing one, while path and quality only pass through
  // `withoutNulls`.
  tell("startCamera", {
    backId: "startCameraOk",
    failurebackId: "failureStartCamera",
    ...(mode ? { mode } : {}),
    ...withoutNulls({ savePath, quality }),
  });
}

export function selectCameraPhoto(cb?: Handler | null) {
  expectAnswers({ selectCameraOk: cb });
  tell("selectCameraPhoto", { backId: "selectCameraOk" });
}

export function selectPhotos(maxNumber: unknown, canPreview: unknown, cb?: Handler | null) {
  expectAnswers({ selectPhotosFinished: cb });
  tell("selectPhotos", { backId: "selectPhotosFinished", maxNumber, canPreview });
}

export function selectCameraVideo(cb?: Handler | null) {
  expectAnswers({ selectCameraVideoOk: cb });
  tell("selectCameraVideo", { backId: "selectCameraVideoOk" });
}

/**
 * The string "cropImage" is both the native method and the name of the answer; only the one in
 * `backId` has to match the registered handler.
 */
export function cropImage(url: string, width: unknown, height: unknown, cb?: Handler | null) {
  expectAnswers({ cropImage: cb });
  tell("cropImage", { url, backId: "cropImage", width, height });
}

/** Scales a picture to the width and compresses it; the path of the result comes back at once. */
export const zipImage = (url: string, width: unknown, toUrl: string) =>
  ask("zipImage", { url, width, toUrl });

/**
 * The names of the answers travel as `successedID` and `failedID` here, not as `backId` and
 * `failurebackId`.
 */
export function savePictureToAlbum(sourcePath: string, ok?: Handler | null, fail?: Handler | null) {
  expectAnswers({ save_picture_to_album_ok: ok, save_picture_to_album_fail: fail });
  return tell("savePictureToAlbum", {
    successedID: "save_picture_to_album_ok",
    failedID: "save_picture_to_album_fail",
    sourcePath,
  });
}

export function screenShot(savePath?: string | null, ok?: Handler | null, fail?: Handler | null) {
  expectIfGiven({ screenShotSuccess: ok, screenShotFailure: fail });
  tell("screenShot", withoutNulls({ savePath }));
}

/** Shows pictures one by one over the whole screen. */
export const browseImage = (urlArray: string[], currentItem?: number) =>
  tell("browseImage", { urlArray, currentItem });

/**
 * The outcome isn't handed to the caller, here as in `closeFlash`.
 */
export function openFlash() {
  isTrue("openFlash");
}
export function closeFlash() {
  isTrue("closeFlash");
}

/**
 * The type comes last, after the handlers, and a missing one is sent as "" instead of being left
 * out.
 */
export function startBarCodeScanner(ok?: Handler | null, fail?: Handler | null, type?: string | null) {
  expectAnswers({ BarCodeScanner: ok, failureBarCodeScanner: fail });
  tell("startBarCodeScanner", {
    backId: "BarCodeScanner",
    failurebackId: "failureBarCodeScanner",
    type: type || "",
  });
}

export function startOCR(
  apikey?: string | null,
  imageUrl?: string | null,
  ok?: Handler | null,
  fail?: Handler | null,
) {
  expectIfGiven({ onOCRBySpaceSuccessFn: ok, onOCRBySpaceFailureFn: fail });
  tell("startOCR", withoutNulls({ apikey, imageUrl }));
}

/**
 * There is a single handler and no name for a failure, so whatever is answered comes in under
 * `onRecognizeRecord`.
 */
export function record2String(showDialog: unknown, cb?: Handler | null) {
  expectAnswers({ onRecognizeRecord: cb });
  tell("record2String", { backId: "onRecognizeRecord", showDialog });
}
