/*
 * Shows a scanner over the page and resolves with the first code found, or with undefined when the
 * person gives up. Camera frames, a chosen picture and the "codeInView" condition compete, and
 * each leads to the same end function, which releases the camera, timer and watcher. Frames and
 * pictures share one reader, which shrinks them before decoding.
 */
import jsQR from "jsqr";
import type { OpenPage } from "../pages/openPage.ts";
import { element } from "./element.ts";
import { LiveCamera } from "./liveCamera.ts";
import { pickFiles } from "./picker.ts";
import { Prompt } from "./prompt.ts";

const PERIOD = 200;
const WIDEST = 1000;

/** Reads a code with the camera, from a picture, or what was laid before the camera beside the phone. */
export function scanCode(page: OpenPage): Promise<string | undefined> {
  const { conditions, notices } = page.phone;
  return new Promise((resolve) => {
    const camera = new LiveCamera();
    const { video } = camera;
    // May run more than once, for example when a picture and a frame both give a code; the promise
    // keeps the first result.
    const end = (text?: string) => {
      prompt.close();
      stopWatching();
      window.clearInterval(timer);
      camera.stop();
      resolve(text);
    };
    const prompt = new Prompt(page, "full dark scanner", () => end());
    const hint = element("p", {}, "将二维码放入框内，即可自动扫描");
    const readPicture = async () => {
      const [file] = await pickFiles(page, { accept: "image/*", words: "从相册选择" });
      // The scanner may have closed while the person was choosing, and then the file no longer
      // matters.
      if (!file || !prompt.isOpen) return;
      const text = await readFile(file);
      if (text) end(text);
      else notices.toast("未发现二维码");
    };
    const album = element("button", { onclick: readPicture }, "从相册选择");
    const cancel = element("button", { onclick: () => prompt.pressBack() }, "取消");
    prompt.show(video, element("div", { className: "aim" }), hint, element("footer", {}, cancel, album));
    const lookAside = () => {
      const text = conditions.get("codeInView");
      if (!text) return;
      // Emptied before ending, so the next scan doesn't take the same code again.
      conditions.set("codeInView", "");
      end(text);
    };
    const stopWatching = conditions.watch(lookAside);
    const timer = window.setInterval(() => {
      // Notices a prompt that was closed without its back key, within one period, so the camera
      // doesn't run on and the caller gets an answer.
      if (!prompt.isOpen) return end();
      // The width is 0 until the video knows its size, and a canvas of that size couldn't be read.
      const text = video.videoWidth > 0 && read(video, video.videoWidth, video.videoHeight);
      if (text) end(text);
    }, PERIOD);
    camera.start().catch(() => {
      hint.textContent = "没有可用的摄像头\n请从相册选择二维码图片";
    });
    // Takes a code that was there before the scan began. It must come after stopWatching and timer
    // are set, because end uses both and would throw before that.
    lookAside();
  });
}

async function readFile(file: File) {
  const picture = await createImageBitmap(file).catch(() => undefined);
  return picture && read(picture, picture.width, picture.height);
}

function read(source: CanvasImageSource, width: number, height: number): string | undefined {
  // The longer side becomes at most 1000 pixels: 4000 by 3000 is scaled by 0.25 to 1000 by 750,
  // while 640 by 480 stays as it is.
  const scale = Math.min(1, WIDEST / Math.max(width, height));
  const canvas = new OffscreenCanvas(Math.round(width * scale), Math.round(height * scale));
  const pen = canvas.getContext("2d", { willReadFrequently: true })!;
  pen.drawImage(source, 0, 0, canvas.width, canvas.height);
  const { data } = pen.getImageData(0, 0, canvas.width, canvas.height);
  return jsQR(data, canvas.width, canvas.height)?.data || undefined;
}
