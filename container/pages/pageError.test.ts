/*
 * Checks what becomes of an error thrown by page code: the console line, the report on the screen
 * and the one sent to a debug server. `failing` opens page b from page a and taps its failing
 * button, so each test starts with one error already thrown. The configuration decides which of
 * the three ways are open.
 */
import { expect, test, vi } from "vitest";
import { Orv } from "#framework";
import { startPhone } from "#tests/phone";
import ownText from "./pageError.test.ts?raw";

/** A page whose button fails, opened from another one, on a phone whose reports are recorded. */
async function failing(config: object, answer: () => Response) {
  const reports: string[] = [];
  const services = {
    fetch: async (request: Request) => {
      if (!request.url.endsWith("/errors")) return Response.json([]);
      // `decodeURIComponent` leaves a plus sign as it is, so the pattern in the first test has
      // dots where the message has spaces.
      reports.push(decodeURIComponent(await request.text()));
      return answer();
    },
  };
  const build = (words: string, act: () => void) => () => {
    const button = new Orv.Button({ value: words });
    button.addEvent("onClick", act);
    Orv.page.add(button);
    Orv.page.render();
  };
  const fail = () => {
    throw new Error("out of paper");
  };
  const pages = { "/a.html": build("open", () => Orv.page.goTo("/b.html")), "/b.html": build("fail", fail) };
  const phone = await startPhone({ page: "/a.html", pages, config, services: services as never });
  const errors = vi.spyOn(console, "error").mockImplementation(() => {});
  await phone.taps("open");
  await phone.taps("fail");
  return { phone, reports, errors };
}

const debugging = { jsDebugEnable: true, debugServerUrl: `${location.origin}/errors` };

test("while debugging, an error is reported and shown, and ends with its page", async () => {
  const { phone, reports, errors } = await failing(debugging, () => Response.error());
  await phone.sees("out of paper");
  await expect.poll(() => reports).toHaveLength(1);
  expect(reports[0]).toMatch(
    /"filePath":"\/b.html","line":\d+,"jsDebugEnable":true,"errorMessage":"out.of.paper"/,
  );
  // The report's answer is an error response, yet the console has only the page's own error.
  expect(errors).toHaveBeenCalledTimes(1);
  errors.mockClear();
  await phone.taps("ok");
  await phone.sees("open");
  await phone.isOn("/a.html");
});

test("an error names its file and line as they are, on the screen and on the console", async () => {
  const { phone, errors } = await failing({ jsDebugEnable: true }, () => new Response());
  // `findIndex` counts from 0 and lines from 1. It stops at the `throw` in `failing`, which has to
  // stay above this line because the search text occurs here too.
  const line = 1 + ownText.split("\n").findIndex((text) => text.includes('Error("out of paper")'));
  const place = `container/pages/pageError.test.ts:${line}`;
  await phone.sees(place);
  expect(errors.mock.lastCall?.[0]).toContain(place);
  errors.mockClear();
});

test("without an address the error is still shown, once", async () => {
  const { phone, errors } = await failing({ ...debugging, debugServerUrl: "" }, () => new Response());
  // This is the second tap on the button. While the first report is open, `OpenPage` logs a
  // further error but shows no other report.
  phone.tapsElement(phone.screen.querySelector("[data-path='/b.html'] .button")!);
  await phone.sees("out of paper");
  expect(phone.find("out of paper")).toHaveLength(1);
  errors.mockClear();
});

test("other users see no errors of page code", async () => {
  const { phone, reports, errors } = await failing({}, () => new Response());
  expect(errors).toHaveBeenCalledTimes(1);
  errors.mockClear();
  expect(phone.find("out of paper")).toHaveLength(0);
  expect(reports).toEqual([]);
});
