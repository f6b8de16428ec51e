import type { Handler } from "../core/events.ts";
import { expectIfGiven, tell, withoutNulls } from "./capability.ts";
import { Preferences } from "./preferences.ts";

/** How a document is shown; both viewers know these, and one of them takes further fields. */
export interface ViewerOpenParams {
  userName?: string;
  waterMarkText?: string;
  waterMarkColor?: string;
  waterMarkColorAlpha?: string;
  copyEnable?: boolean;
  pasteEnable?: boolean;
  screenCapture?: boolean;
  openMode?: string;
  reviseStatus?: string;
  openFileType?: string;
  [key: string]: unknown;
}

const STORE = "openFileType";
const CHOICE = "openYozoOffice";
const NAMELESS = "用户";

/** Makes every document open in the one viewer or in the other. */
export function isUseYozoOffice(flag: boolean) {
  Preferences.open(STORE)?.put(CHOICE, flag);
}
export const getUseYozoOffice = () => Preferences.open(STORE)?.get(CHOICE);

/** Opens a file of the phone; the success handler gets its path and number of pages when it is closed. */
export function openWPS(
  params: ViewerOpenParams,
  sourcePath: string,
  destinationPath?: string | null,
  ok?: Handler | null,
  fail?: Handler | null,
) {
  const choice = getUseYozoOffice();
  const isYozo = typeof choice === "boolean" ? choice : params.openFileType === "YozoOffice";
  const open = isYozo ? openYozoOffice : openWPSAction;
  open(params, sourcePath, destinationPath, ok, fail);
}

export function openWPSAction(
  given: ViewerOpenParams,
  sourcePath?: string | null,
  destinationPath?: string | null,
  ok?: Handler | null,
  fail?: Handler | null,
) {
  expectIfGiven({ onOpenWPSSuccess: ok, onOpenWPSFailure: fail });
  const { copyEnable, pasteEnable, screenCapture } = given;
  const params = {
    userName: given.userName || NAMELESS,
    waterMarkText: given.waterMarkText || "",
    waterMarkColor: given.waterMarkColor || "",
    waterMarkColorAlpha: given.waterMarkColorAlpha || "",
    openMode: given.openMode || "Normal",
    copyEnable,
    pasteEnable,
    screenCapture,
    reviseStatus: given.reviseStatus || "1",
  };
  tell("openWPS", { ...withoutNulls({ sourcePath, destinationPath }), params });
}

/** This viewer saves into the file that it opened, so the path to save to isn't sent. */
export function openYozoOffice(
  params: ViewerOpenParams,
  filePath: string,
  _saveFilePath?: string | null,
  ok?: Handler | null,
  fail?: Handler | null,
) {
  expectIfGiven({ onOpenYozoSuccess: ok, onOpenYozoFailure: fail });
  params.reviseStatus ||= "1";
  return tell("openYozoOffice", { params, filePath });
}

export function bindWPSService() {
  tell("bindWPSService", { path: "path" });
}
