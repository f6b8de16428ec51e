/*
 * Opens a colleague's page twice, first with a good reply and then with a failing one.
 */
import { test } from "vitest";
import { startSignedIn } from "#tests/signedIn";

const page = "/contact/inCtcDetailPage.html";
const params = { bean: { id: "1003", name: "王芳", deptId: "D01" } };

test("a colleague's number is there, or the reason why it isn't", async () => {
  const person = await startSignedIn({ page, params });
  await person.sees("13800000003");

  // Set after the first reply has arrived; sharing the services brings the error to the second
  // phone.
  person.services.misbehave({ how: "error", operation: "phonebook!getPhoneBookPersonAddress" });
  const other = await startSignedIn({ page, params, services: person.services });
  await other.sees("加载失败");
});
