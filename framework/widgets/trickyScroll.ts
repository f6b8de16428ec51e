import { type Component, type Settings, setRendered } from "../core/component.ts";
import { View } from "./view.ts";

/** A bar that stays, a head that scrolls away, the content and tabs. The parts have to be given before rendering. */
export class TrickyScroll extends View {
  override init(settings: Settings) {
    super.init(settings);
    this.construct({ type: "baseui", model: "NestScrollView" });
  }

  addNavDiv(nav: Component) {
    this.put("nav", nav);
  }
  addHeadDiv(head: Component) {
    this.put("head", head);
  }
  addMidContentDiv(body: Component) {
    this.put("body", body);
  }
  addTabDiv(footer: Component) {
    this.put("footer", footer);
  }
  private put(place: string, part: Component) {
    setRendered(part);
    this.store(place, part);
  }
}
