import { perPage, setTimeout, toast } from "#framework";
import { diyAlert } from "#library/looks/dialogs";
import { readOaUser } from "#library/people/user";
import { hasNoWords } from "#library/services/askOa";
import { AjaxUtil, failureWords } from "#library/services/requests";
import { methodUrl } from "#library/services/servers";

const ALWAYS_THERE = "同意";
const SEPARATOR = "|$|";

/** Longer than that a tap on a button may seem to have done nothing. */
const PATIENCE = 500;

/** `known` are the phrases of which this page has heard. */
const common = perPage(() => ({ isWaiting: false, known: new Set([ALWAYS_THERE]) }));

/**
 * The person's common phrases; the first one everybody has. One can go on typing until they come, and a second tap
 * waits for the same answer.
 */
export function fetchPhrases(onPhrases: (phrases: string[]) => void) {
  const state = common();
  if (state.isWaiting) return;
  state.isWaiting = true;
  setTimeout(PATIENCE, () => state.isWaiting && toast("正在加载常用意见"));
  const read = (reply: string) => {
    if (hasNoWords(reply)) return fail();
    state.isWaiting = false;
    const phrases = [ALWAYS_THERE, ...reply.split(SEPARATOR).filter(Boolean)];
    for (const phrase of phrases) state.known.add(phrase);
    onPhrases(phrases);
  };
  const fail = (code?: string) => {
    state.isWaiting = false;
    diyAlert(failureWords(code, "加载失败"));
  };
  const fields = { userid: readOaUser()?.userID };
  AjaxUtil.submit(methodUrl("TARNOA_POST_GETCOMIDEA"), fields, AjaxUtil.TYPE_POST, read, fail);
}

/** Adds a phrase to them, once: nobody could take the second one away again. */
export function addPhrase(commonIdea: string) {
  const { known } = common();
  if (known.has(commonIdea)) return toast("已在常用意见中");
  known.add(commonIdea);
  const user = readOaUser();
  const fields = { userId: user?.userID, userName: user?.userName, commonIdea, orgId: user?.orgId };
  const judge = (reply: string) => {
    const isSaved = reply === "保存常用批示对象成功";
    if (!isSaved) known.delete(commonIdea);
    toast(isSaved ? "保存成功" : "保存失败");
  };
  const fail = () => {
    known.delete(commonIdea);
    diyAlert("连接OA服务超时");
  };
  const address = methodUrl("TARNOA_POST_ADDOPINION_SAVECOMMONIDEA");
  AjaxUtil.submit(address, fields, AjaxUtil.TYPE_POST, judge, fail);
}
