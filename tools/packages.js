// Runs before any package is there, so this file imports nothing but Node's own modules.
import { spawnSync } from "node:child_process";
import { existsSync, readFileSync } from "node:fs";
import { fileURLToPath } from "node:url";

export const projectFolder = fileURLToPath(new URL("../", import.meta.url));

/** Ends the command with one sentence instead of a stack trace. @param {string} message @returns {never} */
export function giveUp(message) {
  console.error(message);
  process.exit(1);
}

/** Checks Node and installs the packages that the lock file asks for and node_modules lacks. */
export function preparePackages() {
  const [major, minor] = process.versions.node.split(".").map(Number);
  if (major < 20 || (major === 20 && minor < 19)) {
    giveUp(`This project needs Node.js 20.19 or newer; this is ${process.versions.node}.`);
  }
  if (arePackagesInstalled()) return;
  console.log("Installing packages …");
  // Vite and the test runner are development packages, which npm leaves out when NODE_ENV is "production".
  const { status } = spawnSync("npm", ["ci", "--include=dev", "--loglevel=error"], {
    cwd: projectFolder,
    stdio: ["ignore", "inherit", "inherit"],
    shell: process.platform === "win32",
  });
  if (status !== 0) giveUp("The packages could not be installed; npm's message above tells why.");
}

/** Compares versions, not dates: every checkout gives the lock file a new date. */
function arePackagesInstalled() {
  const installedList = `${projectFolder}node_modules/.package-lock.json`;
  if (!existsSync(installedList)) return false;
  const installed = readPackageList(installedList);
  const locked = Object.entries(readPackageList(`${projectFolder}package-lock.json`));
  return locked.every(
    ([path, { version, optional }]) => path === "" || optional || installed[path]?.version === version,
  );
}

/** @param {string} file @returns {Record<string, { version: string, optional?: boolean }>} */
function readPackageList(file) {
  return JSON.parse(readFileSync(file, "utf8")).packages;
}
