import { describe, expect, test } from "vitest";
import { Orv, system, TimeZone, util } from "#framework";
import { recordingWorld } from "#tests/bridge";

const none = undefined;

describe("what the device is asked", () => {
  test.each<[string, () => unknown, string, object]>([
    [
      "the camera without wishes",
      () => util.startCamera("", null, null),
      "startCamera",
      { backId: "startCameraOk", failurebackId: "failureStartCamera" },
    ],
    [
      "the camera with wishes",
      () => util.startCamera("photo", "sd://a.jpg", "high"),
      "startCamera",
      {
        backId: "startCameraOk",
        failurebackId: "failureStartCamera",
        mode: "photo",
        savePath: "sd://a.jpg",
        quality: "high",
      },
    ],
    ["the dialler without a number", () => util.openSystemDial(), "openSystemDial", { phoneNumber: "" }],
    ["the time", () => util.getSysTime(), "getSysTime", { pattern: "yyyy-MM-dd HH:mm:ss" }],
    ["sharing nothing", () => util.shareWebchat(1, 2), "share", {}],
    ["forgetting one picture", () => system.clearCache("a.png"), "clearCache", { src: "a.png" }],
    ["forgetting all pictures", () => system.clearCache(), "clearCache", {}],
    [
      "a viewer with little",
      () => util.openWPSAction({ userName: "张伟", copyEnable: false }, "a", null),
      "openWPS",
      {
        sourcePath: "a",
        params: {
          userName: "张伟",
          waterMarkText: "",
          waterMarkColor: "",
          waterMarkColorAlpha: "",
          openMode: "Normal",
          copyEnable: false,
          reviseStatus: "1",
        },
      },
    ],
  ])("%s", (_name, act, method, value) => {
    const { run, calls } = recordingWorld();
    run(act);
    expect(calls.at(-1)?.second).toEqual({ method, value });
  });
});

test("answers reach the handlers that wait for them", () => {
  const { run, callback, calls } = recordingWorld();
  const heard: unknown[] = [];
  const hear = (name: string) => (value: unknown) => heard.push([name, value]);
  run(() => {
    util.startBarCodeScanner(hear("scan"));
    util.startBarCodeScanner();
    util.getMessageTokenAsyn(hear("token"));
    util.getMessageTokenAsyn();
    for (const name of ["first", "second"]) util.install("a.apk", hear(name));
    util.locate({ onSuccess: hear("place"), onFailure: () => heard.push("lost") });
  });
  callback("BarCodeScanner", ["x"]);
  callback("getMessageTokenSuccess", ["t"]);
  callback("installSuccess1002", [2]);
  callback("installSuccess1001", [1]);
  callback("location", [null]);
  callback("location", ["here"]);
  expect(heard).toEqual([["token", "t"], ["second", 2], ["first", 1], "lost", ["place", "here"]]);
  expect(calls.at(-1)?.first).toBe("baseCapacityBridge");
});

test.each([
  [true, none, "openYozoOffice"],
  [false, "YozoOffice", "openWPS"],
  [none, "YozoOffice", "openYozoOffice"],
  [none, none, "openWPS"],
])("with the viewer choice %s and the wish %s a document opens with %s", (choice, openFileType, method) => {
  const stored = JSON.stringify({ status: true, data: { paramIsObject: false, value: choice } });
  const { run, calls } = recordingWorld(({ second }) =>
    second?.method === "get" ? stored : '{"status":true}',
  );
  run(() => util.openWPS({ openFileType }, "a", "a"));
  expect(calls.at(-1)?.second.method).toBe(method);
});

test("the shared date dialog takes a new value", () => {
  const { run, calls } = recordingWorld();
  run(() => {
    util.dateDialog.show({ dateMode: "time", value: "08:15" });
    util.dateDialog.show({ dateMode: "time", value: "10:30" });
  });
  const sent = JSON.stringify(calls.findLast(({ method }) => method === "createUIModel")?.first);
  expect(sent).toContain('"value":"10:30"');
});

test("smaller devices", () => {
  const { run, callback, taken } = recordingWorld();
  const methods = () => taken().map(({ first, second }) => second?.method ?? (first as any).content);
  run(() => {
    const mail = new Orv.Email();
    methods();
    for (const set of [mail.setCc, mail.setBody, mail.setSubject]) set.call(mail, "");
    mail.setTo("");
    expect(methods()).toEqual(["setTo"]);

    const player = new Orv.AudioPlay();
    methods();
    expect(player.resume()).toBe(false);
    expect(methods()).toEqual([]);
    player.start("a.mp3", true);
    player.resume();
    expect(taken().map(({ second }) => second.value)).toEqual(
      Array(2).fill({ url: "a.mp3", isLooping: true }),
    );
  });
  const heard: string[] = [];
  run(() => {
    for (const name of ["a", "b"]) TimeZone.saveContactEvent({ name }, () => heard.push(name));
  });
  const [first, second] = taken().map((call) => call.second.value.funcId);
  callback(`${second}Success`);
  callback(`${first}Success`);
  expect(heard).toEqual(["b", "a"]);
});
