/*
 * Describes the form for literary works: its parts, the words for those left empty, and two fields
 * sent along as empty texts. The subtitle isn't among the required parts, so it may stay empty.
 */
import { toast } from "#framework";
import { makeFact, makeKindChoice, makeLine, makeLongText } from "./publishing/fields.ts";
import { definePublishingForm } from "./publishing/form.ts";
import { literaryKinds } from "./publishing/kinds.ts";
import { readIntranetUser } from "./service/requests.ts";

/** A text of one's own. */
export default definePublishingForm("/intranet/sendLiteraryWorks.html", {
  title: "文学作品",
  operation: "SUBMITLITEYRARY",
  // Organisation and author are facts taken from the stored intranet user, not lines to fill in.
  makeParts: () => ({
    title: makeLine("标题：", "请输入标题"),
    simpleTitle: makeLine("副标题：", "请输入副标题"),
    organisation: makeFact("单位：", () => readIntranetUser()?.userDeptName),
    author: makeFact("作者：", () => readIntranetUser()?.userName),
    literaryType: makeKindChoice(literaryKinds),
    content: makeLongText("内容：", "请填写内容", 300),
  }),
  required: { title: "请填写标题！", literaryType: "请选择分类！", content: "请填写内容！" },
  fields: { literaryClassic: "", shortTitle: "" },
  tellMissing: toast,
});
