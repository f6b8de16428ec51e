import { element } from "../element.ts";

/** Puts the document into the element and answers its number of pages; `closed` tells when it's put away. */
export type Reader = (sheet: HTMLElement, closed: Promise<void>) => Promise<number>;

const startsWith = (bytes: Uint8Array, text: string) =>
  text.split("").every((letter, index) => bytes[index] === letter.charCodeAt(0));

const isPacked = (bytes: Uint8Array) => startsWith(bytes, "PK");
/** The names of its parts stand unpacked in a packed document. */
const namesIn = (bytes: Uint8Array) => new TextDecoder("latin1").decode(bytes);

const WORD_PART = "word/document.xml";
export const isWord = (bytes: Uint8Array) => isPacked(bytes) && namesIn(bytes).includes(WORD_PART);

/** The parts of a packed document that tell what it is. */
const packed: [part: string, load: (bytes: Uint8Array<ArrayBuffer>) => Promise<Reader>][] = [
  [WORD_PART, async (bytes) => (await import("./word.ts")).readWord(bytes)],
  ["xl/workbook.", async (bytes) => (await import("./spreadsheet.ts")).readSpreadsheet(bytes)],
  ["ppt/presentation.xml", async (bytes) => (await import("./slides.ts")).readSlides(bytes)],
];

/** Tells a document by its content: names from servers are often wrong. */
export async function findReader(bytes: Uint8Array<ArrayBuffer>): Promise<Reader> {
  if (bytes.length === 0) throw new Error("文件是空的");
  if (startsWith(bytes, "%PDF")) return (await import("./pdf.ts")).readPdf(bytes);
  if (isPacked(bytes)) {
    const names = namesIn(bytes);
    for (const [part, load] of packed) if (names.includes(part)) return load(bytes);
    throw new Error("不支持的文档格式");
  }
  if (startsWith(bytes, "\xd0\xcf\x11\xe0")) return (await import("./oldFormats.ts")).readOldFormat(bytes);
  const picture = await createImageBitmap(new Blob([bytes])).catch(() => undefined);
  if (picture) return showPicture(bytes);
  const text = readText(bytes);
  if (text === undefined) throw new Error("不支持的文档格式");
  if (/^\s*(<\?xml[^>]*>\s*)?<(!doctype html|html)/i.test(text))
    return (await import("./webText.ts")).showWebText(text);
  const words = text.startsWith("{\\rtf") ? (await import("./richText.ts")).wordsOfRichText(text) : text;
  return async (sheet) => {
    sheet.append(element("pre", {}, words));
    return 1;
  };
}

const showPicture =
  (bytes: Uint8Array<ArrayBuffer>): Reader =>
  async (sheet) => {
    const picture = element("img", { src: URL.createObjectURL(new Blob([bytes])), alt: "" });
    sheet.append(picture);
    await picture.decode();
    URL.revokeObjectURL(picture.src);
    return 1;
  };

/** Older texts are in the national encoding; a zero byte stands in no text. */
function readText(bytes: Uint8Array): string | undefined {
  if (bytes.includes(0)) return undefined;
  for (const encoding of ["utf-8", "gb18030"]) {
    try {
      return new TextDecoder(encoding, { fatal: true }).decode(bytes);
    } catch {}
  }
  return undefined;
}
