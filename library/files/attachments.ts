import { util } from "#framework";
import type { DocBean } from "../documents/documents.ts";
import { column, line, type Panel, picture, row, text } from "../looks/layout.ts";
import { color, EDGE, font, rowHeight } from "../looks/look.ts";
import { openOaPage, writeJson } from "../pages.ts";
import { recordsOf } from "../services/askOa.ts";
import { type FileTable, fileAddress } from "./fileAddresses.ts";
import { extensionOf } from "./files.ts";
import { type OpeningQuestion, openAttachment } from "./openAttachment.ts";

interface FileList extends FileTable {
  /** What stands above the rows; "附件列表：" when missing. */
  caption?: string;
  /** Where the records have a file's extension. */
  extension?: "fileExt" | "fileType";
  /** The caption also stands there without any files. */
  isAlwaysShown?: boolean;
  question?: OpeningQuestion;
}

/**
 * The files that come with a document, as the service lists them: records, or their JSON text. Each opens with a tap.
 * A row shows the file's name, or its `label` if it has one. Without any files there is usually nothing to add to the
 * page.
 */
export function makeAttachmentRows(
  files: unknown,
  { caption = "附件列表：", extension = "fileExt", isAlwaysShown, question, ...table }: FileList,
): Panel | undefined {
  const records = recordsOf(util.stringToJson(files));
  if (records.length === 0 && !isAlwaysShown) return undefined;
  const open = (record: Record<string, any>) => {
    if (isDocument(record)) return openOaPage("/todo/donePage.html", { bean: writeJson(record as DocBean) });
    const { fileName = "", affixId, filelistId } = record;
    const fileExt = record[extension] || record.fileExt || extensionOf(fileName);
    const isElsewhere = table.isElsewhere || record.tbType === "Y";
    const address = fileAddress({ ...table, isElsewhere }, affixId ?? filelistId, fileName);
    openAttachment({ fileName, fileExt }, address, question);
  };
  const rows = records.flatMap((record, index) => [
    index > 0 && line(),
    isUnknown(record)
      ? row({ minHeight: rowHeight.tap, padding: [8, EDGE] }, text(record.fileName, { width: "100%" }))
      : row(
          { minHeight: rowHeight.tap, padding: [8, EDGE], onClick: () => open(record) },
          text(record.label ?? record.fileName, { width: "100%" }),
          picture("/images/widgets/listview/arrow_left.png", 16, { marginLeft: 8 }),
        ),
  ]);
  return column(
    { marginTop: 8, backgroundColor: color.paper },
    text(caption, {
      ...font.note,
      marginTop: 12,
      marginLeft: EDGE,
      marginBottom: records.length > 0 ? 0 : 12,
    }),
    ...rows,
  );
}

/** A list may also name documents that belong to the one on the page. */
const isDocument = ({ from }: Record<string, unknown>) => from === "GLGWList";

/** Without its kind nobody knows where such a document is. */
const isUnknown = (record: Record<string, unknown>) => isDocument(record) && !record.beanState;
