/*
 * Gives pages the registry of installed apps, the client's configuration and the remembered
 * sign-in, gathered in `Portal`. Registry and configuration cross `orvBridge` as JSON text and are
 * parsed anew on each read, so changing a returned object changes nothing until a configuration is
 * passed to `saveClientConfig`. The sign-in values are kept in `Preferences` instead. Installing
 * and updating go to a new `Init` for each call.
 */
import { log } from "../core/basics.ts";
import { orvBridge } from "../core/bridge.ts";
import type { AppConfig, ClientConfig, ExpectedPackage } from "../messages.ts";
import { tell } from "./capability.ts";
import { Init } from "./init.ts";
import { Preferences } from "./preferences.ts";

/** Reads a JSON reply of the app registry; one that doesn't parse is logged and gives nothing. */
function readJson<T>(name: string, ask: () => string): T | undefined {
  // The bridge call is made inside the `try` as well, so one that throws is logged just like a
  // reply that can't be parsed.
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

/**
 * The bridge method is handed over on its own and called without its object, so it must not depend
 * on `this`.
 */
export const getAllApps = () => readJson<AppConfig[]>("getAllApps", orvBridge.getAllApps);

export function getAppConfig(appId?: string): AppConfig | undefined {
  // An empty id and an unreadable registry both end in undefined, the same as an id that isn't
  // found.
  return appId ? getAllApps()?.find((app) => app.appId === appId) : undefined;
}

/**
 * Throws when the reply can't be parsed, unlike the method of the same name in `Portal`, which
 * logs the error and gives undefined.
 */
export const getClientConfig = (): ClientConfig => JSON.parse(orvBridge.getClientConfig());

export function saveClientConfig(config: ClientConfig) {
  orvBridge.saveClientConfig(JSON.stringify(config));
}

/** A value that outlives the app: the way to store it, with what stands for a missing one, and to read it. */
function kept<Value>(store: string, key: string, makeEmpty: () => unknown) {
  // The store is opened again for each call. If that fails, `set` does nothing and `get` gives
  // undefined. Any falsy value is replaced by a newly made empty one.
  return {
    set: (value?: Value) => void Preferences.open(store)?.put(key, value || makeEmpty()),
    get: (): any => Preferences.open(store)?.get(key),
  };
}

/**
 * The first two values share a store under different keys; the two user records share the key
 * "userinfo" but lie in different stores.
 */
const loginType = kept("talvexon_userLoginType", "LoginType", () => ({}));
const userLoginType = kept<string>("talvexon_userLoginType", "userLoginType", () => "");
const oaUserInfo = kept<object>("talvexon_oa_userinfo", "userinfo", () => ({}));
const uamUserInfo = kept<object>("talvexon_uam_userinfo", "userinfo", () => ({}));

/** The registry of installed apps and the client's configuration. */
export const Portal = {
  getClientConfig: () => readJson<ClientConfig>("getClientConfig", orvBridge.getClientConfig),
  saveClientConfig,
  setCurrentSkinId: (skinId: string) => void orvBridge.setCurrentSkinId(skinId),
  // Referring to `Portal` inside its own definition works because the arrow function runs only
  // after the constant has been set.
  getCurrentSkinId: () => Portal.getClientConfig()?.theme,
  getClientVersion: () => Portal.getClientConfig()?.clientversion,
  getAllApps,
  getAppConfig,
  setCurrentAppId,
  getCurrentAppId,
  getCurrentAppConfig: () => readJson<AppConfig>("getCurrentAppConfig", orvBridge.getCurrentAppConfig),

  install: (srcFile: string, expected?: ExpectedPackage) => new Init().install(srcFile, expected),
  uninstall: (appId: string) => new Init().uninstall(appId),
  // The parameter types are taken from `Init`, so a change to its signature carries over to these
  // wrappers.
  hasUpdatableApp: (...answers: Parameters<Init["hasUpdatableApp"]>) =>
    new Init().hasUpdatableApp(...answers),
  hasUpdatableClient: (...answers: Parameters<Init["hasUpdatableClient"]>) =>
    new Init().hasUpdatableClient(...answers),
  appUpdate: (...answers: Parameters<Init["appUpdate"]>) => new Init().appUpdate(...answers),

  // The native side answers in text, so only the exact string "true" counts and any other reply
  // gives false.
  hasClientCertFile: (file = "") => tell("hasClientCertFile", { file }) === "true",
  installClientCert: (file: string, pwd: string) => tell("installClientCert", { file, pwd }) === "true",

  setLoginType: loginType.set,
  getLoginType: loginType.get,
  setUserLoginType: userLoginType.set,
  getUserLoginType: userLoginType.get,
  setOaUserInfo: oaUserInfo.set,
  getOaUserInfo: oaUserInfo.get,
  setUamUserInfo: uamUserInfo.set,
  getUamUserInfo: uamUserInfo.get,
};
