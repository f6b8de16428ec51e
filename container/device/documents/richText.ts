/** Groups of a rich text that say nothing to the reader. */
const silent = new Set(
  "fonttbl colortbl stylesheet info pict object header headerl headerr footer footerl footerr footnote listtable listoverridetable generator themedata datastore xmlnstbl".split(
    " ",
  ),
);

const signs: Record<string, string> = {
  par: "\n",
  line: "\n",
  row: "\n",
  page: "\n",
  sect: "\n",
  tab: "\t",
  cell: "\t",
  emdash: "—",
  endash: "–",
  lquote: "‘",
  rquote: "’",
  ldblquote: "“",
  rdblquote: "”",
};

/**
 * A control word takes one following space with it, as that only ends the word. Bare line breaks
 * match nothing and so drop out.
 */
const TOKEN = /\\([a-z]+)(-?\d+)? ?|\\'([\da-f]{2})|\\([^a-z])|([{}])|([^\\{}\r\n]+)/gi;

interface Group {
  isSilent: boolean;
  /** How many letters stand in for one that older programs don't know. */
  standIns: number;
}

/** The words of a text in Rich Text Format. Bytes of older texts are in the national encoding. */
export function wordsOfRichText(text: string): string {
  const isWestern = /\\ansicpg125\d/.test(text) && !/\\fcharset134/.test(text);
  const decoder = new TextDecoder(isWestern ? "windows-1252" : "gb18030");
  const groups: Group[] = [{ isSilent: false, standIns: 1 }];
  let words = "";
  // Bytes wait here until other output comes, since one Chinese letter may take two: d6 and d0
  // make "中" only when decoded together.
  let bytes: number[] = [];
  let passed = 0;
  const write = (letters: string) => {
    if (groups.at(-1)!.isSilent) return;
    if (bytes.length > 0) words += decoder.decode(Uint8Array.from(bytes));
    bytes = [];
    words += letters;
  };
  for (const [, word, number, byte, sign, brace, plain] of text.matchAll(TOKEN)) {
    const group = groups.at(-1)!;
    // A copy, so that what is set inside ends with the closing brace, while silence passes on to
    // inner groups.
    if (brace === "{") groups.push({ ...group });
    else if (brace) {
      write("");
      // The outermost group stays even when there are too many closing braces, because every step
      // reads the last one.
      if (groups.length > 1) groups.pop();
    } else if (byte) {
      if (passed > 0) passed--;
      else if (!group.isSilent) bytes.push(Number.parseInt(byte, 16));
    } else if (word === "u") {
      write(String.fromCharCode(Number(number) & 0xffff));
      passed = group.standIns;
    } else if (word === "uc") group.standIns = Number(number);
    else if (word && silent.has(word)) group.isSilent = true;
    else if (word) write(signs[word] ?? "");
    else if (sign === "*") group.isSilent = true;
    else if (sign) write(sign === "~" ? " " : "\\{}".includes(sign) ? sign : "");
    else if (plain) {
      write(plain.slice(passed));
      passed = Math.max(0, passed - plain.length);
    }
  }
  // Bytes at the very end have no later output to bring them out.
  write("");
  return words.trim();
}
