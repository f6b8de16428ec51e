/*
 * Sends a document back in two dependent requests. After the person confirms, the opinion is saved
 * first, and only a reply of "1" to that lets the return itself go out; a second "1" finishes the
 * work on the document. A different reply at either step ends the chain with an alert.
 */
import type { DocDetail } from "#library/documents/documents";
import { withTempIdea } from "#library/documents/tempIdeas";
import { ask, diyAlert } from "#library/looks/dialogs";
import { readOaUser } from "#library/people/user";
import { submitToOa } from "#library/services/askOa";
import { finishWork } from "../documents/ending.ts";
import type { Work } from "../documents/work.ts";

/** Gives a document back to the company from which it came, together with the person's opinion. */
export const giveBackTo =
  (company: "集团" | "银行") =>
  ({ detail }: Work) =>
    ask({
      content: `您确定要返回${company}吗？`,
      sure: `返回${company}`,
      onSure: () => withTempIdea(detail, (idea) => saveOpinion(detail, idea, () => send(detail, company))),
    });

function saveOpinion({ state, recordid, filetypeid, docId }: DocDetail, idea: string, goOn: () => void) {
  const user = readOaUser();
  const fields = {
    gongwenType: state,
    gongwenId: recordid,
    flowTypeId: filetypeid,
    idea,
    orgId: user?.orgId,
    userId: user?.userID,
    deptId: user?.deptId,
    deptName: user?.deptName,
    userName: user?.userName,
    flowWriteId: docId,
  };
  // The reply is compared as text, so the number 1 and the string "1" both count. With anything
  // else goOn isn't called, and the document stays where it is with its return unsent.
  const judge = (answer: unknown) => (String(answer) === "1" ? goOn() : diyAlert("意见保存失败"));
  submitToOa("TARNOA_POST_SAVEIDEASPLIT", fields, judge);
}

function send({ state, recordid, docId }: DocDetail, company: string) {
  const user = readOaUser();
  const fields = {
    sendClass: state,
    recordid,
    flowWriteId: docId,
    orgId: user?.orgId,
    userId: user?.userID,
    userDeptId: user?.userDeptID,
  };
  const judge = (answer: unknown) => {
    if (String(answer) === "1") finishWork(`返回${company}成功`, docId);
    else diyAlert(`返回${company}失败`);
  };
  submitToOa("TARNOA_POST_UNIONKILLFLOWREVERT", fields, judge);
}
