/*
 * Shows opinions in groups, in an order the reader picks by tab. Opening the page stores the
 * document in `opened`, and every later tab choice loads again from there, so that object has to
 * be filled before the first load. Each load asks for the opinions, then for the draft, and draws
 * both as one list of groups. A document whose opinions are for leaders only gets a single load
 * with a sort type of its own and no tabs.
 */
import type { DocDetail } from "#library/documents/documents";
import { showEmptyPage } from "#library/looks/emptyNote";
import { column, fill, picture } from "#library/looks/layout";
import { color } from "#library/looks/look";
import { makeTabs } from "#library/looks/tabs";
import { titleStyleControl } from "#library/looks/titleBar";
import { definePage } from "#library/page";
import { readJson } from "#library/pages";
import { readOaUser } from "#library/people/user";
import { OA_SILENT } from "#library/services/askOa";
import { loadHistory } from "../documents/history.ts";
import { showGroups } from "../opinions/cards.ts";
import { type Group, groupOpinions } from "../opinions/groups.ts";
import { fetchDraft, isLeadersOnly } from "../opinions/ownOpinions.ts";

/** The tabs, and what they are to the service. */
const orders = { 职务: "ZHIWU", 降序: "JIANGXU", 本部门: "DEPT", 银行: "YH" };
/**
 * The tabs take their names from the keys of the same object, so one index fits both: tab 0 is 职务
 * and loads "ZHIWU", tab 3 is 银行 and loads "YH".
 */
const codes = Object.values(orders);
const BANK = codes.indexOf("YH");

/** What has been said about a document, by its fields and departments; first what the person is still writing. */
export default definePage("/todo/opInfoPageNew.html", { title: "显示意见", hasWatermark: true }, (page) => {
  // The tabs are built before any document is known. This object is therefore changed in place,
  // never replaced, and `load` reads it anew each time.
  const opened = { document: {} as DocDetail, mayDelete: false };
  const content = column({ height: "-1", backgroundColor: color.ground });
  const makeMark = () => picture("/images/todo/greenPoint.png", 6, { marginTop: 4, marginBottom: 4 });
  const tabs = makeTabs({ names: Object.keys(orders), makeMark, onChoose: (index) => load(codes[index]!) });
  fill(page, [tabs.panel, content]);

  const load = (sortType: string) => {
    const { document } = opened;
    const show = (answer: Record<string, unknown>) =>
      fetchDraft(document, (draft) => {
        // The draft is left out under the bank's tab; under the others, and for "LEADER", it
        // becomes the first group.
        const drafts = draft && sortType !== codes[BANK] ? [groupOfDraft(draft)] : [];
        const groups = [...drafts, ...groupOpinions(answer)];
        if (groups.length > 0) showGroups(content, groups, opened);
        else showEmptyPage(content, "暂无信息");
      });
    const fields = fieldsOf(document, sortType);
    loadHistory(content, {
      operation: "TARNOA_POST_GETFLOWIDEANEW",
      fields,
      show,
      wordsFor: () => OA_SILENT,
    });
  };
  return ({ bean, fromPage, ideaFlag }) => {
    const document = readJson(bean)!;
    Object.assign(opened, { document, mayDelete: fromPage === "todo" });
    // The bank's tab shows only for a document with a `tbType`.
    tabs.cells[BANK]!.setDisplay(Boolean(document.tbType));
    if (!isLeadersOnly(document, ideaFlag)) return load(codes[0]!);
    titleStyleControl("部门领导意见");
    // "LEADER" belongs to no tab, so choosing one would leave this view for good; the panel is
    // hidden.
    tabs.panel.setDisplay(false);
    load("LEADER");
  };
});

/**
 * For the tab 本部门 the `tbType` goes out empty even if the document has one; for all others it is
 * passed on.
 */
function fieldsOf({ recordid, filetypeid, tbType }: DocDetail, sortType: string) {
  const user = readOaUser();
  return {
    recordId: recordid,
    workflowid: filetypeid,
    fileTypeId: filetypeid,
    deptId: user?.deptId,
    userId: user?.userID,
    orgId: user?.orgId,
    tbType: sortType === orders.本部门 ? "" : (tbType ?? ""),
    sortType,
    unitDeptId: user?.unitDeptId,
  };
}

function groupOfDraft(idea: string): Group {
  const user = readOaUser();
  return {
    name: "临时意见",
    blocks: [{ opinions: [{ isDraft: true, userName: user?.userNm || user?.userName, idea }] }],
  };
}
