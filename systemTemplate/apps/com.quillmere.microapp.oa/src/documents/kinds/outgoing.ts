import type { DocDetail } from "#library/documents/documents";
import { type DocForm, type DocRow, draftRows } from "./form.ts";

/** The agency's part of a number such as "澄集发〔2026〕12号". */
export const agencyOf = ({ archiveCode }: DocDetail) =>
  String(archiveCode ?? "")
    .trim()
    .split("〔", 1)[0];

/**
 * Those who handle a document may be the ones who give it its number, which isn't part of the form then. Until it has
 * one there is nothing to show.
 */
const isNumbered = {
  isShown: ({ outSerialNum }: DocDetail, view: string) => view !== "todo" && Boolean(outSerialNum),
};

const number: DocRow[] = [
  ["发文字号:", agencyOf, isNumbered],
  ["年份：", ({ year, outSerialNum }) => `[${year || ""}] ${outSerialNum}号`, isNumbered],
  (detail, _view, { archiveCode }) => archiveCode?.(detail),
];

/** 发文 */
export const outgoing: DocForm = {
  captions: 90,
  groups: [
    number,
    [
      ["标题：", "title", { isTitle: true }],
      ["文种：", "archiveType"],
      ["拟稿人：", "createUser"],
      ["主办部门：", "deptName"],
      ...draftRows,
      ["会签部门：", "hqName"],
    ],
    [
      ["主送：", "zSend"],
      ["抄送：", "cSend"],
      ["授权及附注：", "mainWord"],
      ["摘要：", "remark"],
    ],
  ],
};
