import { Orv } from "#framework";
import { column } from "#library/layout";
import { definePage } from "#library/page";

/** A picture that has come with a document; a double tap brings a part of it closer. */
export default definePage(
  "/todo/AttachmentPreview.html",
  { title: "图片预览", hasWatermark: true },
  (page) => {
    const picture = new Orv.Image({ width: 330, height: 600, scalable: true });
    page.add(column({ height: "-1", hAlign: "center" }, picture));
    return ({ fileUrl }) => picture.setSrc(fileUrl, "fitCenter");
  },
);
