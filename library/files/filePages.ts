/*
 * Shows one file on a page of its own, as a web page in a document view or as a picture downloaded
 * to the phone. Both pages build their widgets first and return a function that takes the
 * parameters, forbids screenshots, sets the title and then loads the file.
 */
import { Orv, util } from "#framework";
import { column } from "../looks/layout.ts";
import { titleBar, titleStyleControl } from "../looks/titleBar.ts";
import { closeWaitDialog, showWaitDialog, stopWaiting } from "../looks/waiting.ts";
import { definePage } from "../page.ts";
import { leavePage } from "../pages.ts";
import { readOaUser } from "../people/user.ts";
import { makeDocumentView } from "./documentView.ts";
import { downloadFile } from "./download.ts";
import { safeName, WAITDOPATH } from "./files.ts";

/** Nobody takes a screenshot of these pages, whatever their rights. */
function forbidScreenshots() {
  Orv.page.setForbitScreenShot(true);
  Orv.page.setForbitScreenTipsContent("根据集团信息安全要求，不允许截屏操作");
}

const parts = { title: "", hasOwnScreenShotControl: true };

/** A file as the web page that the service makes of it. */
export const webFilePage = definePage("/common/commonBrowser.html", parts, (page) => {
  const view = makeDocumentView({ failure: "OA文档转换服务出错" });
  page.add(view.panel);
  return ({ title, url, from }) => {
    forbidScreenshots();
    titleStyleControl(title);
    // From "emailPage" no name is passed; otherwise it's the OA user's, or an empty text when no
    // user can be read.
    view.show(url, from === "emailPage" ? undefined : (readOaUser()?.userName ?? ""));
  };
});

/** A picture, which is on the phone only while it's looked at. */
export const picturePage = definePage("/common/commonBrowserImg.html", parts, (page) => {
  const picture = new Orv.Image({ width: "100%", height: "-1" });
  page.add(column({ height: "-1" }, picture));
  return ({ title = "", url }) => {
    forbidScreenshots();
    titleStyleControl(title);
    // "a/b.PNG" becomes "a_b.png" and an empty title "_", so the path stays inside the folder.
    const path = WAITDOPATH + safeName(title);
    const leave = () => {
      Orv.FileUtil.deleteFile(path);
      leavePage();
    };
    titleBar().backButton.addEvent("onClick", leave);
    page.addEvent("onPressBackKey", leave);
    showWaitDialog();
    downloadFile({
      url,
      path,
      onSuccess() {
        // Source and target are the same path, so the compressed picture replaces the download and
        // `leave` has one file to delete.
        picture.setSrc(util.zipImage(path, "360", path), "fitCenter");
        closeWaitDialog();
      },
      onFailure() {
        Orv.FileUtil.deleteFile(path);
        stopWaiting("OA图片加载失败，请退出重试");
      },
    });
  };
});
