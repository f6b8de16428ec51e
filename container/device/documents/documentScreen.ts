import "./documents.css";
import type { OpenPage } from "../../pages/openPage.ts";
import { element } from "../element.ts";
import { icon } from "../icons.ts";
import { Prompt } from "../prompt.ts";
import { findReader } from "./kinds.ts";
import { makeWatermark, type Watermark } from "./watermark.ts";

export interface ViewerParams extends Watermark {
  copyEnable?: boolean;
  openMode?: string;
}

const SIZES = [1, 1.5, 2, 3];

/** Shows a document until it is closed, and answers its number of pages. */
export async function showDocument(page: OpenPage, file: File, params: ViewerParams): Promise<number> {
  let close = () => {};
  const closed = new Promise<void>((resolve) => {
    close = resolve;
  });
  const prompt = new Prompt(page, "full document-screen", close);
  const sheet = element("div", { className: "document" });
  const scroller = element("div", { className: "document-scroller", tabIndex: 0 }, sheet);
  const back = element("button", { ariaLabel: "返回", onclick: () => prompt.pressBack() }, icon("back", 22));
  const count = element("span", { role: "status" }, "正在打开…");
  const header = element("header", {}, back, element("h1", {}, file.name), count);
  prompt.show(header, scroller);
  if (params.copyEnable !== true) forbidCopies(scroller);
  try {
    const read = await findReader(new Uint8Array(await file.arrayBuffer()));
    const pages = await read(sheet, closed);
    count.textContent = `共 ${pages} 页`;
    resize(sheet, scroller);
    scroller.after(makeSizes(sheet, scroller), makeWatermark(params));
    await closed;
    return pages;
  } catch (error) {
    prompt.close();
    throw error;
  }
}

function forbidCopies(scroller: HTMLElement) {
  scroller.classList.add("uncopied");
  for (const name of ["copy", "cut", "dragstart", "contextmenu"])
    scroller.addEventListener(name, (event) => event.preventDefault());
}

/** Wide sheets are made as narrow as the screen; from there the person goes on. */
function resize(sheet: HTMLElement, scroller: HTMLElement, size = 1) {
  sheet.style.zoom = "1";
  sheet.style.zoom = String(Math.min(1, scroller.clientWidth / sheet.scrollWidth) * size);
}

function makeSizes(sheet: HTMLElement, scroller: HTMLElement) {
  let index = 0;
  const step = (by: number) => () => {
    index = Math.min(SIZES.length - 1, Math.max(0, index + by));
    const place = scroller.scrollTop / scroller.scrollHeight;
    resize(sheet, scroller, SIZES[index]);
    scroller.scrollTop = place * scroller.scrollHeight;
  };
  const smaller = element("button", { ariaLabel: "缩小", onclick: step(-1) }, "－");
  const larger = element("button", { ariaLabel: "放大", onclick: step(1) }, "＋");
  return element("div", { className: "sizes" }, smaller, larger);
}
