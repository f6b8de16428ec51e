import { expect, test } from "vitest";
import { userPreference } from "#library/people/user";
import { startPhone } from "#tests/phone";
import { DiyManager, HOME, OTHER } from "./diyMgr.ts";

async function arrange(work: (signIn: (userName: string) => void) => void) {
  const { phone } = await startPhone({ page: "/a.html", pages: { "/a.html": () => {} } });
  phone.stack.top!.world.run(() => {
    userPreference().put("currentLoginType", "OA");
    expect(DiyManager.initTable(true, [])).toBe(true);
    work((userName) => userPreference().put("userinfo", { userID: userName, userName }));
  });
}

const homeApps = () => DiyManager.searchTableByClassify(HOME).map(({ appid, rank }) => `${appid} ${rank}`);

test("new apps line up on the workbench until it is full", () =>
  arrange((signIn) => {
    signIn("zhang");
    for (const appid of ["a", "b", "a", "c", "d", "e", "f", "g", "h"]) DiyManager.insertTable(appid);
    expect(homeApps()).toEqual(["a 0", "b 1", "c 2", "d 3", "e 4", "f 5", "g 6"]);
    expect([DiyManager.searchTableClassify("g"), DiyManager.searchTableClassify("h")]).toEqual([HOME, OTHER]);
  }));

test("nobody's arrangement changes that of another", () =>
  arrange((signIn) => {
    signIn("zhang");
    DiyManager.insertTable("a");
    signIn("li");
    DiyManager.insertTable("a");
    DiyManager.insertTable("b");
    DiyManager.insertTableBatch([
      { appid: "b", classify: HOME, rank: 1 },
      { appid: "a", classify: OTHER, rank: 1 },
    ]);
    expect(homeApps()).toEqual(["b 1"]);
    DiyManager.deleteTable("a");
    expect(DiyManager.searchTableByClassify(OTHER)).toEqual([]);
    signIn("zhang");
    expect(homeApps()).toEqual(["a 0"]);
  }));
