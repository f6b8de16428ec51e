/*
 * Shows the basic facts of a contract in groups of captioned rows. The order that opens the page
 * is merged with its nested clHtInfobasic record into one flat object, from which the rows take
 * their values by field name or through a function. One row leads on to the payment page and hands
 * over the contract's name, money unit and payment list.
 */
import { type DocumentForm, drawForm } from "#library/looks/documentForm";
import { column } from "#library/looks/layout";
import { color } from "#library/looks/look";
import type { OaPages } from "#library/oaPages";
import { definePage } from "#library/page";
import { openOaPage } from "#library/pages";
import { withUnit } from "../contracts/contract.ts";
import { CAPTIONS, reachRow } from "../contracts/rows.ts";
import { makeHeading } from "../documents/documentView.ts";
import { linkRow } from "../documents/kinds/form.ts";

type Order = OaPages["/todo/contractBasicInfo.html"];
/**
 * Fields of the order keep their own types, while those from the nested record are unknown. As any
 * string is a valid key here, the compiler doesn't notice a mistyped field name.
 */
type Info = Order & Record<string, unknown>;

const form: DocumentForm<Info> = {
  captions: CAPTIONS,
  hasSmallCaptions: true,
  groups: [
    [
      ["合同名称:", "contractName"],
      ["合同类别:", "contractType"],
      ["合同标的额:", ({ summaryItem, moneyUnit }) => withUnit(summaryItem, moneyUnit)],
      ["合同签订时间:", "underwriteTime"],
    ],
    [
      ["合同经办人:", "passPerson"],
      ["对方单位:", "othersideDept"],
      ["对方单位\n联系人:", "orthersidePerson"],
      ({ orthersidePhone }) => reachRow("联系人电话:", orthersidePhone, "phone"),
      ({ orthersideMail }) => reachRow("联系人\n邮件地址:", orthersideMail, "mail"),
    ],
    [
      ["相关项目编号:", "projectNo"],
      ["相关项目名称:", "projectName"],
    ],
    [
      ["合同经费来源:", "moneySourcee"],
      linkRow(
        "合同付款信息",
        ({ contractName, moneyUnit, draftMoneyList }: Info) =>
          openOaPage("/todo/contractDraftMoney.html", { contractName, moneyUnit, draftMoneyList }),
        { isBold: true },
      ),
    ],
    [
      ["合同签订级别:", "contractLevel"],
      ["合同初验时间:", "firstCheckTime"],
      ["合同终验时间:", "finalCheckTime"],
    ],
  ],
};

/** What a contract is about, and who stands on its other side. */
export default definePage("/todo/contractBasicInfo.html", { title: "", hasWatermark: true }, (page) => {
  const rows = column({ marginTop: 8 });
  page.add(
    column({ isScrolling: true, backgroundColor: color.ground }, makeHeading("合同基本信息", true), rows),
  );
  // The order is spread last, so its own fields win over fields of the same name in clHtInfobasic.
  // A missing record adds nothing.
  return (order) => drawForm(rows, form, { ...order.clHtInfobasic, ...order });
});
