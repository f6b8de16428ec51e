/*
 * Sends one opinion for a whole batch of documents. Opening the page parses the batch's joined ids
 * out of the order and fetches the common phrases, which become numbered rows that append their
 * words to the text area when tapped. The title bar's button submits ids, states and opinion in a
 * single request, after a question if nothing has been written.
 */
import { ask, diyAlert } from "#library/looks/dialogs";
import { column, line, row, text } from "#library/looks/layout";
import { color, EDGE, font, rowHeight } from "#library/looks/look";
import { keepDraft, makeTextArea } from "#library/looks/textArea";
import { setRightNavButton } from "#library/looks/titleBar";
import type { BatchSelection } from "#library/oaPages";
import { definePage } from "#library/page";
import { readJson } from "#library/pages";
import { readOaUser } from "#library/people/user";
import { isFailure, submitToOa } from "#library/services/askOa";
import { finishWork } from "../documents/ending.ts";
import { fetchPhrases } from "../opinions/commonPhrases.ts";

/** One opinion for several documents, which go on with it. */
export default definePage("/todo/batchOPPage.html", { title: "填写意见", hasWatermark: true }, (page) => {
  const { input, read } = makeTextArea("请填写意见", 180);
  const phraseList = column({ backgroundColor: color.paper });
  // Filled when the page opens, before anything is submitted; the non-null assertion in submit
  // relies on that.
  const opened: { selection?: BatchSelection } = {};
  const showPhrases = (phrases: string[]) => {
    for (const [index, phrase] of phrases.entries()) {
      if (index > 0) phraseList.add(line());
      phraseList.add(
        row(
          {
            minHeight: rowHeight.one,
            padding: [12, EDGE],
            vAlign: "top",
            // A hurried second tap doesn't write it twice.
            onClick: () => read().endsWith(phrase) || input.setValue(read() + phrase),
          },
          text(index + 1, { color: color.quiet, width: 28 }),
          text(phrase, { width: "100%" }),
        ),
      );
    }
  };
  const submit = () => {
    // The text is read again on sending, so after the question it's what stands in the input by
    // then.
    const send = () => signOff(opened.selection!, read());
    if (read()) send();
    else ask({ content: "您还没有填写意见，是否继续提交办理?", sure: "确定", onSure: send });
  };
  page.add(
    column(
      { isScrolling: true, backgroundColor: color.ground },
      column({ padding: EDGE, backgroundColor: color.paper }, input),
      text("常用意见", { ...font.note, marginTop: 12, marginBottom: 8, marginLeft: EDGE }),
      phraseList,
      column({ height: 8 }),
    ),
  );
  setRightNavButton("提交办理", submit);
  keepDraft({ input });
  return ({ bean }) => {
    opened.selection = readJson(bean);
    fetchPhrases(showPhrases);
  };
});

/**
 * The three strings are comma-joined lists in the same order, so the second entry of each belongs
 * to the same document: states sw and fw arrive as "sw,fw". They must not be sorted or filtered
 * separately.
 */
function signOff({ ids, writeIds, beanStates }: BatchSelection, notion: string) {
  const user = readOaUser();
  const fields = {
    ids,
    writeIds,
    beanType: beanStates,
    userId: user?.userID,
    orgId: user?.orgId,
    deptId: user?.userDeptID,
    notion,
  };
  // An empty answer counts as a failure too, besides those that isFailure recognizes.
  const judge = (answer: unknown) => {
    if (!answer || isFailure(answer)) diyAlert("批量处理失败");
    else finishWork("批量处理成功");
  };
  submitToOa("TARNOA_POST_SENDWAITDOLISTFORBATCH", fields, judge, "批量处理失败");
}
