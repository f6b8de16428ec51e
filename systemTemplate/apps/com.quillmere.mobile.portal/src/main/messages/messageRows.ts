import { log, util } from "#framework";
import type { MessageContent } from "#library/documents/messageJump";
import { recordsOf } from "#library/services/askOa";
import { AjaxUtil } from "#library/services/requests";
import { methodUrl } from "#library/services/servers";
import { genListSummary, genListTime, type PushMessage } from "./messageTexts.ts";

export const OPERATIONS_APP = "com.quillmere.mobile.KRVT";
/** The message tab shows the maintenance notice as a row of its own. */
export const NOTICE = "com.quillmere.mobile.lqtnotice";

/** What a tap on a message opens. */
export interface RowContent extends MessageContent {
  /** "OA", "Intranet" or the id of the app that sent the message. */
  from?: string;
  /** Messages of the operations app that have it open nothing. */
  type?: unknown;
  /** The picture of the maintenance notice. */
  imageUrl?: string;
}

/** A message as the lists show it; the names of the texts are the tags of the row's labels. */
export interface MessageRow {
  template: string;
  m_title: string;
  m_list: string;
  m_time: string;
  /** The message's id. Rows that stand for no message have none. */
  r_id?: string;
  m_content?: RowContent | "";
  /** 0 while it's unread. */
  market?: number | string;
  approvedId?: string;
}

export const isUnread = ({ market }: Pick<MessageRow, "market">) => String(market) === "0";

const titles: Record<string, string> = {
  waitdo: "[OA待办]",
  read: "[OA待阅]",
  tarnalStage: "[内网待办]",
  staffThinking: "[内网待办]",
};

function genMsgtitle({ temp = "", from }: RowContent, isNew: boolean, title: string) {
  if (Object.hasOwn(titles, temp)) return titles[temp]!;
  if (from === OPERATIONS_APP) return isNew ? "[待读消息]" : "[已读消息]";
  return `[${title}]`;
}

/** The looks of unread work, which take turns. */
const workLooks = ["template2", "template3", "template4", "template5"];
const workKinds = ["waitdo", "tarnalStage", "staffThinking"];

/** Makes a list's rows. Each list has a maker of its own, for it counts the turns of their looks. */
export function makeRowMaker() {
  /** By message: it keeps its look when the list is loaded again. */
  const looks = new Map<string, string>();
  const genMsgtemplate = ({ temp = "" }: RowContent, isNew: boolean, id: string) => {
    if (!isNew) return "template7";
    if (!workKinds.includes(temp)) return "template6";
    const look = looks.get(id) ?? workLooks[looks.size % workLooks.length]!;
    looks.set(id, look);
    return look;
  };
  return {
    /** Begins with the first look again. */
    resetLooks: () => looks.clear(),
    convertItem(message: PushMessage): MessageRow {
      const content: RowContent | undefined = util.stringToJson(message.msgcontent) || undefined;
      const isNew = isUnread({ market: message.marked });
      return {
        template: genMsgtemplate(content ?? {}, isNew, message.id),
        m_title: genMsgtitle(content ?? {}, isNew, message.title),
        m_list: genListSummary(message),
        m_time: genListTime(message.utime),
        r_id: message.id,
        m_content: content ?? "",
        market: message.marked,
        approvedId: message.approvedId,
      };
    },
  };
}

interface MessageRequest {
  /** The first page is 1. */
  pageindex: number;
  pagesize: number;
  /** Only messages with these words. */
  querymsg?: string;
}

const toMessage = ({ id, title, utime, ...others }: Record<string, any>): PushMessage => ({
  ...others,
  id,
  title: String(title ?? ""),
  utime: String(utime ?? ""),
});

/** Asks for a page of the user's messages, newest first. A failure without a code has been told to the user. */
export function fetchMessages(
  request: MessageRequest,
  onMessages: (messages: PushMessage[]) => void,
  onFailure: (code?: string) => void,
) {
  const fail = (code?: string, message?: string) => {
    log("messages", `加载消息列表失败:${code} ${message}`);
    onFailure(code);
  };
  const judge = (reply: string) => {
    const answer = util.stringToJson(reply);
    if (reply && !util.isJson(answer)) return fail("-1", "no record");
    onMessages(
      recordsOf(answer.data)
        .filter(({ id }) => id)
        .slice(0, request.pagesize)
        .map(toMessage),
    );
  };
  AjaxUtil.submit(methodUrl("PUSH_HISTORICAL_MSG"), { ...request }, AjaxUtil.TYPE_POST, judge, fail);
}

/** Asks how many new messages there are, and shows it on the app's icon. */
export function readMsgCount(show: (count: number) => void = () => {}) {
  const judge = (reply: string) => {
    const count = Math.max(0, Number(util.stringToJson(reply)) || 0);
    util.setBadgeNum(count);
    show(count);
  };
  AjaxUtil.submit(methodUrl("GET_MSG_COUNT"), {}, AjaxUtil.TYPE_GET, judge, (code, message) =>
    log("messages", `no count: ${code} ${message}`),
  );
}
