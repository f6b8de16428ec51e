/*
 * Puts up the screen at once, then fills it with either an editor or a plain reader, chosen by the
 * open mode and the document's own bytes. The promise `closed` ties the parts together: it cuts
 * short the wait for opening, tells readers when to let go, and holds back the answer until the
 * screen is gone. An editor also puts its draft between the back button and the closing.
 */
import "./documents.css";
import type { OpenPage } from "../../pages/openPage.ts";
import { element } from "../element.ts";
import { icon } from "../icons.ts";
import { Prompt } from "../prompt.ts";
import { Draft, type Store } from "./draft.ts";
import { findReader, isEditable } from "./kinds.ts";
import { makeSizes } from "./sizes.ts";
import { makeWatermark, type Watermark } from "./watermark.ts";

export interface ViewerParams extends Watermark {
  copyEnable?: boolean;
  pasteEnable?: boolean;
  openMode?: string;
}

const EDITING = "EditMode";

/** Who has changed the document may still have something to say before it closes. */
class Screen extends Prompt {
  /**
   * Goes straight on until an editor replaces it with the draft's question.
   */
  leave = (close: () => void) => close();

  override pressBack() {
    this.leave(() => super.pressBack());
  }
}

/** Shows a document until it is closed, and answers its number of pages. What is changed in it goes to `store`. */
export async function showDocument(
  page: OpenPage,
  file: File,
  params: ViewerParams,
  store: Store,
): Promise<number> {
  let close = () => {};
  // The promise runs this function at once, so `close` is the real one before the screen can call
  // it.
  const closed = new Promise<void>((resolve) => {
    close = resolve;
  });
  const screen = new Screen(page, "full document-screen", () => close());
  const sheet = element("div", { className: "document" });
  const scroller = element("div", { className: "document-scroller", tabIndex: 0 }, sheet);
  const back = element("button", { ariaLabel: "返回", onclick: () => screen.pressBack() }, icon("back", 22));
  const state = element("span", { role: "status" }, "正在打开…");
  const header = element("header", {}, back, element("h1", {}, file.name), state);
  screen.show(header, scroller);
  // Copying needs an explicit true, while pasting is forbidden only by an explicit false; leaving
  // both out forbids the one and allows the other.
  if (params.copyEnable !== true) {
    scroller.classList.add("uncopied");
    forbid(scroller, "copy", "cut", "dragstart", "contextmenu");
  }
  if (params.pasteEnable === false) forbid(scroller, "paste");

  const edit = async (bytes: Uint8Array<ArrayBuffer>) => {
    const { editWord } = await import("./wordEditor.ts");
    // The callback names `draft` before it exists, because the draft needs the editor's `toFile`;
    // it mustn't run until `editWord` has answered.
    const editor = await editWord(bytes, sheet, () => draft.change());
    const draft = new Draft(bytes, store, editor.toFile);
    screen.leave = (goOn) => draft.leave(page, goOn);
    state.replaceWith(draft.button);
    return editor;
  };
  const read = async (bytes: Uint8Array<ArrayBuffer>) => {
    const show = await findReader(bytes);
    const pages = await show(sheet, closed);
    state.textContent = `共 ${pages} 页`;
    return { pages, hasFields: false };
  };
  try {
    const bytes = new Uint8Array(await file.arrayBuffer());
    const isForEditing = params.openMode === EDITING;
    const opening = isForEditing && isEditable(bytes) ? edit(bytes) : read(bytes);
    // Who doesn't want to wait for a large document leaves it at once.
    const shown = await Promise.race([opening, closed.then(() => undefined)]);
    // Opening isn't stopped by leaving early. It runs on unseen, and if it fails later the settled
    // race swallows the error.
    if (!shown) return 0;
    // Reached both by documents that went to the reader and by those in which the editor found
    // nothing to fill in.
    if (isForEditing && !shown.hasFields) page.phone.notices.toast("这种文档只能查看，不能在手机上编辑");
    scroller.after(makeSizes(sheet, scroller), makeWatermark(params));
    await closed;
    return shown.pages;
  } catch (error) {
    screen.close();
    throw error;
  }
}

function forbid(scroller: HTMLElement, ...names: string[]) {
  for (const name of names) scroller.addEventListener(name, (event) => event.preventDefault());
}
