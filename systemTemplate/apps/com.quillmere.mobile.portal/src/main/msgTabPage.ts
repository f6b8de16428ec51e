/*
 * Lists the latest messages under their senders, along with the maintenance notice in force. load
 * asks for the messages and, once they are there, for the notice; each answer goes into state,
 * from which draw rebuilds the whole list. load is also handed to the main shell and runs again
 * after a pull, a deletion or a "refreshNfList" call.
 */
import { Orv } from "#framework";
import { setTempIds } from "#library/documents/tempIdeas";
import { onTold, openPortalPage } from "#library/pages";
import { fetchMaintenanceNotice, type MaintenanceNotice } from "../common/maintenanceNotice.ts";
import { mainShell } from "./mainShell.ts";
import { groupMessages } from "./messages/messageGroups.ts";
import { makeMessageListView, type Row } from "./messages/messageListView.ts";
import { fetchMessages, makeRowMaker, NOTICE, readMsgCount } from "./messages/messageRows.ts";
import type { PushMessage } from "./messages/messageTexts.ts";

/** So many messages of each sender are shown; "更多" leads to the others. */
const SHOWN = 5;

/** The notice that is in force stands among the messages as one that has been read. */
const toMessage = ({ title, content, pictureUrl, startTime }: MaintenanceNotice): PushMessage => ({
  id: "000888000",
  approvedId: "8232099793757798notice",
  marked: 1,
  title,
  summary: content,
  utime: startTime,
  msgcontent: JSON.stringify({ from: NOTICE, imageUrl: pictureUrl }),
});

/** The newest messages by sender. */
export default function msgTabPage() {
  const { page } = Orv;
  const shell = mainShell();
  const state = { loads: 0, messages: [] as PushMessage[], notice: undefined as PushMessage | undefined };
  const { convertItem } = makeRowMaker();

  // A sender with seven messages gives six rows: the group itself as header, then the first five
  // messages.
  const sortData = (messages: PushMessage[]): Row[] =>
    groupMessages(messages).flatMap((found) => [
      found.group,
      ...found.messages.slice(0, SHOWN).map(convertItem),
    ]);
  const draw = () => {
    const messages = state.notice ? [state.notice, ...state.messages] : state.messages;
    if (messages.length > 0) list.show(sortData(messages));
    else list.showNothing();
  };
  const load = (isAsked = false) => {
    state.loads += 1;
    // Keeps this call's own number. If a second load raises the counter from 1 to 2, the first
    // one's answers compare 1 with 2 and are dropped, failures included.
    const { loads } = state;
    /** Only the latest request's answer counts. */
    const ifCurrent =
      <Value>(work: (value: Value) => void) =>
      (value: Value) =>
        loads === state.loads && work(value);
    const showNotice = ifCurrent((notice?: MaintenanceNotice) => {
      state.notice = notice && toMessage(notice);
      draw();
    });
    const showMessages = ifCurrent((messages: PushMessage[]) => {
      state.messages = messages;
      // With no messages, drawing waits for the notice's answer; otherwise the list would claim to
      // be empty just before a notice appears.
      if (messages.length > 0) draw();
      fetchMaintenanceNotice(showNotice);
    });
    list.wait();
    fetchMessages(
      { pageindex: 1, pagesize: 80 },
      showMessages,
      ifCurrent((code?: string) => list.fail(isAsked && code !== undefined)),
    );
  };
  const list = makeMessageListView({
    refreshType: "pullDown",
    reload: load,
    refreshLater() {
      shell.needRefreshList = true;
    },
    onDeleted(id) {
      setTempIds(id);
      shell.needRefreshHomeNF = true;
      // Taken out here so that the row goes at once, without waiting for the reload.
      state.messages = state.messages.filter((message) => message.id !== id);
      draw();
      load();
    },
    onMore: (group) => openPortalPage("/main/msgList.html", group),
  });
  list.view.addEvent("onPullDownRefreshing", () => {
    readMsgCount();
    load(true);
  });
  page.add(list.view);
  page.addEvent("onLoad", () => {
    shell.loadMsgList = load;
    // The wrapper keeps whatever onTold may pass from being taken for isAsked.
    onTold("refreshNfList", () => load());
    readMsgCount();
    load();
  });
  page.render();
}
