/*
 * Uses the device functions as a page does: each test opens a phone whose one page has a button
 * per action, taps it and looks at what comes of it, be it a toast, a collected value, a log line,
 * a request that reached the services or a class on the page. How a sensor answers is set through
 * the phone's conditions, so that has to happen before the tap that needs it.
 */
import { describe, expect, test, vi } from "vitest";
import { Orv, system, toast, util } from "#framework";
import { runClockFast } from "#tests/fastClock";
import { startPhone } from "#tests/phone";

/** A phone with one page that has these buttons. */
const phoneWith = (buttons: Record<string, () => void>) =>
  startPhone({
    page: "/t.html",
    pages: {
      "/t.html": () => {
        for (const [value, act] of Object.entries(buttons)) {
          const button = new Orv.Button({ value, height: 40 });
          button.addEvent("onClick", act);
          Orv.page.add(button);
        }
        Orv.page.render();
      },
    },
  });

test("digests of texts in any writing", async () => {
  // Filled by the button's action, as a tap hands no result back to the test.
  const results: unknown[] = [];
  const phone = await phoneWith({
    go: () => {
      results.push(util.md5("中文 a"), util.sha256("中文 a"), new Orv.SHA1Encrypt().SHA1("abc"));
      // Shows that the text is encoded as UTF-8: two characters of three bytes each, a space and a
      // letter make 8 bytes, hence 12 characters of Base64 with one `=` at the end.
      results.push(util.base64Encode("中文 a"), util.base64Decode(util.base64Encode("中文 a")));
      // What isn't Base64 gives an empty text instead of an error that would end the action.
      results.push(util.base64Decode("%%"));
    },
  });
  await phone.taps("go");
  expect(results).toEqual([
    "15384ac12734fefa408389858f445b10",
    "fedcfe6bfba708c7828e06a3155da64915e8d35ee0eb1946b275877767201009",
    "a9993e364706816aba3e25717850c26c9cd0d89d",
    "5Lit5paHIGE=",
    "中文 a",
    "",
  ]);
});

describe("the fingerprint prompt", () => {
  const ask = {
    ask: () =>
      util.openTouchID(
        "请认证指纹：张伟",
        () => toast("passed"),
        (code) => toast(`failed ${code}`),
      ),
  };

  test("lets another finger try after one that doesn't match", async () => {
    const phone = await phoneWith(ask);
    phone.phone.conditions.set("fingerprint", "mismatch");
    await phone.taps("ask");
    await phone.sees("请认证指纹：张伟");
    await phone.taps("指纹传感器");
    await phone.sees("failed 1");
    // The prompt outlives a failure with code 1, so the next finger needs no second tap on "ask",
    // only another condition.
    phone.phone.conditions.set("fingerprint", "match");
    await phone.taps("指纹传感器");
    await phone.sees("passed");
    await phone.misses("请认证指纹：张伟");
  });

  // Apps tell the cases apart by the code alone: 0 when the user goes back, 100 when there is no
  // sensor, beside the 1 of a finger that doesn't match.
  test("tells giving up from a phone without a sensor", async () => {
    const phone = await phoneWith(ask);
    await phone.taps("ask");
    await phone.presses("back");
    await phone.sees("failed 0");
    phone.phone.conditions.set("fingerprint", "none");
    await phone.taps("ask");
    await phone.sees("failed 100");
  });
});

test("a captured face is a picture", async () => {
  // Collected from the list `images` in the JSON text that the success callback receives; each
  // entry is a picture in Base64.
  const images: string[] = [];
  const capture = () =>
    util.faceRecognition(
      {},
      (text) => images.push(...JSON.parse(text).images),
      () => toast("no face"),
    );
  const phone = await phoneWith({ capture });
  await phone.taps("capture");
  await phone.taps("开始检测");
  // A JPEG begins with the bytes FF D8 FF. `atob` gives one character per byte, so they can be
  // compared as text.
  expect(atob(images[0]).slice(0, 3)).toBe("\xff\xd8\xff");
  phone.phone.conditions.set("face", "mismatch");
  await phone.taps("capture");
  await phone.taps("开始检测");
  await phone.sees("no face");
});

// Each row holds a name for the title, the action and the address it must lead to. Without a
// receiver nothing stands after the scheme, and "甲" becomes its three UTF-8 bytes, `%E7%94%B2`.
test.each([
  ["a call", () => util.tel(undefined as unknown as string), "tel:"],
  ["a text message", () => util.sendSms(null, "甲"), "sms:?body=%E7%94%B2"],
  [
    "a letter",
    () => {
      const letter = new Orv.Email();
      letter.setTo(undefined as unknown as string);
      letter.show();
    },
    "mailto:",
  ],
])("%s can begin without a receiver, whom a service may have left out", async (_name, begin, address) => {
  const phone = await phoneWith({ begin });
  await phone.taps("begin");
  await phone.sees("取消");
  // The attribute is the address as it was written, while the property `href` would give the
  // browser's resolved form.
  expect(phone.screen.querySelector("a")!.getAttribute("href")).toBe(address);
  expect(phone.reads()).not.toContain("undefined");
});

test("usage records reach the statistics service, and nothing else", async () => {
  const address = `${location.origin}/services/portal/app/statistics/oalog/insertOalog`;
  const phone = await phoneWith({
    report: () => {
      new Orv.QuillmereSAS().postTraceEvent(address, { action: "login" });
      // Shares only its ending with the address of the statistics service, which must not be
      // enough for the record to be accepted.
      new Orv.QuillmereSAS().postTraceEvent("/insertOalog", { action: "lost" });
    },
  });
  await phone.taps("report");
  // Compares the whole list, so a record from the second call would show as an extra entry.
  await vi.waitFor(() => expect(phone.services.memory.usage).toEqual([{ action: "login" }]));
});

test("a silent statistics service is given up", async () => {
  runClockFast(100);
  const address = `${location.origin}/services/portal/app/statistics/oalog/insertOalog`;
  const phone = await phoneWith({ report: () => new Orv.QuillmereSAS().postTraceEvent(address, {}) });
  // Neither an answer nor a refusal comes, so the only trace of giving up is a line tagged
  // `statistics` in the phone's log.
  phone.services.misbehave({ how: "silent" });
  await phone.taps("report");
  await vi.waitFor(() => expect(phone.phone.log.lines.map(({ tag }) => tag)).toContain("statistics"));
});

test("the phone keeps its identity, and the app can end itself", async () => {
  const seen: string[] = [];
  const look = () => seen.push(util.getImei(), util.getMessageToken());
  const phone = await phoneWith({ look, exit: () => system.exit() });
  await phone.taps("look");
  await phone.taps("look");
  expect(seen[0]).toMatch(/^\d{15}$/);
  // Two looks leave four entries, number and token and then both again, so the last two must equal
  // the first two.
  expect(seen.slice(2)).toEqual(seen.slice(0, 2));
  await phone.taps("exit");
  await phone.misses("look");
  await phone.sees("澜启通");
});

test("a page that forbids screenshots isn't printed either", async () => {
  const phone = await phoneWith({ forbid: () => Orv.page.setForbitScreenShot("true") });
  await phone.taps("forbid");
  // The wish is visible as a class on the page's element; nothing is really printed here.
  expect(phone.screen.querySelector(".page")!.classList).toContain("unprinted");
});
