/*
 * Describes how a contract is laid out as data: groups of rows, where an entry is either a caption
 * with a field name or getter, or a function that builds a row from the contract and the view.
 * Entries that don't apply drop out through `isShown` or because their function yields false. The
 * "leader" view goes without the currency and early-performance rows and gets links to two more
 * pages instead, which are handed the parts of the contract they need.
 */
import type { DocumentForm } from "#library/looks/documentForm";
import { column, row, text } from "#library/looks/layout";
import { color, font } from "#library/looks/look";
import { openOaPage } from "#library/pages";
import { isOne, linkRow } from "../documents/kinds/form.ts";
import { type Contract, type ContractView, moneyUnitsOf, paymentPlan, withUnit } from "./contract.ts";
import { CAPTIONS, contractRow, makeTicks, reachRow, tickRow, yesNoRow } from "./rows.ts";

/**
 * Looked up with `adminDeptView`, which here holds the code of the own side. An unknown code gives
 * undefined.
 */
const ownSides: Record<string, string> = { "01": "甲方", "02": "乙方", "03": "丙方" };
const termUnits: Record<string, string> = { year: "（年）", month: "（月）", day: "（日）" };

/**
 * Doubles as `isShown`, so the proxy's name, duty and sex appear only with "01"; the yes-no row
 * above them stays and then says no.
 */
const hasProxy = ({ ifproxy }: Contract) => ifproxy === "01";

/** A sum that is only known once the work is done has an explanation in its place. */
function sumRow(contract: Contract) {
  const { isJushiJiesuan, bianGeng, summaryMoney, upperMoney } = contract;
  const { moneyUnit, moneyUnitCap } = moneyUnitsOf(contract);
  const isOpen = isOne(isJushiJiesuan);
  // Joined with commas, as the ticks take several values: both flags give "1,2", `bianGeng` alone
  // gives "2", neither gives an empty string. Without the filter the second case would read
  // "false,2".
  const ticked = [isOpen && "1", isOne(bianGeng) && "2"].filter(Boolean).join();
  const sum = column(
    { marginBottom: 4 },
    text(withUnit(summaryMoney, moneyUnit), { ...font.title, width: "100%" }),
    text(withUnit(upperMoney, moneyUnitCap), { width: "100%", marginTop: 4 }),
  );
  // With an open sum nothing stands above the ticks, so they move up by 10 to stay level with the
  // caption.
  const ticks = column(
    { marginTop: isOpen ? -10 : 0, marginBottom: -10 },
    makeTicks({ "1": "据实结算", "2": "变更协议" }, ticked),
  );
  return contractRow("合同标的额:", column({}, !isOpen && sum, ticks));
}

/**
 * `fixDate` and `censorPerson` carry tick values here: "1" ticks the start at signing and the
 * extension. `fufillTermType` picks the unit, so a term of 3 with "month" is given （月）. A missing
 * end is replaced by words in a fainter colour.
 */
function termRow({ fufillTerm, fufillTermType, fufillTermBegin, fufillTermEnd, ...contract }: Contract) {
  const end = fufillTermEnd || "未填写";
  const days = row(
    { marginTop: 4 },
    text(withUnit(fufillTermBegin, " ")),
    text("至 "),
    text(end, { color: fufillTermEnd ? color.ink : color.faint }),
  );
  return contractRow(
    "履行期限:",
    column(
      {},
      text(withUnit(fufillTerm, termUnits[fufillTermType]), { width: "100%" }),
      days,
      column({ marginTop: 4 }, makeTicks({ "1": "自合同签订之日起" }, contract.fixDate)),
      column({ marginTop: -8, marginBottom: -10 }, makeTicks({ "1": "是否顺延" }, contract.censorPerson)),
    ),
  );
}

/** What is to be approved. Secretaries see less of it, but find the way to more. */
export const contractForm: DocumentForm<Contract, ContractView> = {
  captions: CAPTIONS,
  hasSmallCaptions: true,
  groups: [
    [
      ["合同名称:", "contractName"],
      [
        "币种：",
        ({ clHtSummary }) => clHtSummary.moneyType,
        { isShown: (_contract, view) => view !== "leader" },
      ],
      ({ signBodyNum }) => tickRow("选择合同方:", { "1": "双方", "2": "三方", "3": "多方" }, signBodyNum),
      ["本方:", ({ adminDeptView }) => ownSides[adminDeptView]],
      ["甲方:", "signBodyPartyA"],
      ["乙方:", "signBodyPartyB"],
      ["丙方:", "signBodyPartyC", { isShown: ({ signBodyNum }) => ["2", "3"].includes(String(signBodyNum)) }],
      ["其他方:", "signBodyPartyOth", { isShown: ({ signBodyNum }) => String(signBodyNum) === "3" }],
      sumRow,
      ["合同标的额\n说明:", "summaryMoneyMemo", { isShown: ({ isJushiJiesuan }) => isOne(isJushiJiesuan) }],
      ["变更协议\n标的额说明:", "htBianGengMemo", { isShown: ({ bianGeng }) => isOne(bianGeng) }],
      ["合同类别:", ({ clHtInfobasic }) => clHtInfobasic.contractType],
      termRow,
      ["顺延情况:", "funcDeptView", { isShown: ({ funcDeptView }) => Boolean(funcDeptView) }],
      (contract, view) => view === "leader" && basicInfoLink(contract),
      (contract, view) => view === "leader" && summaryLink(contract),
    ],
    [(contract, view) => view !== "leader" && yesNoRow("是否提前\n实际履行:", contract.sjlx === "01")],
    [
      (contract) => yesNoRow("是否授权:", hasProxy(contract)),
      ["代理人姓名:", "proxyName", { isShown: hasProxy }],
      ["代理人职务:", "proxyDuty", { isShown: hasProxy }],
      (contract) =>
        hasProxy(contract) && tickRow("代理人性别:", { "01": "男", "00": "女" }, contract.proxySex),
    ],
    [
      ["主办单位:", "undertakeDept"],
      ["主办单位领导:", "taskDept"],
      ["合同承办人:", "contractLinkman"],
      ({ linkmanPhone }) => reachRow("承办人电话:", linkmanPhone, "phone"),
    ],
    [
      ["送审时间:", "sendTime"],
      ["会签部门:", "directorView"],
    ],
    [["对方资信简介:", "companyIntroduce", { isLong: true }]],
    [(contract, view) => paymentsLink(view === "leader" ? "付款信息" : "合同付款信息")(contract)],
  ],
};

const isBold = { isBold: true };

/**
 * The links may stand below `contractForm` because it names them only inside functions, which run
 * when rows are built and not while the module loads. Used directly in `groups`, they would fail
 * as not yet initialised.
 */
const basicInfoLink = linkRow(
  "合同基本信息",
  (contract: Contract) =>
    openOaPage("/todo/contractBasicInfo.html", {
      ...paymentPlan(contract),
      moneyUnitCap: moneyUnitsOf(contract).moneyUnitCap,
      clHtInfobasic: contract.clHtInfobasic,
    }),
  isBold,
);

const summaryLink = linkRow(
  "合同概要信息",
  ({ contractName = "", clHtSummary }: Contract) =>
    openOaPage("/todo/contractSummary.html", { contractName, clHtSummary }),
  isBold,
);

/**
 * The caption depends on the view, so the row function is made anew for each call instead of once
 * like the links above.
 */
const paymentsLink = (caption: string) =>
  linkRow(
    caption,
    (contract: Contract) => openOaPage("/todo/contractDraftMoney.html", paymentPlan(contract)),
    isBold,
  );
