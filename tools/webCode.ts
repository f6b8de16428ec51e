import { build, type Connect, type Plugin, type Rolldown } from "vite";

const QUERY = "?bundled";

/**
 * Code that runs inside web views stands in files named "….web.ts". Importing one with "?bundled" gives its
 * text with all that it imports, as one script that needs nothing from the network.
 */
export function webCode(): Plugin {
  return {
    name: "web-code",
    enforce: "pre",
    configureServer: ({ middlewares }) => void middlewares.use(shareFonts),
    configurePreviewServer: ({ middlewares }) => void middlewares.use(shareFonts),
    async load(id) {
      if (!id.endsWith(QUERY)) return undefined;
      const entry = id.slice(0, -QUERY.length);
      const { output } = await bundle(entry);
      for (const { moduleIds } of output) for (const file of moduleIds) this.addWatchFile(file);
      return `export default ${JSON.stringify(output[0].code)};`;
    },
  };
}

/** The frames of web views have no address of their own, and fonts are what they may still read from here. */
const shareFonts: Connect.NextHandleFunction = ({ url }, response, next) => {
  if (/\.woff2?(\?|$)/.test(url ?? "")) response.setHeader("Access-Control-Allow-Origin", "*");
  next();
};

async function bundle(entry: string) {
  const made = await build({
    configFile: false,
    publicDir: false,
    logLevel: "warn",
    define: { "process.env.NODE_ENV": '"production"' },
    build: { write: false, target: "es2023", lib: { entry, formats: ["iife"], name: "webPage" } },
  });
  return (made as Rolldown.RolldownOutput[])[0] as { output: Rolldown.OutputChunk[] };
}
