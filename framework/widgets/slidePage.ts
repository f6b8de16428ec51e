import { log } from "../core/basics.ts";
import { type Component, type Settings, setRendered } from "../core/component.ts";
import { page, SlidePageIdOnMsgReceive, setPage } from "../core/context.ts";
import { type AddEvent, callback } from "../core/events.ts";
import { Container } from "./panel.ts";
import type { ChangeEvents, ViewSettings } from "./view.ts";

type Flag = boolean | "true" | "false";

/** A slide: widgets of the host page, or the address of a page that is loaded into it. */
type Slide = Component | { slidePageUrl: string };

export interface SlidePageSettings extends ViewSettings {
  enableScroll?: Flag;
  enableLoop?: Flag;
  tipVisible?: Flag;
  tipImage?: string;
  tipSelectedImage?: string;
  selectedIndex?: number | string;
  urls?: { url: string }[];
}

interface SlideEvents extends ChangeEvents<number> {
  onLoadPage(index: number, path: string): unknown;
}

/** Shows one of several slides; "onChange" hears the former and the new index. */
export class SlidePage extends Container {
  declare addEvent: AddEvent<SlideEvents>;

  constructor(settings?: SlidePageSettings | string | null) {
    super(settings);
  }

  override init(settings: Settings) {
    super.init(settings);
    settings.width ??= "-1";
    settings.height ??= "-1";
    log("framework", `slide${settings.height}`);
    this.content.pages = [];
    this.construct({ type: "baseui", model: "NativeViewPager" });
    if (Array.isArray(settings.urls)) for (const { url } of settings.urls) this.addUrl(url);
    this.addEvent("onLoadPage", (index: number, path: string) => this.loadPage(index, path));
  }

  private get slides(): Slide[] {
    return this.content.pages;
  }

  override add(slide?: Component | null) {
    if (!slide) return log("slidepage", "addPage 未传参数!");
    setRendered(slide);
    this.slides.push(slide);
    this.fireMethod("add", slide);
  }

  /** Positions count from 1; once rendered, the container appends the slide all the same. */
  addUrl(path?: string | null, position?: number) {
    if (!path) return log("slidepage", "addPageUrl 未传url!");
    const slide = { slidePageUrl: path };
    this.slides.splice(position ? position - 1 : this.slides.length, 0, slide);
    this.fireMethod("add", slide);
  }

  /**
   * Runs a page's code in the host's world, with a page object of its own while it runs. The container
   * asks for it when the slide is needed.
   */
  loadPage(index: number, path: string) {
    log("framework", "loadPage");
    const host = page;
    this.loadFile(path);
    const loaded = page;
    if (loaded === host) return;
    setPage(host);
    this.fireMethod("addPage", { index, page: loaded });
    SlidePageIdOnMsgReceive.push(`${loaded.modelId},${index}`);
    callback(`${loaded.modelId}onLoad`);
  }

  loadFile(path: string) {
    this.isRender = true;
    this.fireMethod("loadFile", { url: path });
  }

  override remove(index?: any) {
    if (index === undefined || index === null) return log("slidePage", "删除child,未传参数!");
    if (!this.slides[index]) return log("slidePage", "传入下标不正确！");
    this.slides.splice(index, 1);
    this.fireMethod("remove", index);
  }

  override removeAll() {
    this.content.pages = [];
    this.fireMethod("removeAll");
  }

  setPages(slides?: Slide[] | null) {
    if (!slides) return log("slidepage", "setpages 出错!");
    for (const slide of slides) if (!("slidePageUrl" in slide)) setRendered(slide);
    this.store("pages", slides, "setPages");
  }

  setEnableLoop(enabled: unknown) {
    this.store("enableLoop", enabled, "setEnableLoop");
  }
  getEnableLoop(): any {
    return this.content.enableLoop;
  }
  setEnableScroll(enabled: unknown) {
    this.store("enableScroll", enabled, "setEnableScroll");
  }
  getEnableScroll(): any {
    return this.content.enableScroll;
  }
  setTipVisible(visible: unknown) {
    this.store("tipVisible", visible, "setTipVisible");
  }
  getTipVisible(): any {
    return this.content.tipVisible;
  }
  setTipImage(image: string) {
    this.store("tipImage", image, "setTipImage");
  }
  setTipSelectedImage(image: string) {
    this.store("tipSelectedImage", image, "setTipSelectedImage");
  }
  setSelectedIndex(index: number | string) {
    this.store("index", index, "setSelectedIndex");
  }
  /** Once rendered, the container's answer: a text. */
  getSelectedIndex(): any {
    return this.isRender ? this.fireMethod("getSelectedIndex") : this.content.index;
  }
}
