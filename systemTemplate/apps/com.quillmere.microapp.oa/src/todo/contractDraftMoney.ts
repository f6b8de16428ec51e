/*
 * Lists the payments of a contract, one block of rows for each entry of draftMoneyList and in the
 * order given. Opening the page adds a heading with the contract's name, then draws every payment
 * with a form made for the contract's money unit.
 */
import { type DocumentForm, drawForm } from "#library/looks/documentForm";
import { column, row, text } from "#library/looks/layout";
import { color, EDGE, font } from "#library/looks/look";
import { definePage } from "#library/page";
import { withUnit } from "../contracts/contract.ts";
import { CAPTIONS } from "../contracts/rows.ts";
import { makeHeading } from "../documents/documentView.ts";

type Payment = Record<string, unknown>;

const makeHalf = (caption: string, value: unknown) =>
  row({}, text(caption, font.note), text(value, { width: "100%" }));

/**
 * This is a function because the unit belongs to the contract and is handed in beside the
 * payments, while the form's rows see only the payment itself.
 */
const paymentForm = (moneyUnit: string): DocumentForm<Payment> => ({
  captions: CAPTIONS,
  hasSmallCaptions: true,
  groups: [
    [
      ({ moneyTimes, moneyRatio }) =>
        row({ padding: [12, EDGE] }, makeHalf("次数：", moneyTimes), makeHalf("占比：", moneyRatio)),
      ["付款条件：", "moneyExcuse", { isLong: true }],
      ["要求付款金额：", ({ moneyValue }) => withUnit(moneyValue, moneyUnit), { isLong: true }],
    ],
  ],
});

/** When which part of a contract's sum is due. */
export default definePage("/todo/contractDraftMoney.html", { title: "", hasWatermark: true }, (page) => {
  const content = column({ isScrolling: true, backgroundColor: color.ground });
  page.add(content);
  return ({ contractName, moneyUnit, draftMoneyList }) => {
    // The heading waits for the order, which brings the contract's name.
    content.add(makeHeading(`${contractName}付款信息`, true));
    for (const payment of draftMoneyList) {
      const block = column({ marginTop: 8 });
      drawForm(block, paymentForm(moneyUnit), payment);
      content.add(block);
    }
  };
});
