import { column, line, type Panel, picture, row, text } from "#library/looks/layout";
import { color, font } from "#library/looks/look";

export type TabName = "workbench" | "messages" | "intranet" | "contacts" | "me";

interface TabButton {
  panel: Panel;
  mark(isSelected: boolean): void;
}

function makeTab(caption: string, icon: string, onClick: () => void): TabButton {
  // Both are there from the beginning, so that none has to be waited for at a tap.
  const plain = picture(`/images/main/${icon}.png`, 24);
  const selected = picture(`/images/main/${icon}_selected.png`, 24, { display: "none" });
  const label = text(caption, { ...font.caption, color: color.otherTab, marginTop: 2 });
  const mark = (isSelected: boolean) => {
    plain.setDisplay(!isSelected);
    selected.setDisplay(isSelected);
    label.setColor(isSelected ? color.chosenTab : color.otherTab);
  };
  const look = { height: "100%", hAlign: "center", vAlign: "middle" } as const;
  return { panel: column({ ...look, onClick }, plain, selected, label), mark };
}

/** In the middle, larger and without a caption; only for those who may see the intranet. */
const makeIntranetTab = (onClick: () => void): TabButton => ({
  panel: row(
    { height: "100%", hAlign: "center", display: "none", description: "澄岭内网", onClick },
    picture("/images/intranet/intranetTabNew.png", 46),
  ),
  mark() {},
});

/** The tabs at the bottom of the main page. */
export function makeTabBar(select: (name: TabName) => void) {
  const tabs: Record<TabName, TabButton> = {
    workbench: makeTab("工作台", "workbench", () => select("workbench")),
    messages: makeTab("消息", "message", () => select("messages")),
    intranet: makeIntranetTab(() => select("intranet")),
    contacts: makeTab("联系人", "contact", () => select("contacts")),
    me: makeTab("我的", "me", () => select("me")),
  };
  const buttons = Object.values(tabs).map(({ panel }) => panel);
  return {
    panel: column({}, line(0), row({ height: 55, backgroundColor: color.paper }, ...buttons)),
    mark(selected: TabName) {
      for (const [name, tab] of Object.entries(tabs)) tab.mark(name === selected);
    },
    showIntranet: () => tabs.intranet.panel.setDisplay(true),
  };
}
