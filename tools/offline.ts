import { createHash } from "node:crypto";
import { copyFileSync, readdirSync, readFileSync, statSync, writeFileSync } from "node:fs";
import { join, sep } from "node:path";
import { fileURLToPath } from "node:url";
import type { Plugin } from "vite";

const source = fileURLToPath(new URL("../container/offline/worker.js", import.meta.url));

/** Browsers with service workers read the smaller kind of fonts. */
const isNeeded = (file: string) => file !== "worker.js" && !file.endsWith(".woff");

/** Adds the service worker that lets the built client start without a network, and its list of files. */
export function offline(): Plugin {
  let folder = "";
  return {
    name: "offline",
    apply: "build",
    configResolved({ root, build }) {
      folder = join(root, build.outDir);
    },
    // Not "closeBundle", which runs after a failed build, too, and hides its reason behind an error of its own.
    writeBundle() {
      writeFileSync(join(folder, "files.json"), JSON.stringify(digests(folder)));
      copyFileSync(source, join(folder, "worker.js"));
    },
  };
}

function digests(folder: string) {
  const files = readdirSync(folder, { recursive: true, encoding: "utf8" })
    .filter((file) => isNeeded(file) && statSync(join(folder, file)).isFile())
    .map((file) => [file.split(sep).join("/"), digestOf(join(folder, file))]);
  // The page itself is asked for by its folder's address.
  return Object.fromEntries(files.map(([file, digest]) => [file === "index.html" ? "" : file, digest]));
}

const digestOf = (file: string) =>
  `sha256-${createHash("sha256").update(readFileSync(file)).digest("base64")}`;
