import { element } from "../element.ts";
import type { Reader } from "./kinds.ts";

const ACTIVE = "script, style[media=print], iframe, frame, object, embed, form, link, meta, base, title";

/** Many systems write web pages and call them texts or tables. Nothing in them runs, and nothing leads elsewhere. */
export const showWebText =
  (html: string): Reader =>
  async (sheet) => {
    const page = new DOMParser().parseFromString(html, "text/html");
    for (const part of page.querySelectorAll(ACTIVE)) part.remove();
    for (const part of page.querySelectorAll("*")) {
      for (const { name, value } of [...part.attributes]) {
        const isPicture = name === "src" && value.startsWith("data:image/");
        if (/^on|^(href|src|srcset|action|background|xlink:href)$/i.test(name) && !isPicture)
          part.removeAttribute(name);
      }
    }
    const styles = [...page.querySelectorAll("style")].map(({ textContent }) =>
      element("style", {}, textContent.replace(/@import[^;]*;|url\([^)]*\)/gi, "")),
    );
    const paper = element("style", {}, "article { padding: 12px 10px; background: #ffffff; }");
    const body = element("article", {}, ...page.body.childNodes);
    sheet.attachShadow({ mode: "open" }).append(...styles, paper, body);
    return 1;
  };
