/*
 * Builds samples of radio buttons, check boxes and date fields in several settings, and a button
 * that opens a date dialog.
 */
import { Orv } from "#framework";

const kinds = [
  { text: "办件", value: "1", width: 110 },
  { text: "阅件", value: "2", width: 110 },
];

function pickerButton() {
  const button = new Orv.Button({ value: "选择时间", width: "100%" });
  const dialog = new Orv.DateDialog({ dateMode: "datetime" });
  // The dialog is built once and shown again at each click; what it answers replaces the button's
  // words.
  dialog.addEvent("onOkClick", (value) => button.setValue(value));
  button.addEvent("onClick", () => dialog.show());
  return button;
}

/**
 * The check box takes several values as one string with commas: "1,2" names both kinds.
 */
export const choices = () => [
  new Orv.Radio({ items: kinds, value: "1", height: 45 }),
  new Orv.Radio({ items: kinds, value: "2", layout: "VBox", height: 90, disabled: "true" }),
  new Orv.CheckBox({ items: kinds, value: "1,2" }),
  new Orv.DateInput({ width: "100%" }),
  new Orv.DateInput({ width: "100%", dateMode: "time", value: "08:30" }),
  new Orv.Date({ width: "100%" }),
  new Orv.Date({ dateMode: "datetime", displayFormat: "MM.dd hh:mm", readonly: true }),
  pickerButton(),
];
