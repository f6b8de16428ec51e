import { Component, type Settings } from "./component.ts";
import type { Handler } from "./events.ts";
import { newNativeObject } from "./render.ts";

/** The base of objects that aren't seen: the native twin is made at once, so every call reaches it. */
export class NativeService extends Component {
  /** The native class of the twin; without one, all of the object is here. */
  static readonly twin?: string;

  override init(settings: Settings) {
    super.init(settings);
    const { twin } = this.constructor as typeof NativeService;
    if (!twin) return;
    this.construct({ type: "notui", model: twin });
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
