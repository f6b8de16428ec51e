import type { Settings } from "../core/component.ts";
import { Panel } from "./panel.ts";

/** A button with two pictures in one place: the second is seen while it's pressed. */
export abstract class PicturedButton extends Panel {
  /** The button's class; those of its pictures begin with it. */
  protected abstract look(): string;

  override init(settings: Settings) {
    super.init(settings);
    const look = this.look();
    this.setClass(look);
    for (const state of ["unpress", "press"]) {
      this.add(new Panel({ class: `${look}-${state}`, position: "relative", top: 7, left: 0 }));
    }
  }

  select(isPressed: unknown) {
    const [unpressed, pressed] = this.children as Panel[];
    unpressed.setVisibility(isPressed !== true);
    pressed.setVisibility(isPressed === true);
  }
}
