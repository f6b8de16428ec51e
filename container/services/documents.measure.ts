/*
 * Measures how soon the first page of a long PDF is visible in the document viewer. The file is
 * built in memory, stored on a simulated phone and opened twice; just the second opening is
 * judged, against a limit of 1000 ms.
 */
import { test } from "vitest";
import { makePdf } from "#demo/documents/files/pdf";
import { Orv, util } from "#framework";
import { judge, timeUntil } from "#tests/measure";
import { startPhone } from "#tests/phone";
import { FileStore } from "../storage/fileStore.ts";

const PATH = "sd://com.quillmere.mobile.portal/temp/a.pdf";

/** True when something is written on the first page. */
function isDrawn() {
  const canvas = document.querySelector<HTMLCanvasElement>(".document canvas");
  // A canvas without width has no pixels, and getImageData throws when asked for an area of zero
  // width.
  if (!canvas?.width) return false;
  const { data } = canvas.getContext("2d")!.getImageData(0, 0, canvas.width, canvas.height / 2);
  // Each pixel is four bytes, red, green, blue and alpha, so index 3 is an alpha and index 2 the
  // blue before it. An opaque pixel with little blue is ink; white paper has 255 there, and an
  // untouched canvas has alpha 0.
  return data.some((value, index) => index % 4 === 3 && value > 200 && data[index - 1]! < 100);
}

test("a PDF of 100 pages", async () => {
  const paragraphs = Array.from({ length: 2590 }, (_, index) => `第 ${index} 条`);
  const file = makePdf({ title: "汇编", paragraphs, signature: [] });
  const phone = await startPhone({ page: "/t.html", pages: { "/t.html": () => Orv.page.render() } });
  phone.phone.part(FileStore).write(PATH, file as Uint8Array<ArrayBuffer>);
  const open = () => phone.phone.stack.top!.world.run(() => util.openWPS({}, PATH));
  // The first one also loads the font of a computer that knows no Chinese.
  await timeUntil(isDrawn, open);
  await phone.sees("共 100 页");
  await phone.presses("back");
  // The first viewer must be gone, or isDrawn would find its canvas and end the second timing at
  // once.
  await phone.misses("共 100 页");
  judge("a PDF of 100 pages shows its first one after", await timeUntil(isDrawn, open), 1000, " ms");
});
