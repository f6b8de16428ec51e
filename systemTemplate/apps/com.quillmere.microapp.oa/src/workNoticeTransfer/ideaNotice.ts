/*
 * Collects an opinion on a work notice and hands it to the next page as a parameter, without
 * submitting anything itself. The bean arrives when the page opens and is kept in `state`, where
 * the button finds it.
 */
import type { DocBean } from "#library/documents/documents";
import { makeFoot, makeMainButton } from "#library/looks/buttons";
import { diyAlert } from "#library/looks/dialogs";
import { column, fill } from "#library/looks/layout";
import { color, EDGE } from "#library/looks/look";
import { keepDraft, makeTextArea } from "#library/looks/textArea";
import { definePage } from "#library/page";
import { openOaPage } from "#library/pages";

/** What the person thinks of a work notice, before they choose to whom they pass it on. */
export default definePage("/workNoticeTransfer/ideaNotice.html", { title: "转批意见" }, (page) => {
  const state: { bean?: DocBean } = {};
  const { input, read } = makeTextArea("请填写转批意见");
  const goOn = () => {
    // Trimmed before the check, so blanks alone count as nothing written, and " ok " goes on as
    // "ok".
    const idea = read().trim();
    const { beanWriteId: id, beanState: type } = state.bean!;
    if (idea) openOaPage("/workNoticeTransfer/TransferMeth.html", { id, type, from: "todo", idea });
    else diyAlert("请填写转批意见");
  };
  fill(page, [
    column({ isScrolling: true, padding: EDGE, backgroundColor: color.paper }, input),
    makeFoot(makeMainButton("选择转批对象", goOn)),
  ]);
  keepDraft({ input });
  return ({ bean }) => {
    state.bean = bean;
  };
});
