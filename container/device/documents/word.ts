import { renderAsync } from "docx-preview";
import { element } from "../element.ts";
import type { Reader } from "./kinds.ts";

/** Its styles stay in a shadow tree, and what it links to can't be opened: the document comes from outside. */
export async function readWord(bytes: Uint8Array<ArrayBuffer>): Promise<Reader> {
  return async (sheet) => {
    const root = sheet.attachShadow({ mode: "open" });
    const body = element("div");
    const styles = element("div");
    await renderAsync(new Blob([bytes]), body, styles, {
      inWrapper: false,
      renderAltChunks: false,
      useBase64URL: true,
    });
    for (const link of body.querySelectorAll("a")) link.removeAttribute("href");
    const paper = element("style", {}, "section { margin-bottom: 8px; background: #ffffff; }");
    root.append(styles, paper, body);
    return Math.max(1, body.querySelectorAll("section").length);
  };
}
