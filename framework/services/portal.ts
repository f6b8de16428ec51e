import { log } from "../core/basics.ts";
import { orvBridge } from "../core/bridge.ts";
import type { AppConfig, ClientConfig, ExpectedPackage } from "../messages.ts";
import { Init } from "./init.ts";

/** Reads a JSON reply of the app registry; one that doesn't parse is logged and gives nothing. */
function readJson<T>(name: string, ask: () => string): T | undefined {
  try {
    return JSON.parse(ask());
  } catch (error) {
    log(name, (error as Error).message);
  }
}

export function setCurrentAppId(appId: string) {
  orvBridge.setCurrentAppId(appId);
}

export const getCurrentAppId = () => orvBridge.getCurrentAppId();

export const getAllApps = () => readJson<AppConfig[]>("getAllApps", orvBridge.getAllApps);

export function getAppConfig(appId?: string): AppConfig | undefined {
  return appId ? getAllApps()?.find((app) => app.appId === appId) : undefined;
}

export const getClientConfig = (): ClientConfig => JSON.parse(orvBridge.getClientConfig());

export function saveClientConfig(config: ClientConfig) {
  orvBridge.saveClientConfig(JSON.stringify(config));
}

/** The registry of installed apps and the client's configuration. */
export const Portal = {
  getClientConfig: () => readJson<ClientConfig>("getClientConfig", orvBridge.getClientConfig),
  saveClientConfig,
  setCurrentSkinId: (skinId: string) => void orvBridge.setCurrentSkinId(skinId),
  getCurrentSkinId: () => Portal.getClientConfig()?.theme,
  getClientVersion: () => Portal.getClientConfig()?.clientversion,
  getAllApps,
  getAppConfig,
  setCurrentAppId,
  getCurrentAppId,
  install: (srcFile: string, expected?: ExpectedPackage) => new Init().install(srcFile, expected),
  uninstall: (appId: string) => new Init().uninstall(appId),
  getCurrentAppConfig: () => readJson<AppConfig>("getCurrentAppConfig", orvBridge.getCurrentAppConfig),
};
