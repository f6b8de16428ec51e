import { sha256 } from "@noble/hashes/sha2.js";
import { bytesToHex } from "@noble/hashes/utils.js";
import type { AppPackage } from "#demo/appStore";

/** A package for the stand-in store; the test server builds it, as it does for a phone in a browser. */
export async function packageFor(appId: string, version: string): Promise<AppPackage | undefined> {
  const store = "/services/portal/app/appstore/packages";
  const response = await fetch(`${store}/${appId}/${version}/microapp.zip`);
  if (!response.ok) return undefined;
  const bytes = new Uint8Array(await response.arrayBuffer());
  return { bytes, sha256: bytesToHex(sha256(bytes)) };
}
