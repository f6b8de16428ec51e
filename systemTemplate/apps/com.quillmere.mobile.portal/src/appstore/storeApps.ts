import type { AppInfo } from "#library/appstore/appInfo";
import { AppManager } from "#library/appstore/manager";
import type { OnStoreFailure } from "#library/appstore/storeService";

/** An app that the store offers; with a newer version than the installed one it is the record of that. */
export interface StoreApp extends AppInfo {
  state: "missing" | "installed" | "outdated";
}

const WEEK = 7 * 24 * 3600 * 1000;

/** Apps count as new for a week; a date that can't be read counts as new, too. */
export const isNewApp = ({ state, releaseDate }: StoreApp) =>
  state === "missing" && !(Date.now() > new Date(releaseDate ?? "").getTime() + WEEK);

/**
 * Asks for all apps on offer and what has become of them on this phone. When only the newer versions can't be
 * found out, the apps come all the same, and then the failure.
 */
export function loadStoreApps(onApps: (apps: StoreApp[]) => void, onFailure: OnStoreFailure) {
  AppManager.getAppList((offered) => {
    const installed = AppManager.getInstalledAppList();
    const isInstalled = ({ appId }: AppInfo) => installed.some((app) => app.appId === appId);
    const apps = offered.map(
      (app): StoreApp => ({ ...app, state: isInstalled(app) ? "installed" : "missing" }),
    );
    const note = (updates: AppInfo[]) =>
      onApps(
        apps.map((app) => {
          const update = updates.find(({ appId }) => appId === app.appId);
          return update ? { ...update, state: "outdated" } : app;
        }),
      );
    const versions = installed.map(({ appId, ver, type }) => ({ id: appId, version: ver, type }));
    AppManager.getUpdateAppList(versions, note, (code, message) => {
      onApps(apps);
      onFailure(code, message);
    });
  }, onFailure);
}
