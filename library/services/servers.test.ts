/*
 * Checks how service addresses are put together from the page's configuration, the company flag of
 * the signed-in account and the table of endpoints. `openAs` stores the flag under a key that
 * begins with the user's ID, so the flag counts only while `userinfo` names that user.
 */
import { expect, test } from "vitest";
import { openLibraryPage } from "#tests/libraryPage";
import { userPreference } from "../people/user.ts";
import {
  getMailUrl,
  getOppositeOAFileDownloadUrl,
  methodUrl,
  refreshOALoginServer,
  uamconf,
} from "./servers.ts";

/**
 * Server and path are joined with nothing between them: the law server brings its own slash, the
 * gateway must not.
 */
const config = { apiGatewayAddress: "https://gw", LAWSERVER: "https://law/" };
const GROUP = "https://gw/oa/api";
const BANK = "https://gw/oa-xc/api";

const openAs = (flag: string, app: "oa" | "portal" = "oa") =>
  openLibraryPage({
    app,
    config,
    stored: { userinfo: JSON.stringify({ userID: "7" }), "7_curCompanyFlag": flag },
  });

// An unknown flag isn't treated alike everywhere. The account's own back end falls back to the
// group, the opposite address keeps only its path, and the mail address is empty as a whole.
test.each([
  ["1", BANK, GROUP, `${BANK}/waitdo/waitdo!getMailDetail.action`],
  ["2", GROUP, BANK, `${GROUP}/waitdo/waitdo!getMailDetail.action`],
  // An address without a server is refused by the phone.
  ["", GROUP, "", ""],
])("an account with the flag %j has its own and its opposite back end", async (flag, own, opposite, mail) => {
  const { run } = await openAs(flag);
  run(() => {
    expect(methodUrl("TARNOA_POST_GETWAITDOLIST")).toBe(`${own}/waitdo/waitdo!getNewWaitdoList.action`);
    expect(methodUrl("TARNOA_POST_CLEANUP")).toBe(`${own}/flow/flow!cleanUpWaitdo`);
    expect(methodUrl("LAWTODOLIST")).toBe("https://law/external-sys/api/moa/lasTodoList");
    expect(getOppositeOAFileDownloadUrl()).toBe(`${opposite}/index/index!FileDownLoad.action`);
    expect(getMailUrl()).toBe(mail);
  });
});

test("an OA account that is bound while a page is open counts there at once", async () => {
  const { run } = await openLibraryPage({ config, stored: { userinfo: "", "7_curCompanyFlag": "1" } });
  run(() => {
    // Without a user the stored flag isn't found. `SERVER` is a getter, so the next call already
    // sees the new account.
    expect(methodUrl("TARNOA_POST_GETWAITDOLIST")).toContain(GROUP);
    userPreference().put("userinfo", JSON.stringify({ userID: "7" }));
    expect(methodUrl("TARNOA_POST_GETWAITDOLIST")).toContain(BANK);
  });
});

test("a sign-in page can turn to another back end, for its sign-in requests only", async () => {
  const { run } = await openAs("2", "portal");
  run(() => {
    refreshOALoginServer("1");
    expect(methodUrl("TARNOA_POST_CHECKLOGIN")).toBe(`${BANK}/login/login!checkLogin.action`);
    expect(methodUrl("TARNOA_POST_GETUSERINFO")).toBe(`${GROUP}/login/login!getUserMessage.action`);
    expect(uamconf().LOGIN).toBe("https://gw/uam/api/api/primaryLogin.shtml");
    // The operation belongs to the other app, and the error names its key.
    expect(() => methodUrl("LAWTODOLIST")).toThrow("LAWTODOLIST");
  });
});
