import { sha256 } from "@noble/hashes/sha2.js";
import { bytesToHex } from "@noble/hashes/utils.js";
import { unzipSync } from "fflate";
import type { AppConfig, ExpectedPackage } from "#framework/messages";
import { readAppConfig } from "./configFiles.ts";
import type { ClassFile } from "./skins.ts";

export interface PackageContent {
  config: AppConfig;
  /** By their paths in the app's folder. */
  files: Map<string, Uint8Array<ArrayBuffer>>;
  skins: { skinId: string; classes: ClassFile }[];
}

/** Opens an app's package. Nothing of it is looked at before its digest is the one that the store gives. */
export function openPackage(bytes: Uint8Array, expected: ExpectedPackage): PackageContent {
  if (!expected.sha256 || bytesToHex(sha256(bytes)) !== expected.sha256.toLowerCase()) {
    throw new Error(`the package of ${expected.appId} isn't the one that the store offers`);
  }
  const files = new Map(Object.entries(unzipSync(bytes) as Record<string, Uint8Array<ArrayBuffer>>));
  for (const name of files.keys()) {
    if (/^\/|\\|(^|\/)\.\.(\/|$)/.test(name)) throw new Error(`${name} lies outside the app's folder`);
  }
  const config = readAppConfig(readText(files.get("config/appConfig.xml")));
  if (config.appId !== expected.appId) {
    throw new Error(`the package holds ${config.appId}, not ${expected.appId}`);
  }
  return { config, files, skins: readSkins(files) };
}

const readText = (bytes?: Uint8Array) => new TextDecoder().decode(bytes);

function readSkins(files: PackageContent["files"]) {
  return [...files].flatMap(([path, bytes]) => {
    const skinId = /^res\/skins\/([^/]+)\/css\/_orv__/.exec(path)?.[1];
    return skinId ? [{ skinId, classes: JSON.parse(readText(bytes)) as ClassFile }] : [];
  });
}
