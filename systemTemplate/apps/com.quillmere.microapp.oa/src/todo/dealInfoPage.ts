/*
 * Shows how an incoming document is being handled, one entry for each record. The order carries
 * the records as JSON, which is parsed when the page opens; if no record comes out of it, a note
 * that there is nothing to show takes the place of the entries.
 */
import { showEmptyPage } from "#library/looks/emptyNote";
import { makeEntry, showEntries } from "#library/looks/entries";
import { column } from "#library/looks/layout";
import { color } from "#library/looks/look";
import { definePage } from "#library/page";
import { readJson } from "#library/pages";
import { recordsOf } from "#library/services/askOa";

/** Who handles an incoming document, and how far they are. */
export default definePage("/todo/dealInfoPage.html", { title: "办理情况" }, (page) => {
  const content = column({ isScrolling: true, backgroundColor: color.ground });
  page.add(content);
  return ({ dealInfo }) => {
    const entries = recordsOf(readJson(dealInfo)).map(makeRecord);
    if (entries.length > 0) showEntries(content, entries);
    else showEmptyPage(content, "暂无信息");
  };
});

/**
 * Missing fields become empty text: without delWithName the entry reads 办理状态： and not
 * 办理状态：undefined.
 */
const makeRecord = (record: Record<string, unknown>) =>
  makeEntry([
    ["plain", `主办部门：${record.primaryDeptName ?? ""}`],
    ["plain", `主办处室：${record.hostOfficeName ?? ""}`],
    ["strong", `办理状态：${record.delWithName ?? ""}`],
    ["plain", `情况描述：${record.dealDescribe ?? ""}`],
    ["quiet", `填报人：${record.userName ?? ""}`],
  ]);
