/*
 * Lets a search fail after 50 ms and checks that the stack names both the message and this test
 * file.
 */
import { expect, test } from "vitest";
import { openBlankPage } from "./blankPage.ts";

test("what a person misses is reported at the line of the test", async () => {
  const { person } = await openBlankPage();
  const failure = await person.sees("nothing like this", 50).catch((error: Error) => error.stack);
  expect(failure).toMatch(/not on the screen[\s\S]*phone\.test\.ts/);
});
