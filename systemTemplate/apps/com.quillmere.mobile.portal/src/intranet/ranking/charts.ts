import { type RankingName, rankings, type TopFiveRecord, type Trend, type TrendRecord } from "./figures.ts";

/** A chart that a button shows. */
export interface Chart {
  button: string;
  title: string;
  /** The function of the chart page that draws it, and from what. */
  draw: string;
  record: TrendRecord | TopFiveRecord;
  /** The figure that matters, and what it says. */
  figure?: string;
  note: string;
}

/** Charts that take turns in one place. Where there are several groups, each has a button, too. */
export interface ChartGroup {
  button: string;
  charts: Chart[];
}

function describeGrowth(growth: number): string {
  if (growth === 0) return "同比持平";
  return `同比${growth > 0 ? "增长" : "下降"}${Math.abs(growth)}%`;
}

/** How things stand at the end of the last period that is known. Rates that leave their axis can be read here. */
function describeTrend(trend: Trend, periods: string[], hasBudget: boolean) {
  const last = trend.yearComplate.findLastIndex((sum) => sum !== undefined);
  if (last < 0) return { note: "暂无数据" };
  const growth = trend.yearGrowth[last];
  const budget = hasBudget ? trend.monthBudgetComplate[last] : undefined;
  const rates = [
    growth !== undefined && describeGrowth(growth),
    budget !== undefined && `预算完成${budget}%`,
  ];
  const notes = [periods[last] && `截至${periods[last]}`, rates.filter(Boolean).join("，")];
  return { figure: `${trend.yearComplate[last]}亿元`, note: notes.filter(Boolean).join("\n") };
}

export interface Company {
  /** As titles write it. */
  name: string;
  /** How the functions of the chart page begin that draw its charts. */
  family: string;
  hasBudget?: boolean;
}

/** Income and profit through the year. */
export function makeTrends({ name, family, hasBudget = true }: Company, record: TrendRecord): ChartGroup[] {
  const make = (what: string, trend: Trend, periods: string[], draw: string): Chart => ({
    button: `${what}趋势`,
    title: `${record.year}年${name}总${what}规模  增幅趋势`,
    draw: family + draw,
    record,
    ...describeTrend(trend, periods, hasBudget),
  });
  const charts = [
    make("收入", record.JtIncome, record.incomeTrendsDate, "Income"),
    make("利润", record.JtProfit, record.trendsDate, "Profit"),
  ];
  return [{ button: "", charts }];
}

function describeLeader(record: TopFiveRecord, ranking: RankingName, sign: string) {
  const { incomeArea, [rankings[ranking]]: values } = record[ranking];
  const value = values!.at(-1);
  return value
    ? { figure: `${value}${sign}`, note: `${incomeArea.at(-1)}居首位` }
    : { note: "暂无大于0的数据" };
}

/** Which areas lead, by income and by profit. */
export function makeRankings({ name, family }: Company, record: TopFiveRecord): ChartGroup[] {
  const make = (button: string, title: string, draw: string, ranking: RankingName, sign = ""): Chart => ({
    button,
    title: `${record.year}年${record.month}月${name}\n${title}`,
    draw: family + draw,
    record,
    ...describeLeader(record, ranking, sign),
  });
  return [
    {
      button: "营业总收入",
      charts: [
        make("规模排行", "营业总收入规模排行榜", "IncomeScale", "incomecom"),
        make("增幅排行", "营业总收入增幅排行榜", "IncomeGrow", "incomecon", "%"),
        make("预算完成情况排行", "营业总收入预算完成率排行榜", "IncomeBudget", "incomebud", "%"),
      ],
    },
    {
      button: "利润总额",
      charts: [
        make("规模排行", "营业总利润规模排行榜", "ProfitScale", "profitcom"),
        make("预算完成情况排行", "营业总利润预算完成排行榜", "ProfitBudget", "profitbud", "%"),
      ],
    },
  ];
}
