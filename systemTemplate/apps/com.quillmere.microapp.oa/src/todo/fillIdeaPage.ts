/*
 * Lets the person write an opinion on a work notice, which the service keeps as a temporary one.
 * Opening the page fetches what was kept under the notice's id and opens the draft with it. Saving
 * posts the text under the same id, then settles the draft and closes the page with the text as
 * its result.
 */
import { readIdea } from "#library/documents/tempIdeas";
import { makeMainButton } from "#library/looks/buttons";
import { diyAlert } from "#library/looks/dialogs";
import { column } from "#library/looks/layout";
import { color, EDGE } from "#library/looks/look";
import { keepDraft, makeTextArea } from "#library/looks/textArea";
import { closeWaitDialog, showWaitDialog } from "#library/looks/waiting";
import { definePage } from "#library/page";
import { closePage } from "#library/pages";
import { hasNoWords, isFailure, submitToOa } from "#library/services/askOa";
import { AjaxUtil } from "#library/services/requests";
import { methodUrl } from "#library/services/servers";

/** What the person thinks of a work notice. The service keeps it until they are done with the notice. */
export default definePage("/todo/fillIdeaPage.html", { title: "填写意见", hasWatermark: true }, (page) => {
  const { input, read } = makeTextArea("请填写意见");
  const opened = { myId: "" };
  const save = () => {
    const idea = read();
    if (!idea) return diyAlert("请填写信息");
    const judge = (answer: unknown) => {
      if (isFailure(answer)) diyAlert("保存临时意见失败");
      else {
        // The draft is settled only once the service has accepted the opinion; after a failure it
        // stays as it was and the page remains open.
        draft.settle();
        closePage<"/todo/fillIdeaPage.html">({ idea, from: "worknoticeIdea" });
      }
    };
    const fields = { myId: opened.myId, idea, saveIdeaFlag: "SP" };
    submitToOa("TARNOA_POST_WORKNOTICE_SAVE_TEMPIDEA", fields, judge, "保存临时意见失败");
  };
  page.add(
    column(
      { isScrolling: true, padding: EDGE, backgroundColor: color.paper },
      input,
      makeMainButton("确定", save, { marginTop: 16 }),
    ),
  );
  // The save function above refers to this constant, which works because it runs only after this
  // line.
  const draft = keepDraft({ input, save });
  return ({ bean }) => {
    opened.myId = bean.worknoticeflowinfoID ?? "";
    // Without an id nothing is fetched and the draft isn't opened.
    if (opened.myId) fetchIdea(opened.myId, (idea) => draft.open(opened.myId, idea));
  };
});

/** Who can't get what they had written before starts afresh. */
function fetchIdea(myId: string, onIdea: (idea: string) => void) {
  const isAwaited = showWaitDialog();
  const settle = (idea: string) => {
    // When the wait is over before the reply comes, the late reply is dropped and can't replace
    // what is in the input by then.
    if (!isAwaited()) return;
    closeWaitDialog();
    onIdea(idea);
  };
  // A reply without words and a failed request both end in an empty opinion, so the draft is
  // opened either way.
  const read = (reply: string) => settle(hasNoWords(reply) ? "" : readIdea(reply));
  const address = methodUrl("TARNOA_POST_WORKNOTICE_TEMPIDEA");
  AjaxUtil.submit(address, { myId }, AjaxUtil.TYPE_POST, read, () => settle(""));
}
