import { element } from "../element.ts";

const STEPS = [1, 1.5, 2, 3];
const LARGEST = 4;

/**
 * Lets two fingers or two buttons enlarge a document. One that is wider than the screen is made as narrow as that;
 * from there the person goes on.
 */
export function makeSizes(sheet: HTMLElement, scroller: HTMLElement): HTMLElement {
  const fitting = Math.min(1, scroller.clientWidth / sheet.scrollWidth);
  let size = 1;
  /** What lies at this place of the screen stays there. */
  const resize = (next: number, x = scroller.clientWidth / 2, y = scroller.clientHeight / 2) => {
    const growth = next / size;
    const [left, top] = [scroller.scrollLeft + x, scroller.scrollTop + y];
    size = next;
    sheet.style.zoom = String(fitting * size);
    scroller.scrollTo(left * growth - x, top * growth - y);
  };
  sheet.style.zoom = String(fitting);
  watchFingers(sheet, scroller, (growth, x, y) =>
    resize(Math.min(LARGEST, Math.max(1, size * growth)), x, y),
  );
  const smaller = () => resize(STEPS.findLast((step) => step < size) ?? 1);
  const larger = () => resize(STEPS.find((step) => step > size) ?? size);
  return element(
    "div",
    { className: "sizes" },
    element("button", { ariaLabel: "缩小", onclick: smaller }, "－"),
    element("button", { ariaLabel: "放大", onclick: larger }, "＋"),
  );
}

type OnPinch = (growth: number, x: number, y: number) => void;

/** While the fingers move, the document is only stretched: to lay it out anew takes too long for that. */
function watchFingers(sheet: HTMLElement, scroller: HTMLElement, onPinch: OnPinch) {
  let start: { distance: number; x: number; y: number } | undefined;
  let growth = 1;
  const distanceOf = ([one, other]: TouchList) =>
    Math.hypot(one!.clientX - other!.clientX, one!.clientY - other!.clientY);
  scroller.addEventListener("touchstart", ({ touches }) => {
    if (touches.length !== 2) return;
    const [x, y] = [touches[0]!.clientX + touches[1]!.clientX, touches[0]!.clientY + touches[1]!.clientY];
    start = { distance: distanceOf(touches) || 1, x: x / 2, y: y / 2 };
    const { left, top, width, height } = sheet.getBoundingClientRect();
    sheet.style.transformOrigin = `${((start.x - left) / width) * 100}% ${((start.y - top) / height) * 100}%`;
  });
  const stretch = (event: TouchEvent) => {
    if (!start || event.touches.length !== 2) return;
    event.preventDefault();
    growth = distanceOf(event.touches) / start.distance;
    sheet.style.transform = `scale(${growth})`;
  };
  scroller.addEventListener("touchmove", stretch, { passive: false });
  const end = () => {
    if (!start) return;
    const { left, top } = scroller.getBoundingClientRect();
    sheet.style.transform = "";
    onPinch(growth, start.x - left, start.y - top);
    start = undefined;
    growth = 1;
  };
  scroller.addEventListener("touchend", end);
  scroller.addEventListener("touchcancel", end);
}
