/*
 * Sends calls to native code and makes sense of the replies. The plain BridgeUtil methods return
 * the reply's text, while the others hand it to ResultUtil, which reduces it to its data or to a
 * yes or no. A failed status leaves its message under the current page context, where
 * lastErrorMessage finds it until the next one.
 */
import type { BridgeResult } from "../messages.ts";
import { callText, orvBridge } from "./bridge.ts";
import { context } from "./context.ts";

/**
 * The weak keys let a message go together with its page context.
 */
const lastErrors = new WeakMap<object, string>();

/** The reason of the last failed reply that this page has read. */
export const lastErrorMessage = () => lastErrors.get(context) ?? "";

/** A reply that is missing, empty or of the status "false" is a failure; everything else is none. */
function readReply(reply: string | null | undefined): { failed: boolean; data?: unknown } {
  // No message is stored here, so an earlier one stays readable.
  if (!reply) return { failed: true };
  // A reply that isn't JSON throws, and the error reaches the caller.
  const result: BridgeResult | null = JSON.parse(reply);
  // String() makes false and "false" count alike; without a status the comparison is with
  // "undefined", so the reply succeeds.
  if (String(result?.status) !== "false") return { failed: false, data: result?.data };
  lastErrors.set(context, result?.errorMsg ?? "");
  return { failed: true };
}

export const ResultUtil = {
  processResult(reply?: string | null): any {
    const { failed, data } = readReply(reply);
    return failed ? null : data;
  },
  processBoolean: (reply?: string | null) => !readReply(reply).failed,
};

type Send = (target: string, callJson: string) => string;

/**
 * The bridge function arrives detached and is called without orvBridge as its this.
 */
function invoke(send: Send, target: string, method: string, params: unknown) {
  return send(target, callText(method, params || {}));
}

/** Calls named bridges and static native classes. */
export const BridgeUtil = {
  invokeBridgeMethod: (bridge: string, method: string, params?: unknown) =>
    invoke(orvBridge.fireBridgeMethod, bridge, method, params),
  invokeBridgeBooleanMethod: (bridge: string, method: string, params?: unknown) =>
    ResultUtil.processBoolean(invoke(orvBridge.fireBridgeMethod, bridge, method, params)),
  invokeBridgeResultMethod: (bridge: string, method: string, params?: unknown) =>
    ResultUtil.processResult(invoke(orvBridge.fireBridgeMethod, bridge, method, params)),
  invokeStaticMethod: (className: string, method: string, params?: unknown) =>
    invoke(orvBridge.fireStaticMethod, className, method, params),
  invokeStaticBooleanMethod: (className: string, method: string, params?: unknown) =>
    ResultUtil.processBoolean(invoke(orvBridge.fireStaticMethod, className, method, params)),
  invokeStaticResultMethod: (className: string, method: string, params?: unknown) =>
    ResultUtil.processResult(invoke(orvBridge.fireStaticMethod, className, method, params)),
};
