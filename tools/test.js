import { spawnSync } from "node:child_process";
import { findChromium } from "./chromium.js";
import { preparePackages, projectFolder } from "./packages.js";

// With arguments only the named tests run, so the check of the whole project is left out.
const chosenTests = process.argv.slice(2);

preparePackages();
const { drawPictures } = await import("./pictures/draw.js");
await drawPictures();
const chromium = findChromium();
const isSound = chosenTests.length > 0 || run("tools/check.js");
const hasPassed = run("node_modules/vitest/vitest.mjs", "run", ...chosenTests);
if (!isSound) console.error("The check before the tests found faults; they are listed above the tests.");
process.exit(isSound && hasPassed ? 0 : 1);

/** Runs one of the project's programs and tells whether it succeeded. @param {string[]} command */
function run(...command) {
  const { status } = spawnSync(process.execPath, command, {
    cwd: projectFolder,
    stdio: ["ignore", "inherit", "inherit"],
    env: { ...process.env, CHROMIUM: chromium },
  });
  return status === 0;
}
