import type { Phone } from "./phone.ts";
import { makeStatusBar } from "./statusBar.ts";

const WIDTH = 360;
const NARROW = 560;

const make = (className: string, ...children: (Node | string)[]) => {
  const element = document.createElement("div");
  element.className = className;
  element.append(...children);
  return element;
};

/** The phone around the screen: its keys, and on a wide window the case and the strip beside it. */
export class Frame {
  readonly pages = make("pages");
  readonly overlay = make("overlay");
  readonly home = make("home-screen gone");
  readonly strip = make("strip");
  readonly screen = make("screen", this.pages, this.home, this.overlay);
  readonly #body: HTMLElement;
  #isWide = false;

  constructor(
    readonly root: HTMLElement,
    private readonly phone: Phone,
  ) {
    this.#body = make("phone", makeStatusBar(phone.conditions), this.screen, this.#makeKeys());
    root.classList.add("desk");
    root.replaceChildren(this.#body, this.strip);
    new ResizeObserver(() => {
      this.#fit();
      this.#keepInputInView();
    }).observe(root);
    this.#fit();
  }

  /** A real phone's screen is filled; its width counts as 360 units, or 640 when it lies on its side. */
  #fit() {
    const isNarrow = this.root.clientWidth > 0 && this.root.clientWidth < NARROW;
    this.root.classList.toggle("narrow", isNarrow);
    this.#body.style.zoom = isNarrow ? String(this.root.clientWidth / (this.#isWide ? 640 : WIDTH)) : "";
  }

  /** The keyboard takes room from the page; what is typed into must not end up behind it. */
  #keepInputInView() {
    const focused = document.activeElement;
    if (focused?.matches("input, textarea") && this.screen.contains(focused)) {
      focused.scrollIntoView({ block: "nearest" });
    }
  }

  /** Shows while no page is there yet. */
  showStartImage(path: string) {
    this.pages.style.backgroundImage = `url("${import.meta.env.BASE_URL}client${path}")`;
  }

  /** The home screen takes the place of the pages, which stay as they are. */
  showHome(isShown: boolean) {
    this.home.classList.toggle("gone", !isShown);
    this.pages.classList.toggle("gone", isShown);
  }

  get isHomeShown() {
    return !this.home.classList.contains("gone");
  }

  turn(isWide: boolean) {
    this.#isWide = isWide;
    this.#body.classList.toggle("wide", isWide);
    this.#fit();
  }

  #makeKeys() {
    const keys: [string, string, () => void][] = [
      ["返回键", "back", () => this.phone.pressBack()],
      ["主屏幕键", "home", () => this.phone.goHome()],
      ["回到应用", "return", () => this.phone.comeBack()],
    ];
    const buttons = keys.map(([name, className, press]) => {
      const button = document.createElement("button");
      button.className = `key key-${className}`;
      button.ariaLabel = name;
      button.title = name;
      button.onclick = press;
      return button;
    });
    return make("keys", ...buttons);
  }
}
