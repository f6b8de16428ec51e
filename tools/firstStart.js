import { chromium } from "playwright";
import { judge, middle } from "./verdicts.js";

const KILOBYTES = 250;
/** What a phone gets of a network, in bits a second and milliseconds, and how long its first start may take. */
const networks = [
  { name: "4G", speed: 9e6, latency: 170, limit: 1200 },
  { name: "3G", speed: 1.6e6, latency: 150, limit: 2000 },
];
const ROUNDS = 5;
/** Phones know Chinese; only computers that don't load these. */
const FONTS = ["*/assets/400-*.css", "*/assets/700-*.css"];
/**
 * A browser under remote control notes which line of code has made each request. Without this its first one would stop
 * the start to read all the code once more, which happens to nobody else.
 */
const LINES_AT_ONCE = "--js-flags=--no-enable-lazy-source-positions";

/** Prints how the built client starts on a new phone, until it asks for consent. @param {string} address */
export async function measureFirstStart(address) {
  const browser = await chromium.launch({ executablePath: process.env.CHROMIUM, args: [LINES_AT_ONCE] });
  try {
    /** @type {boolean[]} */
    const verdicts = [];
    for (const network of networks) {
      const starts = [];
      for (let round = 0; round < ROUNDS; round++) starts.push(await start(browser, address, network));
      const { name, limit } = network;
      const [asked, readable, size] = ["asked", "readable", "size"].map((key) =>
        middle(starts.map((one) => one[key])),
      );
      verdicts.push(
        judge(`first start on ${name} until 同意 can be tapped`, asked, limit, "ms"),
        judge(`loaded until the policy can be read, after ${readable.toFixed(0)} ms`, size, KILOBYTES, "KB"),
      );
    }
    return verdicts.every(Boolean);
  } finally {
    await browser.close();
  }
}

/** @param {import("playwright").Browser} browser @param {string} address @param {typeof networks[number]} network */
async function start(browser, address, { speed, latency }) {
  const context = await browser.newContext({ viewport: { width: 360, height: 780 }, deviceScaleFactor: 2 });
  const page = await context.newPage();
  const devtools = await context.newCDPSession(page);
  const throughput = { downloadThroughput: speed / 8, uploadThroughput: speed / 8 };
  await devtools.send("Network.enable");
  await devtools.send("Network.setBlockedURLs", { urls: FONTS });
  await devtools.send("Network.emulateNetworkConditions", { offline: false, latency, ...throughput });
  await devtools.send("Emulation.setCPUThrottlingRate", { rate: 4 });
  let bytes = 0;
  devtools.on("Network.dataReceived", ({ encodedDataLength }) => {
    bytes += encodedDataLength;
  });
  await page.addInitScript(watchForConsent);
  await page.goto(address, { waitUntil: "commit" });
  // The page notes its times itself; asking in each frame would take some of them.
  const noted = await page.waitForFunction(() => Reflect.get(window, "times"), undefined, { polling: 500 });
  const { asked, readable } = await noted.jsonValue();
  const size = bytes / 1024;
  await context.close();
  return { asked, readable, size };
}

/** Runs in the page: notes when 同意 is within a finger's reach, and when the policy that it's about is, too. */
function watchForConsent() {
  /** @param {Node | null} part */
  const isReached = (part) => {
    if (!(part instanceof Element)) return false;
    const { left, top, width, height } = part.getBoundingClientRect();
    return part.contains(document.elementFromPoint(left + width / 2, top + height / 2));
  };
  let asked = 0;
  const look = () => {
    if (isReached(document.evaluate("//*[text()='同意']", document, null, 9).singleNodeValue)) {
      asked ||= performance.now();
      if (isReached(document.querySelector("iframe")))
        return Reflect.set(window, "times", { asked, readable: performance.now() });
    }
    requestAnimationFrame(look);
  };
  requestAnimationFrame(look);
}
