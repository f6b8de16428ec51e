import { keepsTouches } from "./swipe.ts";
import { swallowClick } from "./touch.ts";

const SLOP = 6;
const SCROLLERS = ".list:not(.still), .scroll-y, .scroll-xy";

export const isUpright = (x: number, y: number) => Math.abs(y) > SLOP && Math.abs(y) > Math.abs(x);

/** The mouse drags a page up and down as a finger does. Who uses a move for something else prevents its default. */
export function letMouseScroll(screen: HTMLElement) {
  screen.addEventListener("pointerdown", ({ target, pointerType, button, clientX, clientY }) => {
    const touched = target as Element;
    if (pointerType === "touch" || button > 0 || keepsTouches(touched, screen)) return;
    const inner = touched.closest(SCROLLERS);
    if (!inner || touched.closest(".wheel")) return;
    let isDragging = false;
    let last = clientY;
    const move = (event: PointerEvent) => {
      isDragging ||= isUpright(event.clientX - clientX, event.clientY - clientY);
      if (!isDragging) return;
      if (!event.defaultPrevented) scroll(inner, last - event.clientY);
      last = event.clientY;
    };
    const end = () => {
      window.removeEventListener("pointermove", move);
      for (const name of ["pointerup", "pointercancel"]) window.removeEventListener(name, end);
      if (isDragging) swallowClick();
    };
    window.addEventListener("pointermove", move);
    for (const name of ["pointerup", "pointercancel"]) window.addEventListener(name, end);
  });
}

/** What lies around the innermost one moves when that can't go any farther. */
function scroll(inner: Element, distance: number) {
  for (let part: Element | null = inner; part; part = part.parentElement?.closest(SCROLLERS) ?? null) {
    const former = part.scrollTop;
    part.scrollBy({ top: distance, behavior: "instant" });
    if (part.scrollTop !== former) return;
  }
}
