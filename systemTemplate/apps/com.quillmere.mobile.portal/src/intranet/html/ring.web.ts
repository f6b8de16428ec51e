/*
 * Turns the topics of a day or a week into the options of a ring chart with a legend beside it.
 * The outer call fixes the span; the inner one takes record and sizes, and returns the margins
 * with the options, since the caller sizes the sheet.
 */
import type { EChartsOption } from "echarts";
import { color } from "#library/looks/look";
import type { ChartSizes } from "./sizes.web.ts";

interface Topic {
  guestBookTopic: string;
  /**
   * Without it the topic counts as 100: next to one of 30, it fills about 77% of the ring.
   */
  distributionPercent?: number;
}

type Span = "dayInfo" | "weekInfo";

/** How the messages of a day or a week are shared among the guest book's topics. */
export const drawRing = (span: Span) => (record: Record<Span, { data: Topic[] }>, sizes: ChartSizes) => {
  const { margins, radius, middle, legend, tip } = sizes.ring;
  // The font size belongs in the legend's `textStyle`; the rest is spread into the legend itself.
  const { fontSize, ...places } = legend;
  const options: EChartsOption = {
    legend: { ...places, orient: "vertical", top: "middle", textStyle: { color: color.quiet, fontSize } },
    tooltip: { formatter: "{a}<br>{b}: {c} ({d}%)", textStyle: { fontSize: tip }, confine: true },
    series: {
      type: "pie",
      name: "",
      radius,
      center: ["30%", "50%"],
      data: record[span].data.map(({ guestBookTopic, distributionPercent }) => ({
        name: guestBookTopic,
        value: distributionPercent || 100,
      })),
      label: { show: false, position: "center" },
      labelLine: { show: false },
      emphasis: { label: { show: true, fontSize: middle, fontWeight: "bold" } },
    },
  };
  return { margins, options };
};
