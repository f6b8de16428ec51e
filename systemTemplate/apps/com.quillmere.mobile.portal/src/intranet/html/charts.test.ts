/*
 * Draws charts one after another into a single `#main` and compares all the text in the SVG with
 * the words expected. The import puts the functions on `window`, where the test calls them by name
 * with JSON text. As the sheet is shared, a label left over from the chart before would fail the
 * comparison.
 */
import { expect, onTestFinished, test, vi } from "vitest";
import "./androidCharts.web.ts";

const trend = {
  incomeTrendsDate: ["1月", "2月"],
  trendsDate: ["一季度"],
  JtIncome: {
    ...{ max: 1200, interval: 400 },
    ...{ yearComplate: [310, 1598], yearGrowth: [-12.4, 10.8], monthBudgetComplate: [9, 118] },
  },
  JtProfit: { max: 20, interval: 10, yearComplate: [7], yearGrowth: [4], monthBudgetComplate: [24] },
};
/**
 * The names try each way of `shorten`: the first loses its space and is then spread out, 内蒙古自治区 is
 * cut to 内蒙古, and O'Neil to O'N.
 */
const areas = { incomeArea: ["北 京", "浙江", "山东", "内蒙古自治区", "O'Neil"] };
/**
 * The last value sets the end of the axis. All zeros fall back to 100, and 23456789 gives steps of
 * 5000000, written as 500万.
 */
const topFive = {
  incomecom: { ...areas, incomeMonthComplate: [653, 741, 985, 1117, 1284] },
  incomecon: { ...areas, incomeMonthcontrast: [5.2, 6.1, 7.7, 8.4, 12.6] },
  profitcom: { ...areas, profitMonthComplate: [0, 0, 0, 0, 0] },
  profitbud: { ...areas, profitBudgetComplate: [1, 2, 3, 4, 23456789] },
};
/**
 * The second topic has no percentage and must still appear in the legend.
 */
const topics = {
  dayInfo: { data: [{ guestBookTopic: "薪酬", distributionPercent: 30 }, { guestBookTopic: "食堂" }] },
};

const percents = "0% 10% 20% 30% 40% 50% 60% 70% 80% 90% 100%";
const places = "北    京 5 浙    江 4 山    东 3 内蒙古 2 O'N 1";

test("each chart replaces the one before, and its axes suit what they show", async () => {
  const sheet = document.createElement("div");
  sheet.id = "main";
  // The sheet takes its height from the body: 350 less 20 leaves 330 for a trend.
  document.body.style.height = "350px";
  document.body.append(sheet);
  onTestFinished(() => {
    sheet.remove();
    document.body.style.height = "";
  });
  const show = (name: string, record: unknown) => (window as any)[name](JSON.stringify(record));
  const says = () => [...sheet.querySelectorAll("text")].map(({ textContent }) => textContent).join(" ");
  const rates = "累计完成(亿元) 累计同比增速(%)";
  for (const [name, record, words] of [
    ["showGroupIncome", trend, `0 400 800 1200 ${percents} 1月 2月 ${rates} 预算完成率(%)`],
    ["showClyhProfit", trend, `0 10 20 ${percents} 一季度 ${rates}`],
    ["showClHjdIncomeScale", topFive, `${places} 0 300 600 900 1200`],
    ["showJdsybIncomeGrow", topFive, `${places} 0 3 6 9 12`],
    ["showClHjdProfitScale", topFive, `${places} 0 20 40 60 80 100`],
    ["showClHjdProfitBudget", topFive, `${places} 0 500万 1000万 1500万 2000万`],
    ["showTopicDistributionDay", topics, "薪酬 食堂"],
  ] as const) {
    show(name, record);
    await vi.waitFor(() => expect(says()).toBe(words), 1500);
  }
  // A record without its part throws before the sheet is touched, so the ring drawn last still
  // stands.
  expect(() => show("showGroupIncome", {})).toThrow();
  expect(says()).toBe("薪酬 食堂");
});
