import { log } from "../core/basics.ts";
import { type Component, type Settings, setRendered } from "../core/component.ts";
import { Container } from "./panel.ts";

/** A value for each of the two drawers. */
interface Drawers<T> {
  left?: T;
  right?: T;
}

/** A main view with views that slide in from the left and the right. */
export class SideMenu extends Container {
  override init(settings: Settings) {
    super.init(settings);
    Object.assign(this.content, { pages: [], leftArr: [], rightArr: [] });
    this.construct({ type: "baseui", model: "NativeSideMenu" });
  }

  addMainDiv(view?: Component) {
    this.addTo("pages", "addMainDiv", view);
  }
  addLeftDiv(view?: Component) {
    this.addTo("leftArr", "addLeftDiv", view);
  }
  addRightDiv(view?: Component) {
    this.addTo("rightArr", "addRightDiv", view);
  }
  private addTo(key: string, method: string, view?: Component) {
    if (!view) return log("slidepage", "addPage 未传参数!");
    setRendered(view);
    this.content[key].push(view);
    this.fireMethod(method, view);
  }

  showLeftDiv() {
    this.fireMethod("showLeftDiv");
  }
  hideLeftDiv() {
    this.fireMethod("hideLeftDiv");
  }
  showRightDiv() {
    this.fireMethod("showRightDiv");
  }
  hideRightDiv() {
    this.fireMethod("hideRightDiv");
  }
  /** Whether the main view shrinks behind an open drawer. */
  setScale(scale: Drawers<boolean>) {
    this.store("isScale", scale, "setScale");
  }
  /** How much of the width a drawer takes, from 0 to 1. */
  setPercentage(percentage: Drawers<number>) {
    this.store("percentage", percentage, "setPercentage");
  }
}
