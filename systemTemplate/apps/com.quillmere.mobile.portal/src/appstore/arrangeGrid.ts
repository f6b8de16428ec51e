import { Orv } from "#framework";
import { column, picture, row, text } from "#library/looks/layout";
import { color, corner, font } from "#library/looks/look";
import type { StoreApp } from "./storeApps.ts";

const COLUMNS = 4;
const CELL_HEIGHT = 100;

/** What a tap on an app does while the apps are arranged, as its corner shows it. */
export type Mark = "remove" | "add";

const marks = { remove: "/images/appstore/removeTip.png", add: "/images/appstore/addTip.png" } as const;

const makeCell = () =>
  column(
    { height: "100%", hAlign: "center", vAlign: "middle" },
    row(
      { width: 40, height: 40 },
      picture("", 40, { tag: "icon", cornerRadius: corner.card, loadErrorImg: "/images/app.png" }),
      picture("", 45, { tag: "news", position: "relative", top: -3, left: -3 }),
      picture("", 22, { tag: "mark", position: "relative", top: -10, left: 29 }),
    ),
    text("", { ...font.note, color: color.ink, tag: "name", singleLine: true, maxWidth: 80, marginTop: 8 }),
  );

interface Grid {
  /** As high as its rows; otherwise it fills the rest of its place and scrolls. */
  isWhole?: boolean;
  onTap: (app: StoreApp) => void;
  onHold: () => void;
}

/** Apps in rows of four, which can be dragged into another order. */
export function makeArrangeGrid({ isWhole, onTap, onHold }: Grid) {
  const state = { apps: [] as StoreApp[], press: () => {} };
  const grid = new Orv.DragGridView({
    width: "100%",
    height: isWhole ? CELL_HEIGHT : "-1",
    column: COLUMNS,
    itemHeight: CELL_HEIGHT,
    isEnableDragGrid: false,
    display: "none",
  });
  grid.setTemplate(makeCell());
  const words = text("", font.note);
  const note = row({ height: CELL_HEIGHT, hAlign: "center", onClick: () => state.press() }, words);
  /** The apps in the order in which they lie now. */
  const read = (): StoreApp[] => {
    const items: { appId: string }[] = grid.getItems() ?? [];
    return items.flatMap(({ appId }) => state.apps.find((app) => app.appId === appId) ?? []);
  };
  grid.addEvent("onItemClick", (_place, _tag, { appId }: StoreApp) => {
    const app = state.apps.find((known) => known.appId === appId);
    if (app) onTap(app);
  });
  grid.addEvent("onItemLongClick", onHold);
  return {
    panel: column({ height: isWhole ? "-2" : "-1" }, note, grid),
    setDragging: (isOn: boolean) => grid.setEnableDragGrid(isOn),
    read,
    /** Words in place of apps; a tap on them may try again. */
    say(value: string, press = () => {}) {
      words.setValue(value);
      state.press = press;
    },
    show(apps: StoreApp[], mark?: Mark) {
      state.apps = apps;
      const describe = ({ appId, icon, name, state: version }: StoreApp) => ({
        appId,
        icon,
        name,
        news: !mark && version === "outdated" ? "/images/main/new_tip.png" : "",
        mark: mark ? marks[mark] : "",
      });
      grid.setItems(apps.map(describe));
      note.setDisplay(apps.length === 0);
      grid.setDisplay(apps.length > 0);
      if (isWhole) grid.setHeight(CELL_HEIGHT * Math.max(1, Math.ceil(apps.length / COLUMNS)));
    },
  };
}
