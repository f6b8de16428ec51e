import { toast, util } from "#framework";
import { tellPages } from "#library/pages";
import { hasUnifiedLogin, readLoginFields, readOaUser } from "#library/people/user";
import { recordsOf } from "#library/services/askOa";
import { AjaxUtil } from "#library/services/requests";
import { methodUrl } from "#library/services/servers";
import { returnToSignIn } from "../account/signOut.ts";
import { mainShell } from "../mainShell.ts";
import { judgeTime } from "../messages/messageTexts.ts";

interface WorkRow {
  preTime?: unknown;
}

const isFromToday = ({ preTime }: WorkRow) =>
  Boolean(preTime) && judgeTime(String(preTime).replace(/[-T:]/g, "")) === 0;

/**
 * Finds out whether documents to handle have come in today, and tells the workbench. `done` runs whatever comes
 * of it, except when an OA user has no login token: then they are sent to sign in.
 */
export function genTodoNew(done: () => void) {
  const loginFields = readLoginFields();
  const tell = (flag: boolean) => {
    mainShell().hasNewWork = flag;
    tellPages("updateTodoIcon", { flag });
    done();
  };
  if (!loginFields.token) {
    if (hasUnifiedLogin()) return done();
    toast("因您的本地环境发生变化，请使用用户名密码重新登录");
    return returnToSignIn();
  }
  const judge = (text: string) => {
    const rows: WorkRow[] = recordsOf(util.stringToJson(util.stringToJson(text)?.result?.content));
    tell(rows.some(isFromToday));
  };
  const sysType = readOaUser()?.isSM === true ? "SM" : undefined;
  const request = { pageNo: 1, searchvalue: "", ...loginFields, sysType };
  const url = methodUrl("TARNOA_POST_GETWAITDOLIST");
  AjaxUtil.submit(url, request, AjaxUtil.TYPE_POST, judge, () => tell(false));
}
