import type { Settings } from "../core/component.ts";
import { View, type ViewSettings } from "./view.ts";

/** A web view whose pages may call the container's own plug-ins. */
export class PluginWebView extends View {
  constructor(settings?: (ViewSettings & { url?: string }) | string | null) {
    super(settings);
  }

  override init(settings: Settings) {
    super.init(settings);
    this.construct({ type: "baseui", model: "NativePluginWebView" });
  }

  setUrl(url: string) {
    this.store("url", asText(url), "setUrl");
  }
  /** The call takes the place of the address in the content. */
  execute(code: string) {
    this.store("url", asText(code), "execute");
  }
}

function asText(value: string): string {
  if (typeof value !== "string") throw new TypeError(`a text is needed, not ${value}`);
  return value;
}
