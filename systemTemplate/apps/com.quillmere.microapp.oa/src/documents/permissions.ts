import { util } from "#framework";
import type { DocDetail } from "#library/documents/documents";
import { diyAlert } from "#library/looks/dialogs";
import { readOaUser } from "#library/people/user";
import { askOa, recordsOf } from "#library/services/askOa";
import { AjaxUtil, isEmptyObject } from "#library/services/requests";
import { methodUrl } from "#library/services/servers";

/** What the flow lets the person do with a document, as the codes that the service knows. */
export type Permissions = ReadonlySet<string>;

export const readPermissions = ({ jsonbutton }: Record<string, unknown>) =>
  new Set<string>(String(jsonbutton ?? "").match(/\w+/g));

const FAILED = "加载失败";

export function fetchPermissions(
  kind: string,
  { recordid, filetypeid, subflag, tbType }: DocDetail,
  onPermissions: (permissions: Permissions) => void,
) {
  const user = readOaUser();
  const fields = {
    writeId: recordid,
    userId: user?.userID,
    userDeptId: user?.userDeptID,
    filetypeid,
    subflag,
    ...(kind === "fw" ? { tbType: tbType ?? "" } : {}),
  };
  const read = (answer: unknown) => {
    if (!util.isJson(answer)) return diyAlert(FAILED);
    const granted = readPermissions(answer);
    // The other company gives this document its number.
    if (kind === "fw" && tbType && String(answer.spiltButtonAuthority) === "1") granted.delete("43");
    onPermissions(granted);
  };
  askOa("TARNOA_POST_GETFLOWBTN", fields, read, FAILED);
}

/** Who is handling a document and how far they are. Nobody waits for it: a failure counts as none. */
export function fetchHandling({ recordid }: DocDetail, onRecords: (records: object[]) => void) {
  const read = (reply: string) => {
    const answer = util.stringToJson(reply);
    const records = recordsOf(util.isJson(answer) ? [answer] : answer);
    onRecords(records.filter((record) => !isEmptyObject(record)));
  };
  AjaxUtil.submit(
    methodUrl("TARNOA_POST_GETDEALHANDLELIST"),
    { recordId: recordid },
    AjaxUtil.TYPE_POST,
    read,
    () => onRecords([]),
  );
}
