import { defineConfig, type Plugin } from "vite";
import { createServices } from "./demo/index.ts";
import { serveWith } from "./tools/serveWith.ts";

/** The group's services, played by this server under /services/. */
function standInServices(): Plugin {
  const services = createServices();
  const handler = serveWith("/services/", (request) => services.fetch(request));
  return {
    name: "stand-in-services",
    configureServer: (server) => void server.middlewares.use(handler),
    configurePreviewServer: (server) => void server.middlewares.use(handler),
  };
}

export default defineConfig({
  root: "container",
  publicDir: "../.cache/public",
  cacheDir: "../.cache/vite",
  build: { outDir: "../dist", emptyOutDir: true, target: "es2023", chunkSizeWarningLimit: 2000 },
  plugins: [standInServices()],
});
