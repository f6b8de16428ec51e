import { createHash } from "node:crypto";
import { cpSync, existsSync, mkdirSync, readdirSync, readFileSync, renameSync, rmSync } from "node:fs";
import { dirname, join } from "node:path";

const decisiveFiles = ["package-lock.json", "vite.config.ts", "vitest.config.ts"];
const sources = ["container", "demo", "tests"];

/** The packages that code in the browser imports. One that is found only later would reload the page in the middle of a run. */
export const packages = findPackages();

/**
 * To prepare them takes longer than a small test, and the result is the same until the code imports another one.
 * So it's kept, and each run works in a folder with a copy of its own: runs at the same time must not replace
 * each other's.
 */
export function lendPackages(folder: string) {
  const kept = join(".cache/packages", digest());
  // How long tests took would change their order from run to run.
  const filter = (file: string) => !file.endsWith("results.json");
  if (existsSync(kept)) cpSync(kept, folder, { recursive: true, filter });
  process.once("exit", () => {
    if (!existsSync(kept) && isComplete(folder)) keep(folder, kept);
    rmSync(folder, { recursive: true, force: true, maxRetries: 5 });
  });
}

function keep(folder: string, kept: string) {
  try {
    rmSync(dirname(kept), { recursive: true, force: true, maxRetries: 5 });
    mkdirSync(dirname(kept), { recursive: true });
    renameSync(folder, kept);
  } catch {
    // Another run was faster.
  }
}

const isComplete = (folder: string) =>
  existsSync(folder) && filesIn(folder).some((file) => file.endsWith("_metadata.json"));

function filesIn(folder: string) {
  return readdirSync(folder, { recursive: true, encoding: "utf8" });
}

function findPackages() {
  const files = sources.flatMap((source) => filesIn(source).map((file) => join(source, file)));
  const code = files.filter((file) => file.endsWith(".ts")).map((file) => readFileSync(file, "utf8"));
  const imported = code.flatMap(
    (text) => text.match(/(?<=(from |import |import\())"[^.#/":?]+[^":?]*(?=")/g) ?? [],
  );
  const names = new Set(imported.map((name) => name.slice(1)));
  return [...names].filter((name) => !/^vitest|\.css$/.test(name)).toSorted();
}

/** Of all that decides which packages there are, and in which form. */
function digest() {
  const hash = createHash("sha256").update(packages.join());
  for (const file of decisiveFiles) hash.update(readFileSync(file));
  return hash.digest("hex").slice(0, 16);
}
