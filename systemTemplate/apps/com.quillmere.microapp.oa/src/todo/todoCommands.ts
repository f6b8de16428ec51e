import type { Command } from "#library/looks/actionBar";
import type { OnBehalfType } from "#library/oaPages";
import { openOaPage, writeJson } from "#library/pages";
import { finishDocument } from "../actions/finishing.ts";
import { giveBackTo } from "../actions/givingBack.ts";
import { correctFlow } from "../actions/incomingFlow.ts";
import { endLeave, endLeaveAndFinish } from "../actions/leave.ts";
import { noticeCommands } from "../actions/workNotice.ts";
import { editDocument, mayEditBody } from "../documents/body.ts";
import {
  circulate,
  isKind,
  may,
  showBody,
  showFlow,
  showHandling,
  showLeaderOpinions,
  showOpinions,
} from "../documents/commands.ts";
import { fileTypeState, routeNameOf, type Work } from "../documents/work.ts";
import type { TodoWork } from "./todoWork.ts";

/** An incoming document may have been signed in to no flow, which has to be corrected before anything else. */
export const isInFlow = ({ bean, detail }: Pick<Work, "bean" | "detail">) =>
  bean.beanState !== "sw" || Boolean(detail.filetypeid);

/**
 * The callers differ in label, code and type alone; the type goes along to the shared page as a
 * parameter, next to the document's detail.
 */
const writeForOther = (label: string, code: string, type: OnBehalfType): Command<TodoWork> => ({
  label,
  isOffered: may(code),
  run: ({ detail }) => openOaPage("/todo/addOpinion/bdPage.html", { bean: detail, type }),
});

const commands: Command<TodoWork>[] = [
  ...noticeCommands,
  showBody("todo"),
  {
    label: "填写意见",
    isOffered: may("05"),
    run(work) {
      const { bean, detail } = work;
      // Worked out at the tap and not when the bar is built, so a file type that was changed in
      // between is the one that goes along.
      const state = { wordType: fileTypeState(work), routeName: routeNameOf(work) };
      openOaPage("/todo/fillOPPage.html", {
        bean: writeJson(detail),
        hj: bean.hj,
        ...state,
        fromPage: "todo",
      });
    },
  },
  { label: "编辑正文", isOffered: mayEditBody, run: editDocument },
  showLeaderOpinions("todo"),
  writeForOther("补登意见", "45", "1"),
  writeForOther("补登集团领导意见", "28", "2"),
  writeForOther("补登部室领导意见", "30", "3"),
  circulate("todo", may("03", "96")),
  { label: "办结", isOffered: may("23"), run: finishDocument },
  {
    label: "退回",
    // All three conditions must hold: an "sw" document whose subflag is "01" doesn't get this
    // command, even with code 55.
    isOffered: (work) => may("55")(work) && isKind("sw")(work) && work.detail.subflag === "00",
    run: ({ detail }) =>
      openOaPage("/todo/tuiHuiPage.html", { bean: detail, fromPage: "todo" }, { isReplacing: true }),
  },
  showOpinions("todo"),
  { label: "销假", isOffered: may("78"), run: endLeave },
  { label: "销假并办结", isOffered: may("79"), run: endLeaveAndFinish },
  { label: "返回集团", isOffered: may("178"), run: giveBackTo("集团") },
  { label: "返回银行", isOffered: may("180"), run: giveBackTo("银行") },
  showFlow,
  showHandling,
];

/** What can be done with a document that waits for the person, in the order of the action bar. */
export const todoCommands: Command<TodoWork>[] = [
  { label: "签收更正", isOffered: (work) => !isInFlow(work), run: correctFlow },
  ...commands.map((command) => ({
    ...command,
    // The flow is tested first, so the command's own test isn't even asked outside it. With
    // beanState "sw" and an empty filetypeid this is false for every command here; with "fw" the
    // command's own test decides.
    isOffered: (work: TodoWork) => isInFlow(work) && command.isOffered(work),
  })),
];
