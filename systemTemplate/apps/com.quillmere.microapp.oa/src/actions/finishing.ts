import type { DocDetail } from "#library/documents/documents";
import { withTempIdea } from "#library/documents/tempIdeas";
import { ask, diyAlert } from "#library/looks/dialogs";
import { openOaPage } from "#library/pages";
import { readOaUser } from "#library/people/user";
import { refusalWords, submitToOa } from "#library/services/askOa";
import type { RequestData } from "#library/services/requests";
import { finishWork } from "../documents/ending.ts";
import { commitElsewhere } from "../documents/otherCompany.ts";
import { remindOfText } from "../documents/unsentText.ts";
import type { Work } from "../documents/work.ts";

/** Ends a document's road. The office that has handled an incoming one says first how. */
export const finishDocument = (work: Work) =>
  remindOfText(work.detail, { deed: "办结", onSure: () => askForEnd(work) });

function askForEnd({ detail, permissions }: Work) {
  const office = officeOf(detail);
  if (office === "own") {
    const { deptId: primaryDeptId, isDeal, hostOfficeId, hostOfficeName } = detail;
    return withTempIdea(detail, (idea) =>
      openOaPage("/todo/CleanUp.html", {
        ...cleanUpFields(detail, idea),
        primaryDeptId,
        isDeal,
        hostOfficeId,
        hostOfficeName,
      }),
    );
  }
  if (office === "none" && permissions.has("183"))
    return diyAlert("此文件为办件，请选择主办处室，再进行办结操作");
  ask({
    content: "您确定要办结吗？",
    sure: "办结",
    onSure: () => withTempIdea(detail, (idea) => sendEnd(detail, cleanUpFields(detail, idea))),
  });
}

/** Which office handles the document within the person's own unit, if it's theirs to handle. */
function officeOf({ deptId, isDeal, hostOfficeId }: DocDetail) {
  const own = readOaUser()?.userDeptID ?? "";
  // The service's ids of offices contain those of their units.
  if (!deptId || !own.includes(deptId) || String(isDeal) !== "1") return "other";
  if (!hostOfficeId) return "none";
  return hostOfficeId === own ? "own" : "other";
}

function cleanUpFields(detail: DocDetail, idea: string) {
  const user = readOaUser();
  return {
    workitemid: detail.docId,
    idea,
    subflag: detail.subflag,
    state: detail.state?.toLowerCase(),
    recordId: detail.recordid,
    fileTypeId: detail.filetypeid,
    userId: user?.userID,
    deptId: user?.deptId,
    tableName: detail.kaoheTable,
  };
}

/** Tells the service that the document's road has ended, and leaves it. */
export function sendEnd(detail: DocDetail, fields: RequestData) {
  const judge = (answer: unknown) => {
    if (answer !== "ok") return diyAlert(refusalWords(answer, "办结失败"));
    commitElsewhere(detail);
    finishWork("办结成功", detail.docId);
  };
  submitToOa("TARNOA_POST_CLEANUP", fields, judge, "提交失败");
}
