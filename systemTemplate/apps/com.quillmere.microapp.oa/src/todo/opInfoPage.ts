/*
 * Shows the opinions on a contract or another document, with the reader's unfinished draft on top.
 * The opening order settles which of three operations is asked; its answer is flattened into
 * single strings, and only then is the draft fetched, so both go into one list. Each string is cut
 * into pieces, which also tell whether the reader wrote it. Deletion is offered for drafts, and
 * for the reader's own opinions when the opener is one of the working pages.
 */
import type { DocDetail } from "#library/documents/documents";
import { makeWordButton } from "#library/looks/buttons";
import { showEmptyPage } from "#library/looks/emptyNote";
import { makeEntry, showEntries } from "#library/looks/entries";
import { column } from "#library/looks/layout";
import { color } from "#library/looks/look";
import { titleStyleControl } from "#library/looks/titleBar";
import { definePage } from "#library/page";
import { readJson } from "#library/pages";
import { readOaUser } from "#library/people/user";
import { OA_SILENT, recordsOf } from "#library/services/askOa";
import { loadHistory } from "../documents/history.ts";
import { recordFields } from "../documents/record.ts";
import { deleteOpinion, fetchDraft, isLeadersOnly } from "../opinions/ownOpinions.ts";

/** From these pages people can delete what they have handed in; what isn't handed in yet they always can. */
const working = ["todo", "contracttodo", "todoSeal"];

/** What has been said about a contract or a seal request, as the service has written it down. */
export default definePage("/todo/opInfoPage.html", { title: "显示意见" }, (page) => {
  const content = column({ isScrolling: true, backgroundColor: color.ground });
  page.add(content);
  return ({ bean, fromPage, ideaFlag }) => {
    const document = readJson(bean)!;
    const isContract = fromPage?.startsWith("contract");
    // Contracts have an operation of their own, so the question about leaders isn't even put for
    // them.
    const isOfLeaders = !isContract && isLeadersOnly(document, ideaFlag);
    if (isOfLeaders) titleStyleControl("部门领导意见");
    const operation = isContract
      ? "TARNOA_POST_GETCONTRACTIDEA"
      : isOfLeaders
        ? "TARNOA_POST_GETFLOWIDEAFORDEPT"
        : "TARNOA_POST_GETFLOWIDEA";
    const show = (answer: unknown) => {
      // Each record may carry a list of its own; records without an array add nothing, and the
      // rest are joined in the order of the answer.
      const opinions = recordsOf(answer).flatMap(({ ideas }) => (Array.isArray(ideas) ? ideas : []));
      // Nothing is drawn until the draft has been answered for, because the empty note is right
      // only when both are lacking.
      fetchDraft(document, (draft) => {
        const entries = opinions.map((opinion) =>
          makeOpinion(String(opinion), document, working.includes(fromPage ?? "")),
        );
        if (draft) entries.unshift(makeDraft(draft, document));
        if (entries.length > 0) showEntries(content, entries);
        else showEmptyPage(content, "暂无信息");
      });
    };
    loadHistory(content, { operation, fields: fieldsOf(document), show, wordsFor: () => OA_SILENT });
  };
});

function fieldsOf(document: DocDetail) {
  // Two fields are taken out by name because `fileTypeId` has to go out twice, also as
  // `workflowid`. Whatever else the record gives is spread last and would win over a field of the
  // same name above.
  const { recordId, fileTypeId, ...stamp } = recordFields(document);
  const user = readOaUser();
  return {
    recordId,
    workflowid: fileTypeId,
    fileTypeId,
    deptId: user?.deptId,
    userId: user?.userID,
    tbType: document.tbType ?? "",
    ...stamp,
  };
}

/**
 * Without an id, as for a draft, `deleteOpinion` gets undefined in its place.
 */
const makeDeletion = (document: DocDetail, id?: string) =>
  makeWordButton("删除意见", () => deleteOpinion(document, id));

/** Only a text of this many pieces says who has written it, and its id. */
const SIGNED = 7;

function makeOpinion(opinion: string, document: DocDetail, mayDelete: boolean) {
  const pieces = opinion.split("<br/>");
  const [type, time, department, author, idea, authorId, id] = pieces;
  // Exactly seven pieces are needed: with six there is no id, with eight the positions can't be
  // relied on. As the author's id is then a string, it never equals the undefined of a user who
  // can't be read.
  const isOwn = pieces.length === SIGNED && id && authorId === readOaUser()?.userID;
  return makeEntry(
    [
      ["quiet", type],
      ["quiet", time],
      ["plain", department],
      ["plain", author],
      ["strong", idea],
    ],
    isOwn && mayDelete && makeDeletion(document, id),
  );
}

const makeDraft = (draft: string, document: DocDetail) =>
  makeEntry(
    [
      ["draft", "意见类型：【临时意见】"],
      ["draft", `意见内容：【${draft}】`],
    ],
    makeDeletion(document),
  );
