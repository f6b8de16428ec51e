/*
 * Lays out the letters A to Z and "#" as a strip that works by dragging and by keyboard. Pointer
 * places and keys are both turned into an index into the letters, and one method marks the letter
 * and tells the page.
 */
import { element } from "../device/element.ts";
import { draggable } from "./drag.ts";
import { NativePanel } from "./nativePanel.ts";

const LETTERS = [..."ABCDEFGHIJKLMNOPQRSTUVWXYZ#"];

/** The strip of letters beside a list of people; "onChange" tells each letter that is reached. */
export class NativeSideBar extends NativePanel {
  #reached = "";

  override look() {
    return { classes: "side-bar", style: "" };
  }

  override fill() {
    this.element.append(...LETTERS.map((letter) => element("span", {}, letter)));
    this.element.tabIndex = 0;
    this.element.setAttribute("role", "slider");
    this.element.ariaLabel ??= "字母索引";
    this.element.onkeydown = ({ key }) => {
      const step = { ArrowDown: 1, ArrowUp: -1 }[key];
      // Before any letter is reached indexOf gives -1, so the down arrow goes to 0, the "A", and
      // the up arrow to -2, which is ignored.
      if (step) this.#reach(LETTERS.indexOf(this.#reached) + step);
      else if (LETTERS.includes(key.toUpperCase())) this.#reach(LETTERS.indexOf(key.toUpperCase()));
    };
    // On a strip 270 pixels high each of the 27 letters takes 10, so y = 35 gives index 3, the
    // "D".
    const reach = ({ y }: { y: number }) =>
      this.#reach(Math.floor((y / this.element.offsetHeight) * LETTERS.length));
    draggable(this.element, { start: reach, move: reach });
  }

  #reach(index: number) {
    const letter = LETTERS[index];
    // A drag past either end finds no letter, and moving within one letter tells nothing twice.
    if (!letter || letter === this.#reached) return;
    const former = this.#reached;
    this.#reached = letter;
    this.element.ariaValueText = letter;
    for (const [at, cell] of [...this.element.children].entries()) {
      cell.classList.toggle("reached", at === index);
    }
    this.fire("onChange", former, letter);
  }
}
