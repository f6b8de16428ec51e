import type { OpenPage } from "../../pages/openPage.ts";
import { element } from "../element.ts";
import { Prompt } from "../prompt.ts";

export type Store = (content: Uint8Array<ArrayBuffer>) => void;

/** Typing pauses for so long before the file is written, in milliseconds. */
const PAUSE = 800;

/**
 * What a person is writing into a file. It's stored while they write, so that nothing is lost when the phone stops;
 * who leaves without saving gets the former file back.
 */
export class Draft {
  readonly button = element("button", { onclick: () => this.save(), disabled: true }, "保存");
  #isStored = false;
  #timer = 0;

  constructor(
    private kept: Uint8Array<ArrayBuffer>,
    private readonly store: Store,
    private readonly toFile: () => Uint8Array<ArrayBuffer>,
  ) {}

  get isChanged() {
    return !this.button.disabled;
  }

  change() {
    this.button.disabled = false;
    window.clearTimeout(this.#timer);
    this.#timer = window.setTimeout(() => {
      this.#isStored = true;
      this.store(this.toFile());
    }, PAUSE);
  }

  save() {
    this.kept = this.toFile();
    this.#isStored = true;
    this.restore();
  }

  /** Puts back what was last saved. */
  restore() {
    window.clearTimeout(this.#timer);
    if (this.#isStored) this.store(this.kept);
    this.#isStored = false;
    this.button.disabled = true;
  }

  /** Asks what becomes of changes that aren't saved, and goes on unless the person wants to write on. */
  leave(page: OpenPage, goOn: () => void) {
    if (!this.isChanged) return goOn();
    const prompt = new Prompt(page, "sheet");
    const answer = (words: string, className: string, act: () => void) =>
      element("button", { className, onclick: () => (prompt.close(), act(), goOn()) }, words);
    prompt.show(
      element("h1", {}, "修改还没有保存"),
      answer("保存", "main", () => this.save()),
      answer("不保存", "", () => this.restore()),
      element("button", { onclick: () => prompt.pressBack() }, "继续编辑"),
    );
  }
}
