/*
 * Drives a library page through absences of chosen lengths and checks whether the user passes, is
 * renewed or has to sign in. Pressing home stores the time of leaving, the faked clock is then
 * moved, and pressing return makes `guardAbsence` compare the two. The stored records and switches
 * decide which branch of `checkIdentity` follows.
 */
import { afterEach, beforeEach, describe, expect, test, vi } from "vitest";
import { createServices } from "#demo/index";
import { Orv } from "#framework";
import { openLibraryPage } from "#tests/libraryPage";
import { uamconf } from "../services/servers.ts";

const HOURS = 3600 * 1000;
const oaUser = JSON.stringify({ userID: "1001", userName: "oa01", deptName: "办公室" });
const unifiedUser = JSON.stringify({ userID: "2002", userName: "uam01", userDeptName: "集团本部" });
const signedIn = { userinfo: oaUser, uamuserinfo: unifiedUser, currentLoginType: "OA" };

// Only `Date` is faked: `hasLapsed` reads it, while real timers keep running for `vi.waitFor`.
beforeEach(() => vi.useFakeTimers({ toFake: ["Date"], now: new Date("2024-05-06T08:00:00") }));
afterEach(() => vi.useRealTimers());

/** Leaves the app for a while; tells what the page that comes back was told. */
async function away(milliseconds: number, options: Parameters<typeof openLibraryPage>[0] = {}) {
  const onShortAbsence = vi.fn();
  const page = await openLibraryPage({ ...options, parts: { onShortAbsence } });
  const onRenewal = vi.fn();
  // Listens before the app is left, because `goOn` sends this broadcast as soon as the user
  // passes.
  page.run(() => Orv.Broadcast.receive("updateWorkBench", onRenewal));
  await page.person.presses("home");
  vi.setSystemTime(Date.now() + milliseconds);
  await page.person.presses("return");
  return { ...page, onShortAbsence, onRenewal };
}

describe("after a long absence", () => {
  // In the third row the switch is on and a sign-in is still due, since `checkIdentity` also wants
  // `canStaySignedIn`. In the fourth there is no OA user to read a switch for.
  test.each([
    ["portal", "OA", {}, "/login.html"],
    ["portal", "UAM", {}, "/loginSSO.html"],
    ["oa", "UAM", { "1001_noLoginSwitch": "on" }, "/loginSSO.html"],
    ["oa", "OA", { userinfo: "" }, "/login.html"],
  ] as const)("the app %s asks for a sign-in by %s", async (app, currentLoginType, more, page) => {
    // `currentLoginType` comes last, so that it replaces the "OA" in `signedIn`.
    const stored = { ...signedIn, ...more, currentLoginType };
    // One millisecond over the limit: 14,400,001 against 14,400,000.
    const { person, onShortAbsence } = await away(4 * HOURS + 1, { app, stored });
    await person.isOn(page);
    await person.sees("因您长时间未操作，需要重新进行身份认证");
    expect(onShortAbsence).not.toHaveBeenCalled();
  });

  test("the switch to stay signed in lets the user pass", async () => {
    const { person, onRenewal } = await away(5 * HOURS, {
      stored: { ...signedIn, "1001_noLoginSwitch": "on" },
    });
    await vi.waitFor(() => expect(onRenewal).toHaveBeenCalled());
    await person.isOn("/blank.html");
  });

  test("a unified session is renewed silently", async () => {
    const services = createServices();
    const renewals = vi.fn();
    // Counts the renewal requests and still lets the demo services answer them.
    const fetch = (request: Request) => {
      if (request.url.includes("biometricAuthentication")) renewals();
      return services.fetch(request);
    };
    const stored = { ...signedIn, currentLoginType: "UAM", "2002_noLoginSwitch": "on" };
    const page = await openLibraryPage({ services: { ...services, fetch }, stored });
    // The cached sign-in has to be there before the absence, as `reconnect` runs on return; `away`
    // leaves no room for this step.
    page.run(() => {
      Orv.uam.setIfUrl(uamconf());
      Orv.uam.setLoginInfoCache("uam01", "Demo#2024", "123456");
    });
    await page.person.presses("home");
    vi.setSystemTime(Date.now() + 5 * HOURS);
    await page.person.presses("return");
    // The renewal goes on after the return, so the count below is taken once its result has
    // arrived.
    await vi.waitFor(() => expect(page.run(() => Orv.uam.getUidCache())).toBe("u2"));
    expect(renewals).toHaveBeenCalledTimes(1);
    await page.person.isOn("/blank.html");
  });

  test("a finger that doesn't match leads to one sign-in page, however often it is tried", async () => {
    const stored = { ...signedIn, "1001_fingerprintSwitch": "on" };
    const { person, phone } = await away(5 * HOURS, { app: "oa", stored });
    phone.conditions.set("fingerprint", "mismatch");
    await person.sees("请认证指纹：办公室 oa01");
    const sensor = await person.sees("指纹传感器");
    // Both clicks report a failed try; `once` in `askFingerprint` lets just the first act.
    sensor.click();
    sensor.click();
    await person.sees("身份认证失败，请重新登录");
    await person.isOn("/login.html");
    // The page that was left and a single sign-in page above it.
    expect(phone.stack.pages).toHaveLength(2);
    expect(phone.layers.topOf(phone.stack.pages[0])).toBeUndefined();
  });
});

// The limit itself is still a short absence, because `hasLapsed` compares with `>`. With -1 the
// return lies before the leaving, which counts as lapsed.
test.each([
  ["exactly four hours", 4 * HOURS, "/blank.html"],
  ["a clock that was put back", -1, "/login.html"],
])("%s", async (_name, milliseconds, page) => {
  const { person, onShortAbsence } = await away(milliseconds, { stored: signedIn });
  await person.isOn(page);
  expect(onShortAbsence).toHaveBeenCalledTimes(page === "/blank.html" ? 1 : 0);
});
