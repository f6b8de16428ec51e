/** As far as a finger may slip during a tap. */
const SLIP = 8;

/** Across a turned phone, browsers don't scroll a page that lies in another one: here it follows the finger. */
export function followFinger() {
  const state = { x: 0, y: 0, isDragging: false };
  const begin = ({ touches }: TouchEvent) => {
    const { clientX: x, clientY: y } = touches[0]!;
    Object.assign(state, { x, y, isDragging: false });
  };
  const move = (event: TouchEvent) => {
    const { clientX: x, clientY: y } = event.touches[0]!;
    event.preventDefault();
    if (!state.isDragging && Math.hypot(x - state.x, y - state.y) < SLIP) return;
    scrollBy(state.x - x, state.y - y);
    Object.assign(state, { x, y, isDragging: true });
  };
  // What lies under the finger has moved with it, and would take that for a tap.
  const end = (event: TouchEvent) => state.isDragging && event.stopPropagation();
  addEventListener("touchstart", begin, { capture: true });
  addEventListener("touchmove", move, { capture: true, passive: false });
  addEventListener("touchend", end, { capture: true });
}
