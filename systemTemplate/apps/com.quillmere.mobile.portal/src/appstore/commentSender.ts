import type { AppInfo } from "#library/appstore/appInfo";
import { AppManager } from "#library/appstore/manager";
import { type NewComment, REFUSED, type StoreComment } from "#library/appstore/storeService";
import { closeWaitDialog, showWaitDialog } from "#library/looks/waiting";
import { recordsOf } from "#library/services/askOa";
import { endSubmission, underWay } from "#library/services/submissions";

type WrittenComment = Pick<NewComment, "score" | "discussUser" | "title" | "content">;

/** The phone's clock and the store's may differ by so many milliseconds. */
const CLOCKS_DIFFER = 5 * 60_000;

/**
 * Sends a comment once: when the store hasn't said what became of an earlier try, its list of comments tells whether
 * that has arrived after all.
 */
export function makeCommentSender(app: AppInfo, onEnd: (isSent: boolean) => void) {
  const state = { doubtfulSince: 0 };
  return (written: WrittenComment) => {
    const comment: NewComment = { ...written, appId: app.id, appVersion: app.ver, appComment: "" };
    showWaitDialog();
    underWay().add(app.id);
    const finish = (isSent: boolean) => {
      endSubmission(app.id, true);
      closeWaitDialog();
      onEnd(isSent);
    };
    const save = () => {
      const startedAt = Date.now();
      const fail = (code?: string) => {
        const isDoubtful = code !== undefined && code !== REFUSED;
        if (isDoubtful) state.doubtfulSince ||= startedAt;
        finish(false);
      };
      AppManager.saveAppComment(comment, () => finish(true), fail);
    };
    if (!state.doubtfulSince) return save();
    const isThere = (found: Partial<StoreComment>) =>
      Date.parse(String(found.createdTime).replace(" ", "T")) > state.doubtfulSince - CLOCKS_DIFFER &&
      String(found.score) === comment.score &&
      found.title === comment.title &&
      found.discussUser === comment.discussUser;
    const look = (comments: StoreComment[]) => (recordsOf(comments).some(isThere) ? finish(true) : save());
    AppManager.getAppComments(app, 0, 10, look, () => finish(false));
  };
}
