import type { Command } from "#library/actionBar";
import { openOaPage, writeJson } from "#library/pages";
import {
  circulate,
  showBody,
  showFlow,
  showHandling,
  showLeaderOpinions,
  showOpinions,
} from "../documents/commands.ts";
import { fileTypeState, routeNameOf, type Work } from "../documents/work.ts";

const may =
  (...codes: string[]) =>
  ({ permissions }: Work) =>
    codes.some((code) => permissions.has(code));

/** What can be done with a document that waits for the person, in the order of the action bar. */
export const todoCommands: Command<Work>[] = [
  showBody("todo"),
  {
    label: "填写意见",
    isOffered: may("05"),
    run(work) {
      const { bean, detail } = work;
      const state = { wordType: fileTypeState(work), routeName: routeNameOf(work) };
      openOaPage("/todo/fillOPPage.html", {
        bean: writeJson(detail),
        hj: bean.hj,
        ...state,
        fromPage: "todo",
      });
    },
  },
  showLeaderOpinions("todo"),
  circulate("todo", may("03", "96")),
  showOpinions("todo"),
  showFlow,
  showHandling,
];
