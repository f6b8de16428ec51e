import type { EChartsOption } from "echarts";
import { color } from "#library/looks/look";
import { type RankingName, rankings, type TopFiveRecord } from "../ranking/figures.ts";
import type { ChartSizes } from "./sizes.web.ts";
import { fade } from "./trend.web.ts";

/** Fits a name into three characters; one of two is spread across them. */
export function shorten(name: string): string {
  const bare = name.replace(/\s/g, "");
  return bare.length === 2 ? `${bare[0]}    ${bare[1]}` : bare.slice(0, 3);
}

/** Up to five round steps on an axis, and where it has ticks: 300, 600 and so on, with a tick at each 100. */
export function chooseSteps(end: number) {
  const power = 10 ** Math.floor(Math.log10(end / 5));
  const digit = [1, 2, 3, 5].find((one) => one * power * 5 >= end);
  const [tick, step] = digit ? [power, digit * power] : [10 * power, 10 * power];
  const upTo = (by: number) =>
    Array.from({ length: Math.floor(end / by + 1e-9) + 1 }, (_, index) =>
      Number((index * by).toPrecision(12)),
    );
  return { ticks: upTo(tick), labels: upTo(step) };
}

/** Large sums are read in tens of thousands. */
const writeSum = (sum: number) => (sum >= 100_000 ? `${sum / 10_000}万` : String(sum));

/** Who leads: a bar for each area on a grey track; that of the first place, on top, fills the axis. */
export const drawTopFive = (ranking: RankingName) => (record: TopFiveRecord, sizes: ChartSizes) => {
  const { incomeArea: names, [rankings[ranking]]: values } = record[ranking];
  const { margins, left, badge, name, value, bar } = sizes.topFive;
  // Without any figure there are still an axis and its tracks.
  const max = values!.at(-1) || 100;
  const { ticks, labels } = chooseSteps(max);
  const options: EChartsOption = {
    grid: { left, right: name, top: 0, bottom: value * 2.5 },
    xAxis: {
      type: "value",
      min: 0,
      max,
      axisLine: { show: false },
      axisTick: { show: true, customValues: ticks, lineStyle: { color: color.border } },
      axisLabel: { color: color.quiet, fontSize: value, customValues: labels, formatter: writeSum },
      splitLine: { show: false },
    },
    yAxis: {
      type: "category",
      data: names.map(shorten),
      axisLine: { show: false },
      axisTick: { show: false },
      axisLabel: {
        formatter: (short, index) => `{badge|${names.length - index}}{name|${short}}`,
        rich: {
          badge: {
            ...{ color: "#FFFFFF", backgroundColor: "#BF0513", borderRadius: 4, align: "center" },
            ...{ fontSize: badge, width: badge, height: badge * 1.2 },
          },
          name: { color: color.faint, fontSize: name, width: name * 3, padding: [0, 0, 0, name / 2] },
        },
      },
    },
    series: {
      type: "bar",
      data: values,
      barWidth: bar,
      itemStyle: { color: fade([0, "#F22930"], [1, "#FF7372"]), borderRadius: 4 },
      showBackground: true,
      backgroundStyle: { color: "#E9E9E9", borderRadius: 4 },
    },
  };
  return { margins, options };
};
