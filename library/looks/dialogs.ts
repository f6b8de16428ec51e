import { Orv, perPage } from "#framework";
import { type Answer, makeDialog } from "./dialogParts.ts";
import { picture, text } from "./layout.ts";

/** Each page has one dialog of a kind; showing it returns at once and puts it in place of what it showed before. */

type Action = () => void;

function requireText(text: unknown) {
  if (!text) throw new Error("illegal args");
}

const alertDialog = perPage(() => makeDialog());

const explanation = perPage(() => ({ words: "" }));

/** Adds these words to what `act` says in an alert. */
export function withExplanation(words: string, act: Action) {
  explanation().words = `\n${words}`;
  try {
    act();
  } finally {
    explanation().words = "";
  }
}

/** Says something that the user has to see. */
export function diyAlert(message: string, onSure?: Action) {
  requireText(message);
  alertDialog().show({ message: message + explanation().words, answers: [{ words: "确定", act: onSure }] });
}

const questionDialog = perPage(() => makeDialog());

export interface Question {
  content: string;
  /** The confirming answer; best the deed itself: "删除". */
  sure?: string;
  cancel?: string;
  /** What is confirmed can't be undone. */
  isDangerous?: boolean;
  onSure: Action;
  onCancel?: Action;
  /** What the back key does where "取消" is a deed, too. */
  onDismiss?: Action;
}

/** Asks before something is done. The back key answers as "取消" does, unless `onDismiss` says otherwise. */
export function ask({ content, sure, cancel, isDangerous, onSure, onCancel, onDismiss }: Question) {
  requireText(content);
  const answers: Answer[] = [
    { words: cancel || "取消", kind: "quiet", act: onCancel },
    { words: sure || "确认", kind: isDangerous ? "dangerous" : undefined, act: onSure },
  ];
  questionDialog().show({ message: content, answers, onDismiss });
}

interface ConfirmWords {
  content: string;
  cancelTips?: string;
  sureTips?: string;
}

/** For app packages, whose confirms take the cancelling action first. */
export function diyConfirm(
  { content, cancelTips, sureTips }: ConfirmWords,
  onCancel: Action,
  onSure: Action,
) {
  ask({ content, cancel: cancelTips, sure: sureTips, onCancel, onSure });
}

/** For app packages: here the confirming action comes first. */
export function diyConfirmFitOld(content: string, onSure: Action, onCancel?: Action) {
  ask({ content, onSure, onCancel });
}

const titledAlert = perPage(() => makeDialog());

/** With a handler the alert stays open until that closes it (`closeDiyAlertWithTitle`). */
export function diyAlertWithTitle(title: string | undefined, message: string, onOk?: Action) {
  titledAlert().show({ title, message, answers: [{ words: "确定", act: onOk, staysOpen: Boolean(onOk) }] });
}

export function closeDiyAlertWithTitle() {
  titledAlert().close();
}

const noticeDialog = perPage(() => makeDialog({ canceledOnBackkeyPress: "false" }));

/** A notice that the back key doesn't close; with a handler it stays open until that closes it. */
export function noticeAlertWithTitle(
  title: string | undefined,
  message: string,
  imageUrl?: string,
  onOk?: Action,
) {
  const parts = [imageUrl && picture(imageUrl, 180, { marginBottom: 24 })];
  const answers = [{ words: "确定", act: onOk, staysOpen: Boolean(onOk) }];
  noticeDialog().show({ title, message, parts, answers });
}

export function closeNoticeWithTitle() {
  noticeDialog().close();
}

const developDialog = perPage(() => makeDialog());

/** For what isn't there yet. */
export function showDevelopDialog() {
  const src = "/images/main/develop.png";
  const parts = [
    new Orv.Image({ src, width: 47, height: 36, marginTop: 24 }),
    text("敬请期待", { marginTop: 12, marginBottom: 24 }),
  ];
  developDialog().show({ parts, answers: [{ words: "确定" }] });
}

export function closeDevelopDialog() {
  developDialog().close();
}
