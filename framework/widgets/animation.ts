import { Component, type Settings } from "../core/component.ts";
import type { AddEvent } from "../core/events.ts";

export interface AnimationSettings {
  duration?: number;
  repeatCount?: number;
  repeatMode?: number;
  interpolator?: number;
}

interface AnimationEvents {
  onAnimationStart(): unknown;
  onAnimationRepeat(): unknown;
  onAnimationEnd(): unknown;
}

/** A motion that a view plays; it never renders itself but travels inside the view's content. */
export class Animation extends Component {
  static readonly RESTART = 1;
  static readonly REVERSE = 2;
  static readonly EaseInOut = 0;
  static readonly EaseIn = 1;
  static readonly EaseOut = 2;
  static readonly Linear = 3;

  declare addEvent: AddEvent<AnimationEvents>;

  constructor(settings?: AnimationSettings) {
    super(settings);
  }

  /** Names the kind of motion; the plain base has none. */
  protected kind?(): string;

  override init(settings: Settings) {
    super.init(settings);
    const kind = this.kind?.();
    if (!kind) return;
    this.construct({ type: "notui" });
    this.content.animalType = kind;
  }

  setDuration(duration: number) {
    this.content.duration = duration;
  }
  setRepeatCount(count: number) {
    this.content.repeatCount = count;
  }
  setRepeatMode(mode: number) {
    this.content.repeatMode = mode;
  }
  setInterpolater(interpolator: number) {
    this.content.interpolator = interpolator;
  }
}

export interface TranslateSettings extends AnimationSettings {
  fromX?: number;
  fromY?: number;
  toX?: number;
  toY?: number;
}

export class TranslateAnimation extends Animation {
  constructor(settings?: TranslateSettings) {
    super(settings);
  }

  protected override kind() {
    return "translate";
  }
  setFromX(x: number) {
    this.content.fromX = x;
  }
  setFromY(y: number) {
    this.content.fromY = y;
  }
  setToX(x: number) {
    this.content.toX = x;
  }
  setToY(y: number) {
    this.content.toY = y;
  }
}

export interface AlphaSettings extends AnimationSettings {
  fromAlpha?: number;
  toAlpha?: number;
}

export class AlphaAnimation extends Animation {
  constructor(settings?: AlphaSettings) {
    super(settings);
  }

  protected override kind() {
    return "alpha";
  }
  setFromAlpha(alpha: number) {
    this.content.fromAlpha = alpha;
  }
  setToAlpha(alpha: number) {
    this.content.toAlpha = alpha;
  }
}

export interface ScaleSettings extends TranslateSettings {
  pivotX?: number;
  pivotY?: number;
}

export class ScaleAnimation extends TranslateAnimation {
  constructor(settings?: ScaleSettings) {
    super(settings);
  }

  protected override kind() {
    return "scale";
  }
  setPivotX(pivot: number) {
    this.content.pivotX = pivot;
  }
  getPivotX(): number {
    return this.content.pivotX;
  }
  setPivotY(pivot: number) {
    this.content.pivotY = pivot;
  }
  getPivotY(): number {
    return this.content.pivotY;
  }
}

export interface RotateSettings extends AnimationSettings {
  fromDegrees?: number;
  toDegrees?: number;
  pivotX?: number;
  pivotY?: number;
}

export class RotateAnimation extends Animation {
  constructor(settings?: RotateSettings) {
    super(settings);
  }

  protected override kind() {
    return "rotate";
  }
  setFromDegrees(degrees: number) {
    this.content.fromDegrees = degrees;
  }
  setToDegrees(degrees: number) {
    this.content.toDegrees = degrees;
  }
  setPivotX(pivot: number) {
    this.content.pivotX = pivot;
  }
  setToPivotY(pivot: number) {
    this.content.pivotY = pivot;
  }
}
