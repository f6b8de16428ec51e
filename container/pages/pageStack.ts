import type { GoBackRequest, GoToRequest, PageAnimation } from "#framework/messages";
import type { Phone } from "../phone/phone.ts";
import { onceShown } from "../widgets/portions.ts";
import { OpenPage } from "./openPage.ts";
import { playIn, playOut } from "./transitions.ts";

const isEmpty = (params: unknown) =>
  !params || (typeof params === "object" && Object.keys(params).length === 0);

/** The title bar's back button, and others, hand their animation over among the parameters. */
const animationOf = ({ animation, params }: GoBackRequest): PageAnimation | undefined =>
  animation ?? (params as GoBackRequest | undefined)?.animation;

/** The open pages of all apps, the visible one last. */
export class PageStack {
  #pages: OpenPage[] = [];
  #shown?: OpenPage;
  #opening: Promise<void> = Promise.resolve();
  #prepare?: () => Promise<void>;

  constructor(
    private readonly phone: Phone,
    private readonly screen: HTMLElement,
  ) {}

  get top(): OpenPage | undefined {
    return this.#pages.at(-1);
  }

  get pages(): readonly OpenPage[] {
    return this.#pages;
  }

  /** Resolves when every page asked for so far has been built and shown. */
  get settled() {
    return this.#opening;
  }

  goTo(from: OpenPage, request: GoToRequest) {
    const replaced = request.isDestroyAll ? this.#pages : request.isDestroySelf ? [from] : [];
    this.open(from.currentAppId, request, replaced);
  }

  /** Pages that are asked for from now on open when this is done. */
  waitFor(prepare: () => Promise<void>) {
    this.#prepare = prepare;
  }

  /** The stack changes at once, so that a call made in the same breath finds it as it will be. */
  open(appId: string, request: GoToRequest, replaced: readonly OpenPage[] = []) {
    const page = new OpenPage(this.phone, appId, request);
    this.#pages = [...this.#pages.filter((open) => !replaced.includes(open)), page];
    // Later pages lie on top; a page never moves within the document, or it would lose its scroll places.
    this.screen.append(page.element);
    this.#closeToTouch(...replaced);
    const prepare = this.#prepare;
    this.#opening = this.#opening.then(async () => {
      await prepare?.();
      await page.load();
      const begun = this.#begin(page);
      if (!page.isClosed && page === this.top) await this.#show(page, request.animation, "in");
      await begun;
      for (const former of replaced) this.#discard(former);
    });
  }

  /** A tap is answered by a page with its title; what it does when it has opened comes a frame later. */
  async #begin(page: OpenPage) {
    if (this.#shown && !document.hidden) await new Promise<void>((done) => onceShown(done));
    page.begin();
  }

  /** Closes the calling page, and with an address of a page further down all pages above that one. */
  goBack(from: OpenPage, request: GoBackRequest) {
    const index = this.#pages.indexOf(from);
    if (index < 0) return;
    const target = isEmpty(request.params) ? -1 : this.#find(from, request.url, index);
    const formerTop = this.top!;
    const closing = target < 0 ? this.#pages.splice(index, 1) : this.#pages.splice(target + 1);
    // Without a wish of its own a page leaves the way it came.
    const animation = animationOf(request) ?? formerTop.request.animation;
    const next = this.top;
    if (!next) this.phone.leave();
    this.#closeToTouch(...closing);
    this.#opening = this.#opening.then(async () => {
      if (next && next === this.top) await this.#show(next, animation, "out");
      for (const page of closing) this.#discard(page);
    });
    if (!next || !closing.includes(formerTop)) return;
    next.currentAppId = next.appId;
    next.deliver("1onBack", [request.params]);
  }

  /** Only the uppermost page hears taps, from the moment on that it's asked for: a second tap opens no second one. */
  #closeToTouch(...closing: OpenPage[]) {
    for (const page of [...this.#pages, ...closing]) page.setReachable(page === this.top);
  }

  #find(from: OpenPage, url: string | undefined, below: number) {
    if (!url) return -1;
    const lower = this.#pages.slice(0, below);
    const inApp = lower.findLastIndex((page) => page.path === url && page.appId === from.currentAppId);
    return inApp >= 0 ? inApp : lower.findLastIndex((page) => page.path === url);
  }

  async #show(page: OpenPage, animation: PageAnimation | undefined, direction: "in" | "out") {
    const former = this.#shown;
    page.element.classList.remove("covered");
    if (direction === "out") page.returnFocus();
    if (former === page) return;
    this.#shown = page;
    page.turn();
    if (!former) return;
    const { pageEffectIn, pageEffectOut } = this.phone.apps.clientConfig;
    if (direction === "in") await playIn(page.element, former.element, animation ?? pageEffectIn);
    else await playOut(former.element, page.element, animation ?? pageEffectOut);
    former.element.classList.add("covered");
    if (former.isClosed) former.element.remove();
  }

  /** A page is seen until another one takes its place. */
  #discard(page: OpenPage) {
    page.close();
    if (page !== this.#shown) page.element.remove();
  }

  /** Ends the app: no page stays open. */
  clear() {
    this.#shown = undefined;
    for (const page of this.#pages.splice(0)) this.#discard(page);
  }
}
