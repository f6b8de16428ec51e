import { playwright } from "@vitest/browser-playwright";
import { defineConfig, mergeConfig } from "vitest/config";
import { lendPackages, packages } from "./tools/preparedPackages.ts";
import application from "./vite.config.ts";

const cacheDir = `.cache/vitest/${process.pid}`;
lendPackages(cacheDir);

/** A closed or slow network must not matter to the tests, so the browser asks for nothing by itself. */
const quietBrowser = [
  "--disable-background-networking",
  "--disable-component-update",
  "--disable-quic",
  "--disable-sync",
  "--no-first-run",
];

export default mergeConfig(
  application,
  defineConfig({
    root: ".",
    publicDir: ".cache/public",
    cacheDir,
    optimizeDeps: { include: packages },
    test: {
      include: ["**/*.test.ts"],
      setupFiles: ["tests/setup.ts"],
      silent: "passed-only",
      // A failed test prints what its page logs, without the house's own notes.
      onConsoleLog: (text) => !/^(framework|request|server): /.test(text),
      // What fails in the tests' own helpers is shown at the line of the test that asked for it.
      onStackTrace: (_error, { file }) => !/\/tests\/(phone|setup)\.ts$/.test(file),
      slowTestThreshold: 10_000,
      testTimeout: 40_000,
      // More pages at a time only wait for each other, and on a busy machine they miss their time limits.
      maxWorkers: 4,
      // The files of one worker share a browser page, so that its several hundred modules load only once.
      isolate: false,
      browser: {
        enabled: true,
        headless: true,
        connectTimeout: 180_000,
        screenshotFailures: false,
        viewport: { width: 400, height: 860 },
        instances: [{ browser: "chromium" }],
        // "npm test" finds the browser and hands it on here.
        provider: playwright({
          launchOptions: { executablePath: process.env.CHROMIUM, args: quietBrowser },
          // Nobody watches the pages move.
          contextOptions: { reducedMotion: "reduce" },
        }),
      },
    },
  }),
);
