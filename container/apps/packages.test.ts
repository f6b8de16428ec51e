import { sha256 } from "@noble/hashes/sha2.js";
import { bytesToHex } from "@noble/hashes/utils.js";
import { unzipSync, zipSync } from "fflate";
import { expect, test } from "vitest";
import type { ExpectedPackage } from "#framework/messages";
import { packageFor } from "#tests/packages";
import { startPhone } from "#tests/phone";
import { Packages } from "./packages.ts";

const CANTEEN = "com.quillmere.microapp.canteen";
const { bytes } = (await packageFor(CANTEEN, "1.0.0"))!;
const digestOf = (file: Uint8Array) => bytesToHex(sha256(file));

/** The canteen's package with other files in it. */
const changed = (files: Record<string, string>) => {
  const added = Object.entries(files).map(([name, text]) => [name, new TextEncoder().encode(text)]);
  return new Uint8Array(zipSync({ ...unzipSync(bytes), ...Object.fromEntries(added) }));
};
const config = (fields: string) => `<config><appId>${CANTEEN}</appId>${fields}</config>`;

type Case = [what: string, offer: Partial<ExpectedPackage> & { file?: typeof bytes }, reason: RegExp];

test.each<Case>([
  ["another file than the store's", { sha256: digestOf(new Uint8Array(1)) }, /isn't the one/],
  ["a file of which the store gives no digest", { sha256: "" }, /isn't the one/],
  ["another app than the one asked for", { appId: "com.quillmere.mobile.portal" }, /holds .*canteen/],
  ["a file outside the app's folder", { file: changed({ "src/../../x.js": "" }) }, /outside/],
  [
    "an app for a later client",
    { file: changed({ "config/appConfig.xml": config("<minClientVersion>99</minClientVersion>") }) },
    /needs client 99/,
  ],
])("%s is refused, and nothing is installed", async (_what, { file = bytes, ...said }, reason) => {
  const { phone } = await startPhone({ page: "/a.html", pages: { "/a.html": () => {} } });
  const before = phone.apps.all();
  const expected = { appId: CANTEEN, sha256: digestOf(file), ...said };
  expect(() => phone.part(Packages).install(file, expected)).toThrow(reason);
  expect(phone.apps.all()).toEqual(before);
  expect(await phone.modules.load(CANTEEN, "/index.html")).toBeUndefined();
});

test("a newer version of a built-in app keeps its pages, and a later client's own version goes first", async () => {
  const portal = "com.quillmere.mobile.portal";
  const storageName = crypto.randomUUID();
  const start = () => startPhone({ storageName, page: "/a.html", pages: { "/a.html": () => {} } });
  const versionAfterRestart = async (version: string) => {
    const { phone } = await start();
    const patch = (await packageFor(portal, version))!;
    phone.part(Packages).install(patch.bytes, { appId: portal, sha256: patch.sha256 });
    expect(await phone.modules.load(portal, "/index.html")).toBeDefined();
    await new Promise((done) => setTimeout(done, 50));
    return (await start()).phone.apps.config(portal)?.appVersion;
  };
  expect(await versionAfterRestart("3.2.0")).toBe("3.2.0");
  expect(await versionAfterRestart("3.1.5")).toBe("3.1.11");
});
