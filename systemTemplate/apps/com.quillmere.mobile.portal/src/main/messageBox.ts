import { Orv, util } from "#framework";
import { ask } from "#library/dialogs";
import { makeEmptyNote } from "#library/emptyNote";
import { fill, type Panel } from "#library/layout";
import { readShared, share, tellPages } from "#library/pages";
import { AjaxUtil } from "#library/requests";
import { methodUrl } from "#library/servers";
import { mainShell } from "./mainShell.ts";
import { explainDeletion, makeMessageActions } from "./messageActions.ts";
import { fetchMessages, type MessageRow, makeRowMaker, readMsgCount } from "./messageRows.ts";
import { makeLine, makeMoreLink, makeRedPill, makeSectionHeader } from "./sectionBox.ts";

const SHOWN = 5;
const ROW_HEIGHT = 40;

const picture = (name: string, size: number) =>
  new Orv.Image({ src: `/images/main/notification_center_${name}.png`, width: size, height: size });

function makeHeader(askToDeleteAll: () => void) {
  const title = new Orv.Label({ value: "消息中心", fontSize: 16, fontBold: true, marginLeft: 6 });
  const count = makeRedPill("", { marginLeft: 6 });
  const gap = new Orv.Panel({ width: "100%", height: 1 });
  const bin = picture("delete", 18);
  const parts = [picture("msg", 18), title, count.panel, gap, bin];
  const panel = makeSectionHeader(parts, { description: "删除所有消息" });
  panel.addEvent("onClick", askToDeleteAll);
  return {
    panel,
    showCount(number: number) {
      count.label.setValue(number > 99 ? "99+" : String(number));
      count.panel.setDisplay(number > 0);
    },
    showBin: (isShown: boolean) => bin.setDisplay(isShown),
  };
}

/** One line: what it's about and when it came. */
function makeRow({ m_list, m_time, m_title }: MessageRow, onClick: () => void, onHold: () => void) {
  const row = new Orv.Panel({
    width: "100%",
    height: ROW_HEIGHT,
    vAlign: "middle",
    paddingLeft: 12,
    paddingRight: 12,
  });
  const text = { fontSize: 15, singleLine: true };
  row.add(new Orv.Label({ ...text, value: m_list || m_title, width: "100%" }));
  row.add(new Orv.Label({ ...text, value: m_time, color: "#767676", fontSize: 13, marginLeft: 10 }));
  row.addEvent("onClick", onClick);
  row.addEvent("onClickHold", onHold);
  return row;
}

/** Stands in place of the messages. */
function makeFiller(content: InstanceType<typeof Orv.View>) {
  const filler = new Orv.Panel({
    layout: "VBox",
    width: "100%",
    height: "100%",
    minHeight: 120,
    hAlign: "center",
    vAlign: "middle",
  });
  return fill(filler, [content]);
}

/** The newest messages, below everything else on the workbench. */
export function makeMessageBox() {
  const shell = mainShell();
  const state = { rows: [] as MessageRow[], loads: 0, isLoading: false, isLoaded: false };
  const { convertItem } = makeRowMaker();
  const content = new Orv.Panel({ layout: "VBox", width: "100%", height: "100%" });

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
    const tail = new Orv.Panel({ width: "100%", hAlign: "right", paddingRight: 12 });
    show([...drawn, fill(tail, [makeMoreLink("更多消息", () => shell.selectTab2())])]);
  };
  /** Drops messages at once; the next ones then take their place. */
  const drop = (isGone: (row: MessageRow) => boolean) => {
    draw(state.rows.filter((row) => !isGone(row)));
    loadNfData();
  };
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
      if (loads !== state.loads) return;
      state.isLoading = false;
      work();
    };
    fetchMessages(
      { pageindex: 1, pagesize: SHOWN },
      (messages) => settle(() => draw(messages.map(convertItem))),
      () => settle(() => state.rows.length === 0 && showFailure()),
    );
    readMsgCount(header.showCount);
  };
  const showWaiting = () => show([makeFiller(new Orv.Progress({ width: 26, height: 26 }))]);
  const showFailure = () => {
    state.isLoaded = false;
    const filler = makeFiller(makeEmptyNote({ value: "消息加载失败，点击重试" }));
    filler.addEvent("onClick", start);
    show([filler]);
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

  const box = new Orv.Panel({
    layout: "VBox",
    width: "100%",
    height: "100%",
    backgroundColor: "#FFFFFF",
    cornerRadius: 8,
  });
  fill(box, [header.panel, makeLine(), content]);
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
      share("tempNFids", "0");
      drop(({ r_id }) => ids.includes(r_id));
    },
  };
}
