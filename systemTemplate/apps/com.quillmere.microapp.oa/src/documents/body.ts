import { toast, util } from "#framework";
import type { DocBean, DocDetail } from "#library/documents/documents";
import { type BodyFile, bodyAddress, deliveredTexts, fileAddress } from "#library/files/fileAddresses";
import { openAttachment, showFile } from "#library/files/openAttachment";
import { diyAlert } from "#library/looks/dialogs";
import { recordsOf } from "#library/services/askOa";
import { editBody } from "./bodyEditor.ts";
import { isSplit, textsOf } from "./files.ts";
import type { DocView } from "./kinds/form.ts";
import type { Work } from "./work.ts";

/**
 * Where a document's own text lies; nothing for a document without one. Who handles a document that the companies
 * share has the whole of it on the own back end, others may find it on the other one only.
 */
function findBody(view: DocView, { beanId, beanState }: DocBean, detail: DocDetail): BodyFile | undefined {
  const { fileListId, tbFileListId, masterBusinessId } = detail;
  const own = view === "todo" && isSplit(detail) ? tbFileListId : fileListId;
  if (own) return { baseId: beanId, type: beanState, fileListId: own };
  if (!tbFileListId) return undefined;
  return {
    baseId: masterBusinessId || beanId,
    type: beanState,
    fileListId: tbFileListId,
    isElsewhere: true,
  };
}

/** Shows what a document says: the text that another office has delivered, or else its own. */
export function readBody(view: DocView, bean: DocBean, detail: DocDetail) {
  // The service keeps these texts among those of outgoing documents, and knows the document by that kind from here on.
  if (["cz", "hyjy"].includes(bean.beanState)) bean.beanState = "fw";
  const [text] = recordsOf(util.stringToJson(textsOf(detail)));
  if (text) {
    const { fileName = "", fileExt = "", filelistId } = text;
    const table = { ...deliveredTexts, idField: "fileList_id", isElsewhere: isSplit(detail) } as const;
    return openAttachment({ fileName, fileExt }, fileAddress(table, filelistId, fileName));
  }
  const body = findBody(view, bean, detail);
  if (!body) return diyAlert("该文件没有正文");
  showFile(`正文.${detail.htmlPath || "docx"}`, bodyAddress(body));
}

/**
 * Incoming documents are changed by those who register them, others by whom the flow doesn't forbid it. The text of a
 * work notice is its form.
 */
export function mayEditBody({ bean, detail, permissions }: Work): boolean {
  if (bean.beanState === "worknotice" || !findBody("todo", bean, detail)) return false;
  if (bean.beanState !== "sw") return !permissions.has("12");
  return (permissions.has("09") || detail.subflag === "00") && detail.fType !== "01";
}

export function editDocument({ bean, detail }: Work) {
  const [text] = recordsOf(util.stringToJson(textsOf(detail)));
  if (String(text?.fileExt).toLowerCase() === "pdf")
    return diyAlert("只能编辑doc,docx,xls,xlsx,ppt,pptx文档,请检查!");
  const body = findBody("todo", bean, detail)!;
  editBody({
    body,
    recordId: (body.isElsewhere && detail.masterBusinessId) || (detail.recordid ?? ""),
    module: {
      appid: "com.quillmere.oa.microapp.texteditandyozo",
      appname: "移动OA编辑正文-永中-Android",
      appdesc: "澜启通内OA编辑正文功能-永中-Android",
      releasedate: "2023-06-06 20:00:00",
    },
    onRefused: () => toast("打开永中office编辑服务失败"),
  });
}
