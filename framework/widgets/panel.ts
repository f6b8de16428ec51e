/*
 * Gives widgets their children and the common layout box. Container keeps the list of children in
 * step with the container on the other side: each change is made to the array first and then sent
 * as a call. Panel adds layout settings, whose getters fall back to a default when nothing was
 * set, and movements, which are sent without being stored.
 */
import { type Component, type Settings, setRendered } from "../core/component.ts";
import { View, type ViewSettings } from "./view.ts";

export interface PanelSettings extends ViewSettings {
  layout?: "VBox" | "HBox";
  hAlign?: "left" | "center" | "right";
  vAlign?: "top" | "middle" | "bottom";
  overflow?: "x" | "y" | "xy";
  bounces?: boolean | "true" | "false";
  scrollBarStyle?: "hidden";
}

/** A widget that holds others. Once rendered, each child added later crosses the bridge by itself. */
export class Container extends View {
  add(child?: Component | null, position?: number) {
    if (!child) return;
    // The child must count as rendered before it is sent, or its own later setters would take it
    // for a widget not yet drawn.
    if (this.isRender) setRendered(child);
    child.parent = this.modelId;
    // Appending sends the bare child, inserting sends an object with the position. Position 0 is a
    // real place, so only undefined and null mean the end.
    if (position === undefined || position === null) {
      this.children.push(child);
      this.fireMethod("add", child);
    } else {
      this.children.splice(position, 0, child);
      this.fireMethod("add", { position, childJson: child });
    }
  }

  remove(child: number | Component) {
    const index = typeof child === "number" ? child : this.children.indexOf(child);
    // An unknown child gives index -1, which holds nothing, so neither the array nor the other
    // side is touched. Without this check splice(-1, 1) would remove the last child.
    if (!this.children[index]) return;
    const [removed] = this.children.splice(index, 1);
    this.fireMethod("remove", removed.modelId);
  }

  removeAll() {
    // A new array is assigned, so one obtained earlier from getChildren keeps the former children.
    this.children = [];
    this.fireMethod("removeAll");
  }

  getChildren(): Component[] {
    // This is the array itself, not a copy; changing it directly sends no call.
    return this.children;
  }
}

/** The layout box of almost every screen. */
export class Panel extends Container {
  constructor(settings?: PanelSettings | string | null) {
    super(settings);
  }

  override init(settings: Settings) {
    super.init(settings);
    this.construct({ type: "baseui", model: "NativePanel" });
  }

  setLayout(layout: "VBox" | "HBox") {
    this.store("layout", layout, "setLayout");
  }
  getLayout(): string {
    return this.content.layout ?? "HBox";
  }
  setHAlign(align: string) {
    this.store("hAlign", align, "setHAlign");
  }
  getHAlign(): string {
    return this.content.hAlign ?? "left";
  }
  setVAlign(align: string) {
    this.store("vAlign", align, "setVAlign");
  }
  getVAlign(): string {
    return this.content.vAlign ?? "top";
  }
  moveTo(x: number, y: number, during?: number) {
    this.fireMethod("moveTo", { x, y, during });
  }
  moveToX(x: number, during?: number) {
    this.fireMethod("moveToX", { x, during });
  }
  moveToY(y: number, during?: number) {
    this.fireMethod("moveToY", { y, during });
  }
  setBounces(bounces: unknown) {
    this.store("bounces", bounces, "setBounces");
  }
  /** Acts only when set before rendering. */
  setOverflow(overflow: "x" | "y" | "xy") {
    this.store("overflow", overflow);
  }
  takeScreenshot() {
    return this.fireMethod("takeScreenshot");
  }
}
