import type { OpenPage } from "../pages/openPage.ts";
import { element } from "./element.ts";
import { Prompt } from "./prompt.ts";

interface Errand {
  title: string;
  text?: string;
  href: string;
  action: string;
}

/** Offers a link that another program opens: the dialler, a mail program, the browser. */
export function handOver(page: OpenPage, { title, text, href, action }: Errand) {
  const prompt = new Prompt(page, "sheet");
  const link = element("a", { className: "action main", href, rel: "noopener noreferrer" }, action);
  if (href.startsWith("http")) link.target = "_blank";
  link.addEventListener("click", () => prompt.close());
  const cancel = element("button", { onclick: () => prompt.pressBack() }, "取消");
  prompt.show(element("h1", {}, title), ...(text ? [element("p", {}, text)] : []), link, cancel);
}

/** Lets the browser save a file, or show it in a window of its own when it lies on another site. */
export const saveOutside = (href: string, download: string) =>
  element("a", { href, download, target: "_blank", rel: "noopener noreferrer" }).click();

/** Addresses such as "mailto:" take the rest as a query with its own escapes; they may lack the receiver. */
export function addressOf(
  scheme: string,
  target?: string | null,
  fields: Record<string, string | undefined> = {},
) {
  const query = Object.entries(fields)
    .filter(([, value]) => value)
    .map(([name, value]) => `${name}=${encodeURIComponent(value!)}`);
  const place = encodeURIComponent(target ?? "").replace(/%(40|2C|2B)/g, decodeURIComponent);
  return `${scheme}:${place}${query.length > 0 ? `?${query.join("&")}` : ""}`;
}
