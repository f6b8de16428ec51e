import "./documents.css";
import type { OpenPage } from "../../pages/openPage.ts";
import { element } from "../element.ts";
import { icon } from "../icons.ts";
import { Prompt } from "../prompt.ts";
import { Draft, type Store } from "./draft.ts";
import { findReader, isWord } from "./kinds.ts";
import { makeWatermark, type Watermark } from "./watermark.ts";

export interface ViewerParams extends Watermark {
  copyEnable?: boolean;
  pasteEnable?: boolean;
  openMode?: string;
}

const SIZES = [1, 1.5, 2, 3];

export const EDITING = "EditMode";

/** The person may still have something to say before it closes. */
class Screen extends Prompt {
  leave = (close: () => void) => close();

  override pressBack() {
    this.leave(() => super.pressBack());
  }
}

/** Shows a document until it is closed, and answers its number of pages. Changes go where `store` puts them. */
export async function showDocument(
  page: OpenPage,
  file: File,
  params: ViewerParams,
  store: Store,
): Promise<number> {
  let close = () => {};
  const closed = new Promise<void>((resolve) => {
    close = resolve;
  });
  const prompt = new Screen(page, "full document-screen", () => close());
  const sheet = element("div", { className: "document" });
  const scroller = element("div", { className: "document-scroller", tabIndex: 0 }, sheet);
  const back = element("button", { ariaLabel: "返回", onclick: () => prompt.pressBack() }, icon("back", 22));
  const count = element("span", { role: "status" }, "正在打开…");
  const header = element("header", {}, back, element("h1", {}, file.name), count);
  prompt.show(header, scroller);
  if (params.copyEnable !== true) forbidCopies(scroller);
  if (params.pasteEnable === false) forbid(scroller, "paste");
  try {
    const bytes = new Uint8Array(await file.arrayBuffer());
    const finish = () => {
      resize(sheet, scroller);
      scroller.after(makeSizes(sheet, scroller), makeWatermark(params));
    };
    if (params.openMode === EDITING && isWord(bytes)) {
      const { editWord } = await import("./wordEditor.ts");
      const editor = await editWord(bytes, sheet, () => draft.change());
      const draft = new Draft(bytes, store, editor.toFile);
      prompt.leave = (goOn) => draft.leave(page, goOn);
      count.replaceWith(draft.button);
      finish();
      await closed;
      return editor.pages;
    }
    const read = await findReader(bytes);
    const pages = await read(sheet, closed);
    count.textContent = `共 ${pages} 页`;
    if (params.openMode === EDITING) page.phone.notices.toast("这种文档只能查看，不能在手机上编辑");
    finish();
    await closed;
    return pages;
  } catch (error) {
    prompt.close();
    throw error;
  }
}

function forbid(scroller: HTMLElement, ...names: string[]) {
  for (const name of names) scroller.addEventListener(name, (event) => event.preventDefault());
}

function forbidCopies(scroller: HTMLElement) {
  scroller.classList.add("uncopied");
  forbid(scroller, "copy", "cut", "dragstart", "contextmenu");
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
