/*
 * Shows samples of widgets on one scrolling page, grouped by subject. Each part is a function that
 * returns its widgets; they are called in the order of their keys, each key becomes the heading of
 * its group, and the page is rendered once all groups are in it.
 */
import { Orv } from "#framework";
import { bars } from "./bars.ts";
import { choices } from "./choices.ts";
import { controls } from "./controls.ts";
import { dialogs } from "./dialogs.ts";
import { extras } from "./extras.ts";
import { inputs } from "./inputs.ts";
import { slides } from "./slides.ts";

/** What needs a page for itself. */
const pages = () =>
  Object.entries({ 列表: "lists", 分组: "groups", 宫格: "grids", 网页: "web" }).map(([value, name]) => {
    const button = new Orv.Button({ value, width: "100%" });
    // The key is only the button's text, the value makes the address: 宫格 opens /grids.html.
    button.addEvent("onClick", () => Orv.page.goTo(`/${name}.html`));
    return button;
  });

/** Widgets with their states, for looking; each subject is a part of its own. */
const parts = { pages, choices, controls, inputs, bars, slides, dialogs, extras };

export default () => showWidgets(parts);

export function showWidgets(parts: Record<string, () => InstanceType<typeof Orv.View>[]>) {
  const list = new Orv.Panel({ layout: "VBox", width: "100%", height: "100%", overflow: "y" });
  for (const [name, build] of Object.entries(parts)) {
    list.add(new Orv.Label({ value: name, fontSize: 12, color: "#888888", marginTop: 12, marginLeft: 12 }));
    const part = new Orv.Panel({ layout: "VBox", width: "100%", paddingLeft: 12, paddingRight: 12 });
    // Widgets are built here, not when the module loads.
    for (const widget of build()) {
      widget.setMarginTop(8);
      part.add(widget);
    }
    list.add(part);
  }
  Orv.page.add(list);
  Orv.page.render();
}
