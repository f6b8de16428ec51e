import { expect, test } from "vitest";
import { createServices } from "#demo/index";
import { readShared } from "#library/pages";
import { openLibraryPage } from "#tests/libraryPage";
import { readStored } from "#tests/signIn";
import { getOAInfoNewWKPage } from "./unifiedOaAccount.ts";

/** On the workbench, for a user with OA accounts on both back ends. */
async function askOnWorkbench() {
  const services = createServices();
  const account = services.memory.accounts.find(({ name }) => name === "uam01")!;
  account.oa = ["1002", "5004"];
  services.memory.tickets.set("ticket", account);
  const stored = { currentLoginType: "UAM", uamuserinfo: '{"userID":"2002","onlyUam":"1"}' };
  const { person, answers, run } = await openLibraryPage({ services, stored });
  const answer = answers((on) => getOAInfoNewWKPage("ticket", on("ok"), on("fail")));
  await person.sees("请选择部门");
  return { person, answer, isAskedAgain: () => run(() => readShared("uamNeedGetOA")) };
}

test("the OA account that the user chooses on the workbench is theirs from now on", async () => {
  const { person, answer, isAskedAgain } = await askOnWorkbench();
  await person.taps(/\(汀禾银行.*\)$/);
  expect(await answer).toEqual(["ok"]);
  expect(isAskedAgain()).toBe(false);
  expect(JSON.parse(readStored(person, "userinfo")).userID).toBe("5004");
  expect(JSON.parse(readStored(person, "uamuserinfo")).onlyUam).toBe("0");
});

test("without a choice, or without an answer to it, the workbench asks again the next time", async () => {
  const closed = await askOnWorkbench();
  await closed.person.presses("back");
  expect(await closed.answer).toEqual(["fail"]);
  expect(closed.isAskedAgain()).toBe(true);

  const unanswered = await askOnWorkbench();
  unanswered.person.services.misbehave({ how: "error", operation: "login!checkLoginByArtifactByUserId" });
  await unanswered.person.taps(/\(汀禾银行.*\)$/);
  await unanswered.person.sees("OA服务暂时不可用，请稍后再试");
  expect(await unanswered.answer).toEqual(["fail"]);
  expect(unanswered.isAskedAgain()).toBe(true);
});
