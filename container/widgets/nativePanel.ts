import type { AddAtPosition, WidgetNode } from "#framework/messages";
import { drawWidget } from "../bridge/natives.ts";
import { View } from "./nativeView.ts";
import { FIRST, onceShown, SLICE } from "./portions.ts";
import { letMouseSwipe } from "./swipe.ts";
import { leaveTapsToChildren } from "./touch.ts";
import { addSetters, discard, type WidgetBase } from "./widgetBase.ts";

const across: Record<string, string> = { center: "center", right: "end", left: "start" };
const down: Record<string, string> = { middle: "center", center: "center", bottom: "end", top: "start" };

/** From so many children on, a scrolling panel leaves those out of sight undrawn. */
const MANY = 60;

/** The layout box: children side by side, or one below the other with "VBox". */
export class NativePanel extends View {
  #callOff = () => {};

  override look() {
    const { layout, hAlign, vAlign, overflow, scrollBarStyle } = this.content;
    const isColumn = layout === "VBox";
    let classes = isColumn ? "panel column" : "panel row";
    if (overflow) classes += ` scroll-${overflow}`;
    if (this.#isLong) classes += " long";
    if (scrollBarStyle === "hidden") classes += " no-bar";
    const horizontal = across[hAlign] ?? "start";
    const vertical = down[vAlign] ?? "start";
    const [main, cross] = isColumn ? [vertical, horizontal] : [horizontal, vertical];
    let style = main === "start" ? "" : `justify-content:safe ${main};`;
    if (cross !== "start") style += `align-items:${cross};`;
    return { classes, style };
  }

  get #isLong() {
    return Boolean(this.content.overflow) && this.node.children.length > MANY;
  }

  override fill() {
    this.#draw(0, this.#isLong ? FIRST : undefined);
    if (String(this.content.overflow).includes("x")) letMouseSwipe(this.element);
  }

  /** Draws some of the children; the others wait until these are shown, or until page code needs them. */
  #draw(start: number, end?: number) {
    this.page.undrawn.delete(this);
    const { children } = this.node;
    for (const child of children.slice(start, end)) this.element.append(drawWidget(this.page, child));
    if (end === undefined || end >= children.length) return;
    this.#callOff = onceShown(() => this.#draw(end, end + SLICE));
    this.page.undrawn.set(this, () => {
      this.#callOff();
      this.#draw(end);
    });
  }

  override destroy() {
    this.#callOff();
    this.page.undrawn.delete(this);
    super.destroy();
  }

  add(value: WidgetNode | AddAtPosition) {
    const { position, childJson } =
      "childJson" in value ? (value as AddAtPosition) : { position: -1, childJson: value };
    this.element.insertBefore(drawWidget(this.page, childJson), this.element.children[position] ?? null);
    leaveTapsToChildren(this.element);
  }

  remove(modelId: number) {
    const child = this.page.natives.get(modelId) as WidgetBase | undefined;
    if (child?.element.parentElement !== this.element) return;
    discard(child.element);
    child.element.remove();
  }

  removeAll() {
    for (const child of this.element.children) discard(child);
    this.element.replaceChildren();
  }

  /** Moves the panel to a place in its parent; what stands beside it stays where it is. */
  moveTo({ x, y, during }: { x?: number; y?: number; during?: number }) {
    const { element, content } = this;
    // How far it is shifted now, perhaps on its way to an earlier place.
    const { left, top } = getComputedStyle(element);
    const isShifted = content.isMoved || content.position === "relative";
    const ways = [
      { side: "left", to: x, place: element.offsetLeft, shift: left },
      { side: "top", to: y, place: element.offsetTop, shift: top },
    ];
    for (const { side, to, place, shift } of ways) {
      if (to !== undefined) content[side] = Number(to) - place + Number.parseFloat(shift);
      else if (!isShifted) content[side] = 0;
    }
    content.isMoved = true;
    element.animate([{ left, top }, {}], { duration: Number(during) || 0, easing: "ease-out" });
    this.draw();
  }
  moveToX(value: { x: number; during?: number }) {
    this.moveTo(value);
  }
  moveToY(value: { y: number; during?: number }) {
    this.moveTo(value);
  }

  // What follows is asked of a page's own panel only.

  /** No browser can forbid pictures of the screen; at least such a page isn't printed. */
  setForbitScreenShot(isForbidden: unknown) {
    this.page.element.classList.toggle("unprinted", isForbidden === true);
  }
  setPageOrientation(orientation: unknown) {
    this.page.turn(String(orientation));
  }
  getPageOrientation() {
    return this.phone.frame.screen.offsetWidth > this.phone.frame.screen.offsetHeight ? 0 : 1;
  }
  /** Nobody shakes a browser. */
  setShakeMode() {}
  takeScreenshot() {
    return "";
  }
}

addSetters(NativePanel, {
  setLayout: "layout",
  setHAlign: "hAlign",
  setVAlign: "vAlign",
  setBounces: "bounces",
});
