import { spawn } from "node:child_process";
import { preparePackages, projectFolder } from "./packages.js";

const checks = [
  ["format and lint", "node_modules/@biomejs/biome/bin/biome", "check", "--diagnostic-level=error", "."],
  ["types of the pages", "node_modules/typescript/bin/tsc", "-p", "tsconfig.pages.json"],
  ["types", "node_modules/typescript/bin/tsc", "-p", "tsconfig.json"],
  ["rules of the rooms", "tools/rules.js"],
];

preparePackages();
const results = await Promise.all(checks.map(([name, ...command]) => run(name, command)));
for (const { name, output } of results.filter((result) => !result.isSound))
  console.log(`✗ ${name}\n${output}`);
const isSound = results.every((result) => result.isSound);
if (!results[0].isSound) console.log('"npm run format" puts most of format and lint right by itself.');
if (isSound) console.log(`✓ ${checks.map(([name]) => name).join(", ")}`);
process.exitCode = isSound ? 0 : 1;

/**
 * Collects the output, so that checks which run side by side don't mix their lines.
 * @param {string} name @param {string[]} command
 * @returns {Promise<{ name: string, output: string, isSound: boolean }>}
 */
function run(name, command) {
  return new Promise((resolve) => {
    const child = spawn(process.execPath, command, { cwd: projectFolder, stdio: ["ignore", "pipe", "pipe"] });
    let output = "";
    for (const stream of [child.stdout, child.stderr]) {
      stream.setEncoding("utf8").on("data", (text) => {
        output += text;
      });
    }
    child.on("close", (code) => resolve({ name, output, isSound: code === 0 }));
  });
}
