/*
 * Builds a main view, a shade and two drawers, and shows at most one drawer at a time. Showing,
 * hiding, touching the shade and the back key all go through one private method, which sets the
 * classes and inert flags and keeps the phone's layers in step. The layer of the open drawer is
 * remembered, since that same object is needed to close it.
 */
import type { WidgetNode } from "#framework/messages";
import { drawWidget } from "../bridge/natives.ts";
import type { Layer } from "../phone/layers.ts";
import { View } from "./nativeView.ts";

type Side = "left" | "right";
const WIDTH = 0.75;

/** A main view and a drawer at each side of it; a touch beside an open drawer closes it, and so does the back key. */
export class NativeSideMenu extends View {
  #main = document.createElement("div");
  #shade = document.createElement("div");
  #drawers = { left: document.createElement("div"), right: document.createElement("div") };
  #opened?: Layer;

  override look() {
    return { classes: "side-menu" };
  }

  override fill() {
    this.#main.className = "side-main panel column";
    this.#shade.className = "side-shade";
    this.#shade.onclick = () => this.#open(undefined);
    this.element.append(this.#main, this.#shade);
    for (const [side, drawer] of Object.entries(this.#drawers)) {
      drawer.className = `side-drawer side-${side} panel column`;
      this.element.append(drawer);
    }
    const { pages, leftArr, rightArr, percentage } = this.content;
    // The three lists must be there, even if empty: looping over undefined would throw.
    for (const view of pages) this.addMainDiv(view);
    for (const view of leftArr) this.addLeftDiv(view);
    for (const view of rightArr) this.addRightDiv(view);
    this.setPercentage(percentage);
    // Starts closed, which also makes both drawers inert, so that the tab key can't reach them.
    this.#open(undefined);
  }

  #put(place: HTMLElement, view: WidgetNode) {
    place.append(drawWidget(this.page, view));
  }
  addMainDiv(view: WidgetNode) {
    this.#put(this.#main, view);
  }
  addLeftDiv(view: WidgetNode) {
    this.#put(this.#drawers.left, view);
  }
  addRightDiv(view: WidgetNode) {
    this.#put(this.#drawers.right, view);
  }

  /** The main view can be reached again before the focus goes back to it. */
  #open(open: Side | undefined) {
    this.#main.inert = open !== undefined;
    // An open drawer's layer goes first, so changing from left to right leaves one layer and not
    // two.
    if (this.#opened) this.phone.layers.close(this.#opened);
    for (const side of ["left", "right"] as const) {
      this.#drawers[side].classList.toggle("open", side === open);
      // This comes before the layer is opened, because nothing inside an inert element can take
      // the focus.
      this.#drawers[side].inert = side !== open;
    }
    this.#shade.classList.toggle("open", open !== undefined);
    this.#main.classList.toggle("shrunk", open !== undefined && Boolean(this.content.isScale?.[open]));
    this.#opened = open && {
      page: this.page,
      element: this.#drawers[open],
      isInPlace: true,
      pressBack: () => this.#open(undefined),
    };
    if (this.#opened) this.phone.layers.open(this.#opened);
  }
  #close(side: Side) {
    // Hiding the left drawer while the right one is open changes nothing.
    if (this.#opened?.element === this.#drawers[side]) this.#open(undefined);
  }
  showLeftDiv() {
    this.#open("left");
  }
  showRightDiv() {
    this.#open("right");
  }
  hideLeftDiv() {
    this.#close("left");
  }
  hideRightDiv() {
    this.#close("right");
  }

  setScale(scale: Partial<Record<Side, boolean>>) {
    // Read when a drawer opens, so one that is already open keeps its look until the next time.
    this.content.isScale = scale;
  }
  setPercentage(percentage?: Partial<Record<Side, number>>) {
    for (const side of ["left", "right"] as const) {
      // A side without a share gets the default: { left: 0.5 } makes the left drawer 50% wide and
      // the right one 75%.
      this.#drawers[side].style.width = `${Number(percentage?.[side] ?? WIDTH) * 100}%`;
    }
  }
  override destroy() {
    // The phone holds the layer, not this element, so it has to be closed along with the widget.
    if (this.#opened) this.phone.layers.close(this.#opened);
    super.destroy();
  }
}
