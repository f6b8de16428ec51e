/** The narrower the layout, the larger the words on the screen. */
const NARROWEST = 280;
const STEP = 15;

const GROWING = 1;
const SHRINKING = -1;
type Direction = typeof GROWING | typeof SHRINKING;

/** Fingers tremble: it takes more than five moves one way until they count as a direction. */
export class PinchDirection {
  #direction?: Direction;
  #count = 0;

  /** Hears a move, and answers in which direction the fingers are going. */
  hear(move: Direction): Direction | undefined {
    this.#count = move === this.#direction ? 0 : this.#count + move;
    if (Math.abs(this.#count) > 5) {
      this.#direction = move;
      this.#count = 0;
    }
    return this.#direction;
  }
}

/** Where marks begin along one side: 20 of them if there is room, or as many as fit, spread evenly. */
function spread(room: number, size: number, gap: number): number[] {
  const start = 20;
  let count = 20;
  let between = gap;
  if (start + size * count + gap * (count - 1) > room) {
    count = Math.max(0, Math.floor((room - start + gap) / (size + gap)));
    between = count > 1 ? Math.floor((room - start - size * count) / (count - 1)) : 0;
  }
  return Array.from({ length: count }, (_, index) => start + (size + between) * index);
}

/** The places of the reader's name on a document of this size. */
export function placeMarks(width: number, height: number) {
  const markWidth = Math.ceil((width - 140) / 2);
  const markHeight = Math.ceil((markWidth * 3) / 5);
  return {
    markWidth,
    markHeight,
    lefts: spread(width, markWidth, 100),
    tops: spread(height, markHeight, 50),
  };
}

const MARK = "mask_div_name";

function drawMarks(name: string, width: number) {
  for (const mark of document.querySelectorAll(`.${MARK}`)) mark.remove();
  const height = Math.max(document.body.scrollHeight, document.body.clientHeight);
  const { markWidth, markHeight, lefts, tops } = placeMarks(width, height);
  const marks = tops.flatMap((top) =>
    lefts.map((left) => {
      const mark = document.createElement("div");
      mark.className = MARK;
      mark.textContent = name;
      mark.style.cssText = `position:absolute;left:${left}px;top:${top}px;width:${markWidth}px;height:${markHeight}px;overflow:hidden;z-index:9999;opacity:.1;pointer-events:none;transform:rotate(-15deg);color:#888888;font-size:${Math.ceil(width / 20)}px;text-align:center`;
      return mark;
    }),
  );
  document.body.append(...marks);
}

/**
 * Shows a document that a service has made a web page of: as wide as paper, with the reader's name all over it. Two
 * fingers make its words larger or smaller, and they wrap anew each time.
 */
export function viewDocument(name: string, width: number) {
  const style = document.createElement("style");
  style.textContent = "div{margin:0px !important;}";
  const viewport = document.createElement("meta");
  viewport.name = "viewport";
  for (const former of document.querySelectorAll('meta[name="viewport"]')) former.remove();
  document.head.append(style, viewport);
  document.body.removeAttribute("class");
  Object.assign(document.body.style, { paddingLeft: "20px", paddingRight: "20px", wordBreak: "break-all" });

  let present = width;
  const layOut = () => {
    viewport.content = `width=${present}, user-scalable=no`;
    drawMarks(name, present);
  };
  layOut();

  const direction = new PinchDirection();
  let distance = 0;
  const distanceOf = ([one, other]: TouchList) =>
    Math.hypot(one!.clientX - other!.clientX, one!.clientY - other!.clientY);
  document.addEventListener("touchstart", ({ touches }) => {
    if (touches.length > 1) distance = distanceOf(touches);
  });
  document.addEventListener("touchend", () => {
    distance = 0;
  });
  const follow = (event: TouchEvent) => {
    if (event.touches.length < 2 || distance === 0) return;
    event.preventDefault();
    const next = distanceOf(event.touches);
    const step = (STEP * next) / distance;
    const move = Math.sign(next - distance) as Direction | 0;
    distance = next;
    if (move === 0 || direction.hear(move) !== move) return;
    if (move === GROWING && present <= NARROWEST) return;
    present -= move * step;
    layOut();
  };
  document.addEventListener("touchmove", follow, { passive: false });
}
