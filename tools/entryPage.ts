import type { Plugin } from "vite";

const ENTRY_PAGE = /mobile\.portal\/src\/index\.ts$/;

/** Browsers compile such a file as a whole while it comes in. Otherwise each function stops the start when it's first called. */
const COMPILE_AT_ONCE = "//# allFunctionsCalledOnLoad\n";
const START = /^assets\/(phone|library|signIn|home)-/;

/** Lets the browser fetch the entry page's code along with the phone's, which asks for it only once it runs. */
export function entryPage(): Plugin {
  let base = "/";
  return {
    name: "entry-page",
    apply: "build",
    configResolved(config) {
      base = config.base;
    },
    generateBundle: {
      order: "post",
      handler(_options, bundle) {
        for (const chunk of Object.values(bundle))
          if (chunk.type === "chunk" && START.test(chunk.fileName)) chunk.code = COMPILE_AT_ONCE + chunk.code;
      },
    },
    transformIndexHtml: {
      order: "post",
      handler(html, { bundle = {} }) {
        const wanted = new Set<string>();
        const add = (file: string) => {
          const chunk = bundle[file];
          if (chunk?.type !== "chunk" || wanted.has(file)) return;
          wanted.add(file);
          chunk.imports.forEach(add);
        };
        for (const [file, chunk] of Object.entries(bundle))
          if (chunk.type === "chunk" && ENTRY_PAGE.test(chunk.facadeModuleId ?? "")) add(file);
        const missing = [...wanted].filter((file) => !html.includes(file));
        return missing.map((file) => ({
          tag: "link",
          attrs: { rel: "modulepreload", crossorigin: true, href: base + file },
        }));
      },
    },
  };
}
