/*
 * Checks the figures behind the supervision charts, namely a task's status and planned span, the
 * width of a progress bar and the slices of the ring, and then how a chart's page follows a
 * finger.
 */
import { expect, test } from "vitest";
import { progressWidth } from "./queryRow.ts";
import { readRow } from "./supGantt.web.ts";
import { pieOptions } from "./supPie.web.ts";

/**
 * Months count from zero, so this is 5 March 2020, 14:20 local time. A task planned until that
 * same day is already overdue, since its end is read as midnight.
 */
const NOW = new Date(2020, 2, 5, 14, 20).getTime();

test.each([
  ["未开始", "2020-03-01", "", "2020-03-02"],
  ["在办", "2020-03-06", "2020-03-01", ""],
  ["逾期", "2020-03-05", "2020-03-01", ""],
  ["已完成", "2020-03-04", "2020-03-01", "2020-03-04"],
  ["逾期完成", "2020-03-03", "2020-03-01", "2020-03-04"],
  ["在办", undefined, "2020-03-01", undefined],
])(
  "a task is %s when planned until %s, begun %s and finished %s",
  (words, planEndDate, taskBeginDate, taskBeginEnd) => {
    const row = readRow({ planEndDate, taskBeginDate, taskBeginEnd }, 0, NOW);
    expect(row).toMatchObject({ title: "0", words });
    // The plan starts now and ends at local midnight of the planned day; without one, both ends
    // are now.
    expect(row.plan).toEqual([NOW, planEndDate ? new Date(`${planEndDate}T00:00`).getTime() : NOW]);
  },
);

// The full bar is 260 wide and none is narrower than 26: 9 of 20 gives 117, 1 of 20 would give 13
// and is raised, 25 of 20 is cut to 260.
test.each([
  [0, 20, 26],
  [1, 20, 26],
  [9, 20, 117],
  ["2", "5", 104],
  [25, 20, 260],
  [5, "0", 26],
  [undefined, undefined, 26],
])("%s of %s tasks make a bar of %s", (beanRemark, beanWriteId, width) => {
  expect(progressWidth({ beanId: "s1", beanRemark, beanWriteId })).toBe(width);
});

test("the ring shows the total it's told, and its slices lead to their status", () => {
  const { title, series } = pieOptions({
    totalCount: 12,
    killCount: 4,
    inDoCount: 3,
    overDueCount: 2,
    postPoneCount: 1,
  });
  expect(title).toMatchObject({ text: "12" });
  expect(series).toMatchObject({
    data: [
      { code: "yiban", value: 4 },
      { code: "zaiban", value: 3 },
      { code: "yuqi", value: 2 },
      { code: "linqi", value: 1 },
    ],
  });
  // Four equal slices of nothing would look like items.
  expect(pieOptions({ totalCount: 0, killCount: "0" }).series).toMatchObject({ data: [] });
});

test("the tasks' chart follows a finger, which then hasn't tapped", () => {
  const sheet = document.body.appendChild(document.createElement("div"));
  sheet.style.cssText = "width: 5000px; height: 5000px";
  const taps: number[] = [];
  sheet.addEventListener("touchend", () => taps.push(scrollX));
  const touch = (type: string, clientX: number) => {
    const touches = [new Touch({ identifier: 1, target: sheet, clientX, clientY: 50 })];
    sheet.dispatchEvent(new TouchEvent(type, { touches, bubbles: true, cancelable: true }));
  };
  // Moving 3 pixels stays below the slip of 8, so that tap arrives with scrollX still 0. Moving
  // 120 scrolls the page, and its touchend never reaches the sheet.
  for (const end of [197, 80]) {
    touch("touchstart", 200);
    touch("touchmove", end);
    touch("touchend", end);
  }
  expect([taps, scrollX]).toEqual([[0], 120]);
  sheet.remove();
});
