import { Orv } from "#framework";
import { ask } from "./dialogs.ts";
import { color, corner, font } from "./look.ts";
import { titleBar } from "./titleBar.ts";

/** Where people write more than a few words. On a small phone the keyboard leaves room for it and a row of buttons. */
export function makeTextArea(emptyText: string, height = 200) {
  const input = new Orv.TextArea({
    width: "100%",
    height,
    emptyText,
    ...font.body,
    textlineSpacing: 3,
    paddingTop: 12,
    paddingLeft: 12,
    paddingRight: 12,
    borderColor: color.border,
    cornerRadius: corner.card,
  });
  return { input, read: (): string => input.getValue() ?? "" };
}

interface Draft {
  read: () => string;
  /** What the service has already. */
  readSaved: () => string;
  /** Saves the text and leaves the page. */
  save: () => void;
}

/** Asks who leaves the page whether what they have typed is to be saved. */
export function keepDraft({ read, readSaved, save }: Draft) {
  const { page } = Orv;
  const leave = () => page.goBack({ params: "", animation: "slideright" });
  const askToLeave = () => {
    if (read() === readSaved() || !read()) leave();
    else
      ask({
        content: "意见还没有保存，是否保存？",
        cancel: "不保存",
        sure: "保存",
        onCancel: leave,
        onSure: save,
        // Who goes back twice in a hurry still has the text.
        onDismiss() {},
      });
    return true;
  };
  titleBar().backButton.addEvent("onClick", askToLeave);
  page.addEvent("onPressBackKey", askToLeave);
}
