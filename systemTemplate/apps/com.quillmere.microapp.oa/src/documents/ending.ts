import { log, Orv, toast, util } from "#framework";
import { clearTempIdea, setTempIds } from "#library/documents/tempIdeas";
import { closePage } from "#library/pages";
import { readOaUser, userPreference } from "#library/people/user";
import { PORTAL_APP } from "#library/profile";
import { AjaxUtil } from "#library/services/requests";
import { methodUrl } from "#library/services/servers";

/**
 * The one way out of every piece of work: the person is told, and is back where they came from, which is the to-do
 * list, or the portal's main page when a message had led to the document. That message then counts as handled.
 */
export function finishWork(words: string, workItemId?: string) {
  if (workItemId) clearTempIdea(workItemId);
  toast(words);
  userPreference().put("isNeedRefreshMainPage", true);
  if (!Orv.NF.isFromNF())
    return closePage<"/todo/todoMainPage.html">({ needReload: 1 }, "/todo/todoMainPage.html");
  const [messageId] = util.stringToJson(Orv.NF.getIds()) || [];
  if (messageId) setTempIds(messageId);
  markMessageHandled();
  Orv.setCurrentAppId(PORTAL_APP);
  closePage<"/main/mainPage.html">("NFneedRefresh", Orv.NF.getFromPage());
}

/** Nobody waits for it; when it fails, the message only stays among the others. */
function markMessageHandled() {
  const postData = { id: Orv.NF.getApprovedId(), userId: readOaUser()?.userID };
  const judge = (reply: string) => {
    Orv.NF.clearApprovedId();
    log("message", reply === "true" ? "handled" : `not marked as handled: ${reply}`);
  };
  const fail = (code?: string) => log("message", `not marked as handled: ${code}`);
  AjaxUtil.submit(methodUrl("ON_CLICK_DELETE"), { postData }, AjaxUtil.TYPE_POST, judge, fail);
}
