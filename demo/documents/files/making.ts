/*
 * Turns a file name and the thing it belongs to into bytes, and bytes into a download. The name
 * counts twice: paperNamed chooses the content by its words, and the ending chooses the maker that
 * writes it.
 */
import { strToU8, zipSync } from "fflate";
import type { Context } from "hono";
import { makeSpreadsheet, makeWord } from "./office.ts";
import { paperNamed, type Subject } from "./papers.ts";
import { makePdf } from "./pdf.ts";
import { makePicture } from "./picture.ts";

/** The content of a file that comes with something, in the format that its name promises. */
export function makeFile(name: string, subject: Subject): Uint8Array {
  const paper = paperNamed(name, subject);
  const text = () => [paper.title, ...paper.paragraphs, ...paper.signature].join("\r\n");
  // The entries are functions, so only the format asked for is built.
  const makers: Record<string, () => Uint8Array> = {
    docx: () => makeWord(paper),
    xlsx: () => makeSpreadsheet(paper),
    pdf: () => makePdf(paper),
    png: makePicture,
    zip: () => zipSync({ [`${paper.title}.txt`]: strToU8(text()) }),
    txt: () => strToU8(text()),
  };
  // An unknown ending, or a name without one, falls back to plain text. Endings are compared as
  // written, so PDF in capitals becomes text too.
  return (makers[name.split(".").at(-1)!] ?? makers.txt!)();
}

/**
 * Headers cannot carry Chinese letters directly, so the name is percent-encoded in the filename*
 * form, which states its character set.
 */
export const answerFile = (c: Context, content: Uint8Array, name: string) =>
  c.body(content as Uint8Array<ArrayBuffer>, 200, {
    "Content-Type": "application/octet-stream",
    "Content-Disposition": `attachment; filename*=UTF-8''${encodeURIComponent(name)}`,
  });
