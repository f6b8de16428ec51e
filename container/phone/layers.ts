import type { OpenPage } from "../pages/openPage.ts";
import { moveLayer } from "./movement.ts";

/** Something that lies over a whole page until it's answered: a dialog or a picker. */
export interface Layer {
  readonly page: OpenPage;
  readonly element: HTMLElement;
  /** It stands among the page's own widgets, as a drawer does, and covers what it has to by itself. */
  readonly isInPlace?: boolean;
  /** Hears the phone's back key in place of the page. */
  pressBack(): void;
}

interface OpenLayer {
  layer: Layer;
  /** What had the focus before; it gets it back. */
  focused: Element | null;
}

/**
 * The open layers of all pages, the uppermost last. A layer is part of its page: it goes with it, and isn't
 * seen from another one. What lies below it is out of reach for finger, keyboard and screen reader.
 */
export class Layers {
  #open: OpenLayer[] = [];

  topOf(page: OpenPage | undefined): Layer | undefined {
    return this.#open.findLast(({ layer }) => layer.page === page)?.layer;
  }

  isOpen(layer: Layer | undefined) {
    return this.#open.some((open) => open.layer === layer);
  }

  open(layer: Layer) {
    const { page, element } = layer;
    this.#open.push({ layer, focused: document.activeElement });
    element.tabIndex = -1;
    element.setAttribute("role", "dialog");
    element.ariaModal = "true";
    element.onkeydown = (event) => {
      if (event.key === "Escape") layer.pressBack();
    };
    if (!layer.isInPlace) {
      element.classList.add("layer");
      element.classList.remove("leaving");
      page.element.append(element);
      this.cover(page);
      moveLayer(element, "in");
    }
    element.focus({ preventScroll: true });
  }

  close(layer: Layer) {
    const index = this.#open.findIndex((open) => open.layer === layer);
    if (index < 0) return;
    const [{ focused }] = this.#open.splice(index, 1);
    // A layer opened from this one gives the focus back to where this one had it from.
    for (const open of this.#open) {
      if (layer.element.contains(open.focused)) open.focused = focused;
    }
    const hadFocus = layer.element.contains(document.activeElement);
    if (!layer.isInPlace) {
      layer.element.classList.add("leaving");
      moveLayer(layer.element, "out", () => {
        if (!this.isOpen(layer)) layer.element.remove();
      });
      this.cover(layer.page);
    }
    if (hadFocus && focused instanceof HTMLElement) focused.focus({ preventScroll: true });
  }

  /** Only the uppermost layer of a page can be reached; a page built below an open layer asks for this, too. */
  cover(page: OpenPage) {
    const top = this.#open.findLast(({ layer }) => layer.page === page && !layer.isInPlace)?.layer.element;
    for (const element of page.element.children) {
      const isLeaving = element.classList.contains("leaving");
      (element as HTMLElement).inert = isLeaving || (top !== undefined && element !== top);
    }
  }
}
