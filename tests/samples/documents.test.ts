/*
 * Keeps the architecture document in step with the sample page and its test, then runs that page.
 */
import { expect, test } from "vitest";
import { startSignedIn } from "#tests/signedIn";
import architecture from "../../docs/architecture.md?raw";
import testText from "./inCtcDetailPage.test.ts?raw";
import samplePage from "./inCtcDetailPage.ts";
import pageText from "./inCtcDetailPage.ts?raw";

test("the documents show the page and the test of this folder, and the page runs", async () => {
  // The raw texts must appear whole, so changing either file means changing the document too.
  for (const sample of [pageText, testText]) expect(architecture.includes(sample), sample).toBe(true);
  const page = "/contact/inCtcDetailPage.html";
  const params = { bean: { id: "1003", name: "王芳", deptId: "D01" } };
  const person = await startSignedIn({ page, params, pages: { [page]: samplePage } });
  await person.sees("13800000003");
  // The sample shows the number only, not the name it was given.
  await person.misses("王芳");
});
