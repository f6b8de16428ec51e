/*
 * Shows a contract's background, negotiation and related facts as one group of rows. The order
 * brings the name beside a nested clHtSummary record, and the two are merged before the form is
 * drawn.
 */
import { type DocumentForm, drawForm } from "#library/looks/documentForm";
import { column } from "#library/looks/layout";
import { color } from "#library/looks/look";
import { definePage } from "#library/page";
import { CAPTIONS } from "../contracts/rows.ts";
import { makeHeading } from "../documents/documentView.ts";

const isLong = { isLong: true };

const form: DocumentForm<Record<string, unknown>> = {
  captions: CAPTIONS,
  hasSmallCaptions: true,
  groups: [
    [
      ["合同名称：", "contractName"],
      ["币种：", "moneyType"],
      ["背景及概要：", "backgroundSummary", isLong],
      ["谈判概要及乙方资质：", "summaryAptitude", isLong],
      ["项目关联合同执行情况：", "relateInstance", isLong],
      ["备注：", "remark", isLong],
    ],
  ],
};

/** Why a contract is made, and how it was negotiated. */
export default definePage("/todo/contractSummary.html", { title: "", hasWatermark: true }, (page) => {
  const rows = column({ marginTop: 8 });
  page.add(
    column({ isScrolling: true, backgroundColor: color.ground }, makeHeading("合同概要信息", true), rows),
  );
  // The name stands after the spread, so the order's name replaces one in the record, even if the
  // order's is undefined.
  return ({ contractName, clHtSummary }) => drawForm(rows, form, { ...clHtSummary, contractName });
});
