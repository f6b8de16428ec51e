import { orvBridge } from "./bridge.ts";
import { jsonToString, stringToJson } from "./json.ts";
import { BridgeUtil } from "./results.ts";

const DEFAULT_TAG = "page";

/** Writes one line to the container's log; with one argument under the tag of page code. */
export function log(tag: unknown, message?: unknown) {
  if (message === undefined || message === null) orvBridge.log(DEFAULT_TAG, wordsOf(tag));
  else orvBridge.log(String(tag), wordsOf(message));
}

/** Records are written out; an error tells where it happened. */
function wordsOf(value: unknown) {
  if (value instanceof Error) return value.stack ?? String(value);
  if (typeof value !== "object") return String(value);
  try {
    return jsonToString(value);
  } catch {
    return String(value);
  }
}

/** The container's own modal alert. */
export function alert(text: string) {
  orvBridge.alert(text);
}

export function toast(text: string) {
  orvBridge.toast(text);
}

export function openInstalledApp(packageName: string, className?: string | null) {
  if (!className) log("unable to find app with the blank className");
  else orvBridge.openInstalledApp(packageName, className);
}

export function getScreenSize(): { width: number; height: number } | null {
  const data = BridgeUtil.invokeBridgeResultMethod("baseCapacityBridge", "getScreenSize", {});
  return data ? stringToJson(data) : null;
}

/** A new text of letters and digits on each call. */
export function uuid(): string {
  const part = () => Math.random().toString(36).slice(2, 10).padEnd(8, "0");
  return Date.now().toString(36) + part() + part();
}
