import { log } from "#framework";
import type { DocDetail } from "#library/documents/documents";
import { readOaUser } from "#library/people/user";
import type { ChangingKey } from "#library/services/endpoints";
import { AjaxUtil } from "#library/services/requests";
import { methodUrl } from "#library/services/servers";

/** Nobody waits for it: the document has moved on already. */
const tell = (operation: ChangingKey, fields: Record<string, unknown>) =>
  AjaxUtil.submit(
    methodUrl(operation),
    fields,
    AjaxUtil.TYPE_POST,
    () => {},
    (code) => log("other company", `${operation} failed: ${code}`),
  );

/** Has the other company's half of a shared document end its step, too. */
export function commitElsewhere({ tbType, state, recordid }: DocDetail) {
  if (tbType !== "D" && tbType !== "B") return;
  const deptId = readOaUser()?.deptId;
  tell("TARNOA_POST_newOaCommit", { sendClass: state, recordId: recordid, deptId, subFlag: "01" });
}

/** Shows the opinions on a shared document at the other company, too. */
export function shareOpinions({ tbType, state, recordid }: DocDetail) {
  if (tbType) tell("TARNOA_POST_SYNCHRONISMIDEASPLIT", { gongwenType: state, gongwenId: recordid });
}
