import { fileURLToPath } from "node:url";
import { defineConfig, type Plugin, runnerImport } from "vite";
import { compileAtOnce, nameOfEntryPart } from "./tools/filesOfStart.ts";
import { offline } from "./tools/offline.ts";
import { packageFor } from "./tools/packApp.ts";
import { serveWith } from "./tools/serveWith.ts";
import { webCode } from "./tools/webCode.ts";

type Services = { fetch(request: Request): Response | Promise<Response> };
type ServicesModule = { createServices(options: { packages: typeof packageFor }): Services };

/** The group's services, played by this server under /services/. Loaded late, so that a change of their code doesn't restart it. */
function standInServices(): Plugin {
  const file = fileURLToPath(new URL("./demo/index.ts", import.meta.url));
  const mount = (load: () => Promise<ServicesModule>) => {
    let current: { module: ServicesModule; services: Services } | undefined;
    return serveWith("/services/", async (request) => {
      const module = await load();
      if (current?.module !== module)
        current = { module, services: module.createServices({ packages: packageFor }) };
      return current.services.fetch(request);
    });
  };
  return {
    name: "stand-in-services",
    configureServer(server) {
      server.middlewares.use(mount(() => server.ssrLoadModule(file) as Promise<ServicesModule>));
    },
    async configurePreviewServer(server) {
      const { module } = await runnerImport<ServicesModule>(file);
      server.middlewares.use(mount(async () => module));
    },
  };
}

/** New pages show without a restart, although they stand outside the server's root. */
const watchPages: Plugin = {
  name: "watch-pages",
  configureServer({ watcher }) {
    for (const folder of ["./systemTemplate", "./tests/pages"])
      watcher.add(fileURLToPath(new URL(folder, import.meta.url)));
  },
};

/** Every file that a start loads costs a phone time of its own, so what belongs together comes in one. */
const filesOfTheStart = [
  { name: nameOfEntryPart, debugName: "entry" },
  { name: "library", test: /[\\/]library[\\/]/ },
  { name: "signIn", test: /mobile\.portal[\\/]src[\\/]common[\\/]/ },
  { name: "home", test: /mobile\.portal[\\/]src[\\/](main|contact|appstore)[\\/]/ },
];

/** A line in the browser's console leads to the page that logged it, not to the code that carried it there. */
const sourcemapIgnoreList = (file: string) =>
  /node_modules|container\/(bridge\/calls|phone\/log)|framework\/core\/(basics|bridge|context)/.test(file);

export default defineConfig({
  root: "container",
  // A file that isn't there is a 404, and not the phone's own page in its place.
  appType: "mpa",
  server: { sourcemapIgnoreList },
  preview: {
    headers: { "Content-Security-Policy": "frame-ancestors 'none'", "X-Content-Type-Options": "nosniff" },
  },
  publicDir: "../.cache/public",
  // Servers that run side by side must not replace each other's prepared packages.
  cacheDir: `../.cache/vite/${process.pid}`,
  build: {
    outDir: "../dist",
    emptyOutDir: true,
    target: "es2023",
    chunkSizeWarningLimit: 2000,
    rolldownOptions: { output: { codeSplitting: { groups: filesOfTheStart } } },
  },
  plugins: [standInServices(), webCode(), compileAtOnce(), offline(), watchPages],
});
