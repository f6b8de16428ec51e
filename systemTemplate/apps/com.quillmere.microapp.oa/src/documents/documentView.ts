import type { DocBean, DocDetail } from "#library/documents/documents";
import { type Controls, drawForm } from "#library/looks/documentForm";
import { column, fill, type Panel, row, text } from "#library/looks/layout";
import { color, EDGE, font, rowHeight } from "#library/looks/look";
import { makeFileLists } from "./files.ts";
import type { DocView } from "./kinds/form.ts";
import { formOf } from "./kinds/index.ts";
import { transfer } from "./kinds/workNotice.ts";

export const makeHeading = (words: string, isBold = false) =>
  row(
    { minHeight: rowHeight.tap, padding: [8, EDGE], hAlign: "center", backgroundColor: color.paper },
    text(words, { fontSize: font.title.fontSize, fontBold: isBold, hAlign: "center" }),
  );

/** Draws the form again, after a change or for somebody who may change some of its fields. */
type DrawForm = (detail: DocDetail, controls?: Controls<DocDetail>) => void;

/**
 * Shows a document as its form, below the name of its kind, and its files. Answers nothing for a kind that this view
 * has no form for.
 */
export function drawDocument(
  content: Panel,
  view: DocView,
  { beanState, beanType }: DocBean,
  detail: DocDetail,
): DrawForm | undefined {
  const form = formOf(beanState, detail, view);
  if (!form) return undefined;
  const panel = column({ marginTop: 8 });
  const draw: DrawForm = (present, controls) => drawForm(panel, form, present, view, controls);
  draw(detail);
  content.removeAll();
  // A seal request names its documents without their kinds.
  content.add(makeHeading(beanType || (view === "done" && detail.fileTypeName) || ""));
  content.add(panel);
  fill(content, makeFileLists(beanState, detail));
  if (detail.issUserName) {
    const box = column({});
    drawForm(box, transfer, detail, view);
    content.add(row({ padding: [12, EDGE] }, text("转批信息：", font.note)));
    content.add(box);
  }
  content.add(column({ height: 8 }));
  return draw;
}
