/*
 * Walks through the tabs of the ranking channel, for the group and for a branch, and checks the
 * words around the charts. What the charts themselves were told to draw is read from the phone's
 * log.
 */
import { expect, test } from "vitest";
import { createServices } from "#demo/index";
import type { Person } from "#tests/phone";
import { startSignedIn } from "#tests/signedIn";

/** What the chart pages were told to draw, so far. */
const drawn = ({ phone }: Person) => phone.log.lines.flatMap(({ text }) => /\bshow\w+/.exec(text)?.[0] ?? []);

const tabs = ["集团公司", "澄岭(含寄递)", "寄递事业部", "汀禾银行", "澄远保险", "澄远证券", "省分公司"];
/**
 * Names come in the order of `tabs`, not in that of the screen, so this tells which tabs are there
 * but not how they are arranged.
 */
const readTabs = (person: Person) => tabs.filter((name) => person.find(name).length > 0);

test("the group's income and profit stand there with their charts, and so does who leads", async () => {
  const person = await startSignedIn({ as: "uam01" });
  const year = new Date().getFullYear();
  await person.taps("业绩排行");
  await person.sees(`${year}年集团总收入规模  增幅趋势`);
  await person.sees("1988亿元");
  expect(readTabs(person)).toEqual(tabs.slice(0, 6));
  await person.taps("利润趋势");
  await person.sees(`${year}年集团总利润规模  增幅趋势`);
  await person.sees("截至二季度\n同比增长6.3%，预算完成51%");

  await person.taps("澄岭(含寄递)");
  await person.sees(`${year}年6月澄岭公司(含寄递)\n营业总收入规模排行榜`);
  await person.taps("增幅排行");
  await person.sees("12.6%");
  await person.taps("利润总额");
  await person.sees(`${year}年6月澄岭公司(含寄递)\n营业总利润规模排行榜`);
  await person.taps("营业总收入");
  // Income comes back with the growth ranking that was chosen before the turn to profit.
  await person.sees(`${year}年6月澄岭公司(含寄递)\n营业总收入增幅排行榜`);
  await person.taps("汀禾银行");
  await person.sees("截至6月\n同比增长8.4%");
  const group = ["showGroupIncome", "showGroupProfit"];
  const leaders = ["showClHjdIncomeScale", "showClHjdIncomeGrow", "showClHjdProfitScale"];
  // The list is exact: going back to income has drawn nothing anew, so each chart appears once, in
  // the order of the taps.
  expect(drawn(person)).toEqual([...group, ...leaders, "showClyhIncome"]);
  expect(person.services.memory.refusals).toEqual([]);

  await person.taps("首页");
  await person.taps("切换到分站");
  await person.taps("业绩排行");
  await person.sees(`${year}年省分公司总收入规模  增幅趋势`);
  await person.sees("截至2月\n同比增长9.1%，预算完成21%");
  expect(readTabs(person)).toEqual(["澄岭(含寄递)", "寄递事业部", "省分公司"]);
});

test("what can't be had leaves the other tabs alone, and is asked for again", async () => {
  const services = createServices();
  // Six tabs ask once each per load. Four of them fail in two loads, which makes 8, and the two
  // others break only in the first, which makes 2. So the first load shows nothing, and the retry
  // brings just two tabs.
  services.misbehave({ how: "error", operation: "getIncomeData", times: 8 });
  services.misbehave({ how: "brokenJson", operation: "getScaleData", times: 2 });
  const person = await startSignedIn({ as: "uam01", services });
  await person.taps("业绩排行");
  await person.taps("获取数据失败，点击重试");
  await person.sees("江苏居首位");
  expect(readTabs(person)).toEqual(tabs.slice(1, 3));
  // Coming back asks only for the four tabs that are still missing, and by now they are answered.
  await person.taps("首页");
  await person.taps("业绩排行");
  await person.sees("1988亿元");
  expect(readTabs(person)).toEqual(tabs.slice(0, 6));
});
