/*
 * Checks where marks are placed for several document sizes, and when moves of the fingers count as
 * a direction.
 */
import { expect, test } from "vitest";
import { PinchDirection, placeMarks } from "./documentView.web.ts";

// For a width of 640, a mark is (640 - 140) / 2 = 250 wide and 250 * 3 / 5 = 150 high. At a height
// of 169 not even one row fits.
test.each([
  [640, 1000, 250, 150, [20, 390], [20, 227, 434, 641, 848]],
  [720, 1000, 290, 174, [20, 430], [20, 288, 556, 824]],
  [640, 300, 250, 150, [20, 390], [20]],
  [640, 169, 250, 150, [20, 390], []],
])("a document of %i by %i has its marks of %i by %i at %j and %j", (width, height, ...expected) => {
  const { markWidth, markHeight, lefts, tops } = placeMarks(width, height);
  expect([markWidth, markHeight, lefts, tops]).toEqual(expected);
});

test("a long document has twenty rows of marks", () => {
  const { tops } = placeMarks(640, 5000);
  // The last row begins at 20 + 19 * (150 + 50) = 3820.
  expect([tops.length, tops.at(-1)]).toEqual([20, 3820]);
});

test("more than five moves one way are a direction, and so is a later change", () => {
  const fingers = new PinchDirection();
  const move = (by: 1 | -1, times: number) => Array.from({ length: times }, () => fingers.hear(by)).at(-1);
  expect(move(1, 5)).toBeUndefined();
  expect(move(1, 1)).toBe(1);
  expect(move(-1, 5)).toBe(1);
  // One move in the known direction sets the count back to 0, so the next five the other way
  // aren't enough.
  expect(move(1, 1)).toBe(1);
  expect(move(-1, 5)).toBe(1);
  expect(move(-1, 1)).toBe(-1);
});
