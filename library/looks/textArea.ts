import { Orv, toast } from "#framework";
import { getUnsavedIdea, setUnsavedIdea } from "../documents/tempIdeas.ts";
import { leavePage } from "../pages.ts";
import { ask } from "./dialogs.ts";
import { color, corner, font, rowHeight } from "./look.ts";
import { onLeave } from "./titleBar.ts";

type TextArea = InstanceType<typeof Orv.TextArea>;

/** Where people write a title or a name. */
export const makeTextField = (emptyText: string) =>
  new Orv.Text({
    ...font.body,
    width: "100%",
    height: rowHeight.one,
    emptyText,
    paddingLeft: 12,
    paddingRight: 12,
    borderColor: color.border,
    cornerRadius: corner.card,
  });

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
  input: TextArea;
  /** Saves the text and leaves the page. Without it the text can only be sent, or given up. */
  save?: () => void;
}

/** Asks who leaves a page whether to give up what they have written there. */
export const askToLeave = (leave: () => void) =>
  ask({ content: "填写的内容不会保存，确定离开吗？", cancel: "继续填写", sure: "离开", onSure: leave });

/**
 * Keeps what is typed until it's saved: who leaves the page is asked, and when the phone has closed the app meanwhile,
 * the text is there again.
 */
export function keepDraft({ input, save }: Draft) {
  const state = { id: "", saved: "" };
  const read = (): string => input.getValue() ?? "";
  input.addEvent("onChange", (_former: string, text: string) => {
    if (state.id) setUnsavedIdea(state.id, text === state.saved ? "" : text);
  });
  const leave = () => {
    if (state.id) setUnsavedIdea(state.id, "");
    leavePage();
  };
  onLeave(() => {
    if (read() === state.saved || !read()) leave();
    else if (!save) askToLeave(leave);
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
  });
  return {
    /** Shows what the service has of the work item's text, or what was typed after that. */
    open(id: string, saved: string) {
      Object.assign(state, { id, saved });
      const unsaved = getUnsavedIdea(id);
      // Without either, a hurried person's first words stay.
      input.setValue(unsaved || saved || read());
      if (unsaved) toast("已恢复未保存的意见");
    },
    /** The service has the text now. */
    settle() {
      state.saved = read();
      if (state.id) setUnsavedIdea(state.id, "");
    },
  };
}
