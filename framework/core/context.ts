import type { CallEntry } from "../messages.ts";
import type { Component } from "./component.ts";
import type { Page } from "./page.ts";

export interface EventEntry {
  Function?: (...values: any[]) => unknown;
  object?: unknown;
}

/**
 * The world of one open page: its own model ids, event registry and page object. The container enters it
 * before it calls in, so page code finds its page by itself; nothing here is shared between pages.
 */
export class PageContext {
  objectIndex = 0;
  page!: Page;
  readonly events = new Map<string, EventEntry>();
  readonly components = new Map<string, Component>();
  readonly SlidePageId: number[] = [];
  readonly SlidePageIdOnMsgReceive: string[] = [];
  readonly formKeyValue: { name: string; value: unknown }[] = [];
  readonly states = new Map<() => unknown, unknown>();

  constructor(readonly call: CallEntry) {}

  run<T>(work: () => T): T {
    return enter(this, work);
  }
}

/** The world whose code is running now. Live bindings: they change with each entry. */
export let context: PageContext;
export let page: Page;
export let events: PageContext["events"];
export let components: PageContext["components"];
export let SlidePageId: PageContext["SlidePageId"];
export let SlidePageIdOnMsgReceive: PageContext["SlidePageIdOnMsgReceive"];
export let formKeyValue: PageContext["formKeyValue"];

export function enter<T>(next: PageContext, work: () => T): T {
  if (next === context) return work();
  const former = context;
  become(next);
  try {
    return work();
  } finally {
    become(former);
  }
}

function become(next: PageContext | undefined) {
  context = next as PageContext;
  if (!next) return;
  ({ page, events, components, SlidePageId, SlidePageIdOnMsgReceive, formKeyValue } = next);
}

/** A slide page loads further pages into its host's world, each with a page object of its own. */
export function setPage(next: Page) {
  context.page = next;
  page = next;
}

export function getObjectUUId(): number {
  context.objectIndex += 1;
  return context.objectIndex;
}

/** State of a page module: one copy for each open page, made when it is first asked for. */
export function perPage<State>(make: () => State): () => State {
  return () => {
    if (!context.states.has(make)) context.states.set(make, make());
    return context.states.get(make) as State;
  };
}
