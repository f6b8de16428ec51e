import type { WidgetContent } from "#framework/messages";
import { NativeObject } from "../bridge/native.ts";
import { isTrue, layOut } from "./layout.ts";

/** How a class's setter messages map to the content keys that they change. */
type SetterKeys = Record<string, string>;

/**
 * The machinery of everything seen: one element drawn from the content merged with its skin class. Methods
 * of this class are the container's own; messages reach only what its subclasses add.
 */
export class WidgetBase extends NativeObject {
  declare element: HTMLElement;
  /** The widget's settings over those of its skin class. */
  declare content: WidgetContent;

  override create() {
    this.content = this.phone.apps.dress(this.page.appId, this.node.content, this.kindClass());
    this.element = this.makeElement();
    (this.element as Owned).owner = this;
    this.draw();
    this.fill();
    for (const name of new Set(this.content.events)) this.listen(name);
  }

  /** The skin class of a widget that names none. */
  kindClass(): string | undefined {
    return undefined;
  }

  makeElement(): HTMLElement {
    return document.createElement("div");
  }

  /** CSS classes and declarations of this kind of widget, beside those that all widgets have. */
  look(): { classes?: string; style?: string } {
    return {};
  }

  /** Puts the widget's text or children in place, once. */
  fill() {}

  /** Starts to deliver an event; the animation events come by themselves. */
  listen(_name: string) {}

  /** Writes the element's whole look from the content. */
  draw() {
    const { classes, style } = layOut(this.content, (path) => this.pictureUrl(path));
    const own = this.look();
    this.element.className = own.classes ? `${classes} ${own.classes}` : classes;
    // Browsers remember how they have read an attribute, but not a "cssText".
    this.element.setAttribute("style", own.style ? style + own.style : style);
    const { description, disabled } = this.content;
    if (description) this.element.ariaLabel = String(description);
    if (disabled !== undefined) this.element.ariaDisabled = String(isTrue(disabled));
  }

  /** Draws a copy of this widget's element with other settings, as the rows of a list need. */
  drawCopy(copy: HTMLElement, settings: Partial<WidgetContent>) {
    const { element, content } = this;
    this.element = copy;
    this.content = { ...content, ...settings };
    this.draw();
    this.element = element;
    this.content = content;
  }

  /** Shows a value in a copy of this widget's element; without one the widget's own. */
  showIn(_copy: HTMLElement, _value: unknown) {}

  change(key: string, value: unknown) {
    this.content[key] = value;
    this.draw();
  }

  pictureUrl(path: string) {
    return this.phone.resources.url(this.page.appId, path);
  }

  override destroy() {
    if (this.page.natives.get(this.modelId) === this) this.page.natives.delete(this.modelId);
  }
}

/** Noted on the element itself: a map of many thousand elements would cost more than drawing them. */
interface Owned extends Element {
  owner?: WidgetBase;
}

/** The widget that drew an element; copies have none. */
export const ownerOf = (element: Owned) => element.owner;

/** Ends the widgets of an element and of all below it. */
export function discard(element: Element) {
  for (const inner of element.querySelectorAll(".view")) ownerOf(inner)?.destroy();
  ownerOf(element)?.destroy();
}

/** Adds one method for each setter message that only changes a content key and the look. */
export function addSetters<T extends WidgetBase>(Class: { prototype: T }, setters: SetterKeys) {
  for (const [method, key] of Object.entries(setters)) {
    Object.defineProperty(Class.prototype, method, {
      value(this: T, value: unknown) {
        this.change(key, value);
      },
    });
  }
}
