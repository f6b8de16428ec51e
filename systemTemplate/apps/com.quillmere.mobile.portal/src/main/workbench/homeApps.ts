import type { AppInfo } from "#library/appstore/appInfo";
import { AppManager } from "#library/appstore/manager";
import { DiyManager, HOME } from "../../appstore/diyMgr.ts";

/** An installed app on the workbench. */
export interface HomeApp extends AppInfo {
  /** The store's record of a newer version. */
  update?: AppInfo;
}

const MOST = 11;

/** The installed apps that the user has put on the workbench, in their order. */
export function readHomeApps(): HomeApp[] {
  const installed = AppManager.getInstalledAppList();
  const rows = DiyManager.searchTableByClassify(HOME);
  return rows.flatMap(({ appid }) => installed.find(({ appId }) => appId === appid) ?? []).slice(0, MOST);
}

/**
 * Compares the apps with the store: those that it no longer offers go, newer versions are noted. When the store
 * can't be reached the apps stay as they are.
 */
export function checkHomeApps(apps: HomeApp[], done: (apps: HomeApp[]) => void) {
  const findUpdates = (offered: AppInfo[]) => {
    const kept = apps.filter(({ appId }) => offered.some((app) => app.appId === appId));
    const note = (updates: AppInfo[]) =>
      done(kept.map((app) => ({ ...app, update: updates.find(({ appId }) => appId === app.appId) })));
    const installed = kept.map(({ appId, ver, type }) => ({ id: appId, version: ver, type }));
    AppManager.getUpdateAppList(installed, note, () => done(kept));
  };
  AppManager.getAppList(findUpdates, () => done(apps));
}
