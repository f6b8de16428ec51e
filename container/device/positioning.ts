/*
 * Turns the browser's geolocation into "location" events for the page and computes distances
 * between two places. A request returns at once, and positions or a null for failure follow by
 * event. Each service has at most one running watch, kept in a map that getLocation, stopLocate
 * and destroy share through stop.
 */
import { succeeded } from "../bridge/native.ts";
import { abilities } from "./abilities.ts";

interface Place {
  latitude: number;
  longitude: number;
}

const EARTH_RADIUS = 6371000;
const options = { timeout: 15000, maximumAge: 30000 };
const watches = new WeakMap<object, number>();

export const positioning = abilities({
  /** Nobody waits for further positions when the page has closed. */
  destroy() {
    stop(this);
  },
  /** With an interval the phone goes on telling where it is. */
  getLocation({ interval }: { interval: unknown }) {
    const tell = ({ coords, timestamp }: GeolocationPosition) => {
      const { latitude, longitude, accuracy, speed } = coords;
      this.page.deliver("location", [
        { latitude, longitude },
        { accuracy, speed, time: timestamp },
      ]);
    };
    const fail = () => this.page.deliver("location", [null]);
    // A new watch would overwrite the id of the former one, which could then no longer be cleared.
    // The interval merely decides between watching and asking once; its length isn't used.
    stop(this);
    if (interval) watches.set(this, navigator.geolocation.watchPosition(tell, fail, options));
    else navigator.geolocation.getCurrentPosition(tell, fail, options);
    return succeeded();
  },
  stopLocate() {
    stop(this);
  },
  detectLocatePermissions: () => "true",
  calculateLineDistance: ({ latlng1, latlng2 }: { latlng1: Place; latlng2: Place }) =>
    String(distance(latlng1, latlng2)),
});

function stop(service: object) {
  const watch = watches.get(service);
  if (watch !== undefined) navigator.geolocation.clearWatch(watch);
  watches.delete(service);
}

/** In metres, along the surface. */
function distance(one: Place, other: Place) {
  const [y1, y2, x1, x2] = [one.latitude, other.latitude, one.longitude, other.longitude].map(
    (degrees) => (Number(degrees) * Math.PI) / 180,
  );
  // The haversine formula, on radians. Places one degree of latitude apart on the same meridian
  // give half = sin²(0.5°), about 0.0000762, and so about 111195 metres.
  const half = Math.sin((y2 - y1) / 2) ** 2 + Math.cos(y1) * Math.cos(y2) * Math.sin((x2 - x1) / 2) ** 2;
  return 2 * EARTH_RADIUS * Math.asin(Math.sqrt(half));
}
