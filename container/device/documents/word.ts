import { renderAsync } from "docx-preview";
import { element } from "../element.ts";
import { isolate } from "./isolation.ts";
import type { Reader } from "./kinds.ts";
import { withCommonSigns } from "./signs.ts";

/** Its styles stay in a shadow tree, and what it links to can't be opened: the document comes from outside. */
export async function readWord(bytes: Uint8Array<ArrayBuffer>): Promise<Reader> {
  return async (sheet) => {
    const { body, styles } = await drawWord(bytes);
    const root = sheet.attachShadow({ mode: "open" });
    root.append(styles, element("style", {}, PAPER), body);
    return countPages(body);
  };
}

export const PAPER = "section { margin-bottom: 8px; background: #ffffff; }";

/** The document as elements, with the styles that belong to them. */
export async function drawWord(bytes: Uint8Array<ArrayBuffer>) {
  const body = element("div");
  const styles = element("div");
  await renderAsync(new Blob([bytes]), body, styles, {
    inWrapper: false,
    renderAltChunks: false,
    useBase64URL: true,
  });
  isolate(body);
  isolate(styles);
  settle(body, styles);
  for (const page of body.querySelectorAll("section")) trimMargins(page);
  return { body, styles };
}

/** A document names the fonts of the computer on which it was written; the phone's own stands in for them. */
function settle(body: HTMLElement, styles: HTMLElement) {
  const { fontFamily } = getComputedStyle(document.documentElement);
  // Numbers of lists and colours of themes are kept at the root, which has another name in a shadow tree.
  for (const sheet of styles.querySelectorAll("style"))
    sheet.textContent = withCommonSigns(sheet.textContent)
      .replaceAll(":root", ":host")
      .replace(/(font-family:[^;}]*)/g, `$1, ${fontFamily}`);
  for (const { style } of body.querySelectorAll<HTMLElement>('[style*="font-family"]'))
    style.fontFamily += `, ${fontFamily}`;
  const words = document.createTreeWalker(body, NodeFilter.SHOW_TEXT);
  while (words.nextNode()) {
    const node = words.currentNode as Text;
    if (/[\uf020-\uf0ff]/.test(node.data)) node.data = withCommonSigns(node.data);
  }
}

const MARGIN = 24;

/** A screen has no room for the white edges of paper; without them the words are half as large again. */
function trimMargins({ style }: HTMLElement) {
  const [left, right] = [toPixels(style.paddingLeft), toPixels(style.paddingRight)];
  const width = toPixels(style.width);
  if (!width || left + right >= width) return;
  style.width = `${width - Math.max(0, left - MARGIN) - Math.max(0, right - MARGIN)}px`;
  style.paddingLeft = `${Math.min(left, MARGIN)}px`;
  style.paddingRight = `${Math.min(right, MARGIN)}px`;
}

const PIXELS_IN_A_POINT = 96 / 72;

const toPixels = (size: string) =>
  (Number.parseFloat(size) || 0) * (size.endsWith("pt") ? PIXELS_IN_A_POINT : 1);

/** The browser doesn't break pages; as many count as the text is high. */
export function countPages(body: HTMLElement): number {
  const sections = [...body.querySelectorAll("section")];
  const pagesOf = (section: HTMLElement) => {
    const height = toPixels(section.style.minHeight);
    return height ? Math.max(1, Math.round(section.offsetHeight / height)) : 1;
  };
  return Math.max(
    1,
    sections.reduce((sum, section) => sum + pagesOf(section), 0),
  );
}
