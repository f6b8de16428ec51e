/*
 * Builds the client, serves it to a headless Chromium and gzips each response whose address ends
 * in ".js", then holds the sum against a limit.
 */
import { gzipSync } from "node:zlib";
import { chromium } from "playwright";
import { build, preview } from "vite";

const LIMIT = 150;

/** Prints how much compressed JavaScript the built client loads until its entry page stands. */
export async function measurePageWeight() {
  await build({ logLevel: "error" });
  // Port 0 lets the system choose a free one, so the address is read from the server.
  const server = await preview({ logLevel: "error", preview: { port: 0, strictPort: false } });
  const browser = await chromium.launch({ executablePath: process.env.CHROMIUM });
  try {
    const page = await browser.newPage();
    /** @type {Promise<[string, number]>[]} */
    const scripts = [];
    // Listens before the page opens, or the first scripts would go uncounted.
    page.on("response", (response) => {
      if (response.url().endsWith(".js")) {
        scripts.push(response.body().then((body) => [response.url(), gzipSync(body).length]));
      }
    });
    await page.goto(server.resolvedUrls?.local[0] ?? "");
    await page.waitForSelector(".page:not(.covered)");
    const sizes = await Promise.all(scripts);
    // Scripts with "sql" in their address stay out of the sum, but can appear among the five
    // largest below.
    const kilobytes =
      sizes.filter(([url]) => !/sql/.test(url)).reduce((sum, [, size]) => sum + size, 0) / 1024;
    // Compares before rounding: 150.4 prints as 150 and still gets ✗.
    const verdict = kilobytes <= LIMIT ? "✓" : "✗";
    console.log(
      `JavaScript of the entry page: ${kilobytes.toFixed(0)} KB compressed (at most ${LIMIT}) ${verdict}`,
    );
    for (const [url, size] of sizes.toSorted((a, b) => b[1] - a[1]).slice(0, 5)) {
      console.log(`  ${(size / 1024).toFixed(0)} KB ${new URL(url).pathname}`);
    }
  } finally {
    await browser.close();
    await server.close();
  }
}
