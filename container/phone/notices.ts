const TOAST_TIME = 2200;

/** The container's own short notices and alerts, drawn over every page. */
export class Notices {
  #hideTimer = 0;
  readonly #toast = document.createElement("div");

  constructor(private readonly screen: HTMLElement) {
    this.#toast.className = "toast gone";
    this.#toast.setAttribute("role", "status");
    screen.append(this.#toast);
  }

  toast(text: string) {
    this.#toast.textContent = text;
    this.#toast.classList.remove("gone");
    window.clearTimeout(this.#hideTimer);
    this.#hideTimer = window.setTimeout(() => this.#toast.classList.add("gone"), TOAST_TIME);
  }

  alert(text: string) {
    const dialog = document.createElement("dialog");
    dialog.className = "system-alert";
    const words = document.createElement("p");
    words.textContent = text;
    const ok = document.createElement("button");
    ok.textContent = "确定";
    ok.onclick = () => dialog.close();
    dialog.onclose = () => dialog.remove();
    dialog.append(words, ok);
    this.screen.append(dialog);
    dialog.show();
    ok.focus();
  }
}
