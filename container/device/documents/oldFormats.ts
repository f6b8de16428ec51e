import { CFB } from "@e965/xlsx";
import type { Reader } from "./kinds.ts";
import { wordsOfSlides } from "./oldSlides.ts";
import { wordsOfText } from "./oldText.ts";
import { showWords } from "./plainText.ts";
import { readSpreadsheet } from "./spreadsheet.ts";

/** Documents from before 2007, and those of programs that still write so. Of texts and slides only the words show. */
export async function readOldFormat(bytes: Uint8Array<ArrayBuffer>): Promise<Reader> {
  const file = CFB.read(bytes, { type: "array" });
  const find = (name: string) => {
    const content = CFB.find(file, name)?.content;
    return content && Uint8Array.from(content);
  };
  if (find("EncryptedPackage")) throw new Error("文档有密码");
  if (find("Workbook") || find("Book")) return readSpreadsheet(bytes);
  const text = find("WordDocument");
  if (text) return showWords(wordsOfText(text, find));
  const slides = find("PowerPoint Document");
  if (slides) return showWords(...wordsOfSlides(slides));
  throw new Error("不支持的文档格式");
}
