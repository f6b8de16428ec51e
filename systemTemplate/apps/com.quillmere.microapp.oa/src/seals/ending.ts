import type { DocDetail } from "#library/documents/documents";
import { withTempIdea } from "#library/documents/tempIdeas";
import { ask, diyAlert } from "#library/looks/dialogs";
import { readOaUser } from "#library/people/user";
import { refusalWords, submitToOa } from "#library/services/askOa";
import type { ChangingKey } from "#library/services/endpoints";
import { finishWork } from "../documents/ending.ts";
import { stampOf } from "../documents/record.ts";
import type { Work } from "../documents/work.ts";
import { sealKinds } from "./kinds.ts";

/** Ends a request that is approved, whether or not the system of electronic seals hears of it. */
export const finishRequest =
  (way: "finishAndSend" | "finish") =>
  ({ detail }: Work) => {
    const kind = sealKinds[detail.tempResult]!;
    ask({
      content: way === "finish" ? "确认办结不发送电子印章系统？" : kind.question,
      sure: "办结",
      onSure: () => withTempIdea(detail, (idea) => sendEnd(kind[way], detail, idea)),
    });
  };

function sendEnd(operation: ChangingKey, detail: DocDetail, idea: string) {
  const { flowWriteId, subflag, id, flowType, deptId, orgId } = stampOf(detail)!;
  const user = readOaUser();
  const fields = {
    idea,
    flowWriteId,
    unitDeptId: user?.unitDeptId,
    subflag,
    recordId: id,
    fileTypeId: flowType,
    flowType,
    deptId,
    orgId,
    userId: user?.userID,
  };
  submitToOa(operation, fields, (answer) => {
    if (answer === "ok") finishWork("办结成功", detail.docId);
    else diyAlert("办结失败");
  });
}

const CANCELLED = "取消申请成功！";

/** Withdraws a request. One to use a seal is withdrawn without an opinion, and answered in a record. */
export function cancelRequest({ detail }: Work) {
  const { cancel } = sealKinds[detail.tempResult]!;
  const { id, fileType, subflag, orgId, flowWriteId, flowType: fileTypeId } = stampOf(detail)!;
  const judge = (answer: unknown, success: string) => {
    if (answer === success) finishWork(CANCELLED);
    else diyAlert(refusalWords(answer, "OA系统数据异常"));
  };
  const userId = readOaUser()?.userID;
  const withdraw = () => {
    if (detail.tempResult === "USE")
      return submitToOa(cancel, { id, fileType }, ({ msg }) => judge(msg, CANCELLED));
    withTempIdea(detail, (idea) => {
      const fields = { id, idea, subflag, orgId, flowWriteId, fileTypeId, userId };
      submitToOa(cancel, fields, (answer) => judge(answer, "ok"));
    });
  };
  const answers = { cancel: "返回", sure: "取消申请", isDangerous: true };
  ask({ content: "您确定要取消申请吗？", ...answers, onSure: withdraw });
}
