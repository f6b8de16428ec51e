/*
 * Drives the picture and scanner functions of `util` through a started phone. The test page holds
 * one button whose click runs the call under test; the tests then tap, choose pictures and wait
 * for what appears. Results arrive through callbacks into local variables, and stored files are
 * fetched from the phone's FileStore to measure them.
 */
import qrcode from "qrcode";
import { expect, test, vi } from "vitest";
import { Orv, toast, util } from "#framework";
import { startPhone } from "#tests/phone";
import { choose, drawPicture } from "#tests/photos";
// Loaded here already, so that no test waits for them.
import "../device/cropScreen.ts";
import "../device/scanScreen.ts";
import { FileStore } from "../storage/fileStore.ts";

const FOLDER = "sd://com.quillmere.mobile.portal/";

/**
 * The call under test runs on the tap of "go", not at the start, so a test can still put files in
 * place in between.
 */
const phoneWith = (go: () => void) =>
  startPhone({
    page: "/t.html",
    pages: {
      "/t.html": () => {
        const button = new Orv.Button({ value: "go", height: 40 });
        button.addEvent("onClick", go);
        Orv.page.add(button);
        Orv.page.render();
      },
    },
  });

/**
 * Decodes the file, so one that is no readable picture fails the test instead of giving a size.
 */
const sizeOf = async (file: Blob) => {
  const { width, height } = await createImageBitmap(file);
  return [width, height];
};

test("a chosen picture is compressed at once and cut to its frame", async () => {
  let small = "";
  let part = "";
  const phone = await phoneWith(() =>
    util.selectCameraPhoto((path) => {
      small = util.zipImage(path, "480", `${FOLDER}intranetImages/1.jpg`);
      // The path from `zipImage` goes straight into the crop, so it has to be usable as soon as
      // that call returns.
      util.cropImage(small, 300, 300, (result) => {
        part = result;
      });
    }),
  );
  await phone.taps("go");
  await choose(phone, await drawPicture(1200, 600));
  await phone.taps("完成");
  const store = phone.phone.part(FileStore);
  await vi.waitFor(() => expect(part).not.toBe(""));
  expect(small).toBe(`${FOLDER}intranetImages/1.jpg`);
  // Width 480 is asked for and the height follows: 480 / 1200 = 0.4, and 600 × 0.4 = 240. The cut
  // still fills its 300 by 300 frame, although its source is just 240 high.
  expect(await sizeOf(store.toFile(small)!)).toEqual([480, 240]);
  expect(await sizeOf(store.toFile(part)!)).toEqual([300, 300]);
});

test("of too many photographs the first ones are taken, each of them compressed", async () => {
  const small: string[] = [];
  const shrink = (path: string, index: number) => util.zipImage(path, 40, `${FOLDER}${index}.jpg`);
  const phone = await phoneWith(() =>
    util.selectPhotos(9, true, (paths) => small.push(...paths.map(shrink))),
  );
  await phone.taps("go");
  // Ten pictures meet a limit of nine, so one is dropped with a notice and the others still
  // arrive.
  await choose(phone, ...(await Promise.all(Array.from({ length: 10 }, () => drawPicture(80, 60)))));
  await phone.sees("最多可选9张");
  await vi.waitFor(() => expect(small).toHaveLength(9));
  const store = phone.phone.part(FileStore);
  const sizes = await Promise.all(small.map((path) => sizeOf(store.toFile(path)!)));
  expect(sizes).toEqual(small.map(() => [40, 30]));
});

test("only two taps within the viewer bring a picture nearer, not the second of those that open it", async () => {
  const phone = await phoneWith(() => util.browseImage([`${FOLDER}a.png`], 0));
  phone.phone.part(FileStore).write(`${FOLDER}a.png`, await drawPicture(600, 400), "image/png");
  await phone.taps("go");
  await phone.sees("1 / 1");
  const shown = phone.screen.querySelector<HTMLImageElement>(".pictures img")!;
  await shown.decode();
  // `detail` is the browser's count of clicks in a row. Dispatched events get neither that count
  // nor a `dblclick` by themselves, so the test supplies both.
  const tap = (detail: number) => shown.dispatchEvent(new MouseEvent("click", { bubbles: true, detail }));
  const tapTwice = () => shown.dispatchEvent(new MouseEvent("dblclick", { bubbles: true }));
  const { width } = shown.getBoundingClientRect();
  // A count of 2 with no 1 before it stands for a double tap whose first half opened the viewer;
  // the width must stay as it was.
  tap(2);
  tapTwice();
  expect(shown.getBoundingClientRect().width).toBe(width);
  tap(1);
  tap(2);
  tapTwice();
  expect(shown.getBoundingClientRect().width).toBeGreaterThan(2 * width);
  tap(1);
  await phone.misses("1 / 1");
});

test("giving up the camera is a failure, and so is a file that is no picture", async () => {
  const phone = await phoneWith(() =>
    util.startCamera(
      "photo",
      null,
      null,
      () => toast("taken"),
      () => toast("nothing taken"),
    ),
  );
  await phone.taps("go");
  await phone.presses("back");
  await phone.sees("nothing taken");
  await phone.taps("go");
  // The type claims a JPEG while the content is text, so the failure has to come from the content.
  await choose(phone, new File(["no picture"], "a.jpg", { type: "image/jpeg" }));
  await phone.sees("nothing taken");
  await phone.misses("拍照");
});

test("codes are read from a picture or from what lies before the camera", async () => {
  const heard: string[] = [];
  const phone = await phoneWith(() => util.startBarCodeScanner((text) => heard.push(text)));
  await phone.taps("go");
  await phone.taps("从相册选择");
  const canvas = document.createElement("canvas");
  await qrcode.toCanvas(canvas, '{"type":"OALogin"}');
  const blob = await new Promise<Blob>((done) => canvas.toBlob((made) => done(made!)));
  await choose(phone, new File([blob], "code.png", { type: "image/png" }));
  await vi.waitFor(() => expect(heard).toEqual(['{"type":"OALogin"}']));
  await phone.taps("go");
  await phone.sees("取消");
  // Set once the second scan's screen shows; its text has to land behind the first one in `heard`.
  phone.phone.conditions.set("codeInView", "second");
  await vi.waitFor(() => expect(heard[1]).toBe("second"));
  await phone.misses("取消");
});
