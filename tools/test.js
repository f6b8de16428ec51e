import { prepareTests, runProgram, runVitest } from "./testRun.js";

// With arguments only the named tests run, so the check of the whole project is left out.
const options = process.argv.slice(2);

await prepareTests();
const isSound = options.length > 0 || runProgram("tools/check.js");
const hasPassed = runVitest(...options);
if (!isSound) console.error("The check before the tests found faults; they are listed above the tests.");
process.exitCode = isSound && hasPassed ? 0 : 1;
