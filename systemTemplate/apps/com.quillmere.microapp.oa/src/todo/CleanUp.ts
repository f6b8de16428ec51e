/*
 * Collects a status and a description and sends them together with the document's own fields.
 * Opening the page fetches the possible statuses and, once they are known, what was saved before.
 * The status field is itself the record of the choice: the dialog and the saved answer write its
 * text, and `finish` reads it back and looks up the code by that name. `opened` holds what the
 * steps share.
 */
import { log } from "#framework";
import { makeFoot, makeMainButton } from "#library/looks/buttons";
import { makeDialog } from "#library/looks/dialogParts";
import { diyAlert } from "#library/looks/dialogs";
import { column, fill, picture, row, text } from "#library/looks/layout";
import { color, corner, EDGE, font, rowHeight } from "#library/looks/look";
import { keepDraft, makeTextArea } from "#library/looks/textArea";
import { makeTickList, TICK_LIST_WIDTH } from "#library/looks/tickList";
import type { OaPages } from "#library/oaPages";
import { definePage } from "#library/page";
import { readOaUser } from "#library/people/user";
import { askOa, isFailure, recordsOf, submitToOa } from "#library/services/askOa";
import { finishWork } from "../documents/ending.ts";

/**
 * Placeholder, dialog title and mark for "nothing chosen" in one: `showStatus` and `finish`
 * compare the field's text with it.
 */
const NO_STATUS = "请选择办理状态";
const framed = { borderColor: color.border, borderWidth: 1, cornerRadius: corner.card } as const;

/** Ends an incoming document for the office that has handled it: how far they got, and what they did. */
export default definePage("/todo/CleanUp.html", { title: "办理情况" }, (page) => {
  // `ticked` holds positions in `statuses`, and the tick list works on this very array, so ticks
  // last from one opening of the dialog to the next.
  const opened = {
    document: {} as OaPages["/todo/CleanUp.html"],
    statuses: [] as { code: string; name: string }[],
    ticked: [] as number[],
  };
  const dialog = makeDialog({ canceledOnTouchOutside: "true" });
  const status = text(NO_STATUS, { width: "100%", color: color.faint });
  const showStatus = (name: string) => {
    status.setValue(name);
    status.setColor(name === NO_STATUS ? color.faint : color.ink);
  };
  const { input: description, read: readDescription } = makeTextArea("请填写情况描述", 180);
  const draft = keepDraft({ input: description });

  const fetchStatuses = (onStatuses: () => void) => {
    const read = (answer: unknown) => {
      if (isFailure(answer)) return diyAlert("加载失败");
      // The first record maps codes to names: {"2": "已办结"} becomes { code: "2", name: "已办结" }.
      // Without a record the list stays empty, yet `onStatuses` still runs; after a failure it
      // doesn't.
      const [names = {}] = recordsOf(answer);
      opened.statuses = Object.entries(names).map(([code, name]) => ({ code, name: String(name) }));
      onStatuses();
    };
    askOa("TARNOA_POST_GETDEALWITHSELECT", { userId: readOaUser()?.userID }, read, "加载失败");
  };
  const chooseStatus = () => {
    const { statuses, ticked } = opened;
    const names = statuses.map(({ name }) => name);
    // With nothing ticked the field is left as it is, so a status shown from an earlier saving
    // isn't wiped by confirming.
    const confirm = () => ticked.length > 0 && showStatus(names[ticked[0]!]!);
    // Runs at each change of the ticks: taking away the last one resets the field at once, even if
    // the dialog is then cancelled.
    const forget = () => ticked.length === 0 && showStatus(NO_STATUS);
    dialog.show({
      width: TICK_LIST_WIDTH,
      title: NO_STATUS,
      parts: [makeTickList({ names, chosen: ticked, onChange: forget })],
      answers: [
        { words: "确     定", act: confirm },
        { words: "取     消", kind: "quiet" },
      ],
    });
  };
  /** What the office has said before is where it goes on from. */
  const fetchSaved = () => {
    // A saved status only sets the field's text; `ticked` stays empty, so the dialog opens without
    // a tick. If this request fails, it's merely logged and the form can be filled in from
    // scratch.
    const { recordId, deptId } = opened.document;
    const read = (answer: unknown) => {
      const [saved] = recordsOf(answer);
      if (saved?.dealDescribe) {
        description.setValue(saved.dealDescribe);
        draft.settle();
      }
      if (saved?.dealWithName) showStatus(saved.dealWithName);
    };
    askOa("TARNOA_POST_GETDEALHANDLE", { recordId, deptId }, read, (code) => log("handling", code));
  };
  const finish = () => {
    const dealWithName: string = status.getValue();
    const dealDescribe = readDescription();
    if (dealWithName === NO_STATUS) return diyAlert(NO_STATUS);
    if (!dealDescribe) return diyAlert("请填写情况描述");
    // A saved name may be absent from the present list; then `dealWithId` is left out and the name
    // goes alone.
    const known = opened.statuses.find(({ name }) => name === dealWithName);
    // The document's fields come first, so that the entries made here win over any of the same
    // name.
    const fields = {
      ...opened.document,
      dealDescribe,
      dealWithName,
      ...(known && { dealWithId: known.code }),
    };
    // Nothing but the exact text "ok" counts as success; any other answer leaves the page open
    // with its entries.
    const judge = (answer: unknown) => (answer === "ok" ? finishWork("办结成功") : diyAlert("办结失败"));
    submitToOa("TARNOA_POST_CLEANUPDEAL", fields, judge, "办结失败");
  };

  // An empty list is fetched on the tap, which makes up for a failed first fetch.
  const openStatuses = () => (opened.statuses.length > 0 ? chooseStatus() : fetchStatuses(chooseStatus));
  const statusField = row(
    { ...framed, minHeight: rowHeight.tap, padding: [8, 12], marginTop: 8, onClick: openStatuses },
    status,
    picture("/images/widgets/listview/arrow_left.png", 16),
  );
  const caption = (words: string, marginTop = 0) => text(words, { ...font.note, marginTop });
  fill(page, [
    column(
      { isScrolling: true, padding: EDGE, backgroundColor: color.paper },
      caption("办理状态："),
      statusField,
      caption("情况描述：", 16),
      row({ marginTop: 8 }, description),
    ),
    makeFoot(makeMainButton("办结", finish)),
  ]);
  return (document) => {
    opened.document = document;
    fetchStatuses(fetchSaved);
  };
});
