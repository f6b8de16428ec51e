import type { Command } from "#library/looks/actionBar";
import type { OaPages } from "#library/oaPages";
import { openOaPage, writeJson } from "#library/pages";
import { readOaUser } from "#library/people/user";
import { readBody } from "./body.ts";
import type { DocView } from "./kinds/form.ts";
import type { Work } from "./work.ts";

/** What can be done with a document wherever it's open; each page puts its own bar together from these. */
type DocCommand = Command<Work>;

export const isKind =
  (...kinds: string[]) =>
  ({ bean }: Work) =>
    kinds.includes(bean.beanState);

/** What the flow grants by any of these codes. */
export const may =
  (...codes: string[]) =>
  ({ permissions }: Work) =>
    codes.some((code) => permissions.has(code));

/** Requests have files, but no text of their own. */
const hasNoBody = isKind(
  "worknotice",
  "dy",
  "foreign",
  "travel",
  "kaoqinLeave",
  "leader_leave",
  "leader_travel",
);

export const showBody = (view: DocView): DocCommand => ({
  label: "阅读正文",
  isOffered: (work) => !hasNoBody(work),
  run: ({ bean, detail }) => readBody(view, bean, detail),
});

export const circulate = (
  from: OaPages["/circularize/circularizeMeth.html"]["from"],
  isOffered: DocCommand["isOffered"],
): DocCommand => ({
  label: "传阅",
  isOffered,
  run: ({ bean }) =>
    openOaPage("/circularize/circularizeMeth.html", { id: bean.beanId, type: bean.beanState, from }),
});

/** The page on which somebody works with the document: there they can delete what they wrote themselves. */
type Origin = OaPages["/todo/opInfoPageNew.html"]["fromPage"];

export const showOpinions = (fromPage?: Origin): DocCommand => ({
  label: "显示意见",
  isOffered: (work) => !isKind("worknotice")(work),
  run: ({ detail }) =>
    openOaPage("/todo/opInfoPageNew.html", { bean: writeJson(detail), ...(fromPage && { fromPage }) }),
});

export const showLeaderOpinions = (fromPage: Origin): DocCommand => ({
  label: "部门领导意见",
  isOffered: (work) => readOaUser()?.notionOrder === "3" && isKind("sw", "fw", "qb")(work),
  run: ({ detail }) =>
    openOaPage("/todo/opInfoPageNew.html", { bean: writeJson(detail), fromPage, ideaFlag: "3" }),
});

export const showFlow: DocCommand = {
  label: "流程记录",
  isOffered: () => true,
  run: ({ detail }) => openOaPage("/todo/msgInfoPage.html", { bean: writeJson(detail) }),
};

export const showHandling: DocCommand = {
  label: "办理情况",
  isOffered: ({ handling }) => handling.length > 0,
  run: ({ detail, handling }) =>
    openOaPage("/todo/dealInfoPage.html", { bean: writeJson(detail), dealInfo: writeJson(handling) }),
};
