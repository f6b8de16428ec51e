import { Orv, toast } from "#framework";
import { color } from "#library/looks/look";
import type { MessageGroup } from "#library/portalPages";
import { makeMessageActions } from "./messageActions.ts";
import type { MessageRow } from "./messageRows.ts";
import { makeGroupTemplates, makeMessageTemplates, makeStateTemplates } from "./messageTemplates.ts";

export type Row = MessageRow | MessageGroup;

interface MessageListBehaviour {
  refreshType: "pullDown" | "all";
  /** Loads the messages again from the first one. */
  reload(): void;
  /** One has been read, and what it opened lies above the list. */
  refreshLater(): void;
  onDeleted(id: string): void;
  onMore?(group: MessageGroup): void;
}

/** Lines part the messages; there is none below the last one of a group. */
const withLines = (rows: Row[]) =>
  rows.map((row, index) => ({ ...row, m_line: "r_id" in (rows[index + 1] ?? {}) ? "" : "none" }));

/** The list of a page of messages. When it has none to show, it says why. */
export function makeMessageListView(behaviour: MessageListBehaviour) {
  const view = new Orv.ListView({
    width: "100%",
    height: "100%",
    refreshType: behaviour.refreshType,
    itemBackgroundPress: color.ground,
    backgroundColor: color.paper,
  });
  view.setTemplates({ ...makeMessageTemplates(), ...makeGroupTemplates(), ...makeStateTemplates() });
  view.setOnclickTags(["goList"]);
  const state = { rows: [] as Row[], press: () => {} };

  const draw = (items: object[]) => {
    view.setItems(items);
    view.reloadData();
  };
  const show = (rows: Row[]) => {
    state.rows = withLines(rows);
    draw(state.rows);
  };
  /** Words in place of the messages, and what a tap on them does. */
  const say = (words: string, press = () => {}) => {
    state.rows = [];
    state.press = press;
    draw([{ template: "template1", m_title: words }]);
  };

  const actions = makeMessageActions({
    reload: () => behaviour.reload(),
    refreshLater(row) {
      const index = state.rows.findIndex((shown) => "r_id" in shown && shown.r_id === row.r_id);
      const shown = state.rows[index];
      if (shown) view.updateItem(index, Object.assign(shown, { template: "template7", market: 1 }));
      behaviour.refreshLater();
    },
  });
  view.addEvent("onItemClick", (_index: number, tag: string, row: Row) => {
    if (tag === "goList") behaviour.onMore?.(row as MessageGroup);
    else if (state.rows.length === 0) state.press();
    else if ("r_id" in row) actions.dealMsg(row);
  });
  view.addEvent("onItemLongClick", (_index: number, _tag: string, row: Row) => {
    if ("r_id" in row) actions.askToDelete(row, () => behaviour.onDeleted(row.r_id!));
  });

  return {
    view,
    show,
    say,
    showNothing: () => say("暂无消息"),
    /** Messages that are already there stay while newer ones are on their way. */
    wait() {
      if (state.rows.length > 0) return;
      state.press = () => {};
      draw([{ template: "templateWaiting" }]);
    },
    /** The user hears of a failure when they asked for the messages, or when there are none to show. */
    fail(isAsked: boolean) {
      if (state.rows.length === 0) return say("消息加载失败，点击重试", behaviour.reload);
      draw(state.rows);
      if (isAsked) toast("消息加载失败");
    },
  };
}
