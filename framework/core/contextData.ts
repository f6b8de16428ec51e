/*
 * Keeps values in the container's store, which holds text. A value is wrapped with a flag that
 * tells whether it was an object, written as JSON and unwrapped by the same flag, so the text
 * "[1]" comes back as a text and not as a list.
 */
import type { ContextValue } from "../messages.ts";
import { log } from "./basics.ts";
import { orvBridge } from "./bridge.ts";
import { jsonToString, stringToJson } from "./json.ts";

const BAD_DATA = "数据格式不正确";

export function getContextValue(key: string): string | undefined {
  return key ? orvBridge.getContextValue(key) : undefined;
}

export function setContextValue(key: string, value: string) {
  if (key && value) orvBridge.setContextValue(key, value);
  else log(BAD_DATA);
}

/** Wraps a value the way that the context store and the preference stores keep it. */
export function wrapValue(value: unknown): ContextValue {
  // The typeof of null is "object" too, so null is ruled out by name.
  const paramIsObject = typeof value === "object" && value !== null;
  return { paramIsObject, value: paramIsObject ? jsonToString(value) : value };
}

export function unwrapValue(stored: Partial<ContextValue> | null | undefined): any {
  return stored?.paramIsObject ? stringToJson(stored.value) : stored?.value;
}

/** Values that all pages share while the app runs. */
export const contextData = {
  getValue(key: string): any {
    return key ? unwrapValue(stringToJson(getContextValue(key))) : undefined;
  },
  setValue(key: string, value: unknown) {
    // 0, false and "" pass, because their wrapped text is never empty and setContextValue accepts
    // it.
    if (!key || value === undefined || value === null) log(BAD_DATA);
    else setContextValue(key, jsonToString(wrapValue(value)));
  },
  remove() {},
};
