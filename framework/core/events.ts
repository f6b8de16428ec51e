import type { TimeoutRequest } from "../messages.ts";
import { orvBridge } from "./bridge.ts";
import {
  type EventEntry,
  events,
  getObjectUUId,
  page,
  SlidePageId,
  SlidePageIdOnMsgReceive,
} from "./context.ts";

export type Handler = (...values: any[]) => unknown;

/** Written out, because the compiler's messages then list the names. */
type NameOf<Events> = { [Name in keyof Events]: Name }[keyof Events];

/** The `addEvent` of an object whose events are known by name, each with what its handler hears. */
export type AddEvent<Events> = {
  addEvent<Name extends NameOf<Events>>(name: Name, handler?: Events[Name]): void;
}["addEvent"];

/** The sub-page of a slide page that hears pushed messages. */
export const SlidePageSelectedIndex = 0;

/** Registers a handler under an event id; a later registration takes the place of an earlier one. */
export function addEvent(id: string, handler?: Handler, object?: unknown): string {
  events.set(id, { Function: handler, object });
  return id;
}

/** A widget hears these of its animation and hands them on to it. */
export const ANIMATION_EVENTS = ["onAnimationStart", "onAnimationRepeat", "onAnimationEnd"];

/** The one way in: runs the handlers of an event that the container delivers. */
export function callback(id: string, values?: unknown[] | null) {
  const entry = events.get(id);
  if (id === "1onBack") passBackToSubPage(values);
  if (id === "1onMsgReceive") passMessageToSubPages(values);
  if (entry) runEntry(entry, values);
  else if (values?.length) passToAnimation(id, values[0]);
}

function passToAnimation(id: string, animationId: unknown) {
  const name = ANIMATION_EVENTS.find((event) => id.endsWith(event));
  if (name) runEntry(events.get(animationId + name));
}

function runEntry(entry: EventEntry | undefined, values?: unknown[] | null) {
  if (!entry?.Function) return;
  if (values) entry.Function.apply(entry.object, values);
  else entry.Function.call(undefined);
}

/** A sub-page that opened another page hears of the return before its host does. */
function passBackToSubPage(values?: unknown[] | null) {
  const subPage = SlidePageId.pop();
  if (subPage !== undefined) runEntry(events.get(`${subPage}onBack`), values ?? []);
}

function passMessageToSubPages(values?: unknown[] | null) {
  for (const entry of SlidePageIdOnMsgReceive) {
    const [modelId, index] = entry.split(",");
    if (Number(index) === SlidePageSelectedIndex)
      runEntry(events.get(`${modelId}onMsgReceive`), values ?? []);
  }
}

/** Starts a one-shot timer. Its numbers start at random, so those of two page objects don't meet. */
export function sleep(delay: number, handler: Handler) {
  page.timeoutid = page.timeoutid === undefined ? Math.floor(Math.random() * 1000000) : page.timeoutid + 1;
  addEvent(`setTimeout${page.timeoutid}`, handler);
  orvBridge.pause(JSON.stringify({ time: delay, id: page.timeoutid } satisfies TimeoutRequest));
}

/** Takes its two arguments in either order; a one-shot timer can't be cancelled. */
export function setTimeout(first: Handler | number, second: Handler | number) {
  if (typeof first === "function") sleep(second as number, first);
  else sleep(first, second as Handler);
}

export function setInterval(handler: Handler, period: number): number {
  const id = getObjectUUId();
  addEvent(`${id}interval`, handler);
  orvBridge.setInterval(id, period);
  return id;
}

export function clearInterval(id: number) {
  orvBridge.clearInterval(id);
}

export function clearAllIntervals() {
  orvBridge.clearAllInterval();
}
