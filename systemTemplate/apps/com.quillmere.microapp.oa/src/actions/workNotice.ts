/*
 * Offers and carries out what a person can do with a work notice, according to its stage. The
 * stage is worked out from the document's detail whenever it is needed, and decides both the
 * commands of the bar and the single one for the title bar. Approving, sending back and finishing
 * each ask for confirmation and then go through end, which sends the request and finishes the work
 * if the service agrees.
 */
import type { Command } from "#library/looks/actionBar";
import { ask, diyAlert } from "#library/looks/dialogs";
import { openOaPage } from "#library/pages";
import { readOaUser } from "#library/people/user";
import { submitToOa } from "#library/services/askOa";
import type { ChangingKey } from "#library/services/endpoints";
import { isKind } from "../documents/commands.ts";
import { finishWork } from "../documents/ending.ts";
import { wantsFeedback } from "../documents/kinds/workNotice.ts";
import type { TodoWork } from "../todo/todoWork.ts";

/** A notice waits to be approved, or is back from there, or has come to those who are to read it and pass it on. */
type Stage = "approval" | "returned" | "transfer";

const stageOf = ({ detail }: TodoWork): Stage => {
  // The button flag is looked at first, so a notice to be passed on is in "transfer" even if its
  // flag is 4.
  if (detail.button?.tjpzButtonFlag) return "transfer";
  return String(detail.flag) === "4" ? "returned" : "approval";
};

/**
 * The kind has to be checked as well, because stageOf answers "approval" for whatever fits neither
 * other stage, documents of other kinds included.
 */
const isIn = (stage: Stage) => (work: TodoWork) => isKind("worknotice")(work) && stageOf(work) === stage;

const write = ({ detail }: TodoWork) => openOaPage("/todo/fillIdeaPage.html", { bean: detail });

export const noticeCommands: Command<TodoWork>[] = [
  { label: "审批通过", isOffered: isIn("approval"), run: approve },
  { label: "填写意见", isOffered: isIn("approval"), run: write },
  {
    label: "反馈信息",
    // finish refuses to go on without an opinion under the same condition, so the command for
    // writing one must be offered whenever wantsFeedback holds in this stage.
    isOffered: (work) => isIn("transfer")(work) && wantsFeedback(work.detail),
    run: write,
  },
  {
    label: "提交转批",
    isOffered: isIn("transfer"),
    run: ({ bean }) =>
      openOaPage("/workNoticeTransfer/ideaNotice.html", {
        id: bean.beanWriteId,
        type: bean.beanState,
        from: "todo",
        bean,
      }),
  },
];

/** Notices don't follow a flow: in place of handing them on, the title bar offers what ends them for the person. */
export function noticeTitleCommand(work: TodoWork): Pick<Command<TodoWork>, "label" | "run"> | undefined {
  if (!isKind("worknotice")(work)) return undefined;
  const stage = stageOf(work);
  if (stage === "approval") return { label: "退回", run: sendBack };
  if (stage === "transfer") return { label: "办结", run: finish };
  // Only a returned notice gets this far. Its userid is what approve sends as the creator's id, so
  // nobody but the creator is offered to submit it again.
  if (work.detail.userid !== readOaUser()?.userID) return undefined;
  return { label: "重新提交", run: () => diyAlert("重新提交审批功能请在PC端操作！") };
}

/**
 * Success is the exact text "001"; a plain 1 would count as a failure. With the deed "退回" the
 * messages are "退回成功" and "退回失败", and words replaces only the first of them.
 */
function end(operation: ChangingKey, fields: Record<string, unknown>, deed: string, words = `${deed}成功`) {
  const judge = ({ msgCode }: any) =>
    String(msgCode) === "001" ? finishWork(words) : diyAlert(`${deed}失败`);
  submitToOa(operation, fields, judge, "提交失败");
}

function approve({ detail, noticeOpinion }: TodoWork) {
  const user = readOaUser();
  const send = () => {
    if (!noticeOpinion) return diyAlert("请填写意见！");
    const fields = {
      creUserId: detail.userid,
      recordid: detail.recordid,
      loginorgID: user?.orgId,
      loginUserId: user?.userID,
      idea: noticeOpinion,
      approveUserID: detail.approveUserId,
    };
    end("TARNOA_POST_WORKNOTICE_APPROVE", fields, "通过", "审批已通过");
  };
  ask({ content: "是否确认通过？", sure: "通过", onSure: send });
}

function sendBack({ detail, noticeOpinion }: TodoWork) {
  if (!noticeOpinion) return diyAlert("请填写意见！");
  const user = readOaUser();
  const fields = {
    recordid: detail.recordid,
    loginUserID: user?.userID,
    orgID: user?.orgId,
    idea: noticeOpinion,
    recUserID: detail.userid,
    title: detail.title,
    creUserID: detail.userid,
    approveUserID: detail.approveUserId,
  };
  const onSure = () => end("TARNOA_POST_WORKNOTICE_SENDBACK", fields, "退回");
  ask({ content: "是否确认退回？", sure: "退回", onSure });
}

function finish({ detail, noticeOpinion }: TodoWork) {
  const user = readOaUser();
  const send = () => {
    // An opinion is required only where the notice wants feedback; otherwise the idea may go out
    // empty.
    if (wantsFeedback(detail) && !noticeOpinion) return diyAlert("请填写反馈意见！");
    const fields = {
      userid: user?.userID,
      orgId: user?.orgId,
      recordid: detail.recordid,
      idea: noticeOpinion,
      worknoticeflowinfoID: detail.worknoticeflowinfoID,
    };
    end("TARNOA_POST_WORKNOTICE_CLEANUP", fields, "办结");
  };
  ask({ content: "是否确认办结？", sure: "办结", onSure: send });
}
