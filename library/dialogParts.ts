import { Orv } from "#framework";
import { fill, type Panel, type Widget } from "./layout.ts";
import { color } from "./look.ts";

export { fill, type Panel };

type PanelSettings = ConstructorParameters<typeof Orv.Panel>[0] & object;

const BUTTON_HEIGHT = 38;

/** The white box of a dialog, with its parts one below the other. */
export function makeBox(settings: PanelSettings, ...parts: Widget[]): Panel {
  const look = { layout: "VBox", hAlign: "center", backgroundColor: "#FFFFFF", cornerRadius: 10 } as const;
  return fill(new Orv.Panel({ ...look, ...settings }), parts);
}

export interface DialogButton {
  label: InstanceType<typeof Orv.Label>;
  panel: Panel;
  /** What a tap does; each showing of the dialog sets it anew. */
  press: () => void;
}

/** A grey button leaves things as they are, a green one goes on. */
export function makeButton(text: string, look: "grey" | "green" = "green"): DialogButton {
  const panel = new Orv.Panel({ width: "100%", height: "100%", hAlign: "center", vAlign: "middle" });
  const label = new Orv.Label({
    value: text,
    fontSize: 16,
    color: look === "green" ? color.green : color.quiet,
  });
  panel.add(label);
  const button: DialogButton = { label, panel, press: () => {} };
  panel.addEvent("onClick", () => button.press());
  return button;
}

/** Who leaves the dialog by the back key or by a touch outside has answered as with the given button. */
export function makeDialog(view: Panel, leave: Pick<DialogButton, "press">, settings: object = {}) {
  const dialog = new Orv.CustomDialog(settings);
  dialog.setView(view);
  dialog.addEvent("onCancel", () => leave.press());
  return dialog;
}

/** The buttons across the bottom of a box, below a line. */
export function makeButtonRow(width: number, ...buttons: DialogButton[]): Panel {
  const row = new Orv.Panel({ width: "100%", height: BUTTON_HEIGHT });
  for (const [index, { panel }] of buttons.entries()) {
    if (index > 0) row.add(new Orv.Panel({ width: 1, height: "100%", backgroundColor: color.line }));
    row.add(panel);
  }
  const line = new Orv.Panel({ width: "100%", height: 1, backgroundColor: color.line });
  return fill(new Orv.Panel({ layout: "VBox", width, height: BUTTON_HEIGHT + 1 }), [line, row]);
}

const LONG_TEXT = 91;
const LINE_HEIGHT = 1.3;

interface MessageLook {
  width: number;
  fontSize?: number;
  hAlign?: "left" | "center";
  minHeight?: number;
}

/** A message that its box grows with; one of more than 91 characters scrolls. */
export function makeMessage({ width, fontSize = 16, hAlign = "center", minHeight }: MessageLook) {
  const label = new Orv.Label({ width, fontSize, hAlign });
  const area = new Orv.Panel({
    layout: "VBox",
    width: "100%",
    minHeight,
    hAlign: "center",
    vAlign: "middle",
    overflow: "y",
  });
  area.add(label);
  // Half a line at the end shows that there is more to read.
  const lines = Math.ceil(LONG_TEXT / Math.floor(width / fontSize)) - 0.5;
  const highest = lines * fontSize * LINE_HEIGHT;
  const say = (text: string) => {
    label.setValue(text);
    area.setHeight(text.length > LONG_TEXT ? highest : Orv.ViewSize.WrapContent);
  };
  return { area, say };
}

/** A dark see-through square with the busy wheel. */
export function makeSpinnerBox(settings: PanelSettings = {}): Panel {
  const box = new Orv.Panel({
    width: 100,
    height: 100,
    hAlign: "center",
    vAlign: "middle",
    backgroundColor: "#000000",
    opacity: 0.7,
    cornerRadius: 10,
    ...settings,
  });
  box.add(new Orv.Progress({ width: 30, height: 30, color: "#FFFFFF" }));
  return box;
}
