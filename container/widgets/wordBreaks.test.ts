/*
 * Checks on one Chinese sentence that punctuation and brackets stay attached to their words.
 */
import { expect, test } from "vitest";
import { splitIntoWords } from "./wordBreaks.ts";

test("lines end between words, and marks stay beside theirs", () => {
  expect(splitIntoWords("航线开通，特产（全部）《通知》达")).toEqual([
    "航线",
    "开通，",
    "特产",
    "（全部）",
    "《通知》",
    "达",
  ]);
});
