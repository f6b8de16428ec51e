/*
 * Asks for a reason and sends a document back with it. The order arrives only when the page opens,
 * after the form is built, so it is kept in an object that the button reads on each press. An
 * empty reason never reaches the service. Where the order came from decides what is submitted, and
 * only a successful answer finishes the work.
 */
import { makeMainButton } from "#library/looks/buttons";
import { diyAlert } from "#library/looks/dialogs";
import { column, text } from "#library/looks/layout";
import { color, EDGE } from "#library/looks/look";
import { keepDraft, makeTextArea } from "#library/looks/textArea";
import type { OaPages } from "#library/oaPages";
import { definePage } from "#library/page";
import { readOaUser } from "#library/people/user";
import { submitToOa } from "#library/services/askOa";
import { finishWork } from "../documents/ending.ts";

type Order = OaPages["/todo/tuiHuiPage.html"];

/** Sends an incoming document back to where it came from, with the reason. */
export default definePage("/todo/tuiHuiPage.html", { title: "退回原因" }, (page) => {
  const { input, read } = makeTextArea("请填写退回原因");
  const opened: { order?: Order } = {};
  const press = () => {
    if (read()) sendBack(opened.order!, read());
    else diyAlert("请填写退回原因");
  };
  page.add(
    column(
      { isScrolling: true, padding: EDGE, backgroundColor: color.paper },
      text("请填写退回原因：", { color: color.quiet, marginBottom: 8 }),
      input,
      makeMainButton("退回", press, { marginTop: 16 }),
    ),
  );
  keepDraft({ input });
  return (order) => {
    opened.order = order;
  };
});

function sendBack({ bean, fromPage }: Order, sendbackReason: string) {
  const isSignedIn = fromPage === "todo";
  const record = isSignedIn ? { inId: bean.recordid, flowType: bean.filetypeid } : bean;
  const user = readOaUser();
  const fields = {
    userId: user?.userID,
    userDeptId: user?.userDeptID,
    tbType: bean.tbType,
    backType: isSignedIn ? "qsth" : "th",
    jsonString: JSON.stringify({ ...record, sendbackReason }),
  };
  const judge = (answer: any) => {
    // `Number` accepts both 1 and "1" as success.
    if (Number(answer.MsgCode) === 1) finishWork("退回成功", isSignedIn ? bean.docId : undefined);
    else diyAlert("退回失败");
  };
  submitToOa("TARNOA_POST_TUIHUI_METHOD", fields, judge, "退回失败");
}
