/** A place within an element, in units. */
export interface Place {
  x: number;
  y: number;
}

interface Drag {
  start(place: Place): void;
  move(place: Place): void;
  end?(): void;
}

/** Follows one finger, pen or mouse from where it touches the element until it is lifted. The style sheet keeps the element from being scrolled. */
export function draggable(element: HTMLElement, { start, move, end }: Drag, only?: "mouse") {
  let pointer: number | undefined;
  element.addEventListener("pointerdown", (event) => {
    if (pointer !== undefined || event.button > 0 || (only && event.pointerType !== only)) return;
    pointer = event.pointerId;
    if (event.isTrusted) element.setPointerCapture(pointer);
    start(placeIn(element, event));
  });
  element.addEventListener("pointermove", (event) => {
    if (event.pointerId !== pointer) return;
    // A quick finger has been at more places than the browser has events.
    const steps = event.getCoalescedEvents();
    for (const step of steps.length > 0 ? steps : [event]) move(placeIn(element, step));
  });
  for (const name of ["pointerup", "pointercancel"] as const) {
    element.addEventListener(name, (event) => {
      if (event.pointerId !== pointer) return;
      pointer = undefined;
      end?.();
    });
  }
}

/** Lets a finger draw lines on a sheet; `prepare` runs before each line. */
export function drawable(sheet: HTMLCanvasElement, prepare: () => void) {
  const pen = sheet.getContext("2d")!;
  const draw = ({ x, y }: Place) => {
    pen.lineTo(x, y);
    pen.stroke();
  };
  draggable(sheet, {
    start: (place) => {
      prepare();
      pen.beginPath();
      pen.moveTo(place.x, place.y);
      draw(place);
    },
    move: draw,
  });
}

/** On a real phone the page is drawn larger than its units say. */
export function placeIn(element: HTMLElement, { clientX, clientY }: MouseEvent): Place {
  const { left, top, width, height } = element.getBoundingClientRect();
  return {
    x: ((clientX - left) / width) * element.offsetWidth,
    y: ((clientY - top) / height) * element.offsetHeight,
  };
}
