import { swallowClick } from "./touch.ts";

/** How far a finger moves before it is taken as a swipe. */
const SLOP = 8;

interface Swipe {
  /** Whether there is something to swipe to: 1 is what lies to the right. */
  canGo(direction: 1 | -1): boolean;
  /** How far the finger has moved to the right, as a share of the element's width. */
  move(share: number): void;
  /** The finger was lifted; `speed` is in widths for each second. */
  end(share: number, speed: number): void;
}

/**
 * Follows swipes to the left and right by finger and by mouse. The innermost element that can go where the
 * finger goes gets the swipe; what handles its own touches keeps them.
 */
export function swipeable(element: HTMLElement, swipe: Swipe, only?: "mouse") {
  let start: PointerEvent | undefined;
  let isSwiping = false;
  let last = { share: 0, time: 0, speed: 0 };

  element.addEventListener("pointerdown", (event) => {
    if (event.button > 0 || !event.isPrimary || (only && event.pointerType !== only)) return;
    if (keepsTouches(event.target as Element, element)) return;
    start = event;
    isSwiping = false;
  });

  element.addEventListener("pointermove", (event) => {
    if (!start || event.pointerId !== start.pointerId) return;
    const x = event.clientX - start.clientX;
    if (!isSwiping) {
      const y = event.clientY - start.clientY;
      if (Math.abs(y) > SLOP && Math.abs(y) >= Math.abs(x)) start = undefined;
      if (!start || Math.abs(x) < SLOP || !swipe.canGo(x < 0 ? 1 : -1)) return;
      isSwiping = true;
      last = { share: 0, time: start.timeStamp, speed: 0 };
      if (event.isTrusted) element.setPointerCapture(event.pointerId);
    }
    event.stopPropagation();
    const share = x / element.getBoundingClientRect().width;
    const seconds = Math.max(event.timeStamp - last.time, 1) / 1000;
    last = { share, time: event.timeStamp, speed: (share - last.share) / seconds };
    swipe.move(share);
  });

  for (const name of ["pointerup", "pointercancel"] as const) {
    element.addEventListener(name, (event) => {
      if (event.pointerId !== start?.pointerId) return;
      start = undefined;
      if (!isSwiping) return;
      isSwiping = false;
      swallowClick();
      // The browser takes a finger over when something below it scrolls; that is no quick swipe.
      const hasRested = name === "pointercancel" || event.timeStamp - last.time > 100;
      swipe.end(last.share, hasRested ? 0 : last.speed);
    });
  }
  element.addEventListener("dragstart", (event) => event.preventDefault());
}

/** Fingers scroll by themselves; with a mouse a sideways strip would stay where it is. */
export function letMouseSwipe(strip: HTMLElement) {
  let from = 0;
  const canGo = (direction: 1 | -1) => {
    from = strip.scrollLeft;
    return direction < 0 ? from > 0 : from + strip.clientWidth < strip.scrollWidth - 1;
  };
  const move = (share: number) => {
    strip.scrollLeft = from - share * strip.offsetWidth;
  };
  swipeable(strip, { canGo, move, end: move }, "mouse");
}

export function keepsTouches(target: Element, until: Element): boolean {
  if (target.matches("input, textarea")) return true;
  for (let inner: Element | null = target; inner && inner !== until; inner = inner.parentElement) {
    if (getComputedStyle(inner).touchAction === "none") return true;
  }
  return false;
}
