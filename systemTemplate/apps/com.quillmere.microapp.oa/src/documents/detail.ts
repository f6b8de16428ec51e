import { util } from "#framework";
import type { DocBean, DocDetail } from "#library/documents/documents";
import { readOaUser } from "#library/people/user";
import { askOa } from "#library/services/askOa";
import type { ReadingKey } from "#library/services/endpoints";
import type { OnFailure } from "#library/services/requests";

/** The code of a failure: the service has answered, but with nothing that is a document. */
export const NO_DOCUMENT = "no document";
/** The same for an answer without a word: the sender has taken the document back. */
export const TAKEN_BACK = "taken back";

interface Source {
  operation: ReadingKey;
  /** The operation also asks for the department in which the person takes part. */
  hasDepartment?: boolean;
}

const sources: Record<string, Source> = {
  worknotice: { operation: "TARNOA_POST_GETWNDETAIL" },
  travel: { operation: "TARNOA_POST_GETRAVELDETAIL" },
  kaoqinLeave: { operation: "TARNOA_POST_GETRAVELDLEVELETAIL", hasDepartment: true },
  leader_leave: { operation: "TARNOA_POST_BANKLEADERLEAVE", hasDepartment: true },
  leader_travel: { operation: "TARNOA_POST_BANKLEADERTRAVEL", hasDepartment: true },
};

/**
 * Asks for a document that is or was in the person's hands. A reply without any fields is a failure, not an empty
 * document.
 */
export function fetchDetail(
  bean: DocBean,
  onDetail: (detail: DocDetail) => void,
  onFailure: OnFailure,
  usualOperation: ReadingKey = "TARNOA_POST_GETWAITDODETAIL",
) {
  const { beanId, beanWriteId, beanState } = bean;
  const user = readOaUser();
  const usual: Source = { operation: usualOperation };
  const { operation, hasDepartment } = Object.hasOwn(sources, beanState) ? sources[beanState]! : usual;
  const fields = {
    id: beanId,
    temp: beanState,
    writeId: beanWriteId,
    userId: user?.userID,
    orgId: user?.orgId,
    ...(hasDepartment ? { deptId: user?.userDeptID } : {}),
  };
  const read = (answer: unknown) => {
    if (answer === "") return onFailure(TAKEN_BACK);
    if (!util.isJson(answer) || Object.keys(answer).length === 0) return onFailure(NO_DOCUMENT);
    const detail = answer as DocDetail;
    onDetail(beanState === "worknotice" ? { ...detail, worknoticeflowinfoID: beanWriteId } : detail);
  };
  askOa(operation, fields, read, onFailure);
}
