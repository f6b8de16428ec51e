import { Orv } from "#framework";
import { column, fill, line, type Panel, type Part, row, text } from "./layout.ts";
import { color, corner, font, rowHeight } from "./look.ts";

/** One of the buttons across the bottom of a box. */
export interface Answer {
  words: string;
  /** Runs when the dialog is closed, so it may show the next one. */
  act?: () => void;
  /** A quiet answer leaves things as they are; who goes back has given it. A dangerous one can't be undone. */
  kind?: "quiet" | "dangerous";
  /** The dialog waits until `act` closes it. */
  staysOpen?: boolean;
}

export interface Box {
  width?: number;
  title?: string;
  message?: string;
  /** What stands below the message; each part brings its own margins. */
  parts?: Part[];
  /** From left to right. */
  answers: Answer[];
  /** What the back key does, if it isn't what the quiet answer does. */
  onDismiss?: () => void;
}

type DialogSettings = ConstructorParameters<typeof Orv.CustomDialog>[0] & object;

/**
 * A dialog of the open page. Each showing draws it anew, in place of what it showed before: nothing of the former
 * text or answers is left.
 */
export function makeDialog(settings: DialogSettings = {}) {
  const dialog = new Orv.CustomDialog(settings);
  const opened = { leave: () => {} };
  dialog.addEvent("onCancel", () => opened.leave());
  const close = () => dialog.close();
  const showView = (view: Panel, leave = () => {}) => {
    opened.leave = leave;
    dialog.setView(view);
    dialog.show();
  };
  const show = (box: Box) => {
    const press = ({ staysOpen, act }: Answer) => {
      if (!staysOpen) close();
      act?.();
    };
    const { answers, onDismiss } = box;
    const leaving = answers.find(({ kind }) => kind === "quiet") ?? answers[0];
    showView(makeBox(box, press), onDismiss ?? (() => press(leaving)));
  };
  return { show, showView, close };
}

const BOX_WIDTH = 280;

function makeBox(
  { width = BOX_WIDTH, title, message, parts = [], answers }: Box,
  press: (answer: Answer) => void,
) {
  return column(
    { width, hAlign: "center", backgroundColor: color.paper, cornerRadius: corner.dialog },
    title && text(title, { ...font.title, marginTop: 20, marginLeft: 20, marginRight: 20, hAlign: "center" }),
    message && makeMessage(message, width, title ? 12 : 24),
    ...parts,
    line(0),
    makeButtons(answers, press),
  );
}

const wordColor = { quiet: color.quiet, dangerous: color.red, main: color.green };

function makeButtons(answers: Answer[], press: (answer: Answer) => void) {
  const cell = { width: "100%", height: "100%", hAlign: "center" } as const;
  const buttons = row({ height: rowHeight.one });
  for (const answer of answers) {
    const { words, kind = "main" } = answer;
    if (answer !== answers[0])
      buttons.add(new Orv.Panel({ width: 1, height: "100%", backgroundColor: color.line }));
    buttons.add(row({ ...cell, onClick: () => press(answer) }, text(words, { color: wordColor[kind] })));
  }
  return buttons;
}

const LINE_HEIGHT = 1.3 * font.body.fontSize;
const MOST_LINES = 9;
const SIDE = 20;

/** In Chinese characters, which are twice as wide as Latin letters and digits. */
const widthOf = (line: string) => line.length - (line.match(/[ -~]/g)?.length ?? 0) / 2;

/** A text that its box grows with. One of more than nine lines scrolls; half a line at the end shows that. */
function makeMessage(words: string, boxWidth: number, paddingTop: number): Panel {
  const lineWidth = Math.floor((boxWidth - 2 * SIDE) / font.body.fontSize);
  const lines = words.split("\n").map((line) => Math.max(1, Math.ceil(widthOf(line) / lineWidth)));
  const isLong = lines.reduce((sum, count) => sum + count, 0) > MOST_LINES;
  const height = isLong ? paddingTop + (MOST_LINES + 0.5) * LINE_HEIGHT : "-2";
  return column({ padding: [24, SIDE], paddingTop, hAlign: "center", overflow: "y", height }, text(words));
}

/** A dark see-through square with the busy wheel. */
export function makeSpinnerBox(): Panel {
  const look = {
    width: 100,
    height: 100,
    hAlign: "center",
    vAlign: "middle",
    cornerRadius: corner.dialog,
  } as const;
  const box = new Orv.Panel({ ...look, backgroundColor: color.shade, opacity: 0.7 });
  return fill(box, [new Orv.Progress({ width: 30, height: 30, color: color.onColor })]);
}
