import { NativeWebView } from "./nativeWebView.ts";

type PlugIn = (view: NativePluginWebView, value: unknown) => void;

/** What a web page may ask of the phone. One that answers calls the function that the page has named. */
const plugIns: Record<string, PlugIn> = {
  toast: (view, text) => view.phone.notices.toast(String(text)),
  vibrate: (_view, time) => void navigator.vibrate?.(Math.min(Number(time) || 0, 1000)),
  isOnline: (view, answer) => view.execute(`${answer}(${view.phone.conditions.get("isOnline")})`),
};

/** A web view whose pages may call the phone's plug-ins beside the names that the host page answers. */
export class NativePluginWebView extends NativeWebView {
  override fire(eventName: string, ...values: unknown[]) {
    const name = eventName.replace(/^call /, "");
    if (name !== eventName && Object.hasOwn(plugIns, name)) plugIns[name](this, values[0]);
    else super.fire(eventName, ...values);
  }
}
