/*
 * Builds a pager of three coloured panels and a side menu whose main button opens its left drawer.
 * Both are handed out unrendered, for the caller to add to a page.
 */
import { Orv } from "#framework";

function slide(value: string, backgroundColor: string) {
  const panel = new Orv.Panel({
    width: "100%",
    height: "100%",
    hAlign: "center",
    vAlign: "middle",
    backgroundColor,
  });
  panel.add(new Orv.Label({ value, color: "#FFFFFF", fontSize: 22 }));
  return panel;
}

function banner() {
  const pager = new Orv.SlidePage({ height: 120, enableLoop: "true" });
  pager.add(slide("澜启通", "#0C8760"));
  pager.add(slide("公文办理", "#5B7FA6"));
  pager.add(slide("内网新闻", "#B5803A"));
  return pager;
}

function drawer() {
  const menu = new Orv.SideMenu({ width: "100%", height: 160 });
  const open = new Orv.Button({ value: "打开抽屉" });
  open.addEvent("onClick", () => menu.showLeftDiv());
  menu.addMainDiv(open);
  menu.addLeftDiv(slide("抽屉", "#5B7FA6"));
  return menu;
}

/**
 * A function rather than a list, so each call builds fresh widgets.
 */
export const slides = () => [banner(), drawer()];
