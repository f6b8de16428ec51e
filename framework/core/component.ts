import type { ConstructionInfo, WidgetContent } from "../messages.ts";
import { log } from "./basics.ts";
import { callText, orvBridge } from "./bridge.ts";
import { components, context, enter, getObjectUUId } from "./context.ts";
import { addEvent, type Handler } from "./events.ts";

/** Settings as `init` gets them: a widget names its own, but built packages bring others, which reach the container, too. */
export interface Settings {
  id?: string;
  [key: string]: any;
}

/**
 * The base of all framework objects. `init` runs inside this constructor, before a subclass's own field
 * initialisers would: subclasses set their fields in `init` and only `declare` them, or they'd be wiped.
 */
export class OrvObject {
  /** The world this object belongs to; private, so that it never crosses the bridge. */
  #context = context;

  constructor(settings?: Settings | string | null) {
    const record = typeof settings === "string" ? { applyTo: settings, id: settings } : (settings ?? {});
    Object.assign(this, record);
    try {
      this.init(record);
    } catch (error) {
      log("set-up", `${this.constructor.name}: ${(error as Error).stack ?? error}`);
    }
  }

  init(_settings: Settings) {}

  /** Runs work in the object's own world, wherever it is called from. A clone has none of its own. */
  protected inOwnPage<T>(work: () => T): T {
    return enter(#context in this ? this.#context : context, work);
  }
}

/** The base of every model object: it collects its settings until it is rendered, then sends each change. */
export class Component extends OrvObject {
  declare modelId: number;
  declare isRender: boolean;
  declare content: WidgetContent;
  declare id?: string;
  declare children: Component[];
  declare parent?: number;

  override init(settings: Settings) {
    this.modelId = getObjectUUId();
    this.isRender = false;
    this.content = settings as WidgetContent;
    if (settings.id !== undefined && settings.id !== null) this.setId(settings.id);
    if (settings.width === "100%") settings.width = "-1";
    if (settings.height === "100%") settings.height = "-1";
    const content = this.content;
    content.modelId = this.modelId;
    // Holds its place in the written record; each class's own set-up fills it in.
    content.constructionInfo = undefined;
    this.children = [];
    content.events = [];
    content.animals = [];
  }

  protected construct(info: ConstructionInfo) {
    this.content.constructionInfo = info;
  }

  getModelId() {
    return this.modelId;
  }

  setId(id: string) {
    this.id = id;
    this.inOwnPage(() => components.set(String(id), this));
  }

  getId() {
    return this.id;
  }

  getChildObjectById(modelId: number | string): Component | null {
    if (String(modelId) === String(this.modelId)) return this;
    for (const child of this.children) {
      const found = child.getChildObjectById(modelId);
      if (found) return found;
    }
    return null;
  }

  addEvent(name: string, handler?: Handler) {
    this.listen(name, handler);
  }

  /** What `addEvent` does; a class that treats some of its events in its own way overrides this. */
  protected listen(name: string, handler?: Handler) {
    this.content.events.push(name);
    this.fireMethod("addEvent", name);
    this.registerHandler(name, handler);
  }

  /** Registers a handler without telling the container to listen. */
  protected registerHandler(name: string, handler?: Handler, receiver: unknown = this) {
    this.inOwnPage(() => addEvent(this.modelId + name, handler, receiver));
  }

  removeEvent(name: string) {
    this.inOwnPage(() => context.events.delete(this.modelId + name));
  }

  /** The one road to the native twin; silent until the object is rendered. */
  fireMethod(method: string, value?: unknown): string | undefined {
    if (!method || !this.isRender) return undefined;
    return this.send(method, value ?? undefined);
  }

  /** Sends a call whether the object is rendered or not; a null value is written as null. */
  protected send(method: string, value?: unknown): string {
    const text = callText(method, value);
    return this.inOwnPage(() => orvBridge.fireModelMethod(this.modelId, text));
  }

  getHtmlType() {
    return this.content.constructionInfo?.htmlType;
  }

  getAnimations() {
    return this.content.animals;
  }
}

/** The object registered last under an id. */
export function get(id: string): any {
  return components.get(String(id));
}

/** Marks an object and all below it as rendered, without sending anything. */
export function setRendered(component: Component) {
  component.isRender = true;
  for (const child of component.children) setRendered(child);
}
