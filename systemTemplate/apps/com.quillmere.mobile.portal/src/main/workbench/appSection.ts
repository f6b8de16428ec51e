import { TYPE_MORE } from "#library/appstore/opening";
import { picture, row, text } from "#library/looks/layout";
import { font } from "#library/looks/look";
import { fillGrid, makeAppCell, makeGrid } from "../../appstore/appGrid.ts";
import { installWithProgress, offerAppUpdate } from "../../appstore/appInstall.ts";
import { DiyManager } from "../../appstore/diyMgr.ts";
import { openStoreApp } from "../../appstore/openStoreApp.ts";
import { checkHomeApps, type HomeApp, readHomeApps } from "./homeApps.ts";
import { makeMoreLink, makeSection } from "./sectionBox.ts";

const openStore = () => openStoreApp({ name: "更多", type: TYPE_MORE });

/** What stands there until the user has put apps on the workbench. */
const makeEmptyNote = () =>
  row({ height: 60, hAlign: "center", onClick: openStore }, text("暂无微应用，去应用商店看看", font.note));

/** The user's own apps. A long press on one offers to take it off the workbench. */
export function makeAppSection() {
  const grid = makeGrid();
  const state = { apps: [] as HomeApp[], refreshes: 0, editedId: "" };

  const draw = (editedId = "") => {
    state.editedId = editedId;
    if (state.apps.length > 0) fillGrid(grid, state.apps.map(makeCell));
    else {
      grid.removeAll();
      grid.add(makeEmptyNote());
    }
  };
  const makeCell = (app: HomeApp) => {
    const { icon = app.icon, name = app.name } = app.update ?? {};
    const shown = { icon, name, isUpdate: app.update ? "YES" : "NO" };
    const made = makeAppCell(shown, () => tap(app));
    made.cell.addEvent("onClickHold", () => draw(state.editedId ? "" : app.appId));
    if (app.appId === state.editedId) made.icon.add(makeRemoveBadge());
    return made.cell;
  };
  const tap = (app: HomeApp) => {
    const { editedId } = state;
    if (!editedId) return open(app);
    if (editedId === app.appId) {
      DiyManager.deleteTable(app.appId);
      state.apps = state.apps.filter(({ appId }) => appId !== app.appId);
    }
    draw();
  };
  const open = (app: HomeApp) => {
    const { update } = app;
    if (!update) return openStoreApp(app);
    offerAppUpdate({
      update,
      open: () => openStoreApp(app),
      install: () =>
        installWithProgress(update, (isWatched) => {
          refresh();
          if (isWatched) openStoreApp(update);
        }),
    });
  };
  const refresh = () => {
    state.apps = readHomeApps();
    draw();
    state.refreshes += 1;
    const { refreshes, apps } = state;
    checkHomeApps(apps, (checked) => {
      // Meanwhile the user has changed the apps, or a later refresh is under way.
      if (state.refreshes !== refreshes || state.apps !== apps) return;
      state.apps = checked;
      if (checked.length < apps.length || checked.some(({ update }) => update)) draw();
    });
  };
  return {
    panel: makeSection("微应用", makeMoreLink({ description: "更多微应用", onClick: openStore }), grid),
    refresh,
    /** A tap long after the press that has marked an app must not take it away. */
    endEditing: () => state.editedId && draw(),
  };
}

const makeRemoveBadge = () =>
  row(
    { width: "-2", position: "relative", top: -4, left: 28, description: "移除" },
    picture("/images/appstore/removeTip.png", 22),
  );
