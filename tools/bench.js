/*
 * Runs the measurements and sets the exit code to 0 only if all of them pass.
 */
import { prepareTests, runVitest } from "./testRun.js";

await prepareTests();
const chosen = process.argv.slice(2);
const arePagesQuick = runVitest("--config", "tools/bench.config.ts", ...chosen);
/**
 * Naming files on the command line skips the build and its browser measurements.
 */
const startsQuickly = chosen.length > 0 || (await measureBuiltClient());
process.exitCode = arePagesQuick && startsQuickly ? 0 : 1;

async function measureBuiltClient() {
  const { build, preview } = await import("vite");
  await build({ logLevel: "error" });
  const server = await preview({ logLevel: "error", preview: { port: 0, strictPort: false } });
  const address = server.resolvedUrls?.local[0] ?? "";
  const { measureFirstStart } = await import("./firstStart.js");
  const { measureStoredFiles } = await import("./storedFiles.js");
  // Awaited in turn, so neither slows the other, and both run even if the first fails.
  const verdicts = [await measureFirstStart(address), await measureStoredFiles(address)];
  await server.close();
  return verdicts.every(Boolean);
}
