import { Apps } from "../apps/apps.ts";
import { Resources } from "../apps/resources.ts";
import { preparations } from "../bridge/nativeFiles.ts";
import { EventQueue } from "../pages/eventQueue.ts";
import { PageModules } from "../pages/pageModules.ts";
import { PageStack } from "../pages/pageStack.ts";
import { Databases } from "../storage/databases.ts";
import { Disk } from "../storage/disk.ts";
import { setContentPolicy } from "../web/contentPolicy.ts";
import { letMouseScroll } from "../widgets/mouseScroll.ts";
import { watchMissingPictures } from "../widgets/nativeImage.ts";
import { dropStrayClicks, watchHolds, watchKeys } from "../widgets/touch.ts";
import { Conditions } from "./conditions.ts";
import { Frame } from "./frame.ts";
import { fillHomeScreen } from "./homeScreen.ts";
import { Layers } from "./layers.ts";
import { Log } from "./log.ts";
import { Notices } from "./notices.ts";
import { fillStrip } from "./strip.ts";

interface PhoneOptions {
  root: HTMLElement;
  /** Where requests go; tests answer them without a network. */
  fetch?: typeof fetch;
  /** Keeps what is stored apart from other phones of the same browser. */
  storageName?: string;
}

/** Whoever starts the phone for the first time reads for at least so many milliseconds. */
const READING_TIME = 2000;

/** What a file of `services/` may export to get its data ready before the first page opens. */
export type Preparation = (phone: Phone) => Promise<void> | void;

/** The container: everything that the apps find around them on a phone. */
export class Phone {
  readonly log = new Log();
  readonly queue = new EventQueue();
  readonly modules = new PageModules();
  readonly resources = new Resources();
  readonly contextValues = new Map<string, string>();
  readonly conditions = new Conditions();
  readonly layers = new Layers();
  readonly apps: Apps;
  readonly frame: Frame;
  readonly stack: PageStack;
  readonly notices: Notices;
  readonly fetch: typeof fetch;
  readonly storageName: string;
  #parts = new Map<new (phone: Phone) => unknown, unknown>();
  #isInFront = false;

  constructor(options: PhoneOptions) {
    setContentPolicy();
    this.fetch = options.fetch ?? ((...request) => fetch(...request));
    this.storageName = options.storageName ?? "phone";
    this.apps = new Apps(location.origin);
    this.frame = new Frame(options.root, this);
    this.frame.showStartImage(this.apps.clientConfig.entryImage);
    this.stack = new PageStack(this, this.frame.pages);
    this.notices = new Notices(this.frame.overlay);
    watchHolds(this.frame.screen);
    letMouseScroll(this.frame.screen);
    dropStrayClicks(this.frame.screen);
    watchKeys(this.frame.screen);
    watchMissingPictures(this.frame.screen, this.conditions);
    fillHomeScreen(this);
    document.addEventListener("visibilitychange", () =>
      document.hidden ? this.#leaveFront() : this.#enterFront(),
    );
  }

  /** The phone's one object of a class, for stores and devices that all pages share. */
  part<T>(Part: new (phone: Phone) => T): T {
    if (!this.#parts.has(Part)) this.#parts.set(Part, new Part(this));
    return this.#parts.get(Part) as T;
  }

  /** Starts the entry app, or another page in its place. */
  async start(path = this.apps.clientConfig.entryPage, params?: unknown, appId = this.apps.entryAppId) {
    this.#isInFront = true;
    this.frame.showHome(false);
    this.modules.fetch(appId, path);
    const prepared = Promise.all(preparations.map((prepare) => prepare(this)));
    // Opening the storage takes a moment.
    if (!this.frame.strip.hasChildNodes()) fillStrip(this);
    await prepared;
    // SQLite and the list of all pages are large. The entry page of a new phone does without them; later pages wait.
    const prepareRest = async () =>
      void (await Promise.all([this.part(Databases).prepare(), this.modules.prepare()]));
    if (path !== this.apps.clientConfig.entryPage || !this.part(Disk).isNew) await prepareRest();
    // Who taps the icon again meanwhile starts no second one.
    if (!this.stack.top) this.stack.open(appId, { url: path, params });
    this.stack.waitFor(prepareRest);
    await this.stack.settled;
    window.setTimeout(async () => {
      await prepareRest();
      await this.modules.loadAtRest(() => this.stack.top !== undefined);
    }, READING_TIME);
  }

  pressBack() {
    if (!this.#isInFront || this.notices.closeAlert()) return;
    const layer = this.layers.topOf(this.stack.top);
    if (layer) layer.pressBack();
    else this.stack.top?.deliver("1onPressBackKeySystem", []);
  }

  /** The home key: the app goes to the background as it is. */
  goHome() {
    this.#leaveFront();
    this.frame.showHome(true);
  }

  comeBack() {
    if (!this.stack.top) return void this.start();
    this.frame.showHome(false);
    this.#enterFront();
  }

  /** The app ends; it can be started again from the home screen. */
  leave() {
    this.#isInFront = false;
    this.stack.clear();
    this.contextValues.clear();
    this.frame.showHome(true);
  }

  #leaveFront() {
    if (!this.#isInFront) return;
    this.#isInFront = false;
    this.stack.top?.deliver("1onBackground", []);
  }

  #enterFront() {
    if (this.#isInFront || this.frame.isHomeShown || !this.stack.top) return;
    this.#isInFront = true;
    this.stack.top.deliver("1onForceground", []);
  }
}
