import { perPage, setTimeout, toast } from "#framework";
import { diyAlert } from "#library/dialogs";
import { AjaxUtil, failureWords } from "#library/requests";
import { methodUrl } from "#library/servers";
import { readOaUser } from "#library/user";

const ALWAYS_THERE = "同意";
const SEPARATOR = "|$|";

/** Longer than that a tap on a button may seem to have done nothing. */
const PATIENCE = 500;

const asked = perPage(() => ({ isWaiting: false }));

/**
 * The person's common phrases; the first one everybody has. One can go on typing until they come, and a second tap
 * waits for the same answer.
 */
export function fetchPhrases(onPhrases: (phrases: string[]) => void) {
  const state = asked();
  if (state.isWaiting) return;
  state.isWaiting = true;
  setTimeout(PATIENCE, () => state.isWaiting && toast("正在加载常用意见"));
  const read = (reply: string) => {
    state.isWaiting = false;
    onPhrases([ALWAYS_THERE, ...reply.split(SEPARATOR).filter(Boolean)]);
  };
  const fail = (code?: string) => {
    state.isWaiting = false;
    diyAlert(failureWords(code, "加载失败"));
  };
  const fields = { userid: readOaUser()?.userID };
  AjaxUtil.submit(methodUrl("TARNOA_POST_GETCOMIDEA"), fields, AjaxUtil.TYPE_POST, read, fail);
}

/** Adds a phrase to them. */
export function addPhrase(commonIdea: string) {
  const user = readOaUser();
  const fields = { userId: user?.userID, userName: user?.userName, commonIdea, orgId: user?.orgId };
  const judge = (reply: string) => toast(reply === "保存常用批示对象成功" ? "保存成功" : "保存失败");
  const address = methodUrl("TARNOA_POST_ADDOPINION_SAVECOMMONIDEA");
  AjaxUtil.submit(address, fields, AjaxUtil.TYPE_POST, judge, () => diyAlert("连接OA服务超时"));
}
