import { failed, succeeded } from "../bridge/native.ts";
import { FileStore, fileNameOf, isFilePath } from "../storage/fileStore.ts";
import { abilities } from "./abilities.ts";
import { saveOutside } from "./handOver.ts";
import { pickToPhone } from "./picker.ts";
import { Pictures } from "./pictures.ts";

interface BackId {
  backId: string;
}

interface Crop extends BackId {
  url: string;
  width: unknown;
  height: unknown;
}

/** Taking, choosing, changing and looking at pictures and films. What only few people use is loaded late. */
export const camera = abilities({
  startCamera({ backId, failurebackId, savePath }: BackId & { failurebackId: string; savePath?: string }) {
    const wanted = { accept: "image/*", capture: "environment", words: "拍照", savePath };
    pickToPhone(this.page, wanted).then(([path]) => {
      if (path) this.page.deliver(backId, [path]);
      else this.page.deliver(failurebackId);
    });
  },
  selectCameraPhoto({ backId }: BackId) {
    pickToPhone(this.page, { accept: "image/*", words: "从相册选择" }).then(([path]) => {
      if (path) this.page.deliver(backId, [path]);
    });
  },
  selectPhotos({ backId, maxNumber }: BackId & { maxNumber: unknown }) {
    const wanted = { accept: "image/*", most: Number(maxNumber) || Infinity, words: "从相册选择" };
    pickToPhone(this.page, wanted).then((paths) => {
      if (paths.length > 0) this.page.deliver(backId, [paths]);
    });
  },
  selectCameraVideo({ backId }: BackId) {
    pickToPhone(this.page, { accept: "video/*", words: "从相册选择视频" }).then(([path]) => {
      if (path) this.page.deliver(backId, [path]);
    });
  },

  zipImage({ url, width, toUrl }: { url: string; width: unknown; toUrl: string }) {
    const isDone = this.phone.part(Pictures).shrink(url, Number(width), toUrl);
    return isDone ? succeeded(toUrl) : failed(`no picture ${url}`);
  },
  cropImage({ backId, url, width, height }: Crop) {
    import("./cropScreen.ts").then(async ({ cropPicture }) => {
      const path = await cropPicture(this.page, url, Number(width), Number(height));
      if (path) this.page.deliver(backId, [path]);
    });
  },
  browseImage({ urlArray, currentItem }: { urlArray: string[]; currentItem?: number }) {
    import("./pictureScreen.ts").then(({ showPictures }) => showPictures(this.page, urlArray, currentItem));
    return succeeded();
  },
  savePictureToAlbum({ sourcePath, successedID, failedID }: Record<string, string>) {
    if (isFilePath(sourcePath) && !this.phone.part(FileStore).content(sourcePath)) {
      this.page.deliver(failedID);
      return failed(`no picture ${sourcePath}`);
    }
    saveOutside(this.phone.resources.url(this.page.appId, sourcePath), fileNameOf(sourcePath));
    this.page.deliver(successedID);
    return succeeded();
  },
  /** What is shown always comes from the latest file, so there is nothing old to forget. */
  clearCache() {
    this.page.deliver("clearCache", [true]);
    return succeeded(true);
  },
  clearAllCookie() {},

  startBarCodeScanner({ backId, failurebackId }: BackId & { failurebackId: string }) {
    import("./scanScreen.ts").then(async ({ scanCode }) => {
      const text = await scanCode(this.page);
      if (text) this.page.deliver(backId, [text]);
      else this.page.deliver(failurebackId);
    });
  },
});
