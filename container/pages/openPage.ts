import { openWorld, type PageWorld } from "#framework/door";
import type { GoToRequest, WidgetNode } from "#framework/messages";
import { callEntry } from "../bridge/calls.ts";
import type { NativeObject } from "../bridge/native.ts";
import { drawWidget, findNativeClass } from "../bridge/natives.ts";
import { restartIfOutdated } from "../offline/offline.ts";
import type { Layer } from "../phone/layers.ts";
import type { Phone } from "../phone/phone.ts";
import { showMissingPage } from "./missingPage.ts";
import { describeError } from "./pageError.ts";
import { Timers } from "./timers.ts";

interface Delivery {
  eventId: string;
  values?: unknown[];
}

/** One entry of the page stack: a page of some app with its world, its widgets and its timers. */
export class OpenPage {
  readonly path: string;
  readonly element = document.createElement("section");
  /** By model id; the elements of a list's rows have texts for ids. */
  readonly natives = new Map<number | string, NativeObject>();
  /** Panels of which a part isn't drawn yet, each with what draws it at once. */
  readonly undrawn = new Map<NativeObject, () => void>();
  readonly timers = new Timers(this);
  readonly world: PageWorld;
  /** The app in which this page's `goTo` looks for pages; its own until page code names another. */
  currentAppId: string;
  isClosed = false;
  #isLoaded = false;
  #waiting: Delivery[] = [];
  #services = new Map<string, NativeObject>();
  #isInSubPage = false;
  #errorLayer?: Layer;
  #orientation: string;
  /** What had the focus when another page came on top. */
  #focused?: Element;

  constructor(
    readonly phone: Phone,
    readonly appId: string,
    readonly request: GoToRequest,
  ) {
    this.path = request.url;
    this.currentAppId = appId;
    this.#orientation = request.orientation ?? phone.apps.clientConfig.orientation;
    this.element.className = "page covered";
    this.element.dataset.path = this.path;
    this.world = openWorld(callEntry(this));
  }

  /** Runs the page's code, which builds its widgets. */
  async load() {
    let retry: (() => void) | undefined;
    const start = await this.phone.modules.load(this.appId, this.path).catch((error) => {
      this.phone.log.error(`${this.appId}${this.path}`, error);
      retry = () => this.#loadAgain();
    });
    if (this.isClosed) return;
    this.element.replaceChildren();
    if (start) this.guard(() => this.world.run(start));
    else showMissingPage(this, retry);
  }

  /** Delivers the load event, and then what has arrived before it. */
  begin() {
    this.#isLoaded = true;
    this.deliver("1onLoad", [this.request.params]);
    for (const { eventId, values } of this.#waiting.splice(0)) this.deliver(eventId, values);
  }

  async #loadAgain() {
    void restartIfOutdated();
    this.#isLoaded = false;
    await this.load();
    this.begin();
  }

  build(tree: WidgetNode) {
    const element = drawWidget(this, tree);
    if (this.#isInSubPage) return;
    this.element.append(element);
    this.phone.layers.cover(this);
  }

  /** Runs a sub-page's code in this page's world; what it builds waits to be put into a slide. */
  runSubPage(path: string) {
    const start = this.phone.modules.loaded(this.appId, path);
    if (!start) throw new Error(`${path} has to be loaded before it is run`);
    this.#isInSubPage = true;
    this.world.startSubPage();
    this.guard(() => this.world.run(start));
    this.#isInSubPage = false;
  }

  include(path: string) {
    const start = this.phone.modules.loaded(this.appId, path);
    if (!start) throw new Error(`${path} has to stand in the page's list "includes"`);
    this.world.run(start);
  }

  /** The twin that page code calls, with all that it holds. */
  find(modelId: number | string): NativeObject | undefined {
    let native = this.natives.get(modelId);
    while (this.undrawn.size > 0 && (!native || this.undrawn.has(native))) {
      for (const draw of [...this.undrawn.values()]) draw();
      native = this.natives.get(modelId);
    }
    return native;
  }

  /** The service of that name, one for each page, so that its answers find their way back. */
  service(name: string): NativeObject {
    let service = this.#services.get(name);
    if (!service) {
      const Class = findNativeClass(name);
      if (!Class) throw new Error(`no service ${name}`);
      const content = { modelId: 0, events: [], animals: [] };
      service = new Class(this, { modelId: 0, isRender: true, content, children: [] });
      this.#services.set(name, service);
      service.create();
    }
    return service;
  }

  /** Queues an event for the page; it never runs inside the call that caused it. */
  deliver(eventId: string, values: unknown[] = []) {
    if (this.isClosed) return;
    if (!this.#isLoaded) this.#waiting.push({ eventId, values });
    else this.phone.queue.push(this, () => this.world.callback(eventId, values));
  }

  /** The one place that runs page code: an error is logged with its place, and the page lives on. */
  guard(work: () => void) {
    try {
      work();
    } catch (error) {
      this.phone.log.error(`${this.appId}${this.path}`, error);
      this.#showError(error);
    }
  }

  /** Only while debugging, and one at a time; what fails here is logged and starts no further report. */
  #showError(error: unknown) {
    const { apps, layers, log } = this.phone;
    if (!apps.clientConfig.jsDebugEnable || this.isClosed || layers.isOpen(this.#errorLayer)) return;
    try {
      this.world.showError(describeError(this, error));
      this.#errorLayer = layers.topOf(this);
    } catch (failure) {
      log.error("error report", failure);
    }
  }

  /** Turns the phone the way this page wants to be seen, now or as soon as it's on top again. */
  turn(orientation = this.#orientation) {
    this.#orientation = orientation;
    if (this.phone.stack.top === this) this.phone.frame.turn(orientation === "horizontal");
  }

  setReachable(isReachable: boolean) {
    const { element } = this;
    const { activeElement } = document;
    if (!isReachable && activeElement && element.contains(activeElement)) this.#focused = activeElement;
    element.inert = !isReachable;
  }

  /** Not to text fields: that would call up the keyboard. */
  returnFocus() {
    const focused = this.#focused as HTMLElement | undefined;
    if (!focused?.matches("input, textarea")) focused?.focus({ preventScroll: true });
    this.#focused = undefined;
  }

  close() {
    if (this.isClosed) return;
    this.isClosed = true;
    this.timers.close();
    for (const native of [...this.natives.values(), ...this.#services.values()]) native.destroy();
  }
}
