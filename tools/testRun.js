import { spawnSync } from "node:child_process";
import { findChromium } from "./chromium.js";
import { preparePackages, projectFolder } from "./packages.js";

/** Puts in place what the tests need: packages, the drawn pictures and a browser. */
export async function prepareTests() {
  preparePackages();
  const { drawPictures } = await import("./pictures/draw.js");
  await drawPictures();
  process.env.CHROMIUM = findChromium();
  // Vitest colours its lines even in a log file.
  if (!process.stdout.isTTY && !process.env.FORCE_COLOR) process.env.NO_COLOR = "1";
}

/** Runs one of the project's programs and tells whether it succeeded. @param {string[]} command */
export function runProgram(...command) {
  const stdio = "inherit";
  return spawnSync(process.execPath, command, { cwd: projectFolder, stdio }).status === 0;
}

/** With "--watch" it goes on until it's ended, and runs again what a change concerns. @param {string[]} options */
export function runVitest(...options) {
  return runProgram(
    "node_modules/vitest/vitest.mjs",
    ...(options.includes("--watch") ? [] : ["run"]),
    ...options,
  );
}
