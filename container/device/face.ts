/*
 * Plays a face check in a prompt and reports its outcome to the page. The call itself returns at
 * once and says whether the prompt is open; success or failure is delivered later, when the person
 * presses a button.
 */
import { failed, succeeded } from "../bridge/native.ts";
import { abilities } from "./abilities.ts";
import { element } from "./element.ts";
import { icon } from "./icons.ts";
import { Prompt } from "./prompt.ts";

/** A browser can't tell a face from a photo, so the capture only plays one and hands on a drawn picture. */
export const faceCapture = abilities({
  faceRecognition() {
    const { page, phone } = this;
    const fail = () => page.deliver("onFaceRecognitionFailure");
    const prompt = new Prompt(page, "face", fail);
    const capture = () => {
      prompt.close();
      // The phone's "face" condition decides the outcome: "mismatch" fails, and anything else
      // delivers the picture.
      if (phone.conditions.get("face") === "mismatch") return fail();
      page.deliver("onFaceRecognitionSuccess", [JSON.stringify({ images: [drawFace()] })]);
    };
    const start = element("button", { className: "main", onclick: capture }, "开始检测");
    const cancel = element("button", { onclick: () => prompt.pressBack() }, "取消");
    const words = element("p", {}, "请将面部置于框内，保持光线充足");
    prompt.show(element("h1", {}, "人脸识别"), icon("face", 160), words, start, cancel);
    return prompt.isOpen ? succeeded() : failed("no screen");
  },
});

function drawFace(): string {
  const canvas = element("canvas", { width: 240, height: 320 });
  const pen = canvas.getContext("2d")!;
  pen.fillStyle = "#e6f3ee";
  pen.fillRect(0, 0, canvas.width, canvas.height);
  pen.fillStyle = "#e8b996";
  pen.ellipse(120, 150, 72, 96, 0, 0, 2 * Math.PI);
  pen.fill();
  // The page gets bare base64: what stands before the comma is the data URL's prefix, and base64
  // has no comma of its own.
  return canvas.toDataURL("image/jpeg").split(",")[1];
}
