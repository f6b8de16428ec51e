const IS_ENCRYPTED = 0x100;
const IS_IN_SECOND_TABLE = 0x200;
/** The version from which a text is stored in pieces. */
const WORD_97 = 0xc1;

/**
 * The words of a text document in Word's old format. Its beginning tells where the list of pieces lies; each piece is
 * stored with one or with two bytes a letter.
 */
export function wordsOfText(text: Uint8Array, find: (name: string) => Uint8Array | undefined): string {
  const view = new DataView(text.buffer);
  const flags = view.getUint16(0x0a, true);
  if (flags & IS_ENCRYPTED) throw new Error("文档有密码");
  if (view.getUint16(2, true) < WORD_97) {
    const [start, end] = [view.getUint32(0x18, true), view.getUint32(0x1c, true)];
    return withoutMarks(new TextDecoder("gb18030").decode(text.subarray(start, end)));
  }
  const table = find(flags & IS_IN_SECOND_TABLE ? "1Table" : "0Table");
  if (!table) throw new Error("文档已损坏");
  const pieces = piecesOf(new DataView(table.buffer), view.getUint32(0x1a2, true));
  const length = view.getUint32(0x4c, true);
  const words = pieces.map(({ start, letters, isNarrow }) => {
    const bytes = text.subarray(start, start + letters * (isNarrow ? 1 : 2));
    return new TextDecoder(isNarrow ? "windows-1252" : "utf-16le").decode(bytes);
  });
  // Headers, notes and comments follow the text itself.
  return withoutMarks(words.join("").slice(0, length));
}

const SETTINGS = 1;

function piecesOf(table: DataView, offset: number) {
  let place = offset;
  while (table.getUint8(place) === SETTINGS) place += 3 + table.getUint16(place + 1, true);
  const count = (table.getUint32(place + 1, true) - 4) / 12;
  const places = place + 5;
  return Array.from({ length: count }, (_, index) => {
    const at = (number: number) => table.getUint32(places + number * 4, true);
    const stored = table.getUint32(places + (count + 1) * 4 + index * 8 + 2, true);
    const isNarrow = Boolean(stored & 0x40000000);
    const start = stored & 0x3fffffff;
    return { start: isNarrow ? start / 2 : start, letters: at(index + 1) - at(index), isNarrow };
  });
}

/** What stands between the words: marks of fields, whose code precedes what they show, and the ends of parts. */
const mark = { fieldStart: "\x13", fieldText: "\x14", fieldEnd: "\x15", cell: "\x07", hyphen: "\x1e" };
const endings = ["\r", "\v", "\f"];

function withoutMarks(words: string): string {
  let isCode = false;
  let clean = "";
  for (const letter of words) {
    if (letter === mark.fieldStart) isCode = true;
    else if (letter === mark.fieldText || letter === mark.fieldEnd) isCode = false;
    else if (isCode) continue;
    // A row ends with a mark of its own after that of its last cell.
    else if (letter === mark.cell) clean = clean.endsWith("\t") ? `${clean.slice(0, -1)}\n` : `${clean}\t`;
    else if (endings.includes(letter)) clean += "\n";
    else if (letter === mark.hyphen) clean += "-";
    else if (letter >= " " || letter === "\t") clean += letter;
  }
  return clean.trim();
}
