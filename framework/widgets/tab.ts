import type { Settings } from "../core/component.ts";
import type { AddEvent, Handler } from "../core/events.ts";
import { Panel, type PanelSettings } from "./panel.ts";
import { SlidePage } from "./slidePage.ts";
import type { TabItem } from "./tabItem.ts";
import type { ChangeEvents, View } from "./view.ts";

export const DEFAULT_ITEM_HEIGHT = 50;

export interface TabSettings extends Omit<PanelSettings, "position"> {
  selectedIndex?: number | string;
  /** Where the bar lies; it can't be moved later. */
  position?: "bottom" | "top";
  background?: string;
  selectedBackground?: string;
  itemHeight?: number | string;
  enableScroll?: boolean | "true" | "false";
}

type ItemMaker = (tab: Tab, index: number, icon?: string, text?: string) => View | undefined;

interface TabEvents extends ChangeEvents<number> {
  onItemCreate: ItemMaker;
}

/** Slides with a bar of items that select them. */
export class Tab extends Panel {
  declare addEvent: AddEvent<TabEvents>;
  declare selectedIndex: number | string;
  declare position: string;
  declare background: string;
  declare selectedBackground: string;
  declare selectedBackgroundImage?: string;
  declare itemSpacing?: unknown;
  declare scrollToolColor?: unknown;
  declare scrollToolHeight?: unknown;
  declare slidePage: SlidePage;
  declare tabBar: Panel;
  declare tabItemsHBox: Panel;
  declare tabItems: TabItem[];
  declare onItemCreate?: ItemMaker;

  constructor(settings?: TabSettings) {
    super(settings as PanelSettings);
  }

  override init(settings: Settings) {
    settings.width ??= "100%";
    settings.height ??= "100%";
    settings.position ??= "bottom";
    super.init(settings);
    this.content.layout = "VBox";
    this.position = settings.position;
    this.selectedIndex = settings.selectedIndex ?? 0;
    this.background = settings.background ?? "#FFFFFF";
    this.selectedBackground = settings.selectedBackground ?? "#EFEFEF";
    this.tabItems = [];
    this.makeParts(settings.itemHeight ?? DEFAULT_ITEM_HEIGHT);
    const isBarBelow = this.position === "bottom";
    for (const part of isBarBelow ? [this.slidePage, this.tabBar] : [this.tabBar, this.slidePage])
      this.add(part);
    const scroll = settings.enableScroll;
    if (String(scroll) === "true" || String(scroll) === "false") this.setEnableScroll(scroll);
    // The bar follows a swipe, whether the page listens or not.
    this.addEvent("onChange");
  }

  private makeParts(height: number | string) {
    const { selectedIndex } = this;
    this.slidePage = new SlidePage({ tipVisible: "false", width: "100%", height: "100%", selectedIndex });
    this.tabBar = new Panel({ layout: "VBox", width: "100%", height });
    this.tabItemsHBox = new Panel({ layout: "HBox", width: "100%", height: "100%" });
    this.tabBar.add(this.tabItemsHBox);
  }

  addItem(item: TabItem) {
    const index = this.tabItems.push(item) - 1;
    item.build(index, this);
    this.tabItemsHBox.add(item.itemView);
    if (item.view) this.slidePage.add(item.view);
    else if (item.url) this.slidePage.addUrl(item.url);
    if (String(index) !== String(this.selectedIndex)) return item.setBackground(this.background);
    item.setBackground(this.selectedBackground);
    item.showLook(true);
  }
  /** Replaces the list; the views of the items stay as they are. */
  setItems(items: TabItem[]) {
    this.tabItems = items;
  }
  getItem(index: number): TabItem | undefined {
    return this.tabItems[index];
  }
  getItems() {
    return this.tabItems;
  }

  refreshItems() {
    for (const [index, item] of this.tabItems.entries()) {
      const isSelected = String(index) === String(this.selectedIndex);
      item.setBackground(isSelected ? this.selectedBackground : this.background);
      item.showLook(isSelected);
      item.showTipLook(isSelected);
    }
  }

  setSelectedIndex(index: number | string) {
    this.slidePage.setSelectedIndex(index);
    this.selectedIndex = index;
    this.refreshItems();
  }
  getSelectedIndex(): any {
    return this.slidePage.getSelectedIndex();
  }
  getItemHeight() {
    return this.tabBar.getHeight();
  }
  setItemHeight(height: number | string) {
    this.tabBar.setHeight(height);
  }
  override setBackground(background: string) {
    this.background = background;
    this.tabBar.setBackground(background);
  }
  setSelectedBackground(background: string) {
    this.selectedBackground = background;
  }
  setSelectedBackgroundImage(image: string) {
    this.selectedBackgroundImage = image;
  }
  setItemSpacing(spacing: unknown) {
    this.itemSpacing = spacing;
  }
  setScrollToolHeight(height: unknown) {
    this.scrollToolHeight = height;
  }
  /** Stores the colour, whatever its name says. */
  getScrollToolColor(color: unknown) {
    this.scrollToolColor = color;
  }
  override setPosition(position: string) {
    this.position = position;
  }
  setEnableScroll(enabled: unknown) {
    this.slidePage.setEnableScroll(enabled);
  }
  getEnableScroll(): any {
    return this.slidePage.getEnableScroll();
  }

  protected override listen(name: string, handler?: Handler) {
    if (name === "onItemCreate") this.onItemCreate = handler as ItemMaker;
    else if (name !== "onChange") super.listen(name, handler);
    else {
      this.slidePage.addEvent(name, (former: number, next: number) => {
        handler?.(former, next);
        this.selectedIndex = next;
        this.refreshItems();
      });
    }
  }
}
