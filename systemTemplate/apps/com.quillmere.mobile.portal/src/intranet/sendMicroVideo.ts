/*
 * Describes the form for a film, which needs a cover, a title and a kind besides the film itself;
 * the description may stay empty. Unlike the forms that name no `onSilent`, it hands that case to
 * `alertFailure`.
 */
import { makeFact, makeKindChoice, makeLine, makeLongText } from "./publishing/fields.ts";
import { makeCover, makeFilm } from "./publishing/files.ts";
import { alertFailure, definePublishingForm } from "./publishing/form.ts";
import { photoKinds } from "./publishing/kinds.ts";
import { readIntranetUser } from "./service/requests.ts";

/** A film with its cover. */
export default definePublishingForm("/intranet/sendMicroVideo.html", {
  title: "微视频发布",
  button: "提交",
  operation: "SUBMITVIDEO",
  // Cover and film each name their own pair of fields, so the two uploads don't overwrite each
  // other.
  makeParts: () => ({
    title: makeLine("标题：", "标题"),
    cover: makeCover("标题图片：", "film", ["picUrl", "imageResId"]),
    organisation: makeFact("单位：", () => readIntranetUser()?.userDeptName),
    author: makeFact("作者：", () => readIntranetUser()?.userName),
    // The service knows films by the kinds of photographs.
    type: makeKindChoice(photoKinds),
    videoInfo: makeLongText("视频说明：", "请填写视频说明", 120),
    film: makeFilm("视频文件：", ["videoUrl", "mediaResId"]),
  }),
  required: {
    cover: "请上传标题图片！",
    film: "请上传视频文件！",
    title: "请填写标题！",
    type: "请选择分类！",
  },
  onSilent: alertFailure,
});
