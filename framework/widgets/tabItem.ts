import { OrvObject } from "../core/component.ts";
import { Image } from "./image.ts";
import { Label } from "./label.ts";
import { Panel } from "./panel.ts";
import type { Tab } from "./tab.ts";
import type { View } from "./view.ts";

export const DEFAULT_ITEM_TEXT_HEIGHT = 20;
const BLACK = "#000000";

type Size = number | string;

/** What an item shows, and the slide that it selects: a view or a page's address. */
export interface TabItemSettings {
  icon?: string;
  selectedIcon?: string;
  iconWidth?: Size;
  iconHeight?: Size;
  text?: string;
  textColor?: string;
  textSelectedColor?: string;
  textSize?: Size;
  tipText?: string;
  tipTextColor?: string;
  tipTextSelectedColor?: string;
  tipTextSize?: Size;
  tipBackgroundImage?: string;
  tipSelectedBackgroundImage?: string;
  tipWidth?: Size;
  tipHeight?: Size;
  tipLeft?: Size;
  tipTop?: Size;
  view?: View;
  url?: string;
}

interface TabItemFields extends Required<TabItemSettings> {
  itemView: View;
  iconView: Image;
  labelView: Label;
}

type Setters = {
  [Key in keyof TabItemFields as `set${Capitalize<Key>}`]: (value: TabItemFields[Key]) => void;
};
type Getters = {
  [Key in keyof TabItemFields as `get${Capitalize<Key>}`]: () => TabItemFields[Key] | undefined;
};

/** One item of a tab's bar. Each field has a setter and a getter; the setters only store. */
export interface TabItem extends TabItemSettings, Setters, Getters {}

// biome-ignore lint/suspicious/noUnsafeDeclarationMerging: the loop below makes them.
export class TabItem extends OrvObject {
  declare itemView: View;
  declare iconView?: Image;
  declare labelView?: Label;
  declare tabItemTipDiv?: Panel;
  declare tipTextLabel?: Label;

  constructor(settings?: TabItemSettings) {
    super(settings);
  }

  build(index: number, tab: Tab) {
    const { icon, text } = this;
    this.itemView =
      tab.onItemCreate?.(tab, index, icon, text) || this.buildDefaultTabItemView(tab, index, icon, text);
    this.itemView.addEvent("onClick", () => tab.setSelectedIndex(index));
  }

  buildDefaultTabItemView(_tab: Tab, _index: number, icon?: string, text?: string): Panel {
    const size = { width: "100%", height: "100%" };
    const view = new Panel({ layout: "VBox", ...size, hAlign: "center", vAlign: "middle" });
    if (icon) {
      this.iconView = new Image({ src: icon, width: this.iconWidth || 30, height: this.iconHeight || 30 });
      view.add(this.iconView);
    }
    if (text) {
      this.labelView = new Label({
        value: text,
        height: DEFAULT_ITEM_TEXT_HEIGHT,
        color: this.textColor || BLACK,
        fontSize: this.textSize,
      });
      view.add(this.labelView);
    }
    if (this.tipText) view.add(this.buildTip(this.tipText));
    return view;
  }

  private buildTip(text: string) {
    this.tabItemTipDiv = new Panel({
      layout: "HBox",
      hAlign: "center",
      vAlign: "middle",
      position: "relative",
      left: this.tipLeft,
      top: this.tipTop,
      height: this.tipHeight || "15",
      width: this.tipWidth || "15",
      backgroundImage: this.tipBackgroundImage,
    });
    this.tipTextLabel = new Label({
      value: text,
      fontSize: this.tipTextSize || 9,
      color: this.tipTextColor || BLACK,
    });
    this.tabItemTipDiv.add(this.tipTextLabel);
    return this.tabItemTipDiv;
  }

  /** Icon and text as they are while the item is selected, or while it isn't. */
  showLook(isSelected: boolean) {
    const { icon, selectedIcon, textColor = BLACK, textSelectedColor } = this;
    this.setTabItemIcon((isSelected ? selectedIcon : null) ?? icon);
    this.setTabItemTextColor((isSelected ? textSelectedColor : null) ?? textColor);
  }
  showTipLook(isSelected: boolean) {
    const {
      tipBackgroundImage,
      tipSelectedBackgroundImage,
      tipTextColor = BLACK,
      tipTextSelectedColor,
    } = this;
    this.setTabItemTipBackgroundImage((isSelected ? tipSelectedBackgroundImage : null) ?? tipBackgroundImage);
    this.setTabItemTipTextColor((isSelected ? tipTextSelectedColor : null) ?? tipTextColor);
  }

  setBackground(background?: string) {
    if (background) this.itemView.setBackground(background);
  }
  setTabItemIcon(icon?: string) {
    this.iconView?.setSrc(icon);
  }
  setTabItemTextColor(color: string) {
    this.labelView?.setColor(color);
  }
  setTabItemTipBackgroundImage(image?: string) {
    this.tabItemTipDiv?.setBackgroundImage(image);
  }
  setTabItemTipTextColor(color: string) {
    this.tipTextLabel?.setColor(color);
  }
  hideTip() {
    this.tabItemTipDiv?.setDisplay(false);
  }
  showTip() {
    this.tabItemTipDiv?.setDisplay(true);
  }
}

const fields: Record<keyof TabItemFields, true> = {
  icon: true,
  selectedIcon: true,
  iconWidth: true,
  iconHeight: true,
  text: true,
  textColor: true,
  textSelectedColor: true,
  textSize: true,
  tipText: true,
  tipTextColor: true,
  tipTextSelectedColor: true,
  tipTextSize: true,
  tipBackgroundImage: true,
  tipSelectedBackgroundImage: true,
  tipWidth: true,
  tipHeight: true,
  tipLeft: true,
  tipTop: true,
  view: true,
  url: true,
  itemView: true,
  iconView: true,
  labelView: true,
};

for (const field of Object.keys(fields) as (keyof TabItemFields)[]) {
  const name = field[0].toUpperCase() + field.slice(1);
  Object.assign(TabItem.prototype, {
    [`set${name}`](this: TabItem, value: unknown) {
      Object.assign(this, { [field]: value });
      if (field === "tipText") this.tipTextLabel?.setValue(value);
    },
    [`get${name}`](this: TabItem) {
      return this[field];
    },
  });
}
