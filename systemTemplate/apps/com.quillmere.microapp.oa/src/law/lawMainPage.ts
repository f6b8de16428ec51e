/*
 * Holds the waiting and the handled legal reviews as two sliding pages under a strip of tabs.
 */
import { Orv } from "#framework";
import { fill } from "#library/looks/layout";
import { makeTabs } from "#library/looks/tabs";
import { definePage } from "#library/page";

/** The person's part in the group's legal reviews. */
export default definePage("/law/lawMainPage.html", { title: "法律合规", hasWatermark: true }, (page) => {
  const lists = new Orv.SlidePage({ enableScroll: "false", tipVisible: "false" });
  // The order must match the names of the tabs, as a tab's index picks the page: 0 is "待办", 1 is
  // "已办".
  lists.addUrl("/law/lawTodoList.html");
  lists.addUrl("/law/lawDoneList.html");
  const tabs = makeTabs({ names: ["待办", "已办"], onChoose: (index) => lists.setSelectedIndex(index) });
  fill(page, [tabs.panel, lists]);
});
