import type { WidgetNode } from "#framework/messages";
import { drawWidget } from "../bridge/natives.ts";
import { View } from "./nativeView.ts";

const places = ["nav", "head", "footer", "body"] as const;

/** Bar and tabs stay in sight at the top while the head scrolls away and the content passes below them. */
export class NestScrollView extends View {
  override look() {
    return { classes: "nest-scroll panel column" };
  }

  override fill() {
    for (const place of places) {
      const node: WidgetNode | undefined = this.content[place];
      if (!node) continue;
      const part = document.createElement("div");
      part.className = `nest-${place} panel column`;
      part.append(drawWidget(this.page, node));
      this.element.append(part);
    }
    const bar = this.element.querySelector<HTMLElement>(":scope > .nest-nav");
    if (!bar) return;
    new ResizeObserver(() => this.element.style.setProperty("--bar", `${bar.offsetHeight}px`)).observe(bar);
  }
}
