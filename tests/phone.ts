import "@fontsource/noto-sans-sc/400.css";
import "../container/style/index.css";
import { onTestFinished, vi } from "vitest";
import { Phone } from "#container/phone/phone";
import { createServices } from "#demo/index";
import type { ClientConfig } from "#framework/messages";
import { packageFor } from "./packages.ts";

export interface StartOptions {
  /** The page to open instead of the entry page. */
  page?: string;
  appId?: string;
  params?: unknown;
  /** Pages that exist for this test only, by their address in the portal app. */
  pages?: Record<string, () => void>;
  services?: ReturnType<typeof createServices>;
  config?: Partial<ClientConfig>;
  /** A phone of the same name finds what a former one stored. */
  storageName?: string;
}

const PORTAL = "com.quillmere.mobile.portal";
const WAIT = { timeout: 10_000, interval: 15 };

/** A phone on the test's page, used as a person does: by the words on its screen. */
export async function startPhone(options: StartOptions = {}) {
  const root = document.createElement("div");
  root.style.cssText = "width:360px;height:740px";
  document.body.append(root);
  const services = options.services ?? createServices({ packages: packageFor });
  const phone = new Phone({
    root,
    fetch: async (input, init) => services.fetch(new Request(input, init)),
    storageName: options.storageName ?? `test-${crypto.randomUUID()}`,
  });
  phone.apps.saveClientConfig(options.config ?? {});
  for (const [path, build] of Object.entries(options.pages ?? {})) {
    phone.modules.add(PORTAL, path, async () => ({ default: build }));
  }
  onTestFinished(() => {
    phone.leave();
    root.remove();
  });
  await phone.start(options.page, options.params, options.appId);
  return new Person(phone, services);
}

type Words = string | RegExp;

const matches = (text: string, words: Words) =>
  typeof words === "string" ? text.trim() === words : words.test(text);

/** What the element says by itself: its own text, a field's hint or value, or its name for screen readers. */
function saysOf(element: Element): string[] {
  const own = [...element.childNodes].filter((node) => node.nodeType === Node.TEXT_NODE);
  const says = [own.map((node) => node.textContent).join("")];
  if (element.ariaLabel) says.push(element.ariaLabel);
  if (element instanceof HTMLInputElement || element instanceof HTMLTextAreaElement) {
    says.push(element.placeholder, element.type === "password" ? "" : element.value);
  }
  if (element instanceof HTMLIFrameElement) says.push(textOf(element.srcdoc));
  if (element.children.length > 0 && element.classList.contains("label"))
    says.push(element.textContent ?? "");
  return says.filter(Boolean);
}

/** The words of a page in a web view as it was loaded; nobody can look into the frame itself. */
function textOf(html: string) {
  const { body } = new DOMParser().parseFromString(html, "text/html");
  for (const code of body.querySelectorAll("script, style")) code.remove();
  return body.textContent.trim();
}

export class Person {
  constructor(
    readonly phone: Phone,
    readonly services: ReturnType<typeof createServices>,
  ) {}

  get screen() {
    return this.phone.frame.screen;
  }

  /** The visible elements that say these words, the uppermost last. */
  find(words: Words): HTMLElement[] {
    return [...this.screen.querySelectorAll<HTMLElement>("*")].filter(
      (element) =>
        saysOf(element).some((text) => matches(text, words)) &&
        element.checkVisibility({ visibilityProperty: true, opacityProperty: true }),
    );
  }

  /** Waits until the words are on the screen. */
  sees(words: Words, timeout = WAIT.timeout, where = "*"): Promise<HTMLElement> {
    return vi.waitFor(
      () => {
        const found = this.find(words).findLast((element) => element.matches(where));
        if (!found) throw new Error(`"${words}" is not on the screen, which says:\n${this.reads()}`);
        return found;
      },
      { ...WAIT, timeout },
    );
  }

  /** Waits until the words are gone. */
  async misses(words: Words, timeout = WAIT.timeout) {
    await vi.waitFor(
      () => {
        if (this.find(words).length > 0) throw new Error(`"${words}" is still on the screen`);
      },
      { ...WAIT, timeout },
    );
  }

  /** Everything that can be read now. */
  reads(): string {
    const texts = [...this.screen.querySelectorAll("*")]
      .filter((element) => element.checkVisibility({ visibilityProperty: true, opacityProperty: true }))
      .flatMap(saysOf);
    return texts.join("\n");
  }

  /**
   * Taps the words as a finger does: whatever lies on top at that place gets the tap. News from outside may say the
   * same before the page does, and would only be put away.
   */
  async taps(words: Words) {
    const element = await this.sees(words, WAIT.timeout, ":not(.banner, .banner *)");
    // A picture that hasn't loaded yet may have no height: a finger would touch what stands below it.
    await vi.waitUntil(() => element.getBoundingClientRect().height > 0, WAIT);
    this.tapsElement(element);
    await this.settles();
  }

  tapsElement(element: Element) {
    element.scrollIntoView({ block: "nearest", inline: "nearest" });
    const { left, top, width, height } = element.getBoundingClientRect();
    const place = { clientX: left + width / 2, clientY: top + height / 2, bubbles: true, cancelable: true };
    const find = () => (document.elementFromPoint(place.clientX, place.clientY) ?? element) as HTMLElement;
    // News from outside is put away first when it lies over what is wanted.
    for (let news = find().closest<HTMLElement>(".banner"); news; news = find().closest(".banner")) {
      if (news.contains(element)) break;
      news.click();
    }
    const target = find();
    target.dispatchEvent(new PointerEvent("pointerdown", place));
    target.closest<HTMLElement>("input, textarea, button, [tabindex]")?.focus();
    target.dispatchEvent(new PointerEvent("pointerup", place));
    target.dispatchEvent(new MouseEvent("click", place));
  }

  /** Presses the words for long. */
  async holds(words: Words) {
    const element = await this.sees(words);
    element.dispatchEvent(new CustomEvent("hold", { bubbles: true, cancelable: true }));
    await this.settles();
  }

  /** Pulls the uppermost list, or the one with these words, beyond its first or last row and lets go. */
  async pulls(direction: "down" | "up", words?: Words) {
    const lists = this.screen.querySelectorAll<HTMLElement>(".page:not(.covered) .list");
    const visible = [...lists].filter((list) => list.checkVisibility({ visibilityProperty: true }));
    const list = words ? (await this.sees(words)).closest<HTMLElement>(".list") : visible.at(-1);
    if (!list) throw new Error(`there is no list to pull; the screen says:\n${this.reads()}`);
    list.scrollTop = direction === "down" ? 0 : list.scrollHeight;
    const { left, top, height } = list.getBoundingClientRect();
    const send = (name: string, distance: number) => {
      const clientY = top + height / 2 + (direction === "down" ? distance : -distance);
      const place = { clientX: left + 20, clientY, bubbles: true, pointerType: "mouse" };
      list.dispatchEvent(new PointerEvent(name, place));
    };
    send("pointerdown", 0);
    for (let distance = 20; distance <= 200; distance += 20) send("pointermove", distance);
    send("pointerup", 200);
    await this.settles();
  }

  /** The field with this hint, name or value; a button beside it may say the same. */
  async #seesField(words: Words) {
    const last = await this.sees(words);
    const field = this.find(words).findLast((element) => element.matches("input, textarea"));
    return (field ?? last) as HTMLInputElement;
  }

  async types(field: Words, text: string) {
    const input = await this.#seesField(field);
    input.focus();
    input.value = text;
    input.dispatchEvent(new InputEvent("input", { bubbles: true, data: text }));
    await this.settles();
  }

  /** Types into the search box above a list and presses the keyboard's search key. */
  async searches(words: string) {
    await this.types("搜索", words);
    const box = await this.#seesField("搜索");
    box.dispatchEvent(new KeyboardEvent("keydown", { key: "Enter", bubbles: true }));
    await this.settles();
  }

  async presses(key: "back" | "home" | "return") {
    this.phone.frame.root.querySelector<HTMLElement>(`.key-${key}`)?.click();
    await this.settles();
  }

  /** Waits until pages that are on their way have opened or closed. */
  async settles() {
    await new Promise((done) => setTimeout(done));
    await this.phone.stack.settled;
  }

  async isOn(path: string, timeout = WAIT.timeout) {
    await vi.waitFor(
      () => {
        const top = this.phone.stack.top?.path;
        if (top !== path) throw new Error(`the phone shows ${top}, not ${path}; it says:\n${this.reads()}`);
      },
      { ...WAIT, timeout },
    );
    await this.settles();
  }
}
