import { createHash } from "node:crypto";
import { existsSync, readdirSync, readFileSync, statSync } from "node:fs";
import { join, sep } from "node:path";
import { fileURLToPath } from "node:url";
import { type Zippable, zipSync } from "fflate";
import { build } from "vite";
import type { AppPackage } from "../demo/appStore.ts";

const templates = fileURLToPath(new URL("../systemTemplate", import.meta.url));
const CONFIG = "config/appConfig.xml";

/** Without a date of its own the same app always gives the same file, and so the same digest. */
const zipOptions = { mtime: new Date("2024-01-01T00:00:00") };

const packed = new Map<string, { changed: number; file: Promise<AppPackage> }>();

/** The package files for the stand-in store, built when they are asked for and after a change of the app. */
export function packageFor(appId: string, version: string): Promise<AppPackage> | undefined {
  // Both are parts of an address that anybody may ask for.
  if (!/^[\w.-]+$/.test(appId) || !/^[\w.-]+$/.test(version)) return undefined;
  const folder = ["microapps", "apps"].map((kind) => join(templates, kind, appId));
  const found = folder.find((path) => existsSync(join(path, CONFIG)));
  if (!found) return undefined;
  const changed = Math.max(...filesOf(found).map((file) => statSync(join(found, file)).mtimeMs));
  const key = `${appId} ${version}`;
  const known = packed.get(key);
  if (known?.changed === changed) return known.file;
  const file = found === folder[0] ? packApp(found, version) : packPatch(found, version);
  packed.set(key, { changed, file });
  return file;
}

/** An app as the container installs it: configuration, pictures and skins as they are, page code built. */
async function packApp(folder: string, version: string) {
  const files = filesOf(folder);
  const pages = files.filter((file) => file.startsWith("src/"));
  const others = files.filter((file) => !pages.includes(file));
  const contents = Object.fromEntries(others.map((file) => [file, readFileSync(join(folder, file))]));
  return zip(folder, version, { ...contents, ...(await buildPages(folder, pages)) });
}

/** A newer version of an app that the client brings along: its pages stay those of this client. */
const packPatch = async (folder: string, version: string) => zip(folder, version, {});

function zip(folder: string, version: string, files: Zippable): AppPackage {
  const config = readFileSync(join(folder, CONFIG), "utf8");
  const versioned = config.replace(/(<appVersion>).*?(?=<)/, (_all, tag) => tag + version);
  const bytes = zipSync({ ...files, [CONFIG]: new TextEncoder().encode(versioned) }, zipOptions);
  const icon = join(folder, "images/app.svg");
  return {
    bytes: new Uint8Array(bytes),
    sha256: createHash("sha256").update(bytes).digest("hex"),
    icon: existsSync(icon) ? readFileSync(icon, "utf8") : undefined,
  };
}

function filesOf(folder: string): string[] {
  const names = readdirSync(folder, { recursive: true, encoding: "utf8" });
  const files = names.filter((name) => statSync(join(folder, name)).isFile() && !name.endsWith(".test.ts"));
  return files.map((name) => name.split(sep).join("/")).sort();
}

/**
 * Builds each file of page code by itself. The framework and the page library stay outside: the container
 * hands in its own, so that a package's pages live in the same world as all others.
 */
async function buildPages(folder: string, pages: string[]): Promise<Zippable> {
  const result = await build({
    configFile: false,
    root: folder,
    publicDir: false,
    logLevel: "warn",
    build: {
      ssr: true,
      write: false,
      minify: false,
      target: "es2023",
      rolldownOptions: {
        input: pages.map((file) => join(folder, file)),
        external: /^#/,
        output: {
          format: "cjs",
          exports: "named",
          preserveModules: true,
          preserveModulesRoot: join(folder, "src"),
          entryFileNames: "[name].js",
        },
      },
    },
  });
  const { output } = [result].flat()[0] as { output: { fileName: string; code: string }[] };
  return Object.fromEntries(output.map(({ fileName, code }) => [`src/${fileName}`, wrap(code)]));
}

/** Page code waits in a function, to which the container hands what it imports. */
const wrap = (code: string) =>
  new TextEncoder().encode(`export function run(exports, require) {\n${code}}\n`);
