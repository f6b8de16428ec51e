import type { EChartsOption, LineSeriesOption } from "echarts";
import { color } from "#library/looks/look";
import type { Trend, TrendRecord } from "../ranking/figures.ts";
import type { ChartSizes } from "./sizes.web.ts";

const AMOUNT = "累计完成(亿元)";

/** Amounts as bars on the left axis, rates as lines on the right one. Both axes stay as they are, whatever the values. */
export const drawTrend =
  (part: "JtIncome" | "JtProfit", { isBank = false } = {}) =>
  (record: TrendRecord, sizes: ChartSizes) => {
    const { max, interval, yearComplate, yearGrowth, monthBudgetComplate } = record[part];
    const { margins, legend, category, value, bar } = sizes.trend;
    const { fontSize, ...symbol } = isBank ? sizes.bankLegend : legend;
    const axis = { type: "value", min: 0, axisLine: { show: false }, axisTick: { show: false } } as const;
    const label = { color: color.quiet, fontSize: value, hideOverlap: true };
    const growth = drawRate("累计同比增速(%)", yearGrowth, "#D5324C", ["#FF6166", 0.5]);
    const options: EChartsOption = {
      // A series that a finger has hidden would be missing from the next chart, too.
      legend: {
        ...symbol,
        top: 0,
        padding: 0,
        textStyle: { color: color.ink, fontSize },
        selectedMode: false,
      },
      grid: { left: 0, right: 0, top: fontSize * 4, bottom: 0, outerBoundsMode: "same" },
      xAxis: {
        type: "category",
        data: part === "JtIncome" ? record.incomeTrendsDate : record.trendsDate,
        axisLine: { show: false },
        axisTick: { show: false },
        axisLabel: { color: color.quiet, fontSize: category },
      },
      yAxis: [
        {
          ...axis,
          max,
          interval,
          axisLabel: { ...label, formatter: String },
          splitLine: { lineStyle: { color: color.line } },
        },
        {
          ...axis,
          max: 100,
          interval: 10,
          axisLabel: { ...label, formatter: "{value}%" },
          splitLine: { show: false },
        },
      ],
      series: [
        { name: AMOUNT, type: "bar", data: yearComplate, barMaxWidth: bar, itemStyle: { color: sea } },
        growth,
        ...(isBank ? [] : [drawRate("预算完成率(%)", monthBudgetComplate, "#F8C119", ["#FCD16B", 0.3])]),
      ],
    };
    return { margins, options };
  };

/** A colour that changes from the top of what it fills to its foot. */
export const fade = (...colorStops: [offset: number, color: string][]) => ({
  type: "linear" as const,
  ...{ x: 0, y: 0, x2: 0, y2: 1 },
  colorStops: colorStops.map(([offset, color]) => ({ offset, color })),
});

const sea = fade([0, "#00CEF6"], [1, "#019AE6"]);

function drawRate(
  name: string,
  data: Trend["yearGrowth"],
  stroke: string,
  [shade, end]: [color: string, end: number],
): LineSeriesOption {
  return {
    name,
    type: "line",
    yAxisIndex: 1,
    data,
    symbol: "circle",
    symbolSize: 8,
    showAllSymbol: true,
    lineStyle: { color: stroke, width: 2 },
    itemStyle: { color: stroke, borderColor: "#FFFFFF", borderWidth: 1 },
    // The bars stay readable through it.
    areaStyle: { color: fade([0, shade], [end, `${shade}00`]), opacity: 0.25 },
  };
}
