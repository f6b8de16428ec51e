import type { Phone } from "./phone.ts";
import { makeStatusBar } from "./statusBar.ts";

/** What a screen shows at least along its short and its long side, in units. */
const SHORT = 360;
const LONG = 640;
/** What is smaller than this is a phone's own screen; there is no room for a frame around it. */
const NARROW = { upright: 560, wide: 680 };
const LOW = 460;
/** On a lower window the whole phone is drawn smaller, or dialogs and forms would be cut off. */
const LEAST_HEIGHT = 640;
const SMALLEST = 0.5;

const isField = (element: Element | null) => Boolean(element?.matches("input, textarea"));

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
    const bars = phone.apps.clientConfig.showStatusBar ? [makeStatusBar(phone.conditions)] : [];
    this.#body = make("phone", ...bars, this.screen, this.#makeKeys());
    root.classList.add("desk");
    root.replaceChildren(this.#body, this.strip);
    new ResizeObserver(() => {
      this.#fit();
      this.#keepInputInView();
    }).observe(root);
    for (const change of ["focusin", "focusout"]) {
      this.screen.addEventListener(change, () => this.#keepInputInView());
    }
    this.#fit();
  }

  /**
   * A real phone's screen is filled. What it shows doesn't turn with it: a wide page is drawn sideways while the phone
   * is held upright, and all others while it's held across.
   */
  #fit() {
    const { clientWidth: width, clientHeight: height } = this.root;
    const isWide = this.#isWide && !this.isHomeShown;
    const isSmall = isWide ? width < NARROW.wide || height < LOW : width < NARROW.upright;
    // Above its keyboard an upright phone is wider than high, too, but no wider than before.
    const isAcross = !isWide && !isSmall && height < LOW && matchMedia("(pointer: coarse)").matches;
    // The keyboard makes the window lower, not the phone smaller.
    if (isAcross && this.root.matches(".across") && isField(document.activeElement)) return;
    const isNarrow = width > 0 && (isAcross || isSmall);
    const isSideways = isNarrow && (isAcross || (isWide && width < height));
    const [short, long] = [Math.min(width, height), Math.max(width, height)];
    const zoom = isWide ? Math.min(short / SHORT, long / LONG) : (isAcross ? height : width) / SHORT;
    const frameZoom = isWide ? 1 : Math.min(1, Math.max(SMALLEST, height / LEAST_HEIGHT));
    const { classList, style } = this.#body;
    classList.toggle("wide", isWide);
    this.root.classList.toggle("narrow", isNarrow);
    this.root.classList.toggle("sideways", isSideways);
    style.zoom = String(isNarrow ? zoom : frameZoom);
    this.root.classList.toggle("across", isAcross);
    style.width = isSideways ? `${(isAcross ? short : long) / zoom}px` : "";
    style.height = isSideways ? `${(isAcross ? long : short) / zoom}px` : "";
  }

  /** The keyboard takes room from the page; what is typed into must not end up behind it. */
  #keepInputInView() {
    const { screen, pages } = this;
    const focused = document.activeElement;
    pages.style.translate = "";
    if (!focused || !isField(focused) || !screen.contains(focused)) return;
    focused.scrollIntoView({ block: "nearest" });
    // A page that doesn't scroll is lifted as long as it's typed into.
    const hidden = focused.getBoundingClientRect().bottom - screen.getBoundingClientRect().bottom;
    if (hidden > 0) pages.style.translate = `0 ${-hidden / (Number(this.#body.style.zoom) || 1)}px`;
  }

  /** Shows while no page is there yet. */
  showStartImage(path: string) {
    this.pages.style.backgroundImage = `url("${import.meta.env.BASE_URL}client${path}")`;
  }

  /** The home screen takes the place of the pages, which stay as they are. */
  showHome(isShown: boolean) {
    this.home.classList.toggle("gone", !isShown);
    this.pages.classList.toggle("gone", isShown);
    this.#fit();
  }

  get isHomeShown() {
    return !this.home.classList.contains("gone");
  }

  turn(isWide: boolean) {
    // Measuring the window stops the phone for a moment, and most pages are held like the former one.
    if (isWide === this.#isWide) return;
    this.#isWide = isWide;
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
