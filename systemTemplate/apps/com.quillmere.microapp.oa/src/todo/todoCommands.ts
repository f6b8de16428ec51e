import type { Command } from "#library/actionBar";
import { openOaPage, writeJson } from "#library/pages";
import { readOaUser } from "#library/user";
import { readBody } from "../documents/body.ts";
import { fileTypeState, routeNameOf, type Work } from "../documents/work.ts";

/** Requests have files, but no text of their own. */
const withoutBody = ["worknotice", "dy", "foreign", "travel", "kaoqinLeave", "leader_leave", "leader_travel"];

const isKind =
  (...kinds: string[]) =>
  ({ bean }: Work) =>
    kinds.includes(bean.beanState);
const may =
  (...codes: string[]) =>
  ({ permissions }: Work) =>
    codes.some((code) => permissions.has(code));

const isLeaderOf = isKind("sw", "fw", "qb");

/** What can be done with a document that waits for the person, in the order of the action bar. */
export const todoCommands: Command<Work>[] = [
  {
    label: "阅读正文",
    isOffered: (work) => !isKind(...withoutBody)(work),
    run: ({ bean, detail }) => readBody("todo", bean, detail),
  },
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
  {
    label: "部门领导意见",
    isOffered: (work) => readOaUser()?.notionOrder === "3" && isLeaderOf(work),
    run: ({ detail }) =>
      openOaPage("/todo/opInfoPageNew.html", { bean: writeJson(detail), fromPage: "todo", ideaFlag: "3" }),
  },
  {
    label: "传阅",
    isOffered: may("03", "96"),
    run: ({ bean }) =>
      openOaPage("/circularize/circularizeMeth.html", {
        id: bean.beanId,
        type: bean.beanState,
        from: "todo",
      }),
  },
  {
    label: "显示意见",
    isOffered: (work) => !isKind("worknotice")(work),
    run: ({ detail }) =>
      openOaPage("/todo/opInfoPageNew.html", { bean: writeJson(detail), fromPage: "todo" }),
  },
  {
    label: "流程记录",
    isOffered: () => true,
    run: ({ detail }) => openOaPage("/todo/msgInfoPage.html", { bean: writeJson(detail) }),
  },
  {
    label: "办理情况",
    isOffered: ({ handling }) => handling.length > 0,
    run: ({ detail, handling }) =>
      openOaPage("/todo/dealInfoPage.html", { bean: writeJson(detail), dealInfo: writeJson(handling) }),
  },
];
