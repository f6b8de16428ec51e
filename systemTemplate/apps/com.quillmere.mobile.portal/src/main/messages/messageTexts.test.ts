/*
 * Checks how messages are dated and summed up in a list, with the clock set by hand and content
 * that is missing, broken or not a document's.
 */
import { afterEach, expect, test, vi } from "vitest";
import { genListSummary, genListTime, judgeTime } from "./messageTexts.ts";

afterEach(() => void vi.useRealTimers());

// Two minutes apart around midnight, the last two readings differ by a day: calendar days count,
// not hours.
test.each([
  { now: new Date(2024, 4, 6, 0, 1), days: 0, shown: "08:30" },
  { now: new Date(2024, 4, 6, 23, 59), days: 0, shown: "08:30" },
  { now: new Date(2024, 4, 7, 0, 1), days: 1, shown: "2024.05.06" },
])("a message of 6 May, read at $now", ({ now, days, shown }) => {
  vi.useFakeTimers({ now, toFake: ["Date"] });
  expect(judgeTime("20240506T083012")).toBe(days);
  expect(genListTime("2024.05.06 08:30:12")).toBe(shown);
});

test.each([
  ["", "text"],
  ["no JSON", "text"],
  ['{"temp":"waitdo","data":{"beanTitle":"title"}}', "title"],
  ['{"temp":"tarnalStage","data":{"beanTitle":"title"}}', "text"],
])("the line of a message with the content %s", (msgcontent, line) => {
  expect(genListSummary({ id: "m1", title: "", utime: "", summary: "text", msgcontent })).toBe(line);
});
