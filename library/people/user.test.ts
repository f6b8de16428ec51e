/*
 * Runs the helpers for patterns, remembered users and avatars on an opened page, through `run` or
 * `answers`, with preferences seeded by `stored`. The checks of account lists and version numbers
 * work on plain values and need no page.
 */
import { expect, test } from "vitest";
import { createServices } from "#demo/index";
import { Orv, util } from "#framework";
import { openLibraryPage } from "#tests/libraryPage";
import { compareVer } from "../files/officeViewer.ts";
import { dealOAInfo } from "../services/oaAccounts.ts";
import { isHasAvt } from "./avatar.ts";
import { checkGespwd, setGespwd } from "./gestures.ts";
import { readRememberedUser, refreshUserInfo } from "./rememberedUsers.ts";
import { userPreference } from "./user.ts";

test("an unlock pattern holds for its user, phone and login type", async () => {
  const { run } = await openLibraryPage({ stored: { currentLoginType: "OA" } });
  run(() => {
    setGespwd("phone", util.md5("01258"), "1001");
    // The pattern is stored as its MD5 digest but checked as drawn. These four answers must be
    // taken before the login type changes below.
    const answers = [
      checkGespwd("1001", "01258", "phone"),
      checkGespwd("1001", "01257", "phone"),
      checkGespwd("1001", "01258", "other phone"),
      checkGespwd("1002", "01258", "phone"),
    ];
    userPreference().put("currentLoginType", "UAM");
    expect([...answers, checkGespwd("1001", "01258", "phone")]).toEqual([1, 0, 0, 0, 0]);
  });
});

test("the last sign-in under a name is remembered, its secrets outside the table", async () => {
  const { run } = await openLibraryPage();
  // The quote, semicolon and dashes would break an SQL statement put together from plain text.
  const user = { username: "o'neill; --", password: "secret", phone: "1", checkcode: "123456" };
  run(() => {
    // The second call has to replace this record: one row with phone "1" remains, not two.
    refreshUserInfo({ ...user, phone: "0", password: "former" });
    refreshUserInfo(user);
    expect(readRememberedUser(user.username)).toEqual(user);
    expect(readRememberedUser("somebody")).toBeUndefined();
    const rows = Orv.Database.openDatabase("dbuserinfo")!.query("SELECT * FROM t_user_info");
    expect(rows).toEqual([{ username: user.username, password: "", phone: "1", checkcode: "" }]);
  });
});

test.each([
  ['{"code":"1002"}', "none"],
  ['{"code":500,"msg":"令牌不能为空"}', "error"],
  ["", "error"],
  ["\u0089PNG…", "has"],
])("the avatar service's answer %j", async (reply, outcome) => {
  const services = createServices();
  // Only the avatar request for user 1001, the ID in `userinfo`, gets the reply under test.
  const fetch = async (request: Request) =>
    request.url.endsWith("getAvatar?userId=1001") ? new Response(reply) : services.fetch(request);
  const { answers } = await openLibraryPage({
    services: { ...services, fetch },
    stored: { currentLoginType: "OA", userinfo: '{"userID":"1001"}' },
  });
  expect((await answers((on) => isHasAvt(on("has"), on("none"), on("error"))))[0]).toBe(outcome);
});

test("accounts of both back ends are told apart", () => {
  // The empty text adds no accounts, and the key `bank` becomes the flag.
  const accounts = dealOAInfo({ jt: "", bank: '[{"userID":"1"},{"userID":"2"}]' });
  expect(accounts.map(({ userID, serverFlag }) => userID + serverFlag)).toEqual(["1bank", "2bank"]);
});

test.each([
  ["1.10", "1.9", 1],
  ["1.2", "1.2.1", -1],
  ["3.1.11", "3.1.11", 0],
])("version %s against %s", (first, second, sign) => {
  // Only the sign counts. Parts compare as numbers, so 1.10 comes after 1.9.
  expect(Math.sign(compareVer(first, second))).toBe(sign);
});
