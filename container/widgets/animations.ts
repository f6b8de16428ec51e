import type { WidgetNode } from "#framework/messages";
import { units } from "./layout.ts";
import type { WidgetBase } from "./widgetBase.ts";

type Settings = Record<string, any>;

/** The frames of each kind of animation record. */
const frames: Record<string, (settings: Settings) => Keyframe[]> = {
  translate: ({ fromX, fromY, toX, toY }) => [
    { translate: `${units(fromX)}px ${units(fromY)}px` },
    { translate: `${units(toX)}px ${units(toY)}px` },
  ],
  alpha: ({ fromAlpha, toAlpha }) => [{ opacity: units(fromAlpha) }, { opacity: units(toAlpha) }],
  scale: ({ fromX, fromY, toX, toY }) => [
    { scale: `${fromX ?? 1} ${fromY ?? 1}` },
    { scale: `${toX ?? 1} ${toY ?? 1}` },
  ],
  rotate: ({ fromDegrees, toDegrees }) => [
    { rotate: `${units(fromDegrees)}deg` },
    { rotate: `${units(toDegrees)}deg` },
  ],
};

const easings = ["ease-in-out", "ease-in", "ease-out", "linear"];
const REVERSE = 2;

/** Plays a view's animation records together; each keeps its last frame until the list is cleared. */
export function play(widget: WidgetBase, records: WidgetNode[]) {
  for (const record of records) {
    const { animalType, duration, repeatCount, repeatMode, interpolator, pivotX, pivotY } = record.content;
    const make = frames[animalType];
    if (!make) continue;
    if (pivotX !== undefined) {
      widget.element.style.transformOrigin = `${pivotX * 100}% ${(pivotY ?? pivotX) * 100}%`;
    }
    const animation = widget.element.animate(make(record.content), {
      duration: units(duration) || 300,
      iterations: units(repeatCount) < 0 ? Number.POSITIVE_INFINITY : units(repeatCount) + 1,
      direction: repeatMode === REVERSE ? "alternate" : "normal",
      easing: easings[interpolator] ?? "linear",
      fill: "forwards",
    });
    widget.fire("onAnimationStart", record.modelId);
    animation.onfinish = () => widget.fire("onAnimationEnd", record.modelId);
  }
}
