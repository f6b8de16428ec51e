import { isTrue } from "./layout.ts";
import type { WidgetBase } from "./widgetBase.ts";

/** Makes a widget a button for finger, mouse, keyboard and screen reader. The innermost one gets the tap. */
export function tappable(widget: WidgetBase) {
  const { element } = widget;
  if (element.onclick) return;
  element.setAttribute("role", "button");
  element.tabIndex = 0;
  leaveTapsToChildren(element);
  element.onclick = (event) => {
    event.stopPropagation();
    if (!isTrue(widget.content.disabled)) widget.fire("onClick");
  };
  element.onkeydown = (event) => {
    if ((event.key !== "Enter" && event.key !== " ") || event.target !== element) return;
    event.preventDefault();
    element.click();
  };
}

/** A panel that scrolls or holds something to tap hears taps beside that, but isn't one large button itself. */
export function leaveTapsToChildren(inner: Element) {
  for (let panel: Element | null = inner; panel; panel = panel.parentElement) {
    if (!panel.matches('.panel[role="button"]')) continue;
    if (!panel.matches(".scroll-x, .scroll-y, .scroll-xy") && !panel.querySelector("[tabindex]")) continue;
    panel.removeAttribute("role");
    panel.removeAttribute("tabindex");
  }
}

const HOLD_TIME = 500;
/** A finger that has moved this far is dragging, not holding. */
const STILL = 10;

/** Raises a "hold" event on what is pressed for long, and keeps the click that follows from being a tap. */
export function watchHolds(screen: HTMLElement) {
  let timer = 0;
  let started = { x: 0, y: 0 };
  const stop = () => window.clearTimeout(timer);
  screen.addEventListener("pointermove", ({ clientX, clientY }) => {
    if (Math.hypot(clientX - started.x, clientY - started.y) > STILL) stop();
  });
  screen.addEventListener("pointerdown", ({ target, clientX, clientY }) => {
    stop();
    started = { x: clientX, y: clientY };
    timer = window.setTimeout(() => {
      const hold = new CustomEvent("hold", { bubbles: true, cancelable: true, detail: started });
      if (!target?.dispatchEvent(hold)) {
        screen.addEventListener("click", swallow, { capture: true, once: true });
        screen.addEventListener("pointerdown", () => screen.removeEventListener("click", swallow, true), {
          capture: true,
          once: true,
        });
      }
    }, HOLD_TIME);
  });
  for (const end of ["pointerup", "pointercancel", "scroll"]) screen.addEventListener(end, stop, true);
  // The browser's own menu for pictures would take the finger away from the page.
  screen.addEventListener("contextmenu", (event) => {
    const isField = event.target instanceof Element && event.target.matches("input, textarea");
    if ((event as PointerEvent).pointerType === "touch" && !isField) event.preventDefault();
  });
}

/**
 * The second half of a double click is no tap on a page or a dialog that the first half has brought into sight, nor on
 * a page that has been covered since, as it is while it waits for a service.
 */
export function dropStrayClicks(screen: HTMLElement) {
  let meant: Element | null = null;
  screen.addEventListener("cover", () => {
    meant = null;
  });
  screen.addEventListener(
    "click",
    (event) => {
      const touched = (event.target as Element).closest(".layer, .page, .system-alert");
      if (event.detail <= 1) meant = touched;
      else if (touched !== meant) swallow(event);
    },
    true,
  );
}

const rowOf = ({ target }: Event) => (target as Element).closest(".slab > *");

/**
 * A mouse's click is lost when its row is drawn anew between press and release, as happens to who has just come back
 * to a list that refreshes itself. A row that says the same as the pressed one gets it all the same.
 */
export function keepClicks(list: HTMLElement) {
  let pressed: Element | null = null;
  list.addEventListener("pointerdown", (event) => {
    pressed = event.pointerType === "mouse" && event.button === 0 ? rowOf(event) : null;
  });
  list.addEventListener("pointerup", (event) => {
    const isLost = pressed && !pressed.isConnected && rowOf(event)?.textContent === pressed.textContent;
    pressed = null;
    if (isLost) (event.target as HTMLElement).click();
  });
}

/** Only who moves about with the keys needs to see where they are; a finger's keyboard has no such keys. */
export function watchKeys(screen: HTMLElement) {
  screen.addEventListener("pointerdown", () => screen.classList.add("touched"), true);
  screen.addEventListener("keydown", ({ key }) => key === "Tab" && screen.classList.remove("touched"), true);
}

const swallow = (event: Event) => event.stopPropagation();

/** A mouse clicks on what it has dragged; that is no tap. */
export function swallowClick() {
  window.addEventListener("click", swallow, true);
  window.setTimeout(() => window.removeEventListener("click", swallow, true));
}
