import type { BridgeCall, GoBackRequest, GoToRequest } from "../messages.ts";
import { context } from "./context.ts";
import { jsonToString } from "./json.ts";

const call = (method: string, first?: string | number, second?: string | number) =>
  context.call("", method, first, second);

/** The one object through which page code reaches the container. */
export const orvBridge = {
  createPage: (pageJson: string) => void call("createPage", pageJson, ""),
  createUIModel: (json: string) => void call("createUIModel", json, ""),
  createNativeObject: (json: string) => void call("createNativeObject", json),
  fireModelMethod: (modelId: number, callJson: string) => call("fireModelMethod", modelId, callJson),
  fireBridgeMethod: (bridgeName: string, callJson: string) => call("fireBridgeMethod", bridgeName, callJson),
  fireStaticMethod: (className: string, callJson: string) => call("fireStaticMethod", className, callJson),
  fireMsgMethod: (className: string, callJson: string) => call("fireMsgMethod", className, callJson),
  goTo: (requestJson: string) => void call("goTo", requestJson, ""),
  goBack: (requestJson: string) => call("goBack", requestJson),
  includeFile: (pagePath: string) => void call("includeFile", pagePath),
  getContextValue: (key: string) => call("getContextValue", key, ""),
  setContextValue: (key: string, text: string) => void call("setContextValue", key, text),
  setInterval: (id: number, ms: number) => void call("setInterval", id, ms),
  clearInterval: (id: number) => void call("clearInterval", id, ""),
  clearAllInterval: () => void call("clearAllInterval", undefined, ""),
  pause: (requestJson: string) => void call("pause", requestJson),
  log: (tag: string, message?: unknown) => void call("log", tag, message ? String(message) : ""),
  log2: (tag: string, message: string) => void call("log2", tag, message),
  alert: (text: string) => void call("alert", text),
  toast: (text: string) => void call("toast", text),
  getAllApps: () => call("getAllApps", undefined, ""),
  setCurrentAppId: (appId: string) => call("setCurrentAppId", appId, ""),
  getCurrentAppId: () => call("getCurrentAppId", undefined, ""),
  getCurrentAppConfig: () => call("getCurrentAppConfig", undefined, ""),
  setCurrentSkinId: (skinId: string) => call("setCurrentSkinId", skinId, ""),
  getClientConfig: () => call("getClientConfig", undefined, ""),
  saveClientConfig: (json: string) => void call("saveClientConfig", json, ""),
  openInstalledApp: (packageName: string, className: string) =>
    void call("openInstalledApp", packageName, className),
  startPushMsg: () => void call("startPushMsg"),
  stopPushMsg: () => void call("stopPushMsg"),
  startDownFile: (p: string) => void call("startDownFile", p, ""),
  pauseDownFile: (p: string) => void call("pauseDownFile", p, ""),
  deleteDownFile: (p: string) => void call("deleteDownFile", p, ""),
  reStartDownFile: (p: string, p1: string) => void call("reStartDownFile", p, p1),
  getDownFiles: () => call("getDownFiles", "", ""),
  debug: (p: string) => call("debug", p),
};

export const sendGoTo = (request: GoToRequest) => orvBridge.goTo(jsonToString(request));
export const sendGoBack = (request: GoBackRequest) => orvBridge.goBack(jsonToString(request));

/** The text of a call; a missing value is left out of it, null is written. */
export const callText = (method: string, value?: unknown) =>
  JSON.stringify({ method, value } satisfies BridgeCall);
