/*
 * Describes the form for a story about a member of staff, with a text and one picture. Here the
 * subtitle is required, while the name and organisation of the person reported on are not.
 */
import { makeLine, makeLongText } from "./publishing/fields.ts";
import { makeCover } from "./publishing/files.ts";
import { alertFailure, definePublishingForm } from "./publishing/form.ts";
import { readIntranetUser } from "./service/requests.ts";

/** Somebody tells of a colleague, or of themselves. */
export default definePublishingForm("/intranet/sendStaffStory.html", {
  title: "员工风采",
  operation: "STORY",
  // Name and organisation draw on the stored user but are lines, not facts, since the story may be
  // about a colleague.
  makeParts: () => ({
    title: makeLine("标题：", "标题"),
    simpleTitle: makeLine("副标题：", "副标题"),
    reportPerson: makeLine("报道对象姓名：", "报道对象姓名", () => readIntranetUser()?.userName),
    orgName: makeLine("所属机构：", "所属机构", () => readIntranetUser()?.userDeptName),
    content: makeLongText("内容：", "请填写内容", 200),
    picture: makeCover("图片：", "story", ["picUrl", "resId"]),
  }),
  required: {
    title: "请填写标题！",
    simpleTitle: "请填写副标题！",
    content: "请填写内容！",
    picture: "请上传图片！",
  },
  onSilent: alertFailure,
});
