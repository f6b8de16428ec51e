import { Component, type Settings, setRendered } from "../core/component.ts";
import { formKeyValue } from "../core/context.ts";
import { type AddEvent, ANIMATION_EVENTS } from "../core/events.ts";
import type { Animation } from "./animation.ts";

export const ViewSize = { FillParent: "-1", WrapContent: "-2" } as const;

type Size = string | number;
type Flag = boolean | "true" | "false";

/** Settings that every widget understands; sizes are in the container's units. */
export interface ViewSettings {
  id?: string;
  width?: Size;
  height?: Size;
  value?: unknown;
  tag?: unknown;
  /** In the template of a list: the settings that a value brings with it. */
  attrAdapter?: Record<string, object>;
  /** Data of the page that belongs to the widget. */
  adapterTag?: unknown;
  name?: string;
  class?: string;
  backgroundColor?: string;
  backgroundImage?: string;
  backgroundPress?: string;
  borderColor?: string;
  borderWidth?: Size;
  cornerRadius?: Size;
  marginLeft?: Size;
  marginRight?: Size;
  marginTop?: Size;
  marginBottom?: Size;
  paddingLeft?: Size;
  paddingRight?: Size;
  paddingTop?: Size;
  paddingBottom?: Size;
  display?: "block" | "none" | Flag;
  visibility?: "visible" | "hidden" | Flag;
  minWidth?: Size;
  minHeight?: Size;
  weight?: Size;
  /** The height is only the least one: the widget grows with what it holds. */
  isLeastHeight?: boolean;
  opacity?: Size;
  /** "relative" places the widget at `top` and `left` within its parent, outside the flow. */
  position?: "absolute" | "relative";
  top?: Size;
  left?: Size;
  /** Keeps a placed widget above those that are added after it. */
  isOnTop?: boolean;
  /** What a screen reader says of a widget that shows no words. */
  description?: string;
}

/** The events of every widget, each with what its handler hears. */
export interface ViewEvents {
  onClick(): unknown;
  onClickHold(): unknown;
  onPressDown(): unknown;
  onPressUp(): unknown;
  afterRender(width: number, height: number): unknown;
}

/** Those of a widget whose value the user changes. */
export interface ChangeEvents<Value = string> extends ViewEvents {
  onChange(former: Value, next: Value): unknown;
}

const SIDES = ["Left", "Right", "Top", "Bottom"] as const;

/** Spreads one to four values over the four sides. */
function spread([top, right, bottom, left]: unknown[]) {
  const across = right === undefined ? top : right;
  return {
    Left: left === undefined ? across : left,
    Right: across,
    Top: top,
    Bottom: bottom === undefined ? top : bottom,
  };
}

const wholeSize = (size: unknown) => (size === "100%" ? "-1" : size);

/** The base class of everything that is seen. */
export class View extends Component {
  declare addEvent: AddEvent<ViewEvents>;

  constructor(settings?: ViewSettings | string | null) {
    super(settings);
  }

  override init(settings: Settings) {
    super.init(settings);
    this.content.events.push(...ANIMATION_EVENTS);
    this.construct({ type: "baseui", model: "View" });
  }

  /** Keeps a value in the content and, once rendered, sends it. */
  protected store(key: string, value: unknown, method?: string) {
    this.content[key] = value;
    if (method) this.fireMethod(method, value);
  }

  /** As `store`, but null is sent as null. */
  protected storeExactly(key: string, value: unknown, method: string) {
    this.content[key] = value;
    if (this.isRender) this.send(method, value);
  }

  /** Asks the container for a number that only it knows. */
  protected measure(method: string): number | null {
    return this.isRender ? Number.parseInt(this.fireMethod(method) ?? "", 10) : null;
  }

  setWidth(width: Size) {
    this.store("width", wholeSize(width), "setWidth");
  }
  getWidth() {
    return this.measure("getWidth");
  }
  setHeight(height: Size) {
    this.store("height", wholeSize(height), "setHeight");
  }
  getHeight() {
    return this.measure("getHeight");
  }
  setOffSetX(x: Size) {
    this.store("offSetX", x, "setOffSetX");
  }
  setValue(value: unknown) {
    this.storeExactly("value", value, "setValue");
  }
  getValue(): any {
    return this.isRender ? this.fireMethod("getValue") : this.content.value;
  }
  setTag(tag: unknown) {
    this.store("tag", tag, "setTag");
  }
  getTag(): any {
    return this.content.tag;
  }
  setAdapterTag(tag: unknown) {
    this.store("adapterTag", tag);
  }
  getAdapterTag(): any {
    return this.content.adapterTag;
  }
  setName(name: string) {
    this.store("name", name);
  }
  getName(): string | undefined {
    return this.content.name;
  }
  setAttrAdapter(list: unknown) {
    this.content.attrAdapter1 = list;
    if (!Array.isArray(list)) return;
    this.content.attrAdapter = Object.fromEntries(list.map((element) => [element.value, element]));
  }
  getAttrAdapter(): any {
    return this.content.attrAdapter1;
  }
  setClass(name: string) {
    this.store("class", name);
  }
  getClass(): string | undefined {
    return this.content.class;
  }

  /** A text that begins with "#" is a colour, any other a picture with its pressed look. */
  setBackground(background: string, press?: string) {
    if (background.startsWith("#")) this.setBackgroundColor(background);
    else this.setBackgroundImage(background, press);
  }
  setBackgroundImage(image?: string | null, press?: string) {
    if (!image) return;
    this.store("backgroundImage", image, "setBackgroundImage");
    if (press) this.setBackgroundPress(press);
  }
  getBackgroundImage(): string | undefined {
    return this.content.backgroundImage;
  }
  setBackgroundPress(image: string) {
    this.store("backgroundPress", image, "setPressBackgroundImage");
  }
  setBackgroundColor(color: string) {
    this.store("backgroundColor", color, "setBackgroundColor");
  }
  getBackgroundColor(): string | undefined {
    return this.content.backgroundColor;
  }
  setBorderColor(color: string) {
    this.store("borderColor", color, "setBorderColor");
  }

  setMargin(...values: Size[]) {
    this.setSides("margin", "setMargin", values);
  }
  setMarginLeft(margin: Size) {
    this.store("marginLeft", margin, "setMarginLeft");
  }
  setMarginRight(margin: Size) {
    this.store("marginRight", margin, "setMarginRight");
  }
  setMarginTop(margin: Size) {
    this.store("marginTop", margin, "setMarginTop");
  }
  setMarginBottom(margin: Size) {
    this.store("marginBottom", margin, "setMarginBottom");
  }
  getMarginLeft() {
    return this.measure("getMarginLeft");
  }
  getMarginRight() {
    return this.measure("getMarginRight");
  }
  getMarginTop() {
    return this.measure("getMarginTop");
  }
  getMarginBottom() {
    return this.measure("getMarginBottom");
  }
  setPadding(...values: Size[]) {
    this.setSides("padding", "setPadding", values);
  }
  setPaddingLeft(padding: Size) {
    this.store("paddingLeft", padding, "setPaddingLeft");
  }
  setPaddingRight(padding: Size) {
    this.store("paddingRight", padding, "setPaddingRight");
  }
  setPaddingTop(padding: Size) {
    this.store("paddingTop", padding, "setPaddingTop");
  }
  setPaddingBottom(padding: Size) {
    this.store("paddingBottom", padding, "setPaddingBottom");
  }
  getPaddingLeft() {
    return this.measure("getPaddingLeft");
  }
  getPaddingRight() {
    return this.measure("getPaddingRight");
  }
  getPaddingTop() {
    return this.measure("getPaddingTop");
  }
  getPaddingBottom() {
    return this.measure("getPaddingBottom");
  }
  private setSides(key: string, method: string, values: Size[]) {
    if (values.length === 0) return;
    const sides = spread(values);
    for (const side of SIDES) this.store(key + side, sides[side], method + side);
  }

  setMinHeight(height: Size) {
    this.store("minHeight", height, "setMinHeight");
  }
  setMinWidth(width: Size) {
    this.store("minWidth", width, "setMinWidth");
  }

  /** Hidden this way, a widget takes no room. */
  setDisplay(shown: unknown) {
    this.storeExactly("display", choose(shown, "block", "none", this.content.display), "setDisplay");
  }
  getDisplay() {
    return this.content.display === undefined || this.content.display === "block";
  }
  /** Hidden this way, a widget keeps its room. */
  setVisibility(visible: unknown) {
    const next = choose(visible, "visible", "hidden", this.content.visibility);
    this.storeExactly("visibility", next, "setVisibility");
  }
  getVisibility() {
    return this.content.visibility !== "hidden";
  }
  setWeight(weight: Size) {
    this.storeExactly("weight", weight, "setWeight");
  }
  getWeight(): any {
    return this.content.weight;
  }
  setOpacity(opacity: Size) {
    this.storeExactly("opacity", opacity, "setOpacity");
  }
  getOpacity(): any {
    return this.content.opacity;
  }
  setPosition(position: "absolute" | "relative") {
    this.store("position", position);
  }
  getPosition(): string {
    return this.content.position ?? "absolute";
  }
  setTop(top: Size) {
    this.store("top", top, "setTop");
  }
  getTop() {
    return this.measure("getTop");
  }
  setLeft(left: Size) {
    this.store("left", left, "setLeft");
  }
  getLeft() {
    return this.measure("getLeft");
  }

  scrollByY(dy: Size) {
    this.fireMethod("scrollByY", String(dy));
  }
  /** The number 0 is refused; the text "0" scrolls to the start. */
  scrollToY(y: Size, duration?: number) {
    if (y) this.send("scrollToY", { y, during: duration || 1000 });
  }
  scrollToX(x: Size, duration?: number) {
    if (x) this.send("scrollToX", { x, during: duration || 1000 });
  }
  scrollTo(x: Size, y: Size, duration?: number) {
    if (x && y) this.send("scrollTo", { x, y, during: duration || 1000 });
  }

  setRender() {
    setRendered(this);
  }

  /** Collects the values of the named widgets below this one for a form. */
  getKeyValueByName() {
    const name = this.getName();
    if (name) formKeyValue.push({ name, value: this.getValue() });
    for (const child of this.children) (child as View).getKeyValueByName();
  }

  addAnimation(animation?: Animation | null) {
    if (animation) this.content.animals.push(animation);
  }
  clearAnimation() {
    this.content.animals = [];
    this.fireMethod("clearAnimation", []);
  }
  cleanAnimation() {
    this.clearAnimation();
  }
  startAnimation() {
    this.fireMethod("setAnimal", this.content.animals);
  }
}

/** Reads a switch as loosely as pages write it; any other value changes nothing. */
function choose(value: unknown, on: string, off: string, stored: string) {
  if (value === true || value === 1 || value === "1") return on;
  if (value === false || value === 0 || value === "0" || value === "") return off;
  return stored;
}
