import { prepareTests, runVitest } from "./testRun.js";

await prepareTests();
const chosen = process.argv.slice(2);
const isQuick = runVitest("--config", "tools/bench.config.ts", ...chosen);
const startsQuickly = chosen.length > 0 || (await (await import("./firstStart.js")).measureFirstStart());
process.exitCode = isQuick && startsQuickly ? 0 : 1;
