import type { Settings } from "../core/component.ts";
import { Panel } from "./panel.ts";

/** A panel in which the user's changes can be forbidden, under either of two names. The container isn't told. */
export class LockablePanel extends Panel {
  declare readonly: unknown;

  override init(settings: Settings) {
    super.init(settings);
    this.readonly = settings.readonly ?? settings.disabled ?? false;
  }

  isReadonly() {
    return String(this.readonly) === "true";
  }
  setReadonly(readonly: unknown) {
    this.readonly = readonly;
  }
  getReadonly() {
    return this.readonly;
  }
  setDisabled(disabled: unknown) {
    this.readonly = disabled;
  }
  getDisabled() {
    return this.readonly;
  }
}
