/*
 * Follows replies from the readers to the words above the charts, without drawing any. The replies
 * mix texts, numbers, empty texts and nulls, and some leave out whole fields.
 */
import { expect, test } from "vitest";
import { makeRankings, makeTrends } from "./charts.ts";
import { readBranchTrend, readTopFive, readTrend } from "./figures.ts";

const company = { name: "集团", family: "showGroup" };
const success = "true";

/** What stands above the charts of income and profit. */
const head = (record: ReturnType<typeof readTrend>) =>
  makeTrends(company, record!)[0]!.charts.map(({ figure = "", note }) => `${figure} ${note}`);

test("texts are figures, and what isn't known yet is no figure", () => {
  // The last known sum is the second, "598". Its growth "0" is a figure and gives 同比持平, while the
  // budget is null and drops out of the note.
  const JtIncome = {
    ...{ max: "3000", interval: "300", yearComplate: ["310", "598", "", null] },
    ...{ yearGrowth: ["12.4", "0", "", null], monthBudgetComplate: null },
  };
  // `JtProfit` is left out, so its chart has no figure and says 暂无数据.
  const data = { year: "2024", incomeTrendsDate: ["1月", "2月", "3月", "4月"], JtIncome };
  const record = readTrend({ data })!;
  expect(record.JtIncome).toMatchObject({ max: 3000, interval: 300 });
  expect(head(record)).toEqual(["598亿元 截至2月\n同比持平", " 暂无数据"]);
  expect(readTrend({ data: { year: "2024" } })).toBeUndefined();

  // Zero and negative figures are known ones: a budget of 0 still shows as 0%, and a growth of
  // -130 reads as a fall of 130%.
  const profit = { max: 20, interval: 2, BNLJ: [-1.5], trend: [-130], Bcr: [0], trendsDate: ["一季度"] };
  const branch = readBranchTrend({ success, year: 2024, profit });
  expect(head(branch)).toEqual([" 暂无数据", "-1.5亿元 截至一季度\n同比下降130%，预算完成0%"]);
});

test("nobody leads where nothing was gained, and every area keeps its track", () => {
  const incomeArea = ["广东", "江苏"];
  const profitcom = { incomeArea, profitMonthComplate: [-7, -3] };
  const incomecom = { incomeArea, incomeMonthComplate: ["", "9.5"] };
  const record = readTopFive({ success, data: { profitcom, incomecom, incomebud: { incomeArea } } })!;
  // Without a list of figures each of the two areas still gets a 0, so names and bars stay paired.
  expect(record.incomebud).toEqual({ incomeArea, incomeBudgetComplate: [0, 0] });
  const notes = makeRankings(company, record).map(({ charts }) => charts[0]!.note);
  // The last place in the list leads. Income ends in 9.5 for 江苏; the profits -7 and -3 both become
  // 0, so there is no leader.
  expect(notes).toEqual(["江苏居首位", "暂无大于0的数据"]);
  expect(record.incomecom.incomeMonthComplate).toEqual([0, 9.5]);
  expect(readTopFive({ success, data: {} })).toBeUndefined();
});
