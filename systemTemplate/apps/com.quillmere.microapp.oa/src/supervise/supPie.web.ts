/*
 * Draws the ring chart of the items by status and reports which slice was tapped. renderPie is put
 * on the window so that the page holding the web view can call it with the counts as JSON;
 * pieOptions turns them into chart options, and a click sends the status code back through Orv.
 */
import * as echarts from "echarts";
import { statuses } from "./statuses.ts";

/** The number of items of each status, and of all. */
type Counts = Record<string, number | string | undefined>;

/** Where the labels end on both sides. */
const EDGE = 12;

/**
 * These have to equal the labels in statuses.ts to the letter, line break included, since the
 * chart finds the slices by name. The order is the legend's own.
 */
const legend = ["在办", "临期", "延期", "本年度\n已办"];

export function pieOptions(counts: Counts): echarts.EChartsOption {
  // A count may come as text: "7" becomes 7, while a missing or unreadable one becomes 0.
  const slices = statuses.map(({ code, label, count, color }) => ({
    code,
    name: label,
    value: Number(counts[count]) || 0,
    itemStyle: { color },
  }));
  // Without any item the ring stays grey: a chart of zeros would show quarters.
  const isEmpty = slices.every(({ value }) => value === 0);
  // The number in the middle is the total as it was sent, not the sum of the slices.
  return {
    textStyle: { fontFamily: "Noto Sans SC" },
    // A slice that still grows would be tapped in place of another one.
    animation: false,
    title: {
      text: String(counts.totalCount ?? ""),
      left: "center",
      top: "33%",
      textStyle: { color: "#666", fontSize: 30, fontWeight: "bold" },
    },
    legend: {
      data: isEmpty ? [] : legend,
      left: "center",
      bottom: "12%",
      icon: "roundRect",
      itemWidth: 12,
      itemHeight: 12,
      itemGap: 24,
      textStyle: { color: "#666", fontSize: 12, lineHeight: 16 },
      selectedMode: false,
    },
    series: {
      type: "pie",
      radius: ["25%", "50%"],
      center: ["50%", "40%"],
      selectedMode: "single",
      percentPrecision: 0,
      data: isEmpty ? [] : slices,
      itemStyle: { borderColor: "#fff", borderWidth: 2 },
      emphasis: { itemStyle: { shadowBlur: 10, shadowColor: "rgba(0, 0, 0, 0.5)" } },
      labelLine: { length: 6, length2: 2 },
      label: {
        alignTo: "edge",
        edgeDistance: EDGE,
        formatter: ({ name, value, percent }) => `{count|${name}:${value}项}\n{share|${percent}%}`,
        rich: {
          count: { color: "#999999", fontSize: 13, lineHeight: 20 },
          share: { color: "#000000", fontSize: 15, lineHeight: 20 },
        },
      },
    },
  };
}

Object.assign(window, {
  renderPie(text: string) {
    const sheet = document.getElementById("chart")!;
    const chart = echarts.getInstanceByDom(sheet) ?? echarts.init(sheet, null, { renderer: "svg" });
    // The true replaces the earlier options instead of merging, so no old slices remain after new
    // counts.
    chart.setOption(pieOptions(JSON.parse(text)), true);
    // The chart is kept between calls; without this each new drawing would add a handler, and one
    // tap would report several times.
    chart.off("click");
    chart.on("click", ({ data }) => {
      const { code } = data as { code: string };
      window.Orv.execute(`openStatusQuery(${JSON.stringify(code)})`);
    });
  },
});
