/*
 * Describes the form for photographs, which needs a title and pictures and sends the same
 * `phototype` with every submission, as the person isn't asked for a kind.
 */
import { makeLongText } from "./publishing/fields.ts";
import { definePublishingForm } from "./publishing/form.ts";
import { makePictureGrid } from "./publishing/pictureGrid.ts";

/** Photographs with a title. */
export default definePublishingForm("/intranet/sendPhotos.html", {
  title: "摄影作品",
  operation: "SUBMITPHOTO",
  makeParts: () => ({ title: makeLongText("", "请输入标题...", 56), pictures: makePictureGrid() }),
  required: { title: "请填写标题", pictures: "请上传图片" },
  fields: { phototype: "OTHER_PHOTO" },
  hasCross: true,
});
