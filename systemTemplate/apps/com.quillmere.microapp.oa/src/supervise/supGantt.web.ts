import * as echarts from "echarts";
import { followFinger } from "./dragging.web.ts";

/** A task as the service sends it; the chart hands it on untouched. */
export interface Task {
  creDeptName?: string;
  planBeginDate?: string;
  planEndDate?: string;
  taskBeginDate?: string;
  taskBeginEnd?: string;
}

/** What a bar says, its colour, and the edge that keeps its white words readable. */
const statuses = {
  waiting: { words: "未开始", fill: "transparent", edge: "#ffffff" },
  late: { words: "逾期", fill: "rgba(254,10,3,0.6)", edge: "#a80500" },
  underway: { words: "在办", fill: "rgba(51,204,51,0.6)", edge: "#1c701c" },
  doneLate: { words: "逾期完成", fill: "rgba(255,96,0,0.6)", edge: "#a33e00" },
  done: { words: "已完成", fill: "rgba(134,133,134,0.6)", edge: "#4d4d4d" },
} as const;

/** Midnight of a day in local time; a day that is missing or can't be read counts as now. */
function readDay(day: string | undefined, now: number): number {
  const [year, month, date] = (day ?? "").slice(0, 10).split("-").map(Number);
  return new Date(year!, month! - 1, date).getTime() || now;
}

/** From the first moment of the day on which it should be done, an unfinished task is late. */
function statusOf(task: Task, now: number): keyof typeof statuses {
  const planEnd = readDay(task.planEndDate, now);
  if (!task.taskBeginDate) return "waiting";
  if (!task.taskBeginEnd) return now > planEnd ? "late" : "underway";
  return readDay(task.taskBeginEnd, now) > planEnd ? "doneLate" : "done";
}

export function readRow(task: Task, index: number, now: number) {
  return {
    title: task.creDeptName || String(index),
    plan: [readDay(task.planBeginDate, now), readDay(task.planEndDate, now)] as const,
    actual: [readDay(task.taskBeginDate, now), readDay(task.taskBeginEnd, now)] as const,
    ...statuses[statusOf(task, now)],
  };
}

type Row = ReturnType<typeof readRow>;

const BAR = 20;
/** What a finger hits of a bar. */
const TARGET = 40;
/** The chart grows with its tasks. */
const LEAST_ROW = 46;
const LEAST_HEIGHT = 320;
const GRID = { left: 119, right: 27, top: 36, bottom: 10 };
const INK = "#333333";
const DAY = 24 * 3600 * 1000;

/** A chart that is higher than the phone opens at its end, so its dates stand there, too. */
function placeRows(count: number) {
  const isHigh = GRID.top + GRID.bottom + count * LEAST_ROW > LEAST_HEIGHT;
  const grid = { ...GRID, bottom: isHigh ? GRID.top : GRID.bottom };
  const height = isHigh ? grid.top + grid.bottom + count * LEAST_ROW : LEAST_HEIGHT;
  return { isHigh, grid, height, rowHeight: (height - grid.top - grid.bottom) / Math.max(1, count) };
}

/** The first days of months, or of weeks when there are only a few. */
function chooseTicks(begin: number, end: number): { ticks: number[]; format: string } {
  const first = new Date(begin);
  const at = (months: number, days: number) =>
    new Date(first.getFullYear(), first.getMonth() + months, first.getDate() + days).getTime();
  const isLong = end - begin > 60 * DAY;
  if (isLong) first.setDate(1);
  const count = Math.ceil((end - begin) / (isLong ? 28 : 7) / DAY) + 1;
  // Of many months only some find room for their names.
  const step = isLong ? Math.ceil(count / 10) : 1;
  const ticks = Array.from({ length: count }, (_, index) =>
    isLong ? at(index * step, 0) : at(0, 7 * index),
  );
  return {
    ticks: ticks.filter((tick) => tick >= begin && tick <= end),
    format: isLong ? "{yyyy}-{MM}" : "{yyyy}-{MM}-{dd}",
  };
}

/** Rows by their place, since several may have one title; the first one is the lowest. */
export function ganttOptions(tasks: Task[], today: string, now: number): echarts.EChartsOption {
  const rows = tasks.map((task, index) => readRow(task, index, now));
  const todayStart = readDay(today, now);
  const moments = [todayStart, ...rows.flatMap(({ plan, actual }) => [...plan, ...actual])];
  const [min, max] = [Math.min(...moments) - 2 * DAY, Math.max(...moments) + 2 * DAY];
  const { ticks: customValues, format } = chooseTicks(min, max);
  const { isHigh, grid, rowHeight } = placeRows(rows.length);
  const dates = (position: "top" | "bottom"): echarts.XAXisComponentOption => ({
    type: "time",
    position,
    min,
    max,
    axisLine: { show: false },
    axisTick: { show: false, customValues },
    axisLabel: { color: "#666666", align: "left", customValues, formatter: format },
    splitLine: { show: position === "top", lineStyle: { color: "#e6e6e6" } },
  });
  return {
    textStyle: { fontFamily: "Noto Sans SC" },
    animation: false,
    grid,
    xAxis: isHigh ? [dates("top"), dates("bottom")] : dates("top"),
    yAxis: {
      type: "category",
      data: rows.map(({ title }) => title),
      axisLine: { show: false },
      axisTick: { show: false },
      axisLabel: { color: INK, align: "left", margin: 92, width: 84, overflow: "break", interval: 0 },
    },
    series: [
      drawBars(rows, "plan"),
      drawBars(rows, "actual"),
      drawToday(today, todayStart, rows.length % 2 > 0 ? rowHeight / 2 : 0),
    ],
  };
}

function drawBars(rows: Row[], kind: "plan" | "actual"): echarts.CustomSeriesOption {
  return {
    type: "custom",
    encode: { x: [0, 1], y: 2 },
    data: rows.map((row, index) => [...row[kind], index]),
    renderItem(_params, api) {
      const row = rows[Number(api.value(2))]!;
      const [left, middle] = api.coord([api.value(0), api.value(2)]) as [number, number];
      const [right] = api.coord([api.value(1), api.value(2)]) as [number, number];
      const width = Math.max(0, right - left);
      const shape = { x: left, y: middle - BAR / 2, width, height: BAR, r: BAR / 2 };
      const target = {
        type: "rect" as const,
        shape: { x: left, y: middle - TARGET / 2, width, height: TARGET },
        style: { fill: "transparent" },
      };
      const bar = {
        type: "rect" as const,
        shape,
        ...(kind === "plan" ? outline(row, width) : filling(row, width)),
      };
      return { type: "group", children: [target, bar] };
    },
  };
}

const isWaiting = ({ words }: Row) => words === statuses.waiting.words;

/** A task that hasn't begun has no other bar that could say so. */
const outline = (row: Row, width: number) => ({
  style: {
    fill: "transparent",
    lineWidth: 3,
    stroke: new echarts.graphic.LinearGradient(0, 0, 1, 0, [
      { offset: 0, color: "#2d3d69" },
      { offset: 1, color: "#2b3c67" },
    ]),
  },
  ...(isWaiting(row) ? says(row, INK, width) : {}),
});

const filling = (row: Row, width: number) => ({
  style: { fill: row.fill },
  ...(isWaiting(row) ? {} : says(row, "#ffffff", width)),
});

/** Beside a bar that is too short for its words, these stand on white. */
function says({ words, edge }: Row, fill: string, width: number) {
  const fontSize = 12;
  const hasRoom = width > (words.length + 1) * fontSize;
  const colors = hasRoom ? { fill, stroke: edge } : { fill: INK, stroke: "#ffffff" };
  return {
    textContent: {
      type: "text" as const,
      style: { text: words, ...colors, lineWidth: 2, fontSize, fontFamily: "Noto Sans SC" },
    },
    textConfig: { position: hasRoom ? ("inside" as const) : ("right" as const) },
  };
}

/** In the middle of an odd number of rows there is a bar: an offset puts the date between two. */
function drawToday(today: string, xAxis: number, offset: number): echarts.LineSeriesOption {
  return {
    type: "line",
    data: [],
    markLine: {
      silent: true,
      symbol: "none",
      lineStyle: { color: INK, type: "solid", width: 1 },
      label: {
        position: "middle",
        rotate: 0,
        offset: [0, offset],
        formatter: today,
        color: "#000000",
        backgroundColor: "#ffffff",
        padding: 2,
      },
      data: [{ xAxis }],
    },
  };
}

followFinger();

Object.assign(window, {
  renderGantt(text: string) {
    const { ganttData, curTime }: { ganttData?: Task[]; curTime?: string } = JSON.parse(text);
    const tasks = ganttData ?? [];
    const sheet = document.getElementById("chart")!;
    echarts.getInstanceByDom(sheet)?.dispose();
    sheet.style.cssText = `width:900px;height:${placeRows(tasks.length).height}px`;
    const chart = echarts.init(sheet, null, { renderer: "svg" });
    chart.setOption(ganttOptions(tasks, (curTime ?? "").slice(0, 10), Date.now()));
    // The first tasks stand at the end of a chart that is higher than the phone.
    scrollTo(0, sheet.offsetHeight);
    chart.on("click", ({ dataIndex }) => {
      window.Orv.execute(`openGanttTask(${JSON.stringify(tasks[dataIndex])})`);
    });
  },
});
