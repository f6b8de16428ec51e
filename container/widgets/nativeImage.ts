import type { Conditions } from "../phone/conditions.ts";
import { placeIn } from "./drag.ts";
import { cssUrl, isTrue } from "./layout.ts";
import { View } from "./nativeView.ts";
import { addSetters } from "./widgetBase.ts";

/** Both say by their ends that there is no picture: unless it has a size, its place takes no room then. */
const NOTHING = "data:image/gif;base64,R0lGODlhAQABAAAAACH5BAEKAAEALAAAAAABAAEAAAICTAEAOw==#none";
const FAILED =
  "data:image/svg+xml,%3Csvg xmlns='http://www.w3.org/2000/svg'%3E%3Crect width='100%25' height='100%25' fill='%23f2f3f5'/%3E%3C/svg%3E#none";

const MAGNIFIED = 2.5;

/** Pictures are drawn at 3 pixels a unit. A `src` would take their place on coarser screens. */
function showThreefold(picture: HTMLImageElement, url: string) {
  delete picture.dataset.missing;
  picture.removeAttribute("src");
  picture.srcset = `${url.replace(/\s/g, encodeURIComponent)} 3x`;
}

/**
 * Shows one of the two above. The `srcset` goes: Chromium keeps whatever gets one until it leaves the document, and
 * the news of a missing picture may come after that.
 */
export function showNone(picture: HTMLImageElement, none = FAILED) {
  if (none === NOTHING) delete picture.dataset.missing;
  picture.removeAttribute("srcset");
  picture.src = none;
}

/** What stands in place of a picture that can't be loaded. */
function replace(picture: HTMLImageElement, url: string, other?: string) {
  if (other) showThreefold(picture, other);
  else showNone(picture);
  picture.dataset.missing = url;
}

/** Pictures that couldn't be loaded are asked for again when the phone has found its network. */
export function watchMissingPictures(screen: HTMLElement, conditions: Conditions) {
  let wasOnline = true;
  conditions.watch(() => {
    const isBack = conditions.get("isOnline") && !wasOnline;
    wasOnline = conditions.get("isOnline");
    if (!isBack) return;
    for (const picture of screen.querySelectorAll<HTMLImageElement>("img[data-missing]")) {
      const url = picture.dataset.missing!;
      const loader = new Image();
      loader.onload = () => picture.dataset.missing === url && showThreefold(picture, url);
      loader.src = url;
    }
  });
}

/** A picture; one that can't be loaded leaves a calm ground in its place. */
export class NativeImage extends View {
  declare element: HTMLImageElement;
  /** What the loading under way is for; a later picture makes it void. */
  #asked = "";

  override makeElement() {
    const picture = document.createElement("img");
    picture.alt = "";
    picture.draggable = false;
    return picture;
  }

  override look() {
    const { scaleType, circleClip, tintColor, src } = this.content;
    let classes = `image ${scaleType ?? "fitXY"}`;
    if (isTrue(circleClip)) classes += " circle";
    if (!tintColor || !src) return { classes };
    const mask = cssUrl(this.pictureUrl(src));
    return { classes: `${classes} tinted`, style: `--tint:${tintColor};--mask:${mask};` };
  }

  override fill() {
    if (!this.content.qrCodeString) this.#load();
    else {
      // Without any picture browsers draw a frame until the code is there.
      showNone(this.element, NOTHING);
      this.setQRCodeImage(this.content.qrCodeString);
    }
    this.element.ondblclick = (event) => {
      if (isTrue(this.content.scalable)) this.#magnify(event);
    };
  }

  /** A double tap brings a part of the picture closer, the next one shows it whole again. */
  #magnify(event: MouseEvent) {
    const { style, offsetWidth, offsetHeight } = this.element;
    if (style.getPropertyValue("object-view-box")) return style.removeProperty("object-view-box");
    const { x, y } = placeIn(this.element, event);
    const hidden = 100 - 100 / MAGNIFIED;
    const [left, top] = [(x / offsetWidth) * hidden, (y / offsetHeight) * hidden];
    style.setProperty("object-view-box", `inset(${top}% ${hidden - left}% ${hidden - top}% ${left}%)`);
  }

  override showIn(copy: HTMLImageElement, value: unknown) {
    const { src: own, loadErrorImg } = this.content;
    const src = value ?? own;
    if (!src) return showNone(copy, NOTHING);
    const url = this.pictureUrl(String(src));
    copy.onerror = () => {
      copy.onerror = null;
      replace(copy, url, loadErrorImg && copy.isConnected && this.pictureUrl(loadErrorImg));
    };
    showThreefold(copy, url);
  }

  override setValue(value: unknown) {
    this.setSrc({ src: value as string, scaleType: this.content.scaleType });
  }

  setSrc({ src, scaleType }: { src?: string | null; scaleType?: string }) {
    this.content.src = src;
    this.content.scaleType = scaleType;
    this.draw();
    this.#load();
  }
  getSrc() {
    return this.content.src;
  }

  /** The code is drawn as a picture of its own; nothing else of the widget changes. */
  async setQRCodeImage(text: string) {
    this.content.qrCodeString = text;
    this.#asked = text;
    const { create } = await import("qrcode");
    if (this.#asked === text) this.#put(drawCode(create(text, { errorCorrectionLevel: "M" }).modules));
  }

  /** A browser's album is its folder of downloads; pictures of other sites open beside the phone instead. */
  saveIntoAlbum() {
    const link = document.createElement("a");
    link.target = "_blank";
    link.rel = "noopener";
    link.href = this.element.currentSrc || this.element.src;
    link.download = /([^/]+\.\w+)$/.exec(String(this.content.src))?.[1] ?? "picture.png";
    link.click();
    return "true";
  }

  #load() {
    const { src, preLoadImg, loadErrorImg } = this.content;
    this.#asked = src ?? "";
    if (!src) return showNone(this.element, NOTHING);
    if (preLoadImg) this.#put(this.pictureUrl(preLoadImg));
    const url = this.pictureUrl(src);
    const loader = preLoadImg ? new Image() : this.element;
    loader.onload = () => preLoadImg && this.#asked === src && this.#put(url);
    loader.onerror = () => {
      if (this.#asked !== src) return;
      this.element.onerror = () => showNone(this.element);
      replace(this.element, url, loadErrorImg && this.pictureUrl(loadErrorImg));
    };
    if (preLoadImg) loader.src = url;
    else showThreefold(loader, url);
  }

  #put(url: string) {
    this.element.onload = null;
    this.element.onerror = () => showNone(this.element);
    showThreefold(this.element, url);
  }

  /** What was never in the document, such as a row's template, has to pass through it, or Chromium would keep it. */
  override destroy() {
    this.#asked = "";
    const root = this.element.getRootNode() as Element;
    if (!this.element.isConnected) {
      document.body.append(root);
      root.remove();
    }
    super.destroy();
  }
}

addSetters(NativeImage, {
  setScalable: "scalable",
  setCircleClip: "circleClip",
  setTintColor: "tintColor",
});

const MARGIN = 2;

/** A QR code as a drawing that stays sharp at any size. */
function drawCode({ size, data }: { size: number; data: Uint8Array }) {
  let dots = "";
  for (let row = 0; row < size; row++) {
    for (let column = 0; column < size; column++) {
      if (data[row * size + column]) dots += `M${column + MARGIN} ${row + MARGIN}h1v1h-1z`;
    }
  }
  const side = size + 2 * MARGIN;
  const drawing = `<svg xmlns="http://www.w3.org/2000/svg" width="600" height="600" viewBox="0 0 ${side} ${side}" shape-rendering="crispEdges"><path fill="#fff" d="M0 0h${side}v${side}H0z"/><path d="${dots}"/></svg>`;
  return `data:image/svg+xml,${encodeURIComponent(drawing)}`;
}

export class NativeNewImage extends NativeImage {}
export class NativeGIFImage extends NativeImage {}
