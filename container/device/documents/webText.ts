import { element } from "../element.ts";
import { isolate } from "./isolation.ts";
import type { Reader } from "./kinds.ts";

const ACTIVE = "script, style[media=print], iframe, frame, object, embed, form, link, meta, base, title";

/** Many systems write web pages and call them texts or tables. Nothing in them runs, and nothing leads elsewhere. */
export const showWebText =
  (html: string): Reader =>
  async (sheet) => {
    const page = new DOMParser().parseFromString(html, "text/html");
    for (const part of page.querySelectorAll(ACTIVE)) part.remove();
    isolate(page);
    const styles = page.querySelectorAll("style");
    const paper = element("style", {}, "article { padding: 12px 10px; background: #ffffff; }");
    const body = element("article", {}, ...page.body.childNodes);
    sheet.attachShadow({ mode: "open" }).append(...styles, paper, body);
    return 1;
  };
