/*
 * Fetches one picture to a temporary path, shows it in a zoomable image and deletes it on the way
 * out. Opening the page hands the address to `load`, which ends in `show` or in a failure note
 * that calls `load` again with the same address.
 */
import { Orv } from "#framework";
import { fetchFile } from "#library/files/fetchFile";
import { TEMPPATH } from "#library/files/files";
import { showFailure } from "#library/looks/emptyNote";
import { column } from "#library/looks/layout";
import { titleBar } from "#library/looks/titleBar";
import { definePage } from "#library/page";
import { leavePage } from "#library/pages";

const PATH = `${TEMPPATH}preview`;

/**
 * A picture that has come with a document, on the phone only while it's looked at; a double tap brings a part of it
 * closer.
 */
export default definePage(
  "/todo/AttachmentPreview.html",
  { title: "图片预览", hasWatermark: true },
  (page) => {
    const content = column({ height: "-1", hAlign: "center" });
    page.add(content);
    // Both the title bar's button and the phone's back key must come through here, or the picture
    // would stay in the temporary folder.
    const leave = () => {
      Orv.DownLoadManager.deleteUserTask(PATH);
      leavePage();
    };
    titleBar().backButton.addEvent("onClick", leave);
    page.addEvent("onPressBackKey", leave);
    const show = () => {
      const picture = new Orv.Image({ width: 330, height: 600, scalable: true });
      content.removeAll();
      content.add(picture);
      picture.setSrc(PATH, "fitCenter");
    };
    const load = (url: string) =>
      fetchFile({
        url,
        path: PATH,
        onSuccess: show,
        onFailure: () => showFailure(content, "图片加载失败", () => load(url)),
      });
    return ({ fileUrl }) => load(fileUrl);
  },
);
