import { prepareTests, runVitest } from "./testRun.js";

await prepareTests();
const chosen = process.argv.slice(2);
const isDone = runVitest("--config", "tools/bench.config.ts", ...chosen);
if (chosen.length === 0) await (await import("./pageWeight.js")).measurePageWeight();
process.exitCode = isDone ? 0 : 1;
