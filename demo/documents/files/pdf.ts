/*
 * Writes a PDF file as text, without a library. The paper is broken into lines with a size and a
 * left edge, the lines are cut into pages, and each page becomes a page object and a stream of
 * drawing commands. assemble then numbers the objects and adds the table of their positions.
 * Everything written is plain ASCII, which the counted lengths and positions rely on.
 */
import type { Paper } from "./papers.ts";

/**
 * An A4 page in points. Heights count from the bottom edge upwards.
 */
const width = 595;
const height = 842;
const margin = 72;

interface Line {
  text: string;
  size: number;
  left: number;
}

/** A document without fonts of its own; every viewer has one for Chinese. */
export function makePdf({ title, paragraphs, table = [], signature }: Paper): Uint8Array {
  // The title is centred and each signature line ends at the right margin, both reckoned from the
  // estimated text width. Table rows become ordinary lines with wide spaces between the cells.
  const lines = [
    ...wrap(title, 18).map((text) => ({ text, size: 18, left: (width - lengthOf(text) * 18) / 2 })),
    { text: "", size: 14, left: margin },
    ...[...paragraphs.map((text) => `　　${text}`), ...table.map((cells) => cells.join("　"))].flatMap(
      (text) => wrap(text, 14).map((part) => ({ text: part, size: 14, left: margin })),
    ),
    ...signature.map((text) => ({ text, size: 14, left: width - margin - lengthOf(text) * 14 })),
  ];
  // Lines lie 27 points apart, so the 26th stands at 842 - 72 - 25 * 27 = 95, still above the
  // lower margin of 72.
  const perPage = 26;
  const pages = Array.from({ length: Math.ceil(lines.length / perPage) }, (_, index) =>
    contentOf(lines.slice(index * perPage, (index + 1) * perPage)),
  );
  // Objects 1 to 3 are the catalog, the page list and the font, so pages get 4, 6, 8 and their
  // contents 5, 7, 9. Another object before them would shift all these numbers.
  const kids = pages.map((_, index) => `${4 + index * 2} 0 R`).join(" ");
  const objects = [
    "<</Type/Catalog/Pages 2 0 R>>",
    `<</Type/Pages/Kids[${kids}]/Count ${pages.length}>>`,
    "<</Type/Font/Subtype/Type0/BaseFont/STSong-Light/Encoding/UniGB-UCS2-H/DescendantFonts[<</Type/Font/Subtype/CIDFontType0/BaseFont/STSong-Light/CIDSystemInfo<</Registry(Adobe)/Ordering(GB1)/Supplement 4>>/DW 1000/W[1 95 500]/FontDescriptor<</Type/FontDescriptor/FontName/STSong-Light/Flags 6/FontBBox[-25 -254 1000 880]/ItalicAngle 0/Ascent 880/Descent -120/CapHeight 880/StemV 93>>>>]>>",
    ...pages.flatMap((content, index) => [
      `<</Type/Page/Parent 2 0 R/MediaBox[0 0 ${width} ${height}]/Resources<</Font<</F1 3 0 R>>>>/Contents ${5 + index * 2} 0 R>>`,
      `<</Length ${content.length}>>stream\n${content}\nendstream`,
    ]),
  ];
  return assemble(objects);
}

/**
 * Half a width for ASCII agrees with the font entry below, which gives its first 95 glyphs 500
 * units and the others 1000.
 */
const widthOf = (letter: string) => (letter < "\x7f" ? 0.5 : 1);
const lengthOf = (text: string) => [...text].reduce((sum, letter) => sum + widthOf(letter), 0);

function wrap(text: string, size: number): string[] {
  // At size 14 this is 451 / 14, rounded down to 32 full characters, and at size 18 it is 25.
  const perLine = Math.floor((width - 2 * margin) / size);
  // Starting with one empty line means that an empty text still takes up a line.
  const lines = [""];
  for (const letter of text) {
    if (lengthOf(lines.at(-1)!) >= perLine) lines.push("");
    lines[lines.length - 1] += letter;
  }
  return lines;
}

const contentOf = (lines: Line[]) =>
  lines
    .map(({ text, size, left }, index) => {
      // Each character becomes four hex digits of its UTF-16 code, as the font's encoding expects:
      // A is 0041.
      const codes = [...text].map((letter) => letter.charCodeAt(0).toString(16).padStart(4, "0")).join("");
      // Every BT starts again from the page's origin, so the position is absolute: 770 for the
      // first line, 743 for the second.
      return `BT /F1 ${size} Tf ${left} ${height - margin - index * 27} Td <${codes}> Tj ET`;
    })
    .join("\n");

function assemble(objects: string[]): Uint8Array {
  let text = "%PDF-1.4\n";
  const places = objects.map((object, index) => {
    // The position is taken before the object is appended, so it points to the object's first
    // byte. Characters equal bytes here because the text is ASCII.
    const place = text.length;
    text += `${index + 1} 0 obj${object}endobj\n`;
    // Each entry must be exactly 20 bytes long, including the space before the line break, as
    // readers jump to entries by counting.
    return `${String(place).padStart(10, "0")} 00000 n \n`;
  });
  // One more than the objects, for the free entry 0 that opens the table.
  const count = objects.length + 1;
  // The length is read before the addition takes effect, so startxref gives the place where the
  // word xref begins.
  text += `xref\n0 ${count}\n0000000000 65535 f \n${places.join("")}trailer<</Size ${count}/Root 1 0 R>>\nstartxref\n${text.length}\n%%EOF`;
  return new TextEncoder().encode(text);
}
