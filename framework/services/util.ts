/** Device functions of `util`; each file of this folder that serves `util` is named here. */
export * from "./checks.ts";
export { dateDialog } from "./dateDialog.ts";
export * from "./deviceState.ts";
export {
  base64Decode,
  base64Encode,
  getFileMD5,
  imageToBase64,
  md5,
  sha256,
} from "./digests.ts";
export * from "./errorReport.ts";
export * from "./office.ts";
export * from "./otherApps.ts";
export * from "./pictures.ts";
