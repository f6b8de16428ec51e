/** Draws from place to place, given as shares of the element's size. */
export function drag(element: Element, ...places: [number, number][]) {
  const { left, top, width, height } = element.getBoundingClientRect();
  const types = ["pointerdown", ...places.slice(1).map(() => "pointermove"), "pointerup"];
  for (const [index, type] of types.entries()) {
    const [x, y] = places[Math.min(index, places.length - 1)];
    const place = { clientX: left + x * width, clientY: top + y * height };
    element.dispatchEvent(new PointerEvent(type, { ...place, pointerId: 1, bubbles: true }));
  }
}
