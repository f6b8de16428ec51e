import type { IntranetReply } from "../service/requests.ts";

/** One that isn't known yet is missing. */
type Figure = number | undefined;

/** What a company has achieved since the year began, period by period. */
export interface Trend {
  /** The top of the amounts' axis, and its step. Without them the axis finds its own. */
  max: Figure;
  interval: Figure;
  yearComplate: Figure[];
  yearGrowth: Figure[];
  monthBudgetComplate: Figure[];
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

/** The service may write a figure as a text, and one that it doesn't have yet as an empty one. */
function readFigure(value: unknown): Figure {
  const figure = value === null || value === "" ? Number.NaN : Number(value);
  return Number.isNaN(figure) ? undefined : figure;
}
const readFigures = (list: unknown): Figure[] => (Array.isArray(list) ? list.map(readFigure) : []);
const readNames = (list: unknown): string[] =>
  Array.isArray(list) ? list.map((name) => String(name ?? "")) : [];

type Fields = Record<string, unknown>;

const readSums = (sums: Fields | undefined): Trend => ({
  max: readFigure(sums?.max) || undefined,
  interval: readFigure(sums?.interval) || undefined,
  yearComplate: readFigures(sums?.yearComplate),
  yearGrowth: readFigures(sums?.yearGrowth),
  monthBudgetComplate: readFigures(sums?.monthBudgetComplate),
});

/** Income shows without profit, and profit without income; nothing when there is neither. */
export function readTrend({ data }: Pick<IntranetReply, "data">): TrendRecord | undefined {
  if (!data?.JtIncome && !data?.JtProfit) return undefined;
  return {
    year: data.year,
    incomeTrendsDate: readNames(data.incomeTrendsDate),
    trendsDate: readNames(data.trendsDate),
    JtIncome: readSums(data.JtIncome),
    JtProfit: readSums(data.JtProfit),
  };
}

const renameSums = (sums: Fields | undefined) =>
  sums && { ...sums, yearComplate: sums.BNLJ, yearGrowth: sums.trend, monthBudgetComplate: sums.Bcr };

/** A branch has the same figures by other names. */
export const readBranchTrend = ({ year, income, profit }: IntranetReply) =>
  readTrend({
    data: {
      year,
      incomeTrendsDate: income?.trendsDate,
      trendsDate: profit?.trendsDate,
      JtIncome: renameSums(income),
      JtProfit: renameSums(profit),
    },
  });

/** Where nothing was gained, or nothing is known, the bar has no length. */
export function readTopFive({ data }: IntranetReply): TopFiveRecord | undefined {
  if (!Object.keys(rankings).some((name) => data?.[name])) return undefined;
  const read = ([name, list]: [string, string]) => {
    const incomeArea = readNames(data[name]?.incomeArea);
    const figures = readFigures(data[name]?.[list]);
    return [name, { incomeArea, [list]: incomeArea.map((_, place) => Math.max(figures[place] ?? 0, 0)) }];
  };
  return { ...data, ...Object.fromEntries(Object.entries(rankings).map(read)) };
}
