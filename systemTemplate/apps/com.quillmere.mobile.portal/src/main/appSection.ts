/*
 * Shows the user's apps in a grid on the workbench and lets them be opened, updated or removed.
 * `refresh` draws what is stored at once, then draws again if the check of those apps brings a
 * visible change. The cells, the taps and the late answers share one `state`, in which `editedId`
 * names the app that is marked for removal. `refresh` has to be called before the grid shows
 * anything.
 */
import { Orv } from "#framework";
import { TYPE_MORE } from "#library/appstore/opening";
import { fill } from "#library/layout";
import { fillGrid, makeAppCell, makeGrid } from "../appstore/appGrid.ts";
import { installWithProgress, offerAppUpdate } from "../appstore/appInstall.ts";
import { DiyManager } from "../appstore/diyMgr.ts";
import { openStoreApp } from "../appstore/openStoreApp.ts";
import { checkHomeApps, type HomeApp, readHomeApps } from "./homeApps.ts";
import { makeMoreLink, makeSection } from "./sectionBox.ts";

const openStore = () => openStoreApp({ name: "更多", type: TYPE_MORE });

/** What stands there until the user has put apps on the workbench. */
function makeEmptyNote() {
  const note = new Orv.Panel({ width: "100%", height: 60, hAlign: "center", vAlign: "middle" });
  note.add(new Orv.Label({ value: "暂无微应用，去应用商店看看", fontSize: 14, color: "#767676" }));
  note.addEvent("onClick", openStore);
  return note;
}

/** The user's own apps. A long press on one offers to take it off the workbench. */
export function makeAppSection() {
  const grid = makeGrid();
  // `refreshes` numbers the refreshes so that a late answer can be told from a current one; an
  // empty `editedId` means that nothing is being edited.
  const state = { apps: [] as HomeApp[], refreshes: 0, editedId: "" };

  const draw = (editedId = "") => {
    // A call without an argument therefore also ends the editing.
    state.editedId = editedId;
    if (state.apps.length > 0) fillGrid(grid, state.apps.map(makeCell));
    else {
      grid.removeAll();
      grid.add(makeEmptyNote());
    }
  };
  const makeCell = (app: HomeApp) => {
    // An app with an update already shows the new icon and name; a field that the update lacks
    // falls back to the app's own.
    const { icon = app.icon, name = app.name } = app.update ?? {};
    const picture = { icon, name, isUpdate: app.update ? "YES" : "NO" };
    const made = makeAppCell(picture, () => tap(app));
    // While an app is being edited, a long press on any cell ends that instead of choosing
    // another.
    made.cell.addEvent("onClickHold", () => draw(state.editedId ? "" : app.appId));
    if (app.appId === state.editedId) made.icon.add(makeRemoveBadge());
    return made.cell;
  };
  const tap = (app: HomeApp) => {
    const { editedId } = state;
    if (!editedId) return open(app);
    // During editing a tap opens nothing: on the marked app it removes it, on another it only ends
    // the editing.
    if (editedId === app.appId) {
      DiyManager.deleteTable(app.appId);
      // `filter` makes a new array, and that is how `refresh` notices that the answer it waits for
      // is out of date.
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
          // The list is read anew before the app opens, so the workbench is current when the user
          // comes back.
          refresh();
          if (isWatched) openStoreApp(update);
        }),
    });
  };
  const refresh = () => {
    state.apps = readHomeApps();
    draw();
    // The number and the array are kept for the answer. If a second refresh starts before the
    // first is answered, the count is 2 while the first holds 1, and its answer is dropped.
    state.refreshes += 1;
    const { refreshes, apps } = state;
    checkHomeApps(apps, (checked) => {
      // Meanwhile the user has changed the apps, or a later refresh is under way.
      if (state.refreshes !== refreshes || state.apps !== apps) return;
      state.apps = checked;
      // Drawing ends the editing, so it's done only when an app has gone or an update is offered.
      if (checked.length < apps.length || checked.some(({ update }) => update)) draw();
    });
  };
  return { panel: makeSection("微应用", makeMoreLink("更多微应用", openStore), grid), refresh };
}

const makeRemoveBadge = () =>
  fill(new Orv.Panel({ position: "relative", top: -2, left: 30, description: "移除" }), [
    new Orv.Image({ src: "/images/appstore/removeTip.png", width: 18, height: 18 }),
  ]);
