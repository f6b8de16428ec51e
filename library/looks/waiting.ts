import { Orv, perPage, setTimeout } from "#framework";
import { makeDialog, makeSpinnerBox } from "./dialogParts.ts";
import { diyAlert } from "./dialogs.ts";
import { row, text } from "./layout.ts";
import { color, font } from "./look.ts";
import { TITLE_BAR_HEIGHT } from "./titleBar.ts";

/** Covers the page below its title bar, which stays within reach: the user can always leave. */
const waitLayer = perPage(() => {
  const layer = new Orv.Panel({
    width: "100%",
    height: "100%",
    position: "relative",
    top: TITLE_BAR_HEIGHT,
    left: 0,
    // As high as the page, the layer ends below it; this keeps its box in the middle of the page.
    paddingBottom: 2 * TITLE_BAR_HEIGHT,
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

/** A wait that ends sooner shows no busy wheel, which would only flicker. */
export const UNSEEN_TIME = 300;

/**
 * Shows that something is under way. Any number of calls is undone by one `closeWaitDialog`. The answer tells
 * later whether the user has waited until then.
 */
export function showWaitDialog(_text?: string): () => boolean {
  const { layer, box } = waitLayer();
  if (!layer.getDisplay()) {
    box.setVisibility(false);
    setTimeout(UNSEEN_TIME, () => box.setVisibility(true));
  }
  layer.setDisplay(true);
  const { ends } = patience();
  return () => ends === patience().ends;
}

/** The title bar stays within reach meanwhile, so a second tap there may have to be ignored. */
export const isWaiting = () => waitLayer().layer.getDisplay();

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

const networkDialog = perPage(() => makeDialog());

/** A wait that also keeps the title bar out of reach. */
export function showInternetDiglog() {
  networkDialog().showView(makeSpinnerBox());
}

export function closeInternetDiglog() {
  networkDialog().close();
}

const TRACK_WIDTH = 230;

const progressDialog = perPage(() => ({ dialog: makeDialog(), bar: makeBar(), note: text("") }));

const makeBar = () => new Orv.Panel({ width: 0, height: 5, backgroundColor: color.green, cornerRadius: 3 });

/** Shows how far a job has come. Its answer only closes the dialog: what stops the job is for `onCancel` to do. */
export function showProgressDialog(message: string, onCancel?: () => void, words = "取消") {
  const state = progressDialog();
  state.bar = makeBar();
  state.note = text("", font.caption);
  const track = row(
    { width: TRACK_WIDTH, height: 5, backgroundColor: color.line, cornerRadius: 3 },
    state.bar,
  );
  const below = row({ height: 24, hAlign: "center" }, state.note);
  state.dialog.show({ message, parts: [track, below], answers: [{ words, kind: "quiet", act: onCancel }] });
}

/** Fills the bar to a fraction from 0 to 1. Of a file whose size isn't known it tells how many bytes have come. */
export function setProgress(fraction: number, arrived = 0) {
  const { bar, note } = progressDialog();
  bar.setWidth(Math.floor(fraction * TRACK_WIDTH));
  note.setValue(fraction === 0 && arrived > 0 ? `已下载 ${(arrived / 1e6).toFixed(1)} MB` : "");
}

export function closeProgressDialog() {
  progressDialog().dialog.close();
}
