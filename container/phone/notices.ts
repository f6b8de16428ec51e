const TOAST_TIME = 2200;
/** Longer texts stay until they can have been read. */
const TIME_PER_CHARACTER = 100;
const BANNER_TIME = 6000;
/** More of them would cover the page. */
const MOST_BANNERS = 2;

/** The container's own short notices and alerts, drawn over every page. */
export class Notices {
  #hideTimer = 0;
  #shownAt = 0;
  readonly #toast = document.createElement("div");
  readonly #banners = document.createElement("div");
  /** How to close each open alert, the uppermost last. */
  #alerts: (() => void)[] = [];

  constructor(private readonly screen: HTMLElement) {
    this.#toast.className = "toast gone";
    this.#toast.setAttribute("role", "status");
    this.#banners.className = "banners";
    screen.append(this.#banners, this.#toast);
    // Who goes on has read it; a long text must not lie over what comes next.
    document.addEventListener("pointerdown", () => {
      if (performance.now() - this.#shownAt > TOAST_TIME) this.#toast.classList.add("gone");
    });
  }

  toast(text: string) {
    this.#toast.textContent = text;
    this.#toast.classList.remove("gone");
    this.#shownAt = performance.now();
    window.clearTimeout(this.#hideTimer);
    const time = Math.max(TOAST_TIME, text.length * TIME_PER_CHARACTER);
    this.#hideTimer = window.setTimeout(() => this.#toast.classList.add("gone"), time);
  }

  /** News from outside the app, at the top; the browser tells it, too, when it may and nobody is looking. */
  banner(title: string, text: string) {
    const banner = document.createElement("div");
    banner.className = "banner";
    banner.setAttribute("role", "status");
    const heading = document.createElement("b");
    heading.textContent = title;
    banner.append(heading, text);
    // It lies over the title bar: who has read it can tap it away.
    banner.onclick = () => banner.remove();
    this.#banners.prepend(banner);
    for (const former of [...this.#banners.children].slice(MOST_BANNERS)) former.remove();
    window.setTimeout(() => banner.remove(), BANNER_TIME);
    if (document.hidden) this.#notifyDesktop(title, text);
  }

  #notifyDesktop(title: string, body: string) {
    if (globalThis.Notification?.permission !== "granted") return;
    try {
      new Notification(title, { body });
    } catch {
      // The browsers of phones allow it and refuse it all the same.
    }
  }

  /** Nothing else on the screen can be reached before its button or the back key has closed it. */
  alert(text: string) {
    // Requests that fail together say the same; it is told once.
    const told = [...this.screen.querySelectorAll(".system-alert p")];
    if (told.some(({ textContent }) => textContent === text)) return;
    const focused = document.activeElement;
    const dialog = document.createElement("dialog");
    dialog.className = "system-alert";
    const words = document.createElement("p");
    words.textContent = text;
    const ok = document.createElement("button");
    ok.textContent = "确定";
    ok.onclick = () => this.closeAlert();
    dialog.append(words, ok);
    this.screen.append(dialog);
    dialog.show();
    this.#alerts.push(() => {
      dialog.remove();
      this.#shield();
      if (focused instanceof HTMLElement) focused.focus({ preventScroll: true });
    });
    this.#shield();
    ok.focus();
  }

  /** Closes the uppermost alert; false when there is none. */
  closeAlert(): boolean {
    const close = this.#alerts.pop();
    close?.();
    return close !== undefined;
  }

  #shield() {
    for (const element of this.screen.parentElement?.children ?? []) {
      if (element !== this.screen) (element as HTMLElement).inert = this.#alerts.length > 0;
    }
  }
}
