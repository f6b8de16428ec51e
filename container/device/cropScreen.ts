/*
 * Lets a frame be moved over a picture and writes what it holds to a new file. The picture is
 * decoded first, so an unreadable one ends with a toast before any screen opens. After that one
 * promise waits for the person, and its ending also takes the cropper down.
 */
import "cropperjs/dist/cropper.css";
import Cropper from "cropperjs";
import type { OpenPage } from "../pages/openPage.ts";
import { element } from "./element.ts";
import { pickedFolder } from "./picker.ts";
import { Pictures } from "./pictures.ts";
import { Prompt } from "./prompt.ts";

/** Lets the person choose a part of the picture; the path of the new picture, or none when they give up. */
export async function cropPicture(page: OpenPage, path: string, width: number, height: number) {
  const picture = element("img", { src: page.phone.resources.url(page.appId, path), alt: "" });
  const isShown = await picture.decode().then(
    () => true,
    () => false,
  );
  if (!isShown) {
    page.phone.notices.toast("无法打开图片");
    return undefined;
  }
  return new Promise<string | undefined>((resolve) => {
    const end = (result?: string) => {
      cropper.destroy();
      resolve(result);
    };
    const prompt = new Prompt(page, "full dark", () => end());
    const finish = () => {
      const target = `${pickedFolder(page.phone)}${Date.now()}-part.jpg`;
      const canvas = cropper.getCroppedCanvas({ width, height, fillColor: "#ffffff" });
      const isWritten = page.phone.part(Pictures).write(target, canvas);
      prompt.close();
      // A failed write answers like giving up, so the caller never gets a path without a picture.
      end(isWritten ? target : undefined);
    };
    const area = element("div", { className: "crop-area" }, picture);
    const cancel = element("button", { onclick: () => prompt.pressBack() }, "取消");
    // Until the cropper is ready it has no canvas to give, so this button waits for it.
    const done = element("button", { className: "strong gone", onclick: finish }, "完成");
    // The area must be in the page before its scale can be read, and corrected before the cropper
    // measures it: a scale of 1.25 gives a zoom of 0.8.
    prompt.show(area, element("footer", {}, cancel, done));
    // The phone's own scale would let the frame run ahead of the finger.
    area.style.zoom = String(1 / (area.currentCSSZoom || 1));
    // Sizes of 300 and 200 hold the frame at 1.5; with 0 and 0 the ratio is NaN, which leaves its
    // shape free.
    const cropper = new Cropper(picture, {
      aspectRatio: width / height || undefined,
      viewMode: 1,
      dragMode: "move",
      autoCropArea: 0.9,
      toggleDragModeOnDblclick: false,
      background: false,
      ready: () => done.classList.remove("gone"),
    });
  });
}
