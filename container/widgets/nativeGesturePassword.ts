/*
 * Records a pattern joined with a finger or the number keys and draws it as SVG. Drags and keys
 * share one state: a start empties the pattern, touches and keys add points, and an end fires
 * `onFinished` and leaves the pattern on show for a moment. Only the drawing is wiped then;
 * `getPassword()` gives the pattern until the next start.
 */
import { draggable, type Place } from "./drag.ts";
import { units } from "./layout.ts";
import { NativePanel } from "./nativePanel.ts";
import { colors } from "./nativeSwitchButton.ts";
import { addSetters } from "./widgetBase.ts";

/** The pad is drawn on a field of 300 by 300, its points 100 apart. */
const SIDE = 300;
/**
 * Point 5, for example, lies in the third column and second row, at 250, 150.
 */
const POINTS = Array.from({ length: 9 }, (_, index) => ({
  x: 50 + 100 * (index % 3),
  y: 50 + 100 * Math.floor(index / 3),
}));
/**
 * Less than half the distance between points, so a finger is never within reach of two.
 */
const REACH = 34;
/** How long a finished pattern can be seen. */
const SHOWN = 600;

const svg = (tag: string, attributes: Record<string, unknown>) => {
  // SVG elements need their namespace; `createElement` would make HTML elements that draw nothing.
  const element = document.createElementNS("http://www.w3.org/2000/svg", tag);
  for (const [name, value] of Object.entries(attributes)) element.setAttribute(name, String(value));
  return element;
};

/** Nine points, numbered 0 to 8 row by row, to join into a pattern. The number keys 1 to 9 join them, too. */
export class NativeGesturePassword extends NativePanel {
  #pattern = "";
  #isDrawing = false;
  #line = svg("polyline", { class: "line" });
  #points = POINTS.map(({ x, y }) => {
    const point = svg("g", { class: "point", transform: `translate(${x} ${y})` });
    point.append(svg("circle", { class: "big", r: 30 }), svg("circle", { class: "small", r: 10 }));
    return point;
  });
  #wipeTimer = 0;

  override look() {
    const { content } = this;
    const style = colors({
      big: content.bigPointBackgroundColor,
      "big-on": content.bigPointHighlightColor,
      small: content.smallPointBackgroundColor,
      "small-on": content.smallPointHighlightColor,
      line: content.lineBackgroundColor,
      border: content.pointBorderColor,
      "border-on": content.pointBorderHighlightColor,
    });
    return { classes: "gesture-pad", style: `${style}--line-width:${units(content.lineWidth) || 2};` };
  }

  override fill() {
    const { element } = this;
    const pad = svg("svg", { viewBox: `0 0 ${SIDE} ${SIDE}` }) as SVGSVGElement;
    pad.append(this.#line, ...this.#points);
    element.append(pad);
    element.tabIndex = 0;
    element.setAttribute("role", "application");
    element.ariaLabel ??= "手势密码：按数字键1至9连接各点，按回车键结束";
    element.onkeydown = (event) => this.#pressKey(event);
    draggable(element, {
      start: (place) => {
        this.#start();
        this.#reach(place);
      },
      move: (place) => this.#reach(place),
      end: () => this.#end(),
    });
  }

  getPassword() {
    return this.#pattern;
  }

  #start() {
    this.#isDrawing = true;
    this.#pattern = "";
    this.#draw();
  }

  #end() {
    // Enter may come when nothing was begun, and must not fire the event again.
    if (!this.#isDrawing) return;
    this.#isDrawing = false;
    // Drawn without the finger, so the loose end of the line goes.
    this.#draw();
    this.fire("onFinished");
    this.#wipeTimer = window.setTimeout(() => this.#draw(""), SHOWN);
  }

  /** The field keeps its proportions in the middle of the widget. */
  #reach({ x, y }: Place) {
    const { offsetWidth, offsetHeight } = this.element;
    // In a widget of 600 by 400 the scale is 0.75, so a touch at 170, 70 lands at 52.5, 52.5 on
    // the field and joins point 0.
    const scale = SIDE / Math.min(offsetWidth, offsetHeight);
    const place = {
      x: SIDE / 2 + (x - offsetWidth / 2) * scale,
      y: SIDE / 2 + (y - offsetHeight / 2) * scale,
    };
    const index = POINTS.findIndex((point) => Math.hypot(point.x - place.x, point.y - place.y) < REACH);
    if (index >= 0) this.#join(index);
    this.#draw(this.#pattern, place);
  }

  /** A line that passes over a point takes it with it. */
  #join(index: number) {
    const last = this.#pattern.at(-1);
    // From 0 to 8 the middle is 4, which is joined first. From 1 to 3 it would be 2, but that
    // point isn't on the line, which `isBetween` finds out from the coordinates.
    const between = (Number(last) + index) / 2;
    const passes = last !== undefined && isBetween(Number(last), index, between);
    for (const point of passes ? [between, index] : [index]) {
      // A point is taken once; passing over it again changes nothing.
      if (!this.#pattern.includes(String(point))) this.#pattern += point;
    }
  }

  #draw(pattern = this.#pattern, finger?: Place) {
    // A wipe still waiting from the last pattern would otherwise clear the new one from the
    // screen.
    window.clearTimeout(this.#wipeTimer);
    const corners = [...pattern].map((digit) => POINTS[Number(digit)]);
    // The line runs on to the finger only once a point is joined.
    if (finger && corners.length > 0) corners.push(finger);
    this.#line.setAttribute("points", corners.map(({ x, y }) => `${x},${y}`).join(" "));
    for (const [index, point] of this.#points.entries()) {
      point.classList.toggle("joined", pattern.includes(String(index)));
    }
  }

  #pressKey(event: KeyboardEvent) {
    if (event.key === "Enter") return this.#end();
    if (!/^[1-9]$/.test(event.key)) return;
    // The first digit begins a pattern; later ones carry on with it until Enter.
    if (!this.#isDrawing) this.#start();
    this.#join(Number(event.key) - 1);
    this.#draw();
  }

  override destroy() {
    window.clearTimeout(this.#wipeTimer);
    super.destroy();
  }
}

/**
 * From 2 to 3 the middle is 2.5, which is no point, so fractions must be ruled out before `POINTS`
 * is read.
 */
const isBetween = (one: number, other: number, between: number) =>
  Number.isInteger(between) &&
  POINTS[one].x + POINTS[other].x === 2 * POINTS[between].x &&
  POINTS[one].y + POINTS[other].y === 2 * POINTS[between].y;

addSetters(NativeGesturePassword, {
  setBigPointBackgroundColor: "bigPointBackgroundColor",
  setBigPointHighlightColor: "bigPointHighlightColor",
  setSmallPointBackgroundColor: "smallPointBackgroundColor",
  setSmallPointHighlightColor: "smallPointHighlightColor",
  setLineBackgroundColor: "lineBackgroundColor",
  setPointBorderBackgroundColor: "pointBorderColor",
  setPointBorderHighlightColor: "pointBorderHighlightColor",
  setLineWidth: "lineWidth",
});
