import { Component } from "./component.ts";
import type { Handler } from "./events.ts";
import { newNativeObject } from "./render.ts";

/** The base of objects that aren't seen: the native twin is made at once, so every call reaches it. */
export class NativeService extends Component {
  /** Belongs at the end of `init`: what is set by then crosses with the object. */
  protected createTwin(model: string) {
    this.construct({ type: "notui", model });
    this.isRender = true;
    newNativeObject(this);
  }

  /** Registers the handlers of an answer that comes later, by event name; one that is missing isn't registered. */
  protected awaitAnswer(handlers: Record<string, Handler | undefined>) {
    for (const [name, handler] of Object.entries(handlers)) {
      if (handler) this.registerHandler(name, handler);
    }
  }
}
