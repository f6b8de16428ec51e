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
    const pivot =
      pivotX === undefined ? {} : { transformOrigin: `${pivotX * 100}% ${(pivotY ?? pivotX) * 100}%` };
    const animation = widget.element.animate(
      make(record.content).map((frame) => ({ ...frame, ...pivot })),
      { duration: units(duration) || 300, easing: easings[interpolator] ?? "linear", fill: "both" },
    );
    widget.fire("onAnimationStart", record.modelId);
    // Each round is played by itself, so that its end can be told; a negative count never ends.
    let rounds = units(repeatCount);
    animation.onfinish = () => {
      if (rounds === 0) return widget.fire("onAnimationEnd", record.modelId);
      rounds--;
      if (units(repeatMode) === REVERSE) animation.reverse();
      else animation.play();
      widget.fire("onAnimationRepeat", record.modelId);
    };
  }
}
