import type { DocDetail } from "#library/documents/documents";
import type { DocumentForm, FormRow } from "#library/looks/documentForm";
import { formRow } from "#library/looks/documentForm";
import { column, picture, row, text } from "#library/looks/layout";
import { EDGE, rowHeight } from "#library/looks/look";

/** The same document is drawn for whoever handles it, has handled it, reads it, or serves the leader who handles it. */
export type DocView = "todo" | "done" | "read" | "leader";

export type DocForm = DocumentForm<DocDetail, DocView>;
export type DocRow = FormRow<DocDetail, DocView>;

/** Flags come as a number or as its text; one that is missing is off. */
export const isOne = (flag: unknown) => String(flag) === "1";

export const yesNo = (field: string) => (detail: DocDetail) => (isOne(detail[field]) ? "是" : "否");

/** What is noted of every draft. */
export const draftRows: DocRow[] = [
  ["是否内控：", yesNo("isInC")],
  ["是否归档：", yesNo("isDoss")],
  ["联系电话：", "createPhone"],
  ["拟稿时间：", "createTime"],
];

/** A row that leads to another page. */
export const linkRow =
  <Detail>(
    caption: string,
    open: (detail: Detail) => void,
    { isBold = false, icon = "/images/widgets/listview/arrow_left.png" } = {},
  ) =>
  (detail: Detail) =>
    row(
      { minHeight: rowHeight.one, padding: [0, EDGE], onClick: () => open(detail) },
      text(caption, { width: "100%", fontBold: isBold }),
      picture(icon, 16),
    );

/** Choices that can only be looked at, one of them ticked or none. */
export const choiceRow =
  (captions: number, caption: string, field: string, choices: Record<string, string>) =>
  (detail: DocDetail) => {
    const rows = Object.entries(choices).map(([value, name], index) => {
      const tick = `/images/widgets/radio/radio_${detail[field] === value ? "checked" : "unchecked"}.png`;
      return row({ marginTop: index > 0 ? 12 : 0 }, picture(tick, 20), text(name, { marginLeft: 8 }));
    });
    return formRow(captions, caption, column({}, ...rows));
  };
