import { util } from "#framework";
import type { DocDetail } from "#library/documents/documents";
import type { PaymentPlan } from "#library/oaPages";
import { recordsOf } from "#library/services/askOa";

/** A contract as the service tells of it: the fields of the record that is under approval, and what comes with it. */
export interface Contract {
  clHtInfobasic: Record<string, unknown>;
  clHtSummary: Record<string, unknown>;
  draftMoneyList: Record<string, unknown>[];
  clContractCodeList: ContractNumber[];
  /** The kinds of numbers, by their codes. */
  clHtCodeType: Record<string, unknown>;
  [field: string]: any;
}

export interface ContractNumber {
  id?: string;
  /** "1" when the person gives this number. */
  isWrite?: unknown;
  contractNoCn?: string;
  contractNo?: string;
  contractYear?: unknown;
  contractSeq?: unknown;
}

/** How the contract was opened; "leader" is how a secretary sees what waits for their leader. */
export type ContractView = "todo" | "done" | "QRcode" | "leader";

const recordOf = (value: unknown) => (util.isJson(value) ? value : {});

/** Nothing for an answer without a contract. */
export function readContract(answer: any): Contract | undefined {
  const { examine, ...others } = recordOf(answer);
  if (!util.isJson(examine)) return undefined;
  return {
    ...examine,
    ...others,
    clHtInfobasic: recordOf(others.clHtInfobasic),
    clHtSummary: recordOf(others.clHtSummary),
    draftMoneyList: recordsOf(others.draftMoneyList),
    clContractCodeList: recordsOf(others.clContractCodeList),
    clHtCodeType: recordOf(others.clHtCodeType),
  };
}

/** What the pages of every document are told of it, such as those for its opinions and its next step. */
export const toDocument = (
  { flowtype, contractName, id, subglag, flag }: Contract,
  docId: string,
): DocDetail => ({ filetypeid: flowtype, title: contractName, recordid: id, subflag: subglag, flag, docId });

/** Sums are counted in ten thousands of the contract's currency. */
export function moneyUnitsOf({ clHtSummary: { moneyType } }: Contract) {
  if (moneyType === "人民币") return { moneyUnit: "（万元）", moneyUnitCap: "（人民币）" };
  const currency = moneyType ?? "";
  return { moneyUnit: `（万${currency}）`, moneyUnitCap: currency && `（${currency}）` };
}

/** A value with what belongs behind it; where there is no value, there is nothing at all. */
export const withUnit = (value: unknown, unit: unknown = "") =>
  (value ?? "") === "" ? "" : `${value}${unit}`;

export const paymentPlan = (contract: Contract): PaymentPlan => ({
  contractName: contract.contractName ?? "",
  moneyUnit: moneyUnitsOf(contract).moneyUnit,
  draftMoneyList: contract.draftMoneyList,
});
