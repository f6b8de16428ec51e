import { unzipSync, zipSync } from "fflate";
import { expect, test } from "vitest";
import { Orv } from "#framework";
import { packageFor } from "../../tests/packages.ts";
import { startPhone } from "../../tests/phone.ts";
import { Packages } from "./packages.ts";

const CANTEEN = "com.quillmere.microapp.canteen";

test("x", async () => {
  const { bytes, sha256 } = (await packageFor(CANTEEN, "1.0.0"))!;
  const phone = await startPhone({ page: "/a.html", pages: { "/a.html": () => Orv.page.render() } });
  phone.phone.part(Packages).install(bytes, { appId: CANTEEN, sha256 });
  phone.phone.stack.open(CANTEEN, { url: "/index.html" });
  await phone.sees("红烧排骨");
  expect(unzipSync && zipSync).toBeTruthy();
});
