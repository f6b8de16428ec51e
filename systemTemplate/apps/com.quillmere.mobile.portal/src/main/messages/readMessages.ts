import { Orv, util } from "#framework";
import { AjaxUtil } from "#library/services/requests";
import { methodUrl } from "#library/services/servers";
import { mainShell } from "../mainShell.ts";

/** Sets back the count of new messages, here and at the service; `done` runs only when that worked. */
export function readAllMsg(done: () => void = () => {}) {
  const judge = (reply: string) => {
    if (util.stringToJson(reply) !== true) return;
    util.setBadgeNum(0);
    done();
  };
  AjaxUtil.submit(methodUrl("PUSH_READ_ALL_MSG"), { method: "post" }, AjaxUtil.TYPE_POST, judge);
}

/** Loads the message lists again. No document is open any more that came from a message. */
export function reloadMessages() {
  const shell = mainShell();
  Orv.NF.clearIds();
  Orv.NF.clearApprovedId();
  shell.loadNfData();
  shell.loadMsgList();
  shell.needRefreshList = false;
}

/** For the return to the app. */
export const refreshMessageListFromBack = () => readAllMsg(reloadMessages);
