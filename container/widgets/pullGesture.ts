import { isUpright } from "./mouseScroll.ts";

/** One end of a list that can be pulled beyond its rows. */
export interface PullEnd {
  /** Shown in the room that the pull opens. */
  readonly feedback: HTMLElement;
  canPull(): boolean;
  start(): void;
  move(distance: number): void;
  /** The pull is far enough now: letting go will load. */
  arm(): void;
  /** No longer far enough. */
  disarm(): void;
  release(distance: number, isArmed: boolean): void;
}

type Side = "top" | "bottom";

/** The list follows the finger ever less; it never moves farther than this. */
const FARTHEST = 160;
const ARMED_AT = 60;
/** So long after its last turn a wheel counts as let go. */
const WHEEL_PAUSE = 180;
const MOTION = "translate 0.25s ease-out";

const damped = (distance: number) => FARTHEST * (1 - Math.exp(-distance / (FARTHEST * 1.75)));

/**
 * Pulls a list beyond its ends by finger, mouse or wheel. A loading end keeps its feedback in the flow above or
 * below the rows until it's closed.
 */
export class PullGesture {
  #active?: { side: Side; from: number; distance: number; isArmed: boolean };
  #loading?: Side;
  #wheelTimer = 0;
  #lastWheel = 0;

  /** `list` scrolls `body`, which holds the rows between the feedback of the two ends. */
  constructor(
    private readonly list: HTMLElement,
    private readonly body: HTMLElement,
    private readonly ends: Record<Side, PullEnd>,
  ) {
    list.addEventListener("touchstart", (event) => this.#touch(event), { passive: true });
    list.addEventListener("pointerdown", (event) => this.#press(event));
    list.addEventListener("wheel", (event) => this.#turnWheel(event), { passive: false });
  }

  get isPulled() {
    return this.#active !== undefined;
  }

  /** Ends the loading that a pull began. */
  close() {
    const side = this.#loading;
    if (!side) return;
    this.#loading = undefined;
    const { feedback } = this.ends[side];
    const height = feedback.offsetHeight;
    feedback.classList.remove("loading", "open");
    if (side === "bottom") return;
    const scrolled = this.list.scrollTop;
    if (scrolled > 0) this.list.scrollTop = scrolled - height;
    else this.#slideFrom(height);
  }

  /** A finger's events go to what it has touched first, even when the list has drawn its rows anew since. */
  #touch({ touches: [start], target }: TouchEvent) {
    const touched = target as HTMLElement;
    const from = { x: start.clientX, y: start.clientY };
    const move = (event: TouchEvent) => {
      const [{ clientX, clientY }] = event.touches;
      if (!this.#active && !isUpright(clientX - from.x, clientY - from.y)) return;
      if (!event.cancelable) return;
      if (this.#pullTo(clientY, clientY - from.y)) event.preventDefault();
    };
    const end = () => {
      touched.removeEventListener("touchmove", move);
      for (const name of ["touchend", "touchcancel"]) touched.removeEventListener(name, end);
      this.#release();
    };
    touched.addEventListener("touchmove", move, { passive: false });
    for (const name of ["touchend", "touchcancel"]) touched.addEventListener(name, end);
  }

  #press({ pointerType, button, clientX, clientY }: PointerEvent) {
    if (pointerType === "touch" || button > 0) return;
    let isDragging = false;
    let last = clientY;
    const move = (event: PointerEvent) => {
      isDragging ||= isUpright(event.clientX - clientX, event.clientY - clientY);
      if (!isDragging) return;
      this.list.classList.add("dragged");
      if (this.#pullTo(event.clientY, event.clientY - last)) event.preventDefault();
      last = event.clientY;
    };
    const end = () => {
      window.removeEventListener("pointermove", move);
      window.removeEventListener("pointerup", end);
      window.removeEventListener("pointercancel", end);
      this.list.classList.remove("dragged");
      this.#release();
    };
    window.addEventListener("pointermove", move);
    window.addEventListener("pointerup", end);
    window.addEventListener("pointercancel", end);
  }

  /** Only a wheel that begins to turn at an end pulls it, not one that has just scrolled there. */
  #turnWheel(event: WheelEvent) {
    const isFresh = event.timeStamp - this.#lastWheel > WHEEL_PAUSE;
    this.#lastWheel = event.timeStamp;
    if (!this.#active && !(isFresh && this.#begin(-event.deltaY, 0))) return;
    event.preventDefault();
    const { side, distance } = this.#active!;
    this.#moveTo(distance + (side === "top" ? -event.deltaY : event.deltaY));
    window.clearTimeout(this.#wheelTimer);
    this.#wheelTimer = window.setTimeout(() => this.#release(), WHEEL_PAUSE);
  }

  #pullTo(y: number, step: number) {
    if (!this.#active && !this.#begin(step, y)) return false;
    const { side, from } = this.#active!;
    this.#moveTo(side === "top" ? y - from : from - y);
    return true;
  }

  #begin(step: number, from: number) {
    const { scrollTop, scrollHeight, clientHeight } = this.list;
    const isAtEnd = step > 0 ? scrollTop <= 0 : scrollTop + clientHeight >= scrollHeight - 1;
    const side = step > 0 ? "top" : "bottom";
    if (step === 0 || !isAtEnd || this.#loading || !this.ends[side].canPull()) return false;
    this.#active = { side, from, distance: 0, isArmed: false };
    this.body.style.transition = "";
    this.ends[side].feedback.classList.add("open");
    this.ends[side].start();
    return true;
  }

  #moveTo(distance: number) {
    const active = this.#active!;
    const end = this.ends[active.side];
    active.distance = Math.max(0, distance);
    const shift = damped(active.distance);
    this.body.style.translate = `0 ${active.side === "top" ? shift : -shift}px`;
    end.move(active.distance);
    if (shift >= ARMED_AT === active.isArmed) return;
    active.isArmed = !active.isArmed;
    if (active.isArmed) end.arm();
    else end.disarm();
  }

  #release() {
    const active = this.#active;
    if (!active) return;
    this.#active = undefined;
    const { side, distance, isArmed } = active;
    const { feedback } = this.ends[side];
    const shift = damped(distance);
    if (isArmed) {
      this.#loading = side;
      feedback.classList.add("loading");
    }
    const room = isArmed ? feedback.offsetHeight : 0;
    if (isArmed && side === "bottom") this.list.scrollTop = this.list.scrollHeight;
    this.#slideFrom(side === "top" ? shift - room : room - shift, () => {
      if (!isArmed && this.#active?.side !== side) feedback.classList.remove("open");
    });
    this.ends[side].release(distance, isArmed);
  }

  #slideFrom(shift: number, done?: () => void) {
    const { style } = this.body;
    style.transition = "";
    style.translate = `0 ${shift}px`;
    // The browser has to see the start before it can move from there.
    void this.body.offsetHeight;
    style.transition = MOTION;
    style.translate = "";
    if (done) window.setTimeout(done, 250);
  }
}
