import { Orv } from "#framework";
import type { AppInfo } from "#library/appstore/appInfo";
import { AppManager } from "#library/appstore/manager";
import { jumpOAFn } from "#library/documents/messageJump";
import { ask, closeNoticeWithTitle, diyAlert, noticeAlertWithTitle } from "#library/looks/dialogs";
import { openPortalPage, tellPages } from "#library/pages";
import { LOGINTYPE_OA, readLoginType, readOaUser, readUamUser } from "#library/people/user";
import { AjaxUtil, NO_REPLY } from "#library/services/requests";
import { methodUrl } from "#library/services/servers";
import { installWithProgress } from "../../appstore/appInstall.ts";
import { DiyManager, HOME } from "../../appstore/diyMgr.ts";
import {
  isUnread,
  type MessageRow,
  NOTICE,
  OPERATIONS_APP,
  type RowContent,
  readMsgCount,
} from "./messageRows.ts";

/** What a list of messages does when one of them has been read. */
interface MessageList {
  /** The message opened nothing: the list is loaded again at once. */
  reload(): void;
  /** A page or an app lies above the list: it's loaded again on return. */
  refreshLater(row: MessageRow): void;
  /** For lists that show the number of new messages. */
  showCount?(count: number): void;
}

const intranetPages = {
  tarnalStage: "/intranet/contentDetailPage.html",
  staffThinking: "/intranet/leaveMessageDetailPage.html",
} as const;

/** What taps and long presses on messages do; all lists share these rules, and each is told for itself. */
export function makeMessageActions(list: MessageList) {
  const markRead = (row: MessageRow, onRead: (row: MessageRow) => void) => {
    if (!isUnread(row)) return;
    Orv.NF.setIds(JSON.stringify([row.r_id]));
    const succeed = () => {
      readMsgCount(list.showCount);
      onRead(row);
    };
    // Without an answer it may be read all the same; the list tells when it's loaded again.
    const fail = (reason?: string) =>
      reason === NO_REPLY ? onRead(row) : diyAlert("消息置为已读失败，请稍后再试！");
    Orv.NF.readMsg(succeed, fail);
  };
  /** Nothing follows that could take the next document for one that came from this message. */
  const markReadAlone = (row: MessageRow, onRead: (row: MessageRow) => void) => {
    markRead(row, onRead);
    Orv.NF.clearIds();
  };

  const openDocument = (row: MessageRow, open: () => void) => {
    handOver(row);
    markRead(row, list.refreshLater);
    open();
  };

  const openApp = (row: MessageRow, app: AppInfo) => {
    const succeed = () => markReadAlone(row, list.refreshLater);
    AppManager.openApp(app, succeed, () => diyAlert("打开应用失败"));
  };

  const installOperationsApp = (row: MessageRow, openParams: string) => {
    const install = (apps: AppInfo[]) => {
      const offered = apps.find(({ appId }) => appId === OPERATIONS_APP);
      if (!offered) return;
      const app = { ...offered, openParams };
      installWithProgress(app, (isWatched) => {
        DiyManager.insertTable(app.appId);
        if (DiyManager.searchTableClassify(app.appId) === HOME) tellPages("updateWorkBench", null);
        const opensHere = app.type === AppManager.TYPE_MICRO || app.type === AppManager.TYPE_HTML5;
        if (isWatched && opensHere) openApp(row, app);
      });
    };
    AppManager.getAppList(install, () => diyAlert("获取应用信息失败"));
  };

  const openSender = (row: MessageRow, { from, type, data }: RowContent) => {
    const openParams = (data ?? "") as string;
    const isOperationsApp = from === OPERATIONS_APP;
    if (isOperationsApp && type !== undefined && type !== null) return markReadAlone(row, list.reload);
    const app = AppManager.getInstalledAppDetails(from!);
    if (app) openApp(row, { ...app, openParams });
    else if (isOperationsApp) installOperationsApp(row, openParams);
    else diyAlert("请去应用商店安装对应的应用");
  };

  return {
    /** Opens what a message is about. */
    dealMsg(row: MessageRow) {
      const content = row.m_content || {};
      const { temp = "", from, data = {} } = content;
      if (temp === "waitdo" || temp === "read") return openDocument(row, () => jumpOAFn(content));
      if (from === "Intranet") {
        if (temp !== "tarnalStage" && temp !== "staffThinking") return markReadAlone(row, list.reload);
        return openDocument(row, () => openPortalPage(intranetPages[temp], data ?? {}));
      }
      if (from === NOTICE) return showNotice(row, content);
      if (from) openSender(row, content);
      else markReadAlone(row, list.reload);
    },

    /** Asks whether to delete a message, and does it. */
    askToDelete(row: MessageRow, onDeleted: () => void) {
      if (!row.r_id || (row.m_content && row.m_content.from === NOTICE)) return;
      const succeed = () => {
        readMsgCount(list.showCount);
        onDeleted();
      };
      ask({
        content: "确认要删除该条消息吗",
        isDangerous: true,
        onSure: () => deleteMessage(row, succeed, list.reload),
      });
    },
  };
}

/** Tells the page that opens which message it came from and where it returns to. */
function handOver({ r_id, approvedId = "" }: MessageRow) {
  Orv.NF.setIds(JSON.stringify([r_id]));
  Orv.NF.setApprovedId(approvedId);
  Orv.NF.setFromPage("/main/mainPage.html");
}

function showNotice({ m_title, m_list }: MessageRow, { imageUrl }: RowContent) {
  const title = m_title.slice(1, -1) || "通知公告";
  noticeAlertWithTitle(title, m_list, imageUrl, closeNoticeWithTitle);
}

/** Without an answer nobody knows whether messages were deleted, until the list has been loaded again. */
export const explainDeletion = (words: string, reload: () => void) => (code?: string) => {
  if (code !== NO_REPLY) return diyAlert(words);
  diyAlert("服务器没有回应，请查看消息是否已删除");
  reload();
};

function deleteMessage({ approvedId }: MessageRow, onDeleted: () => void, reload: () => void) {
  const owner =
    readLoginType() === LOGINTYPE_OA ? { userId: readOaUser()?.userID } : { empcode: readUamUser()?.empcode };
  const fail = explainDeletion("删除消息失败，请稍后再试！", reload);
  const judge = (reply: string) => (reply === "true" ? onDeleted() : fail());
  const postData = { id: approvedId, ...owner };
  AjaxUtil.submit(methodUrl("ON_CLICK_DELETE"), { postData }, AjaxUtil.TYPE_POST, judge, fail);
}
