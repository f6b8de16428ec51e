/*
 * Builds the card of messages on the workbench, with a header that counts the new ones and can
 * delete them all. A load asks for a first page of five, turns the answer into rows and draws
 * them; the rows kept in `state` also decide whether the bin shows and whether a failure is told.
 * Deletions take rows out of `state` at once and then load again. `start` serves the first load
 * and a retry, while `loadNfData` loads whatever has gone before.
 */
import { Orv, util } from "#framework";
import { ask } from "#library/looks/dialogs";
import { makeEmptyNote } from "#library/looks/emptyNote";
import { column, fill, type Panel, picture, row, text, type Widget } from "#library/looks/layout";
import { color, corner, font, rowHeight } from "#library/looks/look";
import { readShared, share, tellPages } from "#library/pages";
import { AjaxUtil } from "#library/services/requests";
import { methodUrl } from "#library/services/servers";
import { mainShell } from "../mainShell.ts";
import { makeLine, makeMoreLink, makeRedPill, makeSectionHeader } from "../workbench/sectionBox.ts";
import { explainDeletion, makeMessageActions } from "./messageActions.ts";
import { fetchMessages, type MessageRow, makeRowMaker, readMsgCount } from "./messageRows.ts";

const SHOWN = 5;

const icon = (name: string, size: number) => picture(`/images/main/notification_center_${name}.png`, size);

function makeHeader(askToDeleteAll: () => void) {
  const title = text("消息中心", { fontBold: true, marginLeft: 8 });
  const count = makeRedPill("", { marginLeft: 8 });
  const bin = icon("delete", 18);
  const parts = [icon("msg", 18), title, count.panel, row({ height: 1 }), bin];
  const panel = makeSectionHeader(parts, { description: "删除所有消息", onClick: askToDeleteAll });
  return {
    panel,
    showCount(number: number) {
      // A count of 100 gives "99+", while 99 stays as it is; at 0 the pill disappears.
      count.label.setValue(number > 99 ? "99+" : String(number));
      count.panel.setDisplay(number > 0);
    },
    showBin: (isShown: boolean) => bin.setDisplay(isShown),
  };
}

/** One line: what it's about and when it came. */
function makeRow({ m_list, m_time, m_title }: MessageRow, onClick: () => void, onHold: () => void) {
  const panel = row(
    { height: rowHeight.tap, padding: [0, 12], onClick },
    text(m_list || m_title, { width: "100%", singleLine: true }),
    text(m_time, { ...font.caption, singleLine: true, marginLeft: 12 }),
  );
  panel.addEvent("onClickHold", onHold);
  return panel;
}

/** Stands in place of the messages. */
const makeFiller = (content: Widget, onClick?: () => void) =>
  column({ height: "100%", minHeight: 120, hAlign: "center", vAlign: "middle", onClick }, content);

/** The newest messages, below everything else on the workbench. */
export function makeMessageBox() {
  const shell = mainShell();
  const state = { rows: [] as MessageRow[], loads: 0, isLoading: false, isLoaded: false };
  const { convertItem } = makeRowMaker();
  const content = column({ height: "100%" });

  // The bin goes by `state.rows`, so the rows have to be set before this is called: `draw` does
  // so, and the waiting and failure notes come up only while there are none.
  const show = (parts: Panel[]) => {
    content.removeAll();
    fill(content, parts);
    header.showBin(state.rows.length > 0);
  };
  const draw = (rows: MessageRow[]) => {
    state.rows = rows;
    state.isLoaded = true;
    if (rows.length === 0) return show([makeFiller(makeEmptyNote({ value: "暂无消息" }))]);
    const drawn = rows.flatMap((row) => {
      const hold = () => actions.askToDelete(row, () => forget(({ r_id }) => r_id === row.r_id));
      return [makeRow(row, () => actions.dealMsg(row), hold), makeLine()];
    });
    const more = makeMoreLink({ description: "更多消息", onClick: () => shell.selectTab2() });
    show([...drawn, row({ hAlign: "right", paddingRight: 12 }, more)]);
  };
  /** Drops messages at once; the next ones then take their place. */
  const drop = (isGone: (row: MessageRow) => boolean) => {
    draw(state.rows.filter((row) => !isGone(row)));
    loadNfData();
  };
  // Deletions made here also have to reach the other lists, which `drop` alone wouldn't tell;
  // `loadNFHomeData` uses `drop` because its ids come from elsewhere.
  const forget = (isDeleted: (row: MessageRow) => boolean) => {
    drop(isDeleted);
    tellPages("refreshNfList", null);
  };

  const loadNfData = () => {
    state.loads += 1;
    state.isLoading = true;
    const { loads } = state;
    /** Only the latest request's answer counts. */
    const settle = (work: () => void) => {
      // With two requests under way, the first carries 1 while `state.loads` is 2, so its answer
      // is dropped whichever comes first, and `isLoading` stays set until the second has answered.
      if (loads !== state.loads) return;
      state.isLoading = false;
      work();
    };
    // A failed request leaves rows that are already drawn as they are, without a word; the retry
    // note appears only when there are none.
    fetchMessages(
      { pageindex: 1, pagesize: SHOWN },
      (messages) => settle(() => draw(messages.map(convertItem))),
      () => settle(() => state.rows.length === 0 && showFailure()),
    );
    readMsgCount(header.showCount);
  };
  const showWaiting = () => show([makeFiller(new Orv.Progress({ width: 26, height: 26 }))]);
  const showFailure = () => {
    // Without this, a tap on the note would stop at the guard in `start` when an earlier load had
    // brought an empty list.
    state.isLoaded = false;
    show([makeFiller(makeEmptyNote({ value: "消息加载失败，点击重试" }), start)]);
  };
  const start = () => {
    if (state.isLoaded || state.isLoading) return readMsgCount(header.showCount);
    showWaiting();
    loadNfData();
  };

  const reload = () => {
    shell.loadMsgList();
    loadNfData();
  };
  const deleteAll = () => {
    const fail = explainDeletion("清除消息失败，请稍后再试！", reload);
    const judge = (reply: string) => {
      if (reply !== "true") return fail();
      forget(() => true);
    };
    const request = { isSpecial: "0" };
    AjaxUtil.submit(methodUrl("PUSH_CLEAR_ALL_MSG"), request, AjaxUtil.TYPE_POST, judge, fail);
  };
  // `header` must exist before `showWaiting` runs below, as `show` calls it, and before
  // `makeMessageActions`, which is handed `showCount` right away.
  const header = makeHeader(() => {
    if (state.rows.length > 0) ask({ content: "确认要删除所有消息吗", isDangerous: true, onSure: deleteAll });
  });
  const actions = makeMessageActions({
    reload,
    refreshLater() {
      shell.needRefreshList = true;
    },
    showCount: header.showCount,
  });

  const box = column(
    { height: "100%", backgroundColor: color.paper, cornerRadius: corner.card },
    header.panel,
    makeLine(),
    content,
  );
  // With an OA account it takes a while until the messages are asked for.
  showWaiting();
  return {
    panel: box,
    start,
    loadNfData,
    /** Drops the messages that were handled or deleted elsewhere. */
    loadNFHomeData() {
      const ids = util.stringToJson(readShared("tempNFids"));
      if (!Array.isArray(ids)) return;
      // The ids are used up here: "0" is no array, so a further call returns early and loads
      // nothing until new ids are shared.
      share("tempNFids", "0");
      drop(({ r_id }) => ids.includes(r_id));
    },
  };
}
