/*
 * Builds a title bar out of a left button, a centre panel holding the title label, and a right
 * button. The parts are created once during init, and the setters then pass their changes on to
 * the part concerned. Taps run through two replaceable handler fields, which can be changed by
 * setLeft and setRight or by adding the bar's own events.
 */
import type { Component } from "../core/component.ts";
import { page } from "../core/context.ts";
import type { AddEvent, Handler } from "../core/events.ts";
import { Button, Label } from "./label.ts";
import { Panel, type PanelSettings } from "./panel.ts";
import type { ViewEvents } from "./view.ts";

type Flag = boolean | "true" | "false";

export interface NavSettings extends PanelSettings {
  title?: string;
  titleClass?: string;
  leftClass?: string;
  rightClass?: string;
  enableLeft?: Flag;
  enableRight?: Flag;
}

interface NavEvents extends ViewEvents {
  onLeftClick(): unknown;
  onRightClick(): unknown;
}

/** A bar with a title between two buttons; the left one goes back unless the page says otherwise. */
export class Nav extends Panel {
  declare addEvent: AddEvent<NavEvents>;
  /**
   * `declare` emits no field, so what init assigns while the base constructor runs isn't reset to
   * undefined afterwards.
   */
  declare onLeftClick: Handler;
  declare onRightClick: Handler;
  declare left: Button;
  declare center: Panel;
  declare titleLabel: Label;
  declare right: Button;

  constructor(settings?: NavSettings) {
    super(settings);
  }

  override init(settings: NavSettings) {
    super.init(settings);
    this.construct({ type: "baseui", model: "NativePanel", htmlType: "Nav" });
    Object.assign(this.content, { class: "orv-nav", layout: "HBox" });
    const { leftClass, rightClass, titleClass, title, enableLeft, enableRight } = settings;
    // The defaults replace only null and undefined: an omitted `enableLeft` shows the button,
    // while false is passed on and hides it.
    this.left = new Button({
      class: leftClass ?? "orv-nav-left",
      visibility: enableLeft ?? true,
      description: "返回",
    });
    this.center = new Panel({ class: "orv-nav-center", overflow: "x" });
    // An omitted title shows the word "title"; an empty string stays empty.
    this.titleLabel = new Label({
      class: titleClass ?? "orv-nav-title",
      singleLine: "true",
      value: title ?? "title",
    });
    this.right = new Button({ class: rightClass ?? "orv-nav-right", visibility: enableRight ?? false });
    this.center.add(this.titleLabel);
    for (const part of [this.left, this.center, this.right]) this.add(part);
    this.onLeftClick = () => page.goBack();
    this.onRightClick = () => {};
    // The arrow reads the field at each tap, so a handler set later takes effect without
    // registering the click again. Passing the field's value here would fix the first handler for
    // good.
    this.left.addEvent("onClick", () => this.onLeftClick());
    this.right.addEvent("onClick", () => this.onRightClick());
  }

  /** The look and the action of the left button; the bar itself isn't moved. */
  override setLeft(className?: string | number | null, onClick?: Handler | null) {
    // Null or an omitted argument keeps the present action, so the look can be changed alone, and
    // the other way round.
    if (onClick) this.onLeftClick = onClick;
    if (className) this.left.setClass(String(className));
  }
  setRight(className?: string | null, onClick?: Handler | null) {
    if (onClick) this.onRightClick = onClick;
    if (className) this.right.setClass(className);
  }
  setCenter(className?: string | null, widget?: Component | null) {
    if (widget) {
      // The centre shows one widget at a time, so the title label leaves it when another widget
      // comes.
      this.center.removeAll();
      this.center.add(widget);
    }
    if (className) this.center.setClass(className);
  }
  setEnableLeft(enabled: unknown) {
    this.left.setVisibility(enabled);
  }
  setEnableRight(enabled: unknown) {
    this.right.setVisibility(enabled);
  }
  setTitle(text: string) {
    this.titleLabel.setValue(text);
  }

  /** "onLeftClick" and "onRightClick" take the place of what the buttons do. */
  protected override listen(name: string, handler?: Handler) {
    // A missing handler becomes an empty function, so the button's tap still has something to
    // call. The left button then does nothing, rather than going back.
    if (name === "onLeftClick" || name === "onRightClick") this[name] = handler ?? (() => {});
    else super.listen(name, handler);
  }
}
