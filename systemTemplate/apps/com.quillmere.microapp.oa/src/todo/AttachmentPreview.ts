import { Orv } from "#framework";
import { showFailure } from "#library/emptyNote";
import { fetchFile } from "#library/fetchFile";
import { TEMPPATH } from "#library/files";
import { column } from "#library/layout";
import { definePage } from "#library/page";
import { titleBar } from "#library/titleBar";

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
    const leave = () => {
      Orv.DownLoadManager.deleteUserTask(PATH);
      page.goBack({ params: "", animation: "slideright" });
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
