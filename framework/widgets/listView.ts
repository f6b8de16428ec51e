import { log } from "../core/basics.ts";
import { type Component, type Settings, setRendered } from "../core/component.ts";
import type { AddEvent, Handler } from "../core/events.ts";
import { stringToJson } from "../core/json.ts";
import { ResultUtil } from "../core/results.ts";
import { Image } from "./image.ts";
import { Button, Label } from "./label.ts";
import { Panel } from "./panel.ts";
import { DefaultScroller, type PullType, type Scroller } from "./scroller.ts";
import { Text } from "./text.ts";
import { View, type ViewEvents, type ViewSettings } from "./view.ts";

type Flag = boolean | "true" | "false";

/** A row's data. Its keys are the tags of the template's elements; `template` names the template. */
export type ListItem = Record<string, any>;

export interface ListSettings extends ViewSettings {
  /** The list draws the pulls by itself and raises "onPullDownRefreshing" and "onPullUpRefreshing". */
  refreshType?: "all" | "pullDown";
  /** The scroller draws the pulls; the page's "onLoadMore" hears of them. */
  enablePullDown?: Flag;
  enablePullUp?: Flag;
  enableScroll?: Flag;
  /** The look of a row while it's pressed: "false", a colour or a picture. */
  itemBackgroundPress?: string;
  scrollBarStyle?: "hidden";
  dividerVisible?: Flag;
  dividerColor?: string;
  /** So far from the left edge each line between two rows starts. */
  dividerStart?: number;
  /** So far from the right edge it ends. */
  dividerEnd?: number;
  items?: ListItem[];
  /** The tags of the elements whose taps are told apart. */
  onClickTags?: string[];
}

/** `tag` names the touched element if its taps are asked for. */
type RowHandler = (row: number, tag: string, item: any, group?: number) => unknown;

export interface ListEvents extends ViewEvents {
  onItemClick: RowHandler;
  onItemLongClick: RowHandler;
  onPullDownRefreshing(): unknown;
  onPullUpRefreshing(): unknown;
  /** Somebody scrolls towards the last rows: more can be there before they arrive. */
  onNearEnd(): unknown;
  onLoadMore(type: PullType): unknown;
}

/** A template may stand in a panel that only wraps it. */
export function rootOf(template: Component): Component {
  const { __isTemplate } = template as { __isTemplate?: boolean };
  const root = __isTemplate === true ? template.children[0] : template;
  setRendered(root);
  return root;
}

/** Keeps a template under its name beside the others. */
export function keepTemplate(list: View, template: Component, id: string) {
  list.content.template = { ...list.content.template, [id]: rootOf(template) };
}

/** The container names an element's kind; page code gets an object of the same kind for it. */
const kinds: Record<string, new (settings: Settings) => View> = {
  "orv-button": Button,
  "orv-panel": Panel,
  "orv-label": Label,
  "orv-text": Text,
  "orv-image": Image,
};

const PULL_EVENTS = [
  "onStartScrollDown",
  "onScrollDown",
  "onEndScrollDown",
  "onScrollDownRelease",
  "onScrollUp",
  "onEndScrollUp",
  "onStartScrollUp",
  "onScrollUpRelease",
] as const;

/** Rows drawn from templates and item records. */
export class ListView extends View {
  declare addEvent: AddEvent<ListEvents>;
  declare scroller: Scroller;
  declare loadHandler?: Handler;

  constructor(settings?: ListSettings | string | null) {
    super(settings);
  }

  override init(settings: Settings) {
    super.init(settings);
    this.construct({ type: "baseui", model: "NativeListView" });
    this.setScroller(new DefaultScroller({ modelId: this.modelId }));
    for (const name of PULL_EVENTS) this.listen(name, (deltaY: number) => this.scroller[name](deltaY));
    this.content.events.push("onLoadMore");
    this.registerHandler("onLoadMore", (type: PullType) => this.scroller.onLoadMore(type));
  }

  /** The load handler is reached through the scroller only. */
  protected override listen(name: string, handler?: Handler) {
    if (name === "onLoadMore" || name === "onPullDown") this.loadHandler = handler;
    else super.listen(name, handler);
  }
  fireLoadMore(type: PullType) {
    this.loadHandler?.call(this, type);
  }
  resetScroller() {
    try {
      this.scroller.onResetScroller();
    } catch (error) {
      log(`listview resest :${error}`);
    }
  }

  setTemplates(templates: Record<string, Component>) {
    log("framework", JSON.stringify(templates));
    this.content.template = {};
    for (const [id, template] of Object.entries(templates)) keepTemplate(this, template, id);
  }
  setTemplate(template: Component, id = `${this.modelId}NativeListView`) {
    keepTemplate(this, template, id);
    this.fireMethod("setTemplate", this.content.template);
  }
  addTemplate(template: Component, id = `${this.modelId}NativeListView`) {
    keepTemplate(this, template, id);
    this.fireMethod("addTemplate", this.content.template);
  }

  setItems(items: ListItem[]) {
    this.store("items", items, "setItems");
  }
  updateItem(row: number, item: ListItem, group?: number | null) {
    this.fireMethod("updateItem", { item, row, group: group ?? undefined });
  }
  appendItems(items: ListItem[], position: "bottom" | "top" = "bottom") {
    const former = this.content.items ?? [];
    this.content.items = position === "bottom" ? [...former, ...items] : [...items, ...former];
    this.fireMethod("appendItems", { position, items });
  }
  getItems(): any {
    return this.isRender ? stringToJson(this.fireMethod("getItems")) : this.content.items;
  }

  isScrollTop() {
    return ResultUtil.processResult(this.send("isScrollTop")) === "true";
  }
  isScrollBottom() {
    return ResultUtil.processResult(this.send("isScrollBottom")) === "true";
  }
  /** Only the setting of this name, given at construction, acts. */
  setEnableScroll(_enabled: unknown) {}
  setEnablePullDown(enabled: unknown) {
    this.store("enablePullDown", enabled, "setEnablePullDown");
  }
  setEnablePullUp(enabled: unknown) {
    this.store("enablePullUp", enabled, "setEnablePullUp");
  }
  /** Redraws the list and ends a pull; from now on the list counts as rendered. */
  reloadData() {
    this.isRender = true;
    this.resetScroller();
    this.send("reLoad");
  }

  setSelection(row: number) {
    this.store("selection", row, "setSelection");
  }
  setDividerVisible(visible: unknown) {
    if (typeof visible === "boolean") this.content.dividerVisible = visible;
    this.fireMethod("setDividerVisible", this.content.dividerVisible);
  }
  setDividerColor(color: string) {
    this.store("dividerColor", color, "setDividerColor");
  }

  /** Names the elements whose taps are reported with their tag; acts only before rendering. */
  setOnclickTags(tags: string[]) {
    this.store("onClickTags", tags);
  }
  addOnclickTags(tags: string[]) {
    this.store("onClickTags", [...(this.content.onClickTags ?? []), ...tags], "addOnClickTags");
  }
  setOnClickModelId(id: string | number) {
    this.fireMethod("setOnClickModelId", id);
  }
  getModelByTag(tag: string, row: number, group?: number) {
    return this.send("getModelByTag", { tag, row, group });
  }

  /** An object for one element of one row; its setters change that element alone. */
  getElementByTag(tag: string, row: number, group?: number): any {
    const Kind = kinds[this.getModelByTag(tag, row, group)];
    if (!Kind) return log("控件不支持");
    const element = new Kind({});
    element.modelId = `${tag}${row}${group ?? ""}` as unknown as number;
    element.content.modelId = element.modelId;
    element.setValue = (value) => {
      element.fireMethod("setValue", value);
      const rows = group === undefined ? this.content.items : this.content.items?.[group]?.subList;
      const item = rows?.[row];
      if (!item) return;
      item[tag] = value;
      this.updateItem(row, item, group);
    };
    this.setOnClickModelId(element.modelId);
    element.setRender();
    return element;
  }

  setHeader(header: Component) {
    this.content.header = rootOf(header);
  }
  setFooter(footer: Component) {
    this.content.footer = rootOf(footer);
  }
  setScroller(scroller: Scroller) {
    this.scroller = scroller;
    scroller.getListview = () => this;
    scroller.fireLoadMore = (type) => this.fireLoadMore(type);
    this.setHeader(scroller.getHeader());
    this.setFooter(scroller.getFooter());
    for (const key of [
      "pullDownEndDistance",
      "pullDownDistance",
      "pullUpEndDistance",
      "pullUpDistance",
    ] as const) {
      this.content[key] = scroller[key];
    }
  }
}

/** A list whose groups open and close; a group's record carries its rows in `subList`. */
export class ExpandListView extends ListView {
  override init(settings: Settings) {
    super.init(settings);
    this.construct({ type: "baseui", model: "NativeExpandListView" });
  }
  /** The picture of an open group. */
  setExpandImg(image: string) {
    this.store("expandImg", image);
  }
  /** The picture of a closed group. */
  setUnExpandImg(image: string) {
    this.store("unExpandImg", image);
  }
  setExpandGroup(group: unknown) {
    this.content.expandGroup = group;
    this.send("setExpandGroup", group);
  }
}
