import { Orv, perPage } from "#framework";
import { makeBox, makeButton, makeButtonRow, makeDialog, makeSpinnerBox } from "./dialogParts.ts";
import { diyAlert } from "./dialogs.ts";

const TITLE_BAR = 50;

/** Covers the page below its title bar, which stays within reach: the user can always leave. */
const waitLayer = perPage(() => {
  const layer = new Orv.Panel({
    width: "100%",
    height: "100%",
    position: "relative",
    top: TITLE_BAR,
    left: 0,
    // As high as the page, the layer ends below it; this keeps its box in the middle of the page.
    paddingBottom: 2 * TITLE_BAR,
    isOnTop: true,
    hAlign: "center",
    vAlign: "middle",
    display: "none",
    description: "正在加载中...",
  });
  const box = makeSpinnerBox();
  layer.add(box);
  Orv.page.add(layer);
  return { layer, box };
});

/** Puts the layer on the page while that is being built; without a title bar it covers the whole page. */
export function addWaitLayer(hasTitleBar: boolean, isMiddleTaken = false) {
  const { layer, box } = waitLayer();
  if (hasTitleBar) return;
  layer.setTop(0);
  layer.setPaddingBottom(0);
  if (isMiddleTaken) box.setMarginTop(180);
}

/** How often the user has given up waiting on this page. */
const patience = perPage(() => ({ ends: 0 }));

/**
 * Shows that something is under way. Any number of calls is undone by one `closeWaitDialog`. The answer tells
 * later whether the user has waited until then.
 */
export function showWaitDialog(_text?: string): () => boolean {
  waitLayer().layer.setDisplay(true);
  const { ends } = patience();
  return () => ends === patience().ends;
}

export function closeWaitDialog() {
  waitLayer().layer.setDisplay(false);
}

/** For the back key of a page that stays open; false when nothing was under way. */
export function giveUpWaiting(): boolean {
  if (!waitLayer().layer.getDisplay()) return false;
  closeWaitDialog();
  patience().ends += 1;
  return true;
}

/** Ends the wait by saying what went wrong. */
export function stopWaiting(words: string) {
  closeWaitDialog();
  diyAlert(words);
}

const networkDialog = perPage(() => {
  const dialog = new Orv.CustomDialog();
  dialog.setView(makeSpinnerBox());
  return dialog;
});

/** A wait that also keeps the title bar out of reach. */
export function showInternetDiglog() {
  networkDialog().show();
}

export function closeInternetDiglog() {
  networkDialog().close();
}

const TRACK_WIDTH = 230;

const progressDialog = perPage(() => {
  const words = new Orv.Panel({ width: "100%", height: "-1", hAlign: "center", vAlign: "middle" });
  const label = new Orv.Label({ width: 180, hAlign: "center", fontSize: 16 });
  words.add(label);
  const track = new Orv.Panel({ width: TRACK_WIDTH, height: 5, backgroundColor: "#E6E6E6", cornerRadius: 3 });
  const bar = new Orv.Panel({ width: 0, height: 5, backgroundColor: "#0C8760", cornerRadius: 3 });
  track.add(bar);
  track.setMarginBottom(10);
  const cancel = makeButton("取消", "grey");
  const box = makeBox({ width: 250, height: 100 }, words, track, makeButtonRow(TRACK_WIDTH, cancel));
  return { dialog: makeDialog(box, cancel), label, bar, cancel };
});

/** Shows how far a job has come. "取消" only closes the dialog: what stops the job is for `onCancel` to do. */
export function showProgressDialog(text: string, onCancel?: () => void) {
  const { dialog, label, bar, cancel } = progressDialog();
  label.setValue(text);
  bar.setWidth(0);
  cancel.press = () => {
    onCancel?.();
    dialog.close();
  };
  dialog.show();
}

/** Fills the bar to a fraction from 0 to 1. */
export function setProgress(fraction: number) {
  progressDialog().bar.setWidth(Math.floor(fraction * TRACK_WIDTH));
}

export function closeProgressDialog() {
  progressDialog().dialog.close();
}
