import { isAbsolute } from "node:path";
import { fileURLToPath } from "node:url";
import { build, type Connect, type Plugin, type Rolldown } from "vite";

const QUERY = "?bundled";

/** A package imported as a whole, such as "echarts". */
const PACKAGE = /^(@[\w-]+\/)?[\w-]+$/;
const nameFor = (packageName: string) => `package_${packageName.replace(/\W/g, "_")}`;

/**
 * Code that runs inside web views stands in files named "….web.ts". Importing one with "?bundled" gives its
 * text with all that it imports, as one script that needs nothing from the network. A package that is imported
 * as a whole is built once for all of them.
 */
export function webCode(): Plugin {
  return {
    name: "web-code",
    enforce: "pre",
    configureServer: ({ middlewares }) => void middlewares.use(shareFonts),
    configurePreviewServer: ({ middlewares }) => void middlewares.use(shareFonts),
    async load(id) {
      if (!id.endsWith(QUERY)) return undefined;
      const [{ code, imports, moduleIds }] = await bundle(id.slice(0, -QUERY.length));
      // Some modules are the bundler's own and no files.
      for (const file of moduleIds.filter(isAbsolute)) this.addWatchFile(file);
      const packages = imports.map((name) => fileURLToPath(import.meta.resolve(name)) + QUERY);
      const lines = packages.map((file, index) => `import package${index} from ${JSON.stringify(file)};`);
      const parts = [...packages.map((_file, index) => `package${index}`), JSON.stringify(code)];
      return `${lines.join("\n")}\nexport default ${parts.join(" + ")};`;
    },
  };
}

/** The frames of web views have no address of their own, and fonts are what they may still read from here. */
const shareFonts: Connect.NextHandleFunction = ({ url }, response, next) => {
  if (/\.woff2?(\?|$)/.test(url ?? "")) response.setHeader("Access-Control-Allow-Origin", "*");
  next();
};

async function bundle(entry: string) {
  const [, packageName] = /node_modules\/((?:@[\w-]+\/)?[\w-]+)\//.exec(entry) ?? [];
  const name = packageName ? nameFor(packageName) : "webPage";
  const external = packageName ? [] : PACKAGE;
  const made = await build({
    configFile: false,
    publicDir: false,
    logLevel: "warn",
    define: { "process.env.NODE_ENV": '"production"' },
    build: {
      write: false,
      target: "es2023",
      lib: { entry, formats: ["iife"], name },
      rolldownOptions: { external, output: { globals: nameFor } },
    },
  });
  return (made as Rolldown.RolldownOutput[])[0].output as [Rolldown.OutputChunk];
}
