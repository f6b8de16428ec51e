import type { Plugin } from "vite";

const ENTRY_PAGE = /mobile\.portal\/src\/index\.ts$/;

/** Lets the browser fetch the entry page's code along with the phone's, which asks for it only once it runs. */
export function entryPage(): Plugin {
  return {
    name: "entry-page",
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
          attrs: { rel: "modulepreload", crossorigin: true, href: `/${file}` },
        }));
      },
    },
  };
}
