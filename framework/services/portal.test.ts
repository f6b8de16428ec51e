/*
 * Checks the app registry on a blank page: finding an app by its id, the skin, the certificate
 * calls, and the sign-in values that are stored and read back.
 */
import { expect, test } from "vitest";
import { Orv } from "#framework";
import { openBlankPage } from "#tests/blankPage";

test("the registry finds apps by their exact id and keeps who signed in", async () => {
  const { run } = await openBlankPage();
  run(() => {
    const { Portal } = Orv;
    expect(Portal.getAppConfig("com.quillmere.microapp.oa")).toMatchObject({ appVersion: "1.1.54" });
    // Differs from the id above only in the case of its last two letters, which is enough to find
    // nothing.
    expect(Portal.getAppConfig("com.quillmere.microapp.OA")).toBeUndefined();
    expect(Portal.getCurrentSkinId()).toBe("default");
    expect([Portal.hasClientCertFile(), Portal.installClientCert("a.pfx", "x")]).toEqual([false, false]);
    // A setter called without a value stores an empty one, {} or "" depending on the key, so the
    // getters below don't give undefined.
    Portal.setLoginType();
    Portal.setUserLoginType();
    Portal.setOaUserInfo({ userID: "1001" });
    Portal.setUamUserInfo();
    const { getLoginType, getUserLoginType, getOaUserInfo, getUamUserInfo } = Portal;
    expect([getLoginType(), getUserLoginType(), getOaUserInfo(), getUamUserInfo()]).toEqual([
      {},
      "",
      { userID: "1001" },
      {},
    ]);
  });
});
