/*
 * Shows one document to be read, with its commands, and lets the person mark it as read. The flow
 * is asked about the document before the button 阅毕 and the commands are offered. Marking sends one
 * of two requests, depending on beanState, and success closes the page with "ok".
 */
import { toast } from "#framework";
import { ask, diyAlert } from "#library/looks/dialogs";
import { setRightNavButton } from "#library/looks/titleBar";
import { definePage } from "#library/page";
import { closePage } from "#library/pages";
import { readOaUser } from "#library/people/user";
import { askOa, submitToOa } from "#library/services/askOa";
import { circulate, isKind, showBody, showFlow, showHandling, showOpinions } from "../documents/commands.ts";
import { viewPage } from "../documents/viewPage.ts";
import type { Work } from "../documents/work.ts";

const leave = () => closePage<"/read/readPage.html">("ok");

/** A document that was sent to the person for reading. */
export default definePage(
  "/read/readPage.html",
  { title: "", hasWatermark: true },
  viewPage({
    view: "read",
    operation: "TARNOA_POST_GETWAITREADDETAIL",
    commands: [
      showBody("read"),
      circulate("read", isKind("sw", "fw", "qb", "cz", "dy")),
      showOpinions(),
      showFlow,
      showHandling,
    ],
    closesCommands: true,
    prepare: askFlow,
    // Leaving from here gives "ok" as well, so the list loads again although nothing was marked.
    onNoDocument: () => ask({ content: "OA系统数据加载异常", sure: "确定", onSure: leave }),
  }),
);

/** Whatever the flow answers, it knows the document, which can then be marked as read. */
function askFlow(work: Work, offerCommands: () => void) {
  const { recordid, filetypeid } = work.detail;
  const fields = { writeId: recordid, userId: readOaUser()?.userID, filetypeid };
  // The answer itself isn't used: go takes no arguments and works with the document it already
  // has.
  const go = () => {
    setRightNavButton("阅毕", () => markAsRead(work));
    offerCommands();
  };
  askOa("TARNOA_POST_GETFLOWBTN", fields, go, "加载失败");
}

function markAsRead({ bean: { beanState }, detail: { recordid, docId } }: Work) {
  // Both requests end here. A failure only shows a note and keeps the page open.
  const judge = (isRead: boolean) => {
    if (!isRead) return diyAlert("提交失败");
    toast("提交成功");
    leave();
  };
  if (beanState === "worknotice") {
    const fields = { userid: readOaUser()?.userID, recordid };
    submitToOa("TARNOA_POST_WORKNOTICE_YUEBI", fields, ({ msgCode }) => judge(msgCode === "001"), "提交失败");
  } else {
    const fields = { temp: beanState, recordId: recordid, docId };
    // The answer is turned into text first, so true and "true" both count as done.
    submitToOa("TARNOA_POST_UPDATEYB", fields, (answer) => judge(String(answer) === "true"), "提交失败");
  }
}
