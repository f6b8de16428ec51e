/*
 * Wraps the container's native map as a widget. Lasting settings such as centre, zoom and polyline
 * are kept in the content as well as sent, while markers are only sent as calls. A route search
 * takes its answer through an event instead of a return value.
 */
import type { Settings } from "../core/component.ts";
import type { AddEvent, Handler } from "../core/events.ts";
import { View, type ViewEvents } from "./view.ts";

/** A place on the earth. */
export interface Position {
  longitude: number;
  latitude: number;
}

export interface Marker {
  pos: Position;
  icon?: string;
  title?: string;
  detailTitle?: string;
}

class MapView extends View {
  declare addEvent: AddEvent<ViewEvents & { onSearchSuccess(points: Position[]): unknown }>;

  override init(settings: Settings) {
    super.init(settings);
    this.construct({ type: "baseui", model: "NativeMap" });
  }

  setCenter(center: Position) {
    this.store("center", center, "setCenter");
  }
  setZoom(zoom: number) {
    this.store("zoom", zoom, "setZoom");
  }
  getZoom(): any {
    // Once rendered, the container is asked for its current zoom; before that the stored setting
    // answers.
    return this.isRender ? this.fireMethod("getZoom") : this.content.zoom;
  }
  setTraffic(shown: unknown) {
    this.store("traffic", shown, "setTraffic");
  }
  getTraffic(): any {
    return this.content.traffic;
  }
  setSatellite(shown: unknown) {
    this.store("satellite", shown, "setSatellite");
  }
  getSatellite(): any {
    return this.content.satellite;
  }
  setMarker(pos: Position, icon = "", title = "", detailTitle = "") {
    this.fireMethod("setMarker", { pos, icon, title, detailTitle });
  }
  setMarkWithAddress(address: string, icon = "") {
    // Here `pos` carries the address as text, where setMarker puts a longitude and latitude under
    // the same key.
    this.fireMethod("setMarkWithAddress", { pos: address, icon });
  }
  setPolylineArray(points: Position[]) {
    this.store("polylineArray", points, "setPolylineArray");
  }
  setShowsUserLocation(shown: unknown) {
    this.store("showsUserLocation", shown, "setShowsUserLocation");
  }
  /** Looks for a route between two places. */
  setOriginPointAndDestination(points: Position[], onFound: Handler) {
    this.content.pointArray = points;
    // The handler is registered before the search is sent, so an early answer finds it.
    this.addEvent("onSearchSuccess", onFound);
    this.fireMethod("setOriginPointAndDestination", points);
  }
  setMarkers(markers: Marker[]) {
    this.fireMethod("setMarkers", markers);
  }
  clearMarkers() {
    this.fireMethod("clearMarkers");
  }
}

/**
 * The class has another name inside the module, so the built-in Map isn't shadowed here.
 */
export { MapView as Map };
