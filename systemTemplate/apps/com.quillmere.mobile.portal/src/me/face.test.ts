import { expect, test } from "vitest";
import { createServices } from "#demo/index";
import type { Misbehaviour } from "#demo/misbehaviour";
import { Orv } from "#framework";
import { uamconf } from "#library/services/servers";
import type { Person } from "#tests/phone";
import { choose, drawPicture } from "#tests/photos";
import { openSignIn, readStored } from "#tests/signIn";

const user = { userID: "2002", userName: "uam01", pid: "P2002", empname: "李娜", userPhone: "13800000002" };

const SETTINGS = "/me/faceRecognitionSetting.html";

interface Options {
  isRegistered?: boolean;
  order?: Misbehaviour;
  page?: string;
  params?: unknown;
}

/** uam01 is signed in with a unified account. */
function open({ isRegistered, order, page = SETTINGS, params }: Options = {}) {
  const services = createServices();
  const account = services.memory.accounts.find(({ name }) => name === "uam01")!;
  services.memory.serviceSessions.set("service token", { account });
  if (isRegistered) services.memory.faces.add(user.pid);
  if (order) services.misbehave(order);
  return openSignIn(page, {
    services,
    params,
    stored: {
      currentLoginType: "UAM",
      uamuserinfo: JSON.stringify(user),
      "x-lqt-UAMtoken": "service token",
      "2002_fingerprintSwitch": "on",
    },
    prepare: () => {
      Orv.uam.setIfUrl(uamconf());
      Orv.uam.setLoginInfoCache("uam01", "Demo#2024", "123456");
    },
  });
}

const isOn = (person: Person) => readStored(person, "2002_faceRecognitionSwitch") === "on";

test("a person registers their face, signs in by it from now on, and gives it up again", async () => {
  const person = await open();
  await person.misses("正在加载中...");
  await person.taps("人脸解约");
  await person.sees("您尚未开通智能识别登录，请先开通");
  await person.taps("确定");
  await person.taps("人脸登录");
  await person.taps("开始检测");
  await person.sees("智能识别登录开通成功");
  expect([isOn(person), readStored(person, "2002_fingerprintSwitch")]).toEqual([true, "off"]);
  await person.taps("人脸登录");
  await person.sees("已关闭智能识别认证");
  expect(isOn(person)).toBe(false);
  await person.taps("人脸登录");
  await person.taps("开始检测");
  await expect.poll(() => isOn(person), { timeout: 4000 }).toBe(true);
  await person.taps("人脸解约");
  await person.taps("开始检测");
  await person.sees("解约成功");
  expect([isOn(person), person.services.memory.faces.size]).toEqual([false, 0]);
  await person.taps("人脸解约");
  await person.sees("该客户与当前系统已解约！");
  await person.taps("确定");
  await person.presses("back");
  await person.sees('{"openFaceRecognition":true}');
});

test.each<[string, Options & { hasOtherFace?: boolean }, string]>([
  ["a face that isn't alive", { hasOtherFace: true }, "活体检测失败"],
  [
    "a refused registration",
    { order: { how: "emptyJson", operation: "register" } },
    "智能识别服务返回异常，请稍后再试",
  ],
  [
    "a failed comparison",
    { isRegistered: true, order: { how: "error", operation: "intelligentRecognition" } },
    "统一认证系统提示：网络错误!",
  ],
])("%s leaves the switch off", async (_name, { hasOtherFace, ...options }, words) => {
  const person = await open(options);
  if (hasOtherFace) person.phone.conditions.set("face", "mismatch");
  await person.misses("正在加载中...");
  await person.taps("人脸登录");
  await person.taps("开始检测");
  await person.sees(words);
  expect(isOn(person)).toBe(false);
});

test("while the face service is down, nothing can be changed", async () => {
  const person = await open({ order: { how: "error", operation: "whether.register" } });
  for (const row of ["人脸登录", "人脸解约"]) {
    await person.sees("连接智能识别服务超时");
    await person.taps("确定");
    await person.taps(row);
  }
  await person.sees("连接智能识别服务超时");
});

test.each([
  ["faceRecognitionLogin", false, "识别认证", '{"registerFace":"success"}'],
  ["faceRecognitionLogin", true, "识别认证", '{"recognition":"success"}'],
  ["faceRecognitionCancel", true, "人脸解约", '{"cancelFace":"success"}'],
  ["index", true, "识别认证", "main page"],
])("a photo serves for %s (registered: %s)", async (fromPage, isRegistered, button, words) => {
  const params = { fromPage, isRegisterFaceFlag: isRegistered };
  const person = await open({ page: "/me/faceRecognition.html", params, isRegistered });
  await person.taps("拍摄采样");
  await choose(person, await drawPicture(480, 640));
  await person.sees("重新采样");
  await person.taps(button);
  await person.sees(words);
});
