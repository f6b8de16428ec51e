import { readdirSync, readFileSync, writeFileSync } from "node:fs";
import { join, sep } from "node:path";
import { fileURLToPath } from "node:url";
import type { Plugin } from "vite";

/** Fonts and the viewer's data are large and many; the worker keeps those that are used. */
const KEPT = /\.(html|js|css|png|jpg|svg|wasm)$/;

const source = fileURLToPath(new URL("../container/offline/worker.js", import.meta.url));

/** Writes the service worker that lets the built client start without a network. */
export function offline(): Plugin {
  let folder = "";
  return {
    name: "offline",
    apply: "build",
    configResolved({ root, build }) {
      folder = join(root, build.outDir);
    },
    closeBundle() {
      const files = readdirSync(folder, { recursive: true, encoding: "utf8" })
        .map((file) => file.split(sep).join("/"))
        .filter((file) => KEPT.test(file) && file !== "worker.js");
      // The page itself is asked for by its folder's address.
      const list = JSON.stringify([...files.filter((file) => file !== "index.html"), "./"]);
      writeFileSync(join(folder, "worker.js"), readFileSync(source, "utf8").replace('["/* files */"]', list));
    },
  };
}
