/*
 * Draws places as SVG pins and lines, projected onto a flat world and scaled to the element's
 * size. Setters store markers in a field and the rest in `content`, then call `#paint`, which
 * rebuilds the whole drawing. `#paint` takes its middle and zoom from `#view`, which works them
 * out from the places where the page gave none.
 */
import { View } from "./nativeView.ts";

interface Position {
  longitude: number;
  latitude: number;
}

interface Marker {
  /** A position, or an address, which can't be looked up here. */
  pos: Position | string;
  icon?: string;
  title?: string;
  detailTitle?: string;
}

const SVG = "http://www.w3.org/2000/svg";
/**
 * The width of the world in pixels at zoom 0. It doubles with each level, so zoom 2 makes it 1024.
 */
const TILE = 256;
/**
 * The tip is at 0 0 and the head reaches 24 units above it, so moving the pin to a point sets its
 * tip there.
 */
const PIN = "M0 0C-3-7-8-10-8-16a8 8 0 1 1 16 0c0 6-5 9-8 16z";
/** How close a map comes by itself when it shows only one place. */
const CLOSEST = 16;
const FARTHEST = 2;

/**
 * Checks that the keys exist, not that they hold numbers. An address fails, so its marker stays in
 * the list but gets no pin.
 */
const isPlace = (pos: unknown): pos is Position =>
  typeof pos === "object" && pos !== null && "longitude" in pos && "latitude" in pos;

/** Where a place lies on a world that is one unit wide. */
function project({ longitude, latitude }: Position) {
  const angle = (Number(latitude) * Math.PI) / 180;
  return {
    x: Number(longitude) / 360 + 0.5,
    y: 0.5 - Math.log(Math.tan(Math.PI / 4 + angle / 2)) / (2 * Math.PI),
  };
}

/** A plain drawing of markers and lines on an empty ground: there is no map service to ask. */
export class NativeMap extends View {
  #drawing = document.createElementNS(SVG, "svg");
  #markers: Marker[] = [];
  #watcher = new ResizeObserver(() => this.#paint());

  override look() {
    return { classes: "map" };
  }

  override fill() {
    this.#drawing.setAttribute("role", "img");
    this.element.append(this.#drawing);
    // Observing also reports the first size, which brings the first painting once the element has
    // room.
    this.#watcher.observe(this.element);
  }

  setCenter(center: Position) {
    this.#keep("center", center);
  }
  setZoom(zoom: unknown) {
    this.#keep("zoom", zoom);
  }
  getZoom() {
    return this.#view().zoom;
  }
  setTraffic() {}
  setSatellite() {}
  setShowsUserLocation() {}
  setMarker(marker: Marker) {
    // A new array, so that one handed over by the page isn't changed.
    this.setMarkers([...this.#markers, marker]);
  }
  setMarkWithAddress(marker: Marker) {
    this.setMarker({ ...marker, title: String(marker.pos) });
  }
  setMarkers(markers: Marker[]) {
    this.#markers = markers;
    this.#paint();
  }
  clearMarkers() {
    this.setMarkers([]);
  }
  setPolylineArray(points: Position[]) {
    this.#keep("polylineArray", points);
  }
  /** The straight way is the only one that is known here. */
  setOriginPointAndDestination(points: Position[]) {
    this.#keep("pointArray", points);
    this.fire("onSearchSuccess", points);
  }

  #keep(key: string, value: unknown) {
    this.content[key] = value;
    this.#paint();
  }

  #lines(): Position[][] {
    const { polylineArray, pointArray } = this.content;
    return [polylineArray, pointArray].map((points) => (points ?? []).filter(isPlace));
  }

  /** The middle and the zoom that the page gave, or those that show everything. */
  #view() {
    const places = [...this.#markers.map(({ pos }) => pos).filter(isPlace), ...this.#lines().flat()].map(
      project,
    );
    const [xs, ys] = [places.map(({ x }) => x), places.map(({ y }) => y)];
    // Without places these are infinite: the zoom ends at `FARTHEST` and the middle may be NaN,
    // but then nothing is placed by it. A single place has no extent, which makes `fits` infinite
    // and the zoom `CLOSEST`.
    const [left, right, top, bottom] = [Math.min(...xs), Math.max(...xs), Math.min(...ys), Math.max(...ys)];
    const { clientWidth, clientHeight } = this.element;
    const fits = Math.min(clientWidth / (right - left), clientHeight / (bottom - top)) / TILE;
    const { center, zoom } = this.content;
    return {
      middle: isPlace(center) ? project(center) : { x: (left + right) / 2, y: (top + bottom) / 2 },
      zoom: Number(zoom) || Math.max(FARTHEST, Math.min(CLOSEST, Math.floor(Math.log2(fits) * 10 - 5) / 10)),
    };
  }

  #paint() {
    const { middle, zoom } = this.#view();
    const scale = TILE * 2 ** zoom;
    const { clientWidth, clientHeight } = this.element;
    const place = (position: Position) => {
      const { x, y } = project(position);
      return `${(x - middle.x) * scale + clientWidth / 2} ${(y - middle.y) * scale + clientHeight / 2}`;
    };
    const lines = this.#lines()
      .filter((points) => points.length > 1)
      .map((points) => draw("path", { d: `M${points.map(place).join("L")}` }));
    const pins = this.#markers
      .filter(({ pos }) => isPlace(pos))
      .map((marker) => {
        const title = draw("text", { y: 16 });
        title.textContent = marker.title ?? "";
        const detail = draw("title", {});
        detail.textContent = marker.detailTitle ?? "";
        const pin = draw("g", { transform: `translate(${place(marker.pos as Position)})` });
        pin.append(draw("path", { d: PIN }), title, detail);
        return pin;
      });
    // Later elements cover earlier ones, so the pins lie above the lines.
    this.#drawing.replaceChildren(...lines, ...pins);
  }

  override destroy() {
    this.#watcher.disconnect();
    super.destroy();
  }
}

function draw(name: string, attributes: Record<string, string | number>) {
  // The namespace is needed: elements from plain `createElement` wouldn't be drawn inside an SVG.
  const element = document.createElementNS(SVG, name);
  for (const [key, value] of Object.entries(attributes)) element.setAttribute(key, String(value));
  return element;
}
