import { util } from "#framework";
import { askOa } from "#library/askOa";
import type { DocBean, DocDetail } from "#library/documents";
import type { ReadingKey } from "#library/endpoints";
import type { OnFailure } from "#library/requests";
import { readOaUser } from "#library/user";

interface Source {
  operation: ReadingKey;
  /** The operation also asks for the department in which the person takes part. */
  hasDepartment?: boolean;
}

const usual: Source = { operation: "TARNOA_POST_GETWAITDODETAIL" };
const sources: Record<string, Source> = {
  worknotice: { operation: "TARNOA_POST_GETWNDETAIL" },
  travel: { operation: "TARNOA_POST_GETRAVELDETAIL" },
  kaoqinLeave: { operation: "TARNOA_POST_GETRAVELDLEVELETAIL", hasDepartment: true },
  leader_leave: { operation: "TARNOA_POST_BANKLEADERLEAVE", hasDepartment: true },
  leader_travel: { operation: "TARNOA_POST_BANKLEADERTRAVEL", hasDepartment: true },
};

/** Asks for a document that waits for the person. A reply without any fields is a failure, not an empty document. */
export function fetchDetail(bean: DocBean, onDetail: (detail: DocDetail) => void, onFailure: OnFailure) {
  const { beanId, beanWriteId, beanState } = bean;
  const user = readOaUser();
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
    if (!util.isJson(answer) || Object.keys(answer).length === 0) return onFailure("-1", "no document");
    const detail = answer as DocDetail;
    onDetail(beanState === "worknotice" ? { ...detail, worknoticeflowinfoID: beanWriteId } : detail);
  };
  askOa(operation, fields, read, onFailure);
}
