import { addEvent, type Handler } from "../core/events.ts";
import { BridgeUtil } from "../core/results.ts";

const BRIDGE = "baseCapacityBridge";

/** The three ways to read a reply of the device: its text, yes or no, its data. */
export const tell = (method: string, record?: object) =>
  BridgeUtil.invokeBridgeMethod(BRIDGE, method, record);
export const isTrue = (method: string, record?: object) =>
  BridgeUtil.invokeBridgeBooleanMethod(BRIDGE, method, record);
export const ask = (method: string, record?: object) =>
  BridgeUtil.invokeBridgeResultMethod(BRIDGE, method, record);

/** Handlers of answers that come later, by the ids that the device answers on. */
export type Answers = Record<string, Handler | null | undefined>;

/** Waits with these handlers; one that is missing leaves nobody waiting. */
export function expectAnswers(answers: Answers) {
  for (const [id, handler] of Object.entries(answers)) addEvent(id, handler ?? undefined);
}

/** Waits with the handlers that were given; an earlier handler of a missing one goes on waiting. */
export function expectIfGiven(answers: Answers) {
  for (const [id, handler] of Object.entries(answers)) if (handler) addEvent(id, handler);
}

/** The record without the fields that are null: the device takes those as not given. */
export function withoutNulls(record: Record<string, unknown>) {
  return Object.fromEntries(Object.entries(record).filter(([, value]) => value !== null));
}
