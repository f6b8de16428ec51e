import type { GoBackRequest, GoToRequest, TimeoutRequest, WidgetNode } from "#framework/messages";
import { Arrivals } from "../device/arrivals.ts";
import type { OpenPage } from "../pages/openPage.ts";
import { makeNative, runCall } from "./natives.ts";

type Operation = (page: OpenPage, first: any, second: any) => unknown;

/** Every operation of the container's call entry. */
const operations: Record<string, Operation> = {
  createPage: (page, json) => page.build(JSON.parse(json)),
  createUIModel: (page, json) => {
    const node = JSON.parse(json) as WidgetNode;
    // A dialog comes anew each time it is shown.
    page.natives.get(node.modelId)?.destroy();
    makeNative(page, node);
  },
  createNativeObject: (page, json) => void makeNative(page, JSON.parse(json) as WidgetNode),
  fireModelMethod: (page, modelId, json) => {
    const native = page.find(modelId);
    if (native) return runCall(native, json);
    // Only the name: the value may be a password.
    page.phone.log.write("warn", "bridge", `no model ${modelId} for ${JSON.parse(json).method}`);
  },
  fireBridgeMethod: (page, name, json) => runCall(page.service(name), json),
  fireStaticMethod: (page, name, json) => runCall(page.service(name), json),
  fireMsgMethod: (page, name, json) => runCall(page.service(name), json),
  goTo: (page, json) => page.phone.stack.goTo(page, JSON.parse(json) as GoToRequest),
  goBack: (page, json) => page.phone.stack.goBack(page, JSON.parse(json) as GoBackRequest),
  includeFile: (page, path) => page.include(path),
  getContextValue: (page, key) => page.phone.contextValues.get(key),
  setContextValue: (page, key, text) => void page.phone.contextValues.set(key, text),
  pause: (page, json) => {
    const { time, id } = JSON.parse(json) as TimeoutRequest;
    page.timers.once(id, Number(time));
  },
  setInterval: (page, id, ms) => page.timers.repeat(id, Number(ms)),
  clearInterval: (page, id) => page.timers.stop(id),
  clearAllInterval: (page) => page.timers.stopAll(),
  // A widget that fails while it's set up tells it in the log only, and its page goes on.
  log: (page, tag, message) => page.phone.log.write(tag === "set-up" ? "error" : "info", tag, message),
  log2: (page, tag, message) => page.phone.log.write("info", tag, message),
  alert: (page, text) => page.phone.notices.alert(text),
  toast: (page, text) => page.phone.notices.toast(text),
  getAllApps: (page) => JSON.stringify(page.phone.apps.all()),
  setCurrentAppId: (page, appId) => {
    page.currentAppId = appId;
  },
  getCurrentAppId: (page) => page.currentAppId,
  getCurrentAppConfig: (page) => JSON.stringify(page.phone.apps.config(page.currentAppId)),
  getClientConfig: (page) => JSON.stringify(page.phone.apps.clientConfig),
  saveClientConfig: (page, json) => page.phone.apps.saveClientConfig(JSON.parse(json)),
  setCurrentSkinId: (page, skinId) => page.phone.apps.saveClientConfig({ theme: skinId }),
  startPushMsg: (page) => page.phone.part(Arrivals).hearPushes(true),
  stopPushMsg: (page) => page.phone.part(Arrivals).hearPushes(false),
  openInstalledApp: (page, packageName) =>
    page.phone.log.write("info", "apps", `no other app is installed here: ${packageName}`),
};

/** The call entry of one page. An error stays on this side of the bridge: page code only sees a reply. */
export function callEntry(page: OpenPage) {
  return (_tag: string, method: string, first?: string | number, second?: string | number): string => {
    try {
      const operation = operations[method];
      if (!operation) throw new Error(`unknown operation ${method}`);
      return String(operation(page, first, second) ?? "");
    } catch (error) {
      page.phone.log.error(`${page.path} ${method}`, error);
      return "";
    }
  };
}
