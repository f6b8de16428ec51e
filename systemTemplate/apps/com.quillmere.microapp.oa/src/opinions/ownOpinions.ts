import { Orv, toast } from "#framework";
import type { DocDetail } from "#library/documents/documents";
import { getTempIdea } from "#library/documents/tempIdeas";
import { diyAlert } from "#library/looks/dialogs";
import { closeWaitDialog, showWaitDialog } from "#library/looks/waiting";
import { readOaUser } from "#library/people/user";
import { isFailure, submitToOa } from "#library/services/askOa";

/** Fetches what the person has written but not handed in. When that fails, they are told, and it counts as nothing. */
export function fetchDraft(document: DocDetail, onDraft: (draft: string) => void) {
  // Who has only scanned a contract's code has no work item to write about.
  if (!document.docId) return onDraft("");
  const isAwaited = showWaitDialog();
  const goOn = (draft: string) => {
    if (!isAwaited()) return;
    closeWaitDialog();
    onDraft(draft);
  };
  getTempIdea({
    key: document.docId ?? "",
    waitdoTemp: document.tempResult,
    bean: document,
    onIdea: goOn,
    onFailure: () => goOn(""),
  });
}

/** An opinion that was handed in has an id. */
const DRAFT = "1";
const HANDED_IN = "2";

/** Deletes an opinion of the person's own and leaves the page; without an id it's the draft. */
export function deleteOpinion(document: DocDetail, id = "", subject = "") {
  const user = readOaUser();
  const { docId, tempResult, state } = document;
  const fields = {
    workitemid: docId,
    orgId: user?.orgId,
    gongwenType: tempResult ? (id ? "stamp" : tempResult) : state,
    curUserName: user?.userName,
    userId: user?.userID,
    ideaId: id,
    ideaType: id ? HANDED_IN : DRAFT,
    ...(tempResult ? { waitdoTemp: tempResult } : {}),
  };
  submitToOa("TARNOA_POST_DELETEIDEA_METHOD", fields, (answer) => {
    if (!answer || isFailure(answer)) return diyAlert(`${subject}删除失败`);
    toast(`${subject}删除成功`);
    Orv.page.goBack();
  });
}

/** Whether the person looks at what the heads of departments have said, apart from all others. */
export const isLeadersOnly = ({ state }: DocDetail, ideaFlag?: "3") =>
  ideaFlag === "3" && readOaUser()?.notionOrder === "3" && ["SW", "FW", "QB"].includes(state ?? "");
