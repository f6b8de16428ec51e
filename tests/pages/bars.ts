/*
 * Builds sample bars for the gallery: a title bar, a search field and a tab bar whose tabs each
 * bring their own view.
 */
import { Orv } from "#framework";

function tabs() {
  const tab = new Orv.Tab({ height: 180, itemHeight: 60 });
  // The key is the word shown, the value the stem of two picture names: "me" gives me.png and
  // me_selected.png.
  const names = { 工作台: "workbench", 消息: "message", 我的: "me" };
  for (const [text, icon] of Object.entries(names)) {
    const view = new Orv.Panel({ width: "100%", height: "100%", hAlign: "center", vAlign: "middle" });
    view.add(new Orv.Label({ value: text }));
    const item = new Orv.TabItem({ text, view, textSelectedColor: "#009248", textSize: 12 });
    item.setIcon(`/images/main/${icon}.png`);
    item.setSelectedIcon(`/images/main/${icon}_selected.png`);
    // One tab alone gets a tip, to compare with its neighbours.
    if (text === "消息")
      Object.assign(item, { tipText: "3", tipLeft: 70, tipTop: 2, tipTextColor: "#FF0000" });
    tab.addItem(item);
  }
  return tab;
}

export const bars = () => [
  new Orv.Nav({ title: "标题", enableRight: "true" }),
  new Orv.Search({ emptyText: "搜索", width: 240 }),
  tabs(),
];
