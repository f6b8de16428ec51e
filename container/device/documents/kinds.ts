import { unzipSync } from "fflate";
import { element } from "../element.ts";
import { wordsOfLongText } from "./longText.ts";
import { showWords } from "./plainText.ts";
import { isWebArchive, pageInArchive } from "./webArchive.ts";

/** Puts the document into the element and answers its number of pages; `closed` tells when it's put away. */
export type Reader = (sheet: HTMLElement, closed: Promise<void>) => Promise<number>;

const startsWith = (bytes: Uint8Array, text: string) =>
  text.split("").every((letter, index) => bytes[index] === letter.charCodeAt(0));

const isPacked = (bytes: Uint8Array) => startsWith(bytes, "PK");

/** What a phone has room for. A small file may hold far more, by mistake or to do harm. */
const MOST_UNPACKED = 200_000_000;

function partsOf(bytes: Uint8Array): string[] {
  const names: string[] = [];
  let size = 0;
  const note = ({ name, originalSize }: { name: string; originalSize: number }) => {
    names.push(name);
    size += originalSize;
    return false;
  };
  unzipSync(bytes, { filter: note });
  if (size > MOST_UNPACKED) throw new Error("文档太大");
  return names;
}

/** Only the words of texts can be changed, unless there are too many of them. */
export const isEditable = (bytes: Uint8Array) =>
  isPacked(bytes) && partsOf(bytes).includes("word/document.xml") && wordsOfLongText(bytes) === undefined;

/** The parts of a packed document that tell what it is, by the beginnings of their names. */
const packed: [part: string, load: (bytes: Uint8Array<ArrayBuffer>) => Promise<Reader>][] = [
  [
    "word/document",
    async (bytes) => {
      const words = wordsOfLongText(bytes);
      return words === undefined ? (await import("./word.ts")).readWord(bytes) : showWords(words);
    },
  ],
  ["xl/workbook.", async (bytes) => (await import("./spreadsheet.ts")).readSpreadsheet(bytes)],
  ["ppt/presentation.xml", async (bytes) => (await import("./slides.ts")).readSlides(bytes)],
];

/** Tells a document by its content: names from servers are often wrong. */
export async function findReader(bytes: Uint8Array<ArrayBuffer>): Promise<Reader> {
  if (bytes.length === 0) throw new Error("文件是空的");
  if (startsWith(bytes, "%PDF")) return (await import("./pdf.ts")).readPdf(bytes);
  if (isPacked(bytes)) {
    const names = partsOf(bytes);
    for (const [part, load] of packed) if (names.some((name) => name.startsWith(part))) return load(bytes);
    throw new Error("不支持的文档格式");
  }
  if (startsWith(bytes, "\xd0\xcf\x11\xe0")) return (await import("./oldFormats.ts")).readOldFormat(bytes);
  const picture = await createImageBitmap(new Blob([bytes])).catch(() => undefined);
  if (picture) return showPicture(bytes);
  const text = readText(bytes);
  if (text === undefined) throw new Error("不支持的文档格式");
  if (text.includes("urn:schemas-microsoft-com:office:spreadsheet") && /^\s*<\?xml/.test(text))
    return (await import("./spreadsheet.ts")).readSpreadsheet(bytes);
  const page = isWebArchive(text) ? pageInArchive(bytes) : text;
  if (/^\s*(<\?xml[^>]*>\s*)?<(!doctype html|html)/i.test(page))
    return (await import("./webText.ts")).showWebText(page);
  const words = text.startsWith("{\\rtf") ? (await import("./richText.ts")).wordsOfRichText(text) : text;
  return showWords(words);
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

/** Older texts are in the national encoding. A zero byte stands only in those that begin with a mark of their own. */
function readText(bytes: Uint8Array): string | undefined {
  if (startsWith(bytes, "\xff\xfe")) return new TextDecoder("utf-16le").decode(bytes);
  if (startsWith(bytes, "\xfe\xff")) return new TextDecoder("utf-16be").decode(bytes);
  if (bytes.includes(0)) return undefined;
  for (const encoding of ["utf-8", "gb18030"]) {
    try {
      return new TextDecoder(encoding, { fatal: true }).decode(bytes);
    } catch {}
  }
  return undefined;
}
