import { element } from "../device/element.ts";
import { draggable } from "./drag.ts";

/** The height of an entry, as the style sheet has it. */
const ROW = 36;

const keySteps: Record<string, number> = { ArrowDown: 1, ArrowUp: -1, PageDown: 5, PageUp: -5 };

/** A wheel of entries that turns and comes to rest at one of them: by finger, mouse, mouse wheel and keys. */
export class Wheel {
  readonly element: HTMLElement;
  index = 0;
  #count: number;

  constructor(
    private readonly labels: string[],
    private readonly unit: string,
    private readonly turned: () => void,
  ) {
    this.#count = labels.length;
    const entries = labels.map((label, index) => {
      const entry = element("div", { onclick: () => this.#choose(index, "smooth") }, label);
      entry.ariaHidden = "true";
      return entry;
    });
    this.element = element("div", { className: "wheel", tabIndex: 0 }, ...entries);
    this.element.setAttribute("role", "spinbutton");
    this.element.ariaLabel = unit;
    this.element.onscroll = () => this.#follow();
    this.element.onkeydown = (event) => {
      const step = keySteps[event.key];
      if (!step) return;
      event.preventDefault();
      this.#choose(this.index + step, "instant");
    };
    this.#letMouseDrag();
  }

  /** Puts the wheel at an entry without telling anyone. */
  turnTo(index: number) {
    this.index = Math.min(Math.max(index, 0), this.#count - 1);
    this.element.scrollTop = this.index * ROW;
    this.element.ariaValueText = this.labels[this.index] + this.unit;
  }

  /** Takes the last entries away, or gives them back. */
  limit(count: number) {
    this.#count = count;
    for (const [index, entry] of [...this.element.children].entries()) {
      (entry as HTMLElement).hidden = index >= count;
    }
    if (this.index >= count) this.turnTo(count - 1);
  }

  #choose(index: number, behavior: ScrollBehavior) {
    const next = Math.min(Math.max(index, 0), this.#count - 1);
    if (behavior === "smooth") return this.element.scrollTo({ top: next * ROW, behavior });
    if (next === this.index) return;
    this.turnTo(next);
    this.turned();
  }

  /** A wheel that has just been put away loses its place, too; nobody has turned it then. */
  #follow() {
    if (this.element.clientHeight === 0) return;
    const index = Math.min(Math.round(this.element.scrollTop / ROW), this.#count - 1);
    if (index === this.index) return;
    this.index = index;
    this.element.ariaValueText = this.labels[index] + this.unit;
    this.turned();
  }

  /** Fingers scroll by themselves. */
  #letMouseDrag() {
    let from = { y: 0, top: 0 };
    draggable(
      this.element,
      {
        start: ({ y }) => {
          from = { y, top: this.element.scrollTop };
        },
        move: ({ y }) => {
          if (Math.abs(y - from.y) > 3) this.element.classList.add("dragged");
          this.element.scrollTop = from.top + from.y - y;
        },
        end: () => {
          if (!this.element.classList.contains("dragged")) return;
          this.element.classList.remove("dragged");
          this.element.scrollTo({ top: this.index * ROW, behavior: "smooth" });
        },
      },
      "mouse",
    );
  }
}
