import type { Settings } from "../core/component.ts";
import { AlphaAnimation } from "./animation.ts";
import { Label } from "./label.ts";
import { Panel } from "./panel.ts";

/** What a row asks of its group. */
interface RowGroup {
  tap(row: ChoiceRow): void;
  isReadonly(): boolean;
  getReadonly(): unknown;
}

/** An entry with its mark before its text. */
export abstract class ChoiceRow extends Panel {
  declare value: unknown;
  declare isChosen: boolean;
  /** Functions don't cross the bridge, so the row can know its group this way. */
  declare group?: () => RowGroup;

  constructor(settings: Settings) {
    super(settings);
  }

  protected abstract kind(): "radio" | "checkbox";
  protected abstract fadeTime(): number;

  override init(settings: Settings) {
    const labelSettings = { ...settings, value: settings.text };
    super.init(settings);
    const kind = this.kind();
    this.construct({ type: "baseui", model: "NativePanel", htmlType: kind });
    this.setClass(`orv-${kind}`);
    this.content.isLeastHeight = true;
    const button = new Panel({ class: `orv-${kind}-button` });
    const place = { position: "relative", top: 0, left: 0 } as const;
    button.add(new Panel({ class: `orv-${kind}-unSelect`, ...place }));
    button.add(new Panel({ class: `orv-${kind}-select`, ...place, description: "已选中" }));
    this.add(button);
    const room = { paddingTop: 10, paddingBottom: 10 };
    this.add(new Label({ ...labelSettings, ...room, class: `orv-${kind}-label` }));
    this.setChecked(settings.checked);
    this.addEvent("onClick", () => this.group?.().tap(this));
  }

  get label() {
    return this.children[1] as Label;
  }
  private get mark() {
    return this.children[0].children[1] as Panel;
  }

  getReadonly() {
    return this.group?.().getReadonly();
  }

  /** Shows whether the row is chosen. */
  setChecked(checked: unknown) {
    this.isChosen = checked === true || checked === 1 || checked === "1";
    this.mark.setVisibility(this.isChosen);
  }

  /** As `setChecked`, and leaves a fade on the mark, ready to be played. */
  select(chosen: boolean) {
    this.mark.setVisibility(true);
    this.clearFade();
    this.setChecked(chosen);
    const [fromAlpha, toAlpha] = chosen ? [0, 1] : [1, 0];
    const duration = chosen ? this.fadeTime() : 250;
    this.mark.addAnimation(new AlphaAnimation({ fromAlpha, toAlpha, duration }));
  }
  clearFade() {
    this.mark.clearAnimation();
  }
}

export class RadioItem extends ChoiceRow {
  protected override kind() {
    return "radio" as const;
  }
  protected override fadeTime() {
    return 300;
  }
}

export class CheckboxItem extends ChoiceRow {
  protected override kind() {
    return "checkbox" as const;
  }
  protected override fadeTime() {
    return 250;
  }
  override select(chosen: boolean) {
    if (!this.group?.().isReadonly()) super.select(chosen);
  }
}
