import { OA_SILENT, recordsOf } from "#library/askOa";
import type { DocDetail } from "#library/documents";
import { showEmptyPage } from "#library/emptyNote";
import { column } from "#library/layout";
import { color } from "#library/look";
import { definePage } from "#library/page";
import { readJson } from "#library/pages";
import { titleStyleControl } from "#library/titleBar";
import { readOaUser } from "#library/user";
import { loadHistory } from "../documents/history.ts";
import { recordFields } from "../documents/record.ts";
import { showGroups } from "../opinions/cards.ts";
import { groupOpinionTexts } from "../opinions/groups.ts";
import { fetchDraft, groupOfDraft, isLeadersOnly } from "../opinions/ownOpinions.ts";

/** From these pages people can delete what they have handed in; what isn't handed in yet they always can. */
const working = ["todo", "contracttodo", "todoSeal"];

/** What has been said about a contract or a seal request, as the service has written it down. */
export default definePage("/todo/opInfoPage.html", { title: "显示意见" }, (page) => {
  const content = column({ height: "-1", backgroundColor: color.ground });
  page.add(content);
  return ({ bean, fromPage, ideaFlag }) => {
    const document = readJson(bean)!;
    const isContract = fromPage?.startsWith("contract");
    const isOfLeaders = !isContract && isLeadersOnly(document, ideaFlag);
    if (isOfLeaders) titleStyleControl("部门领导意见");
    const operation = isContract
      ? "TARNOA_POST_GETCONTRACTIDEA"
      : isOfLeaders
        ? "TARNOA_POST_GETFLOWIDEAFORDEPT"
        : "TARNOA_POST_GETFLOWIDEA";
    const show = (answer: unknown) => {
      const texts = recordsOf(answer).flatMap(({ ideas }) => (Array.isArray(ideas) ? ideas.map(String) : []));
      fetchDraft(document, (draft) => {
        const groups = [...(draft ? [groupOfDraft(draft)] : []), ...groupOpinionTexts(texts)];
        const mayDelete = working.includes(fromPage ?? "");
        if (groups.length > 0) showGroups(content, groups, { document, mayDelete });
        else showEmptyPage(content, "暂无信息");
      });
    };
    loadHistory(content, { operation, fields: fieldsOf(document), show, wordsFor: () => OA_SILENT });
  };
});

function fieldsOf(document: DocDetail) {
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
