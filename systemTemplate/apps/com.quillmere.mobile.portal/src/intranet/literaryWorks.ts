/*
 * Describes a form for literary works and leaves drawing, checking and sending to
 * `definePublishingForm`. The keys under `required` repeat keys of the parts, so the two must be
 * renamed together.
 */
import { readOaUser } from "#library/people/user";
import { makeFact, makeKindChoice, makeLine, makeLongText } from "./publishing/fields.ts";
import { definePublishingForm } from "./publishing/form.ts";
import { literaryKinds } from "./publishing/kinds.ts";

/** The older form for a text of one's own, with its finest sentences. */
export default definePublishingForm("/intranet/literaryWorks.html", {
  title: "文学作品发布",
  button: "提交",
  deed: "提交",
  operation: "SUBMITLITEYRARY",
  // The author is `userNm`, and `userName` only if that is null or undefined; an empty `userNm`
  // would stay. Both are read through functions, not when the module loads.
  makeParts: () => ({
    title: makeLine("标题：", "标题"),
    simpleTitle: makeLine("副标题：", "副标题"),
    shortTitle: makeLine("引题：", "引题"),
    organisation: makeFact("单位：", () => readOaUser()?.userDeptName),
    author: makeFact("作者：", () => readOaUser()?.userNm ?? readOaUser()?.userName),
    literaryType: makeKindChoice(literaryKinds),
    literaryClassic: makeLongText("经典语句：", "请填写经典语句", 100),
    content: makeLongText("内容：", "请填写内容", 100),
  }),
  required: {
    title: "请填写标题！",
    literaryClassic: "请填写经典语句！",
    literaryType: "请选择分类！",
    content: "请填写内容！",
  },
  staysOpen: true,
  hasSite: false,
});
