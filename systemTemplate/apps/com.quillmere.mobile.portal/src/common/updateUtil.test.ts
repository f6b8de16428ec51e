/*
 * Runs clientUpdate on a simulated phone against demo services that were given their offers
 * beforehand. The page under test writes each reported number as 结果n, so a test learns the outcome
 * by waiting for words: 1 installed, 3 nothing new, 4 failed, 5 skipped. Where the update ends the
 * app nothing is reported, and the test looks for an empty page stack instead.
 */
import { expect, test, vi } from "vitest";
import { Downloads } from "#container/storage/downloads";
import { createServices } from "#demo/index";
import { Orv } from "#framework";
import { usePage } from "#library/page";
import { packageFor } from "#tests/packages";
import { startPhone } from "#tests/phone";
import { clientUpdate } from "./updateUtil.ts";

const PORTAL = "com.quillmere.mobile.portal";
const CLIENT = "1";
const PAGES = "3";

// Built before the first test, whose waiting has an end.
await packageFor(PORTAL, "3.2.0");

interface Offer {
  type: string;
  /**
   * "1" is required and "2" optional; pages with another value, such as "0", are installed without
   * asking.
   */
  updateType: string;
  appId?: string;
  ver?: string;
}

/** A page that looks for updates and says what came of it. */
function lookForUpdates() {
  usePage();
  const said = new Orv.Label({ value: "等待" });
  Orv.page.add(said);
  Orv.page.addEvent("onLoad", () => clientUpdate((result) => said.setValue(`结果${result}`)));
  Orv.page.render();
}

async function startWith(offers: Offer[], packages: typeof packageFor = packageFor) {
  const services = createServices({ packages });
  for (const offer of offers) {
    // An offer may override these defaults. The slash in the name checks that the file stays in
    // its folder: it becomes .._澜启通_v3.2.0.zip.
    const sent = { ver: "3.2.0", name: "../澜启通", ...offer };
    const body = JSON.stringify(sent);
    const request = new Request(`${location.origin}/services/control/update`, { method: "POST", body });
    await services.fetch(request);
  }
  const phone = await startPhone({ services, page: "/t.html", pages: { "/t.html": lookForUpdates } });
  return { phone, services, version: () => phone.phone.apps.config(PORTAL)!.appVersion };
}

/**
 * Only the checksum differs from the real package, so the download succeeds and it is the
 * installation that fails.
 */
const changedPackage: typeof packageFor = async (...asked) => ({
  ...(await packageFor(...asked))!,
  sha256: "0".repeat(64),
});

test("without news nothing is asked, and a store that fails is reported", async () => {
  // The phone already has 3.1.11, so this offer is no news.
  const { phone, services } = await startWith([{ type: PAGES, updateType: "1", ver: "3.1.11" }]);
  await phone.sees("结果3");
  services.misbehave({ how: "html" });
  phone.phone.stack.open(PORTAL, { url: "/t.html" });
  await phone.sees("结果4");
});

test("new pages are installed when the user agrees, and not offered again", async () => {
  const { phone, services, version } = await startWith([{ type: PAGES, updateType: "2" }]);
  await phone.taps("跳过新版本");
  await phone.sees("结果5");
  // Put back after the installation, so the last look meets the same offers and only the installed
  // version differs.
  const offers = [...services.memory.updates];
  phone.phone.stack.open(PORTAL, { url: "/t.html" });
  await phone.taps("立即更新");
  await phone.sees("结果1");
  expect(version()).toBe("3.2.0");
  services.memory.updates = offers;
  phone.phone.stack.open(PORTAL, { url: "/t.html" });
  await phone.sees("结果3");
});

test("pages that were changed on their way count as a failure", async () => {
  // Silent pages report their failure, and the start can go on; required ones, below, end the app
  // after the alert.
  const silent = await startWith([{ type: PAGES, updateType: "0" }], changedPackage);
  await silent.phone.sees("结果4");
  const required = await startWith([{ type: PAGES, updateType: "1" }], changedPackage);
  await required.phone.sees("发现新版本");
  await required.phone.misses("跳过新版本");
  // The back key must leave the dialog open, or the next tap would find no button.
  await required.phone.presses("back");
  await required.phone.taps("立即更新");
  await required.phone.sees("更新失败");
  expect(required.version()).toBe("3.1.11");
  await required.phone.taps("确定");
  expect(required.phone.phone.stack.pages).toHaveLength(0);
});

test("a new client goes first and replaces the running one", async () => {
  // The pages stand first in the list and would install silently, yet the client has to win; the
  // unchanged 3.1.11 at the end shows that they were left alone.
  const { phone, version } = await startWith([
    { type: PAGES, updateType: "0" },
    { type: CLIENT, updateType: "1" },
  ]);
  await phone.taps("立即更新");
  await phone.sees("新版本已安装，请重新打开");
  expect(phone.phone.stack.pages).toHaveLength(0);
  expect(version()).toBe("3.1.11");
});

test("a client that can't be downloaded or installed is to be had from the store", async () => {
  const { phone, services } = await startWith([{ type: CLIENT, updateType: "1" }]);
  services.misbehave({ how: "error", operation: "android.apk" });
  await phone.taps("立即更新");
  await phone.sees("应用下载失败，请前往澄岭移动应用商店进行下载");
  await phone.taps("确定");
  await phone.sees("更新失败");

  const other = await startWith([{ type: CLIENT, updateType: "1" }]);
  // Here the download succeeds and the installer's refusal leads to the store, with other words
  // than a failed download.
  other.phone.phone.conditions.set("installer", "refuses");
  await other.phone.taps("立即更新");
  await other.phone.sees("当前版本需要重新安装以完成更新，即将前往澄岭移动应用商店进行下载");
});

test("whoever went to allow the storage finds the app ending, to start afresh", async () => {
  const { phone } = await startWith([{ type: CLIENT, updateType: "1" }]);
  const { stack } = phone.phone;
  const device = Object.getPrototypeOf(stack.top!.service("baseCapacityBridge"));
  vi.spyOn(device, "hasStoragePermission").mockReturnValue({ status: false });
  // Fails at once with the answer of a user who went to allow the storage.
  phone.phone.part(Downloads).start = async (_url, _path, listener) => listener.onFailure("0", "onPositive");
  await phone.taps("立即更新");
  await phone.presses("home");
  // Leaving doesn't end the app; coming back does, after half a second, hence the waiting below.
  expect(stack.pages).toHaveLength(1);
  await phone.presses("return");
  await vi.waitFor(() => expect(stack.pages).toHaveLength(0));
});
