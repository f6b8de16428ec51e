import type { Settings } from "../core/component.ts";
import type { AddEvent, Handler } from "../core/events.ts";
import { Panel } from "./panel.ts";
import { View, type ViewEvents, type ViewSettings } from "./view.ts";

type Flag = boolean | "true" | "false";

export interface WebViewSettings extends ViewSettings {
  /** A web address, or "local://" and the path of a page that the app carries. */
  url?: string;
  /** HTML to show in place of an address; scripts in it don't run. */
  loadData?: string;
  /** The user may zoom. */
  enableScale?: Flag;
  /** False keeps the shown page from opening pages of the app: it can only call what its host page answers. */
  canOpenPages?: Flag;
  receiveCommonCookie?: Flag;
  bounces?: Flag;
}

export class WebView extends View {
  declare addEvent: AddEvent<ViewEvents & { onFinished(): unknown; onFailured(): unknown }>;

  constructor(settings?: WebViewSettings | string | null) {
    super(settings);
  }

  override init(settings: Settings) {
    super.init(settings);
    this.construct({ type: "baseui", model: "NativeWebView" });
  }

  setUrl(address: string) {
    this.store("url", address, "setUrl");
  }
  setLoadData(html: string) {
    this.store("loadData", html, "setLoadData");
  }
  /** Calls a function of the shown page: `name('text')`, its data written as an escaped JSON text. */
  execute(code: string) {
    this.fireMethod("execute", code);
  }
  /** The same for what only this site may hear: nothing happens when the view shows, or is about to show, another. */
  executeAt(site: string, code: string) {
    this.fireMethod("executeAt", { site, code });
  }
  /** Lets the shown page call this name; the handler gets the call's values. */
  answer(name: string, handler: Handler) {
    this.registerHandler(`call ${name}`, handler);
  }

  stop() {
    this.send("stop");
  }
  refresh() {
    this.send("refresh");
  }
  goForward() {
    this.send("goForward");
  }
  goback() {
    this.send("goBack");
  }
  canGoBack() {
    return this.fireMethod("canGoBack") === "true";
  }
  onFinished(handler: Handler) {
    this.addEvent("onFinished", handler);
  }
  onFailure(handler: Handler) {
    this.addEvent("onFailured", handler);
  }
  setDebuggingEnabled(enabled: unknown) {
    this.send("setDebuggingEnabled", enabled === true);
  }
  /** True lets a local page read other origins. */
  setAllowUniversalAccess(allowed?: unknown) {
    this.send("setAllowUniversalAccess", allowed || false);
  }
}

export class Video extends Panel {
  declare addEvent: AddEvent<ViewEvents & { onVideoStop(): unknown }>;

  override init(settings: Settings) {
    super.init(settings);
    this.construct({ type: "baseui", model: "NativeVideo" });
  }
  setUrl(address: string) {
    this.store("url", address, "setUrl");
  }
  /** Switches the player to another address. */
  resetUrl(address: string) {
    this.store("url", address, "resetUrl");
  }
  setAutoPlay(autoPlay: unknown) {
    this.store("autoPlay", autoPlay);
  }
  setEnableFullScreen(enabled: unknown) {
    this.store("enableFullScreen", enabled);
  }
  start(onStop?: Handler) {
    if (onStop) this.addEvent("onVideoStop", onStop);
    this.fireMethod("start");
  }
  stop() {
    this.fireMethod("stop");
  }
  pause() {
    this.fireMethod("pause");
  }
}
