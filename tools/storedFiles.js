import { mkdtempSync, rmSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { chromium } from "playwright";
import { judge, middle } from "./verdicts.js";

/** One file makes a phone a used one, which loads all that a new one puts off. */
const FEW = { count: 1, size: 1 };
const MANY = { count: 50, size: 2 ** 20 };
const LIMIT = 1.1;
const ROUNDS = 9;

/**
 * Prints how much longer the built client starts with many documents stored than with none, each time in a browser that
 * was closed since. @param {string} address
 */
export async function measureStoredFiles(address) {
  const [empty, full] = ["empty", "full"].map((name) => mkdtempSync(join(tmpdir(), `${name}-phone-`)));
  try {
    await start(empty, address, FEW);
    await start(full, address, MANY);
    /** @type {[number[], number[]]} */
    const times = [[], []];
    for (let round = 0; round < ROUNDS; round++) {
      times[0].push(await start(full, address));
      times[1].push(await start(empty, address));
    }
    const [one, other] = times.map(middle);
    const details = `${one.toFixed(0)} ms against ${other.toFixed(0)} ms`;
    return judge(`start with ${MANY.count} MB stored against none, ${details}`, one / other, LIMIT);
  } finally {
    for (const folder of [empty, full]) rmSync(folder, { recursive: true, force: true, maxRetries: 5 });
  }
}

/** @param {string} folder @param {string} address @param {typeof MANY} [files] are stored before the browser closes */
async function start(folder, address, files) {
  const executablePath = process.env.CHROMIUM;
  const context = await chromium.launchPersistentContext(folder, { executablePath, serviceWorkers: "block" });
  const page = await context.newPage();
  const devtools = await context.newCDPSession(page);
  await devtools.send("Emulation.setCPUThrottlingRate", { rate: 4 });
  await page.goto(address, { waitUntil: "commit" });
  await page.getByText("同意", { exact: true }).waitFor();
  const time = await page.evaluate(() => performance.now());
  if (files) await page.evaluate(storeFiles, files);
  await context.close();
  return time;
}

/** Runs in the page, where it stores files as the phone does. @param {typeof MANY} files */
async function storeFiles({ count, size }) {
  /** @type {IDBDatabase} */
  const database = await new Promise((resolve) => {
    const opening = indexedDB.open("phone");
    opening.onsuccess = () => resolve(opening.result);
  });
  const transaction = database.transaction("files", "readwrite");
  for (let file = 0; file < count; file++) {
    const content = new Blob([new Uint8Array(size).fill(file)]);
    const entry = { content, type: "application/pdf", modified: Date.now() };
    transaction.objectStore("files").put(entry, ["files", `sd://documents/${file}.pdf`]);
  }
  await new Promise((done) => {
    transaction.oncomplete = done;
  });
}
