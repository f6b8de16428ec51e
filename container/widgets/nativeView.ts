/*
 * Gives widgets their common events, measures, scrolling and animations. Most setters are made
 * from a table that pairs a method name with a field of content, and the getters for margins and
 * paddings are added to the prototype in a loop. Events are attached to the element only when page
 * code has asked for them, and are passed on through fire.
 */
import { play } from "./animations.ts";
import { isTrue } from "./layout.ts";
import { tappable } from "./touch.ts";
import { addSetters, WidgetBase } from "./widgetBase.ts";

/** The twin of every widget: sizes, margins, colours, visibility, scrolling and motion. */
export class View extends WidgetBase {
  override listen(name: string) {
    if (name === "onClick") tappable(this);
    if (name === "onClickHold") {
      // Stopping the event here keeps a widget around this one from reporting the same hold.
      this.element.addEventListener("hold", (event) => {
        event.preventDefault();
        event.stopPropagation();
        this.fire("onClickHold");
      });
    }
    if (name === "afterRender") this.#tellSize();
    if (name === "onPressDown") this.element.addEventListener("pointerdown", () => this.fire("onPressDown"));
    if (name === "onPressUp") {
      // A press that the browser takes over, for example to scroll, ends in pointercancel and
      // never in pointerup.
      for (const end of ["pointerup", "pointercancel"])
        this.element.addEventListener(end, () => this.fire("onPressUp"));
    }
  }

  /** Page code may ask for an event again, with a new handler; it is still delivered once. */
  addEvent(name: string) {
    // A second listener on the element would deliver the event twice.
    if (this.content.events.includes(name)) return;
    this.content.events.push(name);
    this.listen(name);
  }

  /** Once, as soon as the widget has a size. */
  #tellSize() {
    const watcher = new ResizeObserver(() => {
      // The observer also reports a widget that is still hidden, with width 0; it goes on watching
      // until there is a width.
      if (!this.getWidth()) return;
      watcher.disconnect();
      this.fire("afterRender", this.getWidth(), this.getHeight());
    });
    watcher.observe(this.element);
  }

  setValue(value: unknown) {
    this.content.value = value;
  }
  getValue(): string {
    return String(this.content.value ?? "");
  }
  setTag(tag: unknown) {
    this.content.tag = tag;
  }

  getWidth() {
    // The size in the layout, which a transform such as a scaling animation doesn't change.
    return Math.round(this.element.offsetWidth);
  }
  getHeight() {
    return Math.round(this.element.offsetHeight);
  }
  getTop() {
    return Math.round(this.element.offsetTop);
  }
  getLeft() {
    return Math.round(this.element.offsetLeft);
  }

  setDisplay(display: unknown) {
    this.change("display", display);
    // Sent after the change, so that a listener further up finds the new display in place.
    if (isTrue(this.content.isOnTop)) this.element.dispatchEvent(new Event("cover", { bubbles: true }));
  }

  scrollByY(dy: string) {
    this.element.scrollBy({ top: Number(dy) });
  }
  scrollToY({ y, during }: { y: unknown; during: number }) {
    this.scrollTo({ y, during });
  }
  scrollToX({ x, during }: { x: unknown; during: number }) {
    this.scrollTo({ x, during });
  }
  scrollTo({ x, y, during }: { x?: unknown; y?: unknown; during: number }) {
    // A direction left undefined keeps its scroll place. The duration only picks the manner: 300
    // glides at the browser's own pace, 100 or less jumps.
    this.element.scrollTo({
      left: x === undefined ? undefined : Number(x),
      top: y === undefined ? undefined : Number(y),
      behavior: during > 100 ? "smooth" : "instant",
    });
  }

  setAnimal(animations: Parameters<typeof play>[1]) {
    play(this, animations);
  }
  clearAnimation() {
    // Cancelling drops the effect of an animation, finished ones that still hold their end state
    // included, so the element returns to its plain style.
    for (const animation of this.element.getAnimations()) animation.cancel();
  }
}

addSetters(View, {
  setWidth: "width",
  setHeight: "height",
  setOffSetX: "offSetX",
  setBackgroundImage: "backgroundImage",
  setPressBackgroundImage: "backgroundPress",
  setBackgroundColor: "backgroundColor",
  setBorderColor: "borderColor",
  setMarginLeft: "marginLeft",
  setMarginRight: "marginRight",
  setMarginTop: "marginTop",
  setMarginBottom: "marginBottom",
  setPaddingLeft: "paddingLeft",
  setPaddingRight: "paddingRight",
  setPaddingTop: "paddingTop",
  setPaddingBottom: "paddingBottom",
  setMinHeight: "minHeight",
  setMinWidth: "minWidth",
  setVisibility: "visibility",
  setWeight: "weight",
  setOpacity: "opacity",
  setTop: "top",
  setLeft: "left",
});

/** Distances that page code asks back. */
for (const key of ["margin", "padding"] as const) {
  for (const side of ["Left", "Right", "Top", "Bottom"] as const) {
    // "margin" and "Left" give "getMarginLeft".
    const method = `get${key[0].toUpperCase()}${key.slice(1)}${side}`;
    Object.defineProperty(View.prototype, method, {
      value(this: View) {
        // The computed style is text: "12.5px" becomes 12, and "auto", which is no number, becomes
        // 0.
        return Number.parseInt(getComputedStyle(this.element)[`${key}${side}`], 10) || 0;
      },
    });
  }
}
