/*
 * Lists the tabs of the ranking, one list for the group and one for the branches, and gives each
 * tab the request that fetches its figures and the function that makes charts of the reply. A
 * tab's `read` has a reader pick the figures out of the reply, then hands them to a maker together
 * with the company's name and family. The company is bound when the lists are built, so whoever
 * holds a tab passes only the reply.
 */
import type { IntranetReadingKey } from "#library/services/endpoints";
import type { IntranetReply } from "../service/requests.ts";
import { type ChartGroup, type Company, makeRankings, makeTrends } from "./charts.ts";
import { readBranchTrend, readTopFive, readTrend } from "./figures.ts";

/** A tab of the ranking: where its figures come from, and what is made of them. */
export interface CompanyTab {
  label: string;
  operation: IntranetReadingKey;
  channelCode: string;
  /** Nothing when the answer can't be used. */
  read: (reply: IntranetReply) => ChartGroup[] | undefined;
}

/**
 * Takes its arguments in three steps: reader and maker, then the company, then the reply.
 * `Figures` ties the first two together, so a maker can't be paired with a reader of other
 * figures.
 */
const reading =
  <Figures>(
    read: (reply: IntranetReply) => Figures | undefined,
    make: (company: Company, figures: Figures) => ChartGroup[],
  ) =>
  (company: Company): CompanyTab["read"] =>
  (reply) => {
    const figures = read(reply);
    // Undefined from the reader is handed on, and the maker isn't called.
    return figures && make(company, figures);
  };
const trends = reading(readTrend, makeTrends);
const branchTrends = reading(readBranchTrend, makeTrends);
const rankings = reading(readTopFive, makeRankings);

const ranked: CompanyTab[] = [
  {
    label: "澄岭(含寄递)",
    operation: "PERFORMANCERANKINGGETSCALEDATAURL",
    channelCode: "TARN_RANKING",
    read: rankings({ name: "澄岭公司(含寄递)", family: "showClHjd" }),
  },
  {
    label: "寄递事业部",
    operation: "PERFORMANCERANKINGGETSCALEDATAURL",
    channelCode: "DELIVER_DIVISION_RANKING",
    read: rankings({ name: "寄递事业部", family: "showJdsyb" }),
  },
];

export const groupTabs: CompanyTab[] = [
  {
    label: "集团公司",
    operation: "PERFORMANCERANKINGGETINCOMEDATAURL",
    channelCode: "GROUP_COMPANY_RANKING",
    read: trends({ name: "集团", family: "showGroup" }),
  },
  ...ranked,
  {
    label: "汀禾银行",
    operation: "PERFORMANCERANKINGGETINCOMEDATAURL",
    channelCode: "TARN_BANK_RANKING",
    read: trends({ name: "汀禾银行", family: "showClyh", hasBudget: false }),
  },
  {
    label: "澄远保险",
    operation: "PERFORMANCERANKINGGETINCOMEDATAURL",
    channelCode: "TARN_INSURANCE_RANKING",
    read: trends({ name: "澄远保险", family: "showCybx" }),
  },
  {
    label: "澄远证券",
    operation: "PERFORMANCERANKINGGETINCOMEDATAURL",
    channelCode: "TARN_INSURANCE_SECURITY",
    read: trends({ name: "澄远证券", family: "showCyzq" }),
  },
];

/**
 * The rankings are copied with another operation, so the tabs of the group keep theirs.
 * `branchTrends` is needed because a branch's reply has its sums in `income` and `profit`, not in
 * `data`.
 */
export const branchTabs: CompanyTab[] = [
  {
    label: "省分公司",
    operation: "PERFORMANCERANKINGGETINCOMEDATASUBURL",
    channelCode: "GROUP_COMPANY_RANKING",
    read: branchTrends({ name: "省分公司", family: "showGroup" }),
  },
  ...ranked.map((tab): CompanyTab => ({ ...tab, operation: "PERFORMANCERANKINGGETSCALEDATSUBAURL" })),
];
