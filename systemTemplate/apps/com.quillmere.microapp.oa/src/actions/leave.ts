import { toast, util } from "#framework";
import type { DocDetail } from "#library/documents/documents";
import { makeWordButton } from "#library/looks/buttons";
import { ask, diyAlert } from "#library/looks/dialogs";
import type { Part } from "#library/looks/layout";
import { readOaUser } from "#library/people/user";
import { isFailure, submitToOa } from "#library/services/askOa";
import { finishWork } from "../documents/ending.ts";
import type { TodoWork } from "../todo/todoWork.ts";

/** The day on which a leave ended, for those who write it down. */
export const makeEndOfLeave = (work: TodoWork): Part =>
  makeWordButton(
    String(work.detail.CANCEL_TIME || "点击输入时间"),
    () => util.dateDialog.show({ dateMode: "date" }, (day: string) => work.change({ CANCEL_TIME: day })),
    { width: "100%", hAlign: "left", marginTop: -12, marginBottom: -12 },
  );

/** A day as a number that grows with time; nothing for a text that names none. */
function readDay(date: unknown): number | undefined {
  const [, year, month, day] = /(\d{4})\D(\d{1,2})\D(\d{1,2})/.exec(String(date)) ?? [];
  return year ? Number(year) * 10_000 + Number(month) * 100 + Number(day) : undefined;
}

/** What is still wrong with the day on which a leave is to end. */
function objectionTo({ CANCEL_TIME, START_DATE }: DocDetail): string | undefined {
  if (!CANCEL_TIME) return "请填写销假时间！";
  const [start, end] = [readDay(START_DATE), readDay(CANCEL_TIME)];
  return start && end && end < start ? "销假时间必须大于请假时间！" : undefined;
}

function fieldsOf({ recordid, filetypeid, CANCEL_TIME }: DocDetail) {
  const user = readOaUser();
  return {
    deptId: user?.userDeptID,
    orgId: user?.orgId,
    userId: user?.userID,
    temp: "kaoqinLeave",
    id: recordid,
    writeId: filetypeid,
    cancelTime: CANCEL_TIME,
  };
}

/** Ends a leave; its document stays with the person. */
export function endLeave({ detail, change }: TodoWork) {
  const objection = objectionTo(detail);
  if (objection) return diyAlert(objection);
  const judge = ({ flag, trueDays }: any) => {
    if (!flag || String(flag) === "false") return toast("销假失败");
    toast("销假成功");
    change({ TRUE_DAYS: trueDays });
  };
  const onSure = () => submitToOa("TARNOA_POST_XIAOJIA", fieldsOf(detail), judge, "提交失败");
  ask({ content: "您确定要销假吗？", sure: "销假", onSure });
}

/** Ends a leave and the work on its document. */
export function endLeaveAndFinish({ detail }: TodoWork) {
  const objection = objectionTo(detail);
  if (objection) return diyAlert(objection);
  const judge = (answer: unknown) => {
    if (!answer || isFailure(answer)) diyAlert("销假并办结失败");
    else finishWork("销假并办结成功", detail.docId);
  };
  const onSure = () => submitToOa("TARNOA_POST_XIAOJIAANDKILL", fieldsOf(detail), judge, "提交失败");
  ask({ content: "您确定要销假并办结吗？", sure: "销假并办结", onSure });
}
