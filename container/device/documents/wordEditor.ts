import { element } from "../element.ts";
import { countPages, drawWord, PAPER } from "./word.ts";
import { WordText, wordsShownIn } from "./wordText.ts";

/** A text that the person is changing. */
export interface Editor {
  /** How many pages the text fills by now. */
  readonly pages: number;
  /** False when nothing in the text can be changed. */
  readonly hasFields: boolean;
  /** The changed file. */
  toFile(): Uint8Array<ArrayBuffer>;
}

const FIELDS = "p[contenteditable] { outline: none; } p[contenteditable]:focus { background: #e6f3ee; }";

/** Shows a text document as it's read, and lets the person write into its paragraphs. */
export async function editWord(
  bytes: Uint8Array<ArrayBuffer>,
  sheet: HTMLElement,
  onChange: () => void,
): Promise<Editor> {
  const text = new WordText(bytes);
  const { body, styles } = await drawWord(text.toNamedCopy());
  for (const shown of body.querySelectorAll("p")) {
    const paragraph = text.findShown(shown);
    if (!paragraph) continue;
    shown.contentEditable = "plaintext-only";
    shown.enterKeyHint = "done";
    shown.addEventListener("beforeinput", (event) => {
      if (event.inputType !== "insertParagraph" && event.inputType !== "insertLineBreak") return;
      event.preventDefault();
      shown.blur();
    });
    shown.addEventListener("input", () => {
      paragraph.words = wordsShownIn(shown).replace(/\n$/, "");
      onChange();
    });
  }
  const root = sheet.attachShadow({ mode: "open" });
  root.append(styles, element("style", {}, PAPER + FIELDS), body);
  let pages = countPages(body);
  // Once the screen is closed nothing has a height any more.
  new ResizeObserver(() => {
    if (body.offsetHeight > 0) pages = countPages(body);
  }).observe(body);
  return {
    get pages() {
      return pages;
    },
    hasFields: body.querySelector("[contenteditable]") !== null,
    toFile: () => text.toFile(),
  };
}
