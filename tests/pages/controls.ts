/*
 * Builds samples of selects, switches, sliders, progress displays, a signature field, a gesture
 * lock, an index bar and a year calendar. The row helper comes from the inputs page and sets small
 * widgets side by side.
 */
import { Orv } from "#framework";
import { row } from "./inputs.ts";

/**
 * A select's value refers to these values, not to a position or text: "2" means 小学的名字是什么. The
 * disabled select gets the first entry alone and no value.
 */
const kinds = [
  { text: "出生地是哪里", value: "1" },
  { text: "小学的名字是什么", value: "2" },
  { text: "最喜欢的颜色是什么", value: "3" },
];

/**
 * A function rather than a list, so that importing the module builds no widgets. Some flags are
 * given as true and some as "true", which keeps both spellings in view. The second slider stands
 * at 3 of 5, the first at 30 without a maximum of its own.
 */
export const controls = () => [
  new Orv.Select({ items: kinds, value: "2", width: "100%" }),
  new Orv.Select({ items: kinds.slice(0, 1), width: "100%", disabled: "true" }),
  row(
    new Orv.SwitchButton({ switchStatus: true, description: "开着" }),
    new Orv.SwitchButton({ description: "关着", marginLeft: 12 }),
    new Orv.SwitchButton({ switchStatus: "true", width: 60, height: 30, rounded: "false", marginLeft: 12 }),
    new Orv.SwitchButton({
      switchStatus: true,
      onBackgroundColor: "#2F8FE0",
      disabled: true,
      marginLeft: 12,
    }),
  ),
  new Orv.SeekBar({ width: "100%", progress: 30, isHint: true, description: "进度" }),
  new Orv.SeekBar({ width: "100%", progress: 3, maxValue: 5, onColor: "#DC2124", thumbColor: "#DC2124" }),
  row(
    new Orv.Progress({ width: 36, height: 36 }),
    new Orv.ProgressBar({ width: 240, progress: 60, marginLeft: 12 }),
  ),
  new Orv.Signature({ width: "100%", height: 120, borderColor: "#CCCCCC" }),
  row(
    new Orv.GesturePassword({
      width: 260,
      height: 260,
      bigPointBackgroundColor: "#FFFFFF",
      smallPointHighlightColor: "#1DA67A",
      lineBackgroundColor: "#1DA67A",
      pointBorderColor: "#D7D7D7",
      lineWidth: 2,
    }),
    new Orv.IndexBar({ height: 400, marginLeft: 40 }),
  ),
  new Orv.YearCalendar({ year: 2026, eventsDate: ["2026-01-01", "2026-05-01", "2026-10-01"] }),
];
