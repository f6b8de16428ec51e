/*
 * Shows a switch whose state lives in content as switchStatus, which may come in several forms and
 * is read through isTrue. A tap flips it by the same setter that page code uses and then tells the
 * page, so the setter itself stays silent. The function for colour variables at the end also
 * serves the slider.
 */
import { isFalse, isReadonly, isTrue } from "./layout.ts";
import { NativePanel } from "./nativePanel.ts";
import { tappable } from "./touch.ts";
import { addSetters } from "./widgetBase.ts";

/** An on/off switch. Only the user's own move is told to the page. */
export class NativeSwitchButton extends NativePanel {
  override look() {
    const { onBackgroundColor, offBackgroundColor, thumbColor, rounded } = this.content;
    const style = colors({ on: onBackgroundColor, off: offBackgroundColor, thumb: thumbColor });
    const shape = isFalse(rounded) ? "switch square" : "switch";
    return { classes: isReadonly(this.content) ? `${shape} disabled` : shape, style };
  }

  override draw() {
    super.draw();
    // Set with each draw, so that the state read aloud follows the one shown.
    this.element.ariaChecked = String(isTrue(this.content.switchStatus));
  }

  override fill() {
    tappable(this);
    this.element.setAttribute("role", "switch");
    this.element.onclick = (event) => {
      event.stopPropagation();
      if (isReadonly(this.content)) return;
      // Read before the change. The page gets both states as text, "false" and "true" when
      // switching on.
      const former = isTrue(this.content.switchStatus);
      this.setSwitchStatus(!former);
      this.fire("onChange", String(former), String(!former));
    };
  }

  setSwitchStatus(status: unknown) {
    this.change("switchStatus", status);
  }
  override getValue() {
    return String(isTrue(this.content.switchStatus));
  }
}

addSetters(NativeSwitchButton, {
  setOnBackgroundColor: "onBackgroundColor",
  setOffBackgroundColor: "offBackgroundColor",
  setThumbColor: "thumbColor",
  isRounded: "rounded",
});

/** Given colours as variables of the style sheet; it has one of its own for each that is missing. */
export function colors(given: Record<string, unknown>) {
  // { on: "red", off: undefined } gives "--on:red;" and nothing for off.
  const declarations = Object.entries(given).map(([name, color]) => (color ? `--${name}:${color};` : ""));
  return declarations.join("");
}
