import type { Settings } from "../core/component.ts";
import { type AddEvent, addEvent, callback, type Handler } from "../core/events.ts";
import { Panel, type PanelSettings } from "./panel.ts";
import { PicturedButton } from "./picturedButton.ts";
import { Text, type TextSettings } from "./text.ts";
import type { ChangeEvents, ViewEvents } from "./view.ts";

/** The button of a search box. */
export class Search_Bt extends PicturedButton {
  declare readonly?: unknown;

  protected override look() {
    return "orv-search-bt";
  }
}

interface SearchEvents extends ChangeEvents {
  /** The button hears what the field holds. */
  onClick(words?: any): unknown;
}

/** A text field with a search button. The settings are the field's, also the id. */
export class Search extends Panel {
  declare addEvent: AddEvent<SearchEvents>;
  declare field: Text;
  declare button: Search_Bt;

  constructor(settings?: TextSettings) {
    super(settings as PanelSettings);
  }

  override init(settings: Settings) {
    super.init({ width: settings.width ?? "160" });
    this.content.class = "orv-search-ct";
    this.field = new Text({
      paddingLeft: 12,
      ...settings,
      width: "100%",
      backgroundImage: "/images/widgets/empty.png",
      singleLine: "true",
    });
    this.button = new Search_Bt({ description: "搜索" });
    this.add(this.field);
    this.add(this.button);
    this.whenPressed("onPressDown", () => this.button.select(true));
    this.whenPressed("onPressUp", () => this.button.select(false));
    // A press that turns into scrolling ends as well, but is no tap; the keyboard taps without a press.
    this.whenPressed("onClick", () => callback(`${this.field.modelId}searchClick`, [this.getValue()]));
  }

  private whenPressed(name: keyof ViewEvents, act: () => void) {
    this.button.addEvent(name, () => {
      if (String(this.button.readonly) !== "true") act();
    });
  }

  /** Knows "onChange" of the field, and "onClick" of the button, which hears the field's value. */
  protected override listen(name: string, handler?: Handler) {
    if (name === "onChange") this.field.addEvent(name, handler);
    if (name === "onClick")
      this.inOwnPage(() => addEvent(`${this.field.modelId}searchClick`, handler, this.field));
    if (name.startsWith("onAnimation")) super.listen(name, handler);
  }
  override getValue(): any {
    return this.field.getValue();
  }
  override setValue(text: unknown) {
    this.field.setValue(text);
  }
}
