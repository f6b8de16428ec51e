import { rmSync } from "node:fs";
import { createServer } from "node:net";
import { giveUp, preparePackages, projectFolder } from "./packages.js";

const isDevelopment = process.argv.includes("--dev");
const port = readPort();

preparePackages();
await checkPortIsFree();

const { drawPictures } = await import("./pictures/draw.js");
const { build, createServer: createViteServer, preview } = await import("vite");
await drawPictures();

const settings = { configFile: `${projectFolder}vite.config.ts`, logLevel: /** @type {const} */ ("warn") };
const listen = { port, strictPort: true };
if (isDevelopment) {
  const server = await createViteServer({ ...settings, server: listen });
  await server.listen();
  removeAtEnd(server.config.cacheDir);
} else {
  console.log("Building …");
  await build(settings);
  await preview({ ...settings, preview: listen });
}
console.log(`The phone is at http://localhost:${port}/ (Ctrl+C ends it)`);

/** No other server uses the packages that this one has prepared. @param {string} folder */
function removeAtEnd(folder) {
  process.once("exit", () => rmSync(folder, { recursive: true, force: true, maxRetries: 5 }));
  // Left to itself, Ctrl+C ends Node without an "exit".
  process.once("SIGINT", () => process.exit());
}

function readPort() {
  const value = process.env.PORT || "4173";
  const number = Number(value);
  if (Number.isInteger(number) && number > 0 && number < 65536) return number;
  return giveUp(`PORT must be a number from 1 to 65535, not "${value}".`);
}

/** Asked before the build, so that nobody waits for a server that cannot start. */
async function checkPortIsFree() {
  const probe = createServer();
  await new Promise((resolve) => {
    probe.once("error", (error) => giveUp(portMessage(/** @type {NodeJS.ErrnoException} */ (error))));
    probe.listen(port, "localhost", () => probe.close(resolve));
  });
}

/** @param {NodeJS.ErrnoException} error */
function portMessage(error) {
  const reason = error.code === "EADDRINUSE" ? "is already in use" : `cannot be used (${error.code})`;
  const command = isDevelopment ? "npm run dev" : "npm start";
  return `Port ${port} ${reason}. Choose another one, for example: PORT=${port + 1} ${command}`;
}
