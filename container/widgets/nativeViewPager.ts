import type { WidgetNode } from "#framework/messages";
import { drawWidget, makeNative } from "../bridge/natives.ts";
import { makeMissingNote } from "../pages/missingPage.ts";
import { playMotion } from "../phone/movement.ts";
import { cssUrl, isFalse, isTrue } from "./layout.ts";
import { View } from "./nativeView.ts";
import { onceShown } from "./portions.ts";
import { swipeable } from "./swipe.ts";
import { addSetters, discard, type WidgetBase } from "./widgetBase.ts";

interface Slide {
  element: HTMLElement;
  /** The address of a page that is loaded into the host page when it is first needed. */
  url?: string;
  isAsked?: boolean;
}

const GLIDE_TIME = 220;
/** A swipe goes on to the next slide from this share of the width, or at this speed in widths a second. */
const FAR = 0.4;
const FAST = 1.2;

/**
 * The pager. All slides stay where they are and keep their scroll places; those that aren't shown are out of
 * reach for keyboard and screen reader.
 */
export class NativeViewPager extends View {
  #slides: Slide[] = [];
  #index = 0;
  #tips = document.createElement("div");

  override look() {
    return { classes: isFalse(this.content.enableScroll) ? "pager" : "pager swiping" };
  }

  override fill() {
    this.#tips.className = "tips";
    this.element.append(this.#tips);
    this.#index = Number(this.content.index ?? this.content.selectedIndex ?? 0);
    for (const page of this.content.pages) this.#append(page);
    this.#settle();
    swipeable(this.element, {
      canGo: (direction) => !isFalse(this.content.enableScroll) && this.#neighbour(direction) !== undefined,
      move: (share) => this.#drag(share),
      end: (share, speed) => this.#release(share, speed),
    });
  }

  add(page: WidgetNode | { slidePageUrl: string }) {
    this.#append(page);
    this.#settle();
  }

  #append(page: WidgetNode | { slidePageUrl: string }) {
    const element = document.createElement("div");
    element.className = "slide panel column";
    const slide: Slide = { element };
    if ("slidePageUrl" in page) slide.url = page.slidePageUrl;
    else element.append(drawWidget(this.page, page as WidgetNode));
    this.#slides.push(slide);
    this.#tips.before(element);
  }

  remove(index: number | string) {
    const [slide] = this.#slides.splice(Number(index), 1);
    if (!slide) return;
    this.#drop(slide);
    if (Number(index) < this.#index) this.#index -= 1;
    this.#index = Math.max(0, Math.min(this.#index, this.#slides.length - 1));
    this.#settle();
  }

  removeAll() {
    this.setPages([]);
  }

  setPages(pages: (WidgetNode | { slidePageUrl: string })[]) {
    for (const slide of this.#slides.splice(0)) this.#drop(slide);
    for (const page of pages) this.#append(page);
    this.#index = 0;
    this.#settle();
  }

  #drop({ element }: Slide) {
    for (const child of element.children) discard(child);
    element.remove();
  }

  /** The first slide is loaded at once, the others when they are first shown; their code is fetched before. */
  #load(slide: Slide | undefined) {
    if (!slide?.url || slide.isAsked) return;
    slide.isAsked = true;
    slide.element.classList.add("loading");
    const { modules, log } = this.phone;
    const { appId } = this.page;
    let hasFailed = false;
    // A tap shows at once that it counts: the host's title and tabs change before the page is built.
    const isTapped = this.element.isConnected && !document.hidden;
    const isSeen = isTapped && new Promise<void>((done) => onceShown(done));
    modules
      .load(appId, slide.url)
      .catch((error) => {
        log.error(`${appId}${slide.url}`, error);
        hasFailed = true;
      })
      .then(async (start) => {
        await isSeen;
        const index = this.#slides.indexOf(slide);
        if (index < 0) return;
        if (start) this.fire("onLoadPage", index, slide.url);
        else this.#showMissing(slide, hasFailed);
        for (const { url, isAsked } of this.#slides)
          if (url && !isAsked) modules.load(appId, url).catch(() => {});
      });
  }

  #showMissing(slide: Slide, canBeTried: boolean) {
    const loadAgain = () => {
      slide.isAsked = false;
      this.#load(slide);
    };
    slide.element.replaceChildren(makeMissingNote(this.phone, canBeTried ? loadAgain : undefined));
    slide.element.classList.remove("loading");
  }

  /** Runs a sub-page's code before it answers; `addPage` then puts what it has built into its slide. */
  loadFile({ url }: { url: string }) {
    this.page.runSubPage(url);
  }

  addPage({ index, page }: { index: number; page: WidgetNode }) {
    const built = (this.page.natives.get(page.modelId) ?? makeNative(this.page, page)) as WidgetBase;
    const element = this.#slides[index]?.element;
    if (!element) return discard(built.element);
    for (const former of element.children) discard(former);
    element.replaceChildren(built.element);
    element.classList.remove("loading");
  }

  setSelectedIndex(index: number | string) {
    const next = Number(index);
    if (this.#slides.length === 0) this.#index = next;
    else if (this.#slides[next]) this.#goTo(next, next > this.#index ? 1 : -1, 0);
  }
  getSelectedIndex() {
    return String(this.#index);
  }

  #neighbour(direction: 1 | -1): number | undefined {
    const next = this.#index + direction;
    const count = this.#slides.length;
    if (isTrue(this.content.enableLoop) && count > 1) return (next + count) % count;
    return this.#slides[next] && next;
  }

  #drag(share: number) {
    this.#settle();
    const direction = share < 0 ? 1 : -1;
    const neighbour = this.#neighbour(direction);
    if (neighbour === undefined) return;
    move(this.#slides[this.#index].element, share);
    move(this.#slides[neighbour].element, share + direction);
  }

  #release(share: number, speed: number) {
    const direction = share < 0 ? 1 : -1;
    const neighbour = this.#neighbour(direction);
    const isOn = Math.abs(share) > FAR || (Math.abs(speed) > FAST && Math.sign(speed) === -direction);
    this.#settle();
    if (neighbour === undefined) return;
    if (isOn) return this.#goTo(neighbour, direction, share);
    glide(this.#slides[this.#index].element, share, 0);
    glide(this.#slides[neighbour].element, share + direction, direction);
  }

  /** `share` is how far a finger has already moved the present slide. */
  #goTo(next: number, direction: 1 | -1, share: number) {
    const former = this.#index;
    if (next === former) return;
    this.#index = next;
    this.#settle();
    // Tabs change at once; pictures with dots below them move on as under a finger.
    if (share !== 0 || this.#tips.childElementCount > 0) {
      glide(this.#slides[former].element, share, -direction);
      glide(this.#slides[next].element, share + direction, 0);
    }
    this.fire("onChange", former, next);
  }

  /** Shows the selected slide and nothing else. */
  #settle() {
    for (const [index, { element }] of this.#slides.entries()) {
      const isShown = index === this.#index;
      element.classList.toggle("unseen", !isShown);
      element.inert = !isShown;
      element.style.cssText = "";
    }
    this.#drawTips();
    this.#load(this.#slides[0]);
    this.#load(this.#slides[this.#index]);
  }

  #drawTips() {
    const { tipVisible, tipImage, tipSelectedImage } = this.content;
    const count = isFalse(tipVisible) || this.#slides.length < 2 ? 0 : this.#slides.length;
    while (this.#tips.childElementCount > count) this.#tips.lastElementChild!.remove();
    for (let index = 0; index < count; index += 1) {
      const tip = (this.#tips.children[index] ?? this.#makeTip(index)) as HTMLElement;
      const isSelected = index === this.#index;
      const image = isSelected ? (tipSelectedImage ?? tipImage) : tipImage;
      tip.ariaCurrent = String(isSelected);
      tip.classList.toggle("tip-picture", Boolean(image));
      tip.style.setProperty("--picture", image ? cssUrl(this.pictureUrl(image)) : "");
    }
  }

  #makeTip(index: number) {
    const tip = document.createElement("button");
    tip.ariaLabel = `第${index + 1}页`;
    tip.onclick = (event) => {
      event.stopPropagation();
      this.setSelectedIndex(index);
    };
    this.#tips.append(tip);
    return tip;
  }

  setTipVisible(visible: unknown) {
    this.content.tipVisible = visible;
    this.#drawTips();
  }
  setTipImage(image: string) {
    this.content.tipImage = image;
    this.#drawTips();
  }
  setTipSelectedImage(image: string) {
    this.content.tipSelectedImage = image;
    this.#drawTips();
  }
}

addSetters(NativeViewPager, { setEnableLoop: "enableLoop", setEnableScroll: "enableScroll" });

const shifted = (share: number) => `translateX(${share * 100}%)`;

function move(element: HTMLElement, share: number) {
  element.style.visibility = "visible";
  element.style.transform = shifted(share);
}

/** Both slides are seen while they move, though only one is shown in the end. */
function glide(element: HTMLElement, from: number, to: number) {
  const frames = [from, to].map((share) => ({ visibility: "visible", transform: shifted(share) }));
  void playMotion(element, frames, GLIDE_TIME);
}
