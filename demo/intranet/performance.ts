/*
 * Serves the performance figures as JSON, with separate routes for the group and for its branches.
 * A handler finds its figures by channel code, by site or by both, and groupTrend or branchRecord
 * then renames the shared fields to the keys of that answer. Requests without figures end in
 * refuseIntranet.
 */
import { Hono } from "hono";
import { thisYear } from "../dates.ts";
import type { Memory } from "../memory.ts";
import { branchTrend, labels, topFives, trends } from "./content/figures.ts";
import { siteOf } from "./lists.ts";
import { refuseIntranet, type SignedEnv } from "./signing.ts";

type Trend = typeof branchTrend.income;

/** How income and profit of the group's companies stand, and which areas lead. */
export function performance(_memory: Memory) {
  const service = new Hono<SignedEnv>();
  // A function rather than a constant, so that the year is worked out for each request and not
  // once when the routes are set up.
  const year = () => Number(thisYear());
  service.post("/performanceRanking/getIncomeData.do", (c) => {
    // The lines below read found at once, so they rely on refuseIntranet not returning.
    const found = trends[c.var.sent.channelCode] ?? refuseIntranet("没有业绩数据");
    const data = {
      year: year(),
      incomeTrendsDate: labels.months,
      trendsDate: labels.quarters,
      JtIncome: groupTrend(found.income),
      JtProfit: groupTrend(found.profit),
    };
    return c.json({ success: "true", data });
  });
  service.post("/performanceRanking/substationgetIncomeData.do", (c) => {
    if (siteOf(c.var.sent) === "3") refuseIntranet("没有业绩数据");
    const [income, profit] = [branchRecord(branchTrend.income), branchRecord(branchTrend.profit)];
    return c.json({ success: "true", year: year(), income, profit });
  });
  for (const operation of ["getScaleData", "substationgetScaleData"]) {
    service.post(`/performanceRanking/${operation}.do`, (c) => {
      // Two lookups, site first and channel second; the optional chaining lets an unknown site end
      // in the same refusal as an unknown channel.
      const found = topFives[siteOf(c.var.sent)]?.[c.var.sent.channelCode] ?? refuseIntranet("没有业绩数据");
      const incomeArea = found.areas;
      const data = {
        year: year(),
        month: siteOf(c.var.sent) === "3" ? 6 : 2,
        incomecom: { incomeArea, incomeMonthComplate: found.income },
        incomecon: { incomeArea, incomeMonthcontrast: found.growth },
        incomebud: { incomeArea, incomeBudgetComplate: found.budget },
        profitcom: { incomeArea, profitMonthComplate: found.profit },
        profitbud: { incomeArea, profitBudgetComplate: found.profitBudget },
      };
      return c.json({ success: "true", data });
    });
  }
  return service;
}

/**
 * Being a const below its use, this is ready only once the module has loaded, which is early
 * enough for handlers that run on requests.
 */
const groupTrend = ({ max, interval, sums, growth, budget }: Trend) => ({
  max,
  interval,
  yearComplate: sums,
  yearGrowth: growth,
  monthBudgetComplate: budget,
});

/** The branches' system has names of its own for the same figures. */
const branchRecord = ({ max, interval, sums, growth, budget }: Trend) => ({
  max,
  interval,
  BNLJ: sums,
  trend: growth,
  Bcr: budget,
  trendsDate: labels.months.slice(0, sums.length),
});
