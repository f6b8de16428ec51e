import { expect, test, vi } from "vitest";
import { createServices } from "#demo/index";
import type { Person } from "#tests/phone";
import { type SignedInOptions, startSignedIn } from "#tests/signedIn";
import { readStored } from "#tests/signIn";
import { refreshAvtSetting } from "./account/ownAvatar.ts";

async function openMeTab(options: SignedInOptions = {}) {
  const person = await startSignedIn(options);
  await person.taps("我的");
  await person.sees("退出登录");
  return person;
}

const rows = ["我的内网", "指纹/面容登录设置", "免登录设置", "智能识别登录设置", "切换岗位/部门"];
const user = { userID: "2002", userName: "uam01", onlyUam: "1" };

test.each<[string, SignedInOptions, string[]]>([
  ["an OA user", { as: "oa01" }, ["指纹/面容登录设置", "免登录设置", "切换岗位/部门"]],
  [
    "an OA user with a unified account",
    { as: "uam01", asOa: true },
    rows.filter((row) => row !== "智能识别登录设置"),
  ],
  ["a unified user", { as: "uam01" }, rows.slice(0, 4)],
  [
    "a unified user of the savings bank",
    { as: "uam01", stored: { uamuserinfo: JSON.stringify({ ...user, isBank: "6" }) } },
    ["我的内网", "免登录设置"],
  ],
])("%s has the rows that concern them", async (_who, options, expected) => {
  const person = await openMeTab(options);
  expect(rows.filter((row) => person.find(row).length > 0)).toEqual(expected);
});

const readSwitches = (person: Person, id: string) =>
  ["fingerprintSwitch", "noLoginSwitch", "faceRecognitionSwitch"].map((name) =>
    readStored(person, `${id}_${name}`),
  );

const isOn = async (person: Person, name: string) =>
  (await person.sees(name)).closest(".row")!.querySelector("[role=switch]")!.ariaChecked === "true";

test("one way to sign in without typing holds at a time", async () => {
  const person = await openMeTab({ as: "uam01", stored: { "2002_faceRecognitionSwitch": "on" } });
  const flip = async (name: string) => {
    const row = (await person.sees(name)).closest(".row")!;
    person.tapsElement(row.querySelector("[role=switch]")!);
  };
  await flip("免登录设置");
  await person.sees("已为uam01开启免登录");
  expect(readSwitches(person, "2002")).toEqual(["off", "on", "off"]);

  person.phone.conditions.set("fingerprint", "none");
  await flip("指纹/面容登录设置");
  await person.sees("当前设备不支持指纹/面容登录或功能未启用，请检查系统设置");
  expect(readSwitches(person, "2002")).toEqual(["off", "on", "off"]);
  expect(await isOn(person, "指纹/面容登录设置")).toBe(false);

  person.phone.conditions.set("fingerprint", "match");
  await flip("指纹/面容登录设置");
  await person.sees("请绑定指纹：集团本部 uam01");
  await person.taps("指纹传感器");
  await person.sees("已为uam01开启生物认证");
  expect(readSwitches(person, "2002")).toEqual(["on", "off", "off"]);
  expect(await isOn(person, "免登录设置")).toBe(false);
});

test("a user with several posts changes to another one", async () => {
  const posts = [
    { deptName: "办公室", deptId: "D01" },
    { deptName: "党委办公室", deptId: "D02" },
  ];
  const userinfo = JSON.stringify({ userID: "1005", userName: "oa04", isMoreDept: "true", deptId: "D01" });
  const person = await openMeTab({ stored: { userinfo, "1005_deptsArr": posts } });
  await person.taps("切换岗位/部门");
  await person.taps("党委办公室");
  await person.sees("已为您切换到 党委办公室");
  const post = {
    userDeptID: "D02",
    userDeptKey: "D02",
    deptId: "D02",
    deptName: "党委办公室",
    userDeptName: "党委办公室",
  };
  expect(JSON.parse(readStored(person, "userinfo"))).toMatchObject(post);
});

test("looking for a newer version ends in an answer", async () => {
  const person = await openMeTab();
  await person.taps("版本号");
  await person.sees("已是最新版本");
  await person.taps("确定");
  person.services.misbehave({ how: "error", operation: "commonCheckUpdate" });
  await person.taps("版本号");
  await person.sees("更新失败");
  await person.misses("正在加载中...");
});

test("the person's own picture shows, and stays when the service can't be reached", async () => {
  const services = createServices();
  const canvas = new OffscreenCanvas(8, 8);
  canvas.getContext("2d");
  const picture = await canvas.convertToBlob();
  services.memory.avatars.set("E2002", new File([picture], "me.png", { type: "image/png" }));
  const person = await openMeTab({ as: "uam01", services });
  const avatar = () => person.screen.querySelector<HTMLImageElement>("[aria-label=头像设置] img")!.srcset;
  await vi.waitFor(() => expect(avatar()).toContain("blob:"));
  const kept = readStored(person, "userAvtImgSetting");
  services.misbehave({ how: "error", operation: "getAvatar" });
  person.phone.stack.top!.world.run(refreshAvtSetting);
  await person.taps("版本号");
  await person.sees("已是最新版本");
  expect(readStored(person, "userAvtImgSetting")).toEqual(kept);
});

const remembered = { "1001_noLoginSwitch": "on" };

test.each([
  { as: "oa01", page: "/login.html", info: "OA_LOGOUT", open: 0 },
  { as: "oa01", page: "/login.html", info: "OA_LOGOUT", open: 1, stored: remembered },
  { as: "uam01", page: "/loginSSO.html", info: "UAM_LOGOUT", open: 0 },
])("$as signs out, and $open sessions stay for a quick sign-in", async ({ as, page, info, open, stored }) => {
  const person = await openMeTab({ as, stored });
  await person.taps("退出登录");
  await person.taps("取消");
  await person.taps("退出登录");
  await person.taps("确认");
  await person.isOn(page);
  expect(person.phone.stack.pages).toHaveLength(1);
  const { memory } = person.services;
  await vi.waitFor(() =>
    expect(memory.usage).toContainEqual(expect.objectContaining({ action: "退出登录", info })),
  );
  const sessions = () => [...memory.unifiedSessions, ...memory.oaSessions.values()];
  const isOpen = (session: string | { replaced: boolean }) =>
    typeof session === "string" || !session.replaced;
  await vi.waitFor(() => expect(sessions().filter(isOpen)).toHaveLength(open));
  expect(readStored(person, "userinfo")).toContain(as);
});
