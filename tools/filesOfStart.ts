import { fileURLToPath } from "node:url";
import { normalizePath, type Plugin, type Rolldown } from "vite";

const ENTRY_PAGE = normalizePath(
  fileURLToPath(new URL("../systemTemplate/apps/com.quillmere.mobile.portal/src/index.ts", import.meta.url)),
);

const known = new WeakMap<Rolldown.ChunkingContext, Set<string>>();

/**
 * Names the file for all that the entry page imports: of the pages' code a new phone needs these modules and no others.
 * The phone's own file imports it, too, so the browser fetches both at once.
 */
export function nameOfEntryPart(module: string, build: Rolldown.ChunkingContext) {
  const modules = known.get(build) ?? importedBy(ENTRY_PAGE, build);
  known.set(build, modules);
  return modules.has(module) ? "entry" : null;
}

function importedBy(page: string, build: Rolldown.ChunkingContext) {
  const found = new Set<string>();
  const add = (module: string) => {
    if (found.has(module)) return;
    found.add(module);
    build.getModuleInfo(module)?.importedIds.forEach(add);
  };
  add(page);
  return found;
}

/** Browsers compile such a file as a whole while it comes in. Otherwise each function stops the start when it's first called. */
const COMPILE_AT_ONCE = "//# allFunctionsCalledOnLoad\n";
const START = /^assets\/(index|entry|library|signIn|home)-/;

export function compileAtOnce(): Plugin {
  return {
    name: "compile-at-once",
    apply: "build",
    generateBundle: {
      order: "post",
      handler(_options, bundle) {
        for (const chunk of Object.values(bundle))
          if (chunk.type === "chunk" && START.test(chunk.fileName)) chunk.code = COMPILE_AT_ONCE + chunk.code;
      },
    },
  };
}
