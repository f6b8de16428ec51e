import tests from "../vitest.config.ts";

/** Measurements stand in files of their own, which no test run takes up. */
export default {
  ...tests,
  test: {
    ...tests.test,
    include: ["**/*.measure.ts"],
    // One after the other, or they would measure each other.
    fileParallelism: false,
    isolate: true,
    // What they print is their result.
    silent: false,
    testTimeout: 120_000,
  },
};
