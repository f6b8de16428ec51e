import { prepareTests, runVitest } from "./testRun.js";

await prepareTests();
process.exitCode = runVitest("--config", "tools/bench.config.ts", ...process.argv.slice(2)) ? 0 : 1;
