import { type Component, type Settings, setRendered } from "../core/component.ts";
import type { AddEvent, Handler } from "../core/events.ts";
import { newRender } from "../core/render.ts";
import { Button, Label } from "./label.ts";
import { Container, Panel } from "./panel.ts";
import type { ViewEvents, ViewSettings } from "./view.ts";

interface DialogEvents extends ViewEvents {
  /** The back key, or a tap beside the dialog. */
  onCancel(): unknown;
}

/** A dialog that lives in the container from its construction on; nothing of it is kept here. */
class StandingDialog extends Container {
  protected stand(dialogType: string) {
    this.construct({ type: "notui", model: "NativeDialog", dialogType });
    this.isRender = true;
    this.inOwnPage(() => newRender(this));
  }

  setCanceledOnTouchOutside(flag: unknown) {
    this.fireMethod("setCanceledOnTouchOutside", flag);
  }
  setTitle(text: string) {
    this.fireMethod("setTitle", text);
  }
  setIcon(icon: string) {
    this.fireMethod("setIcon", icon);
  }
  show() {
    this.fireMethod("show");
  }
  close() {
    this.fireMethod("close");
  }
}

/** The container's own dialog: a title, a text, an icon and up to two buttons ("onFirstClick", "onSecondClick"). */
export class Dialog extends StandingDialog {
  declare addEvent: AddEvent<DialogEvents & { onFirstClick(): unknown; onSecondClick(): unknown }>;

  override init(settings: Settings) {
    super.init(settings);
    this.stand("Dialog");
  }

  setText(text: string) {
    this.fireMethod("setText", text);
  }
  /** A title that isn't given stays as it is. */
  setButtonTitles(first?: string | null, second?: string | null) {
    if (first !== undefined && first !== null) this.fireMethod("setB1_text", first);
    if (second !== undefined && second !== null) this.fireMethod("setB2_text", second);
  }
}

/** The container's frame around a page's own widgets. */
export class ModelDialog extends StandingDialog {
  declare addEvent: AddEvent<DialogEvents>;

  override init(settings: Settings) {
    super.init(settings);
    this.stand("ModelDialog");
  }

  setView(view: Component) {
    setRendered(view);
    this.fireMethod("setView", view);
  }
}

export interface CustomDialogSettings extends ViewSettings {
  /** Its view stands at the foot of the page, not in the middle. */
  isSheet?: boolean;
  canceledOnTouchOutside?: boolean | "true" | "false";
  /** "false" for a dialog that must be answered. */
  canceledOnBackkeyPress?: boolean | "true" | "false";
}

export interface CustomDialogEvents extends DialogEvents {
  customDialogClosed(): unknown;
}

/** A dialog made of a page's own widgets. It is handed to the container anew at each `show`. */
export class CustomDialog extends Container {
  declare addEvent: AddEvent<CustomDialogEvents>;

  constructor(settings?: CustomDialogSettings | string | null) {
    super(settings);
  }

  override init(settings: Settings) {
    settings.width ??= "100%";
    settings.height ??= "100%";
    super.init(settings);
    this.construct({ type: "notui", model: "NativeDialog", dialogType: "CustomDialog" });
  }

  setCanceledOnTouchOutside(flag: unknown) {
    this.store("canceledOnTouchOutside", flag, "setCanceledOnTouchOutside");
  }
  getCanceledOnTouchOutside(): any {
    return this.content.canceledOnTouchOutside ?? false;
  }
  setView(view: Component) {
    this.store("view", view, "setView");
  }

  show() {
    this.isRender = true;
    if (this.content.view) setRendered(this.content.view);
    this.inOwnPage(() => newRender(this));
    this.fireMethod("show");
  }

  close(onClosed?: Handler) {
    if (onClosed) this.addEvent("customDialogClosed", onClosed);
    this.send("close");
  }
}

export interface ExtDialogSettings extends Settings {
  title?: string;
  text?: string;
  okText?: string;
  cancelText?: string;
  isShowCancel?: unknown;
  onOk?: () => void;
  onCancel?: () => void;
  height?: string | number;
}

/** A ready-made box with a message and one or two buttons. */
export class ExtDialog extends CustomDialog {
  declare onOk: () => void;
  declare onCancel: () => void;

  constructor(settings?: ExtDialogSettings) {
    super(settings);
  }

  override init(settings: ExtDialogSettings) {
    super.init({});
    this.onOk = settings.onOk ?? (() => {});
    this.onCancel = settings.onCancel ?? (() => {});
    const { height } = settings;
    const box = new Panel({ layout: "VBox", class: "orv-confirm-container", ...(height && { height }) });
    box.add(makeHeader(settings.title ?? "提示框"));
    box.add(makeMessage(settings.text ?? ""));
    box.add(this.makeButtons(settings));
    this.setView(box);
  }

  private makeButtons({ okText, cancelText, isShowCancel }: ExtDialogSettings) {
    const row = new Panel({ class: "orv-confirm-bottom" });
    row.add(this.makeButton(okText ?? "确定", () => this.onOk()));
    if (isShowCancel) {
      const cancel = this.makeButton(cancelText ?? "取消", () => this.onCancel());
      cancel.setMarginLeft(20);
      row.add(cancel);
    }
    return row;
  }

  /** The dialog is closed before the answer is acted on, so that the action may open another one. */
  private makeButton(value: string, act: () => void) {
    const button = new Button({ value, width: "100" });
    button.addEvent("onClick", () => {
      this.close();
      act();
    });
    return button;
  }
}

function makeHeader(title: string) {
  const header = new Panel({ class: "orv-confirm-header" });
  header.add(new Label({ value: title }));
  return header;
}

function makeMessage(text: string) {
  const area = new Panel({ class: "orv-confirm-content-ctn", overflow: "y" });
  area.add(new Label({ vAlign: "center", width: "280", singleLine: "false", value: text }));
  return area;
}

/** A message in a box of the page's own; the global `alert` is the container's. */
export function alert(message?: unknown) {
  new ExtDialog({ text: String(message) }).show();
}

export function confirm(message: unknown, onOk?: () => void, onCancel?: () => void) {
  new ExtDialog({ text: String(message), isShowCancel: true, onOk, onCancel }).show();
}
