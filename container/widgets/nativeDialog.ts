/*
 * Puts widgets of a page on a layer above it and tells the page how the user leaves. A
 * `CustomDialog` holds just the view it's given; other kinds get a frame around it with title,
 * text and icon, and with buttons if the kind is `Dialog`. Opening and closing go through the
 * phone's layers, which are handed the same layer object each time. Buttons, the back key and
 * touches outside lead, where the settings allow it, to a close followed by an event.
 */
import type { WidgetNode } from "#framework/messages";
import { drawWidget } from "../bridge/natives.ts";
import type { Layer } from "../phone/layers.ts";
import { isFalse, isTrue } from "./layout.ts";
import { View } from "./nativeView.ts";
import { discard } from "./widgetBase.ts";

/** A dialog over its page: a page's own widgets, alone or in the container's frame with title and buttons. */
export class NativeDialog extends View {
  readonly #layer: Layer = {
    page: this.page,
    element: document.createElement("div"),
    pressBack: () => {
      // Only an explicit false keeps the dialog open; without the setting the back key closes it.
      if (!isFalse(this.content.canceledOnBackkeyPress)) this.#giveUp();
    },
  };
  #frame?: DialogFrame;

  get #holder() {
    return this.#frame?.body ?? this.element;
  }

  override look() {
    if (this.#frame) return { classes: "dialog-frame" };
    return { classes: `dialog-area panel column${this.content.isSheet ? " sheet" : ""}` };
  }

  override fill() {
    this.#layer.element.className = "dialog panel column";
    this.#layer.element.append(this.element);
    this.#watchOutside();
    const kind = this.content.constructionInfo?.dialogType;
    if (kind !== "CustomDialog") {
      this.#frame = new DialogFrame(kind === "Dialog", (name) => {
        // Closed first, so `customDialogClosed` comes before the button's own event.
        this.close();
        this.fire(name);
      });
      this.element.append(...this.#frame.elements);
      // `look()` answers with other classes now that there is a frame.
      this.draw();
    }
    if (this.content.view) this.setView(this.content.view);
  }

  /** The path of a touch is asked: what was touched may be gone by the time the touch arrives here. */
  #watchOutside() {
    const { element } = this.#layer;
    const isOutside = (event: Event) => {
      // Without a frame, `element` is the area around the view, so the view itself is what counts
      // as inside.
      const inside = this.#frame ? this.element : this.element.firstElementChild;
      return !inside || !event.composedPath().includes(inside);
    };
    // A press that begins on the view and is let go outside also ends in a click on the layer, and
    // it must not close the dialog.
    let hasBegunOutside = false;
    element.onpointerdown = (event) => {
      hasBegunOutside = isOutside(event);
    };
    element.onclick = (event) => {
      if (hasBegunOutside && isOutside(event) && isTrue(this.content.canceledOnTouchOutside)) this.#giveUp();
    };
  }

  /** The user leaves the dialog without an answer. */
  #giveUp() {
    // This way out fires `onCancel` alone, not `customDialogClosed`.
    this.phone.layers.close(this.#layer);
    this.fire("onCancel");
  }

  setCanceledOnTouchOutside(flag: unknown) {
    this.content.canceledOnTouchOutside = flag;
  }

  setView(view: WidgetNode) {
    for (const former of this.#holder.children) discard(former);
    this.#holder.replaceChildren(drawWidget(this.page, view));
  }

  setTitle(text: string) {
    this.#frame?.title.replaceChildren(text);
  }
  setText(text: string) {
    this.#frame?.text.replaceChildren(text);
  }
  setIcon(path: string) {
    if (this.#frame) this.#frame.icon.src = this.pictureUrl(path);
  }
  setB1_text(text: string) {
    this.#frame?.buttons[0].replaceChildren(text);
  }
  setB2_text(text: string) {
    this.#frame?.buttons[1].replaceChildren(text);
  }

  /** A dialog without anything in it would only lock the page. */
  show() {
    // A frame brings its own elements, so this concerns a `CustomDialog` whose view was not set.
    if (this.element.childElementCount === 0) {
      this.phone.log.write("warn", "dialog", `${this.page.path} shows a dialog without a view`);
    } else if (!this.phone.layers.isOpen(this.#layer)) this.phone.layers.open(this.#layer);
  }

  close() {
    this.phone.layers.close(this.#layer);
    this.fire("customDialogClosed");
  }

  override destroy() {
    this.phone.layers.close(this.#layer);
    for (const child of this.element.children) discard(child);
    super.destroy();
  }
}

/** What the container draws itself; parts that stay empty take no room. */
class DialogFrame {
  readonly icon = document.createElement("img");
  readonly title = document.createElement("h2");
  readonly text = document.createElement("p");
  readonly body = document.createElement("div");
  readonly buttons: HTMLButtonElement[] = [];
  readonly elements: HTMLElement[];

  constructor(hasButtons: boolean, press: (eventName: string) => void) {
    const row = document.createElement("footer");
    // Without buttons the list stays empty, and so does the footer.
    for (const name of hasButtons ? ["onFirstClick", "onSecondClick"] : []) {
      const button = document.createElement("button");
      button.onclick = () => press(name);
      this.buttons.push(button);
    }
    // Only the first button has a label from the start; the second waits for `setB2_text`.
    this.buttons[0]?.append("确定");
    row.append(...this.buttons);
    this.icon.alt = "";
    const head = document.createElement("header");
    head.append(this.icon, this.title);
    this.elements = [head, this.text, this.body, row];
  }
}
