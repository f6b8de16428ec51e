/*
 * Wraps a range input and an output that shows its value. Values travel both ways: draw copies
 * content into the input, and the input's own event copies the user's move back into content. Both
 * ways end in the same step, which hands the thumb's place to the style sheet as a variable and
 * refreshes the hint.
 */
import { isTrue, units } from "./layout.ts";
import { NativePanel } from "./nativePanel.ts";
import { colors } from "./nativeSwitchButton.ts";
import { addSetters } from "./widgetBase.ts";

/** A slider, with its value over the thumb while it's moved if the page wants that. */
export class NativeSeekBar extends NativePanel {
  #slider = document.createElement("input");
  #hint = document.createElement("output");

  override look() {
    const { onColor, offColor, thumbColor, thumbRadius, lineHeight, color, size } = this.content;
    const style = colors({ on: onColor, off: offColor, thumb: thumbColor, hint: color });
    const sizes = { radius: thumbRadius, line: lineHeight, "hint-size": size };
    const lengths = Object.entries(sizes).map(([name, value]) =>
      value ? `--${name}:${units(value)}px;` : "",
    );
    return { classes: "seek-bar", style: style + lengths.join("") };
  }

  override draw() {
    super.draw();
    const { minValue, maxValue, step, progress, description } = this.content;
    // The limits and the step must be set before the value, because a range input fits its value
    // to those in force: 150 would be cut to 100 under the default maximum.
    this.#slider.min = String(units(minValue));
    // A maximum of 0 counts as missing and becomes 100, and a step of 0 becomes 1.
    this.#slider.max = String(units(maxValue) || 100);
    this.#slider.step = String(units(step) || 1);
    this.#slider.value = String(units(progress));
    this.#slider.ariaLabel = String(description ?? "");
    this.#show();
  }

  override fill() {
    this.#slider.type = "range";
    // Only a user's move raises this event; a value set by draw doesn't, so setProgress is not
    // told to the page.
    this.#slider.oninput = () => {
      const former = units(this.content.progress);
      this.content.progress = this.#slider.valueAsNumber;
      this.#show();
      this.fire("onChange", former, this.content.progress);
    };
    this.element.append(this.#slider, this.#hint);
    this.draw();
  }

  #show() {
    const { min, max, valueAsNumber } = this.#slider;
    // From 20 to 70, a value of 30 gives 10 / 50 = 0.2. Equal limits would divide by zero, hence
    // the 1.
    const share = (valueAsNumber - Number(min)) / (Number(max) - Number(min) || 1);
    this.element.style.setProperty("--share", String(share));
    this.#hint.value = this.#slider.value;
    this.#hint.hidden = !isTrue(this.content.isHint);
  }

  override getValue() {
    return this.#slider.value;
  }
}

addSetters(NativeSeekBar, {
  setOnColor: "onColor",
  setOffColor: "offColor",
  setOnThumbColor: "thumbColor",
  setThumbRadius: "thumbRadius",
  setLineHeight: "lineHeight",
  setProgress: "progress",
  setMin: "minValue",
  setMax: "maxValue",
  setHint: "isHint",
  setHintColor: "color",
  setHintSize: "size",
  setStepLength: "step",
});
