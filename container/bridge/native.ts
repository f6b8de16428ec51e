import type { BridgeResult, WidgetNode } from "#framework/messages";
import type { OpenPage } from "../pages/openPage.ts";

/**
 * The twin of a model object, a named bridge or a static class. A subclass is named as the messages name it,
 * and a message runs its method of the same name. What stands on this class and on `WidgetBase` is the
 * container's own and can't be called by messages, not even when a subclass overrides it.
 */
export class NativeObject {
  constructor(
    readonly page: OpenPage,
    readonly node: WidgetNode,
  ) {}

  get phone() {
    return this.page.phone;
  }

  get modelId() {
    return this.node.modelId;
  }

  /** Called once after construction, so that a subclass's fields are in place. */
  create() {}

  /** Called when the page closes. */
  destroy() {}

  /** Raises an event of this object in the page; it runs after the present callback. */
  fire(eventName: string, ...values: unknown[]) {
    this.page.deliver(this.modelId + eventName, values);
  }
}

export type NativeClass = new (page: OpenPage, node: WidgetNode) => NativeObject;

/** The two answers of services that reply with an envelope. */
export const succeeded = (data?: unknown): BridgeResult => ({ status: true, data });
export const failed = (errorMsg: string): BridgeResult => ({ status: false, errorMsg });
