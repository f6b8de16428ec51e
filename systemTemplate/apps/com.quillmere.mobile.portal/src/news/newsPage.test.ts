import { expect, test, vi } from "vitest";
import type { Person } from "#tests/phone";
import { startSignedIn } from "#tests/signedIn";

const frame = (person: Person) => person.screen.querySelector("iframe");

test("the web site shows until it's closed; going back within it never leaves it", async () => {
  const person = await startSignedIn();
  await person.taps("新闻");
  await person.isOn("/news/newsPage.html");
  await vi.waitFor(() => expect(frame(person)?.srcdoc).toContain("集团召开年中工作会议"));
  await person.taps("返回");
  await person.isOn("/news/newsPage.html");
  await person.taps("关闭");
  await person.isOn("/main/mainPage.html");
});

test.each([
  ["a web address", { params: `${location.origin}/services/website/1` }, true],
  ["a file of the app", { params: "local://charts/pie.htm" }, false],
  ["nothing", undefined, false],
])("the page for scanned addresses with %s", async (_what, params, isShown) => {
  const person = await startSignedIn({ page: "/scan/scanPage.html", params });
  if (isShown) await vi.waitFor(() => expect(frame(person)?.srcdoc).toContain("理赔"));
  else expect(frame(person)).toBeNull();
  await person.sees("返回");
});

test("a scanned address shows its site, which opens none of the phone's pages", async () => {
  const call = { execute: '$M.page.goTo("/main/mainPage.html",{})' };
  const site = `http://other.localhost:${location.port}/tests/otherSite.html`;
  const params = { params: `${site}#${encodeURIComponent(JSON.stringify([call]))}` };
  const person = await startSignedIn({ page: "/scan/scanPage.html", params });
  const { log, stack } = person.phone;
  await vi.waitFor(() => expect(log.lines.map(({ text }) => text)).toContain("no call: $M.page.goTo"));
  expect(stack.top?.path).toBe("/scan/scanPage.html");
});
