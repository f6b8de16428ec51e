import { Orv, perPage } from "#framework";
import { makeBox, makeButton, makeButtonRow, makeDialog, makeMessage } from "./dialogParts.ts";
import { profile } from "./profile.ts";

/**
 * Each page has one dialog of a kind. Showing it returns at once, puts it in place of what it showed before
 * and starts afresh: nothing of the former text, title or handlers is left. It is closed before a handler
 * runs, so the handler may show the next one. The back key answers as "取消" does, or as the only button.
 */

type Action = () => void;

function requireText(text: unknown) {
  if (!text) throw new Error("illegal args");
}

const alertDialog = perPage(() => {
  const { height, areaHeight, textWidth } = profile().alert;
  const message = makeMessage({ width: textWidth, minHeight: areaHeight });
  const sure = makeButton("确定");
  const padding = (height - areaHeight - 39) / 2;
  const settings = { width: 250, minHeight: height, paddingTop: padding };
  message.area.setMarginBottom(padding);
  const box = makeBox(settings, message.area, makeButtonRow(230, sure));
  return { dialog: makeDialog(box, sure), message, sure };
});

/** Says something that the user has to see. */
export function diyAlert(text: string, onSure?: Action) {
  requireText(text);
  const { dialog, message, sure } = alertDialog();
  message.say(text);
  sure.press = () => {
    dialog.close();
    onSure?.();
  };
  dialog.show();
}

const confirmDialog = perPage(() => {
  const message = makeMessage({ width: 180, minHeight: 45 });
  const cancel = makeButton("取消", "grey");
  const sure = makeButton("确认");
  message.area.setMarginBottom(13);
  const settings = { width: 250, minHeight: 110, paddingTop: 13 };
  const box = makeBox(settings, message.area, makeButtonRow(230, cancel, sure));
  return { dialog: makeDialog(box, cancel), message, cancel, sure };
});

export interface Question {
  content: string;
  cancelTips?: string;
  sureTips?: string;
}

/** Asks; mind the order of the two actions. */
export function diyConfirm({ content, cancelTips, sureTips }: Question, onCancel: Action, onSure: Action) {
  requireText(content);
  const { dialog, message, cancel, sure } = confirmDialog();
  message.say(content);
  const choices = [
    { button: cancel, text: cancelTips || "取消", act: onCancel },
    { button: sure, text: sureTips || "确认", act: onSure },
  ];
  for (const { button, text, act } of choices) {
    button.label.setValue(text);
    button.press = () => {
      dialog.close();
      act();
    };
  }
  dialog.show();
}

/** Asks with "取消" and "确认"; here the confirming action comes first. */
export function diyConfirmFitOld(text: string, onSure: Action, onCancel: Action = () => {}) {
  diyConfirm({ content: text }, onCancel, onSure);
}

/** A title above a text, for the two dialogs that have one. */
function makeTitle(width: number, height: number, hAlign: "left" | "center") {
  const label = new Orv.Label({ width, fontSize: 21, fontBold: true, hAlign });
  const row = new Orv.Panel({ width: "100%", height, hAlign: "center", vAlign: "middle", display: "none" });
  row.add(label);
  const say = (title?: string) => {
    label.setValue(title ?? "");
    row.setDisplay(Boolean(title));
  };
  return { row, say };
}

const titledAlert = perPage(() => {
  const title = makeTitle(210, 38, "left");
  const message = makeMessage({ width: 210, fontSize: 20, hAlign: "left" });
  message.area.setMargin(15, 0);
  const sure = makeButton("确定");
  const box = makeBox({ width: 250, paddingTop: 6 }, title.row, message.area, makeButtonRow(220, sure));
  return { dialog: makeDialog(box, sure), title, message, sure };
});

/** With a handler the alert stays open until that closes it (`closeDiyAlertWithTitle`). */
export function diyAlertWithTitle(title: string | undefined, text: string, onOk?: Action) {
  const alert = titledAlert();
  alert.title.say(title);
  alert.message.say(text);
  alert.sure.press = onOk ?? closeDiyAlertWithTitle;
  alert.dialog.show();
}

export function closeDiyAlertWithTitle() {
  titledAlert().dialog.close();
}

const NOTICE_HEIGHT = 330;
const NOTICE_HEIGHT_WITH_PICTURE = 460;

const noticeDialog = perPage(() => {
  const title = makeTitle(260, 40, "center");
  const text = new Orv.Label({ width: 250, fontSize: 20 });
  const picture = new Orv.Image({ width: 180, height: 180, marginTop: 10, display: "none" });
  const area = new Orv.Panel({
    layout: "VBox",
    width: "100%",
    height: "-1",
    hAlign: "center",
    overflow: "y",
  });
  area.setMargin(12, 0);
  area.add(text);
  area.add(picture);
  const sure = makeButton("确定");
  const box = makeBox({ width: 280, height: NOTICE_HEIGHT }, title.row, area, makeButtonRow(220, sure));
  const dialog = makeDialog(box, sure, { canceledOnBackkeyPress: "false" });
  return { dialog, box, title, text, picture, sure };
});

/** A notice that the back key doesn't close; with a handler it stays open until that closes it. */
export function noticeAlertWithTitle(
  title: string | undefined,
  text: string,
  imageUrl?: string,
  onOk?: Action,
) {
  const notice = noticeDialog();
  notice.title.say(title);
  notice.text.setValue(text);
  notice.box.setHeight(imageUrl ? NOTICE_HEIGHT_WITH_PICTURE : NOTICE_HEIGHT);
  notice.picture.setSrc(imageUrl ?? "", "fitCenter");
  notice.picture.setDisplay(Boolean(imageUrl));
  notice.sure.press = onOk ?? closeNoticeWithTitle;
  notice.dialog.show();
}

export function closeNoticeWithTitle() {
  noticeDialog().dialog.close();
}

const developDialog = perPage(() => {
  const picture = new Orv.Image({ src: "/images/main/develop.png", width: 47, height: 36, marginTop: 32 });
  const words = new Orv.Panel({ width: "100%", height: "-1", hAlign: "center", vAlign: "middle" });
  words.add(new Orv.Label({ value: "敬请期待", fontSize: 16 }));
  const sure = makeButton("确定");
  sure.press = closeDevelopDialog;
  return makeDialog(makeBox({ width: 240, height: 160 }, picture, words, makeButtonRow(220, sure)), sure);
});

/** For what isn't there yet. */
export function showDevelopDialog() {
  developDialog().show();
}

export function closeDevelopDialog() {
  developDialog().close();
}
