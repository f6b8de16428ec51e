/*
 * Posts error data to a server and shows errors of page code in a dialog. `showErrorMsg` tries to
 * send the report first and then builds and shows the box, whatever became of the report. The two
 * steps share only the error itself.
 */
import { log } from "../core/basics.ts";
import { page } from "../core/context.ts";
import type { PageError } from "../messages.ts";
import { CustomDialog } from "../widgets/dialogs.ts";
import { Button, Label } from "../widgets/label.ts";
import { Panel, type PanelSettings } from "../widgets/panel.ts";
import type { View } from "../widgets/view.ts";
import { Ajax } from "./ajax.ts";

/** Posts a report once; nobody waits for the outcome. */
export function sendErrorMsg(data: unknown, action?: string) {
  const request = new Ajax();
  request.add("data", JSON.stringify(data));
  request.setAction(action as string);
  // Submitted without handlers, so neither a reply nor a refusal reaches the caller.
  request.submit();
}

/** Reports an error of page code and shows it; the container calls this when it runs page code for debugging. */
export function showErrorMsg(error: PageError) {
  // Anything thrown while the report is put together or submitted is only logged; uncaught, it
  // would keep the dialog from showing.
  try {
    const { currAppId: appId, url: filePath, line, jsDebugEnable, msg: errorMessage } = error;
    // Without an action there is no address to post to, and the error is only shown.
    if (error.action) sendErrorMsg({ appId, filePath, line, jsDebugEnable, errorMessage }, error.action);
  } catch (failure) {
    log("error report", `not sent: ${failure}`);
  }
  const dialog = new CustomDialog({ id: "dialog" });
  dialog.setView(makeBox(error));
  dialog.show();
}

/**
 * Shared by the three rows under the title; each spreads it first and then adds its own settings.
 */
const ROW = { width: "100%", backgroundColor: "#EFF0DA", hAlign: "center" } as const;

function makeBox({ msg, src }: PageError) {
  const frame = { borderColor: "#eeeeee", borderWidth: 1, cornerRadius: 2 };
  const padding = { paddingLeft: 1, paddingRight: 1, paddingTop: 1, paddingBottom: 1 };
  const box = new Panel({ layout: "VBox", width: 300, ...frame, ...padding });
  const title = {
    height: 40,
    width: 360,
    backgroundColor: "#466AEB",
    vAlign: "middle",
    paddingLeft: 5,
  } as const;
  const ok = new Button({ value: "ok", width: 150 });
  // The button leaves the page on which the error arose instead of just closing the dialog.
  ok.addEvent("onClick", () => page.goBack());
  const detail = new Label({ value: src, fontSize: 18, width: 280, maxWidth: 280, singleLine: "false" });
  box.add(makeRow(title, new Label({ value: "Page code error", color: "#ffffff" })));
  box.add(makeRow({ ...ROW, paddingTop: 10 }, new Label({ value: msg, color: "#cc0000", fontSize: 20 })));
  box.add(makeRow({ ...ROW, vAlign: "top" }, detail));
  box.add(makeRow({ ...ROW, paddingTop: 10, paddingBottom: 10 }, ok));
  return box;
}

function makeRow(settings: PanelSettings, content: View) {
  const row = new Panel(settings);
  row.add(content);
  return row;
}
