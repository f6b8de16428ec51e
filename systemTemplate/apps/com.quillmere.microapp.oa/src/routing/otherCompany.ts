import type { DocDetail } from "#library/documents/documents";
import { withTempIdea } from "#library/documents/tempIdeas";
import { diyAlert } from "#library/looks/dialogs";
import { readOaUser } from "#library/people/user";
import { OA_SILENT, submitToOa } from "#library/services/askOa";
import type { Choice } from "./choices.ts";

interface Sending {
  detail: DocDetail;
  /** The flow that it gets at the other company. */
  flow: Choice;
  /** The document also goes on within the own company, by a request of its own. */
  isBesides: boolean;
  onSent: () => void;
  onFailure?: (words: string) => void;
}

/** Sends a document to the other company's OA. */
export function sendElsewhere({ detail, flow, isBesides, onSent, onFailure = diyAlert }: Sending) {
  const { recordid, state, docId, userid } = detail;
  const judge = (answer: unknown) => (String(answer) === "1" ? onSent() : onFailure("发送失败"));
  withTempIdea(detail, (idea) => {
    const fields = {
      recordId: recordid,
      sendClass: state === "QB" ? "SIGN" : state,
      morePerson: isBesides ? "more" : "one",
      subfiletype: flow.value,
      flowWriteId: docId,
      idea,
      userId: userid,
      deptId: readOaUser()?.deptId,
    };
    submitToOa("TARNOA_POST_SPLITSUBMITWORKFLOW", fields, judge, () => onFailure(OA_SILENT));
  });
}
