import type { IntranetReply } from "../service/requests.ts";

/** What a company has achieved since the year began, period by period. */
export interface Trend {
  /** The top of the amounts' axis, and its step. */
  max: number;
  interval: number;
  yearComplate: number[];
  yearGrowth: number[];
  monthBudgetComplate: number[];
}

export interface TrendRecord {
  year: number | string;
  incomeTrendsDate: string[];
  trendsDate: string[];
  JtIncome: Trend;
  JtProfit: Trend;
}

/** The rankings with the names of their figures. */
export const rankings = {
  incomecom: "incomeMonthComplate",
  incomecon: "incomeMonthcontrast",
  incomebud: "incomeBudgetComplate",
  profitcom: "profitMonthComplate",
  profitbud: "profitBudgetComplate",
} as const;

export type RankingName = keyof typeof rankings;

/** Areas and their figures, from the fifth place to the first. */
export type Ranking = { incomeArea: string[] } & Record<string, number[]>;

export type TopFiveRecord = { year: number | string; month: number | string } & Record<RankingName, Ranking>;

/** Nothing when the answer lacks what the charts need. */
export const readTrend = ({ data }: IntranetReply): TrendRecord | undefined =>
  data?.JtIncome && data.JtProfit ? data : undefined;

interface BranchTrend {
  max: number;
  interval: number;
  BNLJ: number[];
  trend: number[];
  Bcr: number[];
  trendsDate: string[];
}

const renameFigures = ({ max, interval, BNLJ, trend, Bcr }: BranchTrend): Trend => ({
  max,
  interval,
  yearComplate: BNLJ,
  yearGrowth: trend,
  monthBudgetComplate: Bcr,
});

/** A branch has the same figures by other names. */
export function readBranchTrend({ year, income, profit }: IntranetReply): TrendRecord | undefined {
  if (!income || !profit) return undefined;
  return {
    year,
    incomeTrendsDate: income.trendsDate,
    trendsDate: profit.trendsDate,
    JtIncome: renameFigures(income),
    JtProfit: renameFigures(profit),
  };
}

/** Where nothing was gained, or nothing is known, the bar has no length. */
export function readTopFive({ data }: IntranetReply): TopFiveRecord | undefined {
  if (!data) return undefined;
  const read = ([name, list]: [string, string]) => {
    const { incomeArea = [], [list]: values = [] } = data[name] ?? {};
    return [name, { incomeArea, [list]: values.map((value: unknown) => (Number(value) > 0 ? value : 0)) }];
  };
  return { ...data, ...Object.fromEntries(Object.entries(rankings).map(read)) };
}
