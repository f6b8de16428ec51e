import { strFromU8, strToU8, unzipSync, type Zippable, zipSync } from "fflate";

const MAIN = "word/document.xml";
const WORD = "http://schemas.openxmlformats.org/wordprocessingml/2006/main";
const DECLARATION = '<?xml version="1.0" encoding="UTF-8" standalone="yes"?>\n';
/** Names the paragraphs of a copy, so that they are found again in what is drawn of it. */
const NAME = "paragraph-";

/** These have been packed already. */
const isPacked = (name: string) => /\.(png|jpe?g|gif|emf|wmf)$/i.test(name);

/** A text document whose paragraphs can get other words. All else in its file stays as it was. */
export class WordText {
  #parts: Record<string, Uint8Array>;
  #main: Document;
  #paragraphs: Paragraph[];

  constructor(bytes: Uint8Array) {
    this.#parts = unzipSync(bytes);
    this.#main = new DOMParser().parseFromString(strFromU8(this.#parts[MAIN]!), "text/xml");
    this.#paragraphs = paragraphsOf(this.#main).map((element) => new Paragraph(element));
  }

  /** The file to draw: in it each paragraph has a name. */
  toNamedCopy(): Uint8Array<ArrayBuffer> {
    const copy = this.#main.cloneNode(true) as Document;
    for (const [index, paragraph] of paragraphsOf(copy).entries()) {
      const name = copy.createElementNS(WORD, "w:bookmarkStart");
      name.setAttributeNS(WORD, "w:id", `${100_000 + index}`);
      name.setAttributeNS(WORD, "w:name", NAME + index);
      const settings = [...paragraph.children].find(({ localName }) => localName === "pPr");
      if (settings) settings.after(name);
      else paragraph.prepend(name);
    }
    return this.#pack(copy);
  }

  /** The paragraph that an element shows; none when it shows anything besides the paragraph's own words. */
  findShown(shown: HTMLElement): Paragraph | undefined {
    const name = shown.querySelector(`[id^=${NAME}]`)?.id.slice(NAME.length);
    const paragraph = name === undefined ? undefined : this.#paragraphs[Number(name)];
    return paragraph?.words === wordsShownIn(shown) ? paragraph : undefined;
  }

  toFile(): Uint8Array<ArrayBuffer> {
    return this.#pack(this.#main);
  }

  #pack(main: Document): Uint8Array<ArrayBuffer> {
    const text = new XMLSerializer().serializeToString(main).replace(/^<\?xml[^>]*\?>\s*/, "");
    const parts = { ...this.#parts, [MAIN]: strToU8(DECLARATION + text) };
    const packed: Zippable = {};
    for (const [name, content] of Object.entries(parts))
      packed[name] = [content, { level: isPacked(name) ? 0 : 6 }];
    return zipSync(packed) as Uint8Array<ArrayBuffer>;
  }
}

const paragraphsOf = (main: Document) => [...main.getElementsByTagNameNS(WORD, "p")];

/** The words as the browser has them, with the line breaks between them. */
export function wordsShownIn(shown: Node): string {
  return [...shown.childNodes]
    .map((node) => {
      if (node.nodeName === "BR") return "\n";
      return node.nodeType === Node.TEXT_NODE ? node.textContent : wordsShownIn(node);
    })
    .join("");
}

const TAB = "\u2003";

const wordsOf = (part: Element) => {
  if (part.localName === "tab") return TAB;
  if (part.localName !== "br") return part.textContent;
  // Other breaks lead to the next page or column.
  return (part.getAttributeNS(WORD, "type") ?? "textWrapping") === "textWrapping" ? "\n" : "";
};

class Paragraph {
  constructor(private readonly element: Element) {}

  /** Words, tabs and line breaks; a text box within has paragraphs of its own. */
  get #parts(): Element[] {
    return [...this.element.getElementsByTagNameNS(WORD, "*")].filter(
      (part) =>
        ["t", "tab", "br"].includes(part.localName) &&
        part.parentElement?.localName === "r" &&
        part.closest("p") === this.element,
    );
  }

  get words(): string {
    return this.#parts.map(wordsOf).join("");
  }

  /** Only what differs is exchanged, so that all other words keep their look; new ones look like those before them. */
  set words(next: string) {
    const former = this.words;
    const start = countSame(former, next, (text, index) => text[index]);
    const shorter = Math.min(former.length, next.length) - start;
    const same = countSame(former, next, (text, index) => text[text.length - 1 - index]);
    const end = former.length - Math.min(same, shorter);
    const added = next.slice(start, next.length - (former.length - end));
    const places = this.#places();
    const target =
      places.findLast(({ part, from, to }) => part.localName === "t" && from < start && start <= to) ??
      places.find(({ part, to }) => part.localName === "t" && to >= start);
    for (const { part, from, to } of places) {
      const words = wordsOf(part);
      const kept = [words.slice(0, Math.max(0, start - from)), words.slice(Math.max(0, end - from))] as const;
      if (part === target?.part) write(part, kept.join(added));
      else if (to <= start || from >= end) continue;
      else if (part.localName === "t") write(part, kept.join(""));
      else part.remove();
    }
    if (!target && added) this.#append(added);
  }

  #places() {
    let to = 0;
    return this.#parts.map((part) => {
      const from = to;
      to += wordsOf(part).length;
      return { part, from, to };
    });
  }

  /** An empty paragraph knows how its words would look. */
  #append(words: string) {
    const { ownerDocument } = this.element;
    const run = ownerDocument.createElementNS(WORD, "w:r");
    const settings = [...this.element.children].find(({ localName }) => localName === "pPr");
    const look = [...(settings?.children ?? [])].find(({ localName }) => localName === "rPr");
    if (look) run.append(look.cloneNode(true));
    const text = ownerDocument.createElementNS(WORD, "w:t");
    write(text, words);
    run.append(text);
    this.element.append(run);
  }
}

function countSame(
  one: string,
  other: string,
  letterOf: (text: string, index: number) => string | undefined,
) {
  const most = Math.min(one.length, other.length);
  let count = 0;
  while (count < most && letterOf(one, count) === letterOf(other, count)) count++;
  return count;
}

function write(part: Element, words: string) {
  part.textContent = words;
  part.setAttributeNS("http://www.w3.org/XML/1998/namespace", "xml:space", "preserve");
}
