import type { DocDetail } from "#library/documents/documents";
import { makeAttachmentRows } from "#library/files/attachments";
import type { Part } from "#library/looks/layout";
import { recordsOf } from "#library/services/askOa";
import { sealKinds } from "./kinds.ts";

/** The files of a seal request, then the documents to which it belongs. */
export function makeFileLists(detail: DocDetail): Part[] {
  const files = Object.entries(sealKinds[detail.tempResult]!.files).map(([list, caption]) =>
    makeAttachmentRows(detail[list], { tableName: "stamp_affix_info", caption }),
  );
  const documents = recordsOf(detail.GLGWList).map(({ linkTitle, linkType, linkId }) => ({
    fileName: linkTitle,
    beanState: linkType,
    beanId: linkId,
    from: "GLGWList",
  }));
  return [...files, makeAttachmentRows(documents, { tableName: "", caption: "相关文件：" })];
}
