/*
 * Follows a secret document from the to-do list into the web view of its own system and back, with
 * the app running against the demo services. The helper puts its own `fetch` before theirs, so
 * that a test can swap the list or the web page and leave other requests alone. The tests then
 * check what the person sees, which page is open and which requests were noted.
 */
import { expect, test } from "vitest";
import { createServices } from "../../../../../demo/index.ts";
import { noteRequests } from "../../../../../tests/sentRequests.ts";
import { startSignedIn } from "../../../../../tests/signedIn.ts";

const TITLE = "关于重组海上风电资产的初步方案";
const SECRET = "/BusinessSecret/BusinessSecretMainPage.html";
const TODO = "/todo/todoMainPage.html";

/** The to-do list of somebody who handles secrets. The secret system's pages may say something to the phone. */
async function openList({ says, url }: { says?: string; url?: string } = {}) {
  const services = createServices();
  const sent = noteRequests(services);
  const { fetch } = services;
  services.fetch = async (request) => {
    if (url && request.url.includes("getNewWaitdoList")) {
      const content = JSON.stringify([{ beanTitle: TITLE, sysType: "SM", url }]);
      return Response.json({ result: { content, page: { totalPage: 1 } } });
    }
    // `JSON.stringify` makes the command a quoted script string, so quotes within it, as in
    // `MobileBusinessSecretRefresh("2")`, survive.
    if (!says || !request.url.includes("/services/secret/")) return fetch(request);
    const page = `<!doctype html><p>网页</p><script>window.Orv.execute(${JSON.stringify(says)})</script>`;
    return new Response(page, { headers: { "content-type": "text/html" } });
  };
  const stored = { "1004_SMflag": "true" };
  const place = { page: TODO, appId: "com.quillmere.microapp.oa" };
  return { services, sent, person: await startSignedIn({ as: "oa03", services, stored, ...place }) };
}

test("a secret document shows in its own system, which knows the person by a token", async () => {
  const { person, services, sent } = await openList();
  // Only the first try fails, so "重试" gets a token.
  services.misbehave({ how: "html", operation: "waitdo!getSecretTokenAndAddress", times: 1 });
  await person.taps(TITLE);
  await person.sees("获取商密系统token失败");
  await person.taps("重试");
  await person.sees(/方案公布前请勿转发/);
  // `entries()` yields pairs of index and key: from `[0, token]` the index is skipped.
  const [, token] = [...services.memory.secretTokens.keys()].entries().next().value!;
  expect(sent).toContain(`document id=s1&token=${token}`);
  expect(services.memory.refusals).toEqual([]);
});

// The flag may be a number or a text, as the page looks it up by `String(flag)`; 6 has no deed.
test.each([
  ["MobileBusinessSecretRefresh(1)", TODO],
  ['MobileBusinessSecretRefresh("2")', TODO],
  ["MobileBusinessSecretRefresh(5)", "/login.html"],
  ["MobileBusinessSecretRefresh(6)", SECRET],
  ['$M.page.goTo("/todo/doneListPage.html", {})', SECRET],
])("%s leads to %s", async (says, place) => {
  const { person } = await openList({ says });
  await person.taps(TITLE);
  if (place === SECRET) {
    await person.sees("网页");
    // The secret page is open already, so without this pause the check would pass before a wrong
    // move could show.
    await new Promise((done) => setTimeout(done, 300));
  }
  await person.isOn(place);
});

test("only a web address gets the token", async () => {
  const { person, sent } = await openList({ url: "local://a.html?http://" });
  await person.taps(TITLE);
  await person.sees("获取商密公文系统地址失败");
  await person.taps("返回");
  await person.isOn(TODO);
  expect(sent.filter((one) => one.startsWith("document"))).toEqual([]);
});
