import { Orv } from "#framework";
import type { AppInfo } from "#library/appstore/appInfo";
import { AppManager } from "#library/appstore/manager";
import { row, text } from "#library/looks/layout";
import { color, font, rowHeight } from "#library/looks/look";
import { OA_APP, PORTAL_APP } from "#library/profile";
import { fillGrid, makeAppCell, makeGrid } from "../../appstore/appGrid.ts";
import { installWithProgress, offerAppUpdate } from "../../appstore/appInstall.ts";
import { mainShell, type OaTile } from "../mainShell.ts";
import { openOaApps } from "./oaOpeners.ts";
import { type GrantedTile, legalTile, secretTile } from "./oaRights.ts";
import { makeRedPill, makeSection } from "./sectionBox.ts";

/** The way into the OA app: a tile for each of its functions. */
export function makeOaSection() {
  const shell = mainShell();
  const grid = makeGrid();
  const update = watchOaUpdate();
  // One mark for all drawings: whether there is new work is known before or after the tiles.
  const state = { hasNewWork: false, newMark: makeRedPill("NEW").panel };

  const draw = () => {
    const cells = shell.appData.map((tile) => {
      const { cell, icon } = makeAppCell(tile, () => update.settle(tile, () => openOaApps(tile)));
      if (tile.id === "OAtodo") {
        const place = { position: "relative", top: -2, left: 22, width: 38, hAlign: "center" };
        state.newMark = makeRedPill("NEW", place).panel;
        state.newMark.setDisplay(state.hasNewWork);
        icon.add(state.newMark);
      }
      return cell;
    });
    fillGrid(grid, cells);
  };
  const grant = ({ tile, flag, findPlace }: GrantedTile) => {
    const { appData } = shell;
    if (appData.some(({ id }) => id === tile.id)) return;
    appData.splice(findPlace(appData), 0, tile);
    // Behind a page of another app the tiles stay as they are; the main page has them drawn on return.
    if (Orv.getCurrentAppId() === PORTAL_APP) draw();
    else shell[flag] = true;
  };
  return {
    panel: makeSection("移动OA", update.tip, grid),
    initOAAppDiv(skipLaw?: 1, skipSM?: 1) {
      update.check();
      draw();
      if (skipSM !== 1) secretTile.ask(() => grant(secretTile));
      if (skipLaw !== 1) legalTile.ask(() => grant(legalTile));
    },
    showNewWork(hasNewWork: boolean) {
      state.hasNewWork = hasNewWork;
      state.newMark.setDisplay(hasNewWork);
    },
  };
}

/** Knows whether the store has a newer version of the OA app, and tells beside the section's title. */
function watchOaUpdate() {
  const tip = row(
    { width: "-2", height: rowHeight.tap, display: "none" },
    text("发现新版本！", { ...font.note, color: color.red }),
    makeRedPill("NEW", { display: "block" }).panel,
  );
  const state: { update?: AppInfo } = {};
  const install = (update: AppInfo, open: () => void) =>
    installWithProgress(update, (isWatched) => {
      state.update = undefined;
      tip.setDisplay(false);
      if (isWatched) open();
    });
  return {
    tip,
    check() {
      const version = Orv.getAppConfig(OA_APP)?.appVersion;
      const installed = version ? [{ id: OA_APP, version, type: AppManager.TYPE_MICRO }] : [];
      const judge = (updates: AppInfo[]) => {
        const update = updates.find(({ appId }) => appId === OA_APP);
        if (!update) return;
        state.update = update;
        tip.setDisplay(true);
      };
      // Without the filter, which would hold back the OA app itself.
      AppManager.getUpdateAppList(installed, judge, undefined, false);
    },
    /** Runs `open` when no update stands in the way; the news are a page of the portal. */
    settle({ id }: OaTile, open: () => void) {
      const { update } = state;
      if (!update || id === "OAnews") return open();
      const news = `移动OA新版本 v${update.ver} 更新内容：\n ${update.updateLog ?? ""}`;
      offerAppUpdate({ update, text: news, open, install: () => install(update, open) });
    },
  };
}
