/*
 * Follows the service token from an OA sign-in to the preferences, with the token service and the
 * unified authentication played by in-memory services. `signedIn` prepares the session, the stored
 * records and the unified addresses; the tests then call `getUAMInfo` or `gettoken` and look at
 * what was stored or sent.
 */
import { expect, test, vi } from "vitest";
import { createServices } from "#demo/index";
import { Orv } from "#framework";
import { openLibraryPage } from "#tests/libraryPage";
import { readUamUser, userPreference } from "../people/user.ts";
import { uamconf } from "./servers.ts";
import { gettoken, getUAMInfo } from "./serviceTokens.ts";

/** Somebody who has just signed in with an OA account on the group's back end. */
async function signedIn(userID: string, stored: Record<string, unknown> = {}) {
  const services = createServices();
  const account = services.memory.accounts.find(({ oa }) => oa.includes(userID))!;
  // The key equals the stored `_secret`, by which the token service recognises the session.
  services.memory.oaSessions.set("login", { account, userId: userID, replaced: false });
  const tokensSent: (string | null)[] = [];
  const fetch = (request: Request) => {
    if (request.url.endsWith("getUserToken")) tokensSent.push(request.headers.get("x-lqt-token"));
    return services.fetch(request);
  };
  const userinfo = JSON.stringify({ userID, userName: account.name });
  // `stored` is spread last, so a test can add records or replace the usual ones.
  const page = await openLibraryPage({
    services: { ...services, fetch },
    stored: {
      userinfo,
      _secret: "login",
      currentLoginType: "OA",
      [`${userID}_curCompanyFlag`]: "2",
      ...stored,
    },
  });
  page.run(() => Orv.uam.setIfUrl(uamconf()));
  return { ...page, tokensSent, read: (key: string) => page.run(() => userPreference().get(key)) };
}

test("an OA sign-in brings the unified account with it, stored before the page goes on", async () => {
  const { answers, read, run } = await signedIn("1002");
  // Counts the calls and passes on the one that ends the waiting.
  const done = vi.fn((answer: () => void) => answer());
  await answers((on) =>
    getUAMInfo(() => {
      // Looked at inside the callback, because the account must already be stored when `done`
      // runs.
      expect(readUamUser()).toMatchObject({ userID: "2002", userName: "uam01", empcode: "E2002" });
      done(on("done"));
    }),
  );
  expect(done).toHaveBeenCalledTimes(1);
  expect(run(() => Orv.uam.getUidCache())).toBe("u2");
  const tokens = ["x-lqt-token_1.0", "x-lqt-UAMtoken", "x-lqt-OAtoken"].map(read);
  // The second token: the first exchange uses the OA login alone, the next one adds the unified
  // ticket and overwrites all three keys.
  expect(tokens).toEqual(["svc-2", "svc-2", "svc-2"]);
});

// The stored owner "1002" differs from the user "1001", so tokens, unified account and cached
// credentials are emptied before anything is sent. Otherwise the header would carry "former".
test("nothing of another person goes into the first request", async () => {
  const { answers, read, run, tokensSent } = await signedIn("1001", {
    serviceTokenOwner: "1002",
    "x-lqt-token_1.0": "former",
    "x-lqt-OAtoken": "former",
    uamuserinfo: JSON.stringify({ userID: "2002", userName: "uam01" }),
  });
  run(() => Orv.uam.setLoginInfoCache("uam01", "Demo#2024", "123456"));
  await answers((on) => getUAMInfo(on("done")));
  expect(tokensSent).toEqual([""]);
  expect([read("uamuserinfo"), read("x-lqt-OAtoken")]).toEqual(["", "svc-1"]);
  expect(run(() => Orv.uam.getLoginInfoCache())).toEqual({});
});

test("who has no session any more gets no service token, and keeps none", async () => {
  const { answers, read, services } = await signedIn("1001", { "x-lqt-token_1.0": "old" });
  services.memory.oaSessions.get("login")!.replaced = true;
  // With a single callback `gettoken` uses it for refusals too, so "done" hears the code. The
  // tokens are emptied before it runs.
  expect(await answers((on) => gettoken(on("done")))).toEqual(["done", "9999", expect.any(String)]);
  expect(read("x-lqt-token_1.0")).toBe("");
});

test("a token service that can't be used doesn't hold up the sign-in", async () => {
  const { answers, services } = await signedIn("1001");
  services.misbehave({ how: "html", operation: "getUserToken" });
  // Only the name is compared, since code and message may be missing when the reply can't be used.
  expect((await answers((on) => getUAMInfo(on("done"))))[0]).toBe("done");
});
