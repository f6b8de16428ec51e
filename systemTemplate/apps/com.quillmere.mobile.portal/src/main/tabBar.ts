/*
 * Builds the bar of tabs and leaves the choice to its owner. A tap only calls select with the
 * tab's name; the look changes when the owner calls mark, so a tab can also be marked without a
 * tap. Until the first mark, all tabs look unselected.
 */
import { Orv } from "#framework";
import { fill, type Panel } from "#library/layout";

export type TabName = "workbench" | "messages" | "intranet" | "contacts" | "me";

const SELECTED = "#009248";
const PLAIN = "#999999";

/**
 * Gives the captioned tabs and the intranet one the same shape, so that marking needs no special
 * case.
 */
interface TabButton {
  panel: Panel;
  mark(isSelected: boolean): void;
}

const makeIcon = (name: string) =>
  new Orv.Image({ src: `/images/main/${name}.png`, width: 24, height: 24, scaleType: "fitCenter" });

function makeTab(caption: string, picture: string, onClick: () => void): TabButton {
  // Both are there from the beginning, so that none has to be waited for at a tap.
  const plain = makeIcon(picture);
  const selected = makeIcon(`${picture}_selected`);
  // Matches the label's first colour; mark always switches both pictures and the colour together.
  selected.setDisplay(false);
  const label = new Orv.Label({ value: caption, fontSize: 11, color: PLAIN, marginTop: 2 });
  const panel = fill(
    new Orv.Panel({ layout: "VBox", width: "100%", height: "100%", hAlign: "center", vAlign: "middle" }),
    [plain, selected, label],
  );
  panel.addEvent("onClick", onClick);
  const mark = (isSelected: boolean) => {
    plain.setDisplay(!isSelected);
    selected.setDisplay(isSelected);
    label.setColor(isSelected ? SELECTED : PLAIN);
  };
  return { panel, mark };
}

/** In the middle, larger and without a caption; only for those who may see the intranet. */
function makeIntranetTab(onClick: () => void): TabButton {
  const panel = new Orv.Panel({
    width: "100%",
    height: "100%",
    hAlign: "center",
    vAlign: "middle",
    display: "none",
    description: "澄岭内网",
  });
  panel.add(new Orv.Image({ src: "/images/intranet/intranetTabNew.png", width: 46, height: 46 }));
  panel.addEvent("onClick", onClick);
  // There is one picture for both states, so marking changes nothing.
  return { panel, mark() {} };
}

/** The tabs at the bottom of the main page. */
export function makeTabBar(select: (name: TabName) => void) {
  // The order of the keys is the order on the screen, as Object.values follows it. The Record type
  // demands an entry for each TabName.
  const tabs: Record<TabName, TabButton> = {
    workbench: makeTab("工作台", "workbench", () => select("workbench")),
    messages: makeTab("消息", "message", () => select("messages")),
    intranet: makeIntranetTab(() => select("intranet")),
    contacts: makeTab("联系人", "contact", () => select("contacts")),
    me: makeTab("我的", "me", () => select("me")),
  };
  const row = new Orv.Panel({ width: "100%", height: 55, backgroundColor: "#FFFFFF" });
  fill(
    row,
    Object.values(tabs).map(({ panel }) => panel),
  );
  const line = new Orv.Panel({ width: "100%", height: 1, backgroundColor: "#E0E0E0" });
  return {
    panel: fill(new Orv.Panel({ layout: "VBox", width: "100%", height: 56 }), [line, row]),
    mark(selected: TabName) {
      // Goes through all tabs, so the one marked before is reset without having to be remembered.
      for (const [name, tab] of Object.entries(tabs)) tab.mark(name === selected);
    },
    // The tab starts hidden, and the bar offers no way to hide it again.
    showIntranet: () => tabs.intranet.panel.setDisplay(true),
  };
}
