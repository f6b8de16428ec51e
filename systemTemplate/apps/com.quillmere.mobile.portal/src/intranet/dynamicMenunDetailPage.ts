/*
 * Shows the canteen's dishes by restaurant and category, with tabs for the one and a column of
 * cells for the other. Both lead to `choose`, which stores the two indexes, colours the column and
 * has the dishes drawn again from that state. The entries themselves are asked for when the page
 * receives its parameters.
 */
import { makeEmptyPage } from "#library/looks/emptyNote";
import { column, row, text } from "#library/looks/layout";
import { color, rowHeight } from "#library/looks/look";
import { makeGroup, makeRow } from "#library/looks/settingRows";
import { fetchDaily } from "./content/daily.ts";
import { makeFetchedPanel } from "./looks/fetchedPanel.ts";
import { installSubTabs } from "./looks/subTabs.ts";
import { defineIntranetPage } from "./page.ts";

/**
 * The keys are the words on the tabs, the values the fields of an entry. A tab's index is used to
 * look up the field, so both rely on this order: index 1 is B餐厅 and reads `restaurantB`.
 */
const restaurants = { A餐厅: "restaurantA", B餐厅: "restaurantB" } as const;
/**
 * The state holds an index into this list. The first entry is what shows at the start and after a
 * change of restaurant.
 */
const categories = ["热菜", "凉菜", "主食", "汤粥", "小吃", "水果"] as const;

/** A dish of a category in each of the restaurants. */
type MenuEntry = { projectName?: string } & {
  /**
   * Gives an entry one optional field for each value in `restaurants`, so a restaurant added there
   * is known here too.
   */
  [field in (typeof restaurants)[keyof typeof restaurants]]?: string;
};

/** The canteens write their menus with spaces, to make words equally long. */
const squeeze = (words?: string) => String(words ?? "").replace(/\s/g, "");

/** Categories one below the other; the chosen one is red. */
function makeCategories(onChoose: (index: number) => void) {
  const cells = categories.map((name, index) => {
    const label = text(name);
    const look = { height: rowHeight.two, hAlign: "center", onClick: () => onChoose(index) } as const;
    return { label, cell: row(look, label) };
  });
  return {
    panel: column(
      { width: 96, height: "100%", overflow: "y", scrollBarStyle: "hidden" },
      ...cells.map(({ cell }) => cell),
    ),
    // Colours every cell anew, so the one chosen before loses its red without having to be
    // remembered.
    show(chosen: number) {
      for (const [index, { label, cell }] of cells.entries()) {
        cell.setBackgroundColor(index === chosen ? color.red : color.paper);
        label.setColor(index === chosen ? color.onColor : color.ink);
      }
    },
  };
}

/** Today's dishes in the two restaurants of the canteen. */
export default defineIntranetPage("/intranet/dynamicMenunDetailPage.html", { title: "今日菜单" }, (page) => {
  const state = { type: "", restaurant: 0, category: 0 };
  // Uses `bar` and `dishes`, which are declared further down, so it must not run before both
  // exist. The state is set first because `draw` reads it.
  const choose = (restaurant: number, category: number) => {
    Object.assign(state, { restaurant, category });
    bar.show(category);
    dishes.redraw();
  };
  const tabs = installSubTabs(Object.keys(restaurants), (restaurant) => choose(restaurant, 0));
  const bar = makeCategories((category) => choose(state.restaurant, category));
  const draw = (entries: MenuEntry[]) => {
    const field = Object.values(restaurants)[state.restaurant]!;
    // Category names are compared without spaces, so "热 菜" counts as "热菜". An entry that has no
    // dish for the chosen restaurant becomes an empty string and is dropped: with only
    // `restaurantA` filled, it gives no row under B餐厅.
    const names = entries
      .filter(({ projectName }) => squeeze(projectName) === categories[state.category])
      .map((entry) => squeeze(entry[field]))
      .filter(Boolean);
    // Reached both when the day has no entries at all and when just this category is empty in this
    // restaurant.
    if (names.length === 0) return [makeEmptyPage({ value: "暂无信息" })];
    return [makeGroup(names.map((label) => makeRow({ label })))];
  };
  const fetch = fetchDaily<MenuEntry>(() => state.type);
  const dishes = makeFetchedPanel({ fetch, draw, failure: "获取数据失败", backgroundColor: color.paper });
  page.add(tabs.panel);
  page.add(row({ height: 1, backgroundColor: color.line }));
  page.add(
    row(
      { height: "-1", vAlign: "top" },
      bar.panel,
      row({ width: 1, height: "100%", backgroundColor: color.line }),
      column({ width: "-1", height: "100%" }, dishes.panel),
    ),
  );
  // The cells get their colours only from `show`, so the first category is marked here to match
  // the initial state. Nothing has been loaded yet, so there is nothing to redraw.
  bar.show(0);
  return ({ type }) => {
    // The request reads the type through a function, so it has to be stored before loading.
    state.type = type;
    dishes.load();
  };
});
