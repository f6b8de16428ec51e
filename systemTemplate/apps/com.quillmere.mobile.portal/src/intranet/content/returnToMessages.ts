import { Orv, util } from "#framework";
import { setTempIds } from "#library/documents/tempIdeas";
import { onLeave } from "#library/looks/titleBar";
import { closePage, leavePage } from "#library/pages";

/**
 * For a page that messages open: who has come from one goes back to the messages, where it now counts as read. Lists
 * that open the same page say with `Orv.NF.clearIds()` that no message has led there.
 */
export function returnToMessages() {
  onLeave(() => {
    if (!Orv.NF.isFromNF()) return leavePage();
    const [messageId] = util.stringToJson(Orv.NF.getIds()) || [];
    if (messageId) setTempIds(messageId);
    Orv.NF.readMsg();
    closePage<"/main/mainPage.html">("NFneedRefresh", Orv.NF.getFromPage());
  });
}
