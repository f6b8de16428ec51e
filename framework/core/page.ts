import type { GoBackRequest, GoToRequest } from "../messages.ts";
import { Panel, type PanelSettings } from "../widgets/panel.ts";
import type { View, ViewEvents } from "../widgets/view.ts";
import { orvBridge, sendGoBack, sendGoTo } from "./bridge.ts";
import type { Settings } from "./component.ts";
import { events, page, SlidePageId } from "./context.ts";
import type { AddEvent } from "./events.ts";
import { isJson } from "./json.ts";
import { render } from "./render.ts";

/** What reaches a page as a whole. */
interface PageEvents extends ViewEvents {
  /** The page has come up; it hears what it was opened with. */
  onLoad(params: any): unknown;
  /** The page above has closed, with this result. */
  onBack(result: any): unknown;
  onMsgReceive(message: any): unknown;
  /** The page closes only if this answers false. */
  onPressBackKey(): unknown;
  onPressBackKeySystem(): unknown;
  /** The person has left the app, or is back. */
  onBackground(): unknown;
  onForceground(): unknown;
}

const isObject = (value: unknown) => typeof value === "object" && value !== null;

/** Flags come as booleans or as their texts. */
const toFlag = (value: unknown) => (value === "true" ? true : value === "false" ? false : value);

/** The page object: the root of a page's widgets and its way to other pages. */
export class Page extends Panel {
  declare addEvent: AddEvent<PageEvents>;
  declare nav: View | Record<string, never>;
  declare shakeMode?: unknown;
  declare timeoutid?: number;

  constructor(settings?: (PanelSettings & { hasNav?: boolean }) | string | null) {
    super(settings);
  }

  override init(settings: Settings) {
    super.init(settings);
    this.nav = {};
  }

  goTo(request: GoToRequest): void;
  goTo(url: string, params?: unknown, isInTab?: unknown, isDestroySelf?: unknown): void;
  goTo(target: string | GoToRequest, params?: unknown, isInTab?: unknown, isDestroySelf?: unknown) {
    if (isJson(target)) return goToRecord(target as GoToRequest);
    if (!target) return;
    sendGoTo({
      url: target as string,
      ...(params ? { params } : {}),
      isInTab: (isInTab || false) as boolean,
      isDestroySelf: (isDestroySelf || isInTab || false) as boolean,
      paramIsObject: typeof params === "object",
    });
  }

  /** Opens a page from a slide page, whose own "onBack" then hears of the return. */
  slideGoTo(modelId: number, url: string) {
    SlidePageId.push(modelId);
    this.goTo(url);
  }

  goBack(params?: unknown, url?: string) {
    const given = params || {};
    const record = given as GoBackRequest;
    if (!isObject(given) || (!("params" in record) && !("url" in record))) {
      sendGoBack({ params: given, paramIsObject: isObject(given), url });
    } else if (record.params) {
      record.paramIsObject = isObject(record.params);
      sendGoBack(record);
    } else {
      sendGoBack({ params: given, paramIsObject: true });
    }
  }

  render() {
    render();
  }

  setNav(nav?: View | null) {
    if (!nav) return;
    this.nav = nav;
    this.add(nav);
  }
  hideNav() {
    if ("setDisplay" in this.nav) (this.nav as View).setDisplay(false);
  }
  setShakeMode(mode: unknown) {
    this.shakeMode = toFlag(mode);
    this.fireMethod("setShakeMode", this.shakeMode);
  }
  getShakeMode() {
    return this.shakeMode || false;
  }
  setPageOrientation(orientation: unknown) {
    this.send("setPageOrientation", orientation);
  }
  getPageOrientation() {
    return this.measure("getPageOrientation") ?? -1;
  }
  /** Acts on a rendered page only, so it belongs into "onLoad". */
  setForbitScreenShot(forbidden: unknown) {
    this.fireMethod("setForbitScreenShot", toFlag(forbidden));
  }
  setForbitScreenTipsContent(_text: string) {}
}

function goToRecord(request: GoToRequest) {
  if (request.params) request.paramIsObject = isObject(request.params);
  sendGoTo(request);
}

/** A fresh page object with its handling of the system's back key. */
export function makePage(): Page {
  const made = new Page({ layout: "VBox", width: "-1", height: "-1", hasNav: true, tag: "page" });
  made.addEvent("onPressBackKeySystem", pressBackKey);
  return made;
}

/** A page may keep the key for itself: its "onPressBackKey" closes the page only by answering false. */
function pressBackKey() {
  const hook = events.get("1onPressBackKey")?.Function;
  // biome-ignore lint/suspicious/noDoubleEquals: false, 0, "0" and the empty text all mean "go back".
  if (!hook || hook() == false) page.goBack("{}");
}

/** Runs another page's code inside this one. */
export function includeFile(path: string) {
  orvBridge.includeFile(path);
}
