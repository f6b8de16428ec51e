/*
 * Checks how `openAttachment` refuses files that the app can't show: in one app before any
 * question, in the other only after the person has agreed to open the file.
 */
import { expect, test } from "vitest";
import { openLibraryPage } from "#tests/libraryPage";
import { openAttachment } from "./openAttachment.ts";

const open = (fileExt: string) =>
  openAttachment({ fileName: `a.${fileExt}`, fileExt }, "http://oa.example/a");

test.each([
  ["ZIP", "移动端不能查看压缩包文件，请到电脑端下载查看"],
  ["ofd", "移动端不能查看ofd文件，请到电脑端下载查看"],
])("a file %s is refused without a question", async (extension, words) => {
  const { person, run } = await openLibraryPage({ app: "oa" });
  run(() => open(extension));
  await person.sees(words);
  expect(person.reads()).not.toContain("确定要打开此文件?");
});

test("the portal asks first, and shows no pictures", async () => {
  const { person, run } = await openLibraryPage({ app: "portal" });
  // "png" isn't among the viewer's extensions, so only a profile with `opensPictures` would let it
  // through.
  run(() => open("png"));
  await person.taps("确认");
  await person.sees("移动端不能查看png文件，请移至电脑端查看");
});
